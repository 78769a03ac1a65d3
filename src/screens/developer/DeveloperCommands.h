#pragma once

#include "engine/base/Services.h"
#include "engine/script/ScriptSteps.h"

// Says to the running game what stands in the developers' table (DeveloperCommand.h). Scripts and the
// developer panel do; players have no way here.
class DeveloperCommands : public ScriptSteps {
public:
    bool Knows(std::string_view command) const override;
    std::string Take(const std::vector<std::string>& words) override;
    std::string Take(std::string_view line);    // "give Premium 100"
    bool Has(std::string_view line) const;      // whether there is such a command, whatever it is about

private:
    Services& m_services = Services::Current();
};

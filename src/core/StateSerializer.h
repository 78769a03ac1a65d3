#pragma once

#include "core/SaveSection.h"
#include "engine/base/Json.h"

#include <string>

// Puts the state of all controllers into the saved document, and back, section by section. Parts of a node
// that nobody here knows are kept as they are.
class StateSerializer {
public:
    // From what was saved before: of everything permanent, and of the current campaign.
    Json GetCommonData(Json previous) const { return Write(true, std::move(previous)); }
    Json GetProfile(Json previous) const { return Write(false, std::move(previous)); }

    // Into controllers as a start or Forget leaves them. Answers what can't be read, with the section's name;
    // what came before it stays restored.
    std::string PopulateCommon(const Json& node) const { return Read(true, node); }
    std::string Populate(const Json& node) const { return Read(false, node); }

    // What ends with a camp that was sold, or with a campaign once another one is current.
    void Forget(Lives ended) const;

private:
    Json Write(bool isCommon, Json previous) const;
    std::string Read(bool isCommon, const Json& node) const;

    Services& m_services = Services::Current();
};

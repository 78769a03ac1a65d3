#pragma once

#include "engine/base/Json.h"
#include "engine/base/Services.h"

#include <span>
#include <string>

struct SaveSection;

// Puts the state of all controllers into the saved document, and back. Parts of a node that nobody here knows
// are kept as they are.
class StateSerializer {
public:
    // From what was saved before: of everything permanent, and of the current campaign.
    Json GetCommonData(Json previous) const;
    Json GetProfile(Json previous) const;

    // Into controllers as a start or a reset leaves them. Answers what can't be read, with the section's
    // name; what came before it stays restored.
    std::string PopulateCommon(const Json& node) const;
    std::string Populate(const Json& node) const;

private:
    Json Write(std::span<const SaveSection> sections, Json previous) const;
    std::string Read(std::span<const SaveSection> sections, const Json& node) const;

    Services& m_services = Services::Current();
};

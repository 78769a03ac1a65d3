#pragma once

#include "engine/base/Json.h"

#include <string>

// Saved games of older versions.
namespace ProfileMigration {
// Raises one from version 2 or later to the layout of today, in place; any other stays as it is. What doesn't
// exist any more is paid back. Answers what can't be understood: then the document is of no use.
std::string UpdateProfileVersion(Json& root);
}    // namespace ProfileMigration

#pragma once

#include <filesystem>

// The checkout that is being tested.
const std::filesystem::path& ProjectFolder();

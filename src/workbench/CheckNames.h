#pragma once

#include <filesystem>
#include <set>
#include <string>

struct NamedResources {
    std::set<std::string> missing;    // "assets/env/area3.scene:12: There is no au.camp.orb_4"
    std::set<std::string> toCome;     // views whose screens aren't built yet: "ui.shopView"
};

// Reads through the code, the tables, the views and the scenes of a game for resources that they name
// ("tex.fx.soft") and for texts ("#UI_OK"), and looks whether they are there.
NamedResources CheckNames(const std::filesystem::path& game);

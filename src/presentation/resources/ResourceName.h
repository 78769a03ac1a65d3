#pragma once

#include <string>
#include <string_view>

// How everything that the game loads is called: "ui.storageView", "tex.avatar.afemale01", "prefab.OrcPorter".
// The first part says what kind of thing it is, and each dot is a folder below the assets.
struct ResourceName {
    std::string fullName;    // what caches know it by
    std::string typeName, packageName, assetName;

    // Of more than three parts the first three count. A name of one part has no type, so nothing is loaded
    // for it.
    static ResourceName Parse(std::string_view name);
    std::string Path() const;    // "ui/storageView"
};

#pragma once

#include <functional>
#include <memory>
#include <string>

// What a tile of a list shows. Each kind of tile derives its own.
struct TileRenderData {
    std::string imageKey;    // "tex.ore.ore1Copper", or empty
    int index = 0;           // in its list
    std::function<void()> onClicked;
    std::function<void()> onInactiveClicked;    // tapped while its button isn't interactable
};

using TileRenderDataPtr = std::shared_ptr<TileRenderData>;

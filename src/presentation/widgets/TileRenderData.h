#pragma once

#include <functional>
#include <memory>
#include <string>

// What a tile of a list shows. Each kind of tile derives its own.
struct TileRenderData {
    virtual ~TileRenderData() = default;

    std::string imageKey;    // "tex.ore.ore1Copper", or empty
    int index = 0;           // in its list
    std::function<void(TileRenderData&)> onClicked;
    std::function<void(TileRenderData&)> onInactiveClicked;    // tapped while its button isn't interactable
};

using TileRenderDataPtr = std::shared_ptr<TileRenderData>;

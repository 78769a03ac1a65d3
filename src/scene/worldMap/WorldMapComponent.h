#pragma once

#include "engine/base/Services.h"
#include "engine/scene/Component.h"

#include <span>

class CameraRig;
class WorldMapBanner;
struct GameVariant;

// The root of a world map: the land with the way of a campaign, a banner for every chapter.
class WorldMapComponent : public Component {
public:
    CameraRig& Rig() const { return *rig; }
    std::span<WorldMapBanner* const> Banners() const { return banners; }
    WorldMapBanner* Banner(int chapter) const;    // from 0; none beyond the end of the map

    int FirstChapter() const;    // in which every tribe begins; it knows nothing of an earlier one

    // Shows the chapters up to this one, no flag yet, and brings it to the middle of the screen.
    void ShowWayTo(int chapter);

private:
    CameraRig* rig = nullptr;
    Object* light = nullptr;    // stands over the first chapter
    std::vector<WorldMapBanner*> banners;

    Injected<GameVariant> m_variant;

    HAS_FIELDS(WorldMapComponent);
};

/*
 * Lays out a world map up to a given chapter: which banners and ways are visible, where the light
 * stands and what the camera looks at. Chapters count from 0 and are indices into banners.
 */
#include "scene/worldMap/WorldMapComponent.h"

#include "core/GameVariant.h"
#include "scene/camera/CameraRig.h"
#include "scene/worldMap/WorldMapBanner.h"

FIELDS(WorldMapComponent, Component, required(rig), required(light), required(banners))

WorldMapBanner* WorldMapComponent::Banner(int chapter) const {
    // A chapter outside the list gives null, which callers use as the end of the map.
    return chapter >= 0 && chapter < static_cast<int>(banners.size()) ? banners[chapter] : nullptr;
}

int WorldMapComponent::FirstChapter() const { return m_variant->beginsInSecondChapter ? 1 : 0; }

void WorldMapComponent::ShowWayTo(int chapter) {
    // Ends at the first null banner. If tribes begin in chapter 1, ShowWayTo(3) shows banners 1 to
    // 3 and hides banner 0; banner 1 has its way switched off, since nothing visible lies before
    // it.
    for (int i = 0; WorldMapBanner* banner = Banner(i); ++i) {
        banner->GetObject().SetActive(i >= FirstChapter() && i <= chapter);
        banner->SetBannerActive(false);
        banner->SetWayActive(i > FirstChapter());
    }
    // Beyond the map, light and camera stay where they are. Past this check the list has at least
    // one banner, so front() below is valid.
    const WorldMapBanner* last = Banner(chapter);
    if (!last) return;
    // Its sun reaches no farther than a few chapters, and comes along.
    light->SetLocalPosition(last->LocalPosition() - banners.front()->LocalPosition());
    rig->FocusImmediate(last->GetObject().Position());
}

#pragma once

#include "engine/scene/Component.h"

class WorldMapPath;

// The place of a chapter on the world map. Its flag flies where the tribe is.
class WorldMapBanner : public Component {
public:
    void SetBannerActive(bool isActive) { m_banner->SetActive(isActive); }
    void SetWayActive(bool isActive);                   // that leads here, if there is one
    void StartPathAnimation();                          // of that way
    Object& UIAnchor() const { return *m_UIAnchor; }    // for the words of the interface

private:
    Object* m_banner = nullptr;
    Object* m_UIAnchor = nullptr;
    WorldMapPath* m_pathAnim = nullptr;

    HAS_FIELDS(WorldMapBanner);
};

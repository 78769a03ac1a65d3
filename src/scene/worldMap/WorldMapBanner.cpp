/*
 * Switches and starts the way that leads to a banner. The way is an optional field, so a banner
 * without one takes both calls and does nothing.
 */
#include "scene/worldMap/WorldMapBanner.h"

#include "scene/worldMap/WorldMapPath.h"

FIELDS(WorldMapBanner, Component, required(m_banner), required(m_UIAnchor), optional(m_pathAnim))

void WorldMapBanner::SetWayActive(bool isActive) {
    if (m_pathAnim) m_pathAnim->GetObject().SetActive(isActive);
}

void WorldMapBanner::StartPathAnimation() {
    if (m_pathAnim) m_pathAnim->StartPathAnimation();
}

/*
 * Pins a chapter's numbered label and its title to an anchor object in the scene, one call filling
 * all three.
 */
#include "screens/progression/worldMap/WorldMapChapterInfoComponent.h"

#include "presentation/widgets/UILocalizedText.h"

FIELDS(WorldMapChapterInfoComponent, PinUI, required(m_chapterLabel), required(m_titleLabel))

void WorldMapChapterInfoComponent::SetData(Object& anchor, int chapterNumber, const std::string& title) {
    SetAnchor(&anchor);
    m_chapterLabel->SetKey("#ORDERS_SHIPMENT", {chapterNumber});
    m_titleLabel->SetText(title);
}

/*
 * Switches a section and its header together, and fills it only if it is there, so SetData need
 * not deal with campaigns that lack it.
 */
#include "screens/liveops/shop/sections/ShopSectionView.h"

#include "engine/base/Contains.h"
#include "screens/liveops/shop/ShopRenderData.h"

FIELDS(ShopSectionView, Component, optional(m_section), optional(m_header))

void ShopSectionView::Show(const ShopRenderData& data) {
    const bool isThere = m_section == ShopSection::Undefined || Contains(data.shopSections, m_section);
    if (m_header) m_header->SetActive(isThere);
    GetObject().SetActive(isThere);
    if (isThere) SetData(data);
}

#include "presentation/currency/EventValorTint.h"

#include "economy/camp/CampaignTables.h"
#include "engine/ui/Graphic.h"

FIELDS(EventValorTint, Component, optional(m_target), optional(m_eventSprite))

void EventValorTint::Apply() {
    if (!m_target) m_target = GetObject().Get<Image>();
    if (!m_target) return;
    if (!std::exchange(m_cached, true)) m_defaultSprite = m_target->PictureName();
    const bool isMain = m_tables->IsMain(), hasOwnPicture = !m_eventSprite.name.empty();
    m_target->SetPicture(!isMain && hasOwnPicture ? m_eventSprite.name : m_defaultSprite);
    m_target->color = isMain || hasOwnPicture ? Color{} : k_eventTint;
}

#include "economy/camp/CampaignTables.h"
#include "engine/scene/Component.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Pictures.h"

// Shows valor as the running campaign knows it: event campaigns have a token of their own, or a colour.
class EventValorTint : public Component {
public:
    static constexpr Color k_eventTint{1, 0.376f, 0.427f, 1};
    void Apply();

protected:
    void OnSwitchOn() override { Apply(); }

private:
    Image* m_target = nullptr;                               // none: its own
    Sprite m_eventSprite{"tex.currency.ValorTokenEvent"};    // none: the usual one in another colour
    std::string m_defaultSprite;                             // what the picture was before the first time
    bool m_cached = false;
    Injected<CampaignTables> m_tables;

    HAS_FIELDS(EventValorTint);
};

FIELDS(EventValorTint, Component, optional(m_target), optional(m_eventSprite))

void EventValorTint::Apply() {
    if (!m_target) m_target = GetObject().Get<Image>();
    if (!m_target) return;
    if (!std::exchange(m_cached, true)) m_defaultSprite = m_target->PictureName();
    const bool isMain = m_tables->IsMain(), hasOwnPicture = !m_eventSprite.name.empty();
    m_target->SetPicture(!isMain && hasOwnPicture ? m_eventSprite.name : m_defaultSprite);
    m_target->color = isMain || hasOwnPicture ? Color{} : k_eventTint;
}

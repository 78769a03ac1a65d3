/*
 * Builds the data of a rising number and plays it: one tween lifts it from where it stands,
 * another fades it. When the rise is over the widget empties itself and goes inactive, ready to be
 * shown again.
 */
#include "scene/map/PointBurst.h"

#include "data/GameDataDomainController.h"
#include "economy/camp/CampaignTables.h"
#include "engine/ui/Canvas.h"
#include "presentation/widgets/UILocalizedText.h"
#include "scene/map/MapWriting.h"

FIELDS(PointBurstData, NoBase, optional(hideDelay), optional(scale))
FIELDS(PointBurst, BaseTileView, required(m_valueLabel), required(m_canvasGroup), optional(m_base),
       optional(m_production), optional(m_oreOrb))

std::shared_ptr<PointBurstRenderData> PointBurstRenderData::Factory::Create(PointBurst::PointBurstType type,
                                                                            ItemType item,
                                                                            const BigAmount& quantity) const {
    auto data = std::make_shared<PointBurstRenderData>();
    data->type = type;
    data->quantity = quantity;
    // An item without a definition leaves the picture key unset.
    if (const ItemDefinition* definition = m_tables->Item(item)) data->imageKey = definition->iconKey;
    return data;
}

const PointBurstData& PointBurst::LookOf(PointBurstType type) const {
    return type == PointBurstType::OREORB       ? m_oreOrb
           : type == PointBurstType::PRODUCTION ? m_production
                                                : m_base;
}

void PointBurst::Show(const PointBurstRenderData& data) {
    constexpr float kHeight = 6, kFadeSeconds = 0.5f;
    GetObject().SetActive(true);
    m_valueLabel->SetText(data.quantity.ToIdleString());
    m_canvasGroup->alpha = 1;
    const PointBurstData& look = LookOf(data.type);
    SetLocalScale(Vec3(look.scale));

    // Whoever shows it must have placed it first: this position is the foot of the rise.
    m_start = GetObject().Position();
    RiseTo(0);
    m_rise.Stop();
    m_rise = m_tweens->To(this, 0, kHeight, look.hideDelay, [this](float height) { RiseTo(height); });
    m_rise.OnComplete([this] { DestroyWidgets(); });
    if (m_fade) {
        m_fade->Restart();
    } else {
        m_fade =
            m_tweens->To(this, 1, 0, kFadeSeconds, [this](float alpha) { m_canvasGroup->alpha = alpha; });
        // With a hide delay of 1.5 seconds the fade waits for 1 and takes the last 0.5, so it ends
        // together with the rise.
        m_fade->SetDelay(look.hideDelay - kFadeSeconds).Keep();
    }
}

void PointBurst::RiseTo(float height) {
    const float size = m_mapWriting->Size();
    // Counted from the start and not from the last position, so the steps don't add up; at a size
    // of 2 the full height of 6 becomes 12 units.
    GetObject().SetPosition(m_start + Vec3(0, height * size, 0));
    m_canvasGroup->SetLocalScale(Vec3(size));
}

void PointBurst::DestroyWidgets() {
    m_rise.Stop();
    // Stopped but not dropped, since the next Show restarts it.
    if (m_fade) m_fade->Stop();
    m_valueLabel->SetText("");
    GetObject().SetActive(false);
    BaseTileView::DestroyWidgets();
}

/*
 * Shows a button for each way and raises onWayClicked when one is tapped. SetData walks a table
 * that pairs each way with its button and, for some, a locked twin; the render data decides which
 * of the two stands there. A locked twin answers with a toast instead of the event.
 */
#include "screens/economy/tribe/TribeView.h"

#include "presentation/ToastController.h"
#include "presentation/animation/Motion.h"
#include "presentation/widgets/BaseButton.h"

FIELDS(TribeView, HudView, required(m_scrimButton), required(m_ordersButton), required(m_chiefsButton),
       required(m_perksButton), required(m_beaconButton), required(m_shopButton), required(m_runesButton),
       required(m_lockedRunesButton), required(m_relicButton), required(m_lockedRelicButton),
       required(m_skillTreeButton), required(m_lockedSkillTreeButton), required(m_seasonPassButton),
       required(m_lockedSeasonPassButton))

void TribeView::WireWidgets() {
    HudView::WireWidgets();
    // A tap beside the board counts as going back.
    ReSetButtonCallback(m_scrimButton, [this] { OnBackClick(); });
}

void TribeView::SetData(TribeViewRenderData data) {
    const std::tuple<TribeWay, BaseButton*, BaseButton*> buttons[] = {
        {TribeWay::Orders, m_ordersButton, nullptr},
        {TribeWay::Chiefs, m_chiefsButton, nullptr},
        {TribeWay::Perks, m_perksButton, nullptr},
        {TribeWay::Beacon, m_beaconButton, nullptr},
        {TribeWay::Shop, m_shopButton, nullptr},
        {TribeWay::Runes, m_runesButton, m_lockedRunesButton},
        {TribeWay::Relics, m_relicButton, m_lockedRelicButton},
        {TribeWay::SkillTree, m_skillTreeButton, m_lockedSkillTreeButton},
        {TribeWay::SeasonPass, m_seasonPassButton, m_lockedSeasonPassButton},
    };
    constexpr float kSlide = 0.2f, kBetween = 0.03f;    // seconds: the shields follow the board
    float delay = kSlide;
    for (const auto& [way, button, locked] : buttons) {
        const TribeViewRenderData::Button& state = data[way];
        // The number is the shipment that opens the way, 0 if it is open. Ways without a locked
        // twin must have 0 here, since the animation below takes the twin of a locked way
        // unchecked.
        const bool isLocked = state.opensWithShipment > 0;
        button->GetObject().SetActive(state.isShown && !isLocked);
        button->SetNotification(state.hasNews);
        ReSetButtonCallback(button, Tell(onWayClicked, way));
        if (locked) {
            locked->GetObject().SetActive(isLocked);
            ReSetButtonCallback(locked, [this, shipment = state.opensWithShipment] {
                m_audioSystem->PostEvent(AudioEvent::UI_BUTTON_CLICK);
                m_toastController->ShowMessage("#SKILLTREE_SHIPMENT_LOCKED",
                                               std::vector<TextArgument>{shipment});
            });
        }
        // Its place closes up with it.
        button->GetObject().Parent()->SetActive(state.isShown);
        // The delay grows before it is used: chiefs start at 0.23 seconds, perks at 0.26, and the
        // season pass, eighth in turn, at 0.44. Hidden ways take up their step too.
        if (way != TribeWay::Orders)
            motion::Punch((isLocked ? locked : button)->GetObject(), delay += kBetween);
    }
}

/*
 * Draws the event widget and passes its taps on as events. WireWidgets ties each button to its
 * event and registers the piggy bank button with a shared controller, which OnRelease undoes.
 * SetData fills the timer, the progress and the reward picture from one render data object, while
 * the rank and the upgrades mark are set by calls of their own.
 */
#include "screens/liveops/events/home/HomeEventView.h"

#include "core/Currency.h"
#include "core/IdleNotation.h"
#include "data/Reward.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Slider.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"
#include "presentation/widgets/UITimer.h"
#include "screens/liveops/events/home/HomeEventRenderData.h"
#include "screens/liveops/piggyBank/CommonHomeWidgetsController.h"
#include "screens/liveops/piggyBank/PiggyBankHomeWidgetView.h"
#include "services/online/CheckInternetConnectionService.h"

#include <fmt/core.h>

FIELDS(HomeEventView, View, required(m_eventWidgetButton), required(m_rankButton), required(m_pvpRankLock),
       required(m_pvpRankLabel), required(m_tierCounter), required(m_currentRewardTierSlider),
       required(m_currentRewardTierCounter), required(m_uiTimer), required(m_rewardGemsOrBoosters),
       required(m_rewardValor), required(m_rewardLootbox), required(gemsTex), required(orcBoosterTex),
       required(refineryBoosterTex), required(productionBoosterTex), required(lootboxTex),
       required(m_rewardNotification), required(m_piggyBankButton), required(m_closeEventButton),
       required(m_customUpgradesButton), required(m_slotMachineButton))

void HomeEventView::WireWidgets() {
    View::WireWidgets();
    const std::pair<BaseButton*, Event<>*> buttons[] = {
        {m_eventWidgetButton, &onEventWidgetClicked}, {m_rankButton, &onRankClicked},
        {m_closeEventButton, &onCloseEventClicked},   {m_customUpgradesButton, &onCustomUpgradesClicked},
        {m_slotMachineButton, &onSlotMachineClicked},
    };
    for (const auto& [button, event] : buttons) ReSetButtonCallback(button, Tell(*event));
    // This button has no event here, as the shared controller looks after it. Each Register needs
    // the Unregister in OnRelease, or the controller would keep a button whose view is released.
    m_widgetController->Register(*m_piggyBankButton);
}

void HomeEventView::OnRelease() {
    View::OnRelease();
    m_widgetController->Unregister(*m_piggyBankButton);
}

void HomeEventView::SetData(const HomeEventRenderData& data) {
    // The timer gets the function and not a text, so that it can ask for the time again.
    m_uiTimer->Initialize(data.timeLeftFunc);
    m_tierCounter->SetText(fmt::format("{}/{}", data.currentTier, data.totalTiers));
    m_currentRewardTierSlider->SetValue(data.tierProgress);
    m_currentRewardTierCounter->SetText(
        data.maxTierReached ? "" : idleNotation::OutOf(data.victoryPoints, data.victoryPointsTarget));
    SetReward(data.displayReward.get());
    m_rewardNotification->SetActive(data.rewardClaimAvailable);
}

// Null means that the currency has no picture among these, and SetReward then leaves the image
// hidden.
const Sprite* HomeEventView::PictureOf(CurrencyType currency) const {
    switch (currency) {
        case CurrencyType::Premium:
            return &gemsTex;
        case CurrencyType::OrcBooster:
            return &orcBoosterTex;
        case CurrencyType::RefineryBooster:
            return &refineryBoosterTex;
        case CurrencyType::ProductionBooster:
            return &productionBoosterTex;
        default:
            return nullptr;
    }
}

// One of three pictures, or none.
void HomeEventView::SetReward(const Reward* reward) {
    // All three are hidden first, so nothing stays from the reward before. A null reward fails
    // both casts below and ends with none shown.
    for (const Image* image : {m_rewardGemsOrBoosters, m_rewardValor, m_rewardLootbox})
        image->GetObject().SetActive(false);
    if (const auto* chest = dynamic_cast<const LootboxReward*>(reward)) {
        // For a chest the quantity holds its id, not a number of chests. Ids 0 to 2 pick a
        // picture, and another id leaves the picture as it is.
        const int64_t id = chest->quantity.ToInt64();
        if (id >= 0 && id < std::ssize(lootboxTex)) m_rewardLootbox->SetPicture(lootboxTex[id].name);
        m_rewardLootbox->GetObject().SetActive(true);
    } else if (const auto* currency = dynamic_cast<const CurrencyReward*>(reward)) {
        if (const Sprite* picture = PictureOf(currency->type)) {
            m_rewardGemsOrBoosters->SetPicture(picture->name);
            m_rewardGemsOrBoosters->GetObject().SetActive(true);
        }
        // Valor has an image of its own. PictureOf gives null for it, so the two images are never
        // shown together.
        m_rewardValor->GetObject().SetActive(currency->type == CurrencyType::ValorPerMinutes);
    }
}

void HomeEventView::SetPvpRank(int rank) {
    m_pvpRankLock->SetActive(rank < 0);
    if (rank < 0) return m_pvpRankLabel->SetText("");
    // The answer may come after the view is gone, so the callback holds a reference that it tests,
    // not a bare pointer.
    const auto show = [self = ObjRef<HomeEventView>(this)](const std::string& text) {
        return [self, text] {
            if (self) self->m_pvpRankLabel->SetText(text);
        };
    };
    // Rank 12 hands over two callbacks, one that writes "12" and one that writes "N/A".
    m_internetConnection->CheckInternetConnection(show(std::to_string(rank)), show("N/A"));
}

void HomeEventView::SetUpgradesNotification(bool isShown) {
    m_customUpgradesButton->SetNotification(isShown);
}

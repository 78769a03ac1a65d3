/*
 * Paints the snapshot onto the cards and turns taps into events. SetRow handles the four kinds
 * that are paid with boosters or gems, while the mine boost, which has neither count nor price, is
 * set apart at the end of SetViewData. An empty time function means throughout that a boost isn't
 * running, and it decides between buttons and timer.
 */
#include "screens/economy/boosts/BoostersView.h"

#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"
#include "presentation/widgets/UITimer.h"

FIELDS(BoostersView, PopupView, required(m_shopButton), required(m_mineBoostButton),
       required(m_mineBoostActiveContainer), required(m_mineBoostTimer), required(m_orcBoostDescriptionLabel),
       required(m_productionBoostDescriptionLabel), required(m_orcBoostersCountLabel),
       required(m_orcBoostButton), required(m_buyOrcBoostButton), required(m_timeBoostersCountLabel),
       required(m_timeBoostButton), required(m_buyTimeBoostButton), required(m_productionBoostersCountLabel),
       required(m_productionBoostButton), required(m_buyProductionBoostButton),
       required(m_productionBoostActiveContainer), required(m_productionBoostTimer),
       required(m_coinsBoostDescriptionLabel), required(m_coinsBoostersCountLabel),
       required(m_coinsBoostButton), required(m_buyCoinsBoostButton))

void BoostersView::WireWidgets() {
    PopupView::WireWidgets();
    // The use button and the buy button of a kind share one event, so a listener can't tell which
    // was tapped and has to look at what is held.
    const std::pair<BaseButton*, Event<>*> buttons[] = {
        {m_shopButton, &onShopButtonClicked},
        {m_mineBoostButton, &onMineBoostButtonClicked},
        {m_orcBoostButton, &onOrcBoostButtonClicked},
        {m_buyOrcBoostButton, &onOrcBoostButtonClicked},
        {m_timeBoostButton, &onTimeBoostButtonClicked},
        {m_buyTimeBoostButton, &onTimeBoostButtonClicked},
        {m_productionBoostButton, &onProductionBoostButtonClicked},
        {m_buyProductionBoostButton, &onProductionBoostButtonClicked},
        {m_coinsBoostButton, &onCoinsBoostButtonClicked},
        {m_buyCoinsBoostButton, &onCoinsBoostButtonClicked},
    };
    // Grey buttons tell too, so a listener must check for itself that the boost can be used and
    // paid for.
    for (const auto& [button, event] : buttons) TellAlsoWhenGrey(button, *event);
    m_audioSystem->PostEvent(AudioEvent::UI_ROOMS_OPENED);
}

void BoostersView::SetRow(const BoostersRenderData::Row& row, UILocalizedText& count, BaseButton& use,
                          BaseButton& buy) {
    count.SetText(row.count);
    // At most one of the two buttons shows: "use" with 2 held, "buy" with 0 held, and neither
    // while the boost runs.
    use.GetObject().SetActive(row.isHeld && !row.timeLeft);
    use.SetInteractable(row.canUse);
    buy.GetObject().SetActive(!row.isHeld && !row.timeLeft);
    // This button shows only when none is held, so canPay comes down to having enough gems here.
    // The use button above doesn't ask for it, as a held booster pays for itself.
    buy.SetInteractable(row.canUse && row.canPay);
    buy.SetText(std::to_string(row.price));
}

void BoostersView::SetViewData(const BoostersRenderData& data) {
    // The factory gives a running time to the production row alone, so the other rows keep one of
    // their buttons even while their boost runs.
    SetRow(data.orc, *m_orcBoostersCountLabel, *m_orcBoostButton, *m_buyOrcBoostButton);
    SetRow(data.time, *m_timeBoostersCountLabel, *m_timeBoostButton, *m_buyTimeBoostButton);
    SetRow(data.production, *m_productionBoostersCountLabel, *m_productionBoostButton,
           *m_buyProductionBoostButton);
    m_orcBoostDescriptionLabel->SetKey("#BOOSTERS_ORC_BOOST_DESC", {data.orcStrength});
    m_productionBoostDescriptionLabel->SetKey("#BOOSTERS_PRODUCTION_BOOST_DESC", {data.productionStrength});
    SetRow(data.coins, *m_coinsBoostersCountLabel, *m_coinsBoostButton, *m_buyCoinsBoostButton);
    m_coinsBoostDescriptionLabel->SetKey("#BOOSTERS_COINS_BOOST_DESC", {data.coinsReward});

    // Button and timer area swap places on the same condition, so exactly one of them is visible.
    m_mineBoostButton->GetObject().SetActive(!data.mineBoostTimeLeft);
    m_mineBoostActiveContainer->SetActive(data.mineBoostTimeLeft != nullptr);
    // The timer gets the function even when it is empty, so that it isn't left with the one from
    // the last refresh.
    m_mineBoostTimer->Initialize(data.mineBoostTimeLeft);
    m_productionBoostActiveContainer->SetActive(data.production.timeLeft != nullptr);
    m_productionBoostTimer->Initialize(data.production.timeLeft);
}

// Takes the button away altogether instead of greying it.
void BoostersView::SetShopAvailable(bool isAvailable) { m_shopButton->GetObject().SetActive(isAvailable); }

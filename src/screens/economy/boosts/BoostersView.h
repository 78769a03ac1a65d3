/*
 * Declares the popup as a passive view: a full snapshot goes in through SetViewData, and taps come
 * out as events without arguments. It decides nothing about paying or starting a boost. The shop
 * button is set apart from the snapshot, through SetShopAvailable.
 */
#pragma once

#include "presentation/PopupView.h"
#include "screens/economy/boosts/BoostersRenderData.h"

class UITimer;

// A card for each kind of boost, with the button that uses or buys one, or the time that it still runs.
class BoostersView : public PopupView {
public:
    // Can be called again at any change; each call sets every card anew and keeps nothing of the
    // snapshot before.
    void SetViewData(const BoostersRenderData& data);
    void SetShopAvailable(bool isAvailable);

    Event<> onMineBoostButtonClicked, onShopButtonClicked;
    Event<> onOrcBoostButtonClicked, onTimeBoostButtonClicked, onProductionBoostButtonClicked,
        onCoinsBoostButtonClicked;    // to use one, or to buy it first

protected:
    void WireWidgets() override;

private:
    // Touches only the widgets passed in, which lets one method serve all four rows.
    static void SetRow(const BoostersRenderData::Row& row, UILocalizedText& count, BaseButton& use,
                       BaseButton& buy);

    // These pointers come from the field list, where every one is required, so the code uses them
    // without null checks.
    BaseButton* m_shopButton = nullptr;
    BaseButton* m_mineBoostButton = nullptr;
    Object* m_mineBoostActiveContainer = nullptr;
    UITimer* m_mineBoostTimer = nullptr;
    UILocalizedText* m_orcBoostDescriptionLabel = nullptr;
    UILocalizedText* m_orcBoostersCountLabel = nullptr;
    BaseButton* m_orcBoostButton = nullptr;
    BaseButton* m_buyOrcBoostButton = nullptr;
    UILocalizedText* m_timeBoostersCountLabel = nullptr;
    BaseButton* m_timeBoostButton = nullptr;
    BaseButton* m_buyTimeBoostButton = nullptr;
    UILocalizedText* m_productionBoostDescriptionLabel = nullptr;
    UILocalizedText* m_productionBoostersCountLabel = nullptr;
    BaseButton* m_productionBoostButton = nullptr;
    BaseButton* m_buyProductionBoostButton = nullptr;
    // Stands in for both production buttons while that boost runs.
    Object* m_productionBoostActiveContainer = nullptr;
    UITimer* m_productionBoostTimer = nullptr;
    UILocalizedText* m_coinsBoostDescriptionLabel = nullptr;
    UILocalizedText* m_coinsBoostersCountLabel = nullptr;
    BaseButton* m_coinsBoostButton = nullptr;
    BaseButton* m_buyCoinsBoostButton = nullptr;

    HAS_FIELDS(BoostersView);
};

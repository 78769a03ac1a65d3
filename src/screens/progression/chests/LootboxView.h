#pragma once

#include "presentation/PopupView.h"

class ManagerLootboxTileView;
class UIAnimation;
class UILocalizedText;
struct LootboxRenderData;

// A chest, what may be in it, and the one button that opens it now. While it is taken there is none.
class LootboxView : public PopupView {
public:
    void Initialize(const std::shared_ptr<LootboxRenderData>& data);
    void SetAdButtonsInteractable(bool isInteractable);

    Event<> onFreeClicked;
    Event<> onAdClicked;
    Event<> onBuyClicked;

protected:
    void WireWidgets() override;
    void OnRelease() override;

private:
    UILocalizedText* m_titleLabel = nullptr;
    ManagerLootboxTileView* m_lootboxTileView = nullptr;
    UIAnimation* m_hopAnimation = nullptr;    // of a free chest
    Object* m_glow = nullptr;                 // behind whichever button is there
    BaseButton* m_freeButton = nullptr;
    BaseButton* m_adButton = nullptr;
    Object* m_adlabel = nullptr;       // for an ad
    Object* m_noAdslabel = nullptr;    // for those who own no-ads
    BaseButton* m_buyButton = nullptr;

    HAS_FIELDS(LootboxView);
};

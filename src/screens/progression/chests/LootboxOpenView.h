#pragma once

#include "presentation/View.h"
#include "screens/progression/chests/OpenedLootbox.h"

class LootboxCardView;
class LootboxComponent;
class LootboxScene;
class LootboxSummary;
class UILocalizedText;

// A chest before the night sky, what comes out of it, and in the end all of that together. Taps count only
// while nothing moves.
class LootboxOpenView : public View {
public:
    void LoadRequiredAssets(Done onLoaded) override;

    void Initialize(const std::string& modelName, int cardCount);    // another chest falls from the sky
    void ShowCard(const OpenedLootbox::Card& card, int cardsLeft);
    void ShowValor(const BigAmount& amount);
    void ShowSummary(const OpenedLootbox& lootbox);

    Event<> onNextClicked;
    Event<> onSkipClicked;

protected:
    void WireWidgets() override;
    void OnSwitchOn() override;
    void OnRelease() override;

private:
    void HandleLootboxLoaded(LootboxComponent* lootbox);
    void TapEnabled(bool isEnabled);
    void HideAll();
    void Draw(UIAnimation& shown, int cardsLeft);    // when the chest has let it out

    UIAnimation* m_managerAnimation = nullptr;
    LootboxCardView* m_managerTileView = nullptr;
    Object* m_rareLight = nullptr;
    UIAnimation* m_valorAnimation = nullptr;
    UILocalizedText* m_valorCountLabel = nullptr;
    LootboxSummary* m_summary = nullptr;
    LootboxSummary* m_customSummary = nullptr;    // of the grand chest, with its five cards
    UIAnimation* m_helpLabel = nullptr;
    BaseButton* m_nextButton = nullptr;
    BaseButton* m_skipButton = nullptr;

    LootboxScene* m_scene = nullptr;    // none if it couldn't be loaded
    ResourceLoadRequestPtr m_lootboxRequest;
    bool m_summaryVisible = false;

    HAS_FIELDS(LootboxOpenView);
};

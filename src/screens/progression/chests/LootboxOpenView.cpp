/*
 * Shows one chest at a time in a scene and draws its contents from it. Initialize clears the last
 * chest and requests the next, HandleLootboxLoaded lets the player begin, ShowCard and ShowValor
 * both go through Draw, and ShowSummary ends the chest. Whatever starts a movement turns taps off,
 * and its callback turns them on again. m_summaryVisible lets a summary overtake a draw that is
 * still running: the late callbacks look at it and do nothing. If the scene or the chest's model
 * is missing, the same steps run without it.
 */
#include "screens/progression/chests/LootboxOpenView.h"

#include "core/AsyncJobTracker.h"
#include "presentation/animation/UIAnimation.h"
#include "presentation/resources/ResourceCollection.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"
#include "screens/progression/chests/LootboxCardView.h"
#include "screens/progression/chests/LootboxComponent.h"
#include "screens/progression/chests/LootboxScene.h"
#include "screens/progression/chests/LootboxSummary.h"

FIELDS(LootboxOpenView, View, required(m_managerAnimation), required(m_managerTileView),
       required(m_rareLight), required(m_valorAnimation), required(m_valorCountLabel), required(m_summary),
       required(m_customSummary), required(m_helpLabel), required(m_nextButton), required(m_skipButton))

namespace {
// A chest with just this many cards gets m_customSummary, every other number m_summary.
constexpr size_t kCustomSummaryCards = 5;
}

void LootboxOpenView::LoadRequiredAssets(Done onLoaded) {
    m_resourceLoader.GetResources(
        {"env.lootboxScene"},
        [this, onLoaded = std::move(onLoaded)](ResourceCollection& resources) {
            // A missing scene leaves m_scene null, and onLoaded is called all the same, so the
            // screen still opens.
            const ResourceHandlePtr scene = resources.GetFirst("env.lootboxScene");
            m_scene = scene ? scene->SceneObject()->Get<LootboxScene>() : nullptr;
            if (m_scene) m_scene->Initialize();
            onLoaded();
        },
        true, false);
}

void LootboxOpenView::WireWidgets() {
    ReSetButtonCallback(m_nextButton, Tell(onNextClicked));
    ReSetButtonCallback(m_skipButton, Tell(onSkipClicked));
}

// Back from below a popup, which has cut short whatever moved: the player can go on.
void LootboxOpenView::OnSwitchOn() {
    // The skip button is off in two cases: while a chest loads, and while a summary builds up.
    // m_summaryVisible tells them apart. In the first, taps have to stay off, as
    // HandleLootboxLoaded will turn them on.
    const bool isChestThere = m_summaryVisible || m_skipButton->GetObject().IsSwitchedOn();
    if (!isChestThere) return;
    m_skipButton->GetObject().SetActive(true);
    TapEnabled(true);
}

void LootboxOpenView::OnRelease() {
    m_scene = nullptr;
    m_managerTileView->Shutdown();
    for (LootboxSummary* summary : {m_summary, m_customSummary}) summary->Clear();
    // The exchange empties the member before the request is released, so the same request can't be
    // handed back a second time.
    m_resourceLoader.Release(std::exchange(m_lootboxRequest, nullptr), true);
}

void LootboxOpenView::Initialize(const std::string& modelName, int cardCount) {
    // Has to be false again before the first draw, or Draw's callbacks would take the last chest's
    // summary for this one's and show nothing.
    m_summaryVisible = false;
    m_skipButton->GetObject().SetActive(false);
    TapEnabled(false);
    HideAll();
    // Without a scene no model is requested. Reporting "loaded, but none" still turns the buttons
    // on.
    if (!m_scene) return HandleLootboxLoaded(nullptr);
    // The scene lets go of the old chest before its request is released below, so it keeps no
    // pointer to it.
    m_scene->SetLootbox(nullptr);
    m_scene->SetCardsCount(cardCount);
    // Each chest is a new one: they begin in the sky.
    m_resourceLoader.Release(std::exchange(m_lootboxRequest, nullptr), true);
    // Failure ends in HandleLootboxLoaded as well, with null, so that the player gets the buttons
    // back and can see the contents without a chest.
    m_lootboxRequest = m_resourceLoader.GetResource(
        modelName,
        [this](ResourceHandle& chest) { HandleLootboxLoaded(chest.SceneObject()->Get<LootboxComponent>()); },
        false, [this](const ResourceError&) { HandleLootboxLoaded(nullptr); });
}

void LootboxOpenView::HandleLootboxLoaded(LootboxComponent* lootbox) {
    if (m_scene) {
        m_scene->SetLootbox(lootbox);
        m_scene->ShowCardCounter();
    }
    m_skipButton->GetObject().SetActive(true);
    TapEnabled(true);
}

void LootboxOpenView::TapEnabled(bool isEnabled) {
    m_nextButton->SetInteractable(isEnabled);
    Object& help = m_helpLabel->GetObject();
    // The button above is set each time, but the help label begins its animation only when it
    // changes from off to on.
    if (help.IsActive() == isEnabled) return;
    help.SetActive(isEnabled);
    if (isEnabled) m_helpLabel->Play(true);
}

void LootboxOpenView::HideAll() {
    m_managerAnimation->GetObject().SetActive(false);
    m_valorAnimation->GetObject().SetActive(false);
    for (LootboxSummary* summary : {m_summary, m_customSummary}) summary->Clear();
}

void LootboxOpenView::ShowCard(const OpenedLootbox::Card& card, int cardsLeft) {
    m_managerTileView->SetCard(card, m_resourceLoader);
    // card.chief is read unchecked: a card without a chief must not come here.
    m_rareLight->SetActive(card.chief->rarity != ManagerRarity::Common);
    Draw(*m_managerAnimation, cardsLeft);
}

void LootboxOpenView::ShowValor(const BigAmount& amount) {
    m_valorCountLabel->SetText(amount.ToIdleString());
    Draw(*m_valorAnimation, 0);
}

void LootboxOpenView::Draw(UIAnimation& shown, int cardsLeft) {
    TapEnabled(false);
    HideAll();
    // May run long after Draw has returned, so cardsLeft is copied. The reference to the animation
    // holds because it is one of this view's own widgets.
    const auto show = [this, &shown, cardsLeft] {
        // The player may have skipped while the chest was still letting this card out. The card
        // would then come up over the summary.
        if (m_summaryVisible) return;
        if (m_scene) m_scene->SetCardsCount(cardsLeft);
        shown.GetObject().SetActive(true);
        shown.Play(true, [this] {
            // Once the summary is there, its own tracker decides when taps count again.
            if (!m_summaryVisible) TapEnabled(true);
        });
    };
    if (!m_scene) return show();
    m_scene->PlayDrawNextCard(show);
}

void LootboxOpenView::ShowSummary(const OpenedLootbox& lootbox) {
    m_summaryVisible = true;
    m_skipButton->GetObject().SetActive(false);
    TapEnabled(false);
    HideAll();
    // Two jobs have to end, the summary's animation and the closing of the chest. Whichever is
    // last gives the player the buttons back.
    const AsyncJobTracker shown(2, [this] {
        m_skipButton->GetObject().SetActive(true);
        TapEnabled(true);
    });
    LootboxSummary& summary = lootbox.cards.size() == kCustomSummaryCards ? *m_customSummary : *m_summary;
    summary.Show(lootbox, m_resourceLoader, shown.Success());
    if (m_scene) {
        m_scene->PlayCloseTheBox(shown.Success());
        m_scene->HideCardCounter();
    } else {
        // There is no lid to wait for, so the second job is reported done here. Otherwise the
        // tracker would stay at one of two, and the buttons off.
        shown.Success()();
    }
    m_audioSystem->PostEvent(AudioEvent::LOOTBOX_SUMMARY_DISPLAYED);
}

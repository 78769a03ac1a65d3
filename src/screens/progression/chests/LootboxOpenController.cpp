/*
 * Walks the player through the opened chests as a small state machine. OpenNextLootbox puts a
 * chest before the view, and each tap then leads from its cards to its Valor to its summary, and
 * from there back to OpenNextLootbox, until the list is used up and the screen goes back.
 * m_lootbox points into the vector that m_data holds, so m_data has to stay as it is while a chest
 * is shown.
 */
#include "screens/progression/chests/LootboxOpenController.h"

#include "core/RenderController.h"
#include "screens/progression/chests/LootboxOpenActivity.h"

FIELDS(LootboxOpenController, EntityController)
FIELDS(LootboxOpenActivity, Activity)

void LootboxOpenController::Initialize(EntranceData data) {
    m_data = std::dynamic_pointer_cast<const TransitionData>(data);
    m_renderController->RequestFps(this, FpsBoost::Fps60);
    Open();
}

void LootboxOpenController::Shutdown() {
    m_renderController->ReleaseFps(this);
    ScreenOwner::Shutdown();
}

void LootboxOpenController::ShowData(LootboxOpenView& view) {
    m_subscriptions.Listen(view.onNextClicked, [this] { HandleNextClicked(); });
    m_subscriptions.Listen(view.onSkipClicked, [this] { HandleSkipClicked(); });
    OpenNextLootbox();
}

void LootboxOpenController::OpenNextLootbox() {
    // An entrance of another type has left m_data null after the cast, and ends like a list that
    // is through.
    if (!m_data || m_nextLootbox == m_data->chests.size()) return OnBackClicked();
    m_lootbox = &m_data->chests[m_nextLootbox++];
    m_nextCard = 0;
    m_viewState = ViewState::Cards;
    // One more than the cards, as the Valor is drawn too: three cards begin at 4, the draws then
    // show 3, 2 and 1, and the Valor 0.
    m_view->Initialize(m_lootbox->modelName, static_cast<int>(m_lootbox->cards.size()) + 1);
}

void LootboxOpenController::HandleNextClicked() {
    switch (m_viewState) {
        case ViewState::Cards:
            if (m_nextCard < m_lootbox->cards.size()) {
                const int cardsLeft = static_cast<int>(m_lootbox->cards.size() - m_nextCard);
                return m_view->ShowCard(m_lootbox->cards[m_nextCard++], cardsLeft);
            }
            m_viewState = ViewState::Valor;
            return m_view->ShowValor(m_lootbox->valorTokens);
        case ViewState::Valor:
            return ShowSummary();
        case ViewState::Summary:
            return OpenNextLootbox();
    }
}

void LootboxOpenController::HandleSkipClicked() {
    // With the summary there, nothing is left to skip, so this counts as a tap and brings the next
    // chest.
    if (m_viewState == ViewState::Summary) return HandleNextClicked();
    ShowSummary();
}

void LootboxOpenController::ShowSummary() {
    m_viewState = ViewState::Summary;
    m_view->ShowSummary(*m_lootbox);
}

/*
 * Fills a popup with the roulette's prizes and the chance of each, and empties it again on
 * closing.
 */
#include "screens/liveops/shop/roulette/ShopRouletteChances.h"

#include "core/TextFormat.h"
#include "presentation/widgets/BaseButton.h"

FIELDS(ShopRouletteChances, Component, required(m_chanceItem), required(m_closeButtons))

void ShopRouletteChances::Open(const ShopRouletteController::Prizes& prizes) {
    float total = 0;
    // Chances are shares of this sum, so the weights needn't add up to 100: 1, 3 and 4 read 12.5%,
    // 37.5% and 50%.
    for (const auto& [prize, weight] : prizes) total += weight;
    m_audioSystem->PostEvent(AudioEvent::UI_POPUP_OPEN);
    for (BaseButton* button : m_closeButtons)
        button->ResetListener([this] {
            m_audioSystem->PostEvent(AudioEvent::UI_POPUP_CLOSE);
            Close();
        });
    // Drops the items of an earlier opening before the list is built from these prizes.
    m_items.Shutdown();
    m_items.Initialize(
        m_chanceItem, static_cast<int>(prizes.size()), [&](UICurrencyItemSecondLabel& item, int index) {
            const auto& [prize, weight] = prizes[index];
            item.InitItem(prize.type, prize.quantity, FormatNumber(100 * weight / total, "0.#") + "%");
        });
    GetObject().SetActive(true);
}

void ShopRouletteChances::Close() {
    GetObject().SetActive(false);
    m_items.Shutdown();
}

/*
 * Shows what the next star costs in cards and how far it raises the level cap, and reports the
 * click on confirm. The controller keeps the chief and the callback, opens the popup, and in
 * ShowData subscribes and gathers the numbers afresh from the domain. The view only displays them
 * and spends nothing.
 */
#include "screens/progression/chiefs/ManagerPromoteConfirm.h"

#include "engine/ui/Graphic.h"
#include "engine/ui/Slider.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"
#include "progression/chiefs/Manager20DomainController.h"
#include "screens/progression/chiefs/StarsWidget.h"

#include <algorithm>

FIELDS(ManagerPromoteConfirmView, PopupView, required(m_starsWidget), required(m_currentCapLabel),
       required(m_nextCapLabel), required(m_cardsSlider), required(m_cardsFill), required(m_cardsLabel),
       required(m_cardsImage), optional(m_commonColor), optional(m_rareColor), required(m_glow),
       required(m_confirmButton))
FIELDS(ManagerPromoteConfirmController, EntityController)

void ManagerPromoteConfirmView::WireWidgets() {
    PopupView::WireWidgets();
    TellAlsoWhenGrey(m_confirmButton, onConfirmClicked);
}

void ManagerPromoteConfirmView::Initialize(const Star& star) {
    const bool isEnough = star.cards >= star.cardsRequired;
    m_starsWidget->SetStars(star.stars);
    if (isEnough) m_starsWidget->ShowNextFlashingStar(star.stars);
    m_currentCapLabel->SetText(std::to_string(star.cap));
    m_nextCapLabel->SetText(std::to_string(star.nextCap));
    // The bar ends at 1: 3 of 4 cards fill it to 0.75, 6 of 4 just fill it.
    m_cardsSlider->SetValue(
        std::min(static_cast<float>(star.cards) / static_cast<float>(star.cardsRequired), 1.0f));
    m_cardsFill->SetStyle(isEnough ? "fillGreen" : "fillCopper");
    const std::string cards = std::to_string(star.cards), required = "/" + std::to_string(star.cardsRequired);
    // Only the number owned turns red when cards are missing: with 3 of 4, the 3 is red and "/4"
    // keeps its colour.
    m_cardsLabel->SetText((isEnough ? cards : "<color=red>" + cards + "</color>") + required);
    m_cardsImage->color = star.isRare ? m_rareColor : m_commonColor;
    m_glow->SetActive(isEnough);
    m_confirmButton->SetInteractable(isEnough);
}

void ManagerPromoteConfirmController::Initialize(const Manager20& manager, Done onConfirmClicked) {
    // Both are stored before Open, because ShowData reads them. The chief is held by address, so
    // he must stay where he is while the popup is in use.
    m_manager = &manager;
    m_onConfirmClicked = std::move(onConfirmClicked);
    Open();
}

void ManagerPromoteConfirmController::ShowData(ManagerPromoteConfirmView& view) {
    m_subscriptions.Listen(view.onConfirmClicked, [this] { m_onConfirmClicked(); });
    // Stars and caps count from 0 in the domain and from 1 in the popup: a cap of 9 is shown as
    // 10. The card numbers are real counts and stay as they are.
    view.Initialize({.stars = m_manager->Stars() + 1,
                     .cap = m_manager->LevelCap() + 1,
                     .nextCap = m_manager->LevelCapNext() + 1,
                     .cards = m_manager20DC->GetDuplicateCount(m_manager->Id()),
                     .cardsRequired = m_manager20DC->GetUpgradePrice(*m_manager).duplicatesCount,
                     .isRare = m_manager->Definition().managerRarity == ManagerRarity::Rare});
}

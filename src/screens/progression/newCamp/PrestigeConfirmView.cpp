/*
 * Turns plain numbers into a question, a note about the crystals and a choice of cards. The big
 * and the small confirm button tell the same event, so a listener needn't know which card was
 * showing. SetReward and SetRewards both set the visibility of all three cards, so nothing remains
 * from an earlier call.
 */
#include "screens/progression/newCamp/PrestigeConfirmView.h"

#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"

FIELDS(PrestigeConfirmView, PopupView, required(m_questionLabel), required(m_packedLabel),
       required(m_bigConfirmContainer), required(m_bigConfirmButton), required(m_resetContainer),
       required(m_prestigePointsLabel), required(m_confirmButton), required(m_doubleContainer),
       required(m_doublePrestigePointsLabel), required(m_doubleButton))

void PrestigeConfirmView::WireWidgets() {
    PopupView::WireWidgets();
    ReSetButtonCallback(m_bigConfirmButton, Tell(onConfirmClicked));
    ReSetButtonCallback(m_confirmButton, Tell(onConfirmClicked));
    ReSetButtonCallback(m_doubleButton, Tell(onDoubleClicked));
}

void PrestigeConfirmView::SetQuestion(bool isPaid, bool takesPartInTournament) {
    // The missing payment goes before the tournament: a participant whose camp brings nothing gets
    // the unpaid question.
    m_questionLabel->SetText(!isPaid                 ? "#UI_SELL_CAMP_UNPAID"
                             : takesPartInTournament ? "#UI_SELL_CAMP_TOURNAMENT"
                                                     : "#UI_SELL_CAMP_CONFIRM");
}

void PrestigeConfirmView::SetCrystalsLeftBehind(const BigAmount& count) {
    // A fraction such as 0.4 counts as no crystal.
    if (count >= 1)
        m_packedLabel->SetKey("#UI_SELL_CAMP_CRYSTALS", {count.ToIdleString()});
    else
        m_packedLabel->SetKey("#UI_SELL_CAMP_PACKED");
}

void PrestigeConfirmView::SetReward(int64_t points) {
    m_prestigePointsLabel->SetText(std::to_string(points));
    m_bigConfirmContainer->SetActive(false);
    // Stays visible even for 0 points, as it is the one card left with a yes.
    m_resetContainer->SetActive(true);
    m_doubleContainer->SetActive(false);
}

void PrestigeConfirmView::SetRewards(int64_t points, int64_t doublePoints, std::string_view doublePrice) {
    m_prestigePointsLabel->SetText(std::to_string(points));
    m_doublePrestigePointsLabel->SetText(std::to_string(doublePoints));
    m_doubleButton->SetText(doublePrice);
    // Points of 0 and 0 leave the big card alone; 5 and 10 show the other two.
    m_bigConfirmContainer->SetActive(points < 1);
    m_resetContainer->SetActive(points > 0);
    m_doubleContainer->SetActive(doublePoints > 0);
}

#pragma once

#include "core/BigAmount.h"
#include "presentation/PopupView.h"

class UILocalizedText;

// The last question before the camp is sold, with a card for each way to say yes.
class PrestigeConfirmView : public PopupView {
public:
    // Asks first whether it may go for nothing, then whether its place in a tournament may be lost.
    void SetQuestion(bool isPaid, bool takesPartInTournament);
    void SetReward(int64_t points);
    // A card for each that brings something. A worthless camp can be given away all the same.
    void SetRewards(int64_t points, int64_t doublePoints, std::string_view doublePrice);
    // Perk crystals that weren't opened stay in the old camp.
    void SetCrystalsLeftBehind(const BigAmount& count);

    Event<> onConfirmClicked;
    Event<> onDoubleClicked;

protected:
    void WireWidgets() override;

private:
    UILocalizedText* m_questionLabel = nullptr;
    UILocalizedText* m_packedLabel = nullptr;
    Object* m_bigConfirmContainer = nullptr;    // for nothing
    BaseButton* m_bigConfirmButton = nullptr;
    Object* m_resetContainer = nullptr;
    UILocalizedText* m_prestigePointsLabel = nullptr;
    BaseButton* m_confirmButton = nullptr;
    Object* m_doubleContainer = nullptr;
    UILocalizedText* m_doublePrestigePointsLabel = nullptr;
    BaseButton* m_doubleButton = nullptr;

    HAS_FIELDS(PrestigeConfirmView);
};

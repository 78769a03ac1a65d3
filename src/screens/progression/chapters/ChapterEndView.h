/*
 * Declares the view for the end of a chapter: its owner fills it with SetData, starts CountUp, and
 * learns of the continue button through an event.
 */
#pragma once

#include "presentation/HudView.h"
#include "screens/progression/chapters/ChapterEndRenderData.h"

// What a chapter came to, below its finished camp.
class ChapterEndView : public HudView {
public:
    void SetData(const ChapterEndRenderData& data);
    void CountUp();

    Event<> OnContinueClicked;

protected:
    void WireWidgets() override;

private:
    void ShowValues(float share);

    // Kept because the count needs the full values after SetData has returned.
    ChapterEndRenderData m_data;
    Object* m_tournamentNote = nullptr;
    UILocalizedText* m_chapterLabel = nullptr;
    UILocalizedText* m_titleLabel = nullptr;
    UILocalizedText* m_valuesLabel = nullptr;    // a line for each
    UILocalizedText* m_rewardLabel = nullptr;
    BaseButton* m_continueButton = nullptr;

    HAS_FIELDS(ChapterEndView);
};

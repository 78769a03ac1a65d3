#pragma once

#include "presentation/HudView.h"

struct ChapterEndRenderData;

// What a chapter came to, below its finished camp.
class ChapterEndView : public HudView {
public:
    void SetData(const ChapterEndRenderData& data);

    Event<> OnContinueClicked;

protected:
    void WireWidgets() override;

private:
    Object* m_tournamentNote = nullptr;
    UILocalizedText* m_chapterLabel = nullptr;
    UILocalizedText* m_titleLabel = nullptr;
    UILocalizedText* m_valuesLabel = nullptr;    // a line for each
    UILocalizedText* m_rewardLabel = nullptr;
    BaseButton* m_continueButton = nullptr;

    HAS_FIELDS(ChapterEndView);
};

#pragma once

#include "presentation/HudView.h"

class UILocalizedText;

// Two camps, and only one can stay: this one, or the one that was kept in the cloud.
class CloudSaveFoundView : public HudView {
public:
    int DefaultDepth() const override { return 600; }

    void Initialize(const std::string& date, int chapter, int currentChapter);    // chapters count from 1
    void SetProfileLoaded();    // the choice is made: all that is left is to start again

    Event<> onLoadClicked;

protected:
    void WireWidgets() override;

private:
    Object* m_selectProfileContainer = nullptr;
    Object* m_profileLoadedContainer = nullptr;
    UILocalizedText* m_cloudsaveDateLabel = nullptr;
    UILocalizedText* m_cloudsaveChapterLabel = nullptr;
    UILocalizedText* m_currentChapterLabel = nullptr;
    BaseButton* m_loadButton = nullptr;

    HAS_FIELDS(CloudSaveFoundView);
};

#pragma once

#include "presentation/View.h"
#include "screens/liveops/tutorial/TutorialStepRenderData.h"

class CoroutineController;
class ScreenLocker;
class UIAnimation;
class UILocalizedText;

// The note that says what to do next. All of it is a button, which shows the way.
class TutorialView : public View {
public:
    int DefaultDepth() const override { return 250; }

    void SetData(const TutorialStepRenderData& data);
    void NewTaskCreated(const TutorialStepRenderData& data);    // goes, and comes back with the new text
    void HideView();
    void UnhideView();
    void PointAtNote(bool isDark);    // then nothing else can be tapped

    Event<> onHelpButtonClicked;

protected:
    void WireWidgets() override;
    void OnRelease() override;

private:
    void UpdateView();
    static void ShowTask(UILocalizedText& label, const std::string& key, int counter, int target);

    Injected<CoroutineController> m_coroutineController;
    Injected<ScreenLocker> m_screenLocker;
    UIAnimation* m_showHideAnimation = nullptr;
    BaseButton* m_helpButton = nullptr;
    UILocalizedText* m_subtaskLabel = nullptr;
    UILocalizedText* m_taskLabel = nullptr;
    Color taskColor, completedTaskColor;
    TutorialStepRenderData m_renderData;
    Subscriptions m_change;    // to the next task

    HAS_FIELDS(TutorialView);
};

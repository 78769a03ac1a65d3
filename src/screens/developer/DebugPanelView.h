#pragma once

#include "core/DateTime.h"
#include "presentation/HudView.h"
#include "presentation/widgets/BaseButton.h"

class UILocalizedText;

// What the panel tells of the player's time.
struct TimeMetricsRenderData {
    DateTime firstSession, previousSession;    // local
    int totalDaysSinceFirstDay = 0;
    int totalDaysPlayed = 0;
    int totalSessions = 0;
    int todaySessions = 0;
    DateTime today;     // by the game's clock
    TimeSpan offset;    // that developers have added to it
};

// Says a line of the developers' table. What it says, and what stands on it, is up to the view file.
class DeveloperButton : public BaseButton {
public:
    std::string command;    // "give Premium 1000"
    HAS_FIELDS(DeveloperButton);
};

// A label that no player sees: its words stand in the view file, not in the table of texts.
class DeveloperLabel : public Component {
public:
    std::string words;

protected:
    void OnCreate() override;
    HAS_FIELDS(DeveloperLabel);
};

// The panel of the developers, above everything else.
class DebugPanelView : public HudView {
public:
    int DefaultDepth() const override { return 600; }

    void UpdateTimeData(const TimeMetricsRenderData& data);
    // An event can be started while none is running, and cut short by who plays it.
    void SetEvent(bool isActive, bool isPlayed);

    void LockButtons(const std::function<bool(std::string_view command)>& isLocked);

    Event<const std::string&> onCommandClicked;

protected:
    void WireWidgets() override;

private:
    BaseButton* m_bgButton = nullptr;
    std::vector<DeveloperButton*> m_startEventButtons;    // without that of the cliffs
    std::vector<DeveloperButton*> m_skipButtons;
    UILocalizedText* m_timeMetricsLabel = nullptr;
    UILocalizedText* m_todayLabel = nullptr;

    HAS_FIELDS(DebugPanelView);
};

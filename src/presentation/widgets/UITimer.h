#pragma once

#include "engine/scene/Component.h"

#include <functional>
#include <string>

class UILocalizedText;

// Asks for a text once a second and shows it: a countdown.
class UITimer : public Component {
public:
    void Initialize(std::function<std::string()> timerFunc);
    void SetText(std::string_view text);    // ends the countdown

protected:
    void OnSwitchOn() override { StartTimer(); }

private:
    void StartTimer();

    UILocalizedText* m_timer = nullptr;    // none: its own
    std::function<std::string()> m_timerFunc;

    HAS_FIELDS(UITimer);
};

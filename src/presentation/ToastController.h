#pragma once

#include "core/TextFormat.h"
#include "engine/base/Event.h"
#include "engine/base/Services.h"

#include <memory>
#include <string>
#include <vector>

class Cooldown;
class CooldownController;
class CoroutineController;
class ToastView;
class ViewProvider;

// Says one short thing above everything else, and lets go again: why something isn't possible, what is done.
// With its icon it is good news; without it is heard as a no. There is one at a time. A new one takes its
// place; only what comes within two frames of another is dropped.
class ToastController {
public:
    ToastController();
    ~ToastController();

    static constexpr float defaultDuration = 2;    // seconds

    void ShowMessage(std::string textKey, bool showIcon = false, float verticalOffset = 0,
                     float duration = defaultDuration) {
        ShowMessage(std::move(textKey), {}, showIcon, verticalOffset, duration);
    }
    void ShowMessage(std::string textKey, std::vector<TextArgument> parameters, bool showIcon = false,
                     float verticalOffset = 0, float duration = defaultDuration);
    void HideImmediate();    // panels do so when they come or go
    void HideRefusal();      // what wasn't possible on one screen means nothing on the next

private:
    struct Message;
    struct Shown;
    void Show(const Message& message);
    void Hide();

    Injected<CooldownController> m_cooldownController;
    Injected<CoroutineController> m_coroutineController;
    Injected<ViewProvider> m_viewProvider;
    std::unique_ptr<Shown> m_toastView;
    std::shared_ptr<Cooldown> m_hideCooldown;
    bool m_toastLocked = false;    // one was asked for less than two frames ago
    int m_request = 0;             // only the view of the last one is still wanted
    bool m_isRefusal = false;      // the last one
};

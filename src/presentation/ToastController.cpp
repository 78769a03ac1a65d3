/*
 * Shows one toast at a time and takes it away after its duration. ShowMessage either reuses the
 * view at hand or asks the ViewProvider for one, whose answer may come later; both ways lead to
 * Show, which starts the cooldown that calls Hide. m_request tells a late answer from the one
 * still wanted, and m_toastLocked drops messages that come too close together.
 */
#include "presentation/ToastController.h"

#include "core/CooldownController.h"
#include "core/CoroutineController.h"
#include "presentation/ToastView.h"
#include "presentation/ViewProvider.h"
#include "presentation/sound/AudioSystem.h"

struct ToastController::Message {
    std::string textKey;
    std::vector<TextArgument> parameters;
    bool showIcon;
    float verticalOffset, duration;
};

struct ToastController::Shown {
    ViewPtr<ToastView> view;
    Injected<AudioSystem> sound;
};

ToastController::ToastController() : m_toastView(std::make_unique<Shown>()) {}
// Defined here, where Shown is complete: the unique_ptr can't destroy a type that the header only
// declares.
ToastController::~ToastController() = default;

void ToastController::ShowMessage(std::string textKey, std::vector<TextArgument> parameters, bool showIcon,
                                  float verticalOffset, float duration) {
    if (std::exchange(m_toastLocked, true)) return;
    m_isRefusal = !showIcon;
    if (m_isRefusal) m_toastView->sound->PostEvent(AudioEvent::UI_REFUSED);
    // Whether its view comes or not: a toast that fails silences nobody else.
    m_coroutineController->DelayActionTwoFrames([this] { m_toastLocked = false; });
    const int request = ++m_request;
    Message message{std::move(textKey), std::move(parameters), showIcon, verticalOffset, duration};
    if (ToastView* view = m_toastView->view.get()) {
        view->StopAllAnimations();
        // Otherwise the cooldown of the old message would hide the new one too early.
        m_cooldownController->CancelCooldown(m_hideCooldown);
        view->SetViewActiveImmediate(false);
        return Show(message);
    }
    m_viewProvider->GetView<ToastView>(
        [this, request, message = std::move(message)](ViewPtr<ToastView> view) {
            // If request 2 was made while 1 was loading, the view for 1 finds 1 != 2 and is given
            // back by its ViewPtr as the callback ends.
            if (request != m_request) return;
            m_toastView->view = std::move(view);
            Show(message);
        });
}

void ToastController::Show(const Message& message) {
    ToastView& view = *m_toastView->view;
    view.Initialize(message.textKey, message.parameters, message.showIcon, message.verticalOffset);
    view.SetViewActive(true);
    m_hideCooldown = m_cooldownController->CreateCooldown(
        message.duration, [this] { Hide(); }, true);
}

void ToastController::Hide() {
    m_cooldownController->CancelCooldown(m_hideCooldown);
    // Whoever has something to say while it slides out gets a toast of their own.
    if (ToastView* view = m_toastView->view.Keep()) view->Hide([view] { view->DeactivateAndRelease(); });
}

void ToastController::HideRefusal() {
    if (m_isRefusal) HideImmediate();
}

void ToastController::HideImmediate() {
    // Makes a view that is still on its way unwanted, so that no toast turns up after the hiding.
    ++m_request;
    m_toastLocked = false;
    m_cooldownController->CancelCooldown(m_hideCooldown);
    m_toastView->view = nullptr;
}

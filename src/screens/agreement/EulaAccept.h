#pragma once

#include "presentation/View.h"
#include "presentation/ViewOwner.h"

class CoroutineController;
class WebPages;

// Two papers before the digging starts: it has to be answered, so it has no way back.
class EulaAcceptView : public View {
public:
    int DefaultDepth() const override { return 300; }
    void SetData(std::string_view text, bool isActive);    // of the button
    void SetPrivacyPolicyShown(bool isShown);

    Event<> PrivacyClicked, ConfirmClicked;

protected:
    void WireWidgets() override;

private:
    BaseButton* m_privacyButton = nullptr;
    BaseButton* m_confirmButton = nullptr;

    HAS_FIELDS(EulaAcceptView);
};

// Asks the player to accept the user agreement.
class EulaAcceptController : public ViewOwner<EulaAcceptView> {
public:
    void Initialize(Done onComplete);    // called once it is accepted and gone

private:
    void ShowData(EulaAcceptView& view) override;
    void Hide(EulaAcceptView& view) override { view.ReleaseAndEvict(); }
    void HandleConfirmClicked();

    Injected<CoroutineController> m_coroutineController;
    Injected<WebPages> m_webPages;
    Done m_onComplete;

    HAS_FIELDS(EulaAcceptController);
};

#pragma once

#include "presentation/ViewOwner.h"
#include "screens/agreement/EulaAcceptView.h"

class CoroutineController;
class WebPages;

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

#pragma once

#include "presentation/HudView.h"

// A dialog. Opening it freezes everything behind it to a blurred picture in the popup's colours; a tap beside
// it is a way back.
class PopupView : public HudView {
public:
    int DefaultDepth() const override { return 300; }

    void SetViewActive(bool isActive, Done onComplete = nullptr) override;
    void SetViewActiveImmediate(bool isActive, Done onComplete = nullptr) override;
    void DeactivateImmediateAndRelease();    // without a sound
    void DeactivateImmediateReleaseAndEvict();

    const Color& ScrimTint() const { return bgTint; }
    const Color& ScrimOffset() const { return bgOffset; }

    // By the ViewController: while another popup covers this one.
    void HidePopup(bool immediate);
    void UnhidePopup();

protected:
    void WireWidgets() override;

    BaseButton* m_scrimButton = nullptr;

private:
    void Open(bool immediate, Done onComplete);

    Color bgTint{1, 1, 1, 1};
    Color bgOffset{0, 0, 0, 1};

    HAS_FIELDS(PopupView);
};

#include "presentation/widgets/UIBottomMenuSafeArea.h"

#include "engine/ui/Rectangle.h"

FIELDS(UIBottomMenuSafeArea, Component, optional(m_safeAreaType), optional(m_notch))

float UIBottomMenuSafeArea::TopOffsetFor(float notch) {
    constexpr float kIsClear = 50;    // so much is free in any case
    const float height = notch - kIsClear;
    return height > 1 ? height : 0;
}

void UIBottomMenuSafeArea::OnSwitchOn() {
    const float offset = TopOffsetFor(m_notch);
    if (m_safeAreaType != SafeAreaType::FullScreenMenu || offset <= 0) return;
    Rectangle& panel = *GetObject().Get<Rectangle>();
    panel.SetInsets(panel.InsetFrom(), {panel.InsetTo().x, -offset});
}

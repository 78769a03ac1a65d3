#include "engine/base/Enum.h"
#include "engine/scene/Component.h"
#include "engine/ui/Rectangle.h"

// Keeps a full-screen menu clear of the notch.
class UIBottomMenuSafeArea : public Component {
public:
    NESTED_ENUM(SafeAreaType, MainMenu, MapObjectMenu, FullScreenMenu)

    // How far its upper edge comes down on a screen whose safe part ends so many pixels below the top.
    static float TopOffsetFor(float notch);

protected:
    void OnSwitchOn() override;

private:
    SafeAreaType m_safeAreaType = SafeAreaType::MainMenu;
    float m_notch = 0;    // pixels at the top that the device itself covers: none on a desktop

    HAS_FIELDS(UIBottomMenuSafeArea);
};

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

#pragma once

#include "engine/base/Enum.h"
#include "engine/scene/Component.h"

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

#pragma once

#include "engine/scene/Component.h"

#include <functional>
#include <vector>

class BaseButton;
class Graphic;

// The button of an ad's boost: a lamp for each hour that it still runs, three at most.
class AdBoostButtonComponent : public Component {
public:
    // Without hours it runs for good.
    void Initialize(bool isActive, std::function<int()> hoursLeft, bool isForever);
    void SetImage(int index);    // one that isn't there changes nothing
    BaseButton* BoostButton() const { return m_boostButton; }

protected:
    void OnSwitchOn() override;

private:
    void UpdateVisuals();

    BaseButton* m_boostButton = nullptr;
    std::vector<Object*> m_images;
    Object* m_playIcon = nullptr;
    Object* m_activeIcon = nullptr;
    Object* m_points = nullptr;
    std::vector<Graphic*> m_hourPoints;
    Color m_activeColor{1, 1, 1, 1};
    Color m_inactiveColor{0, 0, 0, 1};

    std::function<int()> m_hoursLeft;
    int m_lastHours = -1;

    HAS_FIELDS(AdBoostButtonComponent);
};

#pragma once

#include "engine/base/Services.h"
#include "engine/scene/Component.h"
#include "engine/scene/ObjRef.h"

#include <array>
#include <string>

class Device;
class Label;

// Measures how long frames take, and can write it along the lower edge of the screen.
class FPSDisplay : public Component {
public:
    bool showFPS = false;
    Color color{0, 1, 1, 1};

    float GetFPS() const { return m_deltaTime > 0 ? 1 / m_deltaTime : 0; }
    float GetAverage() const;    // seconds of a frame, over the last 37
    std::string Text() const;

protected:
    void Update() override;
    void OnSwitchOff() override;

private:
    void SaveFrameTime(float seconds);
    void Show();

    Injected<Device> m_device;
    float m_deltaTime = 0;    // seconds, smoothed
    size_t m_index = 0;
    std::array<float, 37> m_frameTime{};
    ObjRef<Label> m_label;    // on a canvas of its own, which is ours

    HAS_FIELDS(FPSDisplay);
};

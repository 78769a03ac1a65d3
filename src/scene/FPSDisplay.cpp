/*
 * Measures each frame in real time, both smoothed and in a ring of the latest times, and shows the
 * figures on a canvas built on demand. Update measures even while nothing is shown, so the numbers
 * are ready when showFPS is turned on.
 */
#include "scene/FPSDisplay.h"

#include "engine/gfx/Device.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "engine/ui/Rectangle.h"

#include <fmt/core.h>

#include <numeric>

FIELDS(FPSDisplay, Component, optional(showFPS), optional(color))

namespace {
constexpr float kSmoothing = 0.1f;
constexpr int kOnTop = 1000;    // of every screen
}    // namespace

void FPSDisplay::Update() {
    // Goes a tenth of the way to the newest time: from 10 ms, a frame of 20 ms gives 11.
    m_deltaTime += (RealDeltaTime() - m_deltaTime) * kSmoothing;
    SaveFrameTime(RealDeltaTime());
    if (showFPS)
        Show();
    else
        OnSwitchOff();
}

void FPSDisplay::SaveFrameTime(float seconds) {
    // Wraps round, so the newest time replaces the oldest.
    m_index = (m_index + 1) % m_frameTime.size();
    m_frameTime[m_index] = seconds;
}

float FPSDisplay::GetAverage() const {
    return std::accumulate(m_frameTime.begin(), m_frameTime.end(), 0.0f) /
           static_cast<float>(m_frameTime.size());
}

std::string FPSDisplay::Text() const {
    return fmt::format("{:.1f} ms ({:.1f} ms average, {:.0f} fps)", m_deltaTime * 1000, GetAverage() * 1000,
                       GetFPS());
}

void FPSDisplay::Show() {
    // m_label also tells whether the canvas exists.
    if (!m_label) {
        Object& sheet = GetScene().MakeHidden("FPSDisplay");
        sheet.Add<Rectangle>();
        sheet.Add<Canvas>().sortingOrder = kOnTop;
        Object& line = GetScene().Make("line", &sheet);
        line.Add<Rectangle>().SetAnchors({0, 0}, {1, 0});
        m_label = ObjRef(&line.Add<Label>());
        m_label->SetStyle("body");
        m_label->SetAlign(TextAlign::Left, TextLevel::Top);
        sheet.SetActive(true);
    }
    const int height = m_device->Size().y;    // the lowest fiftieth of the screen, in whole pixels
    const float scale = m_label->GetObject().Parent()->Get<Canvas>()->Scale();
    // Divided by the canvas scale to come out in pixels: a height of 1080 gives letters of 14 and
    // a line of 21.
    const float letters = static_cast<float>(2 * height / 150) / scale;
    m_label->GetObject().Get<Rectangle>()->SetInsets({0, 0},
                                                     {0, static_cast<float>(2 * height / 100) / scale});
    m_label->SetSizes(letters, letters);
    m_label->SetColor(color);
    m_label->SetText(Text());
}

// Update calls this in every frame while hidden, so it must bear repetition.
void FPSDisplay::OnSwitchOff() {
    if (m_label) m_label->GetObject().Parent()->Destroy();
    m_label = {};
}

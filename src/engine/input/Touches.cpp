/*
 * Collects reports about fingers between frames and makes one state per finger of them. BeginFrame
 * removes the fingers that ended, sets the others to Stationary and offers the reports to Accept
 * in their order; what it refuses stays for the next frame.
 */
#include "engine/input/Touches.h"

#include "engine/base/FindBy.h"

#include <algorithm>
#include <utility>

void Touches::Press(int finger, Vec2 position) { m_reports.push_back({finger, position, TouchPhase::Began}); }
void Touches::Move(int finger, Vec2 position) { m_reports.push_back({finger, position, TouchPhase::Moved}); }
void Touches::Release(int finger, Vec2 position) {
    m_reports.push_back({finger, position, TouchPhase::Ended});
}

// Waiting reports are dropped, and each finger still down ends at its last place in the next
// BeginFrame.
void Touches::Cancel() {
    m_reports.clear();
    for (const Touch& touch : m_touches)
        if (touch.phase < TouchPhase::Ended)
            m_reports.push_back({touch.finger, touch.position, TouchPhase::Canceled});
}

void Touches::BeginFrame() {
    std::erase_if(m_touches, [](const Touch& touch) { return touch.phase >= TouchPhase::Ended; });
    for (Touch& touch : m_touches) touch.phase = TouchPhase::Stationary;
    std::vector<Report> later;
    for (const Report& report : m_reports) {
        const auto isSameFinger = [&](const Report& other) { return other.finger == report.finger; };
        // Once a report has to wait, later ones of that finger wait too, or they would overtake
        // it.
        if (std::any_of(later.begin(), later.end(), isSameFinger) || !Accept(report)) later.push_back(report);
    }
    m_reports = std::move(later);
    m_wheel = std::exchange(m_turned, 0.f);
}

// A finger begins or ends at most once a frame: what comes after that has to wait for the next one.
bool Touches::Accept(const Report& report) {
    Touch* touch = FindBy(m_touches, report.finger, &Touch::finger);
    if (!touch) {
        if (report.phase == TouchPhase::Began) m_touches.push_back({report.finger, report.position});
        return true;    // a finger that nobody saw going down can't do anything else
    }
    if (touch->phase >= TouchPhase::Ended) return false;
    if (touch->phase == TouchPhase::Began) {
        if (report.phase >= TouchPhase::Ended) return false;
        // A press is seen for a frame where it happened. Press, move and release at once become
        // Began, then Ended at the new place a frame later.
        return report.phase == TouchPhase::Began || touch->position == report.position;
    }
    if (report.phase == TouchPhase::Began) return true;    // it is down already
    if (report.phase != TouchPhase::Moved || report.position != touch->position) touch->phase = report.phase;
    touch->position = report.position;
    return true;
}

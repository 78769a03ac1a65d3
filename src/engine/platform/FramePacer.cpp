/*
 * Counts each due time from the last one and not from now, so that small delays don't add up; when
 * too far off, it starts again at now.
 */
#include "engine/platform/FramePacer.h"

#include <thread>

void FramePacer::Wait() { std::this_thread::sleep_until(NextFrame(Clock::now())); }

FramePacer::Clock::time_point FramePacer::NextFrame(Clock::time_point now) {
    const auto period = std::chrono::duration_cast<Clock::duration>(m_period);
    m_due += period;
    // Hopelessly late, or the rate has changed.
    if (m_due + period < now || m_due > now + period) m_due = now;
    return m_due;
}

#include "engine/platform/FramePacer.h"

#include <thread>

void FramePacer::Wait() {
    const Clock::time_point now = Clock::now();
    const auto period = std::chrono::duration_cast<Clock::duration>(m_period);
    m_due += period;
    if (m_due + period < now || m_due > now + period)
        m_due = now;    // hopelessly late, or the rate has changed
    std::this_thread::sleep_until(m_due);
}

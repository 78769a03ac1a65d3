/*
 * Reads the system's clocks and measures frames from them, keeping real and scaled time apart.
 */
#include "engine/base/Clock.h"

#include <time.h>

#include <chrono>

int64_t TimeSource::UtcMicroseconds() const {
    const auto now = std::chrono::system_clock::now().time_since_epoch();
    return std::chrono::duration_cast<std::chrono::microseconds>(now).count();
}

double TimeSource::MonotonicSeconds() const {
    timespec time;    // not the standard's steady clock: that one stands still while the machine sleeps
    clock_gettime(CLOCK_BOOTTIME, &time);
    return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) * 1e-9;
}

// m_source is declared before m_start, so it is ready when the first time is taken.
FrameTime::FrameTime(Services& services)
    : m_source(services), m_start(m_source->MonotonicSeconds()), m_frameBegan(m_start) {}

void FrameTime::BeginFrame() {
    const double now = m_source->MonotonicSeconds();
    m_realDelta = static_cast<float>(now - m_frameBegan);
    // At a scale of 0.5, a frame of 0.02 real seconds moves m_now by 0.01; at 0, m_now stands
    // still.
    m_delta = m_realDelta * m_scale;
    m_frameBegan = now;
    m_now += m_delta;
    ++m_count;
}

double FrameTime::RealNow() const { return m_source->MonotonicSeconds() - m_start; }

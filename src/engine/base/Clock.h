#pragma once

#include "engine/base/Services.h"

#include <cstdint>

// The device's time: everything that tells time in the game comes from here, so that a test or a bot can put
// a clock of its own in place.
class TimeSource {
public:
    virtual ~TimeSource() = default;
    // Since the beginning of 1970; jumps when the device's clock is set.
    virtual int64_t UtcMicroseconds() const;
    virtual double MonotonicSeconds() const;    // never jumps, goes on in the background
};

// A clock that stands still until it is moved.
class ManualTimeSource : public TimeSource {
public:
    explicit ManualTimeSource(int64_t utcMicroseconds) : m_utc(utcMicroseconds) {}
    int64_t UtcMicroseconds() const override { return m_utc; }
    double MonotonicSeconds() const override { return m_monotonic; }

    void Advance(double seconds) {
        m_monotonic += seconds;
        m_utc += static_cast<int64_t>(seconds * 1e6);
    }
    void SetUtcMicroseconds(int64_t utc) { m_utc = utc; }    // as a player sets the device's clock

private:
    int64_t m_utc;
    double m_monotonic = 0;
};

// The time of frames. Scaled time stands still while the game is paused; real time never does.
class FrameTime {
public:
    explicit FrameTime(Services& services);

    void BeginFrame();    // called by the frame loop alone: measures the frame that has passed

    int64_t Count() const { return m_count; }          // frames so far, this one included
    float Delta() const { return m_delta; }            // scaled seconds of this frame
    float RealDelta() const { return m_realDelta; }    // real seconds of this frame
    double Now() const { return m_now; }               // scaled seconds since the start
    double RealNow() const;                            // real seconds since the start, to the moment
    double RealFrameNow() const { return m_frameBegan - m_start; }    // the same at the frame's beginning

    float Scale() const { return m_scale; }
    void SetScale(float scale) { m_scale = scale; }    // counts from the next frame on

private:
    Injected<TimeSource> m_source;
    double m_start, m_frameBegan;
    double m_now = 0;
    int64_t m_count = 0;
    float m_delta = 0, m_realDelta = 0, m_scale = 1;
};

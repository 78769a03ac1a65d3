#pragma once

#include <chrono>

// Keeps frames at an even distance without asking the screen. A frame that came late doesn't make the next
// one early, but the mean is met.
class FramePacer {
public:
    // Seconds. What takes longer is no frame: the machine slept, or the program was stopped.
    static constexpr double kLongestFrame = 5;
    using Clock = std::chrono::steady_clock;

    void SetRate(double framesPerSecond) { m_period = Seconds(1 / framesPerSecond); }
    void Wait();    // until the next frame is due

    // When that is. Asked once a frame, as soon as it is ready.
    Clock::time_point NextFrame(Clock::time_point now);

private:
    using Seconds = std::chrono::duration<double>;

    Seconds m_period{1. / 30};
    Clock::time_point m_due = Clock::now();
};

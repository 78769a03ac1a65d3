#pragma once

#include "engine/base/Fields.h"

#include <functional>
#include <vector>

class UIAnimation;

// Animations that belong together: those with which a view comes and goes. They last as long as the longest.
class UIAnimationGroup {
public:
    // Calls back when the longest ends: at once if there is none, never if that one loops.
    void Play(bool forward, std::function<void()> onComplete = nullptr) const;
    void Stop() const;    // where they are
    void Rewind() const;
    void FastForward() const;

    float Duration(bool forward) const;    // seconds; 0 if empty

private:
    UIAnimation* Longest(bool forward) const;
    float Shortest(bool forward) const;

    std::vector<UIAnimation*> m_tweeners;

    HAS_FIELDS(UIAnimationGroup);
};

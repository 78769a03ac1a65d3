#pragma once

class Component;

// For what one tap picks and the next one puts back. Who taps twice at once means one tap, and would see no
// more than a flicker.
class DoubleTap {
public:
    // Whether a tap follows the last one at the same thing so quickly that it says nothing new.
    bool IsSecond(const Component& tapped);

private:
    const Component* m_last = nullptr;    // to compare with, it may be gone
    double m_until = 0;
};

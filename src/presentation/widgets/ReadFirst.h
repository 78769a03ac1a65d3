#pragma once

#include "engine/scene/Component.h"

// Beside a button that spends at once, which takes no taps until its price can have been read: the second
// one of a slow double click was meant for what stood there before.
class ReadFirst : public Component {
public:
    void Begin();    // by itself when the button appears; anew when the price changes

protected:
    void OnSwitchOn() override { Begin(); }
    void OnSwitchOff() override;

private:
    RoutineHandle m_reading;

    HAS_FIELDS(ReadFirst);
};

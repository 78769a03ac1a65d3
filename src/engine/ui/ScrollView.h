#pragma once

#include "engine/base/Event.h"
#include "engine/input/Pointer.h"
#include "engine/ui/Rectangle.h"

#include <functional>

// Shows a part of its content, which fingers and the wheel move about. It coasts after a drag, gives way a
// little beyond its ends, and cuts off what stands outside its own rectangle. Runs on real time.
class ScrollView : public Component, public PointerHandler {
public:
    Rectangle* content = nullptr;
    bool horizontal = false, vertical = true;
    // The share of its speed that is left after a second; 1 coasts for ever.
    float decelerationRate = 0.135f;

    // How far it is scrolled, 0 to 1. Vertically 1 is the top. Setting it lays out the content first, so it
    // may follow the filling of a list in the same call.
    Vec2 ScrolledShare() const;
    void SetScrolledShare(Vec2 share);
    // Glides until this part of the content is in the middle, or as near as the ends allow.
    void GlideTo(const Rectangle& part, float seconds);
    // What isn't shown yet has no true size: both are done again as soon as it is.

    Vec2 Velocity() const { return m_velocity; }    // of the content, units a second, y up
    void SetVelocity(Vec2 velocity) { m_velocity = velocity; }
    bool IsDragged() const { return m_finger >= 0; }

    Event<Vec2> onChanged;    // the new share

    bool Handles(PointerKind kind) const override;
    void OnPointer(PointerKind kind, PointerEvent& event) override;

protected:
    void OnSwitchOn() override;
    void LateUpdate() override;
    void OnSwitchOff() override;

private:
    struct Ends {
        Vec2 low, high;    // how far the content may still move, y up
    };
    Ends EndsOfWay() const;
    Vec2 ShareAt(const Ends& ends) const;
    void Move(Vec2 way);
    void Drag(const PointerEvent& event);
    void Coast(float seconds);
    Vec2 UnitsOf(Vec2 pixels) const;
    bool ScrollsAlong(int axis) const { return axis == 0 ? horizontal : vertical; }
    ScrollView* ListAround() const;

    int m_finger = -1;
    Vec2 m_dragged{0};      // by the finger, without the give of the ends
    Vec2 m_dragStart{0};    // the content's place when it was taken
    Vec2 m_velocity{0}, m_lastPlace{0}, m_lastShare{-1};
    Vec2 m_glideFrom{0}, m_glideTo{0};
    float m_glideTime = 0, m_glideLength = 0;
    std::function<void()> m_whenShown;

    HAS_FIELDS(ScrollView);
};

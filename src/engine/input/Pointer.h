#pragma once

#include "engine/base/Enum.h"
#include "engine/base/Math.h"
#include "engine/base/Services.h"
#include "engine/scene/ObjRef.h"

#include <memory>
#include <vector>

class Object;
class Component;
class FrameTime;
class Touches;

ENUM(PointerKind, Down, Up, Click, PotentialDrag, DragBegin, Drag, DragEnd, Scroll)

struct PointerEvent {
    int finger = 0;
    Vec2 position{0};         // pixels from the lower left corner
    Vec2 pressPosition{0};    // where the finger went down
    Vec2 delta{0};            // since the last frame
    float wheel = 0;          // notches, for Scroll
    bool isDragging = false;
    Object* hit = nullptr;    // the front-most object there; none while dragging

    // DragBegin alone: the handler sets it when the finger goes where it doesn't follow, such as a horizontal
    // list that is dragged upwards. The next handler above it is asked then.
    bool isRefused = false;
};

// A component that answers to fingers. Each event goes to one object, the nearest with an active component
// that handles its kind, from the one that was hit upwards, and there to all that do.
//
//   Down, Up, Click     a tap, in this order. Up always goes to who got Down. Click comes only when the
//                       finger is lifted over the same object, however far it has moved in between, and no
//                       drag took over.
//   PotentialDrag       with Down, to whoever handles Drag
//   DragBegin           once the finger has moved beyond the threshold. Who was pressed gets its Up now and
//                       no Click, unless it is the one that drags.
//   Drag, DragEnd       in each frame in which the finger moves; when it is lifted, after Up
//   Scroll              the mouse wheel
//
// The second tap of a double tap means what the first one met: what has come to that place since then hears
// nothing of it, but can be dragged. Only where one button has taken the place of another, exactly, does it
// get its taps as well, so that one can leaf on quickly.
class PointerHandler {
public:
    virtual ~PointerHandler() = default;
    virtual bool Handles(PointerKind kind) const = 0;
    virtual void OnPointer(PointerKind kind, PointerEvent& event) = 0;
    virtual bool IsClear() const { return false; }           // who taps it means what lies beneath
    virtual bool AnswersHolding() const { return false; }    // otherwise than taps
};

struct PointerHit {
    Object* object = nullptr;
    Vec3 point{0};    // in the world, for colliders
    Rect area{};      // on the screen, for the interface
};

// Who can say what lies under a pixel: the interface with its canvases, and the colliders before the main
// camera.
class HitSource {
public:
    HitSource() = default;
    HitSource(const HitSource&) = delete;
    HitSource& operator=(const HitSource&) = delete;
    virtual ~HitSource() = default;
    // Adds its own, front to back.
    virtual void CollectHits(Vec2 position, std::vector<PointerHit>& hits) = 0;

private:
    friend class PointerEvents;
    std::shared_ptr<HitSource*> m_self = std::make_shared<HitSource*>(this);    // ends with it
};

// Turns fingers into events for what lies under them. Interface and scene go through the same rules.
class PointerEvents {
public:
    PointerEvents();
    ~PointerEvents();

    static constexpr double doubleTap = 0.5;    // seconds from the first tap to the second

    enum class Floor { Interface, Scene };    // the interface lies before everything else
    void AddSource(HitSource& source, Floor floor);

    std::vector<PointerHit> HitAll(Vec2 position) const;    // front to back
    bool IsOverInterface(Vec2 position) const;              // something on the layer "UI" is hit

    // The nearest object that handles a kind, from this one upwards, or none.
    static Object* FindHandler(Object* object, PointerKind kind);
    // Hands an event to it; false if there is none.
    static bool Send(Object* object, PointerKind kind, PointerEvent& event);

    // Hands an event that this object got on to the first handler beneath it, as a transparent plate does.
    // Who gets Down like that gets its Up by itself, even if the plate has gone.
    bool PassOn(const Object& from, PointerKind kind, PointerEvent& event);

    int DragThreshold() const { return m_dragThreshold; }    // pixels
    void SetDragThreshold(int pixels) { m_dragThreshold = pixels; }

    void Dispatch();    // by the frame loop, after the touches of the frame are known

private:
    struct Finger;
    struct Aim {    // what a tap means
        ObjRef<Object> object;
        Rect area;
    };
    static Aim AimAt(const std::vector<PointerHit>& hits);
    bool MeansWhatIsGone(const Finger& finger) const;
    bool IsSamePlace(Vec2 a, Vec2 b) const;
    Finger& FindFinger(int id);
    void Press(Finger& finger);
    void Drag(Finger& finger);
    static void SendUp(Finger& finger);
    void Lift(Finger& finger, bool isCanceled);
    void Scroll();

    Injected<Touches> m_touches;
    Injected<FrameTime> m_time;
    std::vector<std::pair<Floor, std::weak_ptr<HitSource*>>> m_sources;    // by floor
    std::vector<std::unique_ptr<Finger>> m_fingers;
    int m_dragThreshold = 10;
    double m_watched = 0;    // seconds in which somebody could see what happened
};

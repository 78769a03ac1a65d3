/*
 * Scrolls a content rectangle within this object's rectangle by finger, wheel, glide or a given
 * share. EndsOfWay measures how far the content can still move each way, and the other methods
 * build on it. Pointer events and setters change the place or the speed; LateUpdate then runs one
 * of three things: a glide, the measuring of a held finger's speed, or Coast, which slows down and
 * springs back. It reports a changed share last, whatever caused it.
 */
#include "engine/ui/ScrollView.h"

#include "engine/ui/Layout.h"

#include <glm/common.hpp>

#include <algorithm>
#include <cmath>

FIELDS(ScrollView, Component, optional(content), optional(horizontal), optional(vertical),
       optional(decelerationRate))

namespace {
constexpr float kGive = 0.55f;    // how willingly the ends give way
constexpr float kReturn = 12;     // how quickly they come back, a second
constexpr float kSlowest = 4;     // units a second: slower is standing still
constexpr float kNotch = 140;     // units for a notch of the wheel

// Beyond an end the content follows ever less, and never by a whole view.
float Stretched(float beyond, float view) {
    // Pulled 100 beyond the end of a view of 400, the content follows by (1 - 1 / 1.1375) * 400,
    // about 48.
    return view <= 0 ? 0
                     : (1 - 1 / (std::abs(beyond) * kGive / view + 1)) * view * (beyond < 0 ? -1.0f : 1.0f);
}
}    // namespace

// "low" is 0 or below where the content can move down or left.
ScrollView::Ends ScrollView::EndsOfWay() const {
    const Rectangle* viewport = GetObject().Get<Rectangle>();
    const Rect view = viewport->Area(), area = content->Area();
    const Vec2 at = content->PlaceInParent(), scale(content->LocalScale());
    const Vec2 from = at + Vec2(area.x, area.y) * scale, size = Vec2(area.width, area.height) * scale;
    // These are the moves that would bring matching edges together. Content 1000 high at the top
    // of a view of 400 has top = 0 and bottom = 600: it can go up by 600. A low end above 0 or a
    // high end below 0 means that the content is beyond that end, by that much.
    const float left = view.x - from.x, right = view.x + view.width - from.x - size.x;
    const float top = view.y + view.height - from.y - size.y, bottom = view.y - from.y;
    // What is smaller than the view stays at its left and upper edge.
    return {{size.x > view.width ? right : left, top}, {left, size.y > view.height ? bottom : top}};
}

Vec2 ScrollView::ShareAt(const Ends& ends) const {
    const Vec2 way = ends.high - ends.low;
    // Share 0 is the left or lower end, 1 the right or upper one. Where there is no way to scroll,
    // the answer is left and top.
    return {way.x > 0.01f ? std::clamp(ends.high.x / way.x, 0.0f, 1.0f) : 0,
            way.y > 0.01f ? std::clamp(ends.high.y / way.y, 0.0f, 1.0f) : 1};
}

Vec2 ScrollView::ScrolledShare() const { return content ? ShareAt(EndsOfWay()) : Vec2(0, 1); }

void ScrollView::SetScrolledShare(Vec2 share) {
    if (!content) return;
    m_whenShown = nullptr;
    // It is done now as well, but repeated when switched on.
    if (!IsActive()) m_whenShown = [this, share] { SetScrolledShare(share); };
    // Sizes must be up to date before the ends are measured.
    layout::RebuildNow(*content);
    const Ends ends = EndsOfWay();
    const Vec2 way = ends.high - ends.low;
    m_velocity = Vec2(0);
    m_glideLength = 0;
    // Moving up by d lowers both ends by d. From the top of a way of 600, a share of 0.25 moves by
    // 600 - 0.25 * 600 = 450, which leaves a high end of 150.
    Move({horizontal ? ends.high.x - share.x * way.x : 0, vertical ? ends.high.y - share.y * way.y : 0});
}

void ScrollView::GlideTo(const Rectangle& part, float seconds) {
    if (!content) return;
    m_whenShown = nullptr;
    if (!IsActive())
        m_whenShown = [this, wanted = ObjRef<const Rectangle>(&part)] {
            // The part may be gone by then, so it is held by a reference that can be tested. The
            // repeat takes no time to glide.
            if (wanted) GlideTo(*wanted, 0);
        };
    layout::RebuildNow(*content);
    const std::array<Vec2, 4> view = GetObject().Get<Rectangle>()->WorldCorners(),
                              target = part.WorldCorners();
    const Ends ends = EndsOfWay();
    const Vec2 way = glm::clamp(UnitsOf((view[0] + view[2] - target[0] - target[2]) * 0.5f),
                                glm::min(ends.low, ends.high), glm::max(ends.low, ends.high));
    m_velocity = Vec2(0);
    m_glideFrom = content->Place();
    m_glideTo = m_glideFrom + Vec2(horizontal ? way.x : 0, vertical ? way.y : 0);
    m_glideTime = 0;
    // LateUpdate takes a length above 0 as a running glide and divides by it, so even a jump needs
    // a little and happens in the next LateUpdate.
    m_glideLength = std::max(seconds, 0.001f);
}

void ScrollView::Move(Vec2 way) {
    if (way != Vec2(0)) content->SetPlace(content->Place() + way);
}

Vec2 ScrollView::UnitsOf(Vec2 pixels) const {
    const Mat4& world = GetObject().LocalToWorld();
    const float scale = std::hypot(world[0][0], world[0][1]);
    return scale > 0 ? pixels / scale : Vec2(0);
}

bool ScrollView::Handles(PointerKind kind) const {
    switch (kind) {
        case PointerKind::PotentialDrag:
        case PointerKind::DragBegin:
        case PointerKind::Drag:
        case PointerKind::DragEnd:
        case PointerKind::Scroll:
            // OnPointer uses the content without a test, so it relies on this answer.
            return content != nullptr;
        default:
            return false;
    }
}

void ScrollView::OnPointer(PointerKind kind, PointerEvent& event) {
    switch (kind) {
        case PointerKind::PotentialDrag:
            m_velocity = Vec2(0);    // a finger stops it
            m_glideLength = 0;
            break;
        case PointerKind::DragBegin: {
            // A strip within a list: each takes the drags along its own way.
            const Vec2 way = glm::abs(event.position - event.pressPosition);
            if ((way.x > way.y && !horizontal) || (way.y >= way.x && !vertical)) {
                event.isRefused = true;
                break;
            }
            m_finger = event.finger;
            m_dragStart = content->Place();
            m_dragged = Vec2(0);
            break;
        }
        case PointerKind::Drag:
            if (event.finger == m_finger) Drag(event);
            break;
        case PointerKind::DragEnd:
            if (event.finger == m_finger) m_finger = -1;
            break;
        case PointerKind::Scroll: {
            // A strip within a list leaves the wheel to the list.
            if (ScrollView* list = vertical ? nullptr : ListAround()) return list->OnPointer(kind, event);
            const Ends ends = EndsOfWay();
            const float way = -event.wheel * kNotch;
            m_velocity = Vec2(0);
            m_glideLength = 0;
            // The range includes 0, so that content already beyond an end isn't thrown back by the
            // wheel, nor pushed further out. With 100 left to the end, a notch moves by 100
            // instead of 140.
            if (vertical)
                Move({0, std::clamp(way, std::min(ends.low.y, 0.0f), std::max(ends.high.y, 0.0f))});
            else
                Move({std::clamp(-way, std::min(ends.low.x, 0.0f), std::max(ends.high.x, 0.0f)), 0});
            break;
        }
        default:
            break;
    }
}

ScrollView* ScrollView::ListAround() const {
    for (const Object* above = GetObject().Parent(); above; above = above->Parent())
        if (ScrollView* view = above->Get<ScrollView>();
            view && view->IsActive() && view->vertical && view->content)
            return view;
    return nullptr;
}

void ScrollView::Drag(const PointerEvent& event) {
    const Vec2 way = UnitsOf(event.delta);
    m_dragged += Vec2(horizontal ? way.x : 0, vertical ? way.y : 0);
    // The content first goes where the finger alone would take it, and is then pulled back by what
    // the end doesn't give. As m_dragged sums the unstretched way, the stretching doesn't pile up
    // from event to event, and a returning finger retraces its path.
    content->SetPlace(m_dragStart + m_dragged);
    const Ends ends = EndsOfWay();
    const Vec2 size = GetObject().Get<Rectangle>()->Size();
    Vec2 back(0);
    for (const int axis : {0, 1}) {
        if (!ScrollsAlong(axis)) continue;
        const float beyond = ends.low[axis] > 0    ? -ends.low[axis]
                             : ends.high[axis] < 0 ? -ends.high[axis]
                                                   : 0;
        if (beyond != 0) back[axis] = Stretched(beyond, size[axis]) - beyond;
    }
    Move(back);
}

void ScrollView::OnSwitchOn() {
    // Taken out before the call, because the call itself clears m_whenShown and would destroy the
    // function while it runs.
    if (const auto scroll = std::exchange(m_whenShown, nullptr)) scroll();
}

void ScrollView::OnSwitchOff() {
    // Otherwise a finger that was down would still count as holding the content when it is shown
    // again.
    m_finger = -1;
    m_velocity = Vec2(0);
    m_glideLength = 0;
}

void ScrollView::Coast(float seconds) {
    const Ends ends = EndsOfWay();
    Vec2 way(0);
    for (const int axis : {0, 1}) {
        if (!ScrollsAlong(axis)) continue;
        const float beyond = ends.low[axis] > 0 ? ends.low[axis] : ends.high[axis] < 0 ? ends.high[axis] : 0;
        if (beyond != 0) {
            m_velocity[axis] *= std::exp(-kReturn * seconds);
            // Here "beyond" is the way back, unlike in Drag. In a frame of 1/60 second a share of
            // 1 - exp(-0.2), about 18%, is made up; the last half unit is done at once, since the
            // curve alone would never arrive.
            way[axis] = std::abs(beyond) < 0.5f
                            ? beyond
                            : beyond * (1 - std::exp(-kReturn * seconds)) + m_velocity[axis] * seconds;
            continue;
        }
        // The rate is the share of speed left after a second, so the result doesn't depend on the
        // frame rate. At 1 it never slows, and the cut-off below is left out.
        m_velocity[axis] *= std::pow(decelerationRate, seconds);
        if (decelerationRate < 1 && std::abs(m_velocity[axis]) < kSlowest) m_velocity[axis] = 0;
        way[axis] = m_velocity[axis] * seconds;
    }
    Move(way);
}

void ScrollView::LateUpdate() {
    const float seconds = RealDeltaTime();
    if (!content || seconds <= 0) return;
    if (m_glideLength > 0) {
        m_glideTime = std::min(m_glideTime + seconds, m_glideLength);
        // Cubed, it starts fast and ends softly: at half time an eighth of the way is left, and at
        // the end exactly none.
        const float left = 1 - m_glideTime / m_glideLength;
        content->SetPlace(m_glideTo + (m_glideFrom - m_glideTo) * (left * left * left));
        if (m_glideTime >= m_glideLength) m_glideLength = 0;
    } else if (m_finger >= 0) {
        // The speed with which a finger lets go is that of its last tenth of a second.
        const Vec2 now = (content->Place() - m_lastPlace) / seconds;
        // At 60 frames a second each frame counts for a sixth; the limit of 1 keeps a long frame
        // from overshooting.
        m_velocity += (now - m_velocity) * std::min(1.0f, seconds * 10);
    } else {
        Coast(seconds);
    }
    // Kept up in all three cases, so that a finger's first frame is measured from the frame
    // before.
    m_lastPlace = content->Place();
    if (const Vec2 share = ScrolledShare(); share != m_lastShare) {
        m_lastShare = share;
        onChanged.Raise(share);
    }
}

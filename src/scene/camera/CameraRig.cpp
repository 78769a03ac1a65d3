/*
 * Moves the camera over the ground by fingers, wheel and flights. A finger grips a point of the
 * ground: InitPan remembers it, UpdatePan moves the rig until it lies under the finger again, and
 * GlideIntoLimits lets the motion run out. Zoom sets tilt, height, clip planes and haze along with
 * the field of view. Before the pan filters are used, FollowLimits gives them the limits of the
 * moment, or the one place that an aim allows. Flights stop the gestures first and may lock them
 * out, and LateUpdate asks for more frames while something moves.
 */
#include "scene/camera/CameraRig.h"

#include "engine/base/Angles.h"
#include "engine/gfx/Camera.h"
#include "engine/input/Pointer.h"
#include "engine/platform/Engine.h"
#include "engine/scene/Scene.h"
#include "scene/FogSettings.h"
#include "scene/pipeline/VantorRenderPipelineCamera.h"

#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <glm/gtc/quaternion.hpp>

#include <algorithm>
#include <cmath>

FIELDS(CameraRig, Component, optional(horizontal), optional(vertical), optional(rangeX), optional(rangeZ),
       optional(stretchScale), optional(elasticity), optional(decelerationRate), optional(accelerationRate),
       optional(panSensitivity), optional(zoom), optional(minFov), optional(maxFov), optional(fovStepSize),
       optional(fovDecelerationRate), optional(zoomSensitivity), optional(restingZoomMin),
       optional(minTiltAngle), optional(maxTiltAngle), optional(minHeight), optional(maxHeight),
       optional(nearClipMin), optional(nearClipMax), optional(farClipMin), optional(farClipMax),
       optional(fogSettings), optional(fogStartDistanceMin), optional(fogStartDistanceMax),
       optional(fogEndDistanceMin), optional(fogEndDistanceMax), optional(baseMaxFov),
       optional(mineIdForMinZoom), optional(mineIdForMaxZoom))

namespace {
constexpr float kAbsoluteMinFov = 16;
constexpr float kRestOfMaxFov = 6;       // the widest view stays so far below maxFov
constexpr float kWheelMargin = 0.75f;    // a zoom may go so far beyond the widest view
// Slow enough for 30 frames a second. In a second: units, degrees.
constexpr float kSlowPan = 1.2f, kSlowZoom = 1.2f;
constexpr float kLandAhead = 425;    // from the farthest place of the camera to the land's end
constexpr float kHaze = 95;          // of it before that end, where it would be seen
// How far the middle of the widest picture stays from what ends there. Closer views show less, and may go as
// much farther. Units:
constexpr float kNearEnd = 54, kFarEnd = 50;      // from the last building
constexpr float kOpenNear = 77, kOpenFar = 58;    // from the end of the open land
constexpr float kHalfView = 72;    // of ground in the lower half: what a panel covers is no loss
constexpr float kFarAhead = 25;    // what is seen above a panel lies so much nearer to the far end
// Shares of its width:
constexpr float kBeside = 0.2f, kOpenBeside = 0.36f;    // to either side
constexpr float kGap = 0.2f;    // a wider one parts open land: one halts on this side or on the other

bool IsDown(const Touch& touch) {
    return touch.phase == TouchPhase::Moved || touch.phase == TouchPhase::Stationary;
}

// Where a ray meets the ground; where it begins if it never does. Points behind the camera count.
Vec3 OnGround(const Ray& ray) {
    // The ground is y = 0: from a height of 50 with along.y = -0.5, the ray is followed for 100.
    return std::abs(ray.along.y) < 1e-30f ? ray.from : ray.At(-ray.from.y / ray.along.y);
}

// Where they cross, the lower limit wins.
float Keep(float value, Vec2 limits) { return std::max(limits.x, std::min(limits.y, value)); }

Quat Tilted(const Quat& rotation, float pitch) {
    Vec3 angles = ToAngles(rotation);
    angles.x = pitch;
    return FromAngles(angles);
}
}    // namespace

void CameraRig::OnCreate() {
    m_camera = GetObject().Get<Camera>();
    m_camera->keepsWidth = true;    // the zoom counts as on a usual phone
    m_pipelineCamera = GetObject().Get<VantorRenderPipelineCamera>();
    if (!m_pipelineCamera) m_pipelineCamera = &GetObject().Add<VantorRenderPipelineCamera>();
    m_touchHelper = GetScene().GetServices().Make<TouchHelper>();
    // The tuning is copied once, so later changes to these fields don't reach the filters. The pan
    // filters get no limits here: FollowLimits sets them before each use.
    for (FloatFilter* filter : {&m_xCoordFilter, &m_zCoordFilter}) {
        filter->stretchScale = stretchScale;
        filter->elasticity = elasticity;
        filter->decelerationRate = decelerationRate;
        filter->accelerationRate = accelerationRate;
    }
    m_zoomFilter.minValue = restingZoomMin;
    m_zoomFilter.maxValue = baseMaxFov - kRestOfMaxFov;
    m_zoomFilter.stretchScale = stretchScale;
    m_zoomFilter.elasticity = elasticity;
    m_zoomFilter.decelerationRate = fovDecelerationRate;
    // A new shape of the screen changes how much ground is seen, and so the limits.
    m_subscriptions.Listen(m_engine->onResized, [this](IVec2) { RecalculatePanBounds(); });
}

void CameraRig::OnSwitchOn() {
    if (zoom) ApplyZoomParams(std::clamp(Fov(), kAbsoluteMinFov, m_zoomFilter.maxValue));
}

void CameraRig::OnSwitchOff() {
    StopMove();
    BoostFps(false);
}

// ---- Zoom

float CameraRig::Fov() const { return m_camera->fieldOfView; }

void CameraRig::SetFov(float fov) {
    m_pipelineCamera->SetFieldOfView(std::clamp(fov, kAbsoluteMinFov, m_zoomFilter.maxValue + kWheelMargin));
    ApplyZoomParams(m_camera->fieldOfView);
}

void CameraRig::SyncZoomParams() {
    if (!zoom) return;
    m_pipelineCamera->SetFieldOfView(std::clamp(Fov(), kAbsoluteMinFov, m_zoomFilter.maxValue));
    ApplyZoomParams(m_camera->fieldOfView);
}

// Cubed, so that height, tilt and the rest change mostly near the wide end. With maxFov = 46 the
// span is 24; an angle of 28 is half of it and gives 0.125.
float CameraRig::WidthOf(float fov) const {
    const float span = maxFov - kRestOfMaxFov - kAbsoluteMinFov;
    const float wide = span == 0 ? 0 : std::clamp((fov - kAbsoluteMinFov) / span, 0.0f, 1.0f);
    return wide * wide * wide;
}

// Works on a view instead of the camera, so that RecalculatePanBounds can try the widest zoom
// without moving anything. Tilt, height and clip planes are left as they are unless their ranges
// are set.
void CameraRig::PlaceForZoom(float fov, CameraView& view) const {
    const float share = WidthOf(fov);
    view.fieldOfView = fov;
    if (minTiltAngle < maxTiltAngle)
        view.rotation = Tilted(view.rotation, std::lerp(minTiltAngle, maxTiltAngle, share));
    if (minHeight < maxHeight) view.position.y = std::lerp(minHeight, maxHeight, share);
    if (nearClipMin > 0 && farClipMin > 0) {
        view.near = std::lerp(nearClipMin, nearClipMax, share);
        view.far = std::lerp(farClipMin, farClipMax, share);
    }
}

// Doesn't write the field of view itself: SetFov and SyncZoomParams do so beforehand, through the
// pipeline camera.
void CameraRig::ApplyZoomParams(float fov) {
    CameraView view = m_camera->View();
    PlaceForZoom(fov, view);
    GetObject().SetPosition(view.position);
    GetObject().SetRotation(view.rotation);
    m_camera->near = view.near;
    m_camera->far = view.far;
    ApplyHaze(fov);
}

// A tall picture would show where the land ends, so the haze lies before it.
void CameraRig::ApplyHaze(float fov) {
    if (!fogSettings || fogEndDistanceMax <= 0) return;
    const float share = WidthOf(fov);
    // Depends on where the rig stands, not only on the zoom, which is why Update repeats it each
    // frame. Ten units before rangeZ.y the land ends 435 ahead, so the fog starts at 340 at the
    // latest and is full by 435. On other screens the limit falls away.
    const float land = m_camera->View().IsTall() ? kLandAhead + rangeZ.y - GetObject().Position().z
                                                 : std::numeric_limits<float>::max();
    fogSettings->fogStartDistance =
        std::min(std::lerp(fogStartDistanceMin, fogStartDistanceMax, share), land - kHaze);
    fogSettings->fogEndDistance = std::min(std::lerp(fogEndDistanceMin, fogEndDistanceMax, share), land);
}

// Higher mines allow a wider view. With ids 10 to 20, baseMaxFov 40 and maxFov 50, mine 15 gives
// 45 - 6 = 39. A camera that is already wider is pulled in at once, and the bounds follow last
// because they are measured at the widest view.
void CameraRig::UpdateZoomForMines(int maxMineId) {
    const int span = mineIdForMaxZoom - mineIdForMinZoom;
    const float share =
        span == 0 ? 0
                  : std::clamp(static_cast<float>(maxMineId - mineIdForMinZoom) / static_cast<float>(span),
                               0.0f, 1.0f);
    m_zoomFilter.maxValue = std::lerp(baseMaxFov, maxFov, share) - kRestOfMaxFov;
    if (Fov() > m_zoomFilter.maxValue) SetFov(m_zoomFilter.maxValue);
    RecalculatePanBounds();
}

// ---- Bounds

void CameraRig::SetContentBounds(float minX, float maxX, float minZ, float maxZ) {
    m_contentBounds = {minX, maxX, minZ, maxZ};
    RecalculatePanBounds();
}

// Measures the widest view once: the way on the ground from the rig to the middle of the picture,
// and the width seen there. Only differences are stored, so they hold wherever the rig stands; the
// limits scale the margins by ShareShown for closer views.
void CameraRig::RecalculatePanBounds() {
    if (!m_contentBounds) return;
    CameraView widest = m_camera->View();
    const Vec3 rig = GetObject().Position();
    PlaceForZoom(m_zoomFilter.maxValue, widest);
    const float width = widest.screen.x, middle = widest.screen.y / 2;
    const Vec3 center = OnGround(widest.RayThrough({width / 2, middle}));
    m_toMiddle = {center.x - rig.x, center.z - rig.z};
    m_width = OnGround(widest.RayThrough({width, middle})).x - OnGround(widest.RayThrough({0, middle})).x;
    // The new limits may exclude the present place, so the rig is put right without waiting for a
    // touch.
    GetObject().SetPosition(RestingPlace());
}

// What is seen grows with the tangent of half the angle, not with the angle: 20 degrees against 40
// show 0.48, not 0.5. Never more than 1, even when the zoom overshoots.
float CameraRig::ShareShownOf(float fov) const {
    const auto size = [](float angle) { return std::tan(glm::radians(angle) / 2); };
    return std::min(size(Fov()) / size(fov), 1.0f);
}

// x is how much farther back the near limit moves, y how much the far limit is drawn in. Both
// shrink with the zoom.
Vec2 CameraRig::ShiftAbovePanel() const {
    return m_isLowerHalfCovered ? Vec2(kHalfView, kFarAhead) * ShareShown() : Vec2(0);
}

CameraRig::Limits CameraRig::LimitsOfContent() const {
    const float share = ShareShown(), beside = kBeside * m_width * share;
    const auto limit = [](Vec2 range, Vec2 content, Vec2 fromEnds, float toMiddle, Vec2 shift) {
        // Limits for the middle of the picture first: content from 0 to 200 with margins of 54 and
        // 50 leaves 54 to 150. Content from 0 to 80 would leave 54 to 30, so both become 40.
        // Taking off toMiddle turns them into places for the rig.
        Vec2 inner(content.x + fromEnds.x, content.y - fromEnds.y);
        // What is narrower than the view stands in its middle.
        if (inner.x > inner.y) inner = Vec2((content.x + content.y) / 2);
        inner -= toMiddle;
        // The order differs on purpose between the ends: the near limit is shifted after the range
        // is applied and may pass it, so that a panel hides nothing; the far one is shifted
        // before, so the range still caps it.
        return Vec2(std::max(inner.x, range.x) - shift.x, std::min(inner.y - shift.y, range.y));
    };
    const ContentBounds& content = *m_contentBounds;
    return {limit(rangeX, {content.minX, content.maxX}, Vec2(beside), m_toMiddle.x, Vec2(0)),
            limit(rangeZ, {content.minZ, content.maxZ}, Vec2(kNearEnd, kFarEnd) * share, m_toMiddle.y,
                  ShiftAbovePanel())};
}

// Open land is no rectangle: how far the view may go to one side depends on where it stands, or would stand
// if no finger held it beyond the camp. Most of the land that one sees lies towards the player.
CameraRig::Limits CameraRig::LimitsAt(const Vec3& rig) const {
    constexpr float kRound = 20, kNearer = 60;    // units round the picture's middle: what lies there decides
    if (!m_contentBounds) return {rangeX, rangeZ};
    Limits limits = LimitsOfContent();
    if (m_openLand.IsEmpty()) return limits;
    const float share = ShareShown(), beside = kOpenBeside * m_width * share;
    // Only ever narrows. Bounds of 0 to 100 and land from 40 to 70 with 20 kept at each end would
    // give 60 to 50, so both become 55, held within the old bounds.
    const auto narrow = [](Vec2& bounds, Vec2 land, float fromStart, float fromEnd) {
        Vec2 inner(std::max(bounds.x, land.x + fromStart), std::min(bounds.y, land.y - fromEnd));
        if (inner.x > inner.y)
            inner = Vec2(std::clamp((land.x + fromStart + land.y - fromEnd) / 2, bounds.x, bounds.y));
        bounds = inner;
    };
    const Vec2 shift = ShiftAbovePanel();
    // The rig is first brought within the limits of the content, so that a finger pulling it
    // beyond them doesn't choose another stretch of land. Above a panel, the middle of what is
    // seen lies farther off by shift.x.
    const Vec2 middle =    // of what is seen
        Vec2(Keep(rig.x, limits.x), Keep(rig.z, limits.z) + shift.x) + m_toMiddle;
    // Axis 0 is x, 1 is z. Looks along one axis in a strip laid across the other, which narrows
    // with the zoom: for x at half share, from 30 units nearer than the middle to 10 farther. The
    // result is turned back into places for the rig.
    const auto reach = [&](int axis, float before, float behind, float widestGap) {
        const float place = middle[axis], across = middle[1 - axis];
        return m_openLand.Reach(axis, {across - before * share, across + behind * share}, place, widestGap) -
               m_toMiddle[axis];
    };
    narrow(limits.x, reach(0, kNearer, kRound, kGap * m_width * share), beside, beside);
    // No gap is too wide in this direction, so land parted along z still counts as one.
    narrow(limits.z, reach(1, kRound, kRound, std::numeric_limits<float>::infinity()) - shift,
           kOpenNear * share, kOpenFar * share);
    return limits;
}

// z comes first because the limits of x are then asked for at the corrected z, where the open land
// may be narrower or wider. Keep is used rather than std::clamp, since limits can cross. An axis
// that may not move stays untouched.
Vec3 CameraRig::Inside(Vec3 rig) const {
    if (!m_contentBounds) return rig;
    if (vertical) rig.z = Keep(rig.z, LimitsAt(rig).z);
    if (horizontal) rig.x = Keep(rig.x, LimitsAt(rig).x);
    return rig;
}

// Finds the rig's place that shows the point at the wanted spot, brings it within the limits, then
// lets the point win if that pushed it too far across the screen. The result can therefore lie
// outside the limits.
Vec3 CameraRig::PlaceFor(const Aim& aim) const {
    // So far the land's end may push the point: to either side, and down the screen.
    constexpr float kAside = 0.3f, kLowest = 0.15f, kLowestAbovePanel = 0.57f;
    const Vec3 from = GetObject().Position();
    const auto lookingFrom = [&](Vec2 place) { return from + GetOffsetToFocusPoint(aim.point, place); };
    const Vec2 aside(kAside, 0), low(aim.screenPlace.x, m_isLowerHalfCovered ? kLowestAbovePanel : kLowest);
    Vec3 target = Inside(lookingFrom(aim.screenPlace));
    // To show the point farther right the rig must stand farther left, hence the plus in the lower
    // bound. For a wanted place of 0.5 the point ends up between 0.2 and 0.8 of the width.
    target.x =
        std::clamp(target.x, lookingFrom(aim.screenPlace + aside).x, lookingFrom(aim.screenPlace - aside).x);
    // Going farther in z moves the point down the screen; this stops it at the lowest height
    // allowed.
    target.z = std::min(target.z, lookingFrom(low).z);
    return target;
}

Vec3 CameraRig::RestingPlace() const { return m_aim ? PlaceFor(*m_aim) : Inside(GetObject().Position()); }

// With an aim, the lower and upper limits are the same place, so the filters draw the rig back to
// it, even while a zoom changes where that is.
void CameraRig::FollowLimits() {
    const auto just = [](const Vec3& place) { return Limits{Vec2(place.x), Vec2(place.z)}; };
    const Limits limits = m_aim ? just(PlaceFor(*m_aim)) : LimitsAt(GetObject().Position());
    m_xCoordFilter.minValue = limits.x.x, m_xCoordFilter.maxValue = limits.x.y;
    m_zCoordFilter.minValue = limits.z.x, m_zCoordFilter.maxValue = limits.z.y;
}

// ---- Fingers

void CameraRig::Update() {
    ApplyHaze(Fov());
    m_touchHelper->Update();    // even while locked, so that no finger is forgotten
    if (m_locked) return;
    if (m_touchHelper->TouchCount() >= 2) {
        const Touch first = m_touchHelper->GetFirstTouch(), second = m_touchHelper->GetSecondTouch();
        const Vec2 middle = (first.position + second.position) / 2.0f;
        if (first.IsOver() || second.IsOver()) {
            // Takes a new anchor under the finger that stays, or the picture would leap from the
            // middle of the two to that finger. InitPan also stops a running glide, so it has to
            // come before EndPan, and EndScale before EndPan, whose glide lasts as long as the
            // zoom's.
            InitPan(first.IsOver() ? second.position : first.position);
            if (zoom) EndScale();
            if (first.IsOver() && second.IsOver()) EndPan();
        } else if (zoom && second.phase == TouchPhase::Began) {
            InitScale(first.position, second.position);
            InitPan(middle);
        } else if (zoom) {
            // Zoom first: the pan then measures in the new view and brings the gripped ground back
            // between the fingers.
            UpdateScale(first.position, second.position);
            UpdatePan(middle);
        }
    } else if (m_touchHelper->TouchCount() == 1) {
        const Touch touch = m_touchHelper->GetFirstTouch();
        if (touch.phase == TouchPhase::Began)
            InitPan(touch.position);
        else if (IsDown(touch))
            UpdatePan(touch.position);
        else
            EndPan();
    } else if (const float notches = m_touches->Wheel();
               notches != 0 && zoom && !m_pointerEvents->IsOverInterface(m_touches->MousePosition())) {
        StopMove();
        m_zoomGlide.Stop();    // what is left of a pinch
        // One degree for each notch. The limits change with the zoom, so the rig then has to glide
        // into the new ones.
        SetFov(Fov() - notches);
        GlideIntoLimits();
    }
}

void CameraRig::InitPan(Vec2 pixel) {
    // MoveTo sets this to ignore fingers that were already down when a flight began; only a new
    // touch clears it.
    m_waitForBeganPhase = false;
    m_panGlide.Stop();
    // Must be asked before StopMove ends the flight. An aim that was reached survives a mere tap.
    if (m_moveTween.IsRunning()) m_aim.reset();    // it won't be reached
    StopMove();
    ResetPanFilters();
    m_anchor = ScreenToWorldPosition(pixel);
}

void CameraRig::UpdatePan(Vec2 pixel) {
    if (m_waitForBeganPhase) return;
    const Vec3 held = ScreenToWorldPosition(pixel), rig = GetObject().Position();
    const float seconds = RealDeltaTime();
    // A finger that holds still keeps the aim; the first real pull gives it up.
    if (held != m_anchor) m_aim.reset();
    FollowLimits();
    // With the anchor at x = 100 and 97 now under the finger, the rig is asked to move by 3 times
    // panSensitivity, which the filter may dampen at the limits.
    MoveBy(m_xCoordFilter.FilterValueDelta(rig.x, panSensitivity * (m_anchor.x - held.x), true, seconds),
           m_zCoordFilter.FilterValueDelta(rig.z, panSensitivity * (m_anchor.z - held.z), true, seconds));
}

void CameraRig::EndPan() {
    if (!m_waitForBeganPhase) GlideIntoLimits();
}

// Lets the speed of the pan run out and draws the rig back inside. Limits are taken anew in each
// frame, and it goes on while the zoom still glides, since that moves them. The speed here is
// squared, unlike in EndScale.
void CameraRig::GlideIntoLimits() {
    m_panGlide.Stop();    // it may be about to end, and know nothing of the newest limits
    m_panGlide = Run([this]() -> Routine {
        float speed = 1;
        while (speed >= kStill || m_zoomGlide.IsRunning()) {
            FollowLimits();
            const Vec3 rig = GetObject().Position();
            const float x = m_xCoordFilter.FilterValueDelta(rig.x, 0, false, RealDeltaTime());
            const float z = m_zCoordFilter.FilterValueDelta(rig.z, 0, false, RealDeltaTime());
            MoveBy(x, z);
            speed = x * x + z * z;
            co_await NextFrame{};
        }
    });
}

// The distance is measured on the ground, not in pixels, so that it can be compared between views.
void CameraRig::InitScale(Vec2 first, Vec2 second) {
    m_zoomGlide.Stop();
    StopMove();
    m_zoomFilter.Reset();
    m_initFingersDistance = glm::distance(ScreenToWorldPosition(first), ScreenToWorldPosition(second));
}

void CameraRig::UpdateScale(Vec2 first, Vec2 second) {
    if (m_waitForBeganPhase) return;
    // The view in which the fingers hold the same two points of the ground. Tried on a copy: nobody notices.
    CameraView trial = m_camera->View();
    const float fov = trial.fieldOfView;
    float best = fov, smallest = std::numeric_limits<float>::max();
    // Tries evenly spaced angles: 20 to 40 in steps of 0.5 makes 40 tries, the last at 39.5.
    // Without a positive step there are none, and best stays at the present angle.
    const int steps = fovStepSize > 0 ? static_cast<int>(std::ceil((maxFov - minFov) / fovStepSize)) : 0;
    for (int i = 0; i < steps; ++i) {
        trial.fieldOfView = minFov + static_cast<float>(i) * fovStepSize;
        const float distance =
            glm::distance(OnGround(trial.RayThrough(first)), OnGround(trial.RayThrough(second)));
        const float miss = std::abs(distance - m_initFingersDistance);
        // On a tie the earlier try stays, which is the narrower view.
        if (miss >= smallest) continue;
        smallest = miss;
        best = trial.fieldOfView;
    }
    const float wide = maxFov == minFov ? 0 : std::clamp((fov - minFov) / (maxFov - minFov), 0.0f, 1.0f);
    // Wide views answer more slowly: halfway between minFov and maxFov the factor is 0.7 of
    // zoomSensitivity, at maxFov 0.4. Below the resting minimum the pinch is followed in full.
    const float sensitivity = fov < m_zoomFilter.minValue ? 1 : zoomSensitivity * (1 - 0.6f * wide);
    SetFov(fov + m_zoomFilter.FilterValueDelta(fov, (best - fov) * sensitivity, true, RealDeltaTime()));
    // Measured again because the view has changed and the filter may have gone only part of the
    // way; the next frame then answers just to what the fingers do from here.
    m_initFingersDistance = glm::distance(ScreenToWorldPosition(first), ScreenToWorldPosition(second));
}

// Brings a zoom that went too far back to its resting range and lets its speed run out.
void CameraRig::EndScale() {
    m_zoomGlide = Run([this]() -> Routine {
        float speed = 1;
        while (speed >= kStill) {
            const float change = m_zoomFilter.FilterValueDelta(Fov(), 0, false, RealDeltaTime());
            SetFov(Fov() + change);
            speed = std::abs(change);
            co_await NextFrame{};
        }
    });
}

Vec3 CameraRig::ScreenToWorldPosition(Vec2 pixel) const { return OnGround(m_camera->RayThrough(pixel)); }

void CameraRig::MoveBy(float x, float z) {
    GetObject().SetPosition(GetObject().Position() + Vec3(horizontal ? x : 0, 0, vertical ? z : 0));
    onCameraMove.Raise();
}

void CameraRig::ResetPanFilters() {
    m_xCoordFilter.Reset();
    m_zCoordFilter.Reset();
}

// ---- Flights

void CameraRig::StopMove() {
    m_moveTween.Stop();
    m_locked = false;
}

// Flies in a straight line at an even average speed: 30 units at a speed of 60 take half a second.
// The speed must not be 0. The way is fixed at the start and ignores the limits and locked axes.
void CameraRig::MoveTo(const Vec3& position, float speed, Ease ease, bool isInterruptible, Done onComplete) {
    m_waitForBeganPhase = true;
    m_panGlide.Stop();
    m_zoomGlide.Stop();
    StopMove();
    ResetPanFilters();
    m_aim.reset();
    m_destination = position;
    // After StopMove, which clears the lock.
    m_locked = !isInterruptible;
    const Vec3 from = GetObject().Position();
    const auto place = [this, from, position](float share) {
        GetObject().SetPosition(glm::mix(from, position, share));
        onCameraMove.Raise();
    };
    m_moveTween = m_tweens->To(this, 0, 1, glm::distance(from, position) / speed, place);
    m_moveTween.SetEase(ease).OnComplete([this, onComplete = std::move(onComplete)] {
        // Before the callback, which may start another locked flight; unlocking afterwards would
        // undo that one's lock.
        m_locked = false;
        if (onComplete) onComplete();
    });
}

void CameraRig::MoveToOffset(const Vec3& offset, float speed, Ease ease, bool isInterruptible,
                             Done onComplete) {
    MoveTo(GetObject().Position() + offset, speed, ease, isInterruptible, std::move(onComplete));
}

void CameraRig::MoveFromOffset(const Vec3& offset, float speed, Ease ease, bool isInterruptible,
                               Done onComplete) {
    // Read before the jump. During a flight this is its goal, so repeated calls don't drift away
    // from home.
    const Vec3 home = Destination();
    JumpTo(home + offset);
    MoveTo(home, speed, ease, isInterruptible, std::move(onComplete));
}

Vec3 CameraRig::Destination() const {
    return m_moveTween.IsRunning() ? m_destination : GetObject().Position();
}

// Ignores limits and locked axes, and raises no onCameraMove.
void CameraRig::JumpTo(const Vec3& position) {
    ResetPanFilters();
    m_aim.reset();
    GetObject().SetPosition(position);
}

void CameraRig::Focus(const Vec3& point, Vec2 screenPlace, float speedRate, Ease ease, bool isInterruptible,
                      Done onComplete) {
    const Aim aim{point, screenPlace};
    const Vec3 target = PlaceFor(aim);
    const float way = glm::distance(GetObject().Position(), target);
    // The speed grows with the way, so a flight takes about 1 / speedRate seconds however long it
    // is: half a second for a rate of 2. The 0.01 avoids a division by zero when the rig is
    // already there.
    MoveTo(target, way * speedRate + 0.01f, ease, isInterruptible, std::move(onComplete));
    // Only now, since MoveTo drops the aim.
    m_aim = aim;
}

// Holds on to a point that is already about where it should be. From farther off the aim would tug
// at the rig, so nothing is changed.
void CameraRig::KeepInSight(const Vec3& point, Vec2 screenPlace) {
    constexpr float kNear = 3;
    const Aim aim{point, screenPlace};
    if (glm::distance(PlaceFor(aim), GetObject().Position()) < kNear) m_aim = aim;
}

void CameraRig::FocusImmediate(const Vec3& point, Vec2 screenPlace) {
    OffsetImmediate(GetOffsetToFocusPoint(point, screenPlace));
}

// screenPlace is a share of the screen, here turned into pixels. The height stays: the offset is
// what the rig must move along the ground for the point to appear there.
Vec3 CameraRig::GetOffsetToFocusPoint(const Vec3& point, Vec2 screenPlace) const {
    const Vec3 seen = ScreenToWorldPosition(screenPlace * m_camera->View().screen);
    return {point.x - seen.x, 0, point.z - seen.z};
}

void CameraRig::OffsetImmediate(Vec3 offset) {
    ResetPanFilters();
    m_aim.reset();
    GetObject().SetPosition(GetObject().Position() +
                            Vec3(horizontal ? offset.x : 0, 0, vertical ? offset.z : 0));
}

// ---- Frame rate

// What moves it, and how that ends, makes no difference: whoever asked for more frames would have to give
// them back in every case.
void CameraRig::LateUpdate() {
    const Vec3 place = GetObject().Position();
    const float way = glm::distance(std::exchange(m_lastPlace, place), place);
    const float turn = std::abs(std::exchange(m_lastFov, Fov()) - Fov());
    const float seconds = RealDeltaTime();
    // Thresholds are per second, so the answer doesn't depend on the frame rate: at 30 frames a
    // second a pan counts from 0.04 units a frame. A resting finger counts as well.
    BoostFps(m_touchHelper->TouchCount() > 0 || way > kSlowPan * seconds || turn > kSlowZoom * seconds);
}

void CameraRig::BoostFps(bool on) {
    // Only a change gets through, so requests and releases come in pairs, although LateUpdate
    // calls this in each frame.
    if (std::exchange(m_fpsBoosted, on) == on) return;
    if (on)
        m_renderController->RequestFps(this, FpsBoost::Fps60);
    else
        m_renderController->ReleaseFps(this);
}

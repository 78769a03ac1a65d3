/*
 * Takes a thing on the map from an unrevealed site to a finished building. After Initialize and a
 * reset, SetData and Reveal may come in either order, as each looks at what the other has left.
 * OnPointer then raises one of two events, depending on whether the thing is interactable or still
 * a site. Construct only plays the change and leaves the data alone; new data is up to its caller.
 * Scale and resting places are recorded in OnCreate, so that a reset can undo a half-finished
 * animation.
 */
#include "scene/map/MapObjectComponent.h"

#include "engine/anim/ParticleSystem.h"
#include "engine/input/Collider.h"

#include <glm/geometric.hpp>

#include <cmath>
#include <numbers>

FIELDS(MapObjectComponent, Component, optional(type), optional(id), optional(m_set), optional(selection),
       optional(beforeConstruction), optional(afterConstruction), optional(m_canvasPosition),
       optional(m_punch), optional(m_siteHeight))
FIELDS(GroundComponent, MapObjectComponent)

namespace {
constexpr float kUnderground = -6;    // no building is higher
}

void MapObjectComponent::OnCreate() {
    m_initScale = LocalScale();
    if (beforeConstruction) m_sitePlace = beforeConstruction->LocalPosition();
    if (afterConstruction) m_builtPlace = afterConstruction->LocalPosition();
}

void MapObjectComponent::Initialize() {
    m_collider = GetObject().Get<Collider>();
    // Read before SetHeight first changes the collider, which from then on may have the height of
    // the site.
    if (m_collider) m_builtHeight = m_collider->size.y;
    SetSelected(false);
}

Vec3 MapObjectComponent::CanvasPosition() const {
    return m_canvasPosition ? m_canvasPosition->Position() : GetObject().Position();
}

void MapObjectComponent::SetData(const std::shared_ptr<MapObjectRenderData>& data) {
    // The data must be stored first: SetInteractable asks IsSite, which reads it.
    m_data = data;
    m_clickMode = data->selectionClickMode;
    SetInteractable(data->interactable && m_revealed);
    SetConstructed(data->constructed);
}

void MapObjectComponent::Reveal() {
    m_revealed = true;
    SetInteractable(m_data && m_data->interactable);
}

void MapObjectComponent::ResetMapObject() {
    SetLocalScale(m_initScale);
    // Whoever left in the middle of its construction finds it at its place.
    if (beforeConstruction) beforeConstruction->SetLocalPosition(m_sitePlace);
    if (afterConstruction) afterConstruction->SetLocalPosition(m_builtPlace);
    SetConstructed(false);
    SetSelected(false);
    m_data = nullptr;
    m_revealed = false;
    // Comes last: with the data and the revealed state gone IsSite is false, so the collider goes
    // off as well.
    SetInteractable(false);
}

void MapObjectComponent::SetInteractable(bool isInteractable) {
    m_interactable = isInteractable;
    // A revealed site keeps its collider although it isn't interactable, or OnSiteClicked could
    // never be raised.
    SetTakesTaps(isInteractable || IsSite());
}

void MapObjectComponent::SetTakesTaps(bool takesTaps) {
    if (m_collider) m_collider->SetEnabled(takesTaps);
}

void MapObjectComponent::SetConstructed(bool isConstructed) {
    if (beforeConstruction) beforeConstruction->SetActive(!isConstructed);
    if (afterConstruction) afterConstruction->SetActive(isConstructed);
    SetHeight(isConstructed ? m_builtHeight : m_siteHeight);
}

void MapObjectComponent::SetHeight(float height) {
    if (!m_collider || m_siteHeight == 0) return;
    m_collider->size.y = height;
    // Half the height keeps the foot on the ground: at a height of 8 the box reaches from 0 to 8.
    m_collider->centre.y = height / 2;
}

void MapObjectComponent::SetSelected(bool isSelected) {
    if (selection) selection->SetActive(isSelected);
}

bool MapObjectComponent::Handles(PointerKind kind) const {
    return kind == PointerKind::Down || kind == PointerKind::Up || kind == PointerKind::Click;
}

void MapObjectComponent::OnPointer(PointerKind kind, PointerEvent& event) {
    if (kind == PointerKind::Down) m_touchPosition = event.position;
    if (kind != PointerKind::Click) return;
    // A finger that has moved has dragged the map.
    const auto threshold = static_cast<float>(m_pointerEvents->DragThreshold());
    // With a threshold of 10, a finger that went from (100, 100) to (103, 104) has moved 5 and
    // still taps.
    if (glm::distance(event.position, m_touchPosition) > threshold) return;
    if (IsSelectable()) PlayPunchAnimation();
    if (m_interactable)
        OnMapObjectClicked.Raise(*this);
    else if (IsSite())
        OnSiteClicked.Raise(*this);
}

void MapObjectComponent::PlayPunchAnimation() {
    constexpr float kSeconds = 0.5f, kSwings = 2;
    // Two routines at once would both write the scale.
    m_punching.Stop();
    m_punching = Run([this]() -> Routine {
        for (float time = 0; time < 1; time += DeltaTime() / kSeconds) {
            const float eased = 1 - (1 - time) * (1 - time);
            // One wave that dies away: early on it reaches about 0.87 of m_punch, and halfway
            // eased is 0.75, the sine -1 and the swing -0.5.
            const float swing = (1 - time) * std::sin(eased * std::numbers::pi_v<float> * kSwings);
            SetLocalScale(m_initScale + m_punch * swing);    // not of what an earlier tap has left
            co_await NextFrame{};
        }
        SetLocalScale(m_initScale);
    });
}

void MapObjectComponent::RaiseDust(ParticleSystem& dust, int puffs) {
    constexpr float kTurn = 2.4f, kRing = 0.58f, kHeight = 1.2f;    // no two neighbours rise together
    if (!m_collider) return;
    for (int i = 0; i < puffs; ++i) {
        // The angle is kept between calls, so each puff goes on from the last: 2.4, 4.8, then 7.2
        // less a full turn, about 0.92.
        m_dustAngle = std::fmod(m_dustAngle + kTurn, 2 * std::numbers::pi_v<float>);
        // With a collider 10 wide the ring is 5.8 from the centre, just outside the side at 5.
        const Vec3 place(std::cos(m_dustAngle) * m_collider->size.x * kRing, kHeight,
                         std::sin(m_dustAngle) * m_collider->size.z * kRing);
        dust.Emit(1, GetObject().LocalToWorld() * Vec4(place, 1));
    }
}

void MapObjectComponent::Construct(ParticleSystem* dust, std::function<void()> onComplete) {
    constexpr int kWhileItSinks = 6, kWhileItRises = 9, kWhenItStands = 32;    // puffs
    const auto keepDusty = [this, dust](int puffs) {
        constexpr float kBetween = 0.15f;
        // The dust runs without end, so the old routine has to stop before a denser one takes
        // over.
        m_dusting.Stop();
        if (dust)
            m_dusting = Run([this, dust, puffs]() -> Routine {
                for (;;) {
                    RaiseDust(*dust, puffs);
                    co_await Seconds{{kBetween}};
                }
            });
    };
    const auto moveHeight = [this](Object* model, float from, float to, Ease ease) {
        Tween tween = m_tweens->To(this, from, to, 1, [model](float height) {
            // Only the height is animated; x and z are read afresh at each step.
            const Vec3 place = model->LocalPosition();
            model->SetLocalPosition({place.x, height, place.z});
        });
        return tween.SetEase(ease);
    };
    Sequence building = m_tweens->MakeSequence(this);
    if (beforeConstruction) {
        keepDusty(kWhileItSinks);
        building.Append(moveHeight(beforeConstruction, beforeConstruction->LocalPosition().y, kUnderground,
                                   Ease::InCubic));
        building.Call([this] {
            // Hidden before it is lifted back to the ground, so that nobody sees the site jump up.
            beforeConstruction->SetActive(false);
            const Vec3 place = beforeConstruction->Position();
            beforeConstruction->SetPosition({place.x, 0, place.z});
        });
    }
    if (afterConstruction) {
        building.Call([this, keepDusty] {
            keepDusty(kWhileItRises);
            afterConstruction->SetActive(true);
            SetHeight(m_builtHeight);
        });
        building.Append(
            moveHeight(afterConstruction, kUnderground, afterConstruction->LocalPosition().y, Ease::OutQuad));
    }
    building.OnComplete([this, dust, onComplete = std::move(onComplete)] {
        m_dusting.Stop();
        if (dust) RaiseDust(*dust, kWhenItStands);
        PlayPunchAnimation();
        onComplete();
    });
}

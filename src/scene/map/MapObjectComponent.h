#pragma once

#include "engine/base/Event.h"
#include "engine/input/Pointer.h"
#include "engine/scene/Component.h"
#include "engine/scene/Tween.h"
#include "scene/map/MapRenderData.h"

#include <memory>

class Collider;
class ParticleSystem;

// Anything on the map that can be tapped: it shows its site or its built model, a marker while it is
// selected, and gives way for a moment under the finger. It takes taps once its mine set is revealed, if its
// data lets it.
class MapObjectComponent : public Component, public PointerHandler {
public:
    virtual void Initialize();    // by the layout, once
    virtual void Shutdown() {}

    MapObjectID GetMapObjectID() const { return {type, id}; }
    int Set() const { return m_set; }    // the mine set that reveals it
    MapObjectSelectionClickMode ClickMode() const { return m_clickMode; }
    bool IsSelectable() const { return m_clickMode == MapObjectSelectionClickMode::Select; }
    virtual Vec3 CanvasPosition() const;    // where its numbers rise

    virtual void SetData(const std::shared_ptr<MapObjectRenderData>& data);
    virtual void Reveal();
    virtual void SetSelected(bool isSelected);
    void ResetMapObject();    // back to a site that nobody has revealed

    void PlayPunchAnimation();
    // The site sinks, the building rises: two seconds, in a cloud of dust if there is any.
    void Construct(ParticleSystem* dust, std::function<void()> onComplete);

    bool Handles(PointerKind kind) const override;
    void OnPointer(PointerKind kind, PointerEvent& event) override;

    Event<MapObjectComponent&> OnMapObjectClicked;
    Event<MapObjectComponent&> OnSiteClicked;    // where nothing is built that could be opened

protected:
    void OnCreate() override;
    void OnSwitchOn() override { SetLocalScale(m_initScale); }

    void SetInteractable(bool isInteractable);
    void SetTakesTaps(bool takesTaps);    // without, they reach what lies behind
    bool IsRevealed() const { return m_revealed; }
    bool IsSite() const { return m_revealed && m_data && !m_data->constructed && !m_data->interactable; }
    const std::shared_ptr<MapObjectRenderData>& Data() const { return m_data; }

private:
    void SetConstructed(bool isConstructed);
    void RaiseDust(ParticleSystem& dust, int puffs);    // round its foot
    void SetHeight(float height);                       // of what fingers find, and the guidance points at

    MapObjectType type = MapObjectType::Ground;
    int id = 0;
    int m_set = 0;
    Object* selection = nullptr;
    Object* beforeConstruction = nullptr;
    Object* afterConstruction = nullptr;
    Object* m_canvasPosition = nullptr;
    Vec3 m_punch{0.03f, -0.03f, 0.03f};    // added to the scale at its peak
    float m_siteHeight = 0;                // 0: as high as the building

    Injected<Tweens> m_tweens;
    Injected<PointerEvents> m_pointerEvents;
    Collider* m_collider = nullptr;
    float m_builtHeight = 0;
    std::shared_ptr<MapObjectRenderData> m_data;
    MapObjectSelectionClickMode m_clickMode = MapObjectSelectionClickMode::Select;
    bool m_interactable = true;
    bool m_revealed = false;
    Vec2 m_touchPosition{0};
    Vec3 m_initScale{1};
    RoutineHandle m_punching, m_dusting;
    float m_dustAngle = 0;                   // radians: where the last puff rose
    Vec3 m_sitePlace{0}, m_builtPlace{0};    // of the two models, at rest

    HAS_FIELDS(MapObjectComponent);
};

// The ground: a tap on it closes whatever is open.
class GroundComponent : public MapObjectComponent {
    HAS_FIELDS(GroundComponent);
};

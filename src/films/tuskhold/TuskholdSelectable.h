#pragma once

#include "engine/base/Enum.h"
#include "engine/input/Pointer.h"
#include "engine/input/RightButton.h"
#include "engine/scene/Component.h"

#include <concepts>

class TuskholdMain;

ENUM(TuskholdSelectableType, Ground, GreatHall, Factory, Miner, Porter, Mine, Hero, GreedyOrc,
     ConstructionSite, Chest, WatchTower)

// Whatever can be tapped in Tuskhold: the left button selects it, the right one sends the selected unit
// there.
class TuskholdSelectable : public Component, public PointerHandler, public RightClickHandler {
public:
    TuskholdSelectableType type = TuskholdSelectableType::Ground;

    void SetSelected(bool selected);
    // At its edge, on the side of that point.
    Vec3 GetNearestPosition(const Vec3& point) const;

    TuskholdMain& Main() const { return *m_main; }
    Vec2 LastClick() const { return m_lastClick; }    // pixels

    bool Handles(PointerKind kind) const override;
    void OnPointer(PointerKind kind, PointerEvent& event) override;
    void OnRightClick(Vec2 position, Vec2 pressPosition) override;

protected:
    void OnCreate() override;

private:
    bool IsClick(Vec2 position, Vec2 pressPosition);

    Injected<PointerEvents> m_pointer;
    TuskholdMain* m_main = nullptr;    // above it
    Object* m_selection = nullptr;     // its ring, if there is one
    float m_radius = 8;                // that of its collider, if that is round
    Vec2 m_lastClick{0};

    HAS_FIELDS(TuskholdSelectable);
};

// Components whose object can be selected, and how to reach that side of it.
class ISelectable {};
namespace ISelectableExtensions {
template <std::derived_from<ISelectable> T>
TuskholdSelectable& Selectable(const T& component) {
    return *component.GetObject().template Get<TuskholdSelectable>();
}
}    // namespace ISelectableExtensions
using ISelectableExtensions::Selectable;

#pragma once

#include "engine/scene/Tween.h"
#include "films/AdCinematicBase.h"
#include "films/tuskhold/TuskholdSelectable.h"

class CameraRig;
class TuskholdUnit;

// What the videos of Tuskhold have in common: the steps of their scripts. Each is followed by its delay.
class TuskholdADScriptBase : public AdCinematicBase {
protected:
    void Tap(TuskholdSelectable& object, float delay);     // selects it
    void GoTo(TuskholdSelectable& target, float delay);    // whoever is selected deals with it
    void GoTo(const Vec3& position, float delay);          // the hero
    void MoveUnitTo(TuskholdUnit& unit, TuskholdSelectable& target, float delay);
    void OffsetCamera(const Vec3& offset, float speed, float delay, Ease ease = Ease::InOutQuad);
    void MoveCamera(const Vec3& position, float speed, float delay);

    void Select(TuskholdSelectable& object);
    void DoAction(TuskholdSelectable& target);

    // Upright videos show other parts of the land than wide ones.
    bool IsHorizontal() const;
    template <class T>
    T Framed(const T& horizontal, const T& vertical) const {
        return IsHorizontal() ? horizontal : vertical;
    }

    TuskholdMain* main = nullptr;
    CameraRig* camrig = nullptr;
    TuskholdUnit* hero = nullptr;

    HAS_FIELDS(TuskholdADScriptBase);
};

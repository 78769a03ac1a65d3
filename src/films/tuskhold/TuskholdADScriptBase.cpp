/*
 * Turns the moves of a video into queued steps that act on TuskholdMain, the camera rig or a unit
 * once their turn comes. Objects are captured by reference and have to live until then, while
 * positions and speeds are copied.
 */
#include "films/tuskhold/TuskholdADScriptBase.h"

#include "films/tuskhold/TuskholdMain.h"
#include "films/tuskhold/TuskholdUnit.h"
#include "scene/camera/CameraRig.h"

// A script may go without a hero, as long as it doesn't use the GoTo that takes a position.
FIELDS(TuskholdADScriptBase, AdCinematicBase, required(main), required(camrig), optional(hero))

void TuskholdADScriptBase::Tap(TuskholdSelectable& object, float delay) {
    Do([this, &object] { Select(object); }, delay);
}

void TuskholdADScriptBase::GoTo(TuskholdSelectable& target, float delay) {
    Do([this, &target] { DoAction(target); }, delay);
}

void TuskholdADScriptBase::GoTo(const Vec3& position, float delay) {
    Do([this, position] { hero->GoToTarget(position); }, delay);
}

void TuskholdADScriptBase::MoveUnitTo(TuskholdUnit& unit, TuskholdSelectable& target, float delay) {
    Do([&unit, &target] { unit.DoAction(target); }, delay);
}

void TuskholdADScriptBase::OffsetCamera(const Vec3& offset, float speed, float delay, Ease ease) {
    Do([=, this] { camrig->MoveToOffset(offset, speed, ease, true); }, delay);
}

void TuskholdADScriptBase::MoveCamera(const Vec3& position, float speed, float delay) {
    Do([=, this] { camrig->MoveTo(position, speed, Ease::InOutQuad, false); }, delay);
}

// Works like a click, so tapping the selected object again deselects it.
void TuskholdADScriptBase::Select(TuskholdSelectable& object) { main->OnObjectClicked(object); }
void TuskholdADScriptBase::DoAction(TuskholdSelectable& target) { main->OnActionClicked(target); }
bool TuskholdADScriptBase::IsHorizontal() const { return main->IsWide(); }

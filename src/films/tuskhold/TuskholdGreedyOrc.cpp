/*
 * Answers each unit that comes up to him by its cargo: the wrong one shows his wish for five
 * seconds, the right one makes him take the boots, walk off and free the chest.
 */
#include "films/tuskhold/TuskholdGreedyOrc.h"

#include "engine/anim/Animator.h"
#include "films/tuskhold/TuskholdChest.h"
#include "films/tuskhold/TuskholdMotions.h"

FIELDS(TuskholdGreedyOrc, TuskholdUnit, required(canvas), required(canvasSmile), required(boots),
       optional(requiredItem), required(walkAwayPoint), required(chest))

void TuskholdGreedyOrc::Start() {
    Init();
    for (Object* part : {boots, canvas, canvasSmile}) part->SetActive(false);
}

void TuskholdGreedyOrc::OnUnitApproached(const TuskholdUnit& unit) {
    // Ends the timer of an earlier visit. With visits at 0 and 4 s the wish stays until 9 s, not
    // 5.
    m_wishing.Stop();
    const bool isPleased = unit.Cargo() == requiredItem;
    Object& bubble = isPleased ? *canvasSmile : *canvas;
    canvas->SetActive(!isPleased);
    bubble.SetActive(true);
    tuskhold::PunchBubble(bubble);
    if (isPleased) {
        boots->SetActive(true);
        m_animator->SetBool("HasCargo", true);
        GoToTarget(walkAwayPoint->Position());
        chest->EnableChest();
        return;
    }
    m_wishing = Run([this]() -> Routine {
        co_await RealSeconds{5};
        canvas->SetActive(false);
    });
}

/*
 * Turns an order into a walk with work at its end. At a mine he turns to the centre and digs; at a
 * construction site he starts the same motion and then reports to the site.
 */
#include "films/tuskhold/TuskholdMiner.h"

#include "engine/anim/Animator.h"
#include "films/tuskhold/TuskholdCS.h"
#include "films/tuskhold/TuskholdMine.h"

FIELDS(TuskholdMiner, TuskholdUnit)

void TuskholdMiner::DoAction(TuskholdSelectable& target) {
    // The base class handles bare ground; the checks below look for components on the target.
    TuskholdUnit::DoAction(target);
    if (const TuskholdMine* mine = target.GetObject().Get<TuskholdMine>())
        GoToMine(mine->minerPoint->Position(), mine->centerPoint->Position());
    if (TuskholdCS* site = target.GetObject().Get<TuskholdCS>())
        GoTo(target, [this, site] {
            Mine();
            site->Build(*this);
        });
}

void TuskholdMiner::GoToMine(const Vec3& point, const Vec3& centre) {
    GoToTarget(point, [this, point, centre] {
        TurnTo(centre - point);
        Mine();
    });
}

void TuskholdMiner::Mine() {
    m_animator->SetTrigger("Mine");
    // Clears a Walk still pending, so that it cannot interrupt the digging.
    m_animator->ResetTrigger("Walk");
}

void TuskholdMiner::Idle() {
    TuskholdUnit::Idle();
    m_animator->ResetTrigger("Mine");
}

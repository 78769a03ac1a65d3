/*
 * Keeps a porter going back and forth: GoOn chooses the end by whether he is loaded, and each
 * arrival flips the load and calls GoOn again. A new order or an unreachable end breaks the chain.
 */
#include "films/tuskhold/TuskholdPorter.h"

#include "engine/anim/Animator.h"

FIELDS(TuskholdPorter, TuskholdUnit, required(cargo))

void TuskholdPorter::Init(TuskholdSelectable& base, std::function<void()> onDropped) {
    Init();
    cargo->SetActive(false);
    m_base = &base;
    m_onDropped = std::move(onDropped);
}

void TuskholdPorter::DoAction(TuskholdSelectable& target) {
    TuskholdUnit::DoAction(target);
    // Needs the base from Init. Loads go from a mine to the base, or from the base to a factory.
    if (target.type == TuskholdSelectableType::Mine) StartShipping(target, *m_base);
    if (target.type == TuskholdSelectableType::Factory) StartShipping(*m_base, target);
}

void TuskholdPorter::StartShipping(TuskholdSelectable& pick, TuskholdSelectable& drop) {
    m_pickCargoPoint = &pick;
    m_dropCargoPoint = &drop;
    // His load is kept, so a loaded porter heads for the new drop first.
    GoOn();
}

void TuskholdPorter::GoOn() {
    GoTo(m_hasCargo ? *m_dropCargoPoint : *m_pickCargoPoint, [this] { ContinueShipping(); });
}

void TuskholdPorter::ContinueShipping() {
    // Must come before the flip, while the flag still tells that he arrived loaded.
    if (m_hasCargo && m_onDropped) m_onDropped();
    m_hasCargo = !m_hasCargo;
    m_animator->SetBool("HasCargo", m_hasCargo);
    cargo->SetActive(m_hasCargo);
    GoOn();
}

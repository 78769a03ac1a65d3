/*
 * Turns an order on a target into a walk there and a deed on arrival, chosen by the target's type
 * and by what the hero carries. He holds one kind of cargo at a time; m_cargoType, the visible
 * parts and the animator's HasCargo flag are changed together by PickUp and DropDown.
 */
#include "films/tuskhold/TuskholdHero.h"

#include "engine/anim/Animator.h"
#include "films/tuskhold/TuskholdCS.h"
#include "films/tuskhold/TuskholdChest.h"
#include "films/tuskhold/TuskholdFactory.h"
#include "films/tuskhold/TuskholdGreedyOrc.h"
#include "films/tuskhold/TuskholdMotions.h"

FIELDS(TuskholdHero, TuskholdUnit, required(ore), required(boots), required(axe), required(itemCanvas))

void TuskholdHero::Start() {
    Init();
    HideCargo();
    axe->SetActive(false);
}

// Walking and idling both put the axe away, so any new order ends the mining pose.
void TuskholdHero::GoToTarget(const Vec3& point, Arrived onArrived) {
    axe->SetActive(false);
    TuskholdUnit::GoToTarget(point, std::move(onArrived));
}

void TuskholdHero::Idle() {
    axe->SetActive(false);
    TuskholdUnit::Idle();
}

void TuskholdHero::Mine() {
    axe->SetActive(true);
    m_animator->SetTrigger("Mine");
    // Clears a Walk trigger that may still be set from the way here, so that only Mine is left.
    m_animator->ResetTrigger("Walk");
}

// Meant for ore or boots, since HasCargo is set in any case; empty hands are the job of DropDown.
// Only boots get a bubble.
void TuskholdHero::PickUp(CargoType cargo) {
    m_cargoType = cargo;
    ore->SetActive(cargo == CargoType::Ore);
    boots->SetActive(cargo == CargoType::Boots);
    itemCanvas->SetActive(cargo == CargoType::Boots);
    if (cargo == CargoType::Boots) tuskhold::PunchBubble(*itemCanvas);
    m_animator->SetBool("HasCargo", true);
    Idle();
}

void TuskholdHero::DropDown() {
    HideCargo();
    m_animator->SetBool("HasCargo", false);
    Idle();
}

// Leaves the animator's flag alone; DropDown resets that itself.
void TuskholdHero::HideCargo() {
    m_cargoType = CargoType::None;
    for (Object* part : {ore, boots, itemCanvas}) part->SetActive(false);
}

void TuskholdHero::DoAction(TuskholdSelectable& target) {
    TuskholdUnit::DoAction(target);
    // Taken when the order is given, not on arrival.
    const bool isCarrying = m_cargoType != CargoType::None;
    const Object& object = target.GetObject();
    switch (target.type) {
        case TuskholdSelectableType::Chest:
            return GoTo(target, [this, chest = object.Get<TuskholdChest>()] {
                chest->OpenChest();
                Idle();
            });
        case TuskholdSelectableType::GreatHall:
            return isCarrying ? GoTo(target, [this] { DropDown(); }) : GoTo(target);
        case TuskholdSelectableType::ConstructionSite:
            // With cargo he only drops it at the site; building takes another order.
            if (isCarrying) return GoTo(target, [this] { DropDown(); });
            return GoTo(target, [this, site = object.Get<TuskholdCS>()] {
                Mine();
                site->Build(*this);
            });
        case TuskholdSelectableType::Factory:
            return GoTo(target, [this, factory = object.Get<TuskholdFactory>()] {
                // Checked on arrival, as the boots may have been finished or fetched while he
                // walked.
                if (m_cargoType != CargoType::None || !factory->IsItemReady()) return Idle();
                factory->PickItem();
                PickUp(CargoType::Boots);
            });
        case TuskholdSelectableType::Mine:
            return isCarrying ? GoTo(target) : GoTo(target, [this] { PickUp(CargoType::Ore); });
        case TuskholdSelectableType::GreedyOrc:
            return GoTo(target, [this, orc = object.Get<TuskholdGreedyOrc>()] {
                // Compared before the orc is told, and the cargo is dropped only afterwards,
                // because the orc looks at it himself to decide whether he is pleased.
                const bool isWanted = orc->RequiredItem() == m_cargoType;
                orc->OnUnitApproached(*this);
                isWanted ? DropDown() : Idle();
            });
        default:
            return;
    }
}

#pragma once

#include "films/tuskhold/TuskholdUnit.h"

// The player's own orc: builds, fetches ore and boots, trades and opens chests.
class TuskholdHero : public TuskholdUnit {
public:
    using TuskholdUnit::GoToTarget;
    void GoToTarget(const Vec3& point, Arrived onArrived) override;
    void DoAction(TuskholdSelectable& target) override;
    void Idle() override;

    void Mine();    // swings his axe
    void PickUp(CargoType cargo);
    void DropDown();

protected:
    void Start() override;

private:
    void HideCargo();

    Object *ore = nullptr, *boots = nullptr, *axe = nullptr;    // that he carries
    Object* itemCanvas = nullptr;                               // a bubble over his head

    HAS_FIELDS(TuskholdHero);
};

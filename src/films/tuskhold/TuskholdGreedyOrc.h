#pragma once

#include "films/tuskhold/TuskholdUnit.h"

class TuskholdChest;

// Sits before a chest and leaves it to nobody, except to whoever brings him what he wishes for.
class TuskholdGreedyOrc : public TuskholdUnit {
public:
    CargoType RequiredItem() const { return requiredItem; }
    void OnUnitApproached(const TuskholdUnit& unit);

protected:
    void Start() override;

private:
    Object *canvas = nullptr, *canvasSmile = nullptr;    // bubbles: his wish, his thanks
    Object* boots = nullptr;                             // once they are his
    CargoType requiredItem = CargoType::Boots;
    Object* walkAwayPoint = nullptr;
    TuskholdChest* chest = nullptr;
    RoutineHandle m_wishing;

    HAS_FIELDS(TuskholdGreedyOrc);
};

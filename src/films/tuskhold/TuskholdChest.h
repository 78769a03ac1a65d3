#pragma once

#include "films/tuskhold/TuskholdSelectable.h"

class Collider;
class LootboxComponent;

// Can't be tapped before the greedy orc has left it.
class TuskholdChest : public Component, public ISelectable {
public:
    void EnableChest();
    void OpenChest();

protected:
    void Start() override;

private:
    LootboxComponent* chest = nullptr;
    Collider* m_collider = nullptr;

    HAS_FIELDS(TuskholdChest);
};

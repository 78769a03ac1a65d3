#pragma once

#include "films/tuskhold/TuskholdUnit.h"

// Digs in mines until he is called away, and lends a hand at construction sites.
class TuskholdMiner : public TuskholdUnit {
public:
    void DoAction(TuskholdSelectable& target) override;
    void Idle() override;

    void GoToMine(const Vec3& point, const Vec3& centre);    // and digs there, turned to the middle
    void Mine();

private:
    HAS_FIELDS(TuskholdMiner);
};

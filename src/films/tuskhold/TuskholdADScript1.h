#pragma once

#include "films/tuskhold/TuskholdADScriptBase.h"

class TuskholdCS;
class TuskholdChest;
class TuskholdFactory;
class TuskholdGreedyOrc;
class TuskholdMine;

// The first video: a hero founds a base, hires orcs, has boots made for the greedy one, and opens his chest.
class TuskholdADScript1 : public TuskholdADScriptBase {
protected:
    void CreateScript() override;

private:
    void MeetTheGreedyOrc();
    void FoundTheBase();
    void HireOrcs();
    void MineGold();
    void MakeBoots();
    void TradeBootsForTheChest();
    void MarkNewcomers(bool selected);

    TuskholdCS *greatHallCS = nullptr, *factoryCS = nullptr;
    TuskholdSelectable* greatHall = nullptr;
    TuskholdFactory* factory = nullptr;
    TuskholdMine* mine = nullptr;
    TuskholdChest* chest = nullptr;
    TuskholdGreedyOrc* greedyOrc = nullptr;

    HAS_FIELDS(TuskholdADScript1);
};

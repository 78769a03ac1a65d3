/*
 * Queues the whole video as a chain of steps, chapter by chapter, in the order CreateScript calls
 * them. The lambdas run later, when their step comes up, so a step may use what an earlier one has
 * spawned or built. Taps and orders go through TuskholdMain just as a player's clicks do, so
 * whoever was tapped last receives the next GoTo on a target, and each chapter depends on the
 * selection the one before it left.
 */
#include "films/tuskhold/TuskholdADScriptBase.h"
#include "films/tuskhold/TuskholdCS.h"
#include "films/tuskhold/TuskholdChest.h"
#include "films/tuskhold/TuskholdFactory.h"
#include "films/tuskhold/TuskholdGreedyOrc.h"
#include "films/tuskhold/TuskholdMain.h"
#include "films/tuskhold/TuskholdMenu.h"
#include "films/tuskhold/TuskholdMine.h"
#include "films/tuskhold/TuskholdMiner.h"
#include "films/tuskhold/TuskholdPorter.h"
#include "scene/camera/CameraRig.h"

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

FIELDS(TuskholdADScript1, TuskholdADScriptBase, required(greatHallCS), required(factoryCS),
       required(greatHall), required(factory), required(mine), required(chest), required(greedyOrc))

namespace {
// Has to equal the number of porters hired in HireOrcs, since they are fetched by index from 0 to
// 2.
constexpr size_t kPorters = 3;
}    // namespace

void TuskholdADScript1::CreateScript() {
    Delay(0.1f);
    MeetTheGreedyOrc();
    FoundTheBase();
    HireOrcs();
    MineGold();
    MakeBoots();
    TradeBootsForTheChest();
}

// Nobody has been tapped yet, so a GoTo on the orc would reach no one; the hero is ordered
// directly. He comes with empty hands and so gets to see the orc's wish.
void TuskholdADScript1::MeetTheGreedyOrc() {
    Do([this] { camrig->JumpTo(Framed<Vec3>({-17, 64, -66}, {-10, 60, -35})); }, 0);
    MoveUnitTo(*hero, Selectable(*greedyOrc), 2.7f);
}

void TuskholdADScript1::FoundTheBase() {
    MoveCamera({6.5f, 100, -150}, 90, 1.5f);
    Tap(Selectable(*hero), 0);
    Do([this] { main->Menu().ShowCoins(); }, 0.5f);
    if (IsHorizontal()) OffsetCamera({2, 0, -12}, 4, 0);
    GoTo({18, 0, 21}, 2);
    Do([this] { main->BuildGreatHall(); }, 1.3f);
    // The wait has to cover the walk to the site. Once the hero has begun to build, the 2.1 s bar
    // runs on even if he is sent elsewhere.
    GoTo(Selectable(*greatHallCS), 3.3f);
    GoTo(Framed<Vec3>({0, 0, 35}, {5, 0, 37}), 0);
}

void TuskholdADScript1::HireOrcs() {
    // The hero is still selected from the chapter before, so this tap deselects him.
    Tap(Selectable(*hero), 0.5f);
    Tap(*greatHall, 0.5f);
    const auto hirePorter = [this](const Vec3& place, float delay) {
        Do([this, place] { main->SpawnPorter()->GoToTarget(main->BasePoint() + place); }, delay);
    };
    Do([this] { main->SpawnMiner()->GoToTarget(main->BasePoint() + Vec3(2, 0, 14)); }, 0.5f);
    hirePorter({6, 0, 7}, 0.5f);
    if (IsHorizontal()) OffsetCamera({5, 0, 10}, 5, 0);
    hirePorter({8, 0, 3}, 0.5f);
    hirePorter({-1, 0, -3}, 1.5f);
    // A second tap on the selected hall deselects it again.
    Tap(*greatHall, 0);
}

// Marks the units directly instead of through taps, because main keeps just one object selected at
// a time. Its selection and menu stay as they are.
void TuskholdADScript1::MarkNewcomers(bool selected) {
    Selectable(*main->GetMiner(0)).SetSelected(selected);
    for (size_t i = 0; i < kPorters; ++i) Selectable(*main->GetPorter(i)).SetSelected(selected);
}

void TuskholdADScript1::MineGold() {
    Do([this] { MarkNewcomers(true); }, 1);
    OffsetCamera(Framed<Vec3>({8, 0, 0}, {5, 0, 5}), Framed(5.f, 7.f), 0);
    Do([this] { main->GetMiner(0)->DoAction(Selectable(*mine)); }, 0.4f);
    // Porters 0 and 1 are each followed by 0.4 s, porter 2 by none, so the marks go off right
    // after the last order.
    for (size_t i = 0; i < kPorters; ++i)
        Do([this, i] { main->GetPorter(i)->DoAction(Selectable(*mine)); }, i + 1 < kPorters ? 0.4f : 0);
    Do([this] { MarkNewcomers(false); }, 4);
}

void TuskholdADScript1::MakeBoots() {
    Tap(Selectable(*hero), 0);
    OffsetCamera(Framed<Vec3>({-14, 0, 15}, {-15, 0, 5}), 7, 2);
    Do([this] { main->BuildFactory(); }, 1);
    GoTo(Selectable(*factoryCS), 3.1f);
    GoTo({2, 0, 32}, 0.5f);
    Tap(Selectable(*factory), 1);
    // The wait is a little longer than the factory's 1.4 s bar, so the boots lie ready before the
    // hero is sent for them.
    Do([this] { factory->Craft(); }, 1.5f);
}

void TuskholdADScript1::TradeBootsForTheChest() {
    Tap(Selectable(*hero), 0.5f);
    GoTo(Selectable(*factory), 1);
    // Both branches take one second, which keeps the rest of the video in time for either format.
    if (IsHorizontal())
        GoTo({5, 0, 32}, 1);
    else
        Delay(1);
    GoTo(Selectable(*greedyOrc), 0);
    OffsetCamera(Framed<Vec3>({-10, 0, 0}, {-5, 0, 15}), 10, 3);
    MoveCamera(Framed<Vec3>({-23, 90, -100}, {-16.7f, 74, -51}), 20, 1);
    // Comes 0 + 3 + 1 = 4 s after the order to see the orc, time for the hero to hand over the
    // boots first.
    GoTo(Selectable(*chest), 0);
    Do([this] { main->Menu().HideCoins(); }, 0);
}

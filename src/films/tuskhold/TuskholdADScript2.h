#pragma once

#include "films/tuskhold/TuskholdADScriptBase.h"

class TuskholdFactory;
class TuskholdMine;
class TuskholdMiner;
class TuskholdPorter;

// The second video: a camp with one sleepy mine grows to four, with two factories, and the fog lifts.
class TuskholdADScript2 : public TuskholdADScriptBase {
protected:
    void CreateScript() override;
    void Update() override;

private:
    void PlacePorters();
    void WakeTheMine();
    void RaiseFactories();
    void LiftTheFog();
    void OpenMines();

    void Raise(Object& building, std::function<void()> onLanded);
    void OpenMine(TuskholdMine& mine, Object& bubble, const Vec3& miner, const Vec3& porter1,
                  const Vec3& porter2);

    Object *factory = nullptr, *factory2 = nullptr;
    TuskholdMine *mine = nullptr, *mine2 = nullptr, *mine3 = nullptr, *mine4 = nullptr;
    TuskholdMiner* miner1 = nullptr;
    Object *Zzz1 = nullptr, *Zzz2 = nullptr;
    Object *Mine1Bubble = nullptr, *Mine2Bubble = nullptr, *Mine3Bubble = nullptr, *Mine4Bubble = nullptr;
    Object *SmeltProgress = nullptr, *CraftProgress = nullptr;    // bars that run for ever
    Object *watchTower1 = nullptr, *watchTower2 = nullptr;        // as a site, and built
    Object *fow = nullptr, *fow_inverted = nullptr;    // fog beyond the tower's sight, and before it
    Object* startText = nullptr;

    Injected<Tweens> m_tweens;

    HAS_FIELDS(TuskholdADScript2);
};

#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"
#include "engine/scene/Tween.h"

class AdCinematicBase;
class CameraRig;
class CanvasGroup;
class NodeFiles;
class TuskholdCS;
class TuskholdMenu;
class TuskholdMiner;
class TuskholdPorter;
class TuskholdSelectable;

// Tuskhold, a strategy game as large as an advertisement: the root of its scene. It knows what is selected,
// passes on orders, and pays. Without a script somebody plays it with the mouse; nobody can lose, so the
// purse may go below zero.
class TuskholdMain : public Component {
public:
    void OnObjectClicked(TuskholdSelectable& object);    // selects it, or lets go
    void OnActionClicked(TuskholdSelectable& target);    // the selected unit's next deed
    TuskholdSelectable* Selected() const { return m_selectedObject; }
    bool IsScriptPlaying() const;    // it counts on what it has selected: no finger may do so meanwhile

    void BuildGreatHall();
    void BuildFactory();
    TuskholdMiner* SpawnMiner();
    TuskholdPorter* SpawnPorter();
    void CraftStarted();

    TuskholdMiner* GetMiner(size_t index) const {
        return m_miners.at(index);
    }    // in the order of their birth
    TuskholdPorter* GetPorter(size_t index) const { return m_porters.at(index); }
    const Vec3& BasePoint() const { return basePoint->LocalPosition(); }    // where newcomers gather
    int Coins() const { return m_coins; }
    TuskholdMenu& Menu() const { return *ui; }

    bool IsWide() const { return m_isWide; }    // the picture, and so what a video shows of the land
    Vec3 GroundUnder(Vec2 pixel) const;

protected:
    void Start() override;

private:
    template <class Unit>
    Unit* Spawn(const Unit& original);
    void Build(TuskholdCS* site, Object& hall);
    void SetCoins(int coins);
    void Pay(int price) { SetCoins(m_coins - price); }
    void PayForOre();
    void MakeBurst();

    void ShowMenuOf(const TuskholdSelectable& object);
    void LetPlay();
    void SpawnMinerVoid();    // makes way for the next one
    void SpawnPorterVoid();
    void SendToNearestMine();

    CameraRig* rig = nullptr;
    TuskholdSelectable* greatHall = nullptr;
    Object* factoryHall = nullptr;
    TuskholdCS *greatHallCS = nullptr, *factoryCS = nullptr;    // none: the halls stand at once
    TuskholdMiner* miner = nullptr;                             // templates
    TuskholdPorter* porter = nullptr;
    Object *basePoint = nullptr, *porterBasePoint = nullptr;
    CanvasGroup* pointBurst = nullptr;    // what a load has brought, over the great hall
    int greathallValue = 100, factoryValue = 300, minerValue = 40, porterValue = 10;
    int oreValue = 100, itemValue = 100;

    Injected<NodeFiles> m_nodeFiles;
    Injected<Tweens> m_tweens;
    const AdCinematicBase* m_script = nullptr;    // none: somebody plays
    TuskholdMenu* ui = nullptr;
    TuskholdSelectable* m_selectedObject = nullptr;
    std::vector<TuskholdMiner*> m_miners;
    std::vector<TuskholdPorter*> m_porters;
    Sequence seq;    // the burst
    int m_coins = 200;
    bool m_isWide = false;
    Subscriptions m_subscriptions;

    HAS_FIELDS(TuskholdMain);
};

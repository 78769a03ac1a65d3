/*
 * Holds the state of the little strategy game: the coins, the selected object and the units hired
 * so far. Clicks and script steps enter by the same two methods: OnObjectClicked changes the
 * selection and its menu, OnActionClicked passes a target to the selected unit. Spawning, building
 * and crafting cost coins, and porters bring them in through the callback they get when spawned.
 * Start sets up view, menu and coin burst, and connects the buttons only if there is no script
 * below this object.
 */
#include "films/tuskhold/TuskholdMain.h"

#include "engine/gfx/Camera.h"
#include "engine/scene/NodeFile.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "films/AdCinematicBase.h"
#include "films/tuskhold/TuskholdCS.h"
#include "films/tuskhold/TuskholdFactory.h"
#include "films/tuskhold/TuskholdMenu.h"
#include "films/tuskhold/TuskholdMine.h"
#include "films/tuskhold/TuskholdMiner.h"
#include "films/tuskhold/TuskholdPorter.h"
#include "presentation/widgets/BaseButton.h"
#include "scene/camera/CameraRig.h"

#include <fmt/core.h>
#include <glm/geometric.hpp>

#include <algorithm>

FIELDS(TuskholdMain, Component, required(rig), required(greatHall), optional(factoryHall),
       optional(greatHallCS), optional(factoryCS), required(miner), required(porter), required(basePoint),
       required(porterBasePoint), required(pointBurst), optional(m_coins), optional(greathallValue),
       optional(factoryValue), optional(minerValue), optional(porterValue), optional(oreValue),
       optional(itemValue))

void TuskholdMain::Start() {
    constexpr float kUprightView = 36, kWideView = 22;    // degrees
    const Vec2 screen = rig->GetCamera().View().screen;
    // A square screen counts as upright. At 1920 x 1080 the view is wide and gets 22 degrees.
    m_isWide = screen.x > screen.y;
    rig->SetFov(m_isWide ? kWideView : kUprightView);

    Object* menu = m_nodeFiles->Build(GetScene(), "ui/tuskholdMenu.view", &GetObject());
    menu->SetActive(true);
    ui = menu->Get<TuskholdMenu>();
    ui->SetCoins(m_coins);
    if (factoryHall) factoryHall->SetActive(false);
    MakeBurst();
    m_script = GetObject().GetBelow<AdCinematicBase>();
    if (!m_script) LetPlay();
}

// Prepares the "+coins" sign once: it rises by 5 within a second while its alpha falls evenly from
// 1 to 0, so it is half gone after half a second. The sequence is kept and stopped here; PayForOre
// restarts it for each payment.
void TuskholdMain::MakeBurst() {
    constexpr float kHeight = 5, kSeconds = 1;
    pointBurst->GetObject().GetBelow<Label>(true)->SetText(fmt::format("+{}", oreValue));
    Object& burst = *pointBurst->GetObject().Parent();    // the sheet in the scene
    burst.SetActive(false);
    // Heights are added to this remembered place, so the sign starts from the same spot every time
    // instead of climbing further with each payment.
    const Vec3 rest = burst.LocalPosition();
    const auto rise = [&burst, rest](float height) { burst.SetLocalPosition(rest + Vec3(0, height, 0)); };
    seq = m_tweens->MakeSequence(this);
    seq.Call([&burst] { burst.SetActive(true); })
        .Append(m_tweens->To(this, 0, kHeight, kSeconds, rise))
        .Join(m_tweens->To(this, 1, 0, kSeconds, [this](float alpha) { pointBurst->alpha = alpha; })
                  .SetEase(Ease::Linear))
        .Keep()
        .Stop();
}

// ---- Orders

void TuskholdMain::OnObjectClicked(TuskholdSelectable& object) {
    using Type = TuskholdSelectableType;
    // Comes first, so that the main menu is what remains when the method returns early or the
    // object has no menu of its own.
    ui->ShowMainMenu();
    TuskholdSelectable* before = std::exchange(m_selectedObject, nullptr);
    if (before) before->SetSelected(false);
    // Clicking the selected object again, or the ground, leaves nothing selected. With the hall
    // selected, a click on the hall only deselects it, and a click on the hero moves the selection
    // to him.
    if (&object == before || object.type == Type::Ground) return;
    m_selectedObject = &object;
    object.SetSelected(true);
    ShowMenuOf(object);
}

// False as well when the scene has no script.
bool TuskholdMain::IsScriptPlaying() const { return m_script && m_script->IsPlaying(); }

void TuskholdMain::ShowMenuOf(const TuskholdSelectable& object) {
    using Type = TuskholdSelectableType;
    switch (object.type) {
        case Type::GreatHall:
            return ui->ShowRecruitMenu();
        case Type::Factory:
            if (object.GetObject().Get<TuskholdFactory>()) ui->ShowCraftMenu();    // not all make boots
            return;
        case Type::Miner:
            return ui->ShowMinerMenu();
        case Type::Porter:
            return ui->ShowPorterMenu();
        case Type::Hero:
            return ui->ShowHeroMenu();
        case Type::ConstructionSite:
            return ui->ShowCSMenu();
        default:
            return;    // the main menu stays
    }
}

// Without a selection, or with a building selected, the order is dropped; only units can carry one
// out.
void TuskholdMain::OnActionClicked(TuskholdSelectable& target) {
    if (!m_selectedObject) return;
    if (TuskholdUnit* unit = m_selectedObject->GetObject().Get<TuskholdUnit>()) unit->DoAction(target);
}

Vec3 TuskholdMain::GroundUnder(Vec2 pixel) const { return rig->ScreenToWorldPosition(pixel); }

// ---- Coins

void TuskholdMain::SetCoins(int coins) {
    // Number and menu are changed together here, so they can't drift apart.
    m_coins = coins;
    ui->SetCoins(coins);
}

// Porters call this through the callback from SpawnPorter. A second payment within the second
// starts the sign over.
void TuskholdMain::PayForOre() {
    SetCoins(m_coins + oreValue);
    seq.Restart();
}

// Called by the factory at the start of Craft, even if no new pair is begun.
void TuskholdMain::CraftStarted() { Pay(itemValue); }

void TuskholdMain::BuildGreatHall() {
    Build(greatHallCS, greatHall->GetObject());
    Pay(greathallValue);
}

void TuskholdMain::BuildFactory() {
    if (factoryHall) Build(factoryCS, *factoryHall);
    Pay(factoryValue);
}

// If the scene has a construction site, only that appears, and the hall follows when the site is
// finished. Otherwise the hall stands there at once.
void TuskholdMain::Build(TuskholdCS* site, Object& hall) {
    (site ? site->GetObject() : hall).SetActive(true);
}

// Clones the original and switches the clone on, as the original may be hidden in the scene.
template <class Unit>
Unit* TuskholdMain::Spawn(const Unit& original) {
    Unit* unit = m_nodeFiles->Clone(original);
    unit->GetObject().SetActive(true);
    return unit;
}

TuskholdMiner* TuskholdMain::SpawnMiner() {
    Pay(minerValue);
    m_miners.push_back(Spawn(*miner));
    m_miners.back()->Init();
    return m_miners.back();
}

// Pays, clones and initialises, in this order. The porter needs to know the great hall and how to
// report delivered ore, so he must not be given orders before Init. New units go to the end of the
// list, which keeps them in the order of hiring.
TuskholdPorter* TuskholdMain::SpawnPorter() {
    Pay(porterValue);
    m_porters.push_back(Spawn(*porter));
    m_porters.back()->Init(*greatHall, [this] { PayForOre(); });
    return m_porters.back();
}

// ---- Played with the mouse

void TuskholdMain::LetPlay() {
    // Hands the menu the same prices that are charged later.
    ui->Enable({.greatHall = greathallValue,
                .factory = factoryValue,
                .miner = minerValue,
                .porter = porterValue,
                .boots = itemValue});
    const auto listen = [this](BaseButton* button, std::function<void()> deed) {
        m_subscriptions.Listen(button->onClick, std::move(deed));
    };
    listen(ui->buildGHbutton, [this] {
        ui->buildGHbutton->SetInteractable(false);    // there is one place for it
        BuildGreatHall();
    });
    listen(ui->buildFactoryButton, [this] {
        ui->buildFactoryButton->SetInteractable(false);
        BuildFactory();
    });
    listen(ui->spawnMinerButton, [this] { SpawnMinerVoid(); });
    listen(ui->spawnPorterButton, [this] { SpawnPorterVoid(); });
    // Counts on a selected factory that makes boots, the one case in which ShowMenuOf brings up
    // the crafting menu.
    listen(ui->craftBootsButton, [this] { m_selectedObject->GetObject().Get<TuskholdFactory>()->Craft(); });
    listen(ui->startMiningButton, [this] { SendToNearestMine(); });
    listen(ui->startShippingButton, [this] { SendToNearestMine(); });
}

// Unlike a script, which picks a place for each newcomer, the buttons send all miners to one point
// and all porters to another.
void TuskholdMain::SpawnMinerVoid() { SpawnMiner()->GoToTarget(basePoint->Position()); }
void TuskholdMain::SpawnPorterVoid() { SpawnPorter()->GoToTarget(porterBasePoint->Position()); }

// Compares straight distances from the selected unit, which has to exist: with mines 3 and 7 away
// it goes to the first. Of two equally near, the one listed earlier wins. The order then takes the
// same way as a click on that mine.
void TuskholdMain::SendToNearestMine() {
    const Vec3 from = m_selectedObject->GetObject().Position();
    const std::vector<TuskholdMine*> mines = GetObject().AllBelow<TuskholdMine>();
    const auto nearest = std::ranges::min_element(mines, {}, [&](const TuskholdMine* mine) {
        return glm::distance(from, mine->GetObject().Position());
    });
    // Without any mine the search yields the end of the list, and nobody moves.
    if (nearest != mines.end()) OnActionClicked(Selectable(**nearest));
}

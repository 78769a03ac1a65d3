/*
 * Brings up a whole game for a test: the clock is settled first, then the startup stages run, and
 * a new campaign is begun last if one is wanted. Give and Held go straight to the inventory. The
 * helpers that open skills or build mines leave out the player's own path, so both end by setting
 * the tutorial step anew.
 */
#include "economy/Camp.h"

#include "core/SimulationController.h"
#include "core/TimeProvider.h"
#include "data/InventoryDomainController.h"
#include "economy/camp/GameState.h"
#include "economy/mines/MineDomainController.h"
#include "liveops/tutorial/TutorialDomainController.h"
#include "progression/trees/BuildTreeDomainController.h"
#include "services/online/ServerTimeSyncService.h"
#include "startup/Stages.h"

#include <stdexcept>

Camp::Camp(Start start, Clock time, int64_t utcMicroseconds) : TestGame(utcMicroseconds) {
    if (time == Clock::Synced) {
        Get<TimeProvider>().SetServerTimeOffset({}, true);
    } else if (time == Clock::Offline) {
        // The address is this machine's own, at a port where normally nobody answers, so the
        // request fails without needing a network.
        folders.WriteUserFile("settings.json", R"({"timeServer": "http://127.0.0.1:1"})");
        Get<ServerTimeSyncService>().Initialize([](bool) {});
    }
    const std::string error = Stages::RunAll(GetServices());
    // An error from the stages ends the constructor, so no test goes on with half a game.
    if (!error.empty()) throw std::runtime_error(error);
    if (start == Start::NewGame) Get<GameState>().InitNewDefaultCampaign();
}

void Camp::Give(CurrencyType type, const BigAmount& amount) {
    Get<InventoryDomainController>().AddCurrency(type, amount);
}
void Camp::Give(ItemType type, float quantity) { Get<InventoryDomainController>().AddItem(type, quantity); }
BigAmount Camp::Held(CurrencyType type) { return Get<InventoryDomainController>().GetCurrencyQuantity(type); }
float Camp::Held(ItemType type) { return Get<InventoryDomainController>().GetItemQuantity(type); }

void Camp::OpenEverything() {
    auto& tree = Get<BuildTreeDomainController>();
    for (SkillNode* node : tree.Skills())
        if (Skill* skill = node->AsSkill()) tree.UnlockSkill(*skill);
    PassTutorialSteps();
}

void Camp::BuildMines(int count, int level) {
    auto& mines = Get<MineDomainController>();
    for (int id = 1; id <= count; ++id) {
        mines.AddMine(id);
        for (const MineStat stat : {MineStat::MiningRate, MineStat::ShippingSpeed, MineStat::LoadCapacity})
            mines.GetMine(id)->SetLevel(stat, level);
    }
    PassTutorialSteps();
}

void Camp::PassTutorialSteps() {
    auto& tutorial = Get<TutorialDomainController>();
    // Hands the setter the step that is current already: it is called for its effect, not for a
    // new number.
    tutorial.SetCurrentStep(tutorial.CurrentStepIndex());
}

void Camp::Simulate(float seconds) { Get<SimulationController>().FastForwardUnclamped(seconds); }

void Wait(Camp& camp, double seconds) {
    camp.clock.Advance(seconds);
    camp.Run(10, 1);
}

#pragma once

#include "core/CampaignType.h"
#include "core/ManagerKinds.h"
#include "core/Timer.h"
#include "engine/base/Event.h"
#include "engine/base/Services.h"
#include "progression/chests/Lootbox.h"

#include <memory>
#include <optional>
#include <span>
#include <vector>

class CampaignDomainController;
class GameConstants;
class GameDataDomainController;
class GameState;
class InventoryDomainController;
class Manager20DomainController;
class ManagerDomainController;
class ManagerInventory;
class MineDomainController;
class Random;
class TelemetryDispatch;
class TimeProvider;
class ValorGeneratorDomainController;
struct GameVariant;
struct ManagerDefinition;

// Chests: what they cost, when one is free, and what is in them. Opening one only says what it holds: who
// asked for it has it granted in the same step.
class LootboxDomainController {
public:
    void Initialize();
    void Reset();    // the two free chests are there at once

    const std::vector<Lootbox>& Manager20Lootboxes() const { return m_manager20Lootboxes; }
    const Lootbox* GetLootbox(int id) const;    // none if there is no such chest

    // Two chests now and then: one for nothing, one for an ad. Both come back six hours after the free one
    // was taken.
    bool FreeChestAvailable() const { return !m_freeChestClaimed; }
    bool AdChestAvailable() const { return !m_adChestClaimed; }
    TimeSpan FreeChestResetIn() const { return m_freeChest.TimeLeft(); }
    DateTime FreeChestResetDateTime() const { return m_freeChest.EndTime(); }    // UTC; now if nobody waits
    const Lootbox& FreeLootbox() const;    // what the free one holds: beginners get a chest of their own
    std::optional<LootboxUnboxedContent> OpenFreeLootbox();    // none if it is taken already, like the next
    std::optional<LootboxUnboxedContent> OpenAdLootbox();
    // None, and nothing changes, without enough gems.
    std::optional<LootboxUnboxedContent> BuyLootbox(const Lootbox& lootbox);

    // A reward. The n-th new chief of each rarity is always the same one; later the cards are drawn.
    LootboxUnboxedContent GetLootboxContent(const Lootbox& lootbox);
    LootboxUnboxedContent GetLootboxContent(CampaignType campaign, const Lootbox& lootbox);
    std::vector<LootboxUnboxedContent> GetLootboxContent(CampaignType campaign,
                                                         std::span<const int> lootboxIds);

    // Cards and valor, to the campaign that is played, or into what is saved of one that rests.
    void Grant(const LootboxUnboxedContent& content);
    void Grant(const LootboxUnboxedContent& content, CampaignType campaign);
    std::shared_ptr<const ManagerInventory> ChiefsOf(CampaignType campaign) const;    // as they are now

    // By whoever shows opened chests to the player: tasks count them.
    void NotifyChestsOpened(int count) { onChestsOpened.Raise(count); }
    Event<int> onChestsOpened;

    // For loading.
    Timer& FreeChest() { return m_freeChest; }    // runs while it is taken
    void SetFreeClaimed(bool isClaimed) { m_freeChestClaimed = isClaimed; }
    void SetAdClaimed(bool isClaimed) { m_adChestClaimed = isClaimed; }

    // Chests of the old kind. None is offered any more.
    const std::vector<LootboxBasic>& ManagerLootboxes() const { return m_managerLootboxes; }
    bool OpenLootbox(const LootboxBasic& lootbox);    // false without enough gems

private:
    using Candidates = std::vector<const ManagerDefinition*>;

    std::shared_ptr<ManagerInventory> LoadChiefs(CampaignType campaign) const;    // of one that rests
    Candidates GetEligible(CampaignType campaign) const;
    void DrawCards(CampaignType campaign, const Lootbox::Cards& cards, ManagerRarity rarity,
                   LootboxUnboxedContent& content);
    std::vector<int> GenerateEachCardCount(int total, int parts);
    void GetNewManagerIds(Candidates candidates, std::vector<int> owned, std::span<const int> parts,
                          LootboxUnboxedContent& content);

    Services& m_services = Services::Current();
    Injected<GameDataDomainController> m_gameDataDC;
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<ManagerDomainController> m_managerDC;
    Injected<Manager20DomainController> m_manager20DC;
    Injected<CampaignDomainController> m_campaignDC;
    Injected<GameState> m_gameState;
    Injected<TelemetryDispatch> m_telemetry;
    Injected<TimeProvider> m_timeProvider;
    Injected<GameConstants> m_gameConstants;
    Injected<GameVariant> m_variant;
    Injected<MineDomainController> m_mineDC;
    Injected<ValorGeneratorDomainController> m_valorGeneratorDC;
    Injected<Random> m_random;

    std::vector<Lootbox> m_manager20Lootboxes;
    std::vector<LootboxBasic> m_managerLootboxes;
    bool m_freeChestClaimed = false, m_adChestClaimed = false;

    Timer m_freeChest{[this] { Reset(); }};
};

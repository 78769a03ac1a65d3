/*
 * Keeps one producer per type, advances them all on each simulation step, and passes their events
 * on as events of its own. It also collects, per campaign, the recipes that were ever unlocked.
 * Initialize hooks into the simulation and then calls Reset, which puts a new producer in place
 * for both types. Restored producers take the same path through AddProducer, so the subscriptions
 * and the unlocked list follow whichever producer is current.
 */
#include "economy/production/ItemProductionDomainController.h"

#include "data/GameDataDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "economy/mines/MineDomainController.h"
#include "engine/base/Contains.h"

#include <algorithm>

void ItemProductionDomainController::Initialize() {
    m_simulationListener.callback = [this](TimeSpan, float deltaTime) {
        for (const auto& [type, producer] : m_itemProducers) producer->Update(deltaTime);
    };
    m_simulationController->RegisterListener(m_simulationListener);
    Reset();
}

void ItemProductionDomainController::Reset() {
    AddProducer(CreateProducer(ItemProducerType::Refinery));
    AddProducer(CreateProducer(ItemProducerType::Constructor));
}

ItemProducer* ItemProductionDomainController::GetProducer(ItemProducerType type) const {
    const std::unique_ptr<ItemProducer>* producer = m_itemProducers.Find(type);
    return producer ? producer->get() : nullptr;
}

std::unique_ptr<ItemProducer> ItemProductionDomainController::CreateProducer(ItemProducerType type) const {
    const ItemProducerDefinition* definition = m_gameDataDC->GetItemProducerDefinition(type);
    // A type without a definition gives null, which AddProducer ignores, so the producer already
    // held for that type stays.
    return definition ? m_services.Make<ItemProducer>(*definition) : nullptr;
}

void ItemProductionDomainController::AddProducer(std::unique_ptr<ItemProducer> producer) {
    if (!producer) return;
    // The reference stays good after the move below, because only the pointer changes hands and
    // not the object.
    ItemProducer& added = *producer;
    Subscriptions& subscriptions = m_subscriptions[added.Type()];
    // Listeners on the former producer of this type go while it still exists. It is destroyed only
    // when its map entry is overwritten below.
    subscriptions.Clear();
    subscriptions.Listen(added.onRecipeUnlocked, [this](ItemType type) { HandleRecipeUnlocked(type); });
    subscriptions.Listen(added.onSlotAdded, [this](ItemProducerType type) { onSlotAdded.Raise(type); });
    subscriptions.Listen(added.onProductionAdded, [this](ItemProducerType type, ItemType item) {
        onProductionAdded.Raise(type, item);
    });
    subscriptions.Listen(added.onProductionStarted, [this](ItemProducerType type, ItemType item) {
        onProductionStarted.Raise(type, item);
    });
    subscriptions.Listen(added.onProductionFinish, [this](ItemProducerType type, ItemType item, int count) {
        onProductionFinish.Raise(type, item, count);
    });
    m_itemProducers[added.Type()] = std::move(producer);
    // Recipes unlocked before the listeners were attached were never heard here, for example those
    // read from a save, so they are taken over now.
    UpdateAllTimeUnlockedRecipe(added.UnlockedRecipes());
}

bool ItemProductionDomainController::IsItemBeingProducedNow(ItemType type) const {
    return std::any_of(m_itemProducers.begin(), m_itemProducers.end(),
                       [type](const auto& entry) { return entry.second->IsItemBeingProducedNow(type); });
}

bool ItemProductionDomainController::IsUsedInProduction(ItemType type) const {
    return std::any_of(m_itemProducers.begin(), m_itemProducers.end(),
                       [type](const auto& entry) { return entry.second->IsUsedInProduction(type); });
}

std::vector<ItemType> ItemProductionDomainController::GetAllTimeUnlockedItems() const {
    const std::vector<ItemType>* items = m_allTimeUnlockedItems.Find(m_campaignDC->CurrentCampaignType());
    return items ? *items : std::vector<ItemType>();
}

void ItemProductionDomainController::UpdateAllTimeUnlockedRecipe(std::span<const ItemType> types) {
    for (const ItemType type : types) HandleRecipeUnlocked(type);
}

void ItemProductionDomainController::HandleRecipeUnlocked(ItemType type) {
    // Filed under the campaign that is current at the moment of the call. The first unlock of a
    // campaign creates its list, and the order is that of first unlocking.
    std::vector<ItemType>& known = m_allTimeUnlockedItems[m_campaignDC->CurrentCampaignType()];
    if (!Contains(known, type)) known.push_back(type);
}

/*
 * Collects what one producer's panel needs: whether boosters are open, the boost's state and an
 * entry for each slot.
 */
#include "screens/economy/production/ItemProducerRenderData.h"

#include "economy/production/ItemProductionDomainController.h"
#include "liveops/FeatureLockController.h"
#include "progression/trees/MapModifierController.h"

ItemProducerRenderData ItemProducerRenderData::Factory::Create(ItemProducerType type) const {
    const ItemProducer& producer = *m_productionDC->GetProducer(type);
    ItemProducerRenderData data;
    data.producerType = type;
    // Two separate locks guard the boosters, and both have to be open.
    data.boosterAvailable = m_featureLockController->IsFeatureUnlocked(LockableFeature::BoostersButton) &&
                            m_mapModifierController->IsFeatureUnlocked(MapFeature::Boosters);
    data.boosterData = m_boosterRenderDataFactory->CreateFactoryBoosterRenderData(type);
    // Free slots leave a null entry, so an index here stays the slot number. boosterData has to be
    // filled first, since its boostActive goes into each process.
    for (int slot = 0; slot < static_cast<int>(producer.GetSlots().size()); ++slot)
        data.productionProcessRenderData.push_back(m_processRenderDataFactory->Create(
            producer, slot, data.boosterData.boostActive, type == ItemProducerType::Refinery ? 0 : 1));
    data.newSlotAvailable = producer.IsNewSlotAvailable();
    return data;
}

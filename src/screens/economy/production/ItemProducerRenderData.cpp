#include "screens/economy/production/ItemProducerRenderData.h"

#include "economy/production/ItemProductionDomainController.h"
#include "liveops/tutorial/FeatureLockController.h"
#include "progression/trees/MapModifierController.h"

ItemProducerRenderData ItemProducerRenderData::Factory::Create(ItemProducerType type) const {
    const ItemProducer& producer = *m_productionDC->GetProducer(type);
    ItemProducerRenderData data;
    data.producerType = type;
    data.boosterAvailable = m_featureLockController->IsFeatureUnlocked(LockableFeature::BoostersButton) &&
                            m_mapModifierController->IsFeatureUnlocked(MapFeature::Boosters);
    data.boosterData = m_boosterRenderDataFactory->CreateFactoryBoosterRenderData(type);
    for (const auto& process : producer.GetSlots())
        data.productionProcessRenderData.push_back(
            process ? m_processRenderDataFactory->Create(*process, data.boosterData.boostActive,
                                                         type == ItemProducerType::Refinery ? 0 : 1)
                    : nullptr);
    data.newSlotAvailable = producer.IsNewSlotAvailable();
    if (data.newSlotAvailable) data.unlockSlotPrice = producer.SlotUnlockPrice();
    return data;
}

/*
 * Turns relic definitions into data a tile can show. The factory joins the definition with the
 * unlocked state from the relic domain and with the task that brings the relic, if there is one.
 * CreateVisible does this for one rarity.
 */
#include "screens/progression/relics/RelicRenderData.h"

#include "data/definitions/StatModifierHelper.h"
#include "engine/base/Log.h"
#include "progression/relics/AchievementsDomainController.h"
#include "progression/relics/RelicDomainController.h"

std::shared_ptr<RelicRenderData> RelicRenderData::Factory::Create(int relicId) const {
    if (const RelicDefinition* relic = m_relicDC->GetRelic(relicId)) return Create(*relic);
    LogError(this, "There is no relic {}", relicId);
    return nullptr;
}

std::shared_ptr<RelicRenderData> RelicRenderData::Factory::Create(const RelicDefinition& relic) const {
    auto data = std::make_shared<RelicRenderData>();
    data->imageKey = relic.iconKey;
    data->id = relic.id;
    data->rarityTier = relic.rarity;
    data->unlocked = m_relicDC->IsUnlocked(relic.id);
    data->nameKey = relic.name;
    data->propertyKey = StatModifierHelper::GetStatModDescription(relic.modType);
    data->value = relic.multiplier;
    data->descriptionKey = relic.description;

    const Task* deed = m_achievementDC->GetTaskByRelicId(relic.id);
    if (!deed) {
        // Without a task the relic keeps its own description, and the season text steps in where
        // that is empty.
        if (data->descriptionKey.empty()) data->descriptionKey = "#UI_RELICS_SEASON";
        return data;
    }
    data->descriptionKey = deed->DescriptionKey();
    data->descriptionParams = deed->DescriptionParams();
    // While the relic is locked, its first parameter also tells the progress: "3" done and a
    // parameter that reads "10" become "3/10". Once unlocked, the parameter stays as the task gave
    // it.
    if (!data->unlocked && !data->descriptionParams.empty())
        data->descriptionParams.front() =
            deed->Progress().ToText() + "/" + data->descriptionParams.front().Format("");
    return data;
}

RelicRenderData::List RelicRenderData::Factory::CreateVisible(RelicRarity rarity) const {
    List relics;
    for (const RelicDefinition& relic : m_relicDC->Relics())
        if (relic.rarity == rarity && m_relicDC->IsVisible(relic.id)) relics.push_back(Create(relic));
    return relics;
}

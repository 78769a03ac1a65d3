/*
 * Gathers what the season screen shows from the season, the inventory, the chests and the relics
 * into one SeasonRenderData. Texts and amounts are taken as they are now, while the countdowns and
 * the task lookup are functions that ask for the current season on each call. Rewards are filled
 * in tier by tier, because the relic pictures are derived from them.
 */
#include "screens/liveops/season/SeasonRenderData.h"

#include "core/GameConstants.h"
#include "core/NumberFormatUtil.h"
#include "data/InventoryDomainController.h"
#include "liveops/season/Season.h"
#include "liveops/season/SeasonDomainController.h"
#include "presentation/currency/UICurrencyItem.h"
#include "progression/chests/LootboxDomainController.h"
#include "progression/relics/RelicDomainController.h"

SeasonRenderData SeasonRenderData::Factory::Create() const {
    // There must be a season: the pointer is used unchecked.
    const Season& season = *m_seasonDC->CurrentSeason();
    SeasonRenderData data;
    data.seasonIndex = season.Id();
    data.seasonTitle = season.NameKey();

    // The season may end while its countdowns still stand there.
    const auto countdown = [seasons = m_seasonDC.get(), format = m_numberFormatUtil.get()](auto timeOf) {
        // Captures the two services as plain pointers and the getter by value, never the season
        // itself. The services must therefore outlive the timers that hold this function.
        return [=] {
            const Season* current = seasons->CurrentSeason();
            return current ? format->Format((current->*timeOf)()) : "";
        };
    };
    data.timeLeftTimerFunc = countdown(&Season::TimeLeft);
    // Left empty otherwise, by which the view knows to hide the countdown.
    if (season.NewTasksTomorrow()) data.nextTasksInTimerFunc = countdown(&Season::NextTasksIn);
    // Tasks are found by id each time, as a pointer kept in a tile would dangle once the season is
    // gone.
    const auto findTask = [seasons = m_seasonDC.get()](int id) -> const Task* {
        const Season* current = seasons->CurrentSeason();
        return current ? current->GetTask(id) : nullptr;
    };
    // The last argument is 2 for owners of the pass and 1 for others.
    for (const std::unique_ptr<Task>& task : season.Tasks())
        data.tasksRenderData.push_back(
            TaskRenderData::Factory::Create(*task, findTask, season.PassPurchased() ? 2 : 1));

    data.passRenderData =
        BattlePassRenderData::Factory::Create(season.GetRewardTable(), season.VictoryPoints());
    for (int i = 0; i < static_cast<int>(data.passRenderData.tiers.size()); ++i) {
        PassRewardTierRenderData& tier = data.passRenderData.tiers[i];
        // Both rewards must be in place before RelicImage looks at this tier. It adds an entry
        // even where there is no relic, which keeps relicImages in step with the tiers.
        tier.freeRewardRenderData.reward = season.FreeReward(i);
        tier.passRewardRenderData.reward = season.PassReward(i);
        data.relicImages.push_back(RelicImage(tier));
    }
    for (const CurrencyPack& pack : m_seasonDC->ShopPacks())
        data.shopPacks.push_back({PictureOf(pack), CountOf(pack), pack.price, pack.purchasesLeft});
    data.seasonPassTokens = m_inventoryDC->GetCurrencyQuantity(CurrencyType::SeasonPassToken);
    data.skillTreeTokens = m_inventoryDC->GetCurrencyQuantity(CurrencyType::SkillToken);
    data.debugEnabled = m_gameConstants->debugControlsEnabled;
    return data;
}

std::string SeasonRenderData::Factory::PictureOf(const CurrencyPack& pack) const {
    if (pack.type != CurrencyType::Undefined) return UICurrencyItem::PictureOf(pack.type);
    // For a chest the count is no amount but the id of the chest. An unknown id gives an empty
    // picture.
    const Lootbox* chest = m_lootboxDC->GetLootbox(static_cast<int>(pack.count.ToInt64()));
    return chest ? chest->imageName : "";
}

std::string SeasonRenderData::Factory::CountOf(const CurrencyPack& pack) const {
    if (pack.type == CurrencyType::Undefined) return "1";    // a chest: its count tells which one
    // The count is in minutes here but shown in hours: 90 becomes one and a half.
    if (pack.type == CurrencyType::ValorPerMinutes)
        return m_numberFormatUtil->FormatHoursOnly(TimeSpan::FromMinutes(pack.count.ToDouble()), "0.#");
    return pack.count.ToIdleString();
}

std::string SeasonRenderData::Factory::RelicImage(const PassRewardTierRenderData& tier) const {
    // The free slot is looked at first, so its relic wins if both have one. A slot with no reward,
    // another kind of reward or an unknown relic is passed over.
    for (const PassRewardRenderData* slot : {&tier.freeRewardRenderData, &tier.passRewardRenderData})
        if (const auto* reward = dynamic_cast<const RelicReward*>(slot->reward.get()))
            if (const RelicDefinition* relic = m_relicDC->GetRelic(reward->relicId)) return relic->iconKey;
    return "";
}

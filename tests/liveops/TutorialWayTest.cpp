/*
 * Plays the tutorial by following its own hints, to show that it can be finished even after the
 * player has done something else in between. Follow asks TutorialWay for the next link, Do turns
 * that link into the purchase, sale, delivery or production it points to, and then the camp
 * simulates some seconds. Without a link the camp just works on. A link that can't be carried out
 * ends the run with an exception, while a wait that doesn't end shows as a tutorial left
 * unfinished after 60 minutes.
 */
#include "liveops/tutorial/TutorialWay.h"

#include "data/InventoryDomainController.h"
#include "economy/Camp.h"
#include "economy/camp/CampaignDomainController.h"
#include "economy/mines/MineDomainController.h"
#include "economy/production/ItemProductionDomainController.h"
#include "economy/trade/OrderDomainController.h"
#include "liveops/tasks/ActionLinkEvents.h"
#include "liveops/tutorial/TutorialDomainController.h"
#include "progression/trees/BuildTreeDomainController.h"

#include <fmt/ranges.h>
#include <gtest/gtest.h>

#include <functional>

namespace {
// A camp whose player does whatever the way leads to, and else lets it work. Without screens an hour takes a
// moment.
class LedCamp : public Camp {
public:
    // The minutes count from the start of the camp, not from this call: Follow(12) and then
    // Follow(60) play 48 more. Follow(0) does nothing on a new camp.
    void Follow(double minutes) {
        constexpr float kTap = 7, kWait = 10;    // seconds
        while (m_minutes < minutes && !Get<TutorialDomainController>().TutorialCompleted()) {
            const std::optional<ActionLink> way = Get<TutorialWay>().Next();
            // A hint that the camp refuses is an error of the way, so it stops the run at once and
            // names the elements of the link. Otherwise the loop would repeat it until time ran
            // out.
            if (way && !Do(*way))
                throw std::runtime_error(fmt::format("{}", fmt::join(way->viewElementName, " ")));
            Simulate(way ? kTap : kWait);
            m_minutes += (way ? kTap : kWait) / 60;
        }
    }

    ItemProducer& Producer(ItemProducerType type) {
        return *Get<ItemProductionDomainController>().GetProducer(type);
    }
    void SetToWork(ItemProducerType type, ItemType item) {    // in a further slot
        ItemProducer& producer = Producer(type);
        // Both prices are read and given before the slot is bought. AddSlot then makes the new
        // slot the last one, so with two slots the item goes to index 1.
        Give(CurrencyType::Coins, producer.SlotUnlockPrice() + producer.GetItemRecipe(item)->unlockCost);
        ASSERT_TRUE(producer.AddSlot());
        if (!producer.IsItemRecipeUnlocked(item)) producer.UnlockRecepie(item);
        producer.CreatePocess(item, static_cast<int>(producer.GetSlots().size()) - 1);
    }
    void SellByItself(ItemType type) { Get<InventoryDomainController>().SetAutoSell(type, true); }

private:
    // What an element is about: "Iron" for "ITEM:Iron"; nothing if there is no such element.
    static std::string Find(const ActionLink& way, const std::string& kind) {
        // The first element with the kind decides, and all that follows the colon is returned. For
        // "ITEM:Iron" the kind has 4 letters, so the text starts at 5.
        for (const std::string& element : way.viewElementName)
            if (const size_t at = element.find(kind + ":"); at != std::string::npos)
                return element.substr(at + kind.size() + 1);
        return "";
    }
    static ItemType FindItem(const ActionLink& way, const std::string& kind) {
        return EnumFromName<ItemType>(Find(way, kind)).value_or(ItemType::Undefined);
    }

    bool Do(const ActionLink& way) {
        // A link without a map object is answered by raising the event that its execution would
        // raise. The result counts as done.
        if (!way.mapObjectId) return Get<ActionLinkEvents>().onTaskActionLinkExecutionStart.Raise(), true;
        switch (way.mapObjectId->type) {
            case MapObjectType::Mine:
                return Buy(way);
            case MapObjectType::Bonfire: {
                auto& plans = Get<BuildTreeDomainController>();
                // Only the text before the first dot is the cell; without a dot, all of it is. The
                // cell must be a valid coordinate with a skill on it, as neither is checked here.
                const std::string cell = Find(way, "SKILL_ID");
                return plans.PurchaseSkill(
                    *plans.GetSkill(*HexCoord::Parse(cell.substr(0, cell.find('.'))))->AsSkill());
            }
            case MapObjectType::Storage:
                return Sell(way);
            case MapObjectType::ChapterObject:
                return Deliver(Find(way, "ORDER"));
            default:
                // Every other map object is taken for the constructor, so a new kind of object in
                // a link needs a case of its own.
                return Make(way, Producer(way.mapObjectId->type == MapObjectType::Refinery
                                              ? ItemProducerType::Refinery
                                              : ItemProducerType::Constructor));
        }
    }

    bool Buy(const ActionLink& way) {
        auto& mines = Get<MineDomainController>();
        const int id = way.mapObjectId->id;
        if (way.viewElementName.empty()) return mines.BuildMine(id);
        // The link is compared with the ones that LinkToUpgrade makes for the same mine, so no
        // element names are repeated here. A link that fits none of the three is refused, which
        // ends Follow.
        for (const MineStat stat : {MineStat::MiningRate, MineStat::ShippingSpeed, MineStat::LoadCapacity})
            if (way.viewElementName == LinkToUpgrade(id, stat).viewElementName)
                return mines.Upgrade(*mines.GetMine(id), stat);
        return false;
    }

    bool Sell(const ActionLink& way) {
        auto& inventory = Get<InventoryDomainController>();
        const ItemType type = FindItem(way, "ITEM");
        // The last element tells whether the link means the switch or the sale. The switch is
        // turned over, so the same link can turn selling on or off.
        if (way.viewElementName.back() == "m_sellWidget.m_autoSellToggle") {
            inventory.SetAutoSell(type, !inventory.IsAutoEnabled(type));
            return true;
        }
        // Being led to sell what isn't there counts as a failure, not as a sale of nothing.
        if (!inventory.Has(type, 1)) return false;
        inventory.SellAll(type);
        return true;
    }

    bool Deliver(const std::string& id) {
        // A link to the chapter object without an order means moving on to the next area.
        // Otherwise the text is the order's place among the area orders, counted from 0.
        if (id.empty())
            return Get<CampaignDomainController>().CurrentCampaign().GoToNextAreaWithoutReset(), true;
        auto& orders = Get<OrderDomainController>();
        orders.UpdateReward();
        return orders.Deliver(orders.Orders(OrderType::Area).at(std::stoul(id)));
    }

    bool Make(const ActionLink& way, ItemProducer& producer) {
        // Stopping comes first, since such a link asks for a slot to be emptied and needs no
        // recipe.
        if (const std::string slot = Find(way, "STOP"); !slot.empty())
            return producer.DestroyProcess(std::stoi(slot)), true;
        const ItemType type = FindItem(way, "RECIPE");
        // Unlocking takes a tap of its own; production starts with a later link. That link must
        // name its slot, or stoi throws.
        if (!producer.IsItemRecipeUnlocked(type)) return producer.UnlockRecepie(type);
        producer.CreatePocess(type, std::stoi(Find(way, "SLOT")));
        return true;
    }

    // Kept between calls of Follow, so that the deed and the end are measured on one time line.
    double m_minutes = 0;
};
}    // namespace

// Nobody is led into a wait without end, whatever they have done by themselves on the way.
TEST(TutorialWay, LeadsTheCuriousToChapterTwoAsWell) {
    using enum ItemProducerType;
    struct Case {
        const char* deed;
        double minutes;    // after which it is done
        std::function<void(LedCamp&)> act;
    };
    const Case cases[] = {
        {"nothing", 0, [](LedCamp&) {}},
        {"nails, which eat iron", 12, [](LedCamp& camp) { camp.SetToWork(Constructor, ItemType::IronNail); }},
        {"hammers, which eat nails", 16,
         [](LedCamp& camp) { camp.SetToWork(Constructor, ItemType::Hammer); }},
        {"bars of the ore that is ordered", 10,
         [](LedCamp& camp) { camp.SetToWork(Refinery, ItemType::LeadBar); }},
        {"ore sold by itself", 10, [](LedCamp& camp) { camp.SellByItself(ItemType::Aluminum); }},
        {"bars sold by themselves", 10, [](LedCamp& camp) { camp.SellByItself(ItemType::IronBar); }},
        {"ordered goods sold by themselves", 10, [](LedCamp& camp) { camp.SellByItself(ItemType::Hammer); }},
        {"all coins for porters' speed", 20,
         [](LedCamp& camp) {
             // Buys for each mine in turn until Upgrade refuses, which leaves the tutorial to go
             // on with what little is left.
             auto& mines = camp.Get<MineDomainController>();
             for (const int id : mines.GetUnlockedMinesIds())
                 while (mines.Upgrade(*mines.GetMine(id), MineStat::ShippingSpeed)) {
                 }
         }},
    };
    for (const Case& each : cases) {
        // Each deed gets a new camp, since steps, stock and minutes would carry over. With the
        // nails at 12 minutes, 48 remain to finish.
        LedCamp camp;
        camp.Follow(each.minutes);
        each.act(camp);
        camp.Follow(60);
        const auto& tutorial = camp.Get<TutorialDomainController>();
        EXPECT_TRUE(tutorial.TutorialCompleted()) << each.deed << ": step " << tutorial.CurrentStepIndex();
    }
}

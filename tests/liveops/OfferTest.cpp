/*
 * Follows offers through purchases, days, travels and events, and checks which of them are open at
 * each point. Purchases go straight to the shop controller as successful, and the offers are then
 * read back from their own controller or from the timed events that carry them. Time moves by
 * Wait, also with zero seconds where the offers just have to catch up with a change. Where a test
 * moves the bare clock instead, it wants the state in which nothing has been updated yet.
 */
#include "core/SessionPrefs.h"
#include "economy/Camp.h"
#include "economy/camp/BuildingsDomainController.h"
#include "economy/camp/GameState.h"
#include "economy/mines/MineDomainController.h"
#include "liveops/events/TimedEventsController.h"
#include "liveops/offers/OffersDomainController.h"
#include "liveops/shop/ShopDomainController.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace {
std::vector<OfferType> Open(Camp& camp) {
    std::vector<OfferType> types;
    for (const OfferDefinition* offer : camp.Get<OffersDomainController>().GetActiveOffers())
        types.push_back(offer->type);
    return types;
}
bool IsOfferOpen(Camp& camp, OfferType type) { return std::ranges::count(Open(camp), type) > 0; }

// Takes the first open offer in the enum range from BoostersMine to BoostersCombo, so the booster
// types have to stay together there. Undefined means that none is open.
OfferType OpenBoosters(Camp& camp) {
    for (const OfferType type : Open(camp))
        if (type >= OfferType::BoostersMine && type <= OfferType::BoostersCombo) return type;
    return OfferType::Undefined;
}
}    // namespace

TEST(Offers, AreWhatThePlayerDoesntHaveYet) {
    Camp camp;    // on a Thursday
    auto& shop = camp.Get<ShopDomainController>();
    using enum OfferType;
    EXPECT_TRUE(IsOfferOpen(camp, NoAds));
    EXPECT_TRUE(IsOfferOpen(camp, BuildingTower));
    EXPECT_FALSE(IsOfferOpen(camp, BuildingThrone)) << "first the smaller ones";
    shop.HandleInAppPurchaseSuccess(InAppId::TowerOfferSale, false);
    EXPECT_FALSE(IsOfferOpen(camp, BuildingTower));
    shop.HandleInAppPurchaseSuccess(InAppId::Altar, false);    // from the shop
    // No time has to pass, but the altar was bought as a plain shop product and not through its
    // offer, so the offers get a round to notice it.
    Wait(camp, 0);
    EXPECT_FALSE(IsOfferOpen(camp, BuildingAltar));
    // The throne waited for the smaller buildings. The tower and the altar are both owned now.
    EXPECT_TRUE(IsOfferOpen(camp, BuildingThrone));

    // One a day of the three big ones, and none of them twice.
    std::vector<OfferType> bought;
    // The list just sets the number of rounds. What is bought is the offer on show, since the test
    // leaves the order open, and the next one must be on show right after the purchase.
    for (const InAppId product : {InAppId::TradeHallOffer, InAppId::BarrackOffer, InAppId::CauldronOffer}) {
        const auto open = camp.Get<OffersDomainController>().GetActiveOffersToShowOnGameStart();
        EXPECT_EQ(open.size(), 1u);
        bought.push_back(open.front());
        shop.HandleInAppPurchaseSuccess(camp.Get<OffersDomainController>().GetOffer(open.front())->inAppId,
                                        false);
        (void)product;
    }
    // Sorting makes the order of purchase irrelevant, and the expected list has to be written in
    // enum order.
    std::ranges::sort(bought);
    EXPECT_EQ(bought, (std::vector{BuildingBarracks, BuildingTradeHall, BuildingCauldron}));
    EXPECT_FALSE(camp.Get<OffersDomainController>().HasActiveOffersToShowOnGameStart());

    Wait(camp, 3 * kDay);    // Sunday
    EXPECT_EQ(camp.Get<OffersDomainController>().GetActiveOffersToShowOnGameStart(),
              std::vector{BuildingMinerStatue});
    shop.HandleInAppPurchaseSuccess(InAppId::NoAds, false);
    EXPECT_FALSE(IsOfferOpen(camp, NoAds));
}

TEST(Offers, GreetOnceWhereverThePlayerTravels) {
    Camp camp;
    Wait(camp, 3 * kDay);    // Sunday
    auto& offers = camp.Get<OffersDomainController>();
    std::vector<OfferType> greetings;
    // Greetings are taken before each switch, so the three rounds happen in the starting camp, at
    // the cliffs and back in the main camp. An offer known in both places could be repeated in the
    // third round.
    for (const CampaignType where : {CampaignType::Cliffs, CampaignType::Main, CampaignType::Cliffs}) {
        while (const std::optional<OfferType> offer = offers.TakeGreeting()) greetings.push_back(*offer);
        ASSERT_EQ(camp.Get<GameState>().SwitchCampaign(where), "");
    }
    ASSERT_FALSE(greetings.empty());
    // adjacent_find compares neighbours, so duplicates have to be brought together first.
    std::ranges::sort(greetings);
    EXPECT_EQ(std::ranges::adjacent_find(greetings), greetings.end());
}

TEST(Offers, OfBoostersChangeDailyAndComeOncePerCamp) {
    Camp camp;
    const OfferType first = OpenBoosters(camp);
    ASSERT_NE(first, OfferType::Undefined);
    auto& offers = camp.Get<OffersDomainController>();
    // Boosters bought late in the day have less than a full day left, because the offer ends at
    // local midnight, as the next check shows.
    EXPECT_LE(*offers.GetTimeLeft(first), TimeSpan::FromDays(1));
    EXPECT_EQ(camp.Get<TimedEventsController>().GetEndTime(EnumName(first))->ToLocal().TimeOfDay(),
              TimeSpan());
    // Moves the clock one second past the end without a Wait, so the offer is over but still in
    // place. Its time left must then be zero and not negative.
    camp.clock.Advance(offers.GetTimeLeft(first)->TotalSeconds() + 1);
    EXPECT_EQ(offers.GetTimeLeft(first), TimeSpan()) << "nobody has noticed yet";
    // A purchase that arrives after the end still counts: two days later no other booster offer
    // has opened.
    camp.Get<ShopDomainController>().HandleInAppPurchaseSuccess(offers.GetOffer(first)->inAppId, false);
    Wait(camp, 2 * kDay);
    EXPECT_EQ(OpenBoosters(camp), OfferType::Undefined);
    camp.Get<SessionPrefs>().Reset();    // the camp was sold
    Wait(camp, 0);
    EXPECT_NE(OpenBoosters(camp), OfferType::Undefined);
}

TEST(Offers, OfAnEventMoveOnWithItsMines) {
    Camp camp;
    using enum OfferType;
    camp.Get<TimedEventsController>().ForceStop("Cliffs");
    Wait(camp, 0);    // they open again, now that there are offers
    ASSERT_EQ(camp.Get<GameState>().SwitchCampaign(CampaignType::Cliffs), "");
    auto& shop = camp.Get<ShopDomainController>();
    // Adds the mine directly, without paying for it, and lets the offers react before the next
    // check.
    const auto build = [&](int mine) {
        camp.Get<MineDomainController>().AddMine(mine);
        Wait(camp, 0);
    };
    EXPECT_TRUE(IsOfferOpen(camp, RedRockStarterPack));
    EXPECT_FALSE(IsOfferOpen(camp, BuildingTower)) << "that stands at home";
    EXPECT_FALSE(IsOfferOpen(camp, RedRockPack01));
    // Mine 3 brings the first pack, mine 4 the second and mine 6 the fourth, while the third
    // follows the purchase of the second.
    build(3);
    EXPECT_TRUE(IsOfferOpen(camp, RedRockPack01));
    ASSERT_EQ(camp.Get<GameState>().SwitchCampaign(CampaignType::Main), "");
    camp.BuildMines(8, 0);
    Wait(camp, 0);
    ASSERT_EQ(camp.Get<GameState>().SwitchCampaign(CampaignType::Cliffs), "");
    EXPECT_TRUE(IsOfferOpen(camp, RedRockPack01)) << "the mines at home open no packs";
    build(4);
    EXPECT_TRUE(IsOfferOpen(camp, RedRockPack02));
    // Both balances are read before the purchase, so the checks measure the 200 of each that the
    // pack pays.
    const BigAmount tokens = camp.Held(CurrencyType::SpinToken), gems = camp.Held(CurrencyType::Premium);
    shop.HandleInAppPurchaseSuccess(InAppId::RedRockPack02, false);
    EXPECT_EQ(camp.Held(CurrencyType::SpinToken), tokens + 200);
    EXPECT_EQ(camp.Held(CurrencyType::Premium), gems + 200);
    // No Wait is needed here: the purchase itself moves the offers on.
    EXPECT_TRUE(IsOfferOpen(camp, RedRockPack03));
    build(6);
    EXPECT_TRUE(IsOfferOpen(camp, RedRockPack04));
    shop.HandleInAppPurchaseSuccess(InAppId::RedRockPack04, false);
    shop.HandleInAppPurchaseSuccess(InAppId::RedRockPack05, false);
    // The first and third packs were not bought in this test, yet they close as well once the
    // fifth is.
    for (const OfferType pack : {RedRockPack01, RedRockPack02, RedRockPack03, RedRockPack04, RedRockPack05})
        EXPECT_FALSE(IsOfferOpen(camp, pack)) << "that was the last one";

    ASSERT_EQ(camp.Get<GameState>().SwitchCampaign(CampaignType::Main), "");
    EXPECT_FALSE(IsOfferOpen(camp, RedRockStarterPack));
}

TEST(Offers, OfAnEventBeginAnewWithTheNextOne) {
    Camp camp;
    using enum OfferType;
    auto& events = camp.Get<TimedEventsController>();
    // Asks the timed events by the name of the offer. This works from both camps, whereas the list
    // of active offers depends on where the player is.
    const auto isOpen = [&](OfferType type) { return events.IsOpen(EnumName(type)); };
    events.ForceStop("Cliffs");
    Wait(camp, 0);    // they open again, now that there are offers
    ASSERT_EQ(camp.Get<GameState>().SwitchCampaign(CampaignType::Cliffs), "");
    camp.Give(CurrencyType::VictoryPoint, 1e12);    // claimed late
    camp.Get<MineDomainController>().AddMine(3);
    Wait(camp, 0);
    EXPECT_TRUE(isOpen(RedRockPack01));
    ASSERT_EQ(camp.Get<GameState>().SwitchCampaign(CampaignType::Main), "");
    // The pack outlasts the journey home and 30 hours there. Five hours more, 35 in all, bring the
    // next event.
    Wait(camp, 30 * kHour);
    EXPECT_TRUE(isOpen(RedRockPack01));
    ASSERT_EQ(camp.Get<GameState>().SwitchCampaign(CampaignType::Cliffs), "");
    Wait(camp, 5 * kHour);    // the rocks have begun
    // Adds no time. It is one more round for the offers after the events have changed.
    Wait(camp, 0);
    // The starter pack is on sale again for the new event, but the pack earned with mine 3 of the
    // old one has to be gone.
    EXPECT_TRUE(isOpen(RedRockStarterPack));
    EXPECT_FALSE(isOpen(RedRockPack01)) << "the mines are those of the cliffs";
}

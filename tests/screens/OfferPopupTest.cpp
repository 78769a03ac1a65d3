/*
 * Opens offers as popups and follows them to their end: leafed through, bought, run out, or
 * reached from an ad. The fixture asks OfferControllerProvider for an offer and counts in closed
 * how often the provider reports that it is over. Other code waits for that report, so the tests
 * check that it comes once per opening, even when there was nothing to show. The last tests turn
 * to AdController and check what buying freedom from ads does to an ad that is already open.
 */
#include "liveops/events/TimedEventsController.h"
#include "liveops/offers/OffersDomainController.h"
#include "presentation/Screens.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"
#include "screens/economy/ad/AdController.h"
#include "screens/liveops/offers/OfferControllerProvider.h"
#include "screens/liveops/offers/OfferView.h"
#include "services/ads/AdDomainController.h"

#include <algorithm>
#include <set>

namespace {
class OfferPopups : public testing::Test {
protected:
    // Written in the constructor, before a test asks the game for any controller, so that the
    // setting is in place when the store is first needed.
    OfferPopups() { game.folders.WriteUserFile("settings.json", R"({"store": "free"})"); }
    void Open(OfferType type) {
        // The callback counts instead of setting a flag, so a report that comes twice is noticed.
        game.Get<OfferControllerProvider>().InitOfferController(type, [this] { ++closed; });
        game.Run(1, 0.05);
    }
    void Tap(std::string_view button) {
        // The button is sought in the view that has the focus now. After leafing that may be
        // another popup, so no view is kept from one tap to the next.
        game.Tap(*Shown()->GetChildObjectByName(button)->Get<BaseButton>());
        game.Run(1, 0.05);
    }
    // Gives null when the focus lies on a view of another kind or on none, so a test that isn't
    // sure of a popup has to check it first.
    OfferView* Shown() { return CastTo<OfferView>(game.Get<ViewController>().GetFocusView()); }
    // Counts all offer views, not just the one in focus, to catch a popup that was left behind
    // below another.
    int LiveCount() {
        return static_cast<int>(std::ranges::count_if(game.Get<ViewController>().Views(), [](View* view) {
            return CastTo<OfferView>(view) != nullptr;
        }));
    }

    Screens game;
    int closed = 0;
};
}    // namespace

// The camp waits for that one word before it gives the screen to the player.
TEST_F(OfferPopups, TellOnceThatThePlayerHasLeafedEnough) {
    Open(OfferType::NoAds);
    std::set<std::string> titles;
    const int offers = static_cast<int>(game.Get<OffersDomainController>().GetActiveOffers().size());
    ASSERT_GE(offers, 3);
    // Two pages more than there are offers, so the leafing has to come round. With 3 offers 5
    // titles are read, and the set still holds 3.
    for (int page = 0; page < offers + 2; ++page) {
        titles.insert(Shown()->GetChildObjectByName("m_titleLabel")->Get<UILocalizedText>()->Text());
        Tap("m_nextButton");
        EXPECT_EQ(LiveCount(), 1);
    }
    EXPECT_EQ(static_cast<int>(titles.size()), offers);
    Tap("m_prevButton");
    // Leafing closes one popup and opens another, which must not count as the end. Only the back
    // button reports it.
    EXPECT_EQ(closed, 0);
    Tap("m_backButton");
    EXPECT_EQ(closed, 1);
    EXPECT_EQ(LiveCount(), 0);
    EXPECT_EQ(game.Locks(), 0);
    EXPECT_FALSE(game.pipeline->isPaused);
    EXPECT_EQ(game.errors, "");
}

TEST_F(OfferPopups, SellWhatTheyShowAndHaveNothingMoreToShow) {
    Open(OfferType::BuildingTower);
    const BigAmount gems = game.Held(CurrencyType::Premium);
    Tap("m_buyButton");
    // Exactly 400 more: the gems are paid out once, and the purchase also closes the popup and
    // reports.
    EXPECT_EQ(game.Held(CurrencyType::Premium), gems + 400);
    EXPECT_EQ(closed, 1);

    Open(OfferType::Gems1);    // has no popup
    // The report comes although nothing was shown. Without it, whoever waits for it would be
    // stuck.
    EXPECT_EQ(closed, 2);
    const auto& provider = game.Get<OfferControllerProvider>();
    // Called without a callback, so closed stays at 2 through this purchase. The refusal after it
    // brings the 3.
    provider.ShowNoAdsOffer();
    game.Run(1, 0.05);
    Tap("m_buyButton");
    EXPECT_FALSE(provider.ShowNoAdsOffer([this] { ++closed; }));
    EXPECT_EQ(closed, 3);
    EXPECT_EQ(LiveCount(), 0);
    EXPECT_EQ(game.errors, "");
}

TEST_F(OfferPopups, LeadNowhereOnceTheirOfferHasRunOut) {
    Open(OfferType::NoAds);
    const auto isLeading = [this] { return Shown()->GetChildObjectByName("m_nextButton")->IsActive(); };
    EXPECT_TRUE(isLeading());
    game.Get<TimedEventsController>().ForceStop(EnumName(OfferType::NoAds));
    game.Run(0.2, 0.05);
    // At least two other offers are still running, so the arrow isn't gone for want of somewhere
    // to lead. It is gone because the offer on show has ended.
    EXPECT_GE(game.Get<OffersDomainController>().GetActiveOffers().size(), 2u);
    EXPECT_FALSE(isLeading());
    EXPECT_EQ(game.errors, "");
}

TEST_F(OfferPopups, EndTheAdsThatLeadToThem) {
    int claims = 0;
    game.Get<EntityControllerFactory>().Create<AdController>()->Initialize(
        AdLocationId::MineBoost, std::nullopt, [&](auto&&) { ++claims; });
    game.Run(1, 0.05);
    View& ad = *game.Get<ViewController>().GetFocusView();
    game.Tap(*ad.GetChildObjectByName("m_disableAdsButton")->Get<BaseButton>());
    game.Run(1, 0.05);
    ASSERT_TRUE(Shown());
    Tap("m_buyButton");
    EXPECT_TRUE(game.Get<AdDomainController>().NoAdsEnabled());
    // The ad makes way for the purchase without a claim: nothing was watched, so nothing is paid
    // for it.
    EXPECT_EQ(claims, 0);
    EXPECT_EQ(game.errors, "");
}

// The Quiet Den is also sold where a popup may stand above them.
TEST_F(OfferPopups, LeaveNoAdBelowThem) {
    // Opens an ad and hands back its view. The reward is optional because a boost has no currency
    // of its own to name.
    const auto open = [&](AdLocationId location, std::optional<Currency> reward) -> AdView& {
        game.Create<AdController>()->Initialize(location, reward, [](auto&&) {});
        return game.Shown<AdView>();
    };
    AdView& gift = open(AdLocationId::InstantGems, Currency{CurrencyType::Premium, 5});
    game.Get<AdDomainController>().SetNoAdsEnabled();
    // A gift stays open once ads are off: there is nothing left to watch, but the player may still
    // claim it.
    EXPECT_FALSE(game.Part(gift, "m_watchButton").IsActive());
    game.Tap(gift, "m_claimButton");
    EXPECT_FALSE(game.Find<AdView>());

    // Taken back so that the second ad can open as it would for a player who still sees ads. That
    // one closes by itself when they are switched off again.
    game.Get<AdDomainController>().TakeNoAdsAway();
    open(AdLocationId::MineBoost, std::nullopt);
    game.Get<AdDomainController>().SetNoAdsEnabled();
    EXPECT_FALSE(game.Find<AdView>()) << "it is always on now";
    EXPECT_EQ(game.errors, "");
}

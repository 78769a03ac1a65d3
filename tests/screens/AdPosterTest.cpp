/*
 * Shows two ads in a row and reads the countdown on the poster frame by frame until the ad pays
 * out. The poster's controller and the ad service are initialized before the first ad is
 * requested.
 */
#include "engine/ui/Label.h"
#include "presentation/Screens.h"
#include "screens/economy/ad/AdPoster.h"
#include "services/ads/AdDomainController.h"
#include "services/ads/AdService.h"

TEST(AdPoster, HangsBeforeTheCampAndTellsHowLongTheAdTakes) {
    Screens game;
    game.Get<AdPosterController>().Initialize();
    game.Get<AdService>().Initialize([] {});
    game.Run(2);
    const auto poster = [&] { return game.Get<ViewController>().GetView(AdPosterView::StaticClass()); };
    for (int ad = 0; ad < 2; ++ad) {
        bool isPaid = false;
        game.Get<AdDomainController>().ShowAd(
            AdLocationId::MineBoost, [&] { isPaid = true; }, nullptr);
        std::string seconds;
        while (!isPaid) {
            game.Frame(0.25);
            if (!poster()) continue;
            const std::string shown = poster()->GetChildObjectByName("m_secondsLabel")->Get<Label>()->Text();
            // At four frames a second a number is read repeatedly. Only a change is appended, so
            // 5, 5, 4 becomes "54".
            if (!seconds.ends_with(shown)) seconds += shown;
        }
        EXPECT_EQ(seconds, "54321");
        game.Run(2);
        EXPECT_FALSE(poster());
    }
    EXPECT_EQ(game.errors, "");
}

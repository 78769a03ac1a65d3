#include "core/TelemetryDispatch.h"
#include "core/TelemetryRecords.h"
#include "economy/camp/CampaignDomainController.h"
#include "engine/ui/Styles.h"
#include "presentation/ActivityController.h"
#include "presentation/ActivityTransitionController.h"
#include "presentation/Screens.h"
#include "screens/home/HomeActivity.h"
#include "screens/liveops/events/travel/CampaignLoadActivity.h"

namespace {
class EventDiary : public DispatchHandler {
public:
    EventDiary() {
        RegisterTypeHandler<LiveOpsEnterEvent>(
            [this](const LiveOpsEnterEvent& entered) { text += EnumName(entered.campaignType) + " "; });
    }
    std::string text;
};
}    // namespace

TEST(EventTravel, LeadsToAPlaceOfItsOwnAndBack) {
    Screens game;
    EventDiary diary;
    game.Get<TelemetryDispatch>().RegisterHandler(diary);
    game.Get<ActivityController>().EnterActivity<HomeActivity>();
    game.Run(3, 0.05);
    Styles& styles = game.Get<Styles>();
    const ShapeStyle plaque = styles.Shapes()[styles.FindShape("plaque")];
    const auto travel = [&](CampaignType where, std::function<void()> next = nullptr) {
        auto data = std::make_shared<CampaignLoadActivity::TransitionData>();
        data->campaignType = where;
        data->overrideNextActivityEnterAction = std::move(next);
        game.Get<ActivityController>().EnterActivity<CampaignLoadActivity>(std::move(data));
        game.Run(4, 0.05);
        return game.Get<ActivityController>().CurrentActivity()->ClassName();
    };
    EXPECT_EQ(travel(CampaignType::Cliffs), "HomeActivity");
    EXPECT_EQ(game.Get<CampaignDomainController>().CurrentCampaignType(), CampaignType::Cliffs);
    EXPECT_NE(styles.Shapes()[styles.FindShape("plaque")], plaque);

    bool isThere = false;
    EXPECT_EQ(travel(CampaignType::Main, [&] { isThere = true; }), "CampaignLoadActivity");
    EXPECT_TRUE(isThere);
    EXPECT_TRUE(game.Get<CampaignDomainController>().IsDefaultCampaign());
    EXPECT_EQ(styles.Shapes()[styles.FindShape("plaque")], plaque);
    EXPECT_TRUE(game.Get<ActivityTransitionController>().History().empty()) << "leads into the event's camp";
    EXPECT_EQ(diary.text, "Cliffs ");
    game.Get<TelemetryDispatch>().RemoveHandler(diary);
    EXPECT_EQ(game.errors, "");
}

#include "core/DataRow.h"
#include "core/SaveSection.h"
#include "data/GameDataDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "liveops/tutorial/TutorialDomainController.h"
#include "liveops/tutorial/TutorialStep.h"

#include <algorithm>
#include <iterator>

namespace {
// The list of steps may change between two versions, so the step's name counts, and its place only where
// there is none any more.
int FindStep(Services& services, const DataRow& node) {
    const int index = node.Inner("tutorial").Int("taskIndex");
    if (!node.Has("tutorialStep")) {
        // Games of the first list had no names. What they had come to, by its place there; no feature closes.
        constexpr int kPlaces[] = {0, 1, 2, 2, 2, 3, 6, 7, 8, 8};
        return index >= 0 && index < static_cast<int>(std::size(kPlaces)) ? kPlaces[index] : index;
    }
    const CampaignType campaign = services.Get<CampaignDomainController>().CurrentCampaignType();
    const auto steps = services.Get<GameDataDomainController>().GetTutorialStepDefinitions(campaign);
    const auto found = std::ranges::find(steps, node.Text("tutorialStep"), &TutorialStepDefinition::taskId);
    return found == steps.end() ? index : static_cast<int>(found - steps.begin());
}

void SaveTutorial(Services& services, Json& node) {
    const auto& tutorial = services.Get<TutorialDomainController>();
    node["tutorial"]["taskIndex"] = tutorial.CurrentStepIndex();
    if (const TutorialStep* step = tutorial.CurrentStep()) node["tutorialStep"] = step->Definition().taskId;
}

void LoadTutorial(Services& services, const DataRow& node) {
    services.Get<TutorialDomainController>().SetCurrentStep(FindStep(services, node));
}

const SaveSection kTutorialSection(
    SaveOrder::Tutorial, {"tutorial", "tutorialStep"}, SaveTutorial, LoadTutorial,
    [](Services& services) { services.Get<TutorialDomainController>().Shutdown(); },
    Lives::AsLongAsTheCampaign, SaveSection::Reset<TutorialDomainController>);
}    // namespace

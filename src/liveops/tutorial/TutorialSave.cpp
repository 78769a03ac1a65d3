#include "core/DataRow.h"
#include "liveops/LiveopsSaves.h"
#include "liveops/tutorial/TutorialDomainController.h"

void SaveTutorial(Services& services, Json& node) {
    node["tutorial"]["taskIndex"] = services.Get<TutorialDomainController>().CurrentStepIndex();
}

void LoadTutorial(Services& services, const DataRow& node) {
    services.Get<TutorialDomainController>().SetCurrentStep(node.Inner("tutorial").Int("taskIndex"));
}

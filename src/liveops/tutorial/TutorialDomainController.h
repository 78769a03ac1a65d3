#pragma once

#include "data/definitions/TutorialStepDefinition.h"
#include "engine/base/Event.h"
#include "engine/base/Services.h"

#include <memory>
#include <string>
#include <vector>

class CampaignDomainController;
class GameDataDomainController;
class InventoryDomainController;
class TutorialStep;
class TutorialStepFactory;

// The guided first steps of the main camp, one after the other. What is done already is passed over, and
// paid. Event campaigns have none: there the tutorial counts as completed.
class TutorialDomainController {
public:
    TutorialDomainController();
    ~TutorialDomainController();
    void Initialize();
    void Reset();                     // of the current campaign, from its first step
    void SetCurrentStep(int step);    // for loading
    void Shutdown();                  // nothing is watched any more

    const TutorialStep* CurrentStep() const { return m_currentStep.get(); }    // none once completed
    const TutorialStep* CurrentSubStep() const {
        return m_currentSubStep.get();
    }                                                              // shown beside it; or none
    int CurrentStepIndex() const { return m_currentStepIndex; }    // counts from 0
    bool TutorialExists() const { return !m_steps.empty(); }
    bool TutorialWasStarted() const { return m_currentStepIndex > 0; }
    bool TutorialCompleted() const { return m_currentStepIndex >= static_cast<int>(m_steps.size()); }

    // Nobody guides any more; the steps go on.
    void ForceShutdown() { m_disabled = true; }
    bool TutorialDisabled() const { return m_disabled; }

    Event<> onTaskProgressUpdated;
    Event<int, std::string> onStepCompleted;    // its index and name; the next one is there already

private:
    using Steps = std::vector<std::unique_ptr<TutorialStep>>;

    void CreateNextStep();
    bool CreateStep(const TutorialStepDefinition& definition);
    void ClaimReward();
    void HandleTaskCompleted();

    Injected<GameDataDomainController> m_gameDataDC;
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<CampaignDomainController> m_campaignDC;
    Injected<TutorialStepFactory> m_tutorialStepFactory;

    std::vector<TutorialStepDefinition> m_steps;    // of the current campaign
    std::unique_ptr<TutorialStep> m_currentStep, m_currentSubStep;
    Steps m_tertiarySteps;    // one of them done, and the current step is
    int m_currentStepIndex = 0;
    bool m_disabled = false;
};

/*
 * Leads through the list of step definitions: SetCurrentStep loads it, CreateNextStep builds steps
 * from the current index until one has something left to do, and HandleTaskCompleted pays that one
 * and moves on. Live steps keep pointers to their definitions in m_steps, so they must be gone
 * before the list is replaced. Steps done already are paid as they are passed over, but only a
 * step completed through its callback raises onStepCompleted.
 */
#include "liveops/tutorial/TutorialDomainController.h"

#include "data/GameDataDomainController.h"
#include "data/InventoryDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "liveops/tutorial/TutorialStepFactory.h"

#include <algorithm>

// Defined here because unique_ptr needs the complete TutorialStep to destroy it, and the header
// only declares that class.
TutorialDomainController::TutorialDomainController() = default;
TutorialDomainController::~TutorialDomainController() = default;

void TutorialDomainController::Initialize() { SetCurrentStep(0); }
void TutorialDomainController::Reset() { SetCurrentStep(0); }

void TutorialDomainController::SetCurrentStep(int step) {
    Shutdown();
    m_steps = m_gameDataDC->GetTutorialStepDefinitions(m_campaignDC->CurrentCampaignType());
    m_currentStepIndex = std::max(step, 0);
    CreateNextStep();
}

void TutorialDomainController::CreateNextStep() {
    while (!TutorialCompleted() && !CreateStep(m_steps[m_currentStepIndex])) {
        // A type the factory makes nothing for leaves no current step and is skipped without a
        // reward.
        if (m_currentStep) ClaimReward();
        ++m_currentStepIndex;
    }
}

// Answers whether there is anything left to do.
bool TutorialDomainController::CreateStep(const TutorialStepDefinition& definition) {
    const auto update = [this] { onTaskProgressUpdated.Raise(); };
    const auto complete = [this] { HandleTaskCompleted(); };
    m_currentStep = m_tutorialStepFactory->Create(definition.type);
    if (!m_currentStep) return false;
    bool isOpen = m_currentStep->Initialize(definition, update, complete);
    // Created even if the main step is done already, since ClaimReward pays its reward too. It
    // gets update for both callbacks, so finishing it doesn't advance the tutorial.
    if (definition.subTask) {
        m_currentSubStep = m_tutorialStepFactory->Create(definition.subTask->type);
        if (m_currentSubStep) m_currentSubStep->Initialize(*definition.subTask, update, update);
    }
    for (const TutorialStepDefinition& condition : definition.tertiaryTasks) {
        if (!isOpen) break;
        std::unique_ptr<TutorialStep> step = m_tutorialStepFactory->Create(condition.type);
        if (!step) continue;
        isOpen = step->Initialize(condition, update, complete);
        m_tertiarySteps.push_back(std::move(step));
    }
    return isOpen;
}

void TutorialDomainController::Shutdown() {
    m_currentStep = nullptr;
    m_currentSubStep = nullptr;
    m_tertiarySteps.clear();
}

// The step watches no more when it is paid: a reward must not complete it once again.
void TutorialDomainController::ClaimReward() {
    const RewardPtr reward = m_currentStep->Definition().reward;
    const RewardPtr subReward = m_currentSubStep ? m_currentSubStep->Definition().reward : nullptr;
    Shutdown();
    m_inventoryDC->AddReward(reward.get());
    m_inventoryDC->AddReward(subReward.get());
}

void TutorialDomainController::HandleTaskCompleted() {
    // Index and name are copied first, as ClaimReward destroys the step. If step 3 completes, step
    // 4 is done already and step 5 is open, listeners get 3 while CurrentStepIndex is 5.
    const int completed = m_currentStepIndex;
    const std::string taskId = m_currentStep->Definition().taskId;
    ClaimReward();
    ++m_currentStepIndex;
    CreateNextStep();
    onStepCompleted.Raise(completed, taskId);
}

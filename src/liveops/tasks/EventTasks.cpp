/*
 * Turns events of the campaign controller into progress: milestones reached, ranks calculated and
 * roulette spins. The first two can be tied to one event type by their object id, with Undefined
 * standing for any, and they pass the same type on to the link so that the way fits the event that
 * counts.
 */
#include "economy/camp/CampaignDomainController.h"
#include "engine/base/Log.h"
#include "liveops/tasks/TaskFactory.h"
#include "liveops/tasks/TaskWays.h"

#include <algorithm>

// Milestones of one event, or of any.
class ReachEventMilestoneTask : public Task {
public:
    std::optional<ActionLink> GetActionLink() const override {
        return Ways().ToEvent(LinkToButton("HomeEventView/m_eventWidgetButton"), m_campaignType);
    }

protected:
    void OnInit() override {
        // An id that names no event type makes the task take any of them.
        m_campaignType = EnumFromName<CampaignType>(ObjectId()).value_or(CampaignType::Undefined);
        m_descriptionKey =
            m_campaignType == CampaignType::Rocks    ? "#TASK_RICH_REDROCK_EVENT_SPECIFIC_MILESTONE"
            : m_campaignType == CampaignType::Cliffs ? "#TASK_RICH_CLIFFS_EVENT_SPECIFIC_MILESTONE"
                                                     : "#TASK_RICH_EVENT_SPECIFIC_MILESTONE";
        auto& campaigns = Get<CampaignDomainController>();
        // The captured campaigns refers to the controller itself and not to the local name, so it
        // still holds after OnInit returns.
        m_subscriptions.Listen(campaigns.onEventTierReached, [this, &campaigns](int tierIndex) {
            const bool isWanted = m_campaignType == CampaignType::Undefined ||
                                  m_campaignType == campaigns.CurrentCampaignType();
            if (!isWanted) return;
            // Tier indexes start at zero, and progress holds the highest milestone instead of a
            // sum. With progress 1, index 2 is the third milestone and adds 3 - 1 = 2; hearing of
            // index 0 or 2 afterwards adds nothing.
            if (Progress() < tierIndex + 1) AddProgressAndCheckState(BigAmount(tierIndex + 1) - Progress());
        });
    }

private:
    CampaignType m_campaignType = CampaignType::Undefined;    // any
};
static const TaskKind<ReachEventMilestoneTask> kReachEventMilestone(TaskType::REACH_EVENT_MILESTONE);

// "Rocks,10": among the best ten of that event.
class ReachEventRankTask : public Task {
public:
    std::vector<TextArgument> DescriptionParams() const override { return {m_targetRank}; }
    std::optional<ActionLink> GetActionLink() const override {
        return Ways().ToEvent(LinkToButton("HomeEventView/m_rankButton"), m_campaignType);
    }

protected:
    void OnInit() override {
        // The callback reads the type and the rank when an event arrives, so they may be filled in
        // below.
        m_subscriptions.Listen(
            Get<CampaignDomainController>().onEventRankCalculated, [this](CampaignType type, int rank) {
                const bool isWanted = m_campaignType == CampaignType::Undefined || m_campaignType == type;
                // A smaller rank is better: with a target of 10, rank 7 counts and rank 11
                // doesn't.
                if (isWanted && rank <= m_targetRank) AddProgressAndCheckState(1);
            });
        const size_t comma = ObjectId().find(',');
        // Without a comma the target rank stays 0, which no rank from 1 up can meet.
        if (comma == std::string::npos) {
            LogError(this, "Reach Event Rank Task params is null");
            return;
        }
        // "Rocks,10" has its comma at 5: the five characters before it name the event, and the
        // text from 6 on is the rank.
        m_campaignType =
            EnumFromName<CampaignType>(ObjectId().substr(0, comma)).value_or(CampaignType::Undefined);
        m_targetRank = ReadNumber(std::string_view(ObjectId()).substr(comma + 1));
        if (m_campaignType == CampaignType::Rocks) m_descriptionKey = "#TASK_RICH_REDROCK_EVENT_RANK";
        if (m_campaignType == CampaignType::Cliffs) m_descriptionKey = "#TASK_RICH_CLIFFS_EVENT_RANK";
    }

private:
    CampaignType m_campaignType = CampaignType::Undefined;    // any
    int m_targetRank = 0;
};
static const TaskKind<ReachEventRankTask> kReachEventRank(TaskType::REACH_EVENT_RANK);

class SpinEventRouletteTask : public Task {
public:
    std::optional<ActionLink> GetActionLink() const override {
        return Ways().ToEvent(LinkToButton("HomeEventView/m_slotMachineButton"));
    }

protected:
    void OnInit() override {
        m_descriptionKey = "#TASK_SPIN_EVENT_ROULETTE";
        m_subscriptions.Listen(Get<CampaignDomainController>().onEventRouletteSpinned,
                               [this](int count) { AddProgressAndCheckState(count); });
    }
};
static const TaskKind<SpinEventRouletteTask> kSpinEventRoulette(TaskType::SPIN_EVENT_ROULETTE);

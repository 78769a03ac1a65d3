/*
 * Counts roulette spins, tournament entries and tournament results as task progress. Each OnInit
 * subscribes to one event of the shop or the tournament controller, and a handler adds 1 when the
 * event qualifies. The links are fixed in OnInit, except for joining a tournament, where the link
 * depends on the player's state when it is asked for.
 */
#include "engine/base/Log.h"
#include "liveops/shop/ShopDomainController.h"
#include "liveops/tasks/TaskFactory.h"
#include "liveops/tournament/TournamentDomainController.h"

class SpinShopRoulette : public Task {
protected:
    void OnInit() override {
        m_descriptionKey = "#TASK_SPIN_ROULETTE";
        m_actionLink = LinkToShop();
        // Appended to the elements that LinkToShop already gives, so their order in the list is
        // kept.
        m_actionLink->viewElementName.emplace_back("ShopFullView/m_roulette");    // far down
        m_subscriptions.Listen(Get<ShopDomainController>().Roulette().onRouletteSpinned,
                               [this] { AddProgressAndCheckState(1); });
    }
};
static const TaskKind<SpinShopRoulette> kSpinShopRoulette(TaskType::SPIN_SHOP_ROULETTE);

static ActionLink LinkToTournament() { return LinkToButton("HomeView/m_tournamentWidget"); }

class EnterTournamentTask : public Task {
public:
    // Overrides the stored link because the answer changes over time: once the player takes part,
    // there is nowhere left to go and a text says so.
    std::optional<ActionLink> GetActionLink() const override {
        const auto player = Get<TournamentDomainController>().GetPlayerState();
        return player == TournamentPlayerState::PARTICIPATING ? NoWay("#TASK_TOURNAMENT_JOINED")
                                                              : LinkToTournament();
    }
    // The text gets no parameters, so the target count of the base class is not passed.
    std::vector<TextArgument> DescriptionParams() const override { return {}; }

protected:
    void OnInit() override {
        m_descriptionKey = "#TASK_JOINT_TOURNAMENT";
        m_subscriptions.Listen(Get<TournamentDomainController>().onJoin,
                               [this] { AddProgressAndCheckState(1); });
    }
};
static const TaskKind<EnterTournamentTask> kEnterTournament(TaskType::ENTER_TOURNAMENT);

// Ends a tournament at that rank or a better one.
class ReachTournamentRankTask : public Task {
public:
    std::vector<TextArgument> DescriptionParams() const override { return {m_targetRank}; }

protected:
    void OnInit() override {
        m_descriptionKey = "#TASK_REACH_RANK_IN_TOURNAMENT";
        m_actionLink = LinkToTournament();
        m_subscriptions.Listen(Get<TournamentDomainController>().onRankCalculated, [this](int rank) {
            // A smaller number is a better rank: with a target rank of 10, rank 3 counts and rank
            // 11 does not. The field is read when the event arrives, so subscribing before it is
            // set below does no harm.
            if (rank <= m_targetRank) AddProgressAndCheckState(1);
        });
        if (!ObjectId().empty()) {
            m_targetRank = ReadNumber();
            return;
        }
        LogError(this, "Reach Tournament Rank Task params is null");
        // Without a rank in the definition the target rank stays 0, and the tournament link set
        // above is replaced.
        m_actionLink = NoWay();
    }

private:
    int m_targetRank = 0;
};
static const TaskKind<ReachTournamentRankTask> kReachTournamentRank(TaskType::REACH_TOURNAMENT_RANK);

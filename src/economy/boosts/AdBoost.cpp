/*
 * Three boosts that run for a time, or for good once no-ads is owned. AdBoost handles the change
 * from one to the other; each subclass adds only its look and its modifier, all with the same
 * factor.
 */
#include "economy/boosts/AdBoost.h"

#include "data/definitions/StatModifierHelper.h"
#include "services/ads/AdDomainController.h"

namespace {
constexpr float kFactor = 1.2f;

// AdBoost keeps a reference to its look, so the looks must outlive the boosts, as these constants
// do.
constexpr AdBoost::Look kMines = {0, "#AD_MINE_BOOST_TITLE", "#AD_MINE_BOOST_DESC", "#AD_NO_ADS_DESC2",
                                  "#BOOSTERS_MINE_FOREVER_DESC"};
constexpr AdBoost::Look kCraft = {1, "#AD_CRAFT_BOOST_TITLE", "#AD_CRAFT_BOOST_DESC", "#AD_NO_ADS_DESC3",
                                  "#BOOSTERS_CRAFT_FOREVER_DESC"};
constexpr AdBoost::Look kValorCraft = {2, "#AD_VALOR_CRAFT_BOOST_TITLE", "#AD_VALOR_CRAFT_BOOST_DESC",
                                       "#AD_NO_ADS_DESC3", "#BOOSTERS_VALOR_FOREVER_DESC"};
}    // namespace

AdBoost::AdBoost(const Look& look) : m_look(look) {}

void AdBoost::Initialize() {
    // The event covers no-ads that come later, the check below those already owned.
    m_subscriptions.Listen(m_adDC->onNoAdsEnabled, [this] { SetActiveForever(); });
    if (m_adDC->NoAdsEnabled()) SetActiveForever();
}

bool AdBoost::IsActiveForever() const { return m_adDC->NoAdsEnabled(); }

void AdBoost::ForceStop() {
    if (!IsActiveForever()) BoostStatMod::ForceStop();
}

void AdBoost::SetActiveForever() {
    if (GetTimer().IsRunning()) {
        GetTimer().Stop();    // its bonus stays for good
        return;
    }
    // No timer was running, so the bonus has to be registered and listeners told. In the branch
    // above it was active already, and there is no change to report.
    RegisterNew();
    onActiveStateChanged.Raise(true);
}

AdBoostMines::AdBoostMines() : AdBoost(kMines) {}
StatModifiers AdBoostMines::CreateStatMod() const {
    return {StatModifierHelper::AllMinesConcreteStats(kFactor, ModifiableStat::MineMiningRate)};
}

AdBoostCraft::AdBoostCraft() : AdBoost(kCraft) {}
StatModifiers AdBoostCraft::CreateStatMod() const { return {StatModifierHelper::AllProducersSpeed(kFactor)}; }

AdBoostValorCraft::AdBoostValorCraft() : AdBoost(kValorCraft) {}
StatModifiers AdBoostValorCraft::CreateStatMod() const {
    return {StatModifierHelper::ValorRateEvent(kFactor)};
}

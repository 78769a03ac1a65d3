#pragma once

#include "economy/boosts/BoostStatMod.h"

#include <string_view>

class AdDomainController;

// An hour of better work for an ad; for good for those who own no-ads.
class AdBoost : public BoostStatMod {
public:
    struct Look {
        int picId;
        std::string_view titleKey, descriptionKey, noAdsKey, enabledForeverKey;
    };
    static constexpr float maxDuration = 28800;

    void Initialize();
    bool IsActiveForever() const override;
    float Duration() const override { return 3600; }
    void ForceStop() override;    // nothing for those who own no-ads
    float DurationRate() const { return static_cast<float>(TimeLeft().TotalSeconds()) / maxDuration; }
    const Look& GetLook() const { return m_look; }

protected:
    explicit AdBoost(const Look& look);

private:
    void SetActiveForever();

    Injected<AdDomainController> m_adDC;
    const Look& m_look;
    Subscriptions m_subscriptions;
};

class AdBoostMines : public AdBoost {
public:
    AdBoostMines();

protected:
    StatModifiers CreateStatMod() const override;
};

// Smelter and crafter of the main campaign.
class AdBoostCraft : public AdBoost {
public:
    AdBoostCraft();

protected:
    StatModifiers CreateStatMod() const override;
};

// The valor that an event makes.
class AdBoostValorCraft : public AdBoost {
public:
    AdBoostValorCraft();

protected:
    StatModifiers CreateStatMod() const override;
};

#pragma once

#include "engine/base/Event.h"

#include <functional>
#include <string>
#include <string_view>

// What an ad has paid, and who showed it.
struct AdInfo {
    std::string networkName;
    std::string adUnitIdentifier;
    std::string adFormat;
    double revenue = 0;    // dollars
};

// Whoever has rewarded ads to show. Loads one at a time, and answers in later frames.
class AdProvider {
public:
    virtual ~AdProvider() = default;
    virtual void Initialize(std::function<void()> onInitialized) = 0;    // silence is possible
    virtual void LoadRewardedAd() = 0;
    virtual bool IsRewardedAdReady() const = 0;
    virtual void ShowRewardedAd(std::string_view placement) = 0;

    Event<> onLoaded, onLoadFailed;
    Event<> onDisplayed, onDisplayFailed;
    Event<const AdInfo&> onRewarded;    // it was watched to its end
    Event<const AdInfo&> onRevenuePaid;
    Event<> onHidden;    // the game is back
};

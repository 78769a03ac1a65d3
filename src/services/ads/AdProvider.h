#pragma once

#include "engine/base/Enum.h"
#include "engine/base/Event.h"

#include <functional>
#include <string>
#include <string_view>

// What the player watches for a reward, and what comes in between.
ENUM(AdFormat, Rewarded, Interstitial)

// What an ad has paid, and who showed it.
struct AdInfo {
    std::string networkName;
    std::string adUnitIdentifier;
    std::string adFormat;
    double revenue = 0;    // dollars
};

// Whoever has ads to show. Loads one of each format at a time, and answers in later frames.
class AdProvider {
public:
    virtual ~AdProvider() = default;
    virtual void Initialize(std::function<void()> onInitialized) = 0;    // silence is possible
    virtual void Load(AdFormat format) = 0;
    virtual bool IsReady(AdFormat format) const = 0;
    virtual void Show(AdFormat format, std::string_view placement) = 0;

    Event<AdFormat> onLoaded, onLoadFailed;
    Event<AdFormat> onDisplayed, onDisplayFailed;
    Event<const AdInfo&> onRewarded;    // it was watched to its end
    Event<AdFormat, const AdInfo&> onRevenuePaid;
    Event<AdFormat> onHidden;    // the game is back
};

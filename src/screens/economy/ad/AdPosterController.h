#pragma once

#include "core/Random.h"
#include "engine/base/Event.h"
#include "engine/base/Services.h"
#include "presentation/ViewProvider.h"
#include "screens/economy/ad/AdPosterView.h"

class AdProvider;

// Ads that no network shows need a picture all the same, or players think that the game has crashed.
class AdPosterController {
public:
    void Initialize();

private:
    void HandleCountdown(int secondsLeft);

    Injected<AdProvider> m_adProvider;
    Injected<Random> m_random;
    Injected<ViewProvider> m_viewProvider;
    int m_secondsLeft = 0;    // 0: no ad plays
    ViewPtr<AdPosterView> m_view;
    Subscriptions m_subscriptions;
};

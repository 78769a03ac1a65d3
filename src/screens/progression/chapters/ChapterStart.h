#pragma once

#include "presentation/ScreenActivity.h"
#include "presentation/View.h"
#include "presentation/ViewOwner.h"

class CampaignDomainController;
class CoroutineController;
class OrderDesk;
class ProfileController;
class UILocalizedText;
class ViewController;

// The tribe has arrived: the name of the new chapter, before anybody sees it.
class ChapterStartView : public View {
public:
    void SetData(int areaIndex, const std::string& titleKey);

private:
    UILocalizedText* m_chapterLabel = nullptr;
    UILocalizedText* m_titleLabel = nullptr;

    HAS_FIELDS(ChapterStartView);
};

// Sells the camp and opens the next chapter, as soon as the screen is covered. While orders of this one are
// open, the new camp stands in the same chapter, and they go on.
class ChapterStartController : public ScreenOwner<ChapterStartView> {
public:
    struct TransitionData : IActivityTransitionData {
        bool premiumReset = false;    // gems for twice the Prestige
    };
    void Initialize(const EntranceData& data);

private:
    void ShowData(ChapterStartView& view) override;
    void Hide(ChapterStartView& view) override { view.ReleaseAndEvict(); }

    Injected<CampaignDomainController> m_campaignDC;
    Injected<CoroutineController> m_coroutineController;
    Injected<OrderDesk> m_orderDesk;
    Injected<ProfileController> m_profileController;
    Injected<ViewController> m_viewController;
    bool m_premiumReset = false;

    HAS_FIELDS(ChapterStartController);
};

class ChapterStartActivity : public ScreenActivity<ChapterStartController> {
    HAS_FIELDS(ChapterStartActivity);
};

#pragma once

#include "presentation/ScreenActivity.h"
#include "presentation/View.h"
#include "presentation/ViewOwner.h"
#include "screens/progression/newCamp/CampSale.h"

class CampaignDomainController;
class CoroutineController;
class EarnedExp;
class OrderDesk;
class UILocalizedText;

// The tribe has arrived: the name of the new chapter, before anybody sees it.
class ChapterStartView : public View {
public:
    void SetData(int areaIndex, const std::string& titleKey, const BigAmount& earnedExp);

private:
    UILocalizedText* m_chapterLabel = nullptr;
    UILocalizedText* m_titleLabel = nullptr;
    EarnedExp* m_earnedExp = nullptr;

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

    Injected<CampSale> m_campSale;
    Injected<CampaignDomainController> m_campaignDC;
    Injected<CoroutineController> m_coroutineController;
    Injected<OrderDesk> m_orderDesk;
    bool m_premiumReset = false;

    HAS_FIELDS(ChapterStartController);
};

class ChapterStartActivity : public ScreenActivity<ChapterStartController> {
    HAS_FIELDS(ChapterStartActivity);
};

#pragma once

#include "presentation/EntityController.h"
#include "presentation/ScreenActivity.h"
#include "presentation/resources/ResourceLoader.h"

class AudioSystem;
class CampaignDomainController;
class CoroutineController;
class OrderDesk;

// The tribe on its way to the next chapter: on the road, and then on the world map. There is nothing to tap.
class ChapterChangeController : public EntityController {
public:
    void Initialize(const EntranceData& sale);    // handed on
    void Shutdown() override;

private:
    void FollowRoad();
    void FadeToMap();
    void FollowMap();
    void Later(float seconds, void (ChapterChangeController::*step)());
    void RaiseFlag();
    void Arrive();

    Injected<AudioSystem> m_audioSystem;
    Injected<CampaignDomainController> m_campaignDC;
    Injected<CoroutineController> m_coroutineController;
    Injected<OrderDesk> m_orderDesk;
    ResourceLoader m_resourceLoader;
    Object* m_road = nullptr;    // none: the scene is missing, or the campaign has none
    Object* m_worldMap = nullptr;
    int m_chapter = 0;    // to which they go
    EntranceData m_sale;

    HAS_FIELDS(ChapterChangeController);
};

class ChapterChangeActivity : public ScreenActivity<ChapterChangeController> {
    HAS_FIELDS(ChapterChangeActivity);
};

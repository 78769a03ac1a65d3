#pragma once

#include "presentation/EntityController.h"
#include "presentation/ScreenActivity.h"
#include "presentation/resources/ResourceLoader.h"
#include "screens/progression/chapters/ChapterStartController.h"

class AudioSystem;

// The tribe on the road from one chapter to the next. There is nothing to tap.
class ChapterChangeController : public EntityController {
public:
    using TransitionData = ChapterStartController::TransitionData;    // handed on
    void Initialize(const EntranceData& data);
    void Shutdown() override;

private:
    void FollowRoad(Object* scene);

    Injected<AudioSystem> m_audioSystem;
    Injected<CoroutineController> m_coroutineController;
    ResourceLoader m_resourceLoader;
    EntranceData m_sale;

    HAS_FIELDS(ChapterChangeController);
};

class ChapterChangeActivity : public ScreenActivity<ChapterChangeController> {
    HAS_FIELDS(ChapterChangeActivity);
};

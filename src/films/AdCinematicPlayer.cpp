#include "films/AdCinematicPlayer.h"

#include "engine/base/Log.h"
#include "engine/scene/Scene.h"

FIELDS(AdCinematicPlayer, Component)

void AdCinematicPlayer::Play(std::vector<AdCinematicAction> script, float timescale) {
    constexpr float kShortestWait = 0.01f;    // anything shorter goes on in the same frame
    GetScene().GetServices().Get<FrameTime>().SetScale(timescale);
    if (script.empty()) return;

    float seconds = -script.front().delay;    // the video is cut after the first pause
    for (const AdCinematicAction& step : script) seconds += step.delay;
    LogInfo(this, "Script duration: {:.6g}", seconds / timescale);

    m_play = Run([script = std::move(script)]() -> Routine {
        for (const AdCinematicAction& step : script) {
            if (step.action) step.action();
            if (step.delay > kShortestWait) co_await Seconds{step.delay};
        }
    });
}

#pragma once

#include "engine/base/Services.h"
#include "presentation/Activity.h"

#include <functional>
#include <string_view>

// Brings the game to life, one service after the other, and hands over to the login. The order is behaviour:
// it fixes who hears frames, pauses and the simulation first. Four times it waits for something outside; the
// frames go on meanwhile.
class InitialLoadActivity : public Activity {
public:
    bool RestoreOnNavigationBack() const override { return false; }
    bool OnActivityEnter(EntranceData data, Callback onEntered) override;

private:
    void PrimaryLoad();
    void ContinuePrimaryLoad();
    void Quaternary();
    void Quinary();
    void Senary();
    void InitialLoadComplete();

    using Stage = void (InitialLoadActivity::*)();
    // Goes on as soon as the service says so; once, however often it says so. With a limit, in seconds of
    // real time, it goes on without the service, too.
    void WaitFor(std::string_view what, float limitSeconds, Stage next,
                 const std::function<void(std::function<void()> onReady)>& start);
    void BeginStage(std::string_view name);

    Services& m_services = Services::Current();
    std::string_view m_stage;
    double m_stageBegan = 0;

    HAS_FIELDS(InitialLoadActivity);
};

#pragma once

#include "TestGame.h"
#include "core/Currency.h"
#include "core/ItemType.h"

inline constexpr double kHour = 3600, kDay = 24 * kHour;    // seconds
inline constexpr int kBucket = 1;    // the chief who betters the mining rate of mines 1 to 5

// A new main camp of the real game, as a player finds it on the first day, and the short ways of a test.
class Camp : public TestGame {
public:
    enum class Start { NewGame, BeforeLogin };
    // With the server's; not yet; or as the game keeps it while the server can't be reached.
    enum class Clock { Synced, Unsynced, Offline };
    explicit Camp(Start start = Start::NewGame, Clock time = Clock::Synced,
                  int64_t utcMicroseconds = kMorning);

    void Give(CurrencyType type, const BigAmount& amount);
    void Give(ItemType type, float quantity);
    BigAmount Held(CurrencyType type);
    float Held(ItemType type);

    void OpenEverything();                    // every skill of the build tree, with mines and features
    void BuildMines(int count, int level);    // the first ones, all stats at that level
    void Simulate(float seconds);             // in steps of 2 s; timers stand still

private:
    void PassTutorialSteps();    // what was done behind its back
};

// The clock leaps ahead, then the game has a few seconds to notice.
void Wait(Camp& camp, double seconds);

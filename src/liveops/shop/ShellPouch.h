#pragma once

#include "core/DateTime.h"
#include "engine/base/Event.h"
#include "engine/base/Json.h"
#include "engine/base/Services.h"

#include <vector>

class CooldownController;
class TimeProvider;

// The shells of the player: play money, which comes by itself and can't be had for anything else. The first
// pouch isn't empty, and every Monday (UTC) brings more. Weeks in which nobody has played bring nothing, so a
// clock that is far ahead brings one week's shells; put back, it leaves out as many weeks as were paid early.
class ShellPouch {
public:
    static constexpr int room = 70;

    void Initialize();

    int Shells() const { return m_shells; }
    bool Pay(int price);                                // false, and nothing changes, without enough shells
    void _setShells(int count) { m_shells = count; }    // developers only

    struct Refill {
        int shells = 0;    // 0 if the pouch is full
        DateTime time;     // UTC
    };
    Refill NextRefill() const;

    Json GetJSON() const;
    void PopulateJSON(const Json& saved);    // absent: of a player who never had one

private:
    int CurrentWeek() const;
    void LookAtCalendar();

    Injected<CooldownController> m_cooldownController;
    Injected<TimeProvider> m_timeProvider;

    static constexpr int kFirstShells = 10, kShellsAWeek = 7;
    int m_shells = kFirstShells;
    std::vector<int> m_paidWeeks;    // counted from the year 1, the earliest first
    int m_latestWeek = 0;            // the one in which the pouch was last looked at; 0: never
    Subscriptions m_subscriptions;
};

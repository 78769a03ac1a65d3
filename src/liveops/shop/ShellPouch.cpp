/*
 * Keeps a balance of shells that grows by a weekly allowance. Synced time, a changed offset, the
 * Monday cooldown and a load all lead to LookAtCalendar, which compares the current week with
 * m_latestWeek and the sorted m_paidWeeks to decide whether shells are due.
 */
#include "liveops/shop/ShellPouch.h"

#include "core/CooldownController.h"
#include "core/JSONUtils.h"
#include "core/SavedCount.h"
#include "core/TimeProvider.h"

#include <algorithm>

namespace {
constexpr int64_t kTicksPerWeek = 7 * TimeSpan::kTicksPerDay;

DateTime MondayOf(int week) {
    return DateTime(week * kTicksPerWeek, TimeKind::Utc);
}    // so began the year 1
}    // namespace

void ShellPouch::Initialize() {
    const auto look = [this] { LookAtCalendar(); };
    m_subscriptions.Listen(m_timeProvider->onServerTimeSynced, look);
    m_subscriptions.Listen(m_timeProvider->onTimeOffsetChanged, look);
    const auto week = static_cast<float>(TimeSpan(kTicksPerWeek).TotalSeconds());
    m_subscriptions.Hold(
        m_cooldownController->CreateRepeatingCooldown(MondayOf(CurrentWeek() + 1), week, look));
    LookAtCalendar();
}

int ShellPouch::CurrentWeek() const {
    return static_cast<int>(m_timeProvider->ClientUTCTime().Ticks() / kTicksPerWeek);
}

void ShellPouch::LookAtCalendar() {
    if (!m_timeProvider->IsServerTimeSynced()) return;
    // The latest week follows the clock backwards too. Say week 100 is paid and the clock jumps to
    // 103, which is paid, then returns to 101: nothing is added, and 101 is remembered. In week
    // 102 the entry 103 is taken out in exchange for 102, without new shells, and the real week
    // 103 pays again.
    const int week = CurrentWeek(), before = std::exchange(m_latestWeek, week);
    if (before == 0) {
        m_paidWeeks = {week};    // with the first shells
        return;
    }
    if (week <= before || std::ranges::binary_search(m_paidWeeks, week)) return;
    // A week beyond the last look was paid by a clock that was ahead: those shells count for this one.
    if (!m_paidWeeks.empty() && m_paidWeeks.back() > before)
        m_paidWeeks.pop_back();
    else
        m_shells = std::max(m_shells, std::min(m_shells + kShellsAWeek, room));
    m_paidWeeks.insert(std::ranges::upper_bound(m_paidWeeks, week), week);
}

bool ShellPouch::Pay(int price) {
    if (price > m_shells) return false;
    m_shells -= price;
    return true;
}

ShellPouch::Refill ShellPouch::NextRefill() const {
    const int week = CurrentWeek();
    // Each week paid ahead of the clock puts the refill off by one: in week 101 with 103 already
    // paid, it comes on the Monday of 103.
    const auto paidEarly = m_paidWeeks.end() - std::ranges::upper_bound(m_paidWeeks, week);
    return {.shells = std::clamp(room - m_shells, 0, kShellsAWeek),
            .time = MondayOf(week + 1 + static_cast<int>(paidEarly))};
}

Json ShellPouch::GetJSON() const {
    Json node;
    node["shells"] = m_shells;
    node["paidWeeks"] = JSONUtils::IntArrayToJSONArray(m_paidWeeks);
    node["latestWeek"] = m_latestWeek;
    return node;
}

void ShellPouch::PopulateJSON(const Json& saved) {
    m_shells = saved.IsObject() ? SavedCount(saved["shells"].ToInt()) : kFirstShells;
    m_paidWeeks = JSONUtils::ToIntArray(saved["paidWeeks"]);
    // The binary searches above rely on ascending order.
    std::ranges::sort(m_paidWeeks);
    m_latestWeek = saved["latestWeek"].ToInt();
    LookAtCalendar();
}

/*
 * Moves an endless strip of prizes by wrapping its position by one full turn, which can't be seen
 * because the prizes repeat at both ends. Update lets it drift or run out after a fling, while
 * Stop starts a routine that takes over the position until the chosen prize stands in the middle.
 * Both place the strip through SetX. Initialize has to come first, as the prize count sets the
 * width of a turn.
 */
#include "screens/liveops/shop/roulette/ShopRouletteAutoScroll.h"

#include "engine/scene/Scene.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Interface.h"
#include "presentation/sound/AudioSystem.h"

#include <cmath>

FIELDS(ShopRouletteItem, UICurrencyItem)
FIELDS(ShopRouletteAutoScroll, Component, required(m_itemTemplate), required(m_scrollRect),
       required(itemWidth), required(itemSpacing))

namespace {
constexpr int kMargin = 8;            // prizes that are repeated at either end, so that no end is seen
constexpr float kDrift = 140;         // units a second, and a second to get there
constexpr float kWayToStop = 1400;    // units
constexpr float kSecondsToStop = 2.5f;
}    // namespace

void ShopRouletteItem::Show(const Currency& prize) {
    InitItem(prize.type, prize.quantity);
    // The bounds themselves are not rare: 300 of ValorPerMinutes stays small, more than that
    // shines.
    const bool isRare = (prize.type == CurrencyType::Premium && prize.quantity > BigAmount(199)) ||
                        (prize.type == CurrencyType::ValorPerMinutes && prize.quantity > BigAmount(300));
    m_blueGlowCG->GetObject().SetActive(isRare);
    GetObject().SetLocalScale(Vec3(isRare ? 1 : 0.85f));
}

void ShopRouletteAutoScroll::Initialize(const ShopRouletteController::Prizes& prizes) {
    if (m_rouletteContent.IsInitialized()) return;
    m_prizeCount = static_cast<int>(prizes.size());
    if (m_prizeCount < kMargin) return LogError(this, "roulette reward count less then {}", kMargin);
    m_rouletteContent.Initialize(m_itemTemplate, m_prizeCount + 2 * kMargin,
                                 [&prizes](ShopRouletteItem& item, int index) {
                                     // The count is added first so that the unsigned sum can't
                                     // fall below zero, which is why at least kMargin prizes are
                                     // needed. With ten prizes, item 0 shows prize 2, item 8 shows
                                     // prize 0, and item 18 shows prize 0 again.
                                     const size_t count = prizes.size();
                                     item.Show(prizes[(index + count - kMargin) % count].first);
                                 });
    SetX(0);
}

// Rounding down makes this work below min too: -7 in [-5, 5) becomes 3. The range must not be
// empty, as its width is divided by.
float ShopRouletteAutoScroll::RepeatValue(float value, float min, float max) {
    return value - (max - min) * std::floor((value - min) / (max - min));
}

// One turn of all prizes wide, with the first one in the middle at its right end.
void ShopRouletteAutoScroll::SetX(float x) {
    // With a step of 100 and ten prizes, x stays in [-550, 450).
    const float max = Step() * static_cast<float>(m_prizeCount - 1) / 2;
    const float min = max - Step() * static_cast<float>(m_prizeCount);
    m_scrollRect->content->SetPlace({RepeatValue(x, min, max), m_scrollRect->content->Place().y});
}

bool ShopRouletteAutoScroll::IsInView() const {
    const std::array<Vec2, 4> corners = m_scrollRect->GetObject().Get<Rectangle>()->WorldCorners();
    return corners[0].y < m_interface->WindowSize().y && corners[1].y > 0;
}

void ShopRouletteAutoScroll::Update() {
    // While the stopping routine or a finger moves the strip, Update must not set its place as
    // well.
    if (!m_rouletteContent.IsInitialized() || m_stopping.IsRunning() || m_scrollRect->IsDragged()) return;
    // A moving strip asks for more pictures a second, and for each of them whole.
    if (!IsInView()) return m_scrollRect->SetVelocity(Vec2(0));
    SetX(m_scrollRect->content->Place().x);
    const float speed = m_scrollRect->Velocity().x;
    // At a standstill the last direction is kept, so the strip sets off again the way it went.
    if (speed != 0) m_driftSign = speed < 0 ? -1.0f : 1.0f;
    const bool isFlung = std::abs(speed) > kDrift;
    m_scrollRect->decelerationRate = isFlung ? 0.135f : 1;
    if (!isFlung)
        m_scrollRect->SetVelocity(
            {std::clamp(speed + m_driftSign * kDrift * DeltaTime(), -kDrift, kDrift), 0});
}

void ShopRouletteAutoScroll::Stop(int stopItemId, Done onRouletteStopped, Done onComplete) {
    // Ends an earlier stop, so that two routines never pull at the strip.
    m_stopping.Stop();
    m_stopping = GetScene().Run([this, stopItemId, onRouletteStopped, onComplete]() -> Routine {
        m_scrollRect->SetVelocity(Vec2(0));
        m_scrollRect->decelerationRate = 1;
        // Ten prizes at a step of 100 put prize 0 at 450 and prize 9 at -450.
        const float target =
            Step() * (static_cast<float>(m_prizeCount - 1) / 2 - static_cast<float>(stopItemId));
        float prizesLeft = std::round(kWayToStop / Step());
        // The way left shrinks with the fourth power of the time left: of 1400 units, 87.5 remain
        // at half time. SetX wraps the sum, so the target may lie anywhere in the turn.
        for (float t = 0; t < 1; t += DeltaTime() / kSecondsToStop) {
            const float way = kWayToStop * std::pow(1 - t, 4.0f);
            SetX(target + way);
            const float left = std::round(way / Step());
            // One sound when the rounded number of prizes left changes, even if several went by in
            // one frame.
            if (std::exchange(prizesLeft, left) != left)
                m_audioSystem->PostEvent(AudioEvent::SLOTS_NEXT_REWARD_SELECTED);
            co_await NextFrame();
        }
        // The last step of the loop ends a little short of the target.
        SetX(target);
        m_audioSystem->PostEvent(AudioEvent::SLOTS_REWARD_ACQUIRED);
        if (onRouletteStopped) onRouletteStopped();
        co_await Seconds{{0.1f}};
        m_driftSign = -1;
        if (onComplete) onComplete();
    });
}

void ShopRouletteAutoScroll::Dispose() {
    m_stopping.Stop();
    m_rouletteContent.Shutdown();
}

/*
 * Builds the whole life of one popped-up currency as a single sequence: hidden for its delay,
 * swung to full size, held to be read, then shrunk and faded on its way to the corner. The tweens
 * overlap, so each is inserted at its own time instead of appended. The item has to be in its
 * final parent before StartAnimation, because start and target are measured there once.
 */
#include "presentation/currency/AnimatedCurrencyItem.h"

#include "engine/ui/Canvas.h"
#include "engine/ui/Rectangle.h"

FIELDS(AnimatedCurrencyItem, UICurrencyItem)

Vec2 AnimatedCurrencyItem::GetTargetVector() const {
    const Rectangle& own = *GetObject().Get<Rectangle>();
    const Vec2 parent = own.Above()->Size(), size = own.Size();
    // With anchors and pivot in the centre, a parent of 1000 by 800 and an item of 200 by 100 give
    // (400, 350): the item then touches the right and upper edges.
    return {parent.x * own.AnchorFrom().x - size.x * own.Pivot().x,
            parent.y * (1 - own.AnchorTo().y) - size.y * (1 - own.Pivot().y)};
}

void AnimatedCurrencyItem::StartAnimation(float delay,
                                          std::function<void(AnimatedCurrencyItem&)> onComplete) {
    constexpr float kPop = 1.4f, kFlight = 2.2f;    // seconds after it appears
    Rectangle* place = GetObject().Get<Rectangle>();
    const Vec2 from = place->Place(), to = GetTargetVector();
    const auto scale = [this](float value) { SetLocalScale(Vec3(value)); };
    const auto fade = [](CanvasGroup* group) {
        return [group](float alpha) {
            if (group) group->alpha = alpha;
        };
    };
    // Invisible until the delay is over, when the call below shows it with both glows.
    fade(m_cg)(0);

    Sequence flight = m_tweens->MakeSequence(this);
    flight.Wait(delay).Call([this, fade] {
        for (CanvasGroup* group : {m_cg, m_redGlowCG, m_blueGlowCG}) fade(group)(1);
    });
    const auto add = [&](float at, float start, float end, float seconds, Ease ease, Tweens::Setter set) {
        Tween tween = m_tweens->To(this, start, end, seconds, std::move(set));
        // Times count from the start of the sequence: with a delay of 0.06 the flight begins at
        // 2.26 seconds.
        flight.Insert(delay + at, tween.SetEase(ease));
    };
    add(0, 0.8f, 1, kPop, Ease::OutElastic, scale);
    add(0, 1, 0, 0.8f, Ease::OutQuad, fade(m_redGlowCG));
    add(kFlight, from.y, to.y, 0.4f, Ease::InQuad, [place](float y) {
        place->SetPlace({place->Place().x, y});
    });
    // x follows a steeper curve than y, so the path bends. Each setter keeps the other's
    // coordinate, which lets both run at once.
    add(kFlight, from.x, to.x, 0.4f, Ease::InQuint, [place](float x) {
        place->SetPlace({x, place->Place().y});
    });
    add(kFlight, 1, 0.4f, 0.4f, Ease::InQuad, scale);
    add(kFlight, 1, 0, 0.1f, Ease::OutQuad, fade(m_blueGlowCG));
    add(kFlight, 1, 0, 0.4f, Ease::InExpo, fade(m_cg));
    flight.OnComplete([this, scale, onComplete = std::move(onComplete)] {
        // The flight leaves it at 0.4 of its size, and the view uses its items again.
        scale(1);
        if (onComplete) onComplete(*this);
    });
}

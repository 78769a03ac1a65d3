/*
 * Draws up to fifteen stars on five places by changing pictures, each further round of five
 * covering the one before. The same count drives the falling star and the flashing next one.
 */
#include "screens/progression/chiefs/StarsWidget.h"

#include "engine/scene/Tween.h"
#include "engine/ui/Graphic.h"

#include <algorithm>

FIELDS(StarsWidget, Component, required(stars), optional(starFlashers))

namespace {
constexpr int kPlaces = 5, kMost = 15;
constexpr const char* kSprites[] = {"tex.ui.starEmpty", "tex.ui.star", "tex.ui.starSilver",
                                    "tex.ui.starRuby"};
}    // namespace

void StarsWidget::SetStars(int count) {
    for (const Image* flasher : starFlashers) flasher->GetObject().SetActive(false);
    count = std::clamp(count, 0, kMost);
    for (int i = 0; i < static_cast<int>(stars.size()); ++i) {
        // With 7 stars, places 0 and 1 get (7 + 4 - i) / 5 = 2, silver, and places 2 to 4 get 1,
        // gold.
        stars[i]->SetPicture(kSprites[(count + kPlaces - 1 - i) / kPlaces]);
        stars[i]->SetLocalScale(Vec3(1));    // one may have been left in its fall
    }
}

void StarsWidget::LetLastStarFall(int count, std::function<void()> onLanded) {
    constexpr float kSeconds = 0.28f, kHigh = 4.5f;
    // At least 1, since a count of 0 would give the index -1 below. Star 7 falls on place 6 % 5 =
    // 1.
    count = std::clamp(count, 1, kMost);
    Image* star = stars[(count - 1) % kPlaces];
    star->GetObject().SetPlaceInParent(kPlaces);    // before the others
    Tween fall =
        m_tweens->To(star, kHigh, 1, kSeconds, [star](float size) { star->SetLocalScale(Vec3(size)); });
    fall.SetEase(Ease::InQuad).SetRealTime().OnComplete(std::move(onLanded));
}

void StarsWidget::ShowNextFlashingStar(int count) {
    count = std::clamp(count, 0, kMost);
    // At 15 the picture index would be 4, past the end of kSprites.
    if (starFlashers.empty() || count == kMost) return;
    Image& flasher = *starFlashers[count % kPlaces];
    flasher.SetPicture(kSprites[count / kPlaces + 1]);
    flasher.GetObject().SetActive(true);
}

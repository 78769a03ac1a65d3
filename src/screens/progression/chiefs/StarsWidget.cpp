#include "screens/progression/chiefs/StarsWidget.h"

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
    for (int i = 0; i < static_cast<int>(stars.size()); ++i)
        stars[i]->SetPicture(kSprites[(count + kPlaces - 1 - i) / kPlaces]);
}

void StarsWidget::ShowNextFlashingStar(int count) {
    count = std::clamp(count, 0, kMost);
    if (starFlashers.empty() || count == kMost) return;
    Image& flasher = *starFlashers[count % kPlaces];
    flasher.SetPicture(kSprites[count / kPlaces + 1]);
    flasher.GetObject().SetActive(true);
}

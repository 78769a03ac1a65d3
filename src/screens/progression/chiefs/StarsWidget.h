#pragma once

#include "engine/scene/Component.h"

#include <functional>
#include <vector>

class Image;
class Tweens;

// A row of five stars that counts to fifteen: gold, then silver over gold, then ruby over silver.
class StarsWidget : public Component {
public:
    void SetStars(int count);
    void ShowNextFlashingStar(int count);    // the one that comes after so many
    // The last of so many falls into its place.
    void LetLastStarFall(int count, std::function<void()> onLanded);

private:
    Injected<Tweens> m_tweens;
    std::vector<Image*> stars;
    std::vector<Image*> starFlashers;

    HAS_FIELDS(StarsWidget);
};

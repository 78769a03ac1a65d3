#pragma once

#include "engine/scene/Component.h"

#include <vector>

class Image;

// A row of five stars that counts to fifteen: gold, then silver over gold, then ruby over silver.
class StarsWidget : public Component {
public:
    void SetStars(int count);
    void ShowNextFlashingStar(int count);    // the one that comes after so many

private:
    std::vector<Image*> stars;
    std::vector<Image*> starFlashers;

    HAS_FIELDS(StarsWidget);
};

/*
 * Makes an activity of ShopController and takes over its TransitionData, so that callers can name
 * both through ShopActivity.
 */
#pragma once

#include "presentation/ScreenActivity.h"
#include "screens/liveops/shop/ShopController.h"

// The shop, as a screen.
class ShopActivity : public ScreenActivity<ShopController> {
public:
    using TransitionData = ShopController::TransitionData;

private:
    HAS_FIELDS(ShopActivity);
};

#pragma once

#include "engine/scene/Component.h"

#include <functional>
#include <string_view>

class BaseButton;
class UILocalizedText;

// So much of something for a price. All of its tile is the button.
class ShopCurrencyPackComponent : public Component {
public:
    void SetCountAndPrice(std::string_view count, int price, int purchasesLeft);
    void ResetListener(const std::function<void()>& onClick);

private:
    BaseButton* m_panel = nullptr;
    BaseButton* m_button = nullptr;
    UILocalizedText* m_countLabel = nullptr;
    UILocalizedText* m_label = nullptr;    // how many are left

    HAS_FIELDS(ShopCurrencyPackComponent);
};

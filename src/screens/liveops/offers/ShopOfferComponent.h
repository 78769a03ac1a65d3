#pragma once

#include "engine/scene/Component.h"

#include <functional>
#include <vector>

class BaseButton;
class UITimer;
struct OfferRenderData;

// The tile of an offer. What it offers is drawn on it; it only counts the time and lets itself be tapped.
class ShopOfferComponent : public Component {
public:
    void Initialize(const OfferRenderData& data, std::function<void()> onTapped);

private:
    BaseButton* m_viewButton = nullptr;
    Object* m_timerContainer = nullptr;
    UITimer* m_timer = nullptr;
    std::vector<Object*> m_regularSkin;
    std::vector<Object*> m_customSkin;    // in a sale

    HAS_FIELDS(ShopOfferComponent);
};

#pragma once

#include "core/BigAmount.h"
#include "core/ItemType.h"
#include "engine/base/Event.h"
#include "engine/base/Services.h"
#include "engine/scene/Component.h"

#include <optional>

class AudioSystem;
class BaseButton;
class BaseToggle;
class Manager20TileView;
class MarketBonusWidget;
class ResourceLoader;
class ScreenLocker;
class SessionPrefs;
class Slider;
class UILocalizedText;
struct Manager20RenderData;

// Sells a share of a good, or shows what it brings while it is sold by itself.
class StorageSellWidget : public Component {
public:
    struct Data {
        BigAmount unitValue;
        ItemTier itemTier = ItemTier::Undefined;
        float marketBonus = 1;    // factor
        float miningRate = 0;     // a second
        float sellQuantity = 0;
        BigAmount revenue;
        bool autoSellToggleEnabled = false;
        bool autoEnabled = false;
    };

    void Initialize();
    void SetData(const Data& data);
    // Who gets a better price; none: the place says where he may come from.
    void SetManager(const std::shared_ptr<Manager20RenderData>& chief, ResourceLoader& loader);
    void SwitchRate();    // a second, an hour
    float SellSliderValue() const;
    void OfferAll();    // moves the slider to its right end, for as long as somebody points at the sale
    const Object& SellButton() const;
    void Release();    // remembers where the slider stands

    Event<float> OnSliderValueChanged;
    Event<> OnSellClicked, OnSellInactiveClicked;
    Event<bool> OnAutoSellClicked;

protected:
    void Update() override;

private:
    void HandleSliderValue(float value);
    void UpdateRevenueRate();

    UILocalizedText* m_itemTierLabel = nullptr;
    UILocalizedText* m_itemValueLabel = nullptr;
    UILocalizedText* m_sellQuantityLabel = nullptr;
    UILocalizedText* m_revenueLabel = nullptr;
    Slider* m_sellSlider = nullptr;
    BaseButton* m_sellButton = nullptr;
    BaseToggle* m_autoSellToggle = nullptr;
    Object* m_autoSellContainer = nullptr;    // the toggle with its name
    Object* m_autoSellLabel = nullptr;
    MarketBonusWidget* m_marketBonusWidget = nullptr;
    Object* m_noManager = nullptr;
    Manager20TileView* m_manager = nullptr;

    Injected<AudioSystem> m_audioSystem;
    Injected<ScreenLocker> m_screenLocker;
    Injected<SessionPrefs> m_sessionPrefs;
    Subscriptions m_widgets;
    std::optional<float> m_ownShare;    // where the player has left the slider, while all is offered
    BigAmount m_revenuePerSecond;       // on auto-sale
    bool m_showHours = false;
    bool m_autoEnabled = false;

    HAS_FIELDS(StorageSellWidget);
};

/*
 * Declares the popup's view as a passive surface: its controller calls the setters, and the view
 * answers only through its events. The expected order is SetData, LockButtons, then SetItems and
 * UnlockButtons when the counting is done.
 */
#pragma once

#include "engine/scene/Tween.h"
#include "presentation/PopupView.h"
#include "presentation/widgets/ScrollListProvider.h"
#include "screens/economy/items/ItemRenderData.h"
#include "screens/economy/items/WelcomeBackItemTileView.h"
#include "screens/economy/welcomeBack/WelcomeBackRenderData.h"

class Slider;

// Tells what the camp has earned while nobody looked, and offers to double it.
class WelcomeBackView : public PopupView {
public:
    int DefaultDepth() const override { return 600; }
    // Starts the bars from 0 and empties the list. The buttons and the misc label keep their
    // state, so the caller sets those itself.
    void SetData(const WelcomeBackRenderData& data);
    // Amounts of 0 stay away.
    void SetItems(const BigAmount& coins, const BigAmount& valor,
                  const std::vector<std::shared_ptr<ItemRenderData>>& items);
    void SetButtonWatchAdVisible(bool visible);       // in place of the plain one
    void LockButtons() { SetButtonsReady(false); }    // while the camp is still counting
    void UnlockButtons() { SetButtonsReady(true); }
    void SetMiscLabel(std::string_view textKey);    // empty: none
    const Object& OkButton() const;

    // Raised on a press and nothing more; closing, paying and showing ads are up to the listener.
    Event<> okButtonClicked, watchAdButtonClicked, disableAdButtonClicked;

protected:
    void WireWidgets() override;
    void OnRelease() override;

private:
    void SetButtonsReady(bool ready);
    // Stops whatever the given tween was doing and puts the new one in its place.
    void FillBar(Slider& bar, float share, Tween& tween);

    Injected<Tweens> m_tweens;
    // The widget pointers are null until the view is wired. Each is listed as required in FIELDS,
    // which is why the code uses them without a check.
    UILocalizedText* m_awayTimeLabel = nullptr;
    Object* m_craftingContainer = nullptr;
    Slider* m_craftingSlider = nullptr;
    UILocalizedText* m_craftingMaxLabel = nullptr;
    Slider* m_miningSlider = nullptr;
    UILocalizedText* m_miningMaxLabel = nullptr;
    Object* m_coinsContainer = nullptr;
    UILocalizedText* m_coinsLabel = nullptr;
    Object* m_valorContainer = nullptr;
    UILocalizedText* m_valorLabel = nullptr;
    // Its height follows the number of rows, its width stays.
    Rectangle* m_goods = nullptr;
    ScrollView* m_itemsScroll = nullptr;
    WelcomeBackItemTileView* m_itemTemplate = nullptr;
    Object* m_okButtonContainer = nullptr;
    BaseButton* m_okButton = nullptr;
    Object* m_watchAdContainer = nullptr;
    BaseButton* m_watchAdButton = nullptr;
    BaseButton* m_disableAdButton = nullptr;
    Object* m_miscContainer = nullptr;
    UILocalizedText* m_miscLabel = nullptr;

    // Kept as members so that a running one can be stopped, both on a new SetData and on release.
    Tween m_craftingTween, m_miningTween;
    // Rebuilt by each SetItems from m_itemTemplate.
    ScrollListProvider<WelcomeBackItemTileView> m_itemList;

    HAS_FIELDS(WelcomeBackView);
};

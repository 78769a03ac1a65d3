/*
 * Draws the popup and passes its button presses on as events, without acting on them itself.
 * SetData prepares it with the times and an empty list, and SetItems fills in the goods once they
 * are known. The bars' tweens and the item list outlive these calls, so each is stopped or shut
 * down before it is started anew, and again in OnRelease.
 */
#include "screens/economy/welcomeBack/WelcomeBackView.h"

#include "engine/ui/Rectangle.h"
#include "engine/ui/Slider.h"
#include "presentation/animation/Motion.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"

FIELDS(WelcomeBackView, PopupView, required(m_awayTimeLabel), required(m_craftingContainer),
       required(m_craftingSlider), required(m_craftingMaxLabel), required(m_miningSlider),
       required(m_miningMaxLabel), required(m_coinsContainer), required(m_coinsLabel),
       required(m_valorContainer), required(m_valorLabel), required(m_goods), required(m_itemsScroll),
       required(m_itemTemplate), required(m_okButtonContainer), required(m_okButton),
       required(m_watchAdContainer), required(m_watchAdButton), required(m_disableAdButton),
       required(m_miscContainer), required(m_miscLabel))

void WelcomeBackView::WireWidgets() {
    PopupView::WireWidgets();
    ReSetButtonCallback(m_okButton, Tell(okButtonClicked));
    ReSetButtonCallback(m_watchAdButton, Tell(watchAdButtonClicked));
    ReSetButtonCallback(m_disableAdButton, Tell(disableAdButtonClicked));
}

void WelcomeBackView::SetData(const WelcomeBackRenderData& data) {
    // Clears what an earlier time away has left, since the new goods are not counted yet.
    SetItems(0, 0, {});
    m_awayTimeLabel->SetText(data.awayTime);
    m_craftingContainer->SetActive(data.showCraftingSlider);
    m_craftingMaxLabel->SetKey("#WELCOME_MAX", {data.maxIdleTime});
    m_miningMaxLabel->SetKey("#WELCOME_MAX", {data.miningMaxIdleTime});
    FillBar(*m_craftingSlider, data.idleTimeRate, m_craftingTween);
    FillBar(*m_miningSlider, data.miningIdleTimeRate, m_miningTween);
}

void WelcomeBackView::FillBar(Slider& bar, float share, Tween& tween) {
    constexpr float kFillingTime = 1.5f;
    // An older tween would go on writing to the bar while the new one fills it from 0.
    tween.Stop();
    bar.SetValue(0);
    tween = m_tweens->To(this, 0, share, kFillingTime, [&bar](float value) { bar.SetValue(value); });
    tween.SetRealTime();
}

void WelcomeBackView::SetItems(const BigAmount& coins, const BigAmount& valor,
                               const std::vector<std::shared_ptr<ItemRenderData>>& items) {
    m_coinsContainer->SetActive(coins > 0);
    m_coinsLabel->SetText(coins.ToIdleString());
    m_valorContainer->SetActive(valor > 0);
    m_valorLabel->SetText(valor.ToIdleString());
    // The list is built at least twice for one time away, first empty and then with the goods, so
    // the old tiles have to go first.
    m_itemList.Shutdown();
    m_itemList.Initialize(
        m_itemTemplate, static_cast<int>(items.size()),
        [&](WelcomeBackItemTileView& tile, int index) { tile.InitWidgets(items[index], m_resourceLoader); },
        m_itemsScroll);
    constexpr size_t kInRow = 4;
    // The frame goes away as well when only coins or valor came in.
    m_goods->GetObject().SetActive(!items.empty());
    // One row, two, or two and so much of the third that it asks to be scrolled.
    const float height = items.size() > 2 * kInRow ? 520 : items.size() > kInRow ? 420 : 222;
    m_goods->SetSize({m_goods->Size().x, height});
    motion::Arrive(m_itemList.Items());
    for (Object* amount : {m_coinsContainer, m_valorContainer}) motion::Punch(*amount);
}

void WelcomeBackView::SetButtonWatchAdVisible(bool visible) {
    // Just one of the two is visible at a time, so hiding the ad button brings the plain one back.
    m_watchAdContainer->SetActive(visible);
    m_okButtonContainer->SetActive(!visible);
}

void WelcomeBackView::SetButtonsReady(bool ready) {
    // The scrim and the back button are locked too, or the popup could be closed before the goods
    // are counted. The scrim gets no text below.
    for (BaseButton* button : {m_scrimButton, m_backButton, m_okButton}) button->SetInteractable(ready);
    for (BaseButton* button : {m_backButton, m_okButton})
        button->SetText(ready ? "#WELCOME_OK" : "#WELCOME_WAIT");
}

void WelcomeBackView::SetMiscLabel(std::string_view textKey) {
    m_miscContainer->SetActive(!textKey.empty());
    m_miscLabel->SetText(textKey);
}

// The place from which the coins and valor take off when the popup is closed.
const Object& WelcomeBackView::OkButton() const { return m_okButton->GetObject(); }

void WelcomeBackView::OnRelease() {
    // The tweens hold references to the sliders, so they stop before the base class releases the
    // view.
    m_craftingTween.Stop();
    m_miningTween.Stop();
    m_itemList.Shutdown();
    PopupView::OnRelease();
}

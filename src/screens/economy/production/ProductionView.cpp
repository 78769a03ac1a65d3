/*
 * Draws the panel shared by both producers, with its slots, the offer of another slot and the
 * boost area. Initialize dresses the view once for the producer through SetupView, then
 * SetViewData fills it and can be repeated whenever something changes. What differs between the
 * producers sits in a Look, and taps leave as events, those on slots with their index. The price
 * of a new slot arrives separately through SetNewSlotPrice.
 */
#include "screens/economy/production/ProductionView.h"

#include "core/IdleNotation.h"
#include "engine/base/ParseNumber.h"
#include "engine/scene/FieldPath.h"
#include "engine/ui/Graphic.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"
#include "presentation/widgets/UITimer.h"

FIELDS(ProductionView, HudView, required(m_titleLabel), required(m_subtitleLabel), required(m_scrollRect),
       required(m_slotTemplate), required(m_unlockSlotButton), required(m_unlockSlotLabel),
       required(m_unlockSlotPriceLabel), required(m_boostContainer), required(m_noBoostContainer),
       required(m_boostersPlate), required(m_outOfBoostersPlate), required(m_boosterImage),
       required(m_boosterGlow), required(m_boostersCountLabel), required(m_startProductionBoostButton),
       required(m_startBoostImage), required(m_getMoreBoostersButton), required(m_boostActiveContainer),
       required(m_boostActiveLabel), required(m_boostTimer))

struct ProductionView::Look {
    AudioEvent openEvent;
    const char* titleKey;
    const char* subtitleKey;
    const char* unlockSlotKey;
    const char* emptySlotKey;
    const char* emptySlotPicture;
    const char* boosterPicture;
    const char* boostPicture;
    // Index into m_boosterGlow, which therefore needs an entry for both 0 and 1.
    size_t glow;
};

const ProductionView::Look& ProductionView::LookOf(ItemProducerType producer) {
    static const Look kRefinery = {AudioEvent::UI_FOUNDRY_OPENED,
                                   "#CRAFT_FOUNDRY",
                                   "#CRAFT_FOUNDRY_DESC",
                                   "#CRAFT_FOUNDRY_ADD_LINE",
                                   "#CRAFT_FOUNDRY_TAP_TO_START",
                                   "tex.ui.refinery",
                                   "tex.currency.RefineryBooster",
                                   "tex.ui.boostRefinery",
                                   0};
    static const Look kWorkshop = {AudioEvent::UI_WORKSHOP_OPENED,
                                   "#CRAFT_WORKSHOP",
                                   "#CRAFT_WORKSHOP_DESC",
                                   "#CRAFT_WORKSHOP_ADD_LINE",
                                   "#CRAFT_WORKSHOP_TAP_TO_START",
                                   "tex.ui.workshop",
                                   "tex.currency.ProductionBooster",
                                   "tex.ui.boostWorkshop",
                                   1};
    // Any type but Refinery gets the workshop's look, even Undefined.
    return producer == ItemProducerType::Refinery ? kRefinery : kWorkshop;
}

void ProductionView::WireWidgets() {
    HudView::WireWidgets();
    // Greyed out for lack of coins, the button still reports taps, so the controller can answer
    // with a message.
    TellAlsoWhenGrey(m_unlockSlotButton, onUnlockSlotClicked);
    ReSetButtonCallback(m_startProductionBoostButton, Tell(onStartBoostClicked));
    // Shares its event with the start button; the listener tells the cases apart by the boosters
    // in stock.
    ReSetButtonCallback(m_getMoreBoostersButton, Tell(onStartBoostClicked));
}

void ProductionView::Initialize(const ItemProducerRenderData& data) {
    SetupView(data.producerType);
    SetViewData(data);
    // Comes last, when the list already has its slots. Later redraws skip this and leave the
    // scroll position to the player.
    m_slotList.SetScrollPosition(1);
}

void ProductionView::SetupView(ItemProducerType producer) {
    const Look& look = LookOf(producer);
    // The opening sound is the reason to keep this out of SetViewData, which would repeat it at
    // each redraw.
    m_audioSystem->PostEvent(look.openEvent);
    m_titleLabel->SetText(look.titleKey);
    m_subtitleLabel->SetText(look.subtitleKey);
    m_unlockSlotLabel->SetText(look.unlockSlotKey);
    m_boosterImage->SetPicture(look.boosterPicture);
    m_startBoostImage->SetPicture(look.boostPicture);
    // SetBoost touches only the current producer's glow, so one left burning by the other producer
    // has to be put out here.
    for (Object* glow : m_boosterGlow) glow->SetActive(false);
}

void ProductionView::SetViewData(const ItemProducerRenderData& data) {
    SetSlots(data);
    m_unlockSlotButton->GetObject().SetActive(data.newSlotAvailable);
    SetBoost(data);
}

void ProductionView::SetNewSlotPrice(const BigAmount& price, bool isPayable) {
    m_unlockSlotPriceLabel->SetText(idleNotation::Price(price, isPayable));
    // Payable or not affects only the colouring of the price and the grey state; whether the
    // button is seen is up to SetViewData.
    m_unlockSlotButton->SetInteractable(isPayable);
}

void ProductionView::SetSlots(const ItemProducerRenderData& data) {
    const auto& processes = data.productionProcessRenderData;
    const Look& look = LookOf(data.producerType);
    // The callback captures by reference, so it has to run before SetSlots returns.
    m_slotList.Show(
        m_slotTemplate, static_cast<int>(processes.size()),
        [&](ItemProductionSlotView& slot, int index) {
            const auto& process = processes[index];
            const auto select = Tell(onSlotClicked, index);
            if (process) {
                // Both callbacks go into the process data before SetData, because the tile wires
                // its stop button while taking the data. A free slot has no data and gets select
                // as an argument instead.
                process->onClicked = select;
                process->stopProductionClicked = Tell(onStopProductionClicked, index);
            }
            slot.SetData(process, look.emptySlotKey, look.emptySlotPicture, m_resourceLoader, select);
        },
        m_scrollRect);
}

void ProductionView::SetBoost(const ItemProducerRenderData& data) {
    const BoosterWidgetRenderData& boost = data.boosterData;
    // Active also requires boostTimeLeft, which the timer at the end is started with. Three states
    // follow: running shows the plate and timer, even with 0 boosters left; idle with 3 boosters
    // shows the plate, count and start button; idle with 0 shows the empty plate and the button to
    // get more.
    const bool isActive = boost.boostActive && boost.boostTimeLeft;
    const bool hasBoosters = boost.boostersCount > 0;
    const std::string strength = FloatExtensions::ToBoostMultiplierString(boost.boostStrength);
    m_boostContainer->SetActive(data.boosterAvailable);
    m_noBoostContainer->SetActive(!data.boosterAvailable);
    auto& list = *m_scrollRect->GetObject().Get<Rectangle>();
    // The list gives up a strip as high as the boost container, so that slots do not end up
    // beneath it; when the container is hidden the strip is 0.
    const float tray = data.boosterAvailable ? m_boostContainer->Get<Rectangle>()->Size().y : 0;
    list.SetInsets({0, tray}, {0, 0});
    m_boostersPlate->SetActive(isActive || hasBoosters);
    m_outOfBoostersPlate->SetActive(!isActive && !hasBoosters);
    m_startProductionBoostButton->GetObject().SetActive(!isActive && hasBoosters);
    m_startProductionBoostButton->SetText(strength);
    m_getMoreBoostersButton->GetObject().SetActive(!isActive && !hasBoosters);
    m_boosterGlow[LookOf(data.producerType).glow]->SetActive(isActive);
    m_boostActiveContainer->SetActive(isActive);
    m_boostersCountLabel->GetObject().SetActive(!isActive);
    // Without a boost only the count is left to write, and the label and timer in the hidden
    // container stay untouched.
    if (!isActive) return SetBoostersCount(boost);
    m_boostActiveLabel->SetKey("#CRAFT_BOOST_ACTIVE", {strength});
    m_boostTimer->Initialize(boost.boostTimeLeft);
}

void ProductionView::SetBoostersCount(const BoosterWidgetRenderData& data) {
    // A full stock turns lime: with a maximum of 10, 10 boosters are lime and 9 are white.
    const std::string_view colour = data.boostersCount >= data.maxBoostersCount ? "lime" : "white";
    m_boostersCountLabel->SetText("<color=" + std::string(colour) + ">" + data.boostersCount.ToIdleString() +
                                  "</color>");
}

// Finds a slot's buttons by a name with an index. "STOP:2" gives the stop button of the slot with
// index 2 and "SLOT:2" its main button, while names without either prefix go to the base class.
Object* ProductionView::GetChildObjectByName(std::string_view name) {
    constexpr std::string_view kSlot = "SLOT:", kStop = "STOP:";
    const bool isStop = name.starts_with(kStop);
    if (!isStop && !name.starts_with(kSlot)) return HudView::GetChildObjectByName(name);
    const std::optional<int> index = ParseNumber<int>(name.substr(name.find(':') + 1));
    // Text that is no number, a negative index or one past the end, such as 5 with five slots,
    // gives null instead of reaching into the list.
    if (!index || *index < 0 || *index >= m_slotList.Count()) return nullptr;
    ItemProductionSlotView& slot = *m_slotList.GetItemForIndex(*index);
    if (isStop) return FindByFields(slot, "m_processTile.m_stopButton");
    Object* cold = FindByFields(slot, "m_selectRecipeButton");
    // The recipe button is active only while the slot is free, so it tells the state; for an
    // occupied slot the tile's own button is the one to tap.
    return cold->IsActive() ? cold : FindByFields(slot, "m_processTile.m_button");
}

void ProductionView::OnRelease() {
    // The slots let go of their processes before the base class releases the rest.
    m_slotList.Shutdown();
    HudView::OnRelease();
}

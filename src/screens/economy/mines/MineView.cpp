/*
 * Draws the panel of a mine and reports what the player taps. The owner pushes data in through the
 * setters, while taps go out as events, so no purchase or boost is decided here. The three upgrade
 * cards are reached by stat through VectorOf, and the ore rows live in a scroll list that is
 * refilled or rebuilt as their number requires. m_upgradesEnabled is checked when a tap comes, and
 * it holds back both upgrades and boosts.
 */
#include "screens/economy/mines/MineView.h"

#include "core/IdleNotation.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/HoldRepeat.h"
#include "presentation/widgets/UILocalizedText.h"
#include "presentation/widgets/UITimer.h"
#include "screens/economy/boosts/BoosterWidgetRenderData.h"
#include "screens/economy/mines/MinableItemRenderData.h"
#include "screens/economy/mines/MineUpgradeableVectorComponent.h"
#include "screens/progression/chiefs/Manager20TileView.h"

FIELDS(MineView, HudView, required(m_nameLabel), required(m_modifiedPlate), required(m_mineResourcelistItem),
       required(m_placeholderListItem), required(m_miningRateVector), required(m_shippingSpeedVector),
       required(m_loadCapacityVector), required(m_vectorPlaceholder), required(m_noMineRateManager),
       required(m_mineRateManager), required(m_noCargoManager), required(m_cargoManager),
       required(m_orcBoostContainer), required(m_orcBoostNoContainerLine), required(m_boosterGlow),
       required(m_orcBoostCountPlate), required(m_orcBoostCountLabel), required(m_startOrcBoostButton),
       required(m_outOfBoostersPlate), required(m_getMoreBoostButton), required(m_orcBoostActiveContainer),
       required(m_orcBoostActiveLabel), required(m_orcBoostTimer), required(m_currencyGenerationBlock),
       required(m_currencyGenerationRateLabel))

namespace {
constexpr int kMostOres = 3;
}    // namespace

void MineView::WireWidgets() {
    HudView::WireWidgets();
    for (const MineStat stat : {MineStat::MiningRate, MineStat::ShippingSpeed, MineStat::LoadCapacity}) {
        const auto upgrade = [this, stat] { OnUpgradeClick(stat); };
        // Both click handlers are the same, since OnUpgradeClick looks at the button itself to
        // decide on the sound. The last one starts and ends the repeated buying.
        ReSetButtonCallback(VectorOf(stat)->UpgradeButton(), upgrade, upgrade,
                            [this, stat](bool isHeld) { HandleUpgradeLongTap(stat, isHeld); });
    }
    const auto startBoost = [this](AudioEvent sound) {
        return [this, sound] {
            // Checked at the tap and not at wiring, because the owner changes the flag later.
            if (!m_upgradesEnabled) return;
            m_audioSystem->PostEvent(sound);
            onStartBoostClicked.Raise();
        };
    };
    // The two handlers differ in their sound alone. Both raise the event, so the owner can answer
    // a start that isn't possible with a message.
    ReSetButtonCallback(m_startOrcBoostButton, startBoost(AudioEvent::UI_BUTTON_CLICK),
                        startBoost(AudioEvent::UI_REFUSED));
    ReSetButtonCallback(m_getMoreBoostButton, startBoost(AudioEvent::UI_BUTTON_CLICK));
}

void MineView::OnRelease() {
    // Stopped first, so that a button still held doesn't go on raising upgrades while the rows and
    // chiefs are shut down.
    m_repeat.Stop();
    m_mineResourcesScrollList.Shutdown();
    for (Manager20TileView* chief : {m_mineRateManager, m_cargoManager}) chief->Shutdown();
    HudView::OnRelease();
}

std::vector<MineUpgradeableVectorComponent*> MineView::Vectors() const {
    return {m_miningRateVector, m_shippingSpeedVector, m_loadCapacityVector};
}

MineUpgradeableVectorComponent* MineView::VectorOf(MineStat stat) const {
    return stat == MineStat::MiningRate      ? m_miningRateVector
           : stat == MineStat::ShippingSpeed ? m_shippingSpeedVector
                                             : m_loadCapacityVector;
}

void MineView::OnUpgradeClick(MineStat stat, bool isHeard) {
    if (!m_upgradesEnabled) return;
    // The sound needs a button that can be pressed and a step that is to be heard. The event goes
    // out regardless, which lets the owner say that coins are missing.
    if (isHeard && VectorOf(stat)->UpgradeButton()->interactable)
        m_audioSystem->PostEvent(AudioEvent::UI_UPGRADE_CLICK);
    onUpgradeClicked.Raise(stat);
}

void MineView::HandleUpgradeLongTap(MineStat stat, bool isHeld) {
    // Runs on press and on release alike: a release ends the buying, and a new press replaces an
    // older loop, so two never buy side by side.
    m_repeat.Stop();
    if (isHeld)
        m_repeat = Run([this, stat] {
            return RepeatWhileHeld(*VectorOf(stat)->UpgradeButton(),
                                   [this, stat](bool isHeard) { OnUpgradeClick(stat, isHeard); });
        });
}

void MineView::SetName(int mineId) { m_nameLabel->SetKey("#MINE_INDEX", {mineId}); }
void MineView::SetModified(bool isModified) { m_modifiedPlate->SetActive(isModified); }

void MineView::SetMiningData(const std::vector<std::shared_ptr<MinableItemRenderData>>& ores) {
    // The vector is captured by value because the list is given this function too and may call it
    // after the argument has gone.
    const auto fill = [this, ores](MinableItemTileView& tile, int index) {
        // The index is copied out first. Capturing the shared pointer in the data's own callback
        // would make the data hold itself and never be freed.
        ores[index]->onClicked = [this, place = ores[index]->index] { onMinableItemClicked.Raise(place); };
        tile.InitWidgets(ores[index], m_resourceLoader);
    };
    // A held upgrade fills the rows many times a second.
    const auto count = static_cast<int>(ores.size());
    // With the same number of ores the existing rows just get new data, for instance after an
    // upgrade. Going from two ores to three takes the list down and builds it anew.
    if (m_mineResourcesScrollList.Count() == count) {
        for (int i = 0; i < count; ++i) fill(*m_mineResourcesScrollList.GetItemForIndex(i), i);
        return;
    }
    m_mineResourcesScrollList.Shutdown();
    m_mineResourcesScrollList.Initialize(m_mineResourcelistItem, count, fill);
    m_mineResourcesScrollList.SetPlaceholder(m_placeholderListItem, kMostOres);
}

void MineView::SetUpgradeData(MineStat stat, const MineUpgradeableVectorRenderData& data) {
    // The mining rate is written as an amount a second, the other stats as the bare number.
    VectorOf(stat)->SetData(data, stat == MineStat::MiningRate ? "#UI_PER_SECOND" : "{0}");
}

void MineView::ShowUpgraded(MineStat stat) {
    if (VectorOf(stat)->ShowUpgraded()) m_audioSystem->PostEvent(AudioEvent::REWARD_RECEIVED);
}

void MineView::SetCargoRateUpgradeData(const MineUpgradeableVectorRenderData& data) {
    m_loadCapacityVector->SetData(data, "#UI_PER_SECOND");
}

// In this mode the load card shows the whole shipping rate, so the speed card makes way for a
// placeholder.
void MineView::SetCargoRateMode(bool isOn) {
    m_shippingSpeedVector->GetObject().SetActive(!isOn);
    m_vectorPlaceholder->SetActive(isOn);
}

void MineView::SetManager(ManagerStat stat, const std::shared_ptr<Manager20RenderData>& chief,
                          const std::shared_ptr<Manager20RenderData>& toCome) {
    const bool isForRate = stat == ManagerStat::MineSpeed;
    Object& place = *(isForRate ? m_noMineRateManager : m_noCargoManager);
    // The note has no field of its own; it is looked up below the place, which must therefore
    // contain such a label.
    auto& note = *place.GetBelow<UILocalizedText>(true);
    // The chapter is shown one higher than it is stored: 3 reads as 4. With 0, or with no chief to
    // come, the text points to the chests instead.
    if (toCome && toCome->lockedByChapter > 0)
        note.SetKey("#SKILLTREE_SHIPMENT_LOCKED", {toCome->lockedByChapter + 1});
    else
        note.SetText("#UI_CHIEFS_FROM_CHESTS");
    (isForRate ? m_mineRateManager : m_cargoManager)->ShowOrClear(chief, place, m_resourceLoader);
}

void MineView::SetUpgradesEnabled(bool isEnabled) {
    // Kept here for the taps and passed to the cards for the look of their buttons, which changes
    // at their next Update.
    m_upgradesEnabled = isEnabled;
    for (MineUpgradeableVectorComponent* vector : Vectors()) vector->SetUpgradeButtonEnabled(isEnabled);
}

void MineView::SetItemSelectionMode(bool isOn) {
    // Reaches just the rows that exist now, so it has to follow SetMiningData and be called again
    // once the list is rebuilt.
    for (MinableItemTileView* tile : m_mineResourcesScrollList.Items()) tile->SetChoosable(isOn);
}

void MineView::SetBoostersAvailable(bool isAvailable) {
    m_orcBoostContainer->SetActive(isAvailable);
    m_orcBoostNoContainerLine->SetActive(!isAvailable);
}

// The block has three states: a boost runs and its timer shows; none runs and the start button
// shows; or none runs, no boosters are left and the plate for that shows.
void MineView::SetBoostData(const BoosterWidgetRenderData& data) {
    const bool hasBoosters = data.boostersCount > 0;
    const std::string strength = FloatExtensions::ToBoostMultiplierString(data.boostStrength);
    m_boosterGlow->SetActive(data.boostActive);
    m_orcBoostCountPlate->SetActive(!data.boostActive);
    m_orcBoostActiveContainer->SetActive(data.boostActive);
    m_startOrcBoostButton->GetObject().SetActive(!data.boostActive && hasBoosters);
    m_outOfBoostersPlate->SetActive(!data.boostActive && !hasBoosters);
    if (data.boostActive) {
        m_orcBoostActiveLabel->SetKey("#MINE_BOOST_ACTIVE", {strength});
        m_orcBoostTimer->Initialize(data.boostTimeLeft);
    }
    m_startOrcBoostButton->SetText(strength);
    m_startOrcBoostButton->SetInteractable(data.canActivateBooster);
    // Lime marks a full stock: with a maximum of 10, nine boosters are white and ten are lime.
    const char* color = data.boostersCount >= data.maxBoostersCount ? "lime" : "white";
    m_orcBoostCountLabel->SetText(std::string("<color=") + color + ">" + data.boostersCount.ToIdleString() +
                                  "</color>");
    // The cards' values take their boosted look here, which also cuts short the highlight of a
    // finished tier.
    for (MineUpgradeableVectorComponent* vector : Vectors()) vector->SetBoosterActive(data.boostActive);
}

// Has to run after SetBoostersAvailable, which would otherwise show the line again.
void MineView::SetCurrencyGeneration(const BigAmount& perSecond) {
    m_orcBoostNoContainerLine->SetActive(false);    // no boosters ever come to such a mine
    m_currencyGenerationBlock->SetActive(true);
    m_currencyGenerationRateLabel->SetRate(perSecond);
}

// Leaves the line in the boosters' place as SetBoostersAvailable set it.
void MineView::HideCurrencyGeneration() { m_currencyGenerationBlock->SetActive(false); }

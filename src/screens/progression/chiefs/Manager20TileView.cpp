/*
 * Draws a chief's data on whatever widgets the tile's part has. Show writes identity, stat and
 * promotion bar in turn and ends with the highlight. Two things go on outside it: ShowValorCost
 * writes the price, since only the caller knows whether it can be paid, and a routine from
 * OnSwitchOn refreshes the highlight each second. The widgets are optional, so each access either
 * checks for null or goes through SetShown and Write.
 */
#include "screens/progression/chiefs/Manager20TileView.h"

#include "core/IdleNotation.h"
#include "core/LocalizationKeys.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Slider.h"
#include "presentation/widgets/UILocalizedText.h"
#include "screens/progression/chiefs/StarsWidget.h"

FIELDS(Manager20TileView, SelectableTileView, optional(m_nameLabel), optional(m_nicknameLabel),
       optional(m_attributesLabel), optional(m_starsWidget), optional(m_levelLabel), optional(m_showLevelCap),
       optional(m_rarityPlate), optional(m_statImage), optional(m_description1Label),
       optional(m_description2Label), optional(m_statValueLabel), optional(m_statValueNextLabel),
       optional(m_statDeltaLabel), optional(m_multiplierPlate), optional(m_multiplierLabel),
       optional(m_multiplierDeltaLabel), optional(m_barContainer), optional(m_bar), optional(m_barFill),
       optional(m_barLabel), optional(m_barHighlight), optional(m_useLevelUpgradeableNotificationForStars),
       optional(m_valorCost), optional(m_valorCostLabel), optional(m_cardsCost), optional(m_cardsCostLabel),
       optional(m_lockedColor), optional(m_unlockChapterContainer), optional(m_unlockChapterLabel))

namespace {
void SetShown(Object* object, bool isShown) {
    if (object) object->SetActive(isShown);
}
void Write(UILocalizedText* label, std::string_view text) {
    if (label) label->SetText(text);
}

std::string_view AttributesOf(const Manager20RenderData& data) {
    // Only common chiefs are named by their type. The others get one of two legendary titles,
    // where whoever isn't a Master counts as a trader.
    if (data.rarity == ManagerRarity::Common) return LocalizationKeys::GetManagerTypeName(data.type);
    return data.type == ManagerType::Master ? "#MANAGERS_MASTER_LEGENDARY" : "#MANAGERS_TRADER_LEGENDARY";
}
}    // namespace

void Manager20TileView::ShowOrClear(const std::shared_ptr<Manager20RenderData>& chief, Object& placeholder,
                                    ResourceLoader& loader) {
    // Exactly one of the two is visible: the placeholder without a chief, the tile with one.
    placeholder.SetActive(!chief);
    GetObject().SetActive(chief != nullptr);
    if (chief)
        InitWidgets(chief, loader);
    else
        DestroyWidgets();
}

void Manager20TileView::Show(const Manager20RenderData& data) {
    ShowWhoHeIs(data);
    ShowStat(data);
    ShowBar(data);
    UpdateHighlight();
}

void Manager20TileView::ShowWhoHeIs(const Manager20RenderData& data) {
    Write(m_nameLabel, data.nameKey);
    Write(m_nicknameLabel, data.nicknameKey);
    Write(m_attributesLabel, AttributesOf(data));
    if (m_starsWidget) {
        // Whoever never needs cards has no stars to earn and is shown with all 5, whatever his own
        // count says.
        m_starsWidget->SetStars(data.noDuplicatesRequiredEver ? 5 : data.stars);
        if (data.starsUpgradeAvailable) m_starsWidget->ShowNextFlashingStar(data.stars);
    }
    if (m_levelLabel && m_showLevelCap)
        m_levelLabel->SetKey("#MANAGERS_LEVEL_FULL_CAP", {data.level, data.levelCap});
    else if (m_levelLabel)
        m_levelLabel->SetKey("#MANAGERS_LEVEL_FULL", {data.level});
    SetShown(m_rarityPlate, data.rarity != ManagerRarity::Common);
    if (m_image) {
        // Grey and tint go together: in colour the picture has the default tint, otherwise
        // m_lockedColor.
        m_image->isGrey = !data.useAltMaterial;
        m_image->color = data.useAltMaterial ? Color() : m_lockedColor;
    }
    SetShown(m_unlockChapterContainer, data.lockedByChapter > 0);
    // From index to number: 3 is written as chapter 4. The label is written even when its
    // container is hidden.
    if (m_unlockChapterLabel)
        m_unlockChapterLabel->SetKey("#SKILLTREE_SHIPMENT_LOCKED", {data.lockedByChapter + 1});
}

void Manager20TileView::ShowStat(const Manager20RenderData& data) {
    if (m_statImage) m_statImage->SetPicture(data.statImage);
    Write(m_description1Label, data.statKey1);
    Write(m_description2Label, data.statKey2);
    Write(m_statValueLabel, data.statValue);
    // There is no next level at the top, so a dash stands in for its value; the multiplier's delta
    // below is left blank for the same reason.
    Write(m_statValueNextLabel, data.isMaxLevel ? "-" : data.statValueNext);
    Write(m_statDeltaLabel, data.statDelta);
    SetShown(m_multiplierPlate, !data.statMultiplier.empty());
    Write(m_multiplierLabel, data.statMultiplier);
    Write(m_multiplierDeltaLabel, data.isMaxLevel ? "" : data.statMultiplierDelta);
}

void Manager20TileView::ShowBar(const Manager20RenderData& data) {
    SetShown(m_barContainer, !data.noDuplicatesRequiredEver);
    // Enough is there when the next level needs none.
    const float share = data.nextLevelCardsCost > 0 ? data.duplicatesRate : 1;
    if (m_bar) m_bar->SetValue(share);
    // Gold at the top level comes before the share. Otherwise 3 of 4 cards, 0.75, are copper, and
    // 4 of 4 are green.
    if (m_barFill) m_barFill->SetStyle(data.isMaxLevel ? "fillGold" : share < 1 ? "fillCopper" : "fillGreen");
    Write(m_barLabel, std::to_string(data.duplicatesCount));
    // Switches only the container; the price itself is written by ShowValorCost.
    SetShown(m_valorCost, data.nextLevelValorCost > 0);
    SetShown(m_cardsCost, data.nextLevelCardsCost > 0);
    Write(m_cardsCostLabel, std::to_string(data.nextLevelCardsCost));
}

void Manager20TileView::ShowValorCost(bool isPayable) {
    // Needs a chief on the tile, as Data() is read unchecked. Prices up to 99999 are written out,
    // larger ones in idle notation.
    const BigAmount& price = Data()->nextLevelValorCost;
    Write(m_valorCostLabel, price > 99999 ? idleNotation::Price(price, isPayable) : price.ToText());
}

void Manager20TileView::UpdateHighlight() {
    const Manager20RenderData* data = Data();
    // The routine from OnSwitchOn doesn't wait for a chief, so there may be no data yet.
    if (!data || !m_barHighlight) return;
    const bool byCards = m_useLevelUpgradeableNotificationForStars && data->starsUpgradeAvailable;
    // The function is empty when the next level costs no valor or there is none, and calling an
    // empty one would throw; hence the test before the call.
    m_barHighlight->SetActive(byCards || (data->levelUpgradeAvailable && data->levelUpgradeAvailable()));
}

// It follows the wallet.
void Manager20TileView::OnSwitchOn() {
    // Without a highlight there is nothing to refresh, so no routine is started.
    if (!m_barHighlight) return;
    Run([this]() -> Routine {
        for (;;) {
            UpdateHighlight();
            co_await RealSeconds{{1}};
        }
    });
}

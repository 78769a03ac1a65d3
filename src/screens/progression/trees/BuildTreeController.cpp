/*
 * Runs the build tree panel: it shows the tree, leads to the sale of the camp, and has the player
 * choose targets on the map for skills that need them. Opening goes through the base class, which
 * calls ShowData with the view. A click on the sale ends in the prestige controller or in a toast
 * that says why not. Choosing a target shuts the panel, buys the skill in a callback and then
 * opens the skills panel again.
 */
#include "screens/progression/trees/BuildTreeController.h"

#include "data/InventoryDomainController.h"
#include "data/definitions/MapModifier.h"
#include "economy/camp/CampaignDomainController.h"
#include "economy/camp/PrestigeRewardCalculator.h"
#include "economy/mines/MineDomainController.h"
#include "liveops/FeatureLockController.h"
#include "presentation/ToastController.h"
#include "progression/runes/RoomDomainController.h"
#include "screens/home/HomeBuildingPanelController.h"
#include "screens/home/HomeContext.h"
#include "screens/home/HomeMapCustomSelectionController.h"
#include "screens/home/MapPickers.h"
#include "screens/progression/newCamp/PrestigeController.h"
#include "services/saves/ProfileController.h"

#include <algorithm>

FIELDS(BuildTreeController, SkillTreeController)

void BuildTreeController::Initialize(HomeContext& homeContext, Done onViewActive, Done onShutdown) {
    // Set before Open, because PickTarget and PickersFor use it without a test once the panel
    // takes clicks.
    m_homeContext = &homeContext;
    Open(std::move(onViewActive), std::move(onShutdown));
}

void BuildTreeController::ShowData(BuildTreePanelView& view) {
    // Listening starts before the tree is shown.
    m_subscriptions.Listen(view.onPrestigeClicked, [this] { HandlePrestigeClicked(); });
    ShowTree(view);
}

bool BuildTreeController::FirstPrestige() const {
    // Looks at what the player holds now: no runes and a prestige balance of exactly 0.
    return m_roomDC->Rooms().empty() && m_inventoryDC->GetCurrencyQuantity(CurrencyType::Prestige) == 0;
}

bool BuildTreeController::PrestigeUnlocked() const {
    return m_featureLockController->IsFeatureUnlocked(LockableFeature::Reset);
}

void BuildTreeController::UpdateAdditionalViewData() {
    m_view->SetPrestigeButton(FirstPrestige(), PrestigeUnlocked(), m_prestigeController->GetPrestigePoints());
}

void BuildTreeController::HandlePrestigeClicked() {
    // Tested first, so away from the default campaign this message wins, whatever is unlocked.
    if (!m_campaignDC->IsDefaultCampaign()) return m_toastController->ShowMessage("#TOAST_SELL_AT_HOME");
    // Points to gain are needed only as long as FirstPrestige holds. With 0 points and one rune
    // the sale still opens; with 0 points, no rune and no currency it falls through to the toast.
    if (PrestigeUnlocked() && (m_prestigeController->GetPrestigePoints() > 0 || !FirstPrestige()))
        return m_entityControllerFactory->Create<PrestigeController>()->Initialize();
    // Reached if the sale is locked or a first one would bring nothing; the rune feature decides
    // which of the two messages fits.
    const bool areRunesOpen = m_featureLockController->IsFeatureUnlocked(LockableFeature::RuneStonesTribe);
    m_toastController->ShowMessage(areRunesOpen ? "#TOAST_SELL_AT_RUNES" : "#STORAGE_KEEP_PLAYING_TO_UNLOCK");
}

std::vector<std::shared_ptr<ICustomPicker>> BuildTreeController::PickersFor(
    const MineModifierMapMod& modifier) const {
    using enum MineModifierMapMod::Type;
    HomeContext& home = *m_homeContext;
    const auto pickMine = [&](const char* message) {
        return std::make_shared<MapObjectPicker>(home, message,
                                                 std::make_unique<MineModValidator>(*m_buildTreeDC));
    };
    // Each list starts with the mine, which the callback in PickTarget counts on when it reads
    // picked[0].
    if (modifier.effectType == BoostMine) return {pickMine("#SKILLTREE_SELECT_MINE_BOOST")};
    if (modifier.effectType == RemoveItem)
        return {
            pickMine("#SKILLTREE_SELECT_MINE_REMOVE"),
            std::make_shared<ItemPicker>(home, "#SKILLTREE_SELECT_ORE_REMOVE",
                                         std::make_unique<RemoveItemValidator>(*m_buildTreeDC, *m_mineDC))};
    // The last ores of the chapter have nothing better behind them.
    std::vector<ItemType> ores = m_itemInfo->GetOreTypes();
    // Leaves out the last intData ores, so 5 ores with intData 1 offer the first 4. The limits
    // hold the count between 0 and the number of ores, so the unsigned subtraction can't go below
    // zero.
    ores.resize(ores.size() - std::min(ores.size(), static_cast<size_t>(std::max(modifier.intData, 0))));
    return {pickMine("#SKILLTREE_SELECT_MINE_CONVERT"),
            std::make_shared<ItemPicker>(
                home, "#SKILLTREE_SELECT_ORE_CONVERT",
                std::make_unique<ReplaceItemValidator>(*m_buildTreeDC, std::move(ores)))};
}

bool BuildTreeController::PickTarget(Skill& skill) {
    // The skill must carry a MineModifierMapMod, as the cast doesn't check the type.
    auto& modifier = static_cast<MineModifierMapMod&>(*skill.MapMod());
    HomeContext& home = *m_homeContext;
    // The pickers need m_homeContext, so they are made while the panel is still open.
    auto pickers = PickersFor(modifier);
    Shutdown();    // the map is needed; the panel that comes back is a new one
    // What the callback needs is captured one by one, without this, because it runs after
    // Shutdown. The skill, its modifier, the home context, the tree and the profile must all
    // outlive the selection.
    home.CustomSelectionController->StartCustomSelection(
        std::move(pickers), [&home, &skill, &modifier, tree = m_buildTreeDC.get(),
                             profile = m_profileController.get()](const std::vector<PickResult>& picked) {
            // Removing or converting yields two results, mine and ore; a boost yields only the
            // mine, and the ore stays Undefined.
            const ItemType ore = picked.size() > 1 ? std::get<ItemType>(picked[1]) : ItemType::Undefined;
            modifier.SetTarget(std::get<MapObjectID>(picked[0]).id, ore);
            // Bought only now that the modifier knows its target, and saved only if the purchase
            // succeeds.
            if (tree->PurchaseSkill(skill)) profile->Save();
            home.BuildingPanelController->ShowPanel(MainMenuToggleType::Skills);
        });
    // Tells that a selection was started; at this point the skill may not be bought yet.
    return true;
}

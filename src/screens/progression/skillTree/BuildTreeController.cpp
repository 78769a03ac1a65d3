/*
 * Runs the build tree panel on the home screen and lets the player choose a target on the map for
 * skills that need one. Initialize keeps the home context and asks for the view, ViewReady wires
 * and shows it, and Shutdown lets go of both. A context that isn't null also marks the panel as
 * open. Choosing a target closes the panel, and the purchase is finished later by a callback that
 * doesn't use this controller.
 */
#include "screens/progression/skillTree/BuildTreeController.h"

#include "data/InventoryDomainController.h"
#include "economy/camp/PrestigeRewardCalculator.h"
#include "liveops/tutorial/FeatureLockController.h"
#include "presentation/ToastController.h"
#include "presentation/ViewProvider.h"
#include "progression/runes/RoomDomainController.h"
#include "progression/trees/MapModifier.h"
#include "screens/home/HomeBuildingPanelController.h"
#include "screens/home/HomeContext.h"
#include "screens/home/HomeMapCustomSelectionController.h"
#include "screens/home/MapPickers.h"
#include "services/ProfileController.h"

#include <algorithm>

FIELDS(BuildTreeController, SkillTreeController)

void BuildTreeController::Initialize(HomeContext& homeContext, Done onViewActive, Done onShutdown) {
    // A second call while the panel is open asks for no other view and keeps the first callbacks.
    if (std::exchange(m_homeContext, &homeContext)) return;    // it is open
    EntityController::Initialize();
    m_onViewActive = std::move(onViewActive);
    m_onShutdown = std::move(onShutdown);
    // Asked for last, because ViewReady needs the callbacks stored above as soon as the view
    // arrives.
    m_viewProvider->GetView(this, &BuildTreeController::ViewReady);
}

void BuildTreeController::ViewReady(ViewPtr<BuildTreePanelView> view) {
    m_view = std::move(view);
    m_subscriptions.Listen(m_view->onBackButtonClicked, [this] { Shutdown(); });
    m_subscriptions.Listen(m_view->onPrestigeClicked, [this] { HandlePrestigeClicked(); });
    ShowTree(*m_view);
    m_view->SetViewActive(true, m_onViewActive);
}

bool BuildTreeController::FirstPrestige() const {
    // Both must hold: a single rune, or any prestige currency left, makes this false.
    return m_roomDC->Rooms().empty() && m_inventoryDC->GetCurrencyQuantity(CurrencyType::Prestige) == 0;
}

bool BuildTreeController::PrestigeUnlocked() const {
    return m_featureLockController->IsFeatureUnlocked(LockableFeature::Reset);
}

void BuildTreeController::UpdateAdditionalViewData() {
    m_view->SetPrestigeButton(FirstPrestige(), PrestigeUnlocked(), m_prestigeController->GetPrestigePoints());
}

void BuildTreeController::HandlePrestigeClicked() {
    if (!PrestigeUnlocked() || (m_prestigeController->GetPrestigePoints() == 0 && FirstPrestige()))
        m_toastController->ShowMessage("#STORAGE_KEEP_PLAYING_TO_UNLOCK");
}

std::vector<std::shared_ptr<ICustomPicker>> BuildTreeController::PickersFor(
    const MineModifierMapMod& modifier) const {
    using enum MineModifierMapMod::Type;
    HomeContext& home = *m_homeContext;
    const auto pickMine = [&](const char* message) {
        return std::make_shared<MapObjectPicker>(home, message,
                                                 std::make_unique<MineModValidator>(*m_buildTreeDC));
    };
    // The mine picker stands first in each list, and PickTarget reads the results in that order:
    // the mine, then the ore if one was asked for.
    if (modifier.effectType == BoostMine) return {pickMine("#SKILLTREE_SELECT_MINE_BOOST")};
    if (modifier.effectType == RemoveItem)
        return {
            pickMine("#SKILLTREE_SELECT_MINE_REMOVE"),
            std::make_shared<ItemPicker>(home, "#SKILLTREE_SELECT_ORE_REMOVE",
                                         std::make_unique<RemoveItemValidator>(*m_buildTreeDC, *m_mineDC))};
    // The last ores of the chapter have nothing better behind them.
    std::vector<ItemType> ores = m_itemInfo->GetOreTypes();
    // Cuts intData ores off the end: 6 ores with intData 2 leave the first 4. A negative value
    // counts as 0, and one above the size empties the list, where a plain subtraction would wrap
    // around.
    ores.resize(ores.size() - std::min(ores.size(), static_cast<size_t>(std::max(modifier.intData, 0))));
    return {pickMine("#SKILLTREE_SELECT_MINE_CONVERT"),
            std::make_shared<ItemPicker>(
                home, "#SKILLTREE_SELECT_ORE_CONVERT",
                std::make_unique<ReplaceItemValidator>(*m_buildTreeDC, std::move(ores)))};
}

bool BuildTreeController::PickTarget(Skill& skill) {
    auto& modifier = static_cast<MineModifierMapMod&>(*skill.MapMod());
    // Kept as a reference because Shutdown sets m_homeContext to null.
    HomeContext& home = *m_homeContext;
    // Built before Shutdown, since PickersFor still reads m_homeContext.
    auto pickers = PickersFor(modifier);
    Shutdown();    // the map is needed; the panel that comes back is a new one
    // The callback captures the few objects it needs and not this, as the panel is already shut
    // when it runs. Those objects are held by pointer or reference and must live until the
    // selection ends.
    home.CustomSelectionController->StartCustomSelection(
        std::move(pickers), [&home, &skill, &modifier, tree = m_buildTreeDC.get(),
                             profile = m_profileController.get()](const std::vector<PickResult>& picked) {
            // A boost has one picker and so one result, which leaves the ore Undefined.
            const ItemType ore = picked.size() > 1 ? std::get<ItemType>(picked[1]) : ItemType::Undefined;
            modifier.SetTarget(std::get<MapObjectID>(picked[0]).id, ore);
            // The target is set before the purchase, and only a successful purchase is saved. The
            // panel comes back in either case.
            if (tree->PurchaseSkill(skill)) profile->Save();
            home.BuildingPanelController->ShowPanel(MainMenuToggleType::Skills);
        });
    return true;
}

void BuildTreeController::Shutdown() {
    // The context is cleared before the callback runs, so a repeated or nested Shutdown doesn't
    // report the closing twice.
    if (std::exchange(m_homeContext, nullptr) && m_onShutdown) m_onShutdown();
    m_subscriptions.Clear();
    // There is no view yet if the panel is shut before ViewReady.
    if (m_view) m_view->DeactivateAndRelease();
    m_view = nullptr;
    SkillTreeController::Shutdown();
}

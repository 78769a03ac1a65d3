/*
 * Lets the player mark chiefs in a list and sends the marked indexes out through promoteClicked.
 * Initialize rebuilds the tiles, and each click changes a mark and counts anew. The tiles
 * themselves hold the choice, so Chosen reads it from them.
 */
#include "screens/progression/oldChiefs/ManagerUpgradeView.h"

#include "presentation/widgets/BaseButton.h"

FIELDS(ManagerUpgradeView, ManagerPopupView, required(m_materialTemplate), required(m_promoteButton))

void ManagerUpgradeView::WireWidgets() {
    ManagerPopupView::WireWidgets();
    const auto promote = [this] {
        m_audioSystem->PostEvent(AudioEvent::UI_BUTTON_CLICK);
        promoteClicked.Raise(Chosen());
    };
    ReSetButtonCallback(m_promoteButton, promote, Tell(promoteInactiveClicked));
}

void ManagerUpgradeView::OnRelease() {
    m_materials.Shutdown();
    ManagerPopupView::OnRelease();
}

void ManagerUpgradeView::Initialize(const Manager& manager, const std::vector<Manager>& materials,
                                    int materialsCount) {
    SetManager(manager);
    m_materialsCount = materialsCount;
    m_materials.Shutdown();
    m_materials.Initialize(
        m_materialTemplate, static_cast<int>(materials.size()), [&](ManagerTileView& tile, int index) {
            materials[index]->onClicked = [this, &tile](TileRenderData&) { HandleManagerClicked(tile); };
            tile.InitWidgets(materials[index], m_resourceLoader);
        });
    m_promoteButton->SetInteractable(false);
}

void ManagerUpgradeView::HandleManagerClicked(ManagerTileView& tile) {
    m_audioSystem->PostEvent(AudioEvent::UI_MANAGER_PLATE_CLICK);
    // A click on a marked tile clears it; an unmarked one is taken while there is room. With 3
    // needed and 3 marked, 3 < 3 fails, so a fourth stays unmarked.
    tile.SetSelected(!tile.IsSelected() && Chosen().size() < m_materialsCount);
    m_promoteButton->SetInteractable(Chosen().size() == m_materialsCount);
}

std::vector<int> ManagerUpgradeView::Chosen() const {
    std::vector<int> chosen;
    // The index comes from the tile's data, not from its place in the list.
    for (const ManagerTileView* tile : m_materials.Items())
        if (tile->IsSelected()) chosen.push_back(tile->ContextData()->index);
    return chosen;
}

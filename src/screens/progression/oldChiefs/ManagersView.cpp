/*
 * Draws two lists of chiefs and turns clicks on tiles and buttons into events. Initialize may be
 * called again for fresh data, since Fill takes the old tiles down before it builds new ones.
 */
#include "screens/progression/oldChiefs/ManagersView.h"

#include "presentation/widgets/BaseButton.h"

FIELDS(ManagersView, HudView, required(m_addSlotButton), required(m_recruitButton), required(m_hiredTemplate),
       required(m_slotTemplate), required(m_unemployedTemplate))

void ManagersView::WireWidgets() {
    HudView::WireWidgets();
    ReSetButtonCallback(m_addSlotButton, Tell(addSlotClicked));
    ReSetButtonCallback(m_recruitButton, Tell(recruitClicked));
    m_audioSystem->PostEvent(AudioEvent::UI_MANAGERS_OPENED);
}

void ManagersView::OnRelease() {
    m_hired.Shutdown();
    m_unemployed.Shutdown();
    HudView::OnRelease();
}

void ManagersView::Initialize(const Managers& hired, const Managers& unemployed, int slots) {
    Fill(m_hired, *m_hiredTemplate, hired, hiredManagerClicked);
    // Set after Fill, because Fill shuts the list down first.
    m_hired.SetPlaceholder(m_slotTemplate, slots);
    Fill(m_unemployed, *m_unemployedTemplate, unemployed, unemployedManagerClicked);
}

void ManagersView::Fill(Tiles& tiles, ManagerTileView& tileTemplate, const Managers& managers,
                        Event<int>& clicked) {
    tiles.Shutdown();
    tiles.Initialize(&tileTemplate, static_cast<int>(managers.size()), [&](ManagerTileView& tile, int index) {
        // The event is captured by reference and belongs to the view, so both lists can share this
        // code. It sends the index from the clicked data, not the tile's place.
        managers[index]->onClicked = [this, &clicked](TileRenderData& manager) {
            m_audioSystem->PostEvent(AudioEvent::UI_MANAGER_PLATE_CLICK);
            clicked.Raise(manager.index);
        };
        tile.InitWidgets(managers[index], m_resourceLoader);
    });
}

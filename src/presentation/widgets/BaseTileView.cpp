/*
 * Fills a reusable tile from its data: InitWidgets keeps data and loader and hooks up the button,
 * then WireWidgets drops the old picture and asks for the new one. Taps go through Answer, which
 * looks up the data at the moment of the tap. SelectableTileView adds a mark that is cleared with
 * each filling.
 */
#include "presentation/widgets/BaseTileView.h"

#include "engine/ui/Graphic.h"
#include "presentation/widgets/BaseButton.h"

FIELDS(BaseTileView, Component, optional(m_button), optional(m_image))
FIELDS(SelectableTileView, BaseTileView, optional(m_selection))

void BaseTileView::InitWidgets(TileRenderDataPtr contextData, ResourceLoader& resourceLoader) {
    m_resourceLoader = &resourceLoader;
    m_contextData = std::move(contextData);
    // If the new data has no callback, the listener of an earlier filling stays, but it finds the
    // callback empty and does nothing. contextData must not be null.
    if (m_button && m_contextData->onClicked) m_button->ResetListener(Answer(&TileRenderData::onClicked));
    if (m_button && m_contextData->onInactiveClicked)
        m_button->ResetInactiveListener(Answer(&TileRenderData::onInactiveClicked));
    WireWidgets();
}

std::function<void()> BaseTileView::Answer(std::function<void()> TileRenderData::*callback) {
    return [this, callback] {
        // This copy keeps the data alive while its callback runs, even if the callback refills the
        // tile.
        const TileRenderDataPtr data = m_contextData;
        if (data && (*data).*callback) ((*data).*callback)();
    };
}

const Object& BaseTileView::ButtonObject() const { return m_button ? m_button->GetObject() : GetObject(); }

void BaseTileView::WireWidgets() {
    // Comes before the early return, so a tile refilled without an image key doesn't keep its last
    // picture.
    ReleaseImage();
    if (!m_image || m_contextData->imageKey.empty()) return;
    const ResourceLoadRequestPtr request =
        m_resourceLoader->GetResource(m_contextData->imageKey, [this](ResourceHandle& picture) {
            m_image->SetPicture(picture.Picture());
            m_image->SetEnabled(true);
        });
    m_spriteLoadRequest = request;
}

void BaseTileView::DestroyWidgets() { ReleaseImage(); }

void BaseTileView::ReleaseImage() {
    if (m_image) {
        m_image->SetPicture("");
        m_image->SetEnabled(false);
    }
    if (m_resourceLoader) m_resourceLoader->Release(std::exchange(m_spriteLoadRequest, nullptr));
}

void SelectableTileView::WireWidgets() {
    BaseTileView::WireWidgets();
    // Filling ends unselected, so a selection has to be set after InitWidgets.
    Deselect();
}

void SelectableTileView::SetSelected(bool state) {
    selected = state;
    if (m_selection) m_selection->SetActive(state);
}

/*
 * Lists the mines that hold an ore in a fixed set of previews and passes on taps on them. Closing
 * and moving to a mine are only raised as events here; hiding the widget is left to the listener.
 */
#include "screens/economy/storage/StorageOreSourcesWidget.h"

#include "presentation/sound/AudioSystem.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"
#include "screens/economy/mines/MinePreviewView.h"

FIELDS(StorageOreSourcesWidget, Component, required(m_minesCountLabel), required(m_backgroundButton),
       required(m_closeButton), required(m_minePreviews))

void StorageOreSourcesWidget::Initialize() {
    const auto close = [this] {
        m_audioSystem->PostEvent(AudioEvent::UI_BUTTON_CLICK);
        onCloseButtonClicked.Raise();
    };
    m_backgroundButton->ResetListener(close);
    m_closeButton->ResetListener(close);
}

void StorageOreSourcesWidget::InitWidgets(const std::vector<MinePreviewRenderData>& mines) {
    // The label counts all the mines, even those beyond the previews: with five mines and three
    // previews it gets 5 and the first three are shown.
    m_minesCountLabel->SetKey("#STORAGE_TOTAL_MINES", {mines.size()});
    for (size_t i = 0; i < m_minePreviews.size(); ++i) {
        // Previews without a mine are switched off, since they may still show one of the ore
        // before.
        m_minePreviews[i]->GetObject().SetActive(i < mines.size());
        if (i >= mines.size()) continue;
        // A copy, because the caller's list is const and the click handler has to be set.
        MinePreviewRenderData mine = mines[i];
        mine.onClick = [this](int mineId) {
            m_audioSystem->PostEvent(AudioEvent::UI_BUTTON_CLICK);
            onFocusMineClicked.Raise(mineId);
        };
        m_minePreviews[i]->Initialize(mine);
    }
}

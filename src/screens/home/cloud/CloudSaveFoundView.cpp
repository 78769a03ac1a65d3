/*
 * Shows the cloud question in two states, the choice and the notice after loading, with one
 * container for each. Initialize fills the labels and puts up the first, SetProfileLoaded the
 * second. Clicks on the load button go out as an event.
 */
#include "screens/home/cloud/CloudSaveFoundView.h"

#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"

FIELDS(CloudSaveFoundView, HudView, required(m_selectProfileContainer), required(m_profileLoadedContainer),
       required(m_cloudsaveDateLabel), required(m_cloudsaveChapterLabel), required(m_currentChapterLabel),
       required(m_loadButton))

void CloudSaveFoundView::Initialize(const std::string& date, int chapter, int currentChapter) {
    m_cloudsaveDateLabel->SetText(date);
    // Shown without an offset, as chapters count from 1 already.
    m_cloudsaveChapterLabel->SetText(std::to_string(chapter));
    m_currentChapterLabel->SetText(std::to_string(currentChapter));
    // Sets both, so a view left in the loaded state returns to the choice.
    m_selectProfileContainer->SetActive(true);
    m_profileLoadedContainer->SetActive(false);
}

void CloudSaveFoundView::SetProfileLoaded() {
    m_selectProfileContainer->SetActive(false);
    m_profileLoadedContainer->SetActive(true);
}

void CloudSaveFoundView::WireWidgets() {
    HudView::WireWidgets();
    ReSetButtonCallback(m_loadButton, Tell(onLoadClicked));
}

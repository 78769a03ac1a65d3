/*
 * Writes a chief's render data onto his card, including the small widget that tells where he
 * works. Both of that widget's setters change the background and the two labels together, so
 * either can follow the other without leaving old parts visible.
 */
#include "screens/progression/oldChiefs/ManagerTileView.h"

#include "engine/ui/Graphic.h"
#include "presentation/widgets/UILocalizedText.h"
#include "screens/progression/chiefs/StarsWidget.h"
#include "screens/progression/oldChiefs/ManagerRenderData.h"

FIELDS(ManagerMineWidget, Component, required(m_background), required(m_assignedBgColor),
       required(m_notAssignedBgColor), required(m_mineLabel), required(m_notAssignedLabel))
FIELDS(ManagerTileView, SelectableTileView, required(m_nameLabel), required(m_starsWidget),
       required(m_mineWidget), required(m_primaryNameLabel), required(m_primaryValueLabel),
       required(m_secondaryNameLabel), required(m_secondaryValueLabel))

void ManagerMineWidget::SetMine(int mineId) {
    m_background->color = m_assignedBgColor;
    m_mineLabel->GetObject().SetActive(true);
    m_mineLabel->SetText(std::to_string(mineId));
    m_notAssignedLabel->SetActive(false);
}

void ManagerMineWidget::SetNotAssigned() {
    m_background->color = m_notAssignedBgColor;
    m_mineLabel->GetObject().SetActive(false);
    m_notAssignedLabel->SetActive(true);
}

void ManagerTileView::Show(const ManagerRenderData& data) {
    m_nameLabel->SetText(data.nameKey + "\n<size=26>" + data.epithetsKey + "</size>");
    m_starsWidget->SetStars(data.stars);
    m_primaryNameLabel->SetText(data.primaryStatModName);
    m_primaryValueLabel->SetText(data.primaryStatModValue);
    // A chief without a second stat gets placeholder texts at half opacity. Both branches set the
    // alpha, so a card filled again with another chief regains full opacity.
    m_secondaryNameLabel->SetText(data.hasSecondary ? data.secondaryStatModName : "Bonus\nStat");
    m_secondaryValueLabel->SetText(data.hasSecondary ? data.secondaryStatModValue : "N/A");
    for (UILocalizedText* label : {m_secondaryNameLabel, m_secondaryValueLabel})
        label->color.a = data.hasSecondary ? 1 : 0.5f;
    // Only a hired chief shows the mine widget. It is still filled while hidden, so its content
    // matches the data either way.
    m_mineWidget->GetObject().SetActive(data.hired);
    if (data.IsAssigned())
        m_mineWidget->SetMine(data.assignedMineId);
    else
        m_mineWidget->SetNotAssigned();
}

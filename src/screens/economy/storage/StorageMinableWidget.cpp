/*
 * Shows an ore's name and its mining rate, by the second or by the hour. The button only raises an
 * event; the listener calls SwitchRate, so other widgets can change unit along with this one.
 */
#include "screens/economy/storage/StorageMinableWidget.h"

#include "core/IdleNotation.h"
#include "engine/ui/Graphic.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"
#include "screens/economy/storage/StorageItemRenderData.h"

FIELDS(StorageMinableWidget, BaseTileView, required(m_nameLabel), required(m_rateLabel),
       required(m_rateSwitchButton))

void StorageMinableWidget::Show(const StorageItemRenderData& data) {
    m_nameLabel->SetText(data.labelString);
    m_rateSwitchButton->ResetListener([this] { onRateSwitchClicked.Raise(); });
    UpdateRate();
}

void StorageMinableWidget::UpdateRate() {
    const StorageItemRenderData* data = Data();
    if (!data) return;
    // The data holds the rate per second, so 0.25 becomes 900 an hour.
    const float rate = m_showHours ? data->miningRate * 3600 : data->miningRate;
    m_rateLabel->SetKey(m_showHours ? "#UI_PER_HOUR" : "#UI_PER_SECOND",
                        {FloatExtensions::SmallValuesToIdleString(rate)});
}

void StorageMinableWidget::SwitchRate() {
    // Flips even when no ore is shown; UpdateRate then returns early and the unit applies to the
    // next one.
    m_showHours = !m_showHours;
    UpdateRate();
}

// Leaves the chosen unit alone, so the next ore appears in the same one; Release sets it back to
// seconds.
void StorageMinableWidget::Clear() {
    DestroyWidgets();
    m_contextData = nullptr;
}

void StorageMinableWidget::Release() {
    Clear();
    m_showHours = false;
}

#pragma once

#include "engine/base/Event.h"
#include "presentation/widgets/BaseTileView.h"

class UILocalizedText;

// How fast the mines bring an ore. A tap shows which ones.
class StorageMinableWidget : public BaseTileView {
public:
    void SwitchRate();    // a second, an hour
    void Clear();         // nothing is chosen any more
    void Release();       // nor does the panel stay
    Event<> onRateSwitchClicked;

protected:
    void WireWidgets() override;

private:
    void UpdateRate();

    UILocalizedText* m_nameLabel = nullptr;
    UILocalizedText* m_rateLabel = nullptr;
    BaseButton* m_rateSwitchButton = nullptr;
    bool m_showHours = false;

    HAS_FIELDS(StorageMinableWidget);
};

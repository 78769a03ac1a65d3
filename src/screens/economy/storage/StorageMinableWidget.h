#pragma once

#include "engine/base/Event.h"
#include "presentation/widgets/BaseTileView.h"

class UILocalizedText;
struct StorageItemRenderData;

// How fast the mines bring an ore. A tap shows which ones.
class StorageMinableWidget : public Tile<StorageItemRenderData> {
public:
    void SwitchRate();    // a second, an hour
    void Clear();         // nothing is chosen any more
    void Release();       // nor does the panel stay
    Event<> onRateSwitchClicked;

protected:
    void Show(const StorageItemRenderData& data) override;

private:
    void UpdateRate();

    UILocalizedText* m_nameLabel = nullptr;
    UILocalizedText* m_rateLabel = nullptr;
    BaseButton* m_rateSwitchButton = nullptr;
    bool m_showHours = false;

    HAS_FIELDS(StorageMinableWidget);
};

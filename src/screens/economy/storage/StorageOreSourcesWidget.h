#pragma once

#include "engine/base/Event.h"
#include "engine/base/Services.h"
#include "engine/scene/Component.h"
#include "screens/economy/mines/MinePreviewRenderData.h"

class AudioSystem;
class BaseButton;
class MinePreviewView;
class UILocalizedText;

// The mines that have an ore, three of them at most, and the way to each.
class StorageOreSourcesWidget : public Component {
public:
    void Initialize();
    void InitWidgets(const std::vector<MinePreviewRenderData>& mines);    // one at least

    Event<int> onFocusMineClicked;    // mine id
    Event<> onCloseButtonClicked;

private:
    UILocalizedText* m_minesCountLabel = nullptr;
    BaseButton* m_backgroundButton = nullptr;
    BaseButton* m_closeButton = nullptr;
    std::vector<MinePreviewView*> m_minePreviews;

    Injected<AudioSystem> m_audioSystem;

    HAS_FIELDS(StorageOreSourcesWidget);
};

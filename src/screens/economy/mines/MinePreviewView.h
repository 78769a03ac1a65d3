#pragma once

#include "engine/scene/Component.h"
#include "screens/economy/mines/MinePreviewRenderData.h"

class BaseButton;
class UILocalizedText;

// One mine in a short list, and a button that leads to it.
class MinePreviewView : public Component {
public:
    void Initialize(const MinePreviewRenderData& data);

private:
    UILocalizedText* m_nameLabel = nullptr;
    UILocalizedText* m_rateLabel = nullptr;
    BaseButton* m_focusButton = nullptr;

    HAS_FIELDS(MinePreviewView);
};

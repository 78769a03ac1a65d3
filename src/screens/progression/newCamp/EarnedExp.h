#pragma once

#include "core/BigAmount.h"
#include "engine/scene/Component.h"

class AudioSystem;
class UILocalizedText;

// The plate on which a camp that was just sold is worth so much EXP: it is counted up.
class EarnedExp : public Component {
public:
    void Show(const BigAmount& exp);    // none: there is no plate

private:
    Injected<AudioSystem> m_audioSystem;
    UILocalizedText* m_label = nullptr;

    HAS_FIELDS(EarnedExp);
};

#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"

class BaseButton;
class Slider;
class UIAnimation;
class UILocalizedText;
struct PiggyBankRenderData;

// The boar bank's button on the map and beside the wheel. Full, it asks to be opened, every now and then.
class PiggyBankHomeWidgetView : public Component {
public:
    void Initialize(const PiggyBankRenderData& data);
    void UpdateWidget(const PiggyBankRenderData& data);    // something was added: a token drops in

    void LockWidget() { m_interactable = false; }
    void UnlockWidget() { m_interactable = true; }

    Event<> onClick;

protected:
    void OnSwitchOn() override { AskToBeOpened(); }

private:
    void Show(const PiggyBankRenderData& data);
    void AskToBeOpened();

    Slider* m_fillSlider = nullptr;
    UILocalizedText* m_sliderText = nullptr;
    BaseButton* m_button = nullptr;
    UIAnimation* m_openMe = nullptr;
    UIAnimation* m_valueIncreased = nullptr;

    bool m_isFull = false;
    bool m_interactable = true;
    RoutineHandle m_asking;

    HAS_FIELDS(PiggyBankHomeWidgetView);
};

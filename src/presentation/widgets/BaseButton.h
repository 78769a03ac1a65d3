#pragma once

#include "engine/base/Event.h"
#include "engine/input/Pointer.h"
#include "engine/scene/Component.h"
#include "engine/ui/ViewSamples.h"

#include <functional>
#include <string>

class UILocalizedText;

// The button of all views. Held for half a second it tells of a long press instead of a click; while it isn't
// interactable it tells of taps nevertheless, so that somebody can say why.
class BaseButton : public Component, public PointerHandler, public SampleWidget {
public:
    bool interactable = true;
    void SetInteractable(bool now);    // ends a long press
    void SetGlowing(bool glowing);
    void SetNotification(bool shown);    // the badge
    void SetText(std::string_view text);
    std::string Text() const;
    UILocalizedText* GetLabel() const;    // none if there is no caption

    Event<> onClick;
    Event<> onInactiveClick;                             // it says why it doesn't do anything
    Event<bool> OnLongPressedStateChanged;               // it begins, it ends
    bool IsHeld() const { return m_longPressActive; }    // between the two

    // Whoever listened before does so no more.
    void ResetListener(std::function<void()> onClick);
    void ResetInactiveListener(std::function<void()> onInactiveClick);
    void ResetLongTapListener(std::function<void(bool)> onLongPress);
    void ResetListeners();

    bool Handles(PointerKind kind) const override;
    void OnPointer(PointerKind kind, PointerEvent& event) override;
    bool AnswersHolding() const override { return OnLongPressedStateChanged.HasSubscribers(); }
    void ShowSample(bool value) override { SetInteractable(value); }

protected:
    void OnSwitchOn() override { UpdateVisuals(); }
    void OnSwitchOff() override { EndLongPress(); }
    virtual void Click() { onClick.Raise(); }
    virtual void UpdateVisuals();

private:
    void ShowFace(bool isPressed);
    void EndLongPress();

    UILocalizedText* m_label = nullptr;    // none: the first one below
    Object* m_notification = nullptr;
    Object* m_buttonInactiveOverlay = nullptr;
    Object* m_glow = nullptr;
    bool m_glowing = false;

    bool m_clickEnabled = false;    // the press may still end in a click
    bool m_longPressActive = false;
    RoutineHandle m_longPressWait;
    Subscriptions m_listeners;

    HAS_FIELDS(BaseButton);
};

#pragma once

#include "engine/ui/Button.h"

#include <functional>
#include <string>

class UILocalizedText;

// The button of all views. Held for half a second it tells of a long press instead of a click; while it isn't
// interactable it tells of taps nevertheless, so that somebody can say why.
class BaseButton : public Button {
public:
    void SetInteractable(bool interactable) override;    // ends a long press
    void SetGlowing(bool glowing);
    void SetNotification(bool shown);    // the badge
    void SetText(std::string_view text);
    std::string Text() const;
    UILocalizedText* GetLabel() const;    // none if there is no caption

    Event<bool> OnLongPressedStateChanged;    // it begins, it ends

    // Whoever listened before does so no more.
    void ResetListener(std::function<void()> onClick);
    void ResetInactiveListener(std::function<void()> onInactiveClick);
    void ResetLongTapListener(std::function<void(bool)> onLongPress);
    void ResetListeners();

    void OnPointer(PointerKind kind, PointerEvent& event) override;

protected:
    // A new event takes its place: that ends every subscription.
    template <class... Args>
    static void EndAll(Event<Args...>& event) {
        std::destroy_at(&event);
        std::construct_at(&event);
    }

    void OnSwitchOn() override { UpdateVisuals(); }
    void OnSwitchOff() override { EndLongPress(); }
    virtual void UpdateVisuals();

private:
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

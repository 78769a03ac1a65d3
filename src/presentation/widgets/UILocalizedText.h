#pragma once

#include "core/TextFormat.h"
#include "engine/base/Event.h"
#include "engine/ui/Label.h"

class BigAmount;
class LocalizationManager;

// The label of all views. It shows a plain text, or the text under a key ("#TOAST_NO_COINS") in the player's
// language, and follows when they choose another one.
class UILocalizedText : public Label {
public:
    void SetText(std::string_view text) override;    // what begins with "#" is a key
    void SetKey(std::string_view key, std::vector<TextArgument> arguments = {});
    void SetRate(const BigAmount& perSecond);    // by the hour if a second brings too little to be read

protected:
    void OnSwitchOn() override;
    void OnSwitchOff() override { m_subscriptions.Clear(); }

private:
    void UpdateText();
    void Show(std::string text);    // its numbers as the player's language writes them

    Injected<LocalizationManager> m_localizationManager;
    std::string m_localizationKey;    // empty: a plain text
    std::string m_plainText;
    std::vector<TextArgument> m_param;
    Subscriptions m_subscriptions;

    HAS_FIELDS(UILocalizedText);
};

/*
 * Holds pointers to the widgets of the currency strip and has no logic of its own; whoever shows
 * the amounts works on the public fields directly. They start as null, so each must be tested
 * before use.
 */
#pragma once

#include "engine/scene/Component.h"

class BaseButton;
class UILocalizedText;

// The strip with the player's currencies. Each may be missing.
class UIPlayerHud : public Component {
public:
    BaseButton* HomeButton = nullptr;
    UILocalizedText* TitleLabel = nullptr;

    // Six currencies follow, each with the same three fields: the container to switch the whole
    // entry, the label and the button.
    Object* GoldCurrencyContainer = nullptr;
    UILocalizedText* GoldCurrencyLabel = nullptr;
    BaseButton* GoldCurrencyButton = nullptr;

    Object* PremiumCurrencyContainer = nullptr;
    UILocalizedText* PremiumCurrencyLabel = nullptr;
    BaseButton* PremiumCurrencyButton = nullptr;

    Object* PrestigeCurrencyContainer = nullptr;
    UILocalizedText* PrestigeCurrencyLabel = nullptr;
    BaseButton* PrestigeCurrencyButton = nullptr;

    Object* ValorCurrencyContainer = nullptr;
    UILocalizedText* ValorCurrencyLabel = nullptr;
    BaseButton* ValorCurrencyButton = nullptr;

    Object* ScienceTokensCurrencyContainer = nullptr;
    UILocalizedText* ScienceTokensCurrencyLabel = nullptr;
    BaseButton* ScienceTokensCurrencyButton = nullptr;

    Object* SkillTreeCurrencyContainer = nullptr;
    UILocalizedText* SkillTreeCurrencyLabel = nullptr;
    BaseButton* SkillTreeCurrencyButton = nullptr;

private:
    HAS_FIELDS(UIPlayerHud);
};

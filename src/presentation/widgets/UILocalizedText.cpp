#include "presentation/widgets/UILocalizedText.h"

#include "core/LocalizationManager.h"

FIELDS(UILocalizedText, Label)

void UILocalizedText::SetText(std::string_view text) {
    if (text.starts_with('#')) return SetKey(text);
    m_localizationKey.clear();
    Label::SetText(text);
}

void UILocalizedText::SetKey(std::string_view key, std::vector<TextArgument> arguments) {
    m_localizationKey = key;
    m_param = std::move(arguments);
    UpdateText();
}

void UILocalizedText::OnSwitchOn() {
    m_subscriptions.Listen(m_localizationManager->onLanguageChanged, [this] { UpdateText(); });
    UpdateText();    // the language may be another one by now
}

void UILocalizedText::UpdateText() {
    if (m_localizationKey.empty()) return;
    Label::SetText(m_param.empty() ? m_localizationManager->Localize(m_localizationKey)
                                   : m_localizationManager->LocalizeAndFormat(m_localizationKey, m_param));
}

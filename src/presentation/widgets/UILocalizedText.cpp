/*
 * A label that remembers either a plain text or a key with arguments, so that it can write itself
 * again when the language changes. Every path ends in UpdateText, which resolves the key, and
 * Show, which swaps decimal points for commas in German and Russian.
 */
#include "presentation/widgets/UILocalizedText.h"

#include "core/BigAmount.h"
#include "core/LocalizationManager.h"

#include <algorithm>

FIELDS(UILocalizedText, Label)

namespace {
bool WritesDecimalCommas(Language language) {
    return language == Language::German || language == Language::Russian;
}

// 3.4 becomes 3,4, and +.5 becomes +,5. Versions (1.2.0), dates (25.12-8.1) and markup stay as they are.
std::string WithDecimalCommas(std::string text) {
    size_t at = 0;
    while ((at = text.find_first_of("0123456789.<", at)) != text.npos) {
        const bool isMarkup = text[at] == '<';
        // An unclosed "<" or a number at the very end finds no end, so the text's size stands in.
        const size_t end =
            std::min(isMarkup ? text.find('>', at) : text.find_first_not_of("0123456789.-", at), text.size());
        const size_t point = text.find('.', at);
        // Needs one point with something after it: "3.4" passes, "5." at the end of a sentence and
        // "1.2.0" don't.
        const bool hasDecimals = point < end - 1 && text.find('.', point + 1) >= end;
        if (!isMarkup && hasDecimals) text[point] = ',';
        at = end;
    }
    return text;
}
}    // namespace

void UILocalizedText::SetText(std::string_view text) {
    if (text.starts_with('#')) return SetKey(text);
    // A key left here would win over the plain text in UpdateText.
    m_localizationKey.clear();
    m_plainText = text;
    UpdateText();
}

void UILocalizedText::SetKey(std::string_view key, std::vector<TextArgument> arguments) {
    m_localizationKey = key;
    m_param = std::move(arguments);
    UpdateText();
}

void UILocalizedText::SetRate(const BigAmount& perSecond) {
    // 0.05 a second is shown as 180 an hour.
    const bool isSlow = perSecond > 0 && perSecond < 0.1;
    SetKey(isSlow ? "#UI_PER_HOUR" : "#UI_PER_SECOND",
           {(isSlow ? perSecond * 3600 : perSecond).ToIdleString2()});
}

void UILocalizedText::OnSwitchOn() {
    m_subscriptions.Listen(m_localizationManager->onLanguageChanged, [this] { UpdateText(); });
    UpdateText();    // the language may be another one by now
}

void UILocalizedText::UpdateText() {
    if (m_localizationKey.empty()) return Show(m_plainText);
    Show(m_param.empty() ? m_localizationManager->Localize(m_localizationKey)
                         : m_localizationManager->LocalizeAndFormat(m_localizationKey, m_param));
}

void UILocalizedText::Show(std::string text) {
    const bool hasCommas = WritesDecimalCommas(m_localizationManager->CurrentLanguage());
    Label::SetText(hasCommas ? WithDecimalCommas(std::move(text)) : text);
}

/*
 * Holds a value together with the label that displays it. Setting the value or the formatter
 * writes the text anew, with the formatter if there is one and otherwise with the default format
 * of TextArgument.
 */
#pragma once

#include "core/BigAmount.h"
#include "presentation/widgets/UILocalizedText.h"

#include <functional>
#include <string>

// A value and the label that shows it. Without a label it ignores everything.
template <class T>
class UILabelCounter {
public:
    using Formatter = std::function<std::string(const T&)>;

    UILabelCounter() = default;
    explicit UILabelCounter(UILocalizedText* label) : m_label(label) {}

    const T& GetCurrentValue() const { return m_counterValue; }
    void SetInitialCounterValue(const T& value) {
        // Without a label the value isn't stored either, so GetCurrentValue stays at T{}.
        if (!m_label) return;
        m_counterValue = value;
        m_label->SetText(m_formatter ? m_formatter(value) : TextArgument(value).Format(""));
    }
    void SetStringFormatter(Formatter formatter) {
        m_formatter = std::move(formatter);
        // Passes a copy, because the setter would otherwise assign m_counterValue to itself
        // through its own reference.
        SetInitialCounterValue(T(m_counterValue));
    }

private:
    UILocalizedText* m_label = nullptr;
    T m_counterValue{};
    Formatter m_formatter;
};

using UILabelCounterBigAmount = UILabelCounter<BigAmount>;
using UILabelCounterInt = UILabelCounter<int>;
using UILabelCounterLong = UILabelCounter<int64_t>;

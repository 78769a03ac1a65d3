#include "screens/economy/storage/MarketChancesComponent.h"

#include "core/TextFormat.h"
#include "presentation/widgets/UILocalizedText.h"

#include <cmath>

FIELDS(MarketChancesComponent, Component, required(m_containers), required(m_labels))

namespace {
// The table always lists its factors in this order, the higher ones once skills have added them.
constexpr std::string_view kRows[] = {
    "<color=#E10000>x0.33</color> - {0}%", "<color=#E10000>x0.5</color> - {0}%",
    "<color=#0D8D00>x2</color> - {0}%",    "<color=#0D8D00>x3</color> - {0}%",
    "<color=#00649E>x4</color> - {0}%",    "<color=#00649E>x5</color> - {0}%",
    "<color=#00649E>x6</color> - {0}%",
};
}    // namespace

void MarketChancesComponent::Initialize(const OrderedMap<float, float>& chances) {
    for (Object* container : m_containers) container->SetActive(false);
    size_t row = 0;
    for (const auto& [factor, chance] : chances) {
        if (row == std::size(kRows)) return;
        const TextArgument percentage = std::lrint(chance * 100);    // halves to the even neighbour
        m_containers[row]->SetActive(true);
        m_labels[row]->SetText(*FormatText(kRows[row], {&percentage, 1}));
        ++row;
    }
}

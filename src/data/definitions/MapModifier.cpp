/*
 * Turns the "mod", "val1" and "val2" columns of a skill's row into its modifiers, one for each
 * level. Create picks the kind from "mod"; only StatMod can give several levels. Bad text is
 * reported through the row and replaced by a default, so reading goes on and the caller must look
 * at the row's errors.
 */
#include "data/definitions/MapModifier.h"

#include "core/DataRow.h"
#include "data/definitions/SkillNode.h"
#include "data/definitions/StatModifierHelper.h"
#include "engine/base/ParseNumber.h"

#include <charconv>
#include <string_view>

namespace {
// Keeps empty parts and returns at least one, even for empty text, so parts[0] exists for the
// caller. "a;;b" gives "a", "" and "b".
std::vector<std::string> Split(std::string_view text, char separator) {
    std::vector<std::string> parts;
    for (size_t begin = 0; begin <= text.size();) {
        const size_t end = std::min(text.find(separator, begin), text.size());
        parts.emplace_back(text.substr(begin, end - begin));
        begin = end + 1;
    }
    return parts;
}

template <class Number>
Number ReadNumber(const DataRow& row, const std::string& text) {
    const std::optional<Number> number = ParseNumber<Number>(text);
    if (!number) row.Fail("\"" + text + "\" is not a number");
    return number.value_or(Number{});
}

// to_chars ignores the locale, so the decimal sign stays a point. It writes no closing zero, hence
// the string is built up to ptr.
std::string InvariantText(float number) {
    char text[32];
    return std::string(text, std::to_chars(text, std::end(text), number).ptr);
}

template <NamedEnum T>
T ExactName(const DataRow& row, const std::string& name) {
    // Undefined counts as a fault even when the data spells it out.
    const std::optional<T> value = EnumFromName<T>(name);
    if (!value || *value == T::Undefined) row.Fail("there is no \"" + name + "\"");
    return value.value_or(T::Undefined);
}

// "1.2" is one level; "1.1;0.05;4" are four, from 1.1 in steps of 0.05.
std::vector<std::shared_ptr<MapModifier>> ReadBonusLevels(const DataRow& row) {
    const std::string type = row.Text("val1");
    const auto kind = ExactName<ConfigStatModType>(row, type);
    const std::vector<std::string> parts = Split(row.Text("val2"), ';');
    std::vector<std::string> values = {parts[0]};
    if (parts.size() >= 3) {
        const float first = ReadNumber<float>(row, parts[0]), step = ReadNumber<float>(row, parts[1]);
        values.clear();
        // Each value is computed from the first, so rounding errors don't add up: level 3 of
        // "1.1;0.05;4" is 1.1 + 0.05 * 3, about 1.25. A count of 0 leaves the list empty, which is
        // reported below.
        for (int level = 0; level < ReadNumber<int>(row, parts[2]); ++level)
            values.push_back(InvariantText(first + step * static_cast<float>(level)));
    }
    if (parts.size() == 2 || values.empty()) row.Fail("\"val2\" must be one value or \"first;step;levels\"");

    std::vector<std::shared_ptr<MapModifier>> levels;
    for (const std::string& value : values) {
        const StatModifierPtr modifier = StatModifierHelper::CreateStatMod(type, value);
        if (!modifier) row.Fail("\"" + value + "\" gives no bonus");
        // Added even when null, so that later levels keep their index.
        levels.push_back(std::make_shared<StatModifierMapMod>(modifier, kind));
    }
    return levels;
}

std::shared_ptr<MapModifier> ReadMineModifier(const DataRow& row) {
    const auto type = row.Name<MineModifierMapMod::Type>("val1");
    const std::string value = row.Text("val2");
    if (type == MineModifierMapMod::Type::BoostMine)
        return std::make_shared<MineModifierMapMod>(type, 0, ReadNumber<float>(row, value));
    return std::make_shared<MineModifierMapMod>(type, ReadNumber<int>(row, value), 1.0f);
}
}    // namespace

std::vector<std::shared_ptr<MapModifier>> MapModifierFactory::Create(const DataRow& row) {
    switch (ExactName<MapModType>(row, row.Text("mod"))) {
        case MapModType::Feature:
            return {std::make_shared<UnlockFeatureMapMod>(ExactName<MapFeature>(row, row.Text("val1")))};
        case MapModType::MineSet:
            return {std::make_shared<FogOfWarMapMod>(ReadNumber<int>(row, row.Text("val1")))};
        case MapModType::Build:
            return {std::make_shared<BuildMapObjectMapMod>(
                MapObjectID{row.Name<MapObjectType>("val1"), ReadNumber<int>(row, row.Text("val2"))})};
        case MapModType::StatMod:
            return ReadBonusLevels(row);
        case MapModType::MineMod:
            return {ReadMineModifier(row)};
        // ExactName has already reported this, so an empty list is enough.
        case MapModType::Undefined:
            break;
    }
    return {};
}

/*
 * Keeps the run-time tables of classes and their fields, and reads number lists and colours from
 * JSON. Enter objects record a name and a function for each class during static initialisation;
 * Find and All call that function later to get the table. Lookups in a table then follow the chain
 * of bases.
 */
#include "engine/base/Fields.h"

#include "engine/base/FindBy.h"
#include "engine/base/ParseNumber.h"

#include <algorithm>
#include <map>

namespace {
// Filled before main() and never changed afterwards.
std::map<std::string_view, const ClassInfo& (*)()>& Classes() {
    // Created on first use, because Enter objects in different source files are constructed in no
    // fixed order and the first of them needs the map.
    static std::map<std::string_view, const ClassInfo& (*)()> classes;
    return classes;
}
}    // namespace

ClassInfo::ClassInfo(std::string_view name, const ClassInfo* base, Maker maker, std::vector<FieldInfo> fields)
    : m_name(name), m_base(base), m_maker(maker), m_fields(std::move(fields)) {}

bool ClassInfo::IsA(const ClassInfo& other) const {
    for (const ClassInfo* info = this; info; info = info->m_base)
        if (info == &other) return true;
    return false;
}

const FieldInfo* ClassInfo::FindField(std::string_view name) const {
    // Starts at the class itself, so its own field wins over an inherited one of the same name.
    for (const ClassInfo* info = this; info; info = info->m_base)
        if (const FieldInfo* field = FindBy(info->m_fields, name, &FieldInfo::name)) return field;
    return nullptr;
}

std::vector<const FieldInfo*> ClassInfo::AllFields() const {
    std::vector<const FieldInfo*> all = m_base ? m_base->AllFields() : std::vector<const FieldInfo*>();
    for (const FieldInfo& field : m_fields) all.push_back(&field);
    return all;
}

const ClassInfo* ClassInfo::Find(std::string_view name) {
    const auto found = Classes().find(name);
    return found == Classes().end() ? nullptr : &found->second();
}

std::vector<const ClassInfo*> ClassInfo::All() {
    std::vector<const ClassInfo*> all;
    for (const auto& [name, getClass] : Classes()) all.push_back(&getClass());
    return all;
}

fields::Enter::Enter(std::string_view name, const ClassInfo& (*getClass)()) {
    // Only the function is stored, so no table is built here. If a name is entered twice, the
    // first entry stays.
    Classes().emplace(name, getClass);
}

bool fields::ReadNumbers(const Json& value, float* numbers, int count) {
    const Json::Items& items = value.GetItems();
    if (items.size() != static_cast<size_t>(count)) return false;
    // The numbers are written before their kinds are checked, so the target may have changed even
    // when the result is false.
    for (int i = 0; i < count; ++i) numbers[i] = items[i].ToFloat();
    return std::all_of(items.begin(), items.end(), [](const Json& item) { return item.IsNumber(); });
}

bool FieldValue<Color>::Read(Color& value, const Json& json) {
    // Three numbers leave the alpha as it was. Any length other than three or four fails in
    // ReadNumbers.
    if (json.IsArray()) return fields::ReadNumbers(json, &value.r, json.Size() == 3 ? 3 : 4);
    std::string_view text = json.TextView();
    if (!text.starts_with('#') || (text.size() != 7 && text.size() != 9)) return false;
    text.remove_prefix(1);
    const auto read = ParseNumber<uint32_t>(text, 16);
    if (!read) return false;
    // Six digits get a full alpha: "#FF8000" becomes 0xFF8000FF, which is read as 1, 128/255, 0
    // and 1.
    const uint32_t bits = text.size() == 6 ? *read << 8 | 0xFF : *read;
    const auto channel = [bits](int shift) { return static_cast<float>(bits >> shift & 0xFF) / 255; };
    value = {channel(24), channel(16), channel(8), channel(0)};
    return true;
}

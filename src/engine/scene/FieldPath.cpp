/*
 * Walks the field tables of component classes at run time, from a path to an object and from an
 * object back to a path. FindByFields carries an address and the class that explains it from step
 * to step. NameByFields searches the other way, through the components of the object and its
 * ancestors, for a field that refers to it.
 */
#include "engine/scene/FieldPath.h"

#include "engine/base/ParseNumber.h"
#include "engine/scene/Component.h"

#include <fmt/core.h>

namespace {
// "m_tiles[2]" into its name and its number; -1 without one.
std::pair<std::string_view, int> SplitIndex(std::string_view step) {
    const size_t bracket = step.find('[');
    if (bracket == step.npos) return {step, -1};
    // In "m_tiles[2]" the brackets are at 7 and 9, which leaves one character, "2".
    const std::string_view index = step.substr(bracket + 1, step.find(']') - bracket - 1);
    return {step.substr(0, bracket), ParseNumber<int>(index).value_or(-1)};
}

// A reference to a component counts as one to its object, so a button's object is found through a
// field that holds the button.
const Object* TargetOf(const FieldType& type, const void* value) {
    if (type.kind != FieldType::Kind::Reference) return nullptr;
    Typed* target = type.target(value);
    const auto* component = CastTo<Component>(target);
    return component ? &component->GetObject() : CastTo<Object>(target);
}

// The field of a component that holds an object: "m_tiles[2]"; "" if there is none.
std::string FieldHolding(Component& component, const Object& object) {
    // Looks at references and at lists of them; fields inside records are not searched.
    for (const FieldInfo* field : component.GetClass().AllFields()) {
        void* value = field->address(&component);
        if (TargetOf(*field->type, value) == &object) return std::string(field->name);
        if (field->type->kind != FieldType::Kind::Array) continue;
        for (size_t i = 0; i < field->type->size(value); ++i)
            if (TargetOf(*field->type->element, field->type->at(value, i)) == &object)
                return fmt::format("{}[{}]", field->name, i);
    }
    return "";
}
}    // namespace

std::string NameByFields(const Object& object) {
    std::string rest;
    // Tries the object itself against the components from its own up to the root's. If none holds
    // it, its name goes in front of the rest and its parent is tried: "glow" becomes "/glow"
    // behind the field that holds the parent.
    for (const Object* part = &object; part; part = part->Parent()) {
        for (const Object* above = part; above; above = above->Parent())
            for (const std::unique_ptr<Component>& component : above->Components())
                if (const std::string field = FieldHolding(*component, *part); !field.empty())
                    return fmt::format("{}.{}{}", component->GetClass().Name(), field, rest);
        if (!part->Name().empty()) rest = "/" + part->Name() + rest;
    }
    return rest.empty() ? rest : rest.substr(1);
}

Object* FindByFields(Component& from, std::string_view path) {
    const ClassInfo* ownerClass = &from.GetClass();
    // Owner and class must change together, since a field's address is worked out from both.
    void* owner = &from;
    while (!path.empty()) {
        const size_t dot = path.find('.');
        const auto [name, index] = SplitIndex(path.substr(0, dot));
        path.remove_prefix(dot == path.npos ? path.size() : dot + 1);

        const FieldInfo* field = ownerClass->FindField(name);
        if (!field) return nullptr;
        const FieldType* type = field->type;
        void* value = field->address(owner);
        if (type->kind == FieldType::Kind::Array) {
            // A list named without a number has index -1 and leads nowhere.
            if (index < 0 || static_cast<size_t>(index) >= type->size(value)) return nullptr;
            value = type->at(value, static_cast<size_t>(index));
            type = type->element;
        }
        // A record is no object, so the walk goes on inside it; a path that ends here finds
        // nothing.
        if (type->kind == FieldType::Kind::Record) {
            owner = value;
            ownerClass = &type->getClass();
            continue;
        }
        if (type->kind != FieldType::Kind::Reference) return nullptr;
        Typed* target = type->target(value);
        auto* component = CastTo<Component>(target);
        if (!component) return CastTo<Object>(target);
        if (path.empty()) return &component->GetObject();
        owner = component;
        ownerClass = &component->GetClass();
    }
    return nullptr;
}

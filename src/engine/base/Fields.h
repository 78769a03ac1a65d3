#pragma once

#include "engine/base/Enum.h"
#include "engine/base/Json.h"
#include "engine/base/Math.h"
#include "engine/base/TypeName.h"

#include <array>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

// Every component class, and every plain record inside one, that files or guidance refer to says
// "HAS_FIELDS(StorageView);" at the end of its class and lists its fields once, in its .cpp:
//
//     FIELDS(StorageView, HudView, required(m_sellWidget), required(m_filterToggle), optional(m_marketPanel))
//     FIELDS(BurstStep, NoBase, optional(delay), optional(scale))
//
// That table binds view and scene files to members, finds "m_sellWidget.m_sellButton" by path, and lets a
// checker prove a file complete. A class with no fields of its own still has a table, since it can be made by
// its name.

class ClassInfo;

// Base of everything that has a class at run time: scene objects, components, screen controllers, activities.
class Typed {
public:
    virtual ~Typed() = default;
    virtual const ClassInfo& GetClass() const = 0;
    std::string_view ClassName() const;
};

// What kind of value a field holds, and how to reach it.
struct FieldType {
    enum class Kind {
        Value,        // number, flag, enumeration, text, colour, vector, curve, asset: read from a document
        Record,       // a plain struct with fields of its own
        Reference,    // a pointer to a scene object or component
        Array,        // of any of these
    };
    Kind kind = Kind::Value;
    std::string_view name;    // for messages: "float", "CurrencyType", "BaseButton"

    bool (*read)(void* field, const Json& value) = nullptr;    // values: false if it is no such thing
    const ClassInfo& (*getClass)() = nullptr;                  // records and references
    // References; the target is of that class, or null.
    void (*refer)(void* field, Typed* target) = nullptr;
    Typed* (*target)(const void* field) = nullptr;

    const FieldType* element = nullptr;    // arrays
    size_t fixedSize = 0;                  // 0: grows
    size_t (*size)(const void* field) = nullptr;
    void (*resize)(void* field, size_t size) = nullptr;    // only where it grows
    void* (*at)(void* field, size_t index) = nullptr;
};

struct FieldInfo {
    std::string_view name;
    const FieldType* type;
    bool isRequired;
    void* (*address)(void* owner);    // the owner as the class that lists the field
};

class ClassInfo {
public:
    using Maker = std::unique_ptr<Typed> (*)();

    ClassInfo(std::string_view name, const ClassInfo* base, Maker maker, std::vector<FieldInfo> fields);

    std::string_view Name() const { return m_name; }
    const ClassInfo* Base() const { return m_base; }
    bool IsA(const ClassInfo& other) const;    // the same class or one derived from it

    // None for records and for classes that can't stand alone. Components are made by their scene.
    std::unique_ptr<Typed> Make() const { return m_maker ? m_maker() : nullptr; }
    bool CanBeMade() const { return m_maker != nullptr; }

    const FieldInfo* FindField(std::string_view name) const;    // own and inherited ones
    std::vector<const FieldInfo*> AllFields() const;            // the base's first

    static const ClassInfo* Find(std::string_view name);
    static std::vector<const ClassInfo*> All();    // by name

private:
    std::string_view m_name;
    const ClassInfo* m_base;
    Maker m_maker;
    std::vector<FieldInfo> m_fields;
};

inline std::string_view Typed::ClassName() const { return GetClass().Name(); }

template <class T>
T* CastTo(Typed* object) {
    return object && object->GetClass().IsA(T::StaticClass()) ? static_cast<T*>(object) : nullptr;
}

// Plain values say here how they are read. Specialise it beside a type of your own.
template <class T>
struct FieldValue;

namespace fields {
bool ReadNumbers(const Json& value, float* numbers, int count);    // an array of just so many numbers

template <class T>
concept IsValue = requires(T& value, const Json& json) {
    FieldValue<T>::Read(value, json);
};

template <class T>
struct TypeOf {
    static constexpr FieldType Make() {
        FieldType type{.name = TypeName<T>()};
        if constexpr (IsValue<T>) {
            type.read = [](void* field, const Json& json) {
                return FieldValue<T>::Read(*static_cast<T*>(field), json);
            };
        } else {
            type.kind = FieldType::Kind::Record;
            type.getClass = &T::StaticClass;
        }
        return type;
    }
};

template <class T>
struct TypeOf<T*> {
    static constexpr FieldType Make() {
        return {
            .kind = FieldType::Kind::Reference,
            .name = TypeName<T>(),
            .getClass = &T::StaticClass,
            .refer = [](void* field, Typed* target) { *static_cast<T**>(field) = static_cast<T*>(target); },
            .target = [](const void* field) -> Typed* { return *static_cast<T* const*>(field); }};
    }
};

template <class T>
inline constexpr FieldType kType = TypeOf<T>::Make();

template <class T>
struct TypeOf<std::vector<T>> {
    using List = std::vector<T>;
    static constexpr FieldType Make() {
        return {
            .kind = FieldType::Kind::Array,
            .name = TypeName<T>(),
            .element = &kType<T>,
            .size = [](const void* field) { return static_cast<const List*>(field)->size(); },
            .resize = [](void* field, size_t size) { static_cast<List*>(field)->resize(size); },
            .at = [](void* field, size_t index) -> void* { return &(*static_cast<List*>(field))[index]; }};
    }
};

template <class T, size_t N>
struct TypeOf<std::array<T, N>> {
    static constexpr FieldType Make() {
        return {.kind = FieldType::Kind::Array,
                .name = TypeName<T>(),
                .element = &kType<T>,
                .fixedSize = N,
                .size = [](const void*) { return N; },
                .at = [](void* field, size_t index) -> void* { return static_cast<T*>(field) + index; }};
    }
};
template <class T, size_t N>
struct TypeOf<T[N]> : TypeOf<std::array<T, N>> {};

template <class Class, class Base>
ClassInfo Describe(std::vector<FieldInfo> list) {
    ClassInfo::Maker maker = nullptr;
    if constexpr (std::is_base_of_v<Typed, Class> && std::is_default_constructible_v<Class>)
        maker = []() -> std::unique_ptr<Typed> { return std::make_unique<Class>(); };
    const ClassInfo* base = nullptr;
    if constexpr (requires { Base::StaticClass(); }) base = &Base::StaticClass();
    return ClassInfo(TypeName<Class>(), base, maker, std::move(list));
}

// Enters the class among those that files can name, before main() begins.
struct Enter {
    explicit Enter(std::string_view name, const ClassInfo& (*getClass)());
};
}    // namespace fields

template <>
struct FieldValue<bool> {
    static bool Read(bool& value, const Json& json) {
        value = json.ToBool();
        return json.GetKind() == Json::Kind::Bool;
    }
};
template <class T>
requires std::is_arithmetic_v<T>
struct FieldValue<T> {
    static bool Read(T& value, const Json& json) {
        value = static_cast<T>(json.ToDouble());
        return json.IsNumber();
    }
};
template <NamedEnum T>
struct FieldValue<T> {
    static bool Read(T& value, const Json& json) {
        const std::optional<T> named = EnumFromName<T>(json.TextView());
        value = named.value_or(value);
        return named.has_value();
    }
};
template <>
struct FieldValue<std::string> {
    static bool Read(std::string& value, const Json& json) {
        value = json.ToText();
        return json.IsText();
    }
};
template <>
struct FieldValue<Vec2> {
    static bool Read(Vec2& value, const Json& json) { return fields::ReadNumbers(json, &value.x, 2); }
};
template <>
struct FieldValue<Vec3> {
    static bool Read(Vec3& value, const Json& json) { return fields::ReadNumbers(json, &value.x, 3); }
};
template <>
struct FieldValue<Vec4> {
    static bool Read(Vec4& value, const Json& json) { return fields::ReadNumbers(json, &value.x, 4); }
};
template <>
struct FieldValue<Color> {    // "#RRGGBB", "#RRGGBBAA" or three or four numbers from 0 to 1
    static bool Read(Color& value, const Json& json);
};

using NoBase = void;

#define HAS_FIELDS(Class)                                              \
public:                                                                \
    using OwnClass = Class;                                            \
    static const ClassInfo& StaticClass();                             \
    const ClassInfo& GetClass() const { return Class::StaticClass(); } \
                                                                       \
private:                                                               \
    friend struct FieldsOf##Class

#define FIELDS(Class, Base, ...)                                                              \
    struct FieldsOf##Class {                                                                  \
        using Self = Class;                                                                   \
        static std::vector<FieldInfo> List() { return {FIELDS_EACH(__VA_ARGS__)}; }           \
    };                                                                                        \
    const ClassInfo& Class::StaticClass() {                                                   \
        static const ClassInfo info = fields::Describe<Class, Base>(FieldsOf##Class::List()); \
        return info;                                                                          \
    }                                                                                         \
    static const fields::Enter kEnter##Class(#Class, &Class::StaticClass);

#define FIELDS_required(member) FIELDS_ENTRY(member, true)
#define FIELDS_optional(member) FIELDS_ENTRY(member, false)
#define FIELDS_ENTRY(member, needed)                                   \
    FieldInfo{#member, &fields::kType<decltype(Self::member)>, needed, \
              [](void* owner) -> void* { return &static_cast<Self*>(owner)->member; }},

// Calls FIELDS_required or FIELDS_optional for each entry, up to 256 of them.
#define FIELDS_EACH(...) __VA_OPT__(FIELDS_4(FIELDS_NEXT(__VA_ARGS__)))
#define FIELDS_NEXT(entry, ...) FIELDS_##entry __VA_OPT__(FIELDS_AGAIN FIELDS_PARENS(__VA_ARGS__))
#define FIELDS_AGAIN() FIELDS_NEXT
#define FIELDS_PARENS ()
#define FIELDS_4(...) FIELDS_3(FIELDS_3(FIELDS_3(FIELDS_3(__VA_ARGS__))))
#define FIELDS_3(...) FIELDS_2(FIELDS_2(FIELDS_2(FIELDS_2(__VA_ARGS__))))
#define FIELDS_2(...) FIELDS_1(FIELDS_1(FIELDS_1(FIELDS_1(__VA_ARGS__))))
#define FIELDS_1(...) __VA_ARGS__

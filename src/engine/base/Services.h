#pragma once

#include "engine/base/TypeName.h"

#include <functional>
#include <memory>
#include <string_view>
#include <unordered_map>
#include <utility>
#include <vector>

// The shared objects of one game, one a class, made at their first request. They need each other in cycles,
// so a collaborator is an Injected field, which looks for its target at first use: constructors never touch
// one another.
class Services {
public:
    Services() = default;
    ~Services();    // last made, first destroyed
    Services(const Services&) = delete;
    Services& operator=(const Services&) = delete;

    // For what needs more words than "T(services)" or "T()". The maker returns a std::unique_ptr of T or of a
    // class derived from it. The last one added before the first request wins: that is how a test puts a
    // substitute in place.
    template <class T, class Maker>
    void AddMaker(Maker maker) {
        SetMaker(KeyOf<T>(), TypeName<T>(), [maker = std::move(maker)](Services& services) {
            std::shared_ptr<T> made = maker(services);
            return std::static_pointer_cast<void>(std::move(made));
        });
    }

    // Something that lives elsewhere and longer, such as a component of the scene.
    template <class T>
    void AddExisting(T& existing) {
        SetMaker(KeyOf<T>(), TypeName<T>(),
                 [&existing](Services&) { return std::shared_ptr<void>(&existing, [](void*) {}); });
    }

    template <class T>
    T& Get() {
        return *static_cast<T*>(Find(KeyOf<T>(), TypeName<T>(), &MakeByItself<T>));
    }

    // An object of somebody's own, whose Injected fields may stand without an argument.
    template <class T, class... Args>
    std::unique_ptr<T> Make(Args&&... args) {
        const Scope scope(*this);
        return std::make_unique<T>(std::forward<Args>(args)...);
    }

    // Components, controllers and services are made inside such a scope: their Injected fields may stand
    // without an argument.
    class Scope {
    public:
        explicit Scope(Services& services);
        ~Scope();
        Scope(const Scope&) = delete;
        Scope& operator=(const Scope&) = delete;

    private:
        Services* m_outer;
    };

    static Services& Current();    // of the innermost scope

private:
    using Maker = std::function<std::shared_ptr<void>(Services&)>;

    template <class T>
    static std::shared_ptr<void> MakeByItself(Services& services) {
        static_assert(sizeof(T) > 0, "include its header where it is used");
        if constexpr (std::is_constructible_v<T, Services&>)
            return std::make_shared<T>(services);
        else if constexpr (std::is_default_constructible_v<T>)
            return std::make_shared<T>();
        else
            return nullptr;    // it needs a maker
    }

    struct Entry {
        Maker maker;
        std::shared_ptr<void> made;
        bool isBeingMade = false;
    };

    void SetMaker(TypeKey key, std::string_view name, Maker maker);
    void* Find(TypeKey key, std::string_view name, std::shared_ptr<void> (*makeByItself)(Services&));

    std::unordered_map<TypeKey, Entry> m_entries;
    std::vector<TypeKey> m_order;    // in which they were made
};

// A collaborator: "Injected<TimeProvider> m_timeProvider;". The class may be incomplete in the header.
template <class T>
class Injected {
public:
    Injected() : m_services(&Services::Current()) {}
    explicit Injected(Services& services) : m_services(&services) {}

    T& operator*() const { return *get(); }
    T* operator->() const { return get(); }
    T* get() const {
        if (!m_target) m_target = &m_services->Get<T>();
        return m_target;
    }

private:
    Services* m_services;
    mutable T* m_target = nullptr;
};

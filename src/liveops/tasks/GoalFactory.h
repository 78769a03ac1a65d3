#pragma once

#include "engine/base/Enum.h"
#include "engine/base/Services.h"
#include "engine/base/TypeName.h"

#include <array>
#include <memory>

// Makes the goal that watches what its type says. Each kind enters by a line below its class:
//     static const TaskKind<BuildMineTask> kBuildMine(TaskType::BUILD_MINE);
template <class Base, NamedEnum Type>
class GoalFactory {
public:
    std::unique_ptr<Base> Create(Type type) const {    // none if nothing watches that
        const Maker make = Makers()[static_cast<size_t>(type)];
        const Services::Scope scope(m_services);
        return make ? make() : nullptr;
    }

    template <class T>
    struct Kind {
        explicit Kind(Type type) {
            Makers()[static_cast<size_t>(type)] = []() -> std::unique_ptr<Base> {
                auto goal = std::make_unique<T>();
                goal->m_className = TypeName<T>();
                return goal;
            };
        }
    };

private:
    using Maker = std::unique_ptr<Base> (*)();
    static std::array<Maker, EnumCount<Type>()>& Makers() {
        static std::array<Maker, EnumCount<Type>()> makers{};
        return makers;
    }

    Services& m_services = Services::Current();
};

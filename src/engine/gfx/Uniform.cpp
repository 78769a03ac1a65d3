#include "engine/gfx/Device.h"

#include <deque>
#include <map>
#include <string>

namespace {
struct Names {
    std::map<std::string, int, std::less<>> slots;
    std::deque<std::string> names;    // by slot
};

// Names are given once and mean the same to everybody: no game's state.
Names& AllNames() {
    static Names names;
    return names;
}
}    // namespace

Uniform::Uniform(std::string_view name) {
    Names& all = AllNames();
    const auto found = all.slots.find(name);
    if (found != all.slots.end()) {
        m_slot = found->second;
        return;
    }
    m_slot = static_cast<int>(all.names.size());
    all.names.emplace_back(name);
    all.slots.emplace(name, m_slot);
}

std::string_view Uniform::Name() const { return AllNames().names[m_slot]; }

/*
 * Makes shared objects at their first request and keeps them until the container goes. Find runs
 * the maker inside a Scope, so that Injected fields built meanwhile bind to this container, and
 * notes the key in m_order; the destructor walks that list backwards. Makers must therefore be set
 * before the first request.
 */
#include "engine/base/Services.h"

#include "engine/base/Log.h"

#include <cstdlib>

namespace {
thread_local Services* current = nullptr;

[[noreturn]] void Fail(const Services* services, std::string_view name, std::string_view why) {
    LogError(services, "{} {}", name, why);
    std::abort();    // only a mistake in our own composition gets here
}
}    // namespace

Services::~Services() {
    while (!m_order.empty()) {
        // Taken off the list before the reset: a destructor that asks for something not yet made
        // appends to the list, and the loop then destroys that next.
        const TypeKey key = m_order.back();
        m_order.pop_back();
        m_entries.at(key).made.reset();
    }
}

void Services::SetMaker(TypeKey key, std::string_view name, Maker maker) {
    Entry& entry = m_entries[key];
    if (entry.made) Fail(this, name, "is in use already and can't be replaced");
    entry.maker = std::move(maker);
}

void* Services::Find(TypeKey key, std::string_view name, std::shared_ptr<void> (*makeByItself)(Services&)) {
    Entry& entry = m_entries[key];    // references into the map survive what the maker adds
    if (entry.made) return entry.made.get();
    if (entry.isBeingMade) Fail(this, name, "is asked for inside its own constructor");
    entry.isBeingMade = true;
    {
        const Scope scope(*this);
        entry.made = entry.maker ? entry.maker(*this) : makeByItself(*this);
    }
    if (!entry.made) Fail(this, name, "can't be made without a maker");
    entry.isBeingMade = false;
    // Only after the maker returns: what a constructor asked for stands earlier in the list, and
    // so outlives its user.
    m_order.push_back(key);
    return entry.made.get();
}

Services::Scope::Scope(Services& services) : m_outer(current) { current = &services; }
Services::Scope::~Scope() { current = m_outer; }

Services& Services::Current() {
    if (!current) Fail(nullptr, "A component", "was made outside of any services");
    return *current;
}

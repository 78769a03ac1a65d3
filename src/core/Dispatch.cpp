/*
 * Hands a record, as an untyped pointer, to each registered handler that has a method for its
 * type, the last registered first.
 */
#include "core/Dispatch.h"

#include "engine/base/Contains.h"

#include <cassert>
#include <utility>

void Dispatch::RegisterHandler(DispatchHandler& handler) {
    // Send walks the list by index, so it must not change meanwhile.
    assert(!m_isSending);
    if (!Contains(m_handlers, &handler)) m_handlers.push_back(&handler);
}

void Dispatch::RemoveHandler(DispatchHandler& handler) {
    assert(!m_isSending);
    std::erase(m_handlers, &handler);
}

void Dispatch::Send(TypeKey recordClass, const void* record) {
    const bool wasSending = std::exchange(m_isSending, true);    // a handler may send records of its own
    for (size_t i = m_handlers.size(); i-- > 0;)
        if (const auto found = m_handlers[i]->m_handlerMethods.find(recordClass);
            found != m_handlers[i]->m_handlerMethods.end())
            found->second(record);
    // Restores the former value, not false: after a nested Send the outer one is still under way.
    m_isSending = wasSending;
}

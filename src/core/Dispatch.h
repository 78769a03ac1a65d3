#pragma once

#include "engine/base/TypeName.h"

#include <functional>
#include <unordered_map>
#include <vector>

// Hears the records it has named, each by its exact class.
class DispatchHandler {
public:
    virtual ~DispatchHandler() = default;

protected:
    // A second callback for the same class replaces the first.
    template <class Record, class Callback>
    void RegisterTypeHandler(Callback callback) {
        m_handlerMethods[KeyOf<Record>()] = [callback = std::move(callback)](const void* record) {
            callback(*static_cast<const Record*>(record));
        };
    }

private:
    friend class Dispatch;
    std::unordered_map<TypeKey, std::function<void(const void*)>> m_handlerMethods;
};

// Carries small records from those who know to those who care, at once. A record that nobody handles is gone.
class Dispatch {
public:
    // Handlers must live as long as they are registered, and must not be added or removed inside a callback.
    void RegisterHandler(DispatchHandler& handler);
    void RemoveHandler(DispatchHandler& handler);

    template <class Record>
    void SendObject(const Record& record) {    // the last registered handler hears it first
        Send(KeyOf<Record>(), &record);
    }

private:
    void Send(TypeKey recordClass, const void* record);

    std::vector<DispatchHandler*> m_handlers;
    bool m_isSending = false;
};

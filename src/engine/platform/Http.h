#pragma once

#include "engine/base/Enum.h"
#include "engine/base/Event.h"

#include <functional>
#include <memory>
#include <string>
#include <vector>

ENUM(HttpMethod, Get, Head)

struct HttpRequest {
    std::string address;
    HttpMethod method = HttpMethod::Get;
    double timeoutSeconds = 10;            // for everything, from the look-up of the name to the last byte
    size_t maxBytes = 16 * 1024 * 1024;    // a longer answer is an error
};

struct HttpAnswer {
    int status = 0;       // 200; 0 when there was no answer at all
    std::string error;    // in words, when there was none
    std::string body;

    bool IsOk() const { return status >= 200 && status < 300; }
};

// Asks servers without ever holding up a frame: the traffic has a thread of its own, answers come on the main
// thread at the beginning of a frame.
class Http {
public:
    Http();
    ~Http();    // whoever still waits hears nothing more

    using Callback = std::function<void(const HttpAnswer&)>;
    // The request ends with its owner: "m_subscriptions.Hold(http->Send(...))". Dropping the handle lets it
    // go on.
    std::shared_ptr<EventSlot> Send(HttpRequest request, Callback callback);

    void Deliver();    // by the frame loop

private:
    struct Call;
    class Worker;
    std::vector<std::shared_ptr<Call>> m_calls;
    std::unique_ptr<Worker> m_worker;    // with the first request; last: it works on the calls
};

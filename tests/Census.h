#pragma once

#include <map>
#include <string>

// Counts what lives on the heap by its class: views, controllers, subscriptions, timers, tweens. Two counts,
// one after each of two equal visits, tell what the second visit has left behind. It knows the objects with
// virtual functions and those of std::make_shared that were made since it began, by asking the sanitizer, so
// that nothing has to count itself.
class Census {
public:
    Census();    // one at a time
    ~Census();

    using Counts = std::map<std::string, int>;
    Counts Count() const;
};

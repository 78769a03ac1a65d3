#pragma once

#include <cstdlib>
#include <ctime>
#include <string>

// Puts the device into a time zone, for as long as it lives. Mistakes between local time and UTC are
// invisible on a machine that runs on UTC.
class Zone {
public:
    explicit Zone(const char* name) : m_before(std::getenv("TZ") ? std::getenv("TZ") : "") { Set(name); }
    ~Zone() { Set(m_before.c_str()); }
    Zone(const Zone&) = delete;
    Zone& operator=(const Zone&) = delete;

private:
    static void Set(const char* name) {
        *name ? setenv("TZ", name, 1) : unsetenv("TZ");
        tzset();
    }
    std::string m_before;
};

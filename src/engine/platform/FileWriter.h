#pragma once

#include <condition_variable>
#include <deque>
#include <filesystem>
#include <mutex>
#include <optional>
#include <string>
#include <thread>

// Writes files without holding up a frame: a disk takes ten milliseconds and more until it has one for
// certain. They are written one after the other, each as Files::Write does it; of several contents for one
// file only the last one counts. Refusals are told as error lines.
class FileWriter {
public:
    FileWriter();
    ~FileWriter();    // after everything has been written

    void Write(std::filesystem::path path, std::string content);
    // What was written last, on disk or still on its way there.
    std::optional<std::string> Read(const std::filesystem::path& path) const;
    // Waits until everything is on disk. False if any file was refused since the last time.
    bool Finish();

private:
    struct Order {
        std::filesystem::path path;
        std::string content;
    };
    void Work();

    mutable std::mutex m_mutex;    // guards all below
    std::condition_variable m_changed;
    std::deque<Order> m_orders;    // the first one is being written
    bool m_hasFailed = false;
    bool m_isOver = false;
    std::thread m_thread;
};

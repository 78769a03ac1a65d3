#pragma once

#include <filesystem>
#include <future>
#include <map>
#include <mutex>
#include <set>
#include <string>

// Writes files on a thread of its own, so that a slow disk never holds up the game. Of several contents for
// one file only the last one counts. The destructor waits for the disk.
class FileWriter {
public:
    ~FileWriter() { Finish(); }

    void Write(const std::filesystem::path& path, std::string content);    // a failure is an error line
    void Finish();    // returns once everything is where it belongs

    bool IsWriting() const;
    bool HasFailed(const std::filesystem::path& path) const;    // when it was last written

private:
    void WriteAll();

    mutable std::mutex m_mutex;    // guards what both threads use: the next three
    std::map<std::filesystem::path, std::string> m_waiting;
    std::set<std::filesystem::path> m_failed;
    bool m_isWriting = false;
    std::future<void> m_thread;
};

#pragma once

#include <filesystem>
#include <future>
#include <map>
#include <mutex>
#include <string>

// Writes files on a thread of its own, so that a slow disk never holds up the game. Of several contents for
// one file only the last one counts. The destructor waits for the disk.
class FileWriter {
public:
    ~FileWriter() { Finish(); }

    void Write(const std::filesystem::path& path, std::string content);    // a failure is an error line
    void Finish();    // returns once everything is where it belongs

private:
    void WriteAll();

    std::mutex m_mutex;    // guards what both threads use: the next two
    std::map<std::filesystem::path, std::string> m_waiting;
    bool m_isWriting = false;
    std::future<void> m_thread;
};

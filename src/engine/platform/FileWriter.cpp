/*
 * Keeps the newest content of each path in a map that one background thread empties through
 * Files::Write. The mutex is held for the bookkeeping but not during the disk's work. A failed
 * path stays in a set until it is written well.
 */
#include "engine/platform/FileWriter.h"

#include "engine/platform/Files.h"

#include <utility>

void FileWriter::Write(const std::filesystem::path& path, std::string content) {
    const std::scoped_lock lock(m_mutex);
    m_waiting.insert_or_assign(path, std::move(content));
    // WriteAll clears the flag under this lock once nothing waits, so new content is either seen
    // by the running thread or starts another.
    if (!std::exchange(m_isWriting, true)) m_thread = std::async(std::launch::async, [this] { WriteAll(); });
}

void FileWriter::Finish() {
    if (m_thread.valid()) m_thread.wait();
}

bool FileWriter::IsWriting() const {
    const std::scoped_lock lock(m_mutex);
    return m_isWriting;
}

bool FileWriter::HasFailed(const std::filesystem::path& path) const {
    const std::scoped_lock lock(m_mutex);
    return m_failed.contains(path);
}

void FileWriter::WriteAll() {
    std::unique_lock lock(m_mutex);
    while (!m_waiting.empty()) {
        const auto next = m_waiting.extract(m_waiting.begin());
        lock.unlock();
        const bool isWritten = Files::Write(next.key(), next.mapped());
        lock.lock();
        isWritten ? m_failed.erase(next.key()) : m_failed.insert(next.key()).second;
    }
    m_isWriting = false;
}

#include "engine/platform/FileWriter.h"

#include "engine/platform/Files.h"

#include <algorithm>
#include <utility>

FileWriter::FileWriter() : m_thread([this] { Work(); }) {}

FileWriter::~FileWriter() {
    {
        const std::lock_guard lock(m_mutex);
        m_isOver = true;
    }
    m_changed.notify_all();
    m_thread.join();
}

void FileWriter::Write(std::filesystem::path path, std::string content) {
    {
        const std::lock_guard lock(m_mutex);
        const auto waiting = m_orders.empty() ? m_orders.end() : m_orders.begin() + 1;
        const auto same =
            std::find_if(waiting, m_orders.end(), [&](const Order& order) { return order.path == path; });
        if (same != m_orders.end())
            same->content = std::move(content);
        else
            m_orders.push_back({std::move(path), std::move(content)});
    }
    m_changed.notify_all();
}

std::optional<std::string> FileWriter::Read(const std::filesystem::path& path) const {
    {
        const std::lock_guard lock(m_mutex);
        const auto last = std::find_if(m_orders.rbegin(), m_orders.rend(),
                                       [&](const Order& order) { return order.path == path; });
        if (last != m_orders.rend()) return last->content;
    }
    return Files::Read(path);
}

bool FileWriter::Finish() {
    std::unique_lock lock(m_mutex);
    m_changed.wait(lock, [this] { return m_orders.empty(); });
    return !std::exchange(m_hasFailed, false);
}

void FileWriter::Work() {
    std::unique_lock lock(m_mutex);
    for (;;) {
        m_changed.wait(lock, [this] { return m_isOver || !m_orders.empty(); });
        if (m_orders.empty()) return;
        const Order& order = m_orders.front();    // stays where it is: a deque grows at its end
        lock.unlock();
        const bool isWritten = Files::Write(order.path, order.content);
        lock.lock();
        m_hasFailed |= !isWritten;
        m_orders.pop_front();
        m_changed.notify_all();
    }
}

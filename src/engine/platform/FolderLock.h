#pragma once

#include <filesystem>

// Keeps a folder for one program at a time, as long as this lives. The system takes the lock back however the
// program ends, so that a crash locks nobody out.
class FolderLock {
public:
    explicit FolderLock(const std::filesystem::path& folder);
    ~FolderLock();
    FolderLock(const FolderLock&) = delete;
    FolderLock& operator=(const FolderLock&) = delete;

    // Another program has the folder. False as well where nobody can lock anything: a folder that can't be
    // written, a file system without locks.
    bool IsTaken() const { return m_isTaken; }

private:
    int m_file = -1;
    bool m_isTaken = false;
};

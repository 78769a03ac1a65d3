#pragma once

#include "engine/base/Enum.h"
#include "engine/base/Json.h"
#include "services/ProfileCrypto.h"
#include "services/ProfileExceptionType.h"

#include <filesystem>
#include <future>
#include <optional>
#include <string>
#include <variant>

ENUM(ProfileType, PRIMARY, BACKUP)

// What went wrong with the saved game, for the log, for analytics and for the player.
struct ProfileException {
    ProfileExceptionType exceptionType;
    std::string message;
};

// The two files of the saved game. A file is written beside the old one, on another thread, and takes its
// place once the disk holds all of it: whatever happens, each of the two is whole.
class ProfileIO {
public:
    ProfileIO(std::filesystem::path folder, const ProfileCrypto::Key& key)
        : m_folder(std::move(folder)), m_key(key) {}
    ~ProfileIO() { Wait(); }

    std::filesystem::path GetProfilePath(ProfileType type) const;
    bool ProfileExists(ProfileType type) const;
    std::variant<Json, ProfileException> Load(ProfileType type) const;

    void SaveProfile(const Json& profile, ProfileType type);    // waits for the write before
    bool IsWriting() const;
    // Until everything is on the disk. Answers what has gone wrong since it was last asked.
    std::optional<ProfileException> Wait();

    // Gives a file another name, so that nothing overwrites it. Answers the new one.
    std::filesystem::path MoveAside(ProfileType type) const;

private:
    std::filesystem::path m_folder;
    ProfileCrypto::Key m_key;
    std::future<std::optional<ProfileException>> m_writing;
};

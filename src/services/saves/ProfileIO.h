#pragma once

#include "engine/base/Enum.h"
#include "engine/base/Json.h"
#include "services/saves/ProfileCrypto.h"
#include "services/saves/ProfileExceptionType.h"

#include <array>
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

// The two files of the saved game. Each is written beside the old one, on a thread of its own, and takes its
// place once the disk holds all of it: whatever happens, both are whole. The destructor waits for the disk.
class ProfileIO {
public:
    ProfileIO(std::filesystem::path folder, const ProfileCrypto::Key& key)
        : m_folder(std::move(folder)), m_key(key) {}

    std::filesystem::path GetProfilePath(ProfileType type) const;
    bool ProfileExists(ProfileType type) const;
    std::variant<Json, ProfileException> Load(ProfileType type) const;

    // Waits for the write of the same file before. A number that isn't finite couldn't be read again: then
    // the old file stays.
    void SaveProfile(const Json& profile, ProfileType type);
    bool IsWriting(ProfileType type) const;
    // Whether the last write of this file went well, once it is over; none if nothing was written since the
    // last call.
    struct Outcome {
        std::optional<ProfileException> failure;
    };
    std::optional<Outcome> Wait(ProfileType type);

    // Gives a file another name, so that nothing overwrites it. Answers the new one.
    std::filesystem::path MoveAside(ProfileType type) const;

private:
    std::filesystem::path m_folder;
    ProfileCrypto::Key m_key;
    std::array<std::future<Outcome>, EnumCount<ProfileType>()> m_writing;
};

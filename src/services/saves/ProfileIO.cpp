/*
 * Reads and writes the profile and its backup. Load decrypts, parses and checks a file before it
 * hands out the document. SaveProfile turns the document into text at once and leaves encryption
 * and disk to a thread, whose outcome lies in m_writing, one place for each file. IsWriting looks
 * at it without waiting, and Wait takes it out. The thread works on copies alone, so the game may
 * go on changing its state.
 */
#include "services/saves/ProfileIO.h"

#include "engine/base/Contains.h"
#include "engine/platform/Files.h"

#include <cmath>
#include <limits>

namespace {
constexpr int kLastPlainVersion = 11;

// Damage to the vector turns single letters of the first sixteen, and nothing else. Where blanks stand, any
// other letter is noticed.
constexpr std::string_view kBlanks = "                ";

// A damaged block decrypts to noise, which is hardly ever proper text.
bool IsUtf8(std::string_view text) {
    for (size_t i = 0; i < text.size();) {
        const auto first = static_cast<unsigned char>(text[i]);
        // The first byte tells the length: 0xC3 begins a letter of two bytes, so 0xC3 0xA9 passes.
        // Bytes that can't begin a letter give 0, which must be refused, as the loop would
        // otherwise never move on.
        const size_t length = first < 0x80                    ? 1
                              : first >= 0xC2 && first < 0xE0 ? 2
                              : (first & 0xF0) == 0xE0        ? 3
                              : first >= 0xF0 && first < 0xF5 ? 4
                                                              : 0;
        if (length == 0 || i + length > text.size()) return false;
        for (size_t k = 1; k < length; ++k)
            if ((static_cast<unsigned char>(text[i + k]) & 0xC0) != 0x80) return false;
        i += length;
    }
    return true;
}

// Amounts are texts, and any other number fits a float. The last four were once written.
bool IsEndless(const Json& node) {
    constexpr std::string_view kEndless[] = {"NaN",     "Infinity", "-Infinity", "INFE+0",
                                             "-INFE+0", "NANE+0",   "-NANE+0"};
    // Written as "not within the limit" because each comparison with NaN is false; this way NaN
    // counts as endless too. 1e38 still fits a float, 1e39 doesn't.
    return node.IsNumber() ? !(std::abs(node.ToDouble()) <= std::numeric_limits<float>::max())
                           : node.IsText() && Contains(kEndless, node.TextView());
}

// The way to the first number that no file can hold, " Main inventory"; "" if there is none.
std::string FindEndlessNumber(const Json& node) {
    // The blank makes a hit differ from "" even at the root. On the way back each member puts its
    // name in front; items of a list add nothing.
    if (IsEndless(node)) return " ";
    for (const auto& [key, value] : node.GetMembers())
        if (const std::string place = FindEndlessNumber(value); !place.empty()) return " " + key + place;
    for (const Json& item : node.GetItems())
        if (std::string place = FindEndlessNumber(item); !place.empty()) return place;
    return "";
}

// A camp that was saved with such an amount opens again; nothing could ever be bought with it.
void ForgetEndlessNumbers(Json& node) {
    if (IsEndless(node)) node = "0";
    if (node.IsObject())
        for (auto& [key, value] : node.GetMembers()) ForgetEndlessNumbers(value);
    if (node.IsArray())
        for (Json& item : node.GetItems()) ForgetEndlessNumbers(item);
}
}    // namespace

std::filesystem::path ProfileIO::GetProfilePath(ProfileType type) const {
    return m_folder / (type == ProfileType::PRIMARY ? "profile" : "profileBackup");
}

bool ProfileIO::ProfileExists(ProfileType type) const {
    // With an error code the check doesn't throw; a path that can't be examined counts as absent.
    std::error_code error;
    return std::filesystem::exists(GetProfilePath(type), error);
}

std::variant<Json, ProfileException> ProfileIO::Load(ProfileType type) const {
    const std::filesystem::path path = GetProfilePath(type);
    const auto failure = [&](std::string_view why) {
        return ProfileException{type == ProfileType::PRIMARY ? ProfileExceptionType::LOADFAILURE
                                                             : ProfileExceptionType::BACKUPLOADFAILURE,
                                path.string() + ": " + std::string(why)};
    };
    std::optional<std::string> file = Files::Read(path);
    if (!file) return failure("the file can't be read");
    std::string& text = *file;

    // Kept for the version check below, since the text is replaced by its decrypted form.
    const bool isEncrypted = ProfileCrypto::IsEncrypted(text);
    if (isEncrypted) {
        std::optional<std::string> decrypted = ProfileCrypto::Decrypt(text, m_key);
        if (!decrypted)
            return ProfileException{ProfileExceptionType::DECRYPTIONFAILURE,
                                    path.string() + ": damaged, or encrypted with another key"};
        text = std::move(*decrypted);
    }
    JsonResult result = ReadJson(text);
    if (!result) return failure(result.error);
    if (!IsUtf8(text)) return failure("damaged text");
    // Version 11 may still be plain, version 12 may not. ProfileController refuses a PARSEFAILURE,
    // so neither the backup nor a new game takes the place of such a file.
    if (!isEncrypted && result.document["version"].ToInt() > kLastPlainVersion)
        return ProfileException{ProfileExceptionType::PARSEFAILURE,
                                path.string() + ": Unencrypted profile v12+ rejected"};
    ForgetEndlessNumbers(result.document);
    // A member of a local variable isn't moved by itself; without std::move the whole document
    // would be copied.
    return std::move(result.document);
}

void ProfileIO::SaveProfile(const Json& profile, ProfileType type) {
    // One write for each file at a time. The outcome is dropped here, so a caller who needs it
    // must call Wait before.
    Wait(type);
    const auto fail = [type](std::string why) {
        return Outcome{ProfileException{type == ProfileType::PRIMARY
                                            ? ProfileExceptionType::SAVEFAILURE
                                            : ProfileExceptionType::BACKUPSAVEFAILURE,
                                        std::move(why)}};
    };
    std::future<Outcome>& writing = m_writing[static_cast<size_t>(type)];
    // Checked before the disk is touched, so the last good file stays. The refusal is stored as a
    // finished future and reaches the caller through Wait, just like a failure of the disk.
    if (const std::string place = FindEndlessNumber(profile); !place.empty()) {
        std::promise<Outcome> refusal;
        refusal.set_value(
            fail(GetProfilePath(type).string() + ": the number under" + place + " isn't finite"));
        writing = refusal.get_future();
        return;
    }
    // The captures are evaluated here, before the thread starts, so the text shows the state at
    // the time of the call. The blanks in front are allowed in JSON. A future from std::async
    // waits when it is destroyed, so the write also ends before this object is gone.
    writing = std::async(std::launch::async, [fail, path = GetProfilePath(type), key = m_key,
                                              text = std::string(kBlanks) + WriteJson(profile)] {
        std::string failure = Files::Replace(path, ProfileCrypto::Encrypt(text, key));
        return failure.empty() ? Outcome() : fail(std::move(failure));
    });
}

bool ProfileIO::IsWriting(ProfileType type) const {
    const std::future<Outcome>& writing = m_writing[static_cast<size_t>(type)];
    // Waiting for zero seconds only asks. A future without a state must not be asked, hence
    // valid() first.
    return writing.valid() && writing.wait_for(std::chrono::seconds(0)) != std::future_status::ready;
}

std::optional<ProfileIO::Outcome> ProfileIO::Wait(ProfileType type) {
    std::future<Outcome>& writing = m_writing[static_cast<size_t>(type)];
    // get() empties the future, so each outcome is handed out once and a second call gives none. A
    // successful write gives an Outcome without a failure, which isn't the same as none.
    return writing.valid() ? std::optional(writing.get()) : std::nullopt;
}

std::filesystem::path ProfileIO::MoveAside(ProfileType type) const {
    const std::filesystem::path path = GetProfilePath(type);
    std::filesystem::path aside;
    std::error_code error;
    int number = 1;
    do {
        // Counts up to the first free name: if ".unreadable1" exists, the file becomes
        // ".unreadable2", and what was kept earlier isn't overwritten.
        aside = path.string() + ".unreadable" + std::to_string(number++);
    } while (std::filesystem::exists(aside, error));
    std::filesystem::rename(path, aside, error);
    return aside;
}

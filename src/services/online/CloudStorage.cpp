/*
 * Keeps each saved game as one JSON file in the folder that the settings name. Reads and writes go
 * through the shared file writer: a read first lets it finish, and a write looks once a frame
 * until it is idle and then asks whether this file failed. All answers come from a delayed action,
 * so no callback runs inside the call that was given it.
 */
#include "services/online/CloudStorage.h"

#include "core/CoroutineController.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/platform/FileWriter.h"
#include "engine/platform/Files.h"
#include "services/Settings.h"

#include <cstdlib>

std::filesystem::path CloudStorage::Folder() const {
    const std::string folder = (*m_settings)["cloudFolder"].ToText();
    // With HOME as /home/player, "~/saves" becomes "/home/player/saves". A text such as
    // "~other/saves" stays as it is, and so does every "~" when HOME is missing.
    const char* home = std::getenv("HOME");
    const bool isAtHome = home && (folder == "~" || folder.starts_with("~/"));
    return isAtHome ? home + folder.substr(1) : folder;
}

bool CloudStorage::IsSignedIn() const { return !Folder().empty(); }

void CloudStorage::SignIn(std::function<void(bool)> onAnswer) {
    if (const std::filesystem::path folder = Folder(); !folder.empty() && folder.is_relative())
        LogWarning(
            this, "\"cloudFolder\" doesn't begin with / or ~/, so it depends on where you start the game: {}",
            std::filesystem::absolute(folder).string());
    m_coroutineController->DelayActionOneFrame(
        [this, onAnswer = std::move(onAnswer)] { onAnswer(IsSignedIn()); });
}

// One file holds both, so that a description never belongs to other data.
void CloudStorage::Read(const std::string& name, std::function<void(Answer, const SavedGame&)> onRead) {
    m_coroutineController->DelayActionOneFrame([this, path = FileOf(name), onRead = std::move(onRead)] {
        // A write that is still under way must reach the disk first, or the read could find the
        // older file.
        m_fileWriter->Finish();
        std::error_code ignored;
        // Only a file that is certainly missing counts as Nothing. Any other trouble leads on to
        // the read, where empty or broken text has no "data" and becomes Unreadable.
        if (std::filesystem::status(path, ignored).type() == std::filesystem::file_type::not_found)
            return onRead(Answer::Nothing, {});
        const Json file = ReadJson(Files::Read(path).value_or("")).document;
        if (!file["data"].IsText()) return onRead(Answer::Unreadable, {});
        onRead(Answer::SavedGame, {file["data"].ToText(), file["description"].ToText()});
    });
}

void CloudStorage::Write(const std::string& name, const SavedGame& savedGame,
                         std::function<void(bool)> onWritten) {
    const Json file = Json::Object({{"description", savedGame.description}, {"data", savedGame.data}});
    m_fileWriter->Write(FileOf(name), WriteJson(file));
    AwaitDisk(FileOf(name), std::move(onWritten));
}

void CloudStorage::AwaitDisk(const std::filesystem::path& file, std::function<void(bool)> onWritten) {
    m_coroutineController->DelayActionOneFrame([this, file, onWritten = std::move(onWritten)] {
        // IsWriting names no file, so this also waits for other files that the writer has in hand.
        if (m_fileWriter->IsWriting()) return AwaitDisk(file, onWritten);
        onWritten(!m_fileWriter->HasFailed(file));
    });
}

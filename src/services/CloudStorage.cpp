/*
 * Keeps saved games as JSON files in the folder that a setting names; an empty folder name means
 * signed out. SignIn and Read answer through the coroutine controller a frame later, so a callback
 * doesn't run inside the call that asked for it.
 */
#include "services/CloudStorage.h"

#include "core/CoroutineController.h"
#include "engine/base/Json.h"
#include "engine/platform/FileWriter.h"
#include "engine/platform/Files.h"
#include "services/Settings.h"

std::filesystem::path CloudStorage::Folder() const { return (*m_settings)["cloudFolder"].ToText(); }
bool CloudStorage::IsSignedIn() const { return !Folder().empty(); }

void CloudStorage::SignIn(std::function<void(bool)> onAnswer) {
    m_coroutineController->DelayActionOneFrame(
        [this, onAnswer = std::move(onAnswer)] { onAnswer(IsSignedIn()); });
}

// One file holds both, so that a description never belongs to other data.
void CloudStorage::Read(const std::string& name, std::function<void(Answer, const SavedGame&)> onRead) {
    m_coroutineController->DelayActionOneFrame([this, path = FileOf(name), onRead = std::move(onRead)] {
        // Writes go through the same m_fileWriter, so it finishes first and a read that follows a
        // write finds the new file.
        m_fileWriter->Finish();
        std::error_code ignored;
        // Only a file that is certainly missing counts as Nothing. If its status can't be told,
        // the read goes on and ends as Unreadable unless it yields data.
        if (std::filesystem::status(path, ignored).type() == std::filesystem::file_type::not_found)
            return onRead(Answer::Nothing, {});
        const Json file = ReadJson(Files::Read(path).value_or("")).document;
        if (!file["data"].IsText()) return onRead(Answer::Unreadable, {});
        onRead(Answer::SavedGame, {file["data"].ToText(), file["description"].ToText()});
    });
}

void CloudStorage::Write(const std::string& name, const SavedGame& savedGame) {
    const Json file = Json::Object({{"description", savedGame.description}, {"data", savedGame.data}});
    m_fileWriter->Write(FileOf(name), WriteJson(file));
}

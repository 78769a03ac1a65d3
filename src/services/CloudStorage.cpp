#include "services/CloudStorage.h"

#include "core/CoroutineController.h"
#include "engine/base/Json.h"
#include "engine/platform/Files.h"
#include "services/Settings.h"

std::filesystem::path CloudStorage::Folder() const { return (*m_settings)["cloudFolder"].ToText(); }
bool CloudStorage::IsSignedIn() const { return !Folder().empty(); }

void CloudStorage::SignIn(std::function<void(bool)> onAnswer) {
    m_coroutineController->DelayActionOneFrame(
        [this, onAnswer = std::move(onAnswer)] { onAnswer(IsSignedIn()); });
}

// One file holds both, so that a description never belongs to other data.
void CloudStorage::Read(const std::string& name, std::function<void(std::optional<SavedGame>)> onRead) {
    m_coroutineController->DelayActionOneFrame(
        [path = Folder() / (name + ".json"), onRead = std::move(onRead)] {
            const Json file = ReadJson(Files::Read(path).value_or("")).document;
            if (!file["data"].IsText()) return onRead(std::nullopt);
            onRead(SavedGame{file["data"].ToText(), file["description"].ToText()});
        });
}

void CloudStorage::Write(const std::string& name, SavedGame savedGame, std::function<void(bool)> onWritten) {
    const Json file = Json::Object({{"description", savedGame.description}, {"data", savedGame.data}});
    m_coroutineController->DelayActionOneFrame(
        [path = Folder() / (name + ".json"), text = WriteJson(file), onWritten = std::move(onWritten)] {
            onWritten(Files::Write(path, text));
        });
}

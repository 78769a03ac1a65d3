#pragma once

#include "engine/base/Services.h"

#include <filesystem>
#include <functional>
#include <string>

class CoroutineController;
class FileWriter;
class Settings;

// Saved games away from this machine. Here that is a folder, named by the setting "cloudFolder", which
// something else may carry to other machines; without it nobody is signed in. "~" is the player's own folder.
class CloudStorage {
public:
    struct SavedGame {
        std::string data;
        std::string description;    // told without reading the data
    };
    // One that is there but can't be read now may well be read tomorrow.
    enum class Answer { Nothing, Unreadable, SavedGame };

    bool IsSignedIn() const;
    void SignIn(std::function<void(bool isSignedIn)> onAnswer);    // answers in a later frame, like the rest

    void Read(const std::string& name, std::function<void(Answer, const SavedGame&)> onRead);
    // Says whether it lies there now, once the disk has decided.
    void Write(const std::string& name, const SavedGame& savedGame,
               std::function<void(bool isWritten)> onWritten);

    std::filesystem::path Folder() const;    // empty if nobody has chosen one

private:
    void AwaitDisk(const std::filesystem::path& file, std::function<void(bool isWritten)> onWritten);
    std::filesystem::path FileOf(const std::string& name) const { return Folder() / (name + ".json"); }

    Injected<CoroutineController> m_coroutineController;
    Injected<FileWriter> m_fileWriter;
    Injected<Settings> m_settings;
};

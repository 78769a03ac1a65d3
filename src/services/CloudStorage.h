#pragma once

#include "engine/base/Services.h"

#include <filesystem>
#include <functional>
#include <optional>
#include <string>
#include <string_view>

class CoroutineController;
class Settings;

// Saved games away from this machine. Here that is a folder, named by the setting "cloudFolder", which
// something else may carry to other machines; without it nobody is signed in.
class CloudStorage {
public:
    struct SavedGame {
        std::string data;
        std::string description;    // told without reading the data
    };

    bool IsSignedIn() const;
    void SignIn(std::function<void(bool isSignedIn)> onAnswer);    // answers in a later frame, like the rest

    void Read(const std::string& name,
              std::function<void(std::optional<SavedGame>)> onRead);    // none: nothing there
    void Write(const std::string& name, SavedGame savedGame, std::function<void(bool isWritten)> onWritten);

private:
    std::filesystem::path Folder() const;

    Injected<CoroutineController> m_coroutineController;
    Injected<Settings> m_settings;
};

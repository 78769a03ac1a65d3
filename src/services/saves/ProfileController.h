#pragma once

#include "core/CooldownController.h"
#include "core/CoroutineController.h"
#include "engine/base/Event.h"
#include "engine/base/Services.h"
#include "services/saves/ProfileIO.h"

#include <array>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

class Engine;
class EventNotifierSystem;
class GameFolders;
class GameState;
class LocalizationManager;
class MessageController;
class Settings;
class TelemetryDispatch;
class TimeProvider;

// Owns the saved game. Loads it at login, or its backup, or begins a new one; saves it whenever somebody
// asks, every half a minute, and at once when the player leaves. If it can't, it tells the player once a run
// and goes on trying; a game whose last save has failed ends with an error code.
class ProfileController {
public:
    static constexpr int profileVersion = 12;

    ~ProfileController();

    // Calls exactly one of them before it returns. After an error nothing is ever saved: what couldn't be
    // understood stays as it is, and the message tells the player what to do.
    void Initialize(std::function<void()> onNewGameStarted, std::function<void()> onInitialized,
                    std::function<void(const std::string& message)> onError);

    // For everybody whose change must not wait. Only notes it: the file is written once at the end of the
    // frame, the backup a second later.
    void Save();
    void SaveImmediate();    // the file itself, now and to the end

    void SetSavesEnabled();
    void SetSavesDisabled();    // nothing is written any more once this has returned

    // Where the camp lies that couldn't be read, so that a new one was begun; "" if there is none. Its files
    // stay where they are until the first save.
    std::string UnreadableCamp() const;

    // Why a document can't be a saved game of this version, if it can't.
    static std::optional<ProfileException> Validate(const Json& root);

private:
    struct Callbacks;

    void Load(ProfileType type, const Callbacks& callbacks);
    static std::optional<ProfileException> UpdateProfileVersion(Json& root);
    void Refuse(const Callbacks& callbacks, std::string_view key, const std::string& why);
    void StartNew(const Callbacks& callbacks);
    void LogProfileException(const ProfileException& exception);
    std::string Explain(std::string_view key, std::string_view message) const;    // what to do, and where

    void HandleApplicationPaused(bool isPaused);
    void HandleApplicationQuited();
    void LateSave();
    void SaveBackup();
    void Write(ProfileType type);
    void FinishWriting(ProfileType type);
    void CreateCooldown();

    Injected<Engine> m_engine;
    Injected<EventNotifierSystem> m_eventNotifierSystem;
    Injected<GameFolders> m_folders;
    Injected<GameState> m_gameState;
    Injected<CooldownController> m_cooldownController;
    Injected<CoroutineController> m_coroutineController;
    Injected<LocalizationManager> m_localizationManager;
    Injected<MessageController> m_messageController;
    Injected<Settings> m_settings;
    Injected<TelemetryDispatch> m_telemetry;
    Injected<TimeProvider> m_timeProvider;

    std::unique_ptr<ProfileIO> m_profileIO;
    std::vector<ProfileType> m_unreadable;    // files to be moved aside before anything takes their place
    bool m_saveEnabled = false;
    struct File {
        // At the end of this frame, or of the first one in which its disk has time.
        bool isRequested = false;
        bool hasFailed = false;    // the last time
    };
    File& FileOf(ProfileType type);
    std::array<File, EnumCount<ProfileType>()> m_files;
    bool m_backupSaveInProgress = false;
    bool m_hasToldOfFailure = false;    // the player; the log hears of each

    Subscriptions m_subscriptions;
    std::shared_ptr<Cooldown> m_cooldown;    // every half a minute
};

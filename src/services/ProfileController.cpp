/*
 * Loads the saved game at start and keeps it in two files, a primary and a backup. Loading falls
 * back from the primary to the backup and then to a new game, but a parse failure goes to the
 * caller as an error instead. Save leaves a request: a late update writes the primary once the
 * disk is idle, and a timer writes the backup. Initialize must come first, as it makes the
 * ProfileIO that loading and writing use.
 */
#include "services/ProfileController.h"

#include "core/EventNotifierSystem.h"
#include "core/GameFolders.h"
#include "core/TelemetryDispatch.h"
#include "core/TelemetryRecords.h"
#include "core/TimeProvider.h"
#include "economy/camp/GameState.h"
#include "engine/base/Log.h"
#include "services/ProfileMigration.h"
#include "services/Settings.h"

#include <algorithm>

namespace {
constexpr float kAutosavePeriod = 30;    // seconds
constexpr float kBackupDelay = 1;        // seconds after the file itself
}    // namespace

struct ProfileController::Callbacks {
    std::function<void()> onNewGameStarted, onInitialized;
    std::function<void(const std::string&)> onError;
};

ProfileController::~ProfileController() = default;

// Calls exactly one of the three callbacks, and does so before it returns: onInitialized for a
// loaded game, onNewGameStarted when no file could be used, onError for a bad key or a parse
// failure.
void ProfileController::Initialize(std::function<void()> onNewGameStarted,
                                   std::function<void()> onInitialized,
                                   std::function<void(const std::string&)> onError) {
    const Callbacks callbacks{std::move(onNewGameStarted), std::move(onInitialized), std::move(onError)};
    const auto key = ProfileCrypto::ParseKey((*m_settings)["profileKey"].TextView());
    if (!key) {
        callbacks.onError("assets/settings.json: \"profileKey\" must be 64 hexadecimal digits");
        return;
    }
    // Must exist before the listeners below are added, as LateSave and the pause handler use it
    // without a check.
    m_profileIO = std::make_unique<ProfileIO>(m_folders->User(), *key);
    m_subscriptions.Listen(m_eventNotifierSystem->onApplicationPausedLate,
                           [this](bool isPaused) { HandleApplicationPaused(isPaused); });
    m_subscriptions.Listen(m_eventNotifierSystem->onLateUpdate, [this] { LateSave(); });
    // After a correction of the clock by hours the timer would save once for each half minute that it has
    // missed.
    m_subscriptions.Listen(m_timeProvider->onTimeOffsetChanged, [this] {
        // Without a timer, as in a pause or with saves disabled, m_cooldown is null and a change
        // of the clock must not start one.
        if (m_cooldown) CreateCooldown();
    });

    const bool hasBackup = m_profileIO->ProfileExists(ProfileType::BACKUP);
    if (m_profileIO->ProfileExists(ProfileType::PRIMARY)) {
        Load(ProfileType::PRIMARY, callbacks);
    } else if (hasBackup) {
        LogProfileException(
            {ProfileExceptionType::PRIMARYNOTFOUND, "Primary not found, trying to load backup"});
        Load(ProfileType::BACKUP, callbacks);
    } else {
        StartNew(callbacks);
    }
}

// The steps run in order, and the first failure skips the rest: read, validate, migrate, hand over
// to the game state. Only the primary can lead to another Load, so the recursion ends with the
// backup.
void ProfileController::Load(ProfileType type, const Callbacks& callbacks) {
    std::variant<Json, ProfileException> loaded = m_profileIO->Load(type);
    std::optional<ProfileException> failure;
    if (const auto* exception = std::get_if<ProfileException>(&loaded)) {
        failure = *exception;
    } else {
        Json& root = std::get<Json>(loaded);
        failure = Validate(root);
        if (!failure) failure = UpdateProfileVersion(root);
        if (!failure) {
            const std::string error = m_gameState->SetStatesAndLoadDefaultCampaign(std::move(root));
            if (error.empty()) {
                callbacks.onInitialized();
                return;
            }
            failure = ProfileException{ProfileExceptionType::PARSEFAILURE,
                                       m_profileIO->GetProfilePath(type).string() + ": " + error};
        }
    }
    LogProfileException(*failure);
    // Here the player gets an error and no new game. The file isn't noted as unreadable either, so
    // it stays where it is.
    if (failure->exceptionType == ProfileExceptionType::PARSEFAILURE) {
        callbacks.onError(failure->message);
        return;
    }
    // Write looks here before its first save to this file and moves the old one aside rather than
    // overwriting it.
    m_unreadable.push_back(type);
    if (type == ProfileType::PRIMARY && m_profileIO->ProfileExists(ProfileType::BACKUP))
        Load(ProfileType::BACKUP, callbacks);
    else
        StartNew(callbacks);
}

std::optional<ProfileException> ProfileController::Validate(const Json& root) {
    // This is the version stored in the file, since validation comes before migration: a version 5
    // file passes without "Common", a version 6 file doesn't.
    const int version = root["version"].ToInt();
    // The permanent node came with version 6. Without it the player would lose what they have paid for.
    if (!root.HasNonNull("Main") || !root.HasNonNull("version") ||
        (version >= 6 && !root.HasNonNull("Common")))
        return ProfileException{ProfileExceptionType::VALIDATEFAILURE, "Validate error"};
    return std::nullopt;
}

std::optional<ProfileException> ProfileController::UpdateProfileVersion(Json& root) {
    const std::string error = ProfileMigration::UpdateProfileVersion(root);
    if (error.empty()) return std::nullopt;
    return ProfileException{ProfileExceptionType::MIGRATIONFAILURE, error};
}

void ProfileController::StartNew(const Callbacks& callbacks) {
    m_gameState->InitNewDefaultCampaign();
    callbacks.onNewGameStarted();
}

void ProfileController::LogProfileException(const ProfileException& exception) {
    LogError(this, "{}: {}", EnumName(exception.exceptionType), exception.message);
    m_telemetry->SendObject(ProfileIOErrorEvent{exception.exceptionType, exception.message});
}

// Calls within the same second share one backup, because the flag stays set until SaveBackup runs.
// The backup takes the state of that later moment and is no copy of the primary.
void ProfileController::Save() {
    m_saveRequested = true;
    if (m_backupSaveInProgress) return;
    m_backupSaveInProgress = true;
    m_subscriptions.Hold(m_coroutineController->DelayAction([this] { SaveBackup(); }, kBackupDelay));
}

// Runs late in the frame, so several calls of Save in one frame lead to one write.
void ProfileController::LateSave() {
    // A disk that is slow makes the save wait, not the game.
    if (!m_saveRequested || m_profileIO->IsWriting()) return;
    m_saveRequested = false;
    Write(ProfileType::PRIMARY);
}

void ProfileController::SaveBackup() {
    m_backupSaveInProgress = false;
    Write(ProfileType::BACKUP);
}

// Drops the pending request, which this write fulfils, and returns only when the write has ended.
void ProfileController::SaveImmediate() {
    m_saveRequested = false;
    Write(ProfileType::PRIMARY);
    FinishWriting();
}

void ProfileController::Write(ProfileType type) {
    if (!m_saveEnabled) return;
    // Logs a failure of the write before, and makes sure that no file is still being written when
    // it is moved aside below.
    FinishWriting();
    // Erasing the entry makes this happen once for each file; later saves replace it as usual.
    if (std::erase(m_unreadable, type) > 0)
        LogWarning(this, "what couldn't be read is kept as {}", m_profileIO->MoveAside(type).string());
    m_profileIO->SaveProfile(m_gameState->GetJSON(profileVersion), type);
}

void ProfileController::FinishWriting() {
    if (const std::optional<ProfileException> failure = m_profileIO->Wait()) LogProfileException(*failure);
}

// Going into a pause, both files are written and waited for, rather than leaving the backup to its
// timer. Coming back starts a full new period of 30 seconds, if saves are enabled.
void ProfileController::HandleApplicationPaused(bool isPaused) {
    m_cooldownController->CancelCooldown(m_cooldown);
    m_cooldown = nullptr;
    if (isPaused) {
        SaveImmediate();
        Write(ProfileType::BACKUP);
        FinishWriting();
    } else if (m_saveEnabled) {
        CreateCooldown();
    }
}

void ProfileController::SetSavesEnabled() {
    m_saveEnabled = true;
    CreateCooldown();
}

void ProfileController::SetSavesDisabled() {
    m_saveEnabled = false;
    m_cooldownController->CancelCooldown(m_cooldown);
    m_cooldown = nullptr;
}

// Cancels the old timer first, so that repeated calls leave one autosave running and not several.
void ProfileController::CreateCooldown() {
    m_cooldownController->CancelCooldown(m_cooldown);
    m_cooldown = m_subscriptions.Hold(m_cooldownController->CreateCooldown(
        kAutosavePeriod, [this] { Save(); }, false));
}

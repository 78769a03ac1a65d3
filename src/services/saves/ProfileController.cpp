/*
 * Loads the game once in Initialize, from the file, its backup or a fresh start, and writes it
 * from then on. Requests to save only set a flag for each file; LateSave turns the flags into
 * writes at the end of a frame, which ProfileIO carries out in the background. FinishWriting
 * collects each outcome and reports failures. Nothing is written before SetSavesEnabled has been
 * called.
 */
#include "services/saves/ProfileController.h"

#include "core/EventNotifierSystem.h"
#include "core/GameFolders.h"
#include "core/LocalizationManager.h"
#include "core/ReadablePath.h"
#include "core/TelemetryDispatch.h"
#include "core/TelemetryRecords.h"
#include "core/TimeProvider.h"
#include "economy/camp/GameState.h"
#include "engine/base/Log.h"
#include "engine/platform/Engine.h"
#include "presentation/MessageController.h"
#include "services/Settings.h"
#include "services/saves/ProfileMigration.h"

#include <algorithm>
#include <utility>

namespace {
constexpr float kAutosavePeriod = 30;    // seconds
constexpr float kBackupDelay = 1;        // seconds after the file itself
constexpr ProfileType kFiles[] = {ProfileType::PRIMARY, ProfileType::BACKUP};
}    // namespace

struct ProfileController::Callbacks {
    std::function<void()> onNewGameStarted, onInitialized;
    std::function<void(const std::string&)> onError;
};

ProfileController::~ProfileController() = default;

void ProfileController::Initialize(std::function<void()> onNewGameStarted,
                                   std::function<void()> onInitialized,
                                   std::function<void(const std::string&)> onError) {
    const Callbacks callbacks{std::move(onNewGameStarted), std::move(onInitialized), std::move(onError)};
    // Checked before anything is created or listened to. With a bad key m_profileIO stays null,
    // which is why FinishWriting asks for it first.
    const auto key = ProfileCrypto::ParseKey((*m_settings)["profileKey"].TextView());
    if (!key)
        return Refuse(callbacks, "#UI_SETTINGS_BROKEN_DESC",
                      "settings.json: \"profileKey\" must be 64 hexadecimal digits");
    m_profileIO = std::make_unique<ProfileIO>(m_folders->User(), *key);
    m_subscriptions.Listen(m_eventNotifierSystem->onApplicationPausedLate,
                           [this](bool isPaused) { HandleApplicationPaused(isPaused); });
    m_subscriptions.Listen(m_eventNotifierSystem->onApplicationQuited, [this] { HandleApplicationQuited(); });
    m_subscriptions.Listen(m_eventNotifierSystem->onLateUpdate, [this] { LateSave(); });
    // After a correction of the clock by hours the timer would save once for each half minute that it has
    // missed.
    m_subscriptions.Listen(m_timeProvider->onTimeOffsetChanged, [this] {
        // Only a timer that exists is renewed. While saves are disabled or the game is paused
        // there is none, and a change of the clock must not start one.
        if (m_cooldown) CreateCooldown();
    });

    const bool hasBackup = m_profileIO->ProfileExists(ProfileType::BACKUP);
    if (m_profileIO->ProfileExists(ProfileType::PRIMARY)) {
        Load(ProfileType::PRIMARY, callbacks);
    } else if (hasBackup) {
        // Reported only when there is a backup. With neither file this is simply the first start,
        // and no error.
        LogProfileException(
            {ProfileExceptionType::PRIMARYNOTFOUND, "Primary not found, trying to load backup"});
        Load(ProfileType::BACKUP, callbacks);
    } else {
        StartNew(callbacks);
    }
}

// Reading, validation, migration and handing over to the GameState follow one another, and the
// first failure ends the chain. Migration needs a document whose version has been checked. A newer
// game or a parse failure is refused, so that its file isn't replaced. After any other failure the
// backup is tried, then a new game is begun. The call to itself happens only for the primary file,
// so it goes one level deep at most.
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
    if (failure->exceptionType == ProfileExceptionType::NEWERGAME)
        return Refuse(callbacks, "#UI_CAMP_NEWER_DESC", m_profileIO->GetProfilePath(type).string());
    if (failure->exceptionType == ProfileExceptionType::PARSEFAILURE)
        return Refuse(callbacks, "#UI_CAMP_BROKEN_DESC", failure->message);
    // Remembered until the first write to this file, which moves the old one aside. If the backup
    // then loads, only the primary is listed; if both fail, both are.
    m_unreadable.push_back(type);
    if (type == ProfileType::PRIMARY && m_profileIO->ProfileExists(ProfileType::BACKUP))
        Load(ProfileType::BACKUP, callbacks);
    else
        StartNew(callbacks);
}

std::optional<ProfileException> ProfileController::Validate(const Json& root) {
    const int version = root["version"].ToInt();
    // The permanent node came with version 6. Without it the player would lose what they have paid for.
    if (!root.HasNonNull("Main") || !root.HasNonNull("version") ||
        (version >= 6 && !root.HasNonNull("Common")))
        return ProfileException{ProfileExceptionType::VALIDATEFAILURE, "Validate error"};
    // What only the newer game knows would be gone with the next save.
    if (version > profileVersion)
        return ProfileException{
            ProfileExceptionType::NEWERGAME,
            fmt::format("saved by a newer game, in version {} instead of {}", version, profileVersion)};
    return std::nullopt;
}

std::optional<ProfileException> ProfileController::UpdateProfileVersion(Json& root) {
    const std::string error = ProfileMigration::UpdateProfileVersion(root);
    if (error.empty()) return std::nullopt;
    return ProfileException{ProfileExceptionType::MIGRATIONFAILURE, error};
}

// Paths in the log can be copied; in popups they may break at the end of a line.
void ProfileController::Refuse(const Callbacks& callbacks, std::string_view key, const std::string& why) {
    LogError(this, "The saved game can't be opened. {}",
             m_localizationManager->LocalizeAndFormat(key, {why}));
    callbacks.onError(Explain(key, why));
}

void ProfileController::StartNew(const Callbacks& callbacks) {
    m_gameState->InitNewDefaultCampaign();
    callbacks.onNewGameStarted();
}

void ProfileController::LogProfileException(const ProfileException& exception) {
    LogError(this, "{}: {}", EnumName(exception.exceptionType), exception.message);
    m_telemetry->SendObject(ProfileIOErrorEvent{exception.exceptionType, exception.message});
}

ProfileController::File& ProfileController::FileOf(ProfileType type) {
    return m_files[static_cast<size_t>(type)];
}

std::string ProfileController::Explain(std::string_view key, std::string_view message) const {
    return m_localizationManager->LocalizeAndFormat(key, {ReadablePath(message)});
}

std::string ProfileController::UnreadableCamp() const {
    return m_unreadable.empty() ? "" : m_folders->User().string();
}

void ProfileController::Save() {
    FileOf(ProfileType::PRIMARY).isRequested = true;
    // While a backup is waiting for its delay, further calls join it: saves at 0 and at 0.5
    // seconds lead to one request for the backup, at 1 second, which then holds the state of that
    // later moment.
    if (m_backupSaveInProgress) return;
    m_backupSaveInProgress = true;
    m_subscriptions.Hold(m_coroutineController->DelayAction([this] { SaveBackup(); }, kBackupDelay));
}

void ProfileController::SaveBackup() {
    m_backupSaveInProgress = false;
    FileOf(ProfileType::BACKUP).isRequested = true;
}

// A disk that is slow makes the save wait, not the game.
void ProfileController::LateSave() {
    for (const ProfileType type : kFiles) {
        // Asked first because FinishWriting would block on a write that still runs. The request
        // stays set meanwhile, so several saves during a slow write become a single one with the
        // newest state.
        if (m_profileIO->IsWriting(type)) continue;
        // Done even without a new request, so that a failure is reported as soon as the write has
        // ended.
        FinishWriting(type);
        if (FileOf(type).isRequested) Write(type);
    }
}

void ProfileController::SaveImmediate() {
    Write(ProfileType::PRIMARY);
    // Write only starts the work; without this the caller would go on before the file is in place.
    FinishWriting(ProfileType::PRIMARY);
}

void ProfileController::Write(ProfileType type) {
    // Cleared even if saves are disabled, so a request from that time doesn't come back once they
    // are enabled.
    FileOf(type).isRequested = false;
    if (!m_saveEnabled) return;
    // SaveProfile waits for an earlier write too, but drops its outcome. Taking it here first
    // keeps a failure from going unnoticed.
    FinishWriting(type);
    // The entry is erased with the first write, so each unreadable file is moved aside once, and
    // before the new one takes its path.
    if (std::erase(m_unreadable, type) > 0)
        LogWarning(this, "what couldn't be read is kept as {}", m_profileIO->MoveAside(type).string());
    m_profileIO->SaveProfile(m_gameState->GetJSON(profileVersion), type);
}

void ProfileController::FinishWriting(ProfileType type) {
    const auto outcome = m_profileIO ? m_profileIO->Wait(type) : std::nullopt;
    // Nothing was written since the last call, so hasFailed keeps its value. A later success
    // clears it, and an early failure then no longer affects the exit code.
    if (!outcome) return;
    FileOf(type).hasFailed = outcome->failure.has_value();
    if (!outcome->failure) return;
    LogProfileException(*outcome->failure);
    if (std::exchange(m_hasToldOfFailure, true)) return;
    m_messageController->ShowMessage("#UI_SAVING_FAILS",
                                     Explain("#UI_SAVING_FAILS_DESC", outcome->failure->message));
}

void ProfileController::HandleApplicationPaused(bool isPaused) {
    m_cooldownController->CancelCooldown(m_cooldown);
    m_cooldown = nullptr;
    if (isPaused) {
        // The backup doesn't wait for its delay here, as the game may not come back. A file whose
        // disk is still busy keeps its request for a later frame or for the end of the game.
        for (const ProfileType type : kFiles) FileOf(type).isRequested = true;
        LateSave();
    } else if (m_saveEnabled) {
        // The timer begins anew, with its full period.
        CreateCooldown();
    }
}

// There are no more frames: what waits for its disk is written now.
void ProfileController::HandleApplicationQuited() {
    // Both writes are started before either is waited for, so they can run side by side.
    for (const ProfileType type : kFiles)
        if (FileOf(type).isRequested) Write(type);
    for (const ProfileType type : kFiles) FinishWriting(type);
    if (std::ranges::any_of(m_files, &File::hasFailed)) m_engine->Quit(1);
}

void ProfileController::SetSavesEnabled() {
    m_saveEnabled = true;
    CreateCooldown();
}

void ProfileController::SetSavesDisabled() {
    // First no new write may begin, then the loop below waits for those that still run. In the
    // other order one could start in between.
    m_saveEnabled = false;
    m_cooldownController->CancelCooldown(m_cooldown);
    m_cooldown = nullptr;
    for (const ProfileType type : kFiles) FinishWriting(type);
}

void ProfileController::CreateCooldown() {
    // Replaces the old timer, so that two never save side by side.
    m_cooldownController->CancelCooldown(m_cooldown);
    m_cooldown = m_subscriptions.Hold(m_cooldownController->CreateCooldown(
        kAutosavePeriod, [this] { Save(); }, false));
}

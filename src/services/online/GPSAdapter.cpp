/*
 * Moves the saved game between this machine and the cloud. On the way up the local file is
 * decrypted and laid there with a short description; on the way down the copy is validated,
 * encrypted and written over the local file. The description lets a check tell which of the two is
 * further without comparing the camps themselves. A copy that can't be read, or that needs a newer
 * game, is kept from being overwritten, unless the caller vouches for it with isKnownReadable.
 */
#include "services/online/GPSAdapter.h"

#include "core/GameFolders.h"
#include "core/TelemetryDispatch.h"
#include "core/TelemetryRecords.h"
#include "core/TimeMetricsService.h"
#include "economy/camp/CampaignDomainController.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "liveops/tutorial/TutorialDomainController.h"
#include "services/Settings.h"
#include "services/online/CloudStorage.h"
#include "services/saves/ProfileController.h"
#include "services/saves/ProfileCrypto.h"

#include <cinttypes>
#include <cstdio>

namespace {
constexpr const char* kCloudProfile = "cloudProfile";
constexpr const char* kLocalProfile = "profile";

// Other failures of validation give false here, so a damaged copy doesn't count as one from a
// newer game.
bool NeedsNewerGame(const CloudStorage::SavedGame& savedGame) {
    const auto failure = ProfileController::Validate(ReadJson(savedGame.data).document);
    return failure && failure->exceptionType == ProfileExceptionType::NEWERGAME;
}
}    // namespace

bool GPSAdapter::IsAuthenticated() const { return m_cloud->IsSignedIn(); }

void GPSAdapter::SignIn(bool isSilent, Callback onSignedIn, Callback onFailed) {
    m_cloud->SignIn([this, isSilent, onSignedIn = std::move(onSignedIn),
                     onFailed = std::move(onFailed)](bool isSignedIn) {
        if (isSignedIn) m_telemetry->SendObject(SuccessfulCloudLoginEvent{isSilent});
        if (const Callback& onAnswer = isSignedIn ? onSignedIn : onFailed) onAnswer();
    });
}

void GPSAdapter::CheckIfNewerProfileExistsInCloud(std::function<void(const CloudSaveInfo&)> callback) {
    // The callback isn't called on this path; the log line is all that happens.
    if (!IsAuthenticated())
        return LogInfo(this, "Nobody is signed in, so there is no saved game in the cloud");
    m_cloud->Read(kCloudProfile, [this, callback = std::move(callback)](auto answer, const auto& savedGame) {
        if (answer == CloudStorage::Answer::Unreadable)
            LogWarning(this, "The saved game in the cloud can't be read now, so it stays as it is");
        // This comes before the description is judged: a copy that this game can't play must not
        // be offered as merely newer.
        if (NeedsNewerGame(savedGame)) return callback({.isReadable = false, .needsNewerGame = true});
        // Nothing in the cloud counts as readable, with chapter 0, no time and isNewer false.
        // Unreadable gives isReadable false, so that a caller can tell the two apart.
        callback(answer == CloudStorage::Answer::SavedGame
                     ? Judge(savedGame.description)
                     : CloudSaveInfo{.isReadable = answer == CloudStorage::Answer::Nothing});
    });
}

// "3:639021978000000000:27": the chapter, the moment it was saved, and how often the game had been started.
CloudSaveInfo GPSAdapter::Judge(const std::string& description) const {
    CloudSaveInfo info;
    int64_t saveTicks = 0;
    int sessions = 0;
    // Two fields are enough. If the number of starts is missing, sessions stays 0 and the chapter
    // alone decides.
    if (std::sscanf(description.c_str(), "%d:%" SCNd64 ":%d", &info.chapterId, &saveTicks, &sessions) < 2) {
        LogError(this, "The saved game in the cloud has no useful description: {}", description);
        return {.isReadable = false};
    }
    // SaveProfileToGPSCloud writes the ticks of local time, so they are read back as local.
    info.saveTime = DateTime(saveTicks, TimeKind::Local);
    // Either sign is enough. For "3:639021978000000000:27", a machine with 20 sessions finds the
    // copy newer even if its own chapter is 5, since 20 < 27. With 27 sessions and chapter 3 here,
    // both comparisons fail and it isn't newer.
    info.isNewer = m_timeMetricsService->TotalSessions() < sessions || MainChapter() < info.chapterId;
    return info;
}

int GPSAdapter::MainChapter() const {
    return m_campaignDC->IsDefaultCampaign() ? m_campaignDC->CurrentCampaign().CurrentAreaIndex()
                                             : m_campaignDC->GetCurrentAreaIndex(CampaignType::Main);
}

std::string GPSAdapter::CloudFolder() const { return m_cloud->Folder().string(); }

void GPSAdapter::SaveCampToGPSCloud(std::function<void(bool)> onDone) {
    // Saving first brings the file up to date, since the upload reads the file and not the running
    // camp.
    m_profileController->SaveImmediate();
    SaveProfileToGPSCloud(std::move(onDone));
}

void GPSAdapter::SaveProfileToGPSCloud(std::function<void(bool)> onDone, bool isKnownReadable) {
    if (!m_folders->ReadUserFile(kLocalProfile)) m_profileController->SaveImmediate();    // a new camp
    const std::optional<std::string> profile = ReadLocalSave();
    if (!IsAuthenticated() || !profile) {
        LogWarning(this, "There is nothing to lay in the cloud, or no cloud");
        return onDone(false);
    }
    const DateTime now = DateTime::FromUnixMicroseconds(m_timeSource->UtcMicroseconds()).ToLocal();
    // Judge reads this text back with sscanf, so the order of the fields and the colons must stay
    // the same in both places.
    const std::string description =
        fmt::format("{}:{}:{}", MainChapter(), now.Ticks(), m_timeMetricsService->TotalSessions());
    const CloudStorage::SavedGame copy{*profile, description};
    if (isKnownReadable) return m_cloud->Write(kCloudProfile, copy, std::move(onDone));
    m_cloud->Read(kCloudProfile, [this, copy, onDone = std::move(onDone)](auto answer, const auto& before) {
        // Nothing passes this test too, so the first copy can be laid there. The read comes right
        // before the write because the copy may have been changed by another machine.
        if (answer != CloudStorage::Answer::Unreadable && !NeedsNewerGame(before))
            return m_cloud->Write(kCloudProfile, copy, onDone);
        LogWarning(this, "The saved game in the cloud can't be read now, so none takes its place");
        onDone(false);
    });
}

void GPSAdapter::OverwriteLocalSave(bool forceLoad, std::function<void(const std::string&)> onDone) {
    // The kind of answer is ignored: whatever data came is judged by Validate, before anything on
    // this machine is touched.
    m_cloud->Read(kCloudProfile, [this, forceLoad, onDone = std::move(onDone)](auto, const auto& savedGame) {
        const Json profile = ReadJson(savedGame.data).document;
        if (const auto failure = ProfileController::Validate(profile)) {
            LogError(this, "The saved game in the cloud can't be played: {}", failure->message);
            return onDone(failure->exceptionType == ProfileExceptionType::NEWERGAME
                              ? "#TOAST_CLOUD_NEWER_GAME"
                              : "#TOAST_CLOUD_NOT_LOADED");
        }
        // Saving stops before the file is written, or the running game could save its own camp
        // over the copy. It is allowed again only if the write fails; after success it stays off.
        m_profileController->SetSavesDisabled();
        const bool isWritten = WriteLocalSave(savedGame.data);
        if (isWritten) {
            m_tutorialDC->ForceShutdown();
            m_telemetry->SendObject(SuccessfulCloudLoadEvent{forceLoad});
        } else {
            m_profileController->SetSavesEnabled();
        }
        onDone(isWritten ? "" : "#TOAST_CLOUD_NOT_LOADED");
    });
}

// A file that isn't encrypted is returned as it is, without a key. For an encrypted one, a key
// that can't be parsed gives nothing, and the upload then reports false.
std::optional<std::string> GPSAdapter::ReadLocalSave() const {
    const std::optional<std::string> file = m_folders->ReadUserFile(kLocalProfile);
    if (!file || !ProfileCrypto::IsEncrypted(*file)) return file;
    const auto key = ProfileCrypto::ParseKey((*m_settings)["profileKey"].TextView());
    return key ? ProfileCrypto::Decrypt(*file, *key) : std::nullopt;
}

// Without a usable key nothing is written, so the copy's plain text never lands in the local file
// through here.
bool GPSAdapter::WriteLocalSave(const std::string& profile) const {
    const auto key = ProfileCrypto::ParseKey((*m_settings)["profileKey"].TextView());
    return key && m_folders->WriteUserFile(kLocalProfile, ProfileCrypto::Encrypt(profile, *key));
}

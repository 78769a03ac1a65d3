#pragma once

#include "core/DateTime.h"
#include "engine/base/Services.h"

#include <functional>
#include <optional>
#include <string>
#include <string_view>

class CampaignDomainController;
class CloudStorage;
class GameFolders;
class ProfileController;
class Settings;
class TelemetryDispatch;
class TimeMetricsService;
class TimeSource;
class TutorialDomainController;

// What is told of a saved game in the cloud.
struct CloudSaveInfo {
    bool isReadable = true;         // if not, there may be one, and nobody knows how far it is
    bool needsNewerGame = false;    // then this one can't read it
    bool isNewer = false;           // further than the one on this machine
    int chapterId = 0;              // the first is 1
    std::optional<DateTime> saveTime{};
};

// Keeps a copy of the saved game in the cloud, for players who change their machine. The copy is plain text,
// since the cloud belongs to the player. A copy that is taken from there is played from the next start on.
class GPSAdapter {
public:
    using Callback = std::function<void()>;

    void AttemptSilentSignInWithCloudSave(Callback onSignedIn) { SignIn(true, std::move(onSignedIn), {}); }
    void ManualSignIn(Callback onSignedIn, Callback onFailed) {
        SignIn(false, std::move(onSignedIn), std::move(onFailed));
    }
    bool IsAuthenticated() const;

    void CheckIfNewerProfileExistsInCloud(std::function<void(const CloudSaveInfo&)> callback);
    // Lays the camp there as it was last saved, or as it is now, but never over a copy that can't be read at
    // the moment: who has just found that it can be, need not have it read again. Says whether it could be
    // done.
    void SaveProfileToGPSCloud(std::function<void(bool isDone)> onDone, bool isKnownReadable = false);
    void SaveCampToGPSCloud(std::function<void(bool isDone)> onDone);
    std::string CloudFolder() const;
    int MainChapter() const;    // of the main camp, wherever the player is; the first is 1
    // Takes the copy from the cloud. Nothing is saved any more until the next start. If it can't be done,
    // everything is as it was, and the problem is the key of a text that says why; else it is "".
    void OverwriteLocalSave(bool forceLoad, std::function<void(const std::string& problem)> onDone);

private:
    void SignIn(bool isSilent, Callback onSignedIn, Callback onFailed);
    CloudSaveInfo Judge(const std::string& description) const;
    std::optional<std::string> ReadLocalSave() const;
    bool WriteLocalSave(const std::string& profile) const;

    Injected<CampaignDomainController> m_campaignDC;
    Injected<CloudStorage> m_cloud;
    Injected<GameFolders> m_folders;
    Injected<ProfileController> m_profileController;
    Injected<Settings> m_settings;
    Injected<TelemetryDispatch> m_telemetry;
    Injected<TimeMetricsService> m_timeMetricsService;
    Injected<TimeSource> m_timeSource;
    Injected<TutorialDomainController> m_tutorialDC;
};

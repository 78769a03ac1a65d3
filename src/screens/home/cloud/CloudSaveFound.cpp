/*
 * Asks the player to choose between the local camp and the cloud's, and carries out the answer.
 * Initialize keeps the copy's data and opens the view, and ShowData fills it in and listens for
 * the load button. Going back saves the local camp to the cloud; loading replaces the local one
 * and switches the view from the choice to the loaded state. A screen lock spans the load and is
 * released only if that fails.
 */
#include "screens/home/cloud/CloudSaveFound.h"

#include "core/TimeProvider.h"
#include "presentation/ToastController.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"
#include "screens/developer/DeveloperCommand.h"
#include "screens/home/cloud/CloudSaveController.h"
#include "services/online/GPSAdapter.h"

#include <ctime>

FIELDS(CloudSaveFoundView, HudView, required(m_selectProfileContainer), required(m_profileLoadedContainer),
       required(m_cloudsaveDateLabel), required(m_cloudsaveChapterLabel), required(m_currentChapterLabel),
       required(m_loadButton))
FIELDS(CloudSaveFoundController, EntityController)

void CloudSaveFoundView::Initialize(const std::string& date, int chapter, int currentChapter) {
    m_cloudsaveDateLabel->SetText(date);
    m_cloudsaveChapterLabel->SetText(std::to_string(chapter));
    m_currentChapterLabel->SetText(std::to_string(currentChapter));
    // Both containers are set, so the choice shows whatever state the view was in.
    m_selectProfileContainer->SetActive(true);
    m_profileLoadedContainer->SetActive(false);
}

void CloudSaveFoundView::SetProfileLoaded() {
    m_selectProfileContainer->SetActive(false);
    m_profileLoadedContainer->SetActive(true);
}

void CloudSaveFoundView::WireWidgets() {
    HudView::WireWidgets();
    ReSetButtonCallback(m_loadButton, Tell(onLoadClicked));
}

namespace {
// As this device writes dates.
std::string ShortDateAndTime(const DateTime& moment) {
    const DateTime::Parts parts = moment.GetParts();
    std::tm time{};
    // std::tm counts years from 1900 and months from 0: March 2024 becomes 124 and 2.
    time.tm_year = parts.year - 1900;
    time.tm_mon = parts.month - 1;
    time.tm_mday = parts.day;
    time.tm_hour = parts.hour;
    time.tm_min = parts.minute;
    char text[64] = "";
    locale_t locale = newlocale(LC_TIME_MASK, "", nullptr);
    // newlocale gives null for a locale it can't load, and strftime_l needs a real one; "C" is
    // there on every system.
    if (!locale) locale = newlocale(LC_TIME_MASK, "C", nullptr);
    // %x writes the date in the locale's own order, while %H:%M keeps to 24 hours everywhere.
    strftime_l(text, sizeof text, "%x %H:%M", &time, locale);
    freelocale(locale);
    return text;
}
}    // namespace

void CloudSaveFoundController::Initialize(const CloudSaveInfo& saveData) {
    // Kept in members before Open, because ShowData reads them once there is a view. A copy
    // without a save time shows no date.
    m_cloudSaveDate = saveData.saveTime ? ShortDateAndTime(*saveData.saveTime) : "";
    m_cloudSaveChapter = saveData.chapterId;
    Open();
}

void CloudSaveFoundController::ShowData(CloudSaveFoundView& view) {
    m_subscriptions.Listen(view.onLoadClicked, [this] { HandleLoadClicked(); });
    view.Initialize(m_cloudSaveDate, m_cloudSaveChapter, m_gpsAdapter->MainChapter());
}

void CloudSaveFoundController::HandleBackClicked() {
    // Going back is an answer, too, and doesn't put the question off: the local camp replaces the
    // copy in the cloud.
    m_cloudSaveController->KeepThisCamp();
    ViewOwner::HandleBackClicked();
}

void CloudSaveFoundController::HandleLoadClicked() {
    // Held before the request goes out, so that neither a second click nor going back can cut in
    // while it runs.
    m_lock.Hold();    // for good, if it can be loaded
    m_gpsAdapter->OverwriteLocalSave(false, WhileHere(&CloudSaveFoundController::HandleLoaded));
}

void CloudSaveFoundController::HandleLoaded(const std::string& problem) {
    // No problem means success. This way out leaves the lock held, so the player can't go on in a
    // camp that has been replaced.
    if (problem.empty()) return m_view->SetProfileLoaded();
    m_lock.Release();
    m_toastController->ShowMessage(problem);
    Shutdown();    // both camps are left as they are
}

static const DeveloperCommand kOpenCloudSaveFound(
    "open CloudSaveFound", "as if the cloud held a camp of that chapter", [](Services& game, int chapter) {
        // Goes straight to Initialize, past the check in CloudSaveController for a question that
        // is already open.
        game.Get<EntityControllerFactory>().Create<CloudSaveFoundController>()->Initialize(
            {.isNewer = true, .chapterId = chapter, .saveTime = game.Get<TimeProvider>().ClientNow()});
    });

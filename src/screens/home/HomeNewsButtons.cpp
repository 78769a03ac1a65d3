/*
 * Fills the home screen's season, campaign and tournament buttons from one kind of render data. An
 * update sets texts and visibility directly, while a rank goes through ShowRank and appears only
 * when the connection check has answered. The data's rank is a function, not a number, and its
 * absence means that there is no rank to show.
 */
#include "screens/home/HomeNewsButtons.h"

#include "presentation/animation/UIAnimation.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"
#include "presentation/widgets/UITimer.h"
#include "screens/home/HomeButtonsRenderData.h"
#include "services/online/CheckInternetConnectionService.h"

FIELDS(SeasonButtonComponent, Component, required(m_openButton), required(m_seasonNumberLabel),
       required(m_timer))
FIELDS(CampaignButtonComponent, Component, required(m_openButton), required(m_rocksPlate),
       required(m_cliffsPlate), required(m_comingSoonPlate), required(m_tierRankAnimation),
       required(m_tierLabels), required(m_rankLabel), required(m_timer))
FIELDS(TournamentButtonComponent, Component, required(m_openButton), required(m_comingSoonLabel),
       required(m_rankCaptionLabel), required(m_rankLabel), required(m_timer))

namespace {
// Ranks are shown only online. They come every two seconds: the server isn't asked as often.
void ShowRank(UILocalizedText& label, CheckInternetConnectionService& connection,
              const std::function<int()>& rank, const char* unknown) {
    // Without a rank function the substitute text is set at once, with no connection check.
    if (!rank) return label.SetText(unknown);
    // The answer may come after the button is gone, so the label is held as an ObjRef and checked
    // before use.
    const auto show = [label = ObjRef(&label)](const std::string& text) {
        if (label) label->SetText(text);
    };
    // The rank function is copied into the callback and called only there, so the number is the
    // one at the time of the answer.
    connection.CheckInternetConnection([show, rank] { show(std::to_string(rank())); },
                                       [show, unknown] { show(unknown); }, 30);
}

// What waits for the player, not for a day, has no time: the other line stands in the middle then.
void ShowTime(UITimer& timer, const HomeNewsRenderData& data) {
    timer.GetObject().SetActive(data.timeLeft != nullptr);
    timer.Initialize(data.timeLeft);
}
}    // namespace

void SeasonButtonComponent::UpdateComponent(const HomeNewsRenderData& data) {
    m_seasonNumberLabel->SetText(data.number);
    m_timer->Initialize(data.timeLeft);
}

void CampaignButtonComponent::UpdateComponent(const HomeNewsRenderData& data) {
    m_cliffsPlate->SetActive(data.isCliffs);
    m_rocksPlate->SetActive(!data.isCliffs);
    ShowTime(*m_timer, data);
    m_comingSoonPlate->SetActive(data.isUpcoming);
    m_tierRankAnimation->GetObject().SetActive(!data.isUpcoming);
    // The rank animation is hidden for an upcoming event, so its labels keep their old texts and
    // no connection check is made.
    if (data.isUpcoming) return;
    for (UILocalizedText* label : m_tierLabels) label->SetText(data.number);
    ShowRank(*m_rankLabel, *m_internetConnection, data.rank, "N/A");
    if (!data.rank) {
        m_tierRankAnimation->Stop(false);    // it turned for the event before
        m_tierRankAnimation->Rewind();
    } else if (!m_tierRankAnimation->IsPlaying()) {
        m_tierRankAnimation->Play(true, true, nullptr);
    }
}

void TournamentButtonComponent::UpdateComponent(const HomeNewsRenderData& data) {
    m_comingSoonLabel->SetActive(data.isUpcoming);
    // The caption depends on the rank, but the label below on the event having begun. So a running
    // tournament without a rank shows the join text alone.
    m_rankCaptionLabel->SetActive(data.rank != nullptr);
    m_rankLabel->GetObject().SetActive(!data.isUpcoming);
    ShowTime(*m_timer, data);
    // With a rank function, a failed connection check gives "-" under the caption. Without one,
    // the join text is set immediately.
    ShowRank(*m_rankLabel, *m_internetConnection, data.rank, data.rank ? "-" : "#UI_TOURNAMENT_JOIN");
}

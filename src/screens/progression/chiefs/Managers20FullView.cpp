/*
 * Fills two lists of chief tiles, unlocked and locked, from the same render data and offers the
 * recruit button. Initialize wires the clicks, fills both lists, and then scrolls to the given
 * place. If that place is the top, the unlocked cards also come in row by row. Clicks leave as
 * events, and the controller decides what they open.
 */
#include "screens/progression/chiefs/Managers20FullView.h"

#include "economy/camp/CampaignDomainController.h"
#include "engine/scene/Scene.h"
#include "presentation/animation/UIAnimation.h"
#include "presentation/widgets/BaseButton.h"
#include "screens/progression/chiefs/ChiefsStage.h"

FIELDS(Managers20FullView, HudView, required(m_recruitButton), required(m_scrollRect),
       required(m_unlockedLayout), required(m_unlockedTemplate), required(m_lockedLayout),
       required(m_lockedTemplate))

namespace {
constexpr int kCardsInRow = 3;
constexpr float kSecondsBetweenRows = 0.05f;
}    // namespace

void Managers20FullView::LoadRequiredAssets(Done onLoaded) {
    LoadChiefsStage(m_resourceLoader, m_campaignDC->CurrentCampaignType(), "ManagersScene",
                    std::move(onLoaded));
}

void Managers20FullView::WireWidgets() {
    HudView::WireWidgets();
    ReSetButtonCallback(m_recruitButton, Tell(recruitClicked));
}

void Managers20FullView::OnRelease() {
    // The tiles are shut down before the base view releases what is its own.
    m_unlockedTiles.Shutdown();
    m_lockedTiles.Shutdown();
    HudView::OnRelease();
}

void Managers20FullView::Initialize(const Managers20ViewRenderData& data, float scrollPosition) {
    m_audioSystem->PostEvent(AudioEvent::UI_MANAGERS_OPENED);
    // With nobody left to look for, the way to the chests is hidden.
    m_recruitButton->GetObject().SetActive(!data.noDuplicates);
    // Set before Fill, so each tile receives data that already carries its click. Locked chiefs
    // get none here.
    for (const auto& chief : data.unlockedManagers) chief->onClicked = Tell(infoClicked, chief->index);
    Fill(m_unlockedTiles, *m_unlockedTemplate, *m_unlockedLayout, data.unlockedManagers);
    Fill(m_lockedTiles, *m_lockedTemplate, *m_lockedLayout, data.lockedManagers);
    // Follows both Fill calls, because a share of the scroll way depends on the tiles being there.
    m_scrollRect->SetScrolledShare(Vec2(0, scrollPosition));
    // A player who comes back to the middle of the list finds the cards in place, without the
    // entrance.
    if (scrollPosition == 1) LetCardsCome();
}

void Managers20FullView::Fill(Tiles& tiles, Manager20TileView& tileTemplate, Object& layout,
                              const Managers20ViewRenderData::Chiefs& chiefs) {
    // Clears the tiles of an earlier filling first; a list without chiefs hides its whole layout.
    tiles.Shutdown();
    layout.SetActive(!chiefs.empty());
    tiles.Initialize(&tileTemplate, static_cast<int>(chiefs.size()), [&](Manager20TileView& tile, int index) {
        tile.InitWidgets(chiefs[index], m_resourceLoader);
    });
}

// Row by row.
void Managers20FullView::LetCardsCome() {
    for (int i = 0; i < m_unlockedTiles.Count(); ++i) {
        UIAnimation* animation = m_unlockedTiles.GetItemForIndex(i)->GetObject().Get<UIAnimation>();
        // Rewound at once, not after the wait, so later rows don't stand finished before their
        // turn.
        animation->Rewind();
        // With three cards in a row, cards 0 to 2 start at once, 3 to 5 after 0.05 seconds, and
        // card 7 in row 2 after 0.1. The reference is tested after the wait, as the tile may be
        // gone by then.
        GetScene().Run([animation = ObjRef(animation), row = i / kCardsInRow]() -> Routine {
            co_await RealSeconds{{kSecondsBetweenRows * static_cast<float>(row)}};
            if (animation) animation->Play(true);
        });
    }
}

void Managers20FullView::SetRecruitNotification(bool isShown) { m_recruitButton->SetNotification(isShown); }

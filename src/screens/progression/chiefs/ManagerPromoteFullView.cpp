/*
 * Shows the chief's tile and turns presses of the promote button into promoteClicked, once for a
 * click and repeatedly while it is held. The controller answers with SetViewData, which stores the
 * next cost and decides whether the button can be used, and then with CountMultiplier and
 * Celebrate. Those two animate parts of the tile, so the tile must have its new data first.
 */
#include "screens/progression/chiefs/ManagerPromoteFullView.h"

#include "economy/camp/CampaignDomainController.h"
#include "engine/scene/FieldPath.h"
#include "engine/ui/Graphic.h"
#include "presentation/animation/Motion.h"
#include "presentation/animation/UIAnimation.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/HoldRepeat.h"
#include "presentation/widgets/UILocalizedText.h"
#include "screens/progression/chiefs/ChiefsStage.h"
#include "screens/progression/chiefs/Manager20TileView.h"
#include "screens/progression/chiefs/StarsWidget.h"

FIELDS(ManagerPromoteFullView, HudView, required(m_promoteButton), required(m_managerTile),
       required(m_cardsIcon), optional(m_commonColor), optional(m_rareColor), required(m_levelAnimation),
       required(m_starAnimation))

void ManagerPromoteFullView::LoadRequiredAssets(Done onLoaded) {
    LoadChiefsStage(m_resourceLoader, m_campaignDC->CurrentCampaignType(), "ManagerScene",
                    std::move(onLoaded));
}

void ManagerPromoteFullView::WireWidgets() {
    HudView::WireWidgets();
    const auto promote = [this] { HandlePromoteClicked(); };
    ReSetButtonCallback(m_promoteButton, promote, promote,
                        [this](bool isHeld) { HandleUpgradeLongTapStateChanged(isHeld); });
}

void ManagerPromoteFullView::OnRelease() {
    m_managerTile->Shutdown();
    HudView::OnRelease();
}

void ManagerPromoteFullView::SetViewData(const std::shared_ptr<Manager20RenderData>& chief,
                                         const BigAmount& valorHeld) {
    m_managerTile->InitWidgets(chief, m_resourceLoader);
    m_promoteButton->GetObject().SetActive(!chief->isMaxLevel);
    // Stored before SetValorHeld, which compares the valor with it. Later wallet updates use the
    // same stored cost.
    m_nextLevelValorCost = chief->nextLevelValorCost;
    SetValorHeld(valorHeld);
    m_cardsIcon->color = chief->rarity == ManagerRarity::Rare ? m_rareColor : m_commonColor;
}

void ManagerPromoteFullView::SetValorHeld(const BigAmount& valor) {
    // The exact amount is enough: 100 held pays a cost of 100, 99 doesn't.
    const bool isPayable = valor >= m_nextLevelValorCost;
    m_managerTile->ShowValorCost(isPayable);
    m_promoteButton->SetInteractable(isPayable);
}

void ManagerPromoteFullView::HandlePromoteClicked(bool isHeard) {
    // Only the sound depends on the button being usable. The event is raised regardless, so the
    // controller can answer a click that can't be paid with a toast.
    if (isHeard && m_promoteButton->interactable) m_audioSystem->PostEvent(AudioEvent::UI_UPGRADE_CLICK);
    promoteClicked.Raise();
}

void ManagerPromoteFullView::HandleUpgradeLongTapStateChanged(bool isHeld) {
    // Stops the running repeat on both changes: a release ends it, and a new hold never runs
    // beside an old one.
    EndRepeat();
    if (isHeld)
        Run([this] {
            return RepeatWhileHeld(*m_promoteButton, [this](bool isHeard) { HandlePromoteClicked(isHeard); });
        });
}

void ManagerPromoteFullView::CountMultiplier(float from, float to) {
    // The label is looked up by its field name within the tile. If it isn't found, the number
    // stays as SetViewData left it, without counting.
    Object* number = FindByFields(*m_managerTile, "m_multiplierLabel");
    if (!number) return;
    motion::CountUp(*number, [label = number->Get<UILocalizedText>(), from, to](float share) {
        // Goes in a straight line: from 2 to 3, a share of 0.5 shows 2.5.
        label->SetText(Manager20RenderData::Factory::GetMultiplierAsString("x", from + (to - from) * share));
    });
}

void ManagerPromoteFullView::LetStarFall() {
    // The tile already holds the promoted chief, so chief.stars counts the new star and the last
    // one is the one just earned.
    const Manager20RenderData& chief = *m_managerTile->Data();
    Object* stars = FindByFields(*m_managerTile, "m_starsWidget");
    if (!stars) return;
    // The flash and its sound wait for the landing.
    stars->Get<StarsWidget>()->LetLastStarFall(chief.stars, [this] {
        m_starAnimation->Play(true);
        m_audioSystem->PostEvent(AudioEvent::SLOTS_BETTER_REWARD_ACQUIRED);
    });
}

void ManagerPromoteFullView::Celebrate(bool isStar) {
    if (isStar) LetStarFall();
    // Not anew with each level of a held button.
    if (!m_levelAnimation->IsPlaying()) m_levelAnimation->Play(true);
}

#pragma once

#include "presentation/HudView.h"
#include "screens/progression/chiefs/Manager20RenderData.h"

class Image;
class Manager20TileView;
class UIAnimation;

// One chief on the dais, what he is worth, and the button that promotes him: again and again while it is
// held.
class ManagerPromoteFullView : public HudView {
public:
    void LoadRequiredAssets(Done onLoaded) override;

    void SetViewData(const std::shared_ptr<Manager20RenderData>& chief, const BigAmount& valorHeld);
    void SetValorHeld(const BigAmount& valor);    // it comes in while one looks
    void CountMultiplier(float from, float to);
    void Celebrate(bool isStar);    // a level more
    void EndRepeat() { StopRoutines(); }

    Event<> promoteClicked;

protected:
    void WireWidgets() override;
    void OnRelease() override;

private:
    void HandlePromoteClicked(bool isHeard = true);
    void LetStarFall();
    void HandleUpgradeLongTapStateChanged(bool isHeld);

    BaseButton* m_promoteButton = nullptr;
    Manager20TileView* m_managerTile = nullptr;
    Image* m_cardsIcon = nullptr;
    Color m_commonColor, m_rareColor;    // of the cards
    UIAnimation* m_levelAnimation = nullptr;
    UIAnimation* m_starAnimation = nullptr;

    BigAmount m_nextLevelValorCost;
    Injected<CampaignDomainController> m_campaignDC;

    HAS_FIELDS(ManagerPromoteFullView);
};

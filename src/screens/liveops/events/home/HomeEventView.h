/*
 * Declares the view of the event widget on the home screen. Its owner pushes data in through the
 * setters, and taps come out as events without arguments, so the view needs no knowledge of where
 * a button leads.
 */
#pragma once

#include "engine/ui/Pictures.h"
#include "presentation/View.h"

#include <array>

class CheckInternetConnectionService;
class CommonHomeWidgetsController;
class Image;
class PiggyBankHomeWidgetView;
class Reward;
class Slider;
class UILocalizedText;
class UITimer;
// Declared without its values, it has int beneath, and the full definition must agree.
enum class CurrencyType;
struct HomeEventRenderData;

// What an event adds before its map: how far the player has come, the way home, and what there is to do.
class HomeEventView : public View {
public:
    void SetData(const HomeEventRenderData& data);
    void SetPvpRank(int rank);    // -1: there is none yet
    void SetUpgradesNotification(bool isShown);

    Event<> onEventWidgetClicked;
    Event<> onRankClicked;
    Event<> onCloseEventClicked;
    Event<> onCustomUpgradesClicked;
    Event<> onSlotMachineClicked;

protected:
    void WireWidgets() override;
    void OnRelease() override;

private:
    // Null is allowed and hides all three reward images.
    void SetReward(const Reward* reward);
    const Sprite* PictureOf(CurrencyType currency) const;

    // The pointers from here on start as null and are bound through the field list, where each is
    // marked as required.
    BaseButton* m_eventWidgetButton = nullptr;
    BaseButton* m_rankButton = nullptr;
    Object* m_pvpRankLock = nullptr;
    UILocalizedText* m_pvpRankLabel = nullptr;
    UILocalizedText* m_tierCounter = nullptr;
    Slider* m_currentRewardTierSlider = nullptr;
    UILocalizedText* m_currentRewardTierCounter = nullptr;
    UITimer* m_uiTimer = nullptr;
    Image* m_rewardGemsOrBoosters = nullptr;
    Image* m_rewardValor = nullptr;
    Image* m_rewardLootbox = nullptr;
    // PictureOf hands out addresses of these members, so they hold no longer than the view does.
    Sprite gemsTex, orcBoosterTex, refineryBoosterTex, productionBoosterTex;
    std::array<Sprite, 3> lootboxTex;    // by the id of the chest
    Object* m_rewardNotification = nullptr;
    PiggyBankHomeWidgetView* m_piggyBankButton = nullptr;
    BaseButton* m_closeEventButton = nullptr;
    BaseButton* m_customUpgradesButton = nullptr;
    BaseButton* m_slotMachineButton = nullptr;

    Injected<CheckInternetConnectionService> m_internetConnection;
    Injected<CommonHomeWidgetsController> m_widgetController;

    HAS_FIELDS(HomeEventView);
};

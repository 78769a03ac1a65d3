#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"
#include "engine/scene/Tween.h"

class BaseButton;
class CanvasGroup;
class Label;

// Tuskhold's coins, and what can be ordered from whatever is selected. In videos it stays disabled: they need
// no orders.
class TuskholdMenu : public Component {
public:
    struct Prices {
        int greatHall, factory, miner, porter, boots;
    };
    void Enable(const Prices& prices);    // somebody plays

    void ShowMainMenu();
    // In place of the main menu.
    void ShowBuildMenu() { Show(buildMenu); }
    void ShowRecruitMenu() { Show(recruitMenu); }
    void ShowCraftMenu() { Show(craftMenu); }
    void ShowMinerMenu() { Show(minerMenu); }
    void ShowPorterMenu() { Show(porterMenu); }
    void ShowHeroMenu() { Show(heroMenu); }
    void ShowCSMenu() { Show(csMenu); }

    void ShowCoins() { Fade(1); }
    void HideCoins() { Fade(0); }
    void SetCoins(int value);    // counts up or down to it

    BaseButton *buildGHbutton = nullptr, *buildFactoryButton = nullptr, *openBuildMenuButton = nullptr,
               *closeBuildMenuButton = nullptr;
    BaseButton *spawnMinerButton = nullptr, *spawnPorterButton = nullptr;
    BaseButton* craftBootsButton = nullptr;
    BaseButton *startMiningButton = nullptr, *startShippingButton = nullptr;

protected:
    void OnCreate() override;

private:
    void Show(Object* menu);
    void HideMenus();
    void Fade(float alpha);

    CanvasGroup* cg = nullptr;
    Label* coinsLabel = nullptr;
    Object *mainMenu = nullptr, *buildMenu = nullptr, *recruitMenu = nullptr, *craftMenu = nullptr,
           *minerMenu = nullptr, *porterMenu = nullptr, *heroMenu = nullptr, *csMenu = nullptr;
    bool disabled = true;
    int currentValue = 200;    // as displayed

    Injected<Tweens> m_tweens;
    Tween m_fading;
    RoutineHandle m_counting;
    Subscriptions m_subscriptions;

    HAS_FIELDS(TuskholdMenu);
};

/*
 * Shows one order menu at a time, beside a coin counter that runs towards its new value.
 * Everything starts hidden, and until Enable is called Show ignores requests, though the coins can
 * still fade and count. Enable labels the buttons with their prices and wires the two that switch
 * between the main and the build menu.
 */
#include "films/tuskhold/TuskholdMenu.h"

#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "presentation/widgets/BaseButton.h"

#include <cmath>

FIELDS(TuskholdMenu, Component, required(cg), required(coinsLabel), required(mainMenu), required(buildMenu),
       required(recruitMenu), required(craftMenu), required(minerMenu), required(porterMenu),
       required(heroMenu), required(csMenu), required(buildGHbutton), required(buildFactoryButton),
       required(openBuildMenuButton), required(closeBuildMenuButton), required(spawnMinerButton),
       required(spawnPorterButton), required(craftBootsButton), required(startMiningButton),
       required(startShippingButton))

void TuskholdMenu::OnCreate() {
    HideMenus();
    cg->alpha = 0;
}

void TuskholdMenu::Enable(const Prices& prices) {
    disabled = false;
    ShowMainMenu();
    ShowCoins();
    buildGHbutton->SetText(std::to_string(prices.greatHall));
    buildFactoryButton->SetText(std::to_string(prices.factory));
    spawnMinerButton->SetText(std::to_string(prices.miner));
    spawnPorterButton->SetText(std::to_string(prices.porter));
    craftBootsButton->SetText(std::to_string(prices.boots));
    m_subscriptions.Listen(openBuildMenuButton->onClick, [this] { ShowBuildMenu(); });
    m_subscriptions.Listen(closeBuildMenuButton->onClick, [this] { ShowMainMenu(); });
}

// ---- Menus

void TuskholdMenu::HideMenus() {
    for (Object* menu :
         {mainMenu, buildMenu, recruitMenu, craftMenu, minerMenu, porterMenu, heroMenu, csMenu})
        menu->SetActive(false);
}

// Does not ask whether the menu is disabled, unlike Show.
void TuskholdMenu::ShowMainMenu() {
    HideMenus();
    mainMenu->SetActive(true);
}

void TuskholdMenu::Show(Object* menu) {
    if (disabled) return;
    HideMenus();
    menu->SetActive(true);
}

// ---- Coins

void TuskholdMenu::Fade(float alpha) {
    // The new fade starts from the present alpha, so a change of mind midway causes no jump.
    m_fading.Stop();
    m_fading = m_tweens->To(this, cg->alpha, alpha, 1, [this](float now) { cg->alpha = now; });
}

void TuskholdMenu::SetCoins(int value) {
    m_counting.Stop();
    // Counts from the number on display. On the way from 200 to 100, a call after half a second
    // finds about 150 and goes on from there.
    m_counting = Run([this, from = currentValue, value]() -> Routine {
        for (float time = 0; time < 1; time += DeltaTime()) {
            currentValue = static_cast<int>(
                std::nearbyint(std::lerp(static_cast<float>(from), static_cast<float>(value), time)));
            coinsLabel->SetText(std::to_string(currentValue));
            co_await NextFrame{};
        }
        // The loop ends before it has shown the full second, and floats cannot hold every large
        // int, so the exact value is set last.
        currentValue = value;
        coinsLabel->SetText(std::to_string(value));
    });
}

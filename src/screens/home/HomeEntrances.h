#pragma once

#include "screens/home/HomeActivity.h"
#include "screens/home/HomeButton.h"
#include "screens/home/HomeWidgetController.h"

#include <functional>
#include <memory>
#include <vector>

class Services;
struct HomeContext;

// Where the home screen leads to, and what else stands on it. Each is a line of a table in the .cpp: a screen
// that a button opens, a widget beside the buttons, a greeting. A button without a line stays out of sight.
class HomeEntrances {
public:
    static bool IsThere(HomeButton button);
    static void Enter(HomeButton button, Services& services, HomeContext& home);

    // Those that the current campaign wants, still to be initialized.
    static std::vector<std::shared_ptr<HomeWidgetController>> CreateWidgets(Services& services);

    // What greets the player before they may touch anything, one after the other.
    using Done = std::function<void()>;
    using Greeting = std::function<void(Done onClosed)>;
    static std::vector<Greeting> Greetings(Services& services, const HomeActivity::TransitionData& visit);
};

#pragma once

#include "presentation/View.h"

class Label;

// What always stands before the map: the coins at the top.
class HomeView : public View {
public:
    void SetCoins(std::string text);

private:
    Label* m_coinsLabel = nullptr;

    HAS_FIELDS(HomeView);
};

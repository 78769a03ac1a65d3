#include "screens/home/HomeView.h"

#include "engine/ui/Label.h"

FIELDS(HomeView, View, required(m_coinsLabel))

void HomeView::SetCoins(std::string text) { m_coinsLabel->SetText(text); }

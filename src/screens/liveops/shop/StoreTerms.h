#pragma once

#include "engine/base/Services.h"
#include "liveops/shop/InAppId.h"

#include <string>

class BuildingsDomainController;
class LocalizationManager;
class NumberFormatUtil;
class ShopDomainController;
class TimeProvider;

// How the shop puts it when something costs shells: what it is, what it costs, and what is in the pouch.
class StoreTerms {
public:
    std::string NameOf(InAppId product) const;    // a key or a text
    std::string TextOf(InAppId product) const;    // true for a second: it counts down to the next shells
    int MissingShells(InAppId product) const;

private:
    std::string Pouch() const;

    Injected<BuildingsDomainController> m_buildingsDC;
    Injected<LocalizationManager> m_localizationManager;
    Injected<NumberFormatUtil> m_numberFormatUtil;
    Injected<ShopDomainController> m_shopDC;
    Injected<TimeProvider> m_timeProvider;
};

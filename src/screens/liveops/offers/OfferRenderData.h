#pragma once

#include "engine/base/Services.h"
#include "liveops/offers/OfferDefinition.h"

#include <functional>
#include <string>
#include <vector>

class NumberFormatUtil;
class OffersDomainController;

// An offer as a tile, beside the map or in the shop.
struct OfferRenderData {
    OfferType type = OfferType::Undefined;
    int homePriority = 0;    // the lowest comes first
    std::string homeResourceName, shopResourceName;
    std::function<std::string()> timeLeftFunc;    // none: it stays
    bool sale = false;

    class Factory;
};

class OfferRenderData::Factory {
public:
    // Of those that are open now. In full, the time is a clock, else it has two places.
    std::vector<OfferRenderData> Create(bool isTimeFull) const;

private:
    OfferRenderData Create(const OfferDefinition& offer, bool isTimeFull) const;

    Injected<NumberFormatUtil> m_numberFormatUtil;
    Injected<OffersDomainController> m_offersDC;
};

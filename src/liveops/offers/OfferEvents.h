#pragma once

#include <string>

class Services;
class TimedEventsController;

// Set once an offer of boosters was bought: no other one opens before SessionPrefs is cleared.
inline const std::string kBoostersOfferDisabled = "boostersOfferDisabled";

// When each offer opens and closes.
void AddOfferEvents(Services& services, TimedEventsController& timedEvents);

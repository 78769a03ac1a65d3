#pragma once

#include "core/Dispatch.h"
#include "engine/base/Enum.h"

#include <any>

ENUM(GameEventType, INVALID, MINE_BUILD, SKILL_UNLOCKED, ORE_SOLD, MINE_UPGRADED, CURRENCY_RECEIVED,
     RESOURCES_UPDATED, PROCESS_CREATED, JOURNEY_CONTINUED)

struct GameEvent {
    GameEventType gameEventType = GameEventType::INVALID;
    std::any context = {};
};

// A bus for things that happen in the game itself.
class GameEventDispatch : public Dispatch {
public:
    void SendEvent(GameEventType type) { SendObject(GameEvent{type}); }
};

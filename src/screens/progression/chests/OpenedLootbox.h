#pragma once

#include "core/BigAmount.h"

#include <memory>
#include <string>
#include <vector>

struct Manager20RenderData;

// A chest whose contents the player has already, as its scene shows them.
struct OpenedLootbox {
    struct Card {
        std::shared_ptr<Manager20RenderData> chief{};
        bool isNew = false;    // the tribe met him in this chest
    };

    std::string modelName;
    std::vector<Card> cards{};
    BigAmount valorTokens;
};

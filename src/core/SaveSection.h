#pragma once

#include "engine/base/Enum.h"
#include "engine/base/Services.h"

#include <algorithm>
#include <functional>
#include <string_view>
#include <vector>

class DataRow;
class Json;

// Everything that a saved game holds, in the order in which it is restored: items are looked up in the
// chapter's campaign, skills change mines and strengthen boosts, orders ask what the mines and the skills
// allow. What is over is forgotten from the last to the first. The names stand in messages, where
// StateSerializer.cpp has no other.
ENUM(SaveOrder,
     // The same in every campaign. The daily boosters ask whether a new day has begun.
     Purchases, Sessions, TimedEvents, PermanentWallet, Boosters, Rating, Season, Achievements, Relics,
     GemUpgrades, Perks,
     // Each campaign has its own.
     Times, Chapter, Wallet, ValorDrum, Mines, Production, Buildings, ShopTimers, OreOrb, Beacon, Runes,
     OldChiefs, Chiefs, Trees, Boosts, Orders, Market, Chests, Tournament, Tasks, Tutorial)

// Until when it is remembered. A camp ends when it is sold, a campaign when the player travels to another;
// what was saved of it waits there.
enum class Lives { ForGood, AsLongAsTheCampaign, AsLongAsTheCamp };

// How a part of the game gets into a saved game and back. It enters the table by being there, in a file
// beside the controller that it serves:
//
//     const SaveSection kMarketSection(SaveOrder::Market, {"market"}, SaveMarket, LoadMarket,
//                               SaveSection::Reset<MarketDomainController>, Lives::AsLongAsTheCamp);
class SaveSection {
public:
    using Save = std::function<void(Services& services, Json& node)>;
    // What can't be read is noted in the row, and the profile is refused.
    using Load = std::function<void(Services& services, const DataRow& node)>;
    using Deed = void (*)(Services& services);

    // Of what the player keeps for good. The keys of the node are all its own.
    SaveSection(SaveOrder order, std::vector<std::string_view> keys, Save save, Load load)
        : SaveSection(order, std::move(keys), std::move(save), std::move(load), nullptr, Lives::ForGood) {}
    // Of the campaign that is played. Whoever looks at all the others begins anew once they are forgotten.
    SaveSection(SaveOrder order, std::vector<std::string_view> keys, Save save, Load load, Deed forget,
                Lives lives, Deed begin = nullptr)
        : order(order),
          keys(std::move(keys)),
          save(std::move(save)),
          load(std::move(load)),
          forget(forget),
          lives(lives),
          begin(begin) {
        Table().insert(std::ranges::upper_bound(Table(), order, {}, &SaveSection::order), this);
    }
    SaveSection(const SaveSection&) = delete;

    // Under one key, which the controller reads and writes itself. Without it everything stays as it is.
    template <class Controller>
    static SaveSection Of(SaveOrder order, std::string_view key) {
        return SaveSection(
            order, {key},
            [key](Services& services, auto& node) { node[key] = services.Get<Controller>().GetJSON(); },
            [key](Services& services, const auto& node) {
                if (node.Has(key)) services.Get<Controller>().PopulateJSON(node.GetJson()[key]);
            });
    }

    template <class Controller>
    static void Reset(Services& services) {
        services.Get<Controller>().Reset();
    }

    static const std::vector<const SaveSection*>& All() { return Table(); }    // in their order

    const SaveOrder order;
    const std::vector<std::string_view> keys;
    const Save save;
    const Load load;
    const Deed forget;    // none: there is nothing
    const Lives lives;
    const Deed begin;    // likewise

private:
    static std::vector<const SaveSection*>& Table() {
        static std::vector<const SaveSection*> table;
        return table;
    }
};

// How fast two hours away are replayed: 3,600 steps of 2 s; 40 mines with a porter each, 25 production slots,
// 350 bonuses. Three figures of one run: the bare arithmetic, the game with all that listens, and how many
// times the one goes into the other. Fails when that is more than five.
#include "core/EventNotifierSystem.h"
#include "core/GameFolders.h"
#include "core/Random.h"
#include "core/SimulationController.h"
#include "core/TimeProvider.h"
#include "data/InventoryDomainController.h"
#include "data/definitions/StatModifierHelper.h"
#include "economy/bonuses/StatModifierDomainController.h"
#include "economy/camp/GameState.h"
#include "economy/mines/MineDomainController.h"
#include "economy/production/ItemProductionDomainController.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/platform/Engine.h"
#include "progression/trees/BuildTreeDomainController.h"
#include "startup/Composition.h"
#include "startup/Stages.h"

#include <algorithm>
#include <chrono>
#include <cmath>
#include <cstdint>
#include <cstdio>
#include <cstdlib>
#include <memory>
#include <vector>

namespace {
constexpr int kSteps = 3600, kMines = 40, kSlots = 25, kBonuses = 350;
constexpr float kStep = 2;
// The limit for the median ratio of real replay to bare arithmetic; above it the program returns
// 1.
constexpr double kMostTimesTheFloor = 5;

// A linear congruential generator that relies on unsigned overflow. The upper 24 bits divided by 2
// to the 24th give a fraction from 0 to just below 1, exact in a float. It starts at 1, so each
// new Dice repeats the same row; the first fraction is about 0.236.
struct Dice {
    uint32_t state = 1;
    float operator()(float low, float high) {
        state = state * 1664525u + 1013904223u;
        return low + (high - low) * static_cast<float>(state >> 8) / 16777216.0f;
    }
};

// Nothing but the arithmetic: every rate is read as a product that is kept until the bonuses change.
class BareCamp {
public:
    // Uses fresh dice, so each BareCamp is the same. The stock has three stretches: ores at 0 to
    // 29, bars from 30 and goods from 55.
    BareCamp() {
        Dice random;
        for (Mine& mine : m_mines) {
            for (int& ore : mine.ore) ore = static_cast<int>(random(0, 30));
            mine.yield[0] = 0.5f, mine.yield[1] = 0.3f, mine.yield[2] = 0.2f;
            mine.rate = random(2, 60), mine.speed = random(4, 30);
            mine.capacity = random(40, 900), mine.distance = random(30, 160);
        }
        for (int i = 0; i < kSlots; ++i) {    // 15 smelt ore into bars, 10 make goods of bars
            Slot& slot = m_slots[i];
            const bool smelts = i < 15;
            for (int& material : slot.material)
                material = static_cast<int>(smelts ? random(0, 30) : random(30, 55));
            slot.product = static_cast<int>(smelts ? random(30, 55) : random(55, kStock));
            slot.needed[0] = random(1, 40), slot.needed[1] = random(1, 8), slot.duration = random(5, 400);
        }
        for (int i = 0; i < kBonuses; ++i) {
            const auto stat = static_cast<Stat>(static_cast<int>(random(0, StatCount)));
            // Relies on the order of Stat: those before ProductionSpeed belong to mines with
            // targets 0 to 39, the others to slots with targets 40 to 64. One bonus in four, where
            // i % 4 is 0, gets -1.
            const int first = stat < ProductionSpeed ? 0 : kMines,
                      count = stat < ProductionSpeed ? kMines : kSlots;
            const int target = i % 4 ? first + static_cast<int>(random(0, static_cast<float>(count))) : -1;
            // The chance has a base of 0, on which a factor would do nothing, so these bonuses add
            // 0.01 instead.
            if (stat == DoubleChance)
                m_bonuses.push_back({target, stat, 1, 0.01f});
            else
                m_bonuses.push_back({target, stat, stat == MaterialDiscount ? 0.97f : random(1, 1.12f), 0});
        }
    }

    // Mines go first, so ore that arrives in a step can be used by a slot in the same step.
    void Step() {
        for (int i = 0; i < kMines; ++i) StepMine(i);
        for (int i = 0; i < kSlots; ++i) StepSlot(i);
    }

    // Guards the measurement: a camp that hardly delivers or crafts would be quick for the wrong
    // reason.
    bool IsAlive() const { return m_trips > 1000 && m_crafts > 1000; }

private:
    static constexpr int kStock = 83;
    // The order counts, as the constructor splits mines from slots at ProductionSpeed. StatCount
    // is the width of m_kept and the range of the dice.
    enum Stat {
        MiningRate,
        ShippingSpeed,
        LoadCapacity,
        ProductionSpeed,
        MaterialDiscount,
        DoubleChance,
        StatCount
    };

    struct Bonus {
        int target;    // -1 reaches everything
        Stat stat;
        float factor, offset;
    };
    // The bonuses of one target and one stat, summed up. Nothing resets isKnown, so the bonuses
    // must be complete before the first call of Value.
    struct Kept {
        float product = 1, sum = 0;
        bool isKnown = false;
    };
    // Ore is dug into storage, moves to cargo when the ship loads and from there into m_stock. The
    // ship is either on its way out or, when loaded, on its way back.
    struct Mine {
        int ore[3] = {};
        float yield[3] = {}, storage[3] = {}, cargo[3] = {};
        float rate = 0, speed = 0, capacity = 0, distance = 0, travelled = 0;
        bool loaded = false;
    };
    struct Slot {
        int material[2] = {}, product = 0;
        float needed[2] = {}, duration = 0, elapsed = 0;
        bool running = false;
    };

    // The first call for a target and stat goes through all bonuses, later ones cost a
    // multiplication and an addition. Factors of 1.1 and 1.05 on a base of 10 give 11.55.
    float Value(int target, Stat stat, float base) {
        Kept& kept = m_kept[target][stat];
        if (!kept.isKnown) {
            kept.isKnown = true;
            for (const Bonus& bonus : m_bonuses) {
                if (bonus.stat != stat || (bonus.target >= 0 && bonus.target != target)) continue;
                kept.sum += bonus.offset;
                kept.product *= (bonus.factor - 1) + 1;
            }
        }
        return kept.sum + kept.product * base;
    }

    void StepMine(int id) {
        Mine& mine = m_mines[id];
        const float rate = Value(id, MiningRate, mine.rate);
        for (int i = 0; i < 3; ++i) mine.storage[i] += rate * mine.yield[i] * kStep;
        mine.travelled += Value(id, ShippingSpeed, mine.speed) * kStep;
        // A loop, since a fast ship can finish several legs in one step, and what is left over
        // counts for the next leg: 70 travelled at a distance of 30 makes two legs and leaves 10.
        // The distance must be above 0 for this to end.
        while (mine.travelled >= mine.distance) {
            mine.travelled -= mine.distance;
            if (mine.loaded) {
                for (int i = 0; i < 3; ++i) m_stock[mine.ore[i]] += mine.cargo[i], mine.cargo[i] = 0;
                ++m_trips;
            } else {
                float room = std::trunc(Value(id, LoadCapacity, mine.capacity));
                // Loads from the last ore to the first, so the one with the smallest yield goes
                // first. Only whole pieces are taken and fractions stay behind: with room for 50
                // and 20.7, 40 and 90 in storage, in that order, it takes 20, 30 and nothing.
                for (int i = 2; i >= 0 && room > 0; --i) {
                    const float taken = std::min(std::trunc(mine.storage[i]), room);
                    mine.storage[i] -= taken, mine.cargo[i] += taken, room -= taken;
                }
            }
            mine.loaded = !mine.loaded;
        }
    }

    void StepSlot(int index) {
        Slot& slot = m_slots[index];
        // Slots come after the mines in m_kept and among the targets of the bonuses.
        const int id = kMines + index;
        const float speed = Value(id, ProductionSpeed, 1);
        const float discount = Value(id, MaterialDiscount, 1);
        float left = kStep;
        if (slot.running) {
            const float next = slot.elapsed + left * speed;
            if (next <= slot.duration) {
                slot.elapsed = next;
                return;
            }
            // What remains of the step once the craft is done. With duration 10, elapsed 9 and
            // speed 2, the last unit takes 0.5 s of the 2 s and leaves 1.5. A craft that ends
            // exactly with the step is finished in the next one.
            left -= (slot.duration - slot.elapsed) / speed;
            slot.running = false;
            m_stock[slot.product] += m_chance(0, 1) < Value(id, DoubleChance, 0) ? 2.0f : 1.0f;
            ++m_crafts;
        }
        float needed[2];
        // Amounts are whole and at least 1, however large the discount.
        for (int i = 0; i < 2; ++i) needed[i] = std::max(1.0f, std::nearbyint(slot.needed[i] * discount));
        // Both materials are checked before either is taken, so a slot that cannot start leaves
        // the stock untouched and tries again in the next step.
        if (m_stock[slot.material[0]] < needed[0] || m_stock[slot.material[1]] < needed[1]) return;
        for (int i = 0; i < 2; ++i) m_stock[slot.material[i]] -= needed[i];
        // The rest of the step counts as it is, not multiplied by the speed. An idle slot that can
        // start begins with the full 2 s.
        slot.elapsed = left;
        slot.running = true;
    }

    std::vector<Bonus> m_bonuses;
    Kept m_kept[kMines + kSlots][StatCount];
    Mine m_mines[kMines];
    Slot m_slots[kSlots];
    float m_stock[kStock] = {};
    long m_trips = 0, m_crafts = 0;
    Dice m_chance;
};

// The real game late in its life, without a window.
class RealCamp {
public:
    // The folders must be registered before the game is composed, and the stages must have run
    // before a campaign is made. The seed is set ahead of the campaign so that each RealCamp
    // starts alike, which the comparison in main needs.
    RealCamp() {
        m_services.AddExisting<GameFolders>(m_folders);
        ComposeGame(m_services);
        if (const std::string error = Stages::RunAll(m_services); !error.empty()) Fail(error.c_str());
        m_services.Get<Random>().Seed(1);
        m_services.Get<GameState>().InitNewDefaultCampaign();
        OpenCamp();
        FillSlots();
        AddBonuses();
    }

    void Replay() {
        // The longest time is four times as much: mines work through two hours as well.
        m_services.Get<SimulationController>().FastForward(kSteps * kStep, kSteps * kStep * 4);
    }
    // Feeds the same two hours through the event for updates. Stopping at half a step keeps the
    // rounding of many subtractions from adding one step too many, which matters at 1 / 30.
    void StepByStep(float step) {
        auto& frames = m_services.Get<EventNotifierSystem>();
        for (float left = kSteps * kStep; left > step / 2; left -= step) frames.onUpdated.Raise(step);
    }

    // Every stack and heap, bit for bit.
    std::vector<float> State() {
        std::vector<float> state;
        for (const Item& item : m_services.Get<InventoryDomainController>().Items())
            state.push_back(item.quantity);
        for (const auto& pair : m_services.Get<MineDomainController>().MineMap()) {
            for (const Item& item : pair->mine.Storage()) state.push_back(item.quantity);
            state.push_back(pair->ship.DistanceTraveledPercentage());
        }
        return state;
    }
    long Crafted() {
        long count = 0;
        for (const auto& [type, producer] : m_services.Get<ItemProductionDomainController>().ItemProducers())
            count += producer->ItemsProduced();
        return count;
    }

    // Ends the whole program with code 1. It is static so that main can use it for the bare camp
    // too.
    [[noreturn]] static void Fail(const char* why) {
        std::fprintf(stderr, "%s\n", why);
        std::exit(1);
    }

private:
    void OpenCamp() {
        auto& tree = m_services.Get<BuildTreeDomainController>();
        // Nodes that are not skills give null and are passed over.
        for (SkillNode* node : tree.Skills())
            if (Skill* skill = node->AsSkill()) tree.UnlockSkill(*skill);
        auto& mines = m_services.Get<MineDomainController>();
        // Mines are numbered from 1 here, unlike in BareCamp.
        for (int id = 1; id <= kMines; ++id) {
            mines.AddMine(id);
            for (const MineStat stat :
                 {MineStat::MiningRate, MineStat::ShippingSpeed, MineStat::LoadCapacity})
                mines.GetMine(id)->SetLevel(stat, 30);
        }
        // With fewer mines the game would have less to do and the ratio would look better than it
        // is, so the run stops.
        if (mines.UnlockedMinesCount() != kMines) Fail("there are not enough mines");
    }

    void FillSlots() {
        auto& production = m_services.Get<ItemProductionDomainController>();
        auto& wallet = m_services.Get<InventoryDomainController>();
        int left = kSlots;
        // The same 15 and 10 slots as in BareCamp, 25 in all.
        for (const auto& [type, count] :
             {std::pair{ItemProducerType::Refinery, 15}, {ItemProducerType::Constructor, 10}}) {
            ItemProducer& producer = *production.GetProducer(type);
            for (int slot = 0; slot < count; ++slot, --left) {
                // The price is paid in before the slot is asked for. Slot 0 needs no AddSlot. If a
                // producer refuses one, the break leaves left above 0 and the check at the end
                // stops the program.
                wallet.AddCurrency(CurrencyType::Coins, producer.SlotUnlockPrice());
                if (slot > 0 && !producer.AddSlot()) break;
                const std::vector<ItemType>& recipes = producer.UnlockedRecipes();
                // Goes round the recipes: with four of them slot 5 gets number 1. There must be at
                // least one.
                producer.CreatePocess(recipes[slot % recipes.size()], slot);
            }
        }
        if (left != 0) Fail("there are not enough slots");
    }

    void AddBonuses() {
        auto& registry = m_services.Get<StatModifierDomainController>();
        Dice random;
        // Modifiers that are registered already count as well, so this only fills up to 350. Each
        // pass adds two and can overshoot by one.
        while (registry.All().size() < kBonuses) {
            const int mine = static_cast<int>(random(1, kMines + 1));
            registry.Register(StatModifierHelper::ConcreteMineConcreteStat(random(1, 1.01f), mine,
                                                                           ModifiableStat::MineMiningRate));
            registry.Register(
                StatModifierHelper::ProducerSpeed(random(1, 1.01f), ItemProducerType::Refinery));
        }
    }

    // The order of these members matters: the engine is given the services and the address of the
    // clock, so it is built after them and destroyed before them.
    ManualTimeSource m_clock{1'798'102'800'000'000};
    GameFolders m_folders{".", "/nonexistent"};
    Services m_services;
    Engine m_engine{m_services, {.display = EngineOptions::Display::None, .clock = &m_clock}};
};

template <class Run>
double Milliseconds(Run run) {
    const auto start = std::chrono::steady_clock::now();
    run();
    return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count();
}

// Takes a copy, because nth_element reorders its input and main still needs the lists. Of 31
// values it returns the one at position 15.
double Median(std::vector<double> values) {
    std::nth_element(values.begin(), values.begin() + static_cast<long>(values.size() / 2), values.end());
    return values[values.size() / 2];
}
}    // namespace

int main() {
    // Swallows the log for as long as it lives, which is the whole of main.
    Log::Capture quiet([](LogLevel, std::string_view) {}, true);
    std::vector<double> floors, replays, ratios;
    for (int run = 0; run < 31; ++run) {    // in turn: other programs disturb both alike
        // Both camps are new in each run, as a replay changes them, and they are built outside the
        // timed part.
        BareCamp bare;
        floors.push_back(Milliseconds([&] {
            for (int step = 0; step < kSteps; ++step) bare.Step();
        }));
        if (!bare.IsAlive()) RealCamp::Fail("the bare camp stands still");
        RealCamp real;
        replays.push_back(Milliseconds([&] { real.Replay(); }));
        // The ratio is taken within each run and the median of the ratios later, so a disturbance
        // that slows both halves of a run largely cancels out.
        ratios.push_back(replays.back() / floors.back());
    }

    // Three camps from the same start: one replayed in one go, one fed steps of 2 s, one fed steps
    // of a thirtieth. The first two must end equal; the third only shows how far the length of a
    // step changes the number of goods.
    RealCamp replayed, stepped, watched;
    replayed.Replay();
    stepped.StepByStep(kStep);
    watched.StepByStep(1.0f / 30);
    if (replayed.State() != stepped.State()) RealCamp::Fail("fed step by step, the camp ends differently");

    const double times = Median(ratios);
    std::printf("FIGURES replay_floor_ms=%.3f replay_ms=%.3f replay_times_floor=%.2f\n", Median(floors),
                Median(replays), times);
    std::printf(
        "Fed the same steps one by one, the camp ends bit for bit the same.\n"
        "At 30 frames a second it makes %ld goods instead of %ld: when a craft ends within a step, the\n"
        "next one gets the rest of the step at speed 1, whatever its own speed is. Short steps have none.\n",
        watched.Crafted(), replayed.Crafted());
    // The exit code lets a script notice when the replay has become too slow.
    return times <= kMostTimesTheFloor ? 0 : 1;
}

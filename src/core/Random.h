#pragma once

#include <algorithm>
#include <cassert>
#include <cstdint>
#include <numeric>
#include <random>
#include <ranges>
#include <utility>
#include <vector>

// The game's dice. One is shared by all rules (inject it); whoever needs the same order again makes their own
// with a seed. Lists are anything with a size and places.
class Random {
public:
    Random();    // differs from run to run
    explicit Random(uint64_t seed) { Seed(seed); }
    void Seed(uint64_t seed) { m_generator.seed(seed); }

    int Next();                           // 0 to below 2^31 - 1
    int Next(int below);                  // 0 to below it; 0 if there is nothing to choose from
    int Next(int from, int below);        // from itself if there is nothing to choose from
    double NextDouble();                  // 0 to below 1
    float Range(float from, float to);    // both ends possible

    // One element, each as likely as any other. Of an empty list a value's default: 0, or no pointer.
    template <std::ranges::random_access_range List>
    auto TakeRandom(const List& list) {
        using Element = std::ranges::range_value_t<List>;
        return std::ranges::empty(list) ? Element() : list[Next(static_cast<int>(std::ranges::size(list)))];
    }

    // Different places of the list in random order; the whole list if it has no more.
    template <std::ranges::random_access_range List>
    auto TakeRandom(const List& list, int count) {
        auto taken = Shuffle(list);
        taken.resize(std::min(taken.size(), static_cast<size_t>(std::max(count, 0))));
        return taken;
    }

    // Each drawn from the whole list.
    template <std::ranges::random_access_range List>
    auto TakeRandomWithRepeat(const List& list, int count) {
        std::vector<std::ranges::range_value_t<List>> taken;
        while (static_cast<int>(taken.size()) < count) taken.push_back(TakeRandom(list));
        return taken;
    }

    template <std::ranges::random_access_range List>
    auto Shuffle(const List& list) {
        std::vector<std::ranges::range_value_t<List>> shuffled(std::ranges::begin(list),
                                                               std::ranges::end(list));
        for (int i = static_cast<int>(shuffled.size()) - 1; i > 0; --i)
            std::swap(shuffled[i], shuffled[Next(i + 1)]);
        return shuffled;
    }

    // A place in the list of weights, as likely as its weight. Without any weight the first one.
    int TakeWeightedRandomIndex(const std::vector<float>& weights);

    // A key of an ordered list of pairs (key, weight). It must not be empty.
    template <class Table>
    auto TakeWeightedRandomItem(const Table& itemWeights) {
        assert(!std::ranges::empty(itemWeights));
        std::vector<float> weights;
        for (const auto& [item, weight] : itemWeights) weights.push_back(weight);
        return std::next(std::ranges::begin(itemWeights), TakeWeightedRandomIndex(weights))->first;
    }

    // One value, as likely as its weight. Some weight must be above 0, and there is one for each value.
    template <std::ranges::random_access_range List>
    auto GetRandomWeighted(const List& values, const std::vector<float>& weights) {
        assert(std::ranges::size(values) == weights.size());
        assert(std::accumulate(weights.begin(), weights.end(), 0.0f) > 0);
        const int place = Weigh(weights);
        return values[place < 0 ? weights.size() - 1 : place];
    }

private:
    int Weigh(const std::vector<float>& weights);    // -1 if rounding, or a table of zeros, leaves none

    std::mt19937_64 m_generator;
};

/*
 * Builds managers of the old kind from a 32-bit seed whose bytes are places in the definition
 * lists. The random factory rolls the places, packs them into a seed and hands it to the seeded
 * factory, which checks them before the constructor indexes the lists. Gender, seed and
 * definitions thus fix name, portrait and stats, while the epithet is drawn anew at each creation.
 */
#include "progression/chiefs/Manager.h"

#include "core/Random.h"

namespace {
// A seed holds four places, one a byte: of name, portrait, first and second stat.
size_t NamePlace(uint32_t seed) { return seed >> 24; }
// The shift binds tighter than the mask: 0x03050204 is first moved to 0x0305, of which 5 is kept.
size_t IconPlace(uint32_t seed) { return seed >> 16 & 0xFF; }
size_t PrimaryPlace(uint32_t seed) { return seed >> 8 & 0xFF; }
size_t SecondaryPlace(uint32_t seed) { return seed & 0xFF; }

using Definitions = MetaManagerDefinitions;
const std::vector<std::string>& Names(const Definitions& definitions, bool male) {
    return male ? definitions.maleNames : definitions.femaleNames;
}
const std::vector<std::string>& Icons(const Definitions& definitions, bool male) {
    return male ? definitions.maleIcons : definitions.femaleIcons;
}
}    // namespace

// Indexes without checks, so the seed must have passed the factory. The members depend on their
// order of declaration: seed and male before the keys, the stats before m_definition, and that
// before m_levels. The two stats are references, so the definitions must outlive the manager.
Manager::Manager(const MetaManagerDefinitions& definitions, bool isMale, uint32_t fromSeed, int level,
                 std::string epithet)
    : seed(fromSeed),
      male(isMale),
      nameKey(Names(definitions, male)[NamePlace(seed)]),
      epithetsKey(std::move(epithet)),
      iconKey(Icons(definitions, male)[IconPlace(seed)]),
      primaryStat(definitions.primaryStats[PrimaryPlace(seed)]),
      secondaryStat(definitions.secondaryStats[SecondaryPlace(seed)]),
      m_definition(
          [this] {
              // One pair of multipliers for each level. The primary stat sets the count, so the
              // secondary one needs at least as many values.
              std::vector<ManagerStatModsMultipliers> values;
              for (size_t i = 0; i < primaryStat.values.size(); ++i)
                  values.push_back({primaryStat.values[i], secondaryStat.values[i]});
              return values;
          }(),
          definitions.upgradePrice),
      m_levels(m_definition) {
    m_levels.SetLevel(level);
}

std::unique_ptr<Manager> Manager::Factory::Create(const MetaManagerDefinitions& definitions, Random& random,
                                                  bool male, uint32_t seed, int level) {
    // A seed may come from a save and needn't fit the present lists, hence each place is compared
    // with the size of its own list.
    if (NamePlace(seed) >= Names(definitions, male).size() ||
        IconPlace(seed) >= Icons(definitions, male).size() ||
        PrimaryPlace(seed) >= definitions.primaryStats.size() ||
        SecondaryPlace(seed) >= definitions.secondaryStats.size())
        return nullptr;
    return std::unique_ptr<Manager>(
        new Manager(definitions, male, seed, level, random.TakeRandom(definitions.epithets)));
}

std::unique_ptr<Manager> Manager::Factory::Create(const MetaManagerDefinitions& definitions, Random& random,
                                                  int level) {
    const bool male = random.Range(0, 1) > 0.5f;
    // A place gets one byte of the seed, so no list may offer more than 256 entries.
    const auto place = [&](const auto& list) { return random.Next(static_cast<int>(list.size())); };
    const int name = place(Names(definitions, male)), icon = place(Icons(definitions, male));
    const int primary = random.TakeRandom(std::vector{0, 2});    // nobody is made for the porter's speed
    const int secondary = random.TakeRandom(std::vector{0, 2, 3, 4});
    // Name 3, portrait 5, primary 2 and secondary 4 give 0x03050204, which the place functions
    // take apart again.
    const auto seed = static_cast<uint32_t>(name) << 24 | static_cast<uint32_t>(icon) << 16 |
                      static_cast<uint32_t>(primary) << 8 | static_cast<uint32_t>(secondary);
    return Create(definitions, random, male, seed, level);
}

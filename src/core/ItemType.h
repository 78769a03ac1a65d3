#pragma once

#include "engine/base/Enum.h"
#include "engine/base/OrderedMap.h"

// Every kind of ore, bar and crafted item, in the order in which a camp meets them. Stored by name in data
// and saves, so their spelling stays as it is. Which of them a campaign knows is up to its tables.
ENUM(ItemType, Undefined,
     // ores
     Copper, Iron, Lead, Silica, Aluminum, Silver, Gold, Diamond, Platinum, Titanium, Iridium, Paladium,
     Osmium, Rhodium, Ineton, Quadium, Scrith, Uru, Vibranium, Aether,
     // bars
     CopperBar, IronBar, LeadBar, SiliconBar, AluminumBar, SilverBar, GoldBar, BronzeBar, SteelBar,
     PlatinumBar, TitaniumBar, IridiumBar, PaladiumBar, OsmiumBar, RhodiumBar, InertonBar, QuadiumBar,
     ScrithBar, UruBar, VibraniumBar, AetherBar,
     // crafted items
     CopperWire, IronNail, Battery, Hammer, Glass, Circuit, Lense, Laser, BasicComputer, SolarPanel,
     LaserTorch, AdvancedBattery, ThermalScanner, AdvancedComputer, NavigationModule, PlasmaTorch, RadioTower,
     Telescope, SatelliteDish, Motor, Accumulator, NuclearCapsule, WindTurbine, SpaceProbe, NuclearReactor,
     Collider, GravityChamber, Robot, FusionCapsule, Teleporter, FusionReactor, SubspaceRelay,
     // the desert's own
     DesertOre1, DesertOre2, DesertBar1, DesertBar2, DesertItem1, DesertItem2, DesertItem3, DesertItem4,
     DesertItem5, DesertItem6)

// The rarity of ores and bars, or the class of crafted items.
ENUM(ItemTier, Undefined, Common, Rare, Precious, Legendary, Weapon, Boots, Armor, Shield, Gloves)

// What makes an item: a mine digs ore, the Refinery smelts bars, the Constructor crafts the rest.
ENUM(ItemProducerType, Undefined, Mine, Refinery, Constructor)

// Quantities of several items: materials, prices, deliveries.
using ItemMap = OrderedMap<ItemType, float>;

"""Ores, bars, crafted items and currencies.

The number in the key of a good is its number in the game's list of items.
"""
from icon import Icon, icons
from things import bars, currencies, desert, machines, ores, parts_tools, power, scouting


def _numbered(prefix, first, rows):
    return [Icon(f"tex.ore.{prefix}{number}{kind}", *row) for number, (kind, *row) in enumerate(rows, first)]


ORES = _numbered("ore", 1, [
    ("Copper", ores.knobs, ("copper", "rock", "patina")),
    ("Iron", ores.boulder, ("steel", "rust")),
    ("Lead", ores.cubes, ("lead",)),
    ("Silica", ores.heap, ("sand", "quartz")),
    ("Aluminum", ores.slabs, ("aluminum", "red_rock")),
    ("Silver", ores.curls, ("silver", "dark_rock")),
    ("Gold", ores.nugget, ("gold",)),
    ("Diamond", ores.octahedron, ("diamond", "dark_rock")),
    ("Platinum", ores.cairn, ("platinum",)),
    ("Titanium", ores.fan, ("titanium", "rock")),
    ("Iridium", ores.stairs, ("iridium", "iridium_sea", "iridium_sun")),
    ("Paladium", ores.organ, ("palladium", "pale_rock")),
    ("Osmium", ores.geode, ("osmium_gem", "dark_rock")),
    ("Rhodium", ores.rosette, ("rhodium", "gold")),
    ("Ineton", ores.pearls, ("pitch", "bone")),
    ("Quadium", ores.dice, ("dice", "bone")),
    ("Scrith", ores.urchin, ("thorn", "moss")),
    ("Uru", ores.horns, ("ember_crust", "ember", "dark_rock")),
    ("Vibranium", ores.coral, ("frost", "rock")),
    ("Aether", ores.halo, ("violet", "marrow")),
])

BARS = _numbered("ref", 21, [
    ("CopperBar", bars.hide, ("copper",)),
    ("IronBar", bars.bundle, ("iron", "rope")),
    ("LeadBar", bars.bun, ("lead", "black_iron")),
    ("SiliconBar", bars.boule, ("silicon", "silver")),
    ("AluminumBar", bars.roll, ("aluminum", "iron")),
    ("SilverBar", bars.ingots, ("silver", 24, ((0, 0.1, -0.25, 0), (0, 0, 0.18, 58)))),
    ("GoldBar", bars.ingots, ("gold", 58, ((0, -0.4, -0.25, 0), (0, 0.4, -0.25, 0), (0, 0, 0.19, 0)))),
    ("BronzeBar", bars.torque, ("bronze",)),
    ("SteelBar", bars.girder, ("steel",)),
    ("PlatinumBar", bars.pucks, ("platinum", "black_iron")),
    ("TitaniumBar", bars.crossed, ("titanium",)),
    ("IridiumBar", bars.slices, ("iridium", "iridium_sea", "iridium_sun")),
    ("PaladiumBar", bars.comb, ("palladium", "pale_rock")),
    ("OsmiumBar", bars.weight, ("osmium", "steel")),
    ("RhodiumBar", bars.twist, ("rhodium", "gold")),
    ("InertonBar", bars.capped, ("pitch", "bone")),
    ("QuadiumBar", bars.domino, ("dice", "bone")),
    ("ScrithBar", bars.spindle, ("thorn", "bronze")),
    ("UruBar", bars.horned, ("ember_crust", "ember")),
    ("VibraniumBar", bars.lattice, ("frost",)),
    ("AetherBar", bars.floating, ("violet", "marrow")),
])

ITEMS = _numbered("pro", 42, [
    ("CopperWire", parts_tools.wire, ("copper", "wood")),
    ("IronNail", parts_tools.nails, ("iron",)),
    ("Battery", power.jar, ("clay", "copper")),
    ("Hammer", parts_tools.hammer, ("steel", "wood")),
    ("Glass", scouting.window, ("glass", "wood")),
    ("Circuit", parts_tools.circuit, ("slate", "gold", "ruby")),
    ("Lense", scouting.magnifier, ("glass", "brass")),
    ("Laser", parts_tools.knife, ("spark", "steel")),
    ("BasicComputer", machines.counting_box, ("wood", "red", "yellow", "blue")),
    ("SolarPanel", power.sun_tray, ("night", "wood")),
    ("LaserTorch", parts_tools.light_torch, ("portal", "iron")),
    ("AdvancedBattery", power.big_jar, ("night", "copper")),
    ("ThermalScanner", scouting.goggles, ("fire", "brass")),
    ("AdvancedComputer", machines.thinking_box, ("wood", "brass")),
    ("NavigationModule", machines.way_finder, ("brass", "red")),
    ("PlasmaTorch", parts_tools.star_torch, ("plasma", "brass")),
    ("RadioTower", scouting.shouting_mast, ("brass", "wood")),
    ("Telescope", scouting.telescope, ("brass", "leather")),
    ("SatelliteDish", scouting.sky_bowl, ("copper", "black_iron")),
    ("Motor", parts_tools.motor, ("green", "copper", "steel")),
    ("Accumulator", power.barrel, ("dark_wood", "copper")),
    ("NuclearCapsule", parts_tools.capsule, ("acid", "black_iron")),
    ("WindTurbine", power.wind_catcher, ("linen", "wood")),
    ("SpaceProbe", scouting.far_scout, ("platinum", "night")),
    ("NuclearReactor", power.stove, ("acid", "black_iron")),
    ("Collider", parts_tools.smasher, ("steel", "copper")),
    ("GravityChamber", machines.heavy_room, ("titanium", "plasma")),
    ("Robot", machines.iron_helper, ("steel", "copper")),
    ("FusionCapsule", parts_tools.sun_capsule, ("fire", "gold")),
    ("Teleporter", machines.elsewhere_door, ("rock", "portal")),
    ("FusionReactor", power.sun_stove, ("black_iron", "brass")),
    ("SubspaceRelay", scouting.whisper_relay, ("dark_rock", "brass")),
])

DESERT = (_numbered("ore", 74, [
    ("DesertOre1", ores.drop, ("amber", "ink")),
    ("DesertOre2", ores.veined, ("turquoise", "dark_leather")),
]) + _numbered("ref", 76, [
    ("DesertBar1", bars.brick, ("amber", "red_rock")),
    ("DesertBar2", bars.banded, ("turquoise", "dark_leather")),
]) + _numbered("pro", 78, [
    ("DesertItem1", desert.jug, ("clay", "blue")),
    ("DesertItem2", desert.sun_hat, ("sand", "cloth")),
    ("DesertItem3", desert.sledge, ("dark_wood", "turquoise")),
    ("DesertItem4", desert.lamp, ("amber", "black_iron")),
    ("DesertItem5", desert.shade, ("cloth", "linen")),
    ("DesertItem6", desert.wind_tower, ("sand", "dark_wood")),
]))

CURRENCIES = icons("tex.currency.", (
    ("Coins", currencies.coins, ("gold",)),
    ("Premium", currencies.gems, ("verdigris",)),
    ("Prestige", currencies.experience, ("purple", "gold")),
    ("AdToken", currencies.beacon_token, ("bronze",)),
    ("ValorToken", currencies.valor, ("red", "gold", "tusks")),
    ("ValorTokenEvent", currencies.valor, ("turquoise", "gold", "sun")),
    ("ValorPerMinutes", currencies.valor_drum, ("red", "linen")),
    ("OrcBooster", currencies.mine_booster, ("steel", "wood")),
    ("TimeBooster", currencies.time_booster, ("wood", "gold")),
    ("RefineryBooster", currencies.refinery_booster, ("black_iron", "fire")),
    ("ProductionBooster", currencies.workshop_booster, ("iron", "wood")),
    ("CoinsBooster", currencies.coin_booster, ("leather", "gold")),
    ("VictoryPoint", currencies.points, ("gold", "bone")),
    ("SpinToken", currencies.spin_token, ("gold", "red", "linen", "blue", "linen")),
    ("ScienceToken", currencies.know_how, ("brass", "spark")),
    ("PerkToken", currencies.perk_crystal, ("orchid", "gold")),
    ("SkillToken", currencies.lore, ("linen", "dark_wood")),
    ("SeasonPassToken", currencies.season_token, ("yellow", "purple")),
))

ICONS = ORES + BARS + ITEMS + DESERT + CURRENCIES

"""Plans of the Bonfire and traditions of the tribe.

Plans and traditions that raise a number or allow something are named after what they do, as the game data
spells it; plans that open mines or raise buildings have an image key of their own.
"""
import re

from emblems import cheaper, dearer, faster, longer, lucky, more, pips, stronger
from icon import Icon, icons
from tables import goods
from things import digging, ores, parts_tools, plans, runes
from things.bars import ingots
from things.currencies import points, valor_drum
from things.plans import improved

ONE_BAR = ("gold", 30, ((0, 0, 0, 0),))
PIPS = {"at": (0, -1.3, -0.95)}

BONUSES = icons("tex.SkillTreeSVGtoPNG.", [
    ("IdleTime", improved(plans.moon, longer), ("spark",)),
    ("MineUnlock", improved(plans.sign_post, cheaper), ("wood",)),
    ("MineUpgrade", improved(plans.supports, cheaper), ("wood", "rock")),
    ("MineRate", improved(plans.blow, faster), ("steel", "wood", "rock")),
    ("MineSpeed", plans.boot, ("leather", "brass")),
    ("MineCargo", improved(plans.basket, more), ("rope", "copper")),
    ("OreValue", improved(ores.knobs, dearer), ("copper", "rock", "patina")),
    ("BarValue", improved(ingots, dearer), ONE_BAR),
    ("ItemValue", improved(parts_tools.hammer, dearer), ("steel", "wood")),
    ("SmeltSpeed", improved(plans.bellows, faster), ("cloth", "wood")),
    ("SmeltDiscount", improved(plans.crucible, cheaper), ("black_iron", "fire")),
    ("SmeltDoubleChance", improved(plans.twin_bars, lucky), ("gold",)),
    ("SmeltSlotValue", improved(plans.furnace, cheaper), ("rock",)),
    ("CraftSpeed", improved(plans.workbench, faster), ("wood", "iron")),
    ("CraftDiscount", improved(parts_tools.nails, cheaper), ("iron",)),
    ("CraftDoubleChance", improved(plans.twin_hammers, lucky), ("steel", "wood")),
    ("CraftSlotValue", improved(plans.workbench, cheaper), ("wood", "iron")),
    ("ProductionSlotPrice", improved(plans.shelves, cheaper), ("wood", "copper", "steel", "gold", "red",
                                                               "blue")),
    ("VictoryPoints", improved(points, more), ("gold", "bone")),
    ("Managers", improved(plans.helmet, more), ("steel", "bone")),
    ("ManagerUpgrade", improved(plans.helmet, cheaper), ("steel", "bone")),
    ("EXP", improved(plans.badge, more), ("purple", "gold")),
    ("Runes", improved(runes.rune, more), ("rock", "portal", "pick")),
    ("RunesUpgrade", improved(runes.rune, cheaper), ("rock", "portal", "pick")),
    ("MineBoostDuration", improved(plans.horn, longer), ("bone", "copper")),
    ("SmeltBoostDuration", improved(plans.oil_fire, longer), ("clay",)),
    ("CraftBoostDuration", improved(plans.tea, longer), ("clay", "leather")),
    ("MineBoostStrength", improved(plans.horn, stronger), ("bone", "copper")),
    ("SmeltBoostStrength", improved(plans.oil_fire, stronger), ("clay",)),
    ("CraftBoostStrength", improved(plans.tea, stronger), ("clay", "leather")),
    ("ActiveMineBoostCount", improved(plans.horn, more), ("bone", "copper")),
    ("OreOrbBonus", plans.orbs, ("portal", (0, 0, 1.0))),
    ("OreOrbTrippleChance", plans.orbs, ("portal", (0, 0.5, 0.72), (-0.72, -0.5, 0.62), (0.72, -0.5, 0.62))),
    ("ValorCap", improved(valor_drum, more), ("red", "linen")),
    ("ValorGen", improved(valor_drum, faster), ("red", "linen")),
    ("Shrine", plans.shrine, ("rock", "portal")),
    ("Autosell", plans.self_seller, ("wood", "brass")),
    ("Boosters", plans.arrow_heads, ("green",)),
    ("MarketInsight", plans.gossip, ("brass", "glass")),
    ("MarketAccelerator", plans.market_bell, ("brass", "wood")),
    *((f"MarketBetterChances{i}", improved(plans.scales, pips, count=i, **PIPS), ("brass", "copper", i))
      for i in (1, 2, 3)),
    *((f"MarketMoreBonuses{i}", plans.stall, (i, "cloth", "linen")) for i in (1, 2, 3)),
    ("ShowOreStockInreaseIcon", plans.slate, ("slate", "white")),
    ("BeaconReset", plans.second_thoughts, ("bronze",)),
])

# Sets of mines, each named after the best ore that it opens.
MINES = [Icon("tex.skill.mine" + re.split(r"\d+", ore.key)[-1], plans.mine_of(ore.family), ore.paints,
              ore.seed) for ore in goods.ORES]

PLANS = icons("tex.skill.", [
    ("skillGH", plans.great_hall, ("cloth", "wood")),
    ("pick", digging.pick, ("steel", "wood")),
    ("boostMine", improved(plans.supports, more), ("wood", "rock")),
    ("replaceOre", plans.swap, ("copper", "gold")),
    ("removeOre", plans.sieve, ("wood", "iron")),
])

ICONS = BONUSES + MINES + PLANS

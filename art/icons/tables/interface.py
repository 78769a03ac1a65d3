"""The pictures of the interface itself."""
from icon import icons
from things import plans, signs

SIGNS = icons("tex.ui.", [
    ("close", signs.strokes, ("bone", [(-0.75, -0.75), (0.75, 0.75)], [(-0.75, 0.75), (0.75, -0.75)]), 1,
     0.86),
    ("check", signs.strokes, ("green", [(-0.85, -0.05), (-0.25, -0.65), (0.85, 0.65)])),
    ("plus", signs.strokes, ("bone", [(-0.8, 0), (0.8, 0)], [(0, -0.8), (0, 0.8)]), 1, 0.86),
    ("left", signs.strokes, ("bone", [(0.42, 0.85), (-0.42, 0), (0.42, -0.85)]), 1, 0.86),
    ("right", signs.strokes, ("bone", [(-0.42, 0.85), (0.42, 0), (-0.42, -0.85)]), 1, 0.86),
    ("up", signs.strokes, ("bone", [(-0.85, -0.42), (0, 0.42), (0.85, -0.42)]), 1, 0.86),
    ("down", signs.strokes, ("bone", [(-0.85, 0.42), (0, -0.42), (0.85, 0.42)]), 1, 0.86),
    ("menu", signs.strokes, ("bone", *([(-0.8, z), (0.8, z)] for z in (-0.6, 0, 0.6))), 1, 0.86),
    ("playBadge", signs.play, ("bone", "purple")),
    ("film", signs.film, ("bone",)),
    ("noAds", signs.no_ads, ("bone", "red")),
    ("again", signs.again, ("bone",)),
    ("clock", signs.clock, ("brass", "linen")),
    ("gear", signs.gear, ("aluminum", "black_iron")),
    ("lock", signs.lock, ("copper", "steel")),
    ("pointer", signs.hand, ("orc", "leather")),
    ("sound", signs.speaker, ("bone",)),
    ("music", signs.note, ("bone",)),
    ("language", signs.globe, ("blue", "green")),
    ("chat", signs.speech, ("linen", "dark_wood")),
    ("agreement", signs.contract, ("linen", "bone", "green")),
    ("cloud", signs.cloud, ("white", "blue")),
])

RANKS = icons("tex.ui.", [
    ("star", signs.one_star, ("gold", "bronze")),
    ("starSilver", signs.one_star, ("frost", "titanium", 1)),
    ("starRuby", signs.one_star, ("orchid", "purple", 2)),
    ("starEmpty", signs.one_star, ("dark_rock", "ink")),
    ("medalGold", signs.medal, ("gold", "red", 8)),
    ("medalSilver", signs.medal, ("aluminum", "blue", 6)),
    ("medalBronze", signs.medal, ("copper", "green", 0)),
    ("cards", signs.cards, ("wood", "linen")),
    ("perkCommon", signs.perk, ("smoky_quartz", 6, 0)),
    ("perkRare", signs.perk, ("osmium_gem", 5, 1)),
    ("perkEpic", signs.perk, ("violet", 5, 2)),
    ("perkLegendary", signs.perk, ("amber", 6, 3)),
    ("perkMythic", signs.perk, ("ruby", 6, 4)),
    ("perkDivine", signs.perk, ("frost", 6, 6)),
    ("priceUp1", signs.arrow_up, ("green",), 1, 0.8),
])

PLACES = icons("tex.ui.", [
    ("depot", signs.depot, ("wood", "copper", "gold", "aluminum")),
    ("refinery", signs.smelter, ("rock", "fire")),
    ("workshop", signs.anvil, ("iron", "dark_wood")),
    ("orders", signs.orders, ("wood", "linen")),
    ("relics", signs.shelf_of_relics, ("wood",)),
    ("skills", signs.skill_board, ("spark", "green", "bone")),
    ("tribe", signs.tribe, ("bone", "copper")),
    ("shop", signs.market, ("cloth", "linen")),
    ("gift", signs.gift, ("purple", "yellow")),
    ("boarBank", signs.boar_bank, ("clay", "gold")),
    ("chiefs", plans.helmet, ("steel", "bone")),
    ("boostMine", plans.horn, ("bone", "copper")),
    ("boostRefinery", plans.oil_fire, ("clay",)),
    ("boostWorkshop", plans.tea, ("clay", "leather")),
    ("season", signs.season_flag, ("purple", "gold")),
    ("tournament", signs.tournament, ("steel", "wood")),
    ("eventRocks", signs.event_rocks, ("red_rock", "cloth")),
    ("eventCliffs", signs.event_cliffs, ("rock", "green")),
    ("eventDesert", signs.event_desert, ("sand", "spark")),
])

ICONS = SIGNS + RANKS + PLACES

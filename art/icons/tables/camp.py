"""Rune stones, buildings, chests and packs of gems."""
from icon import icons
from things import camp, runes, treasure

RUNES = icons("tex.relics.", [
    (room, runes.rune, ("rock", light, sign), seed) for seed, (room, sign, light) in enumerate((
        ("Engineering", "pick", "spark"),
        ("Forge", "fire", "fire"),
        ("Aeronautical", "drum", "beam"),
        ("Astronomy", "purse", "spark"),
        ("Packaging", "basket", "spark"),
        ("Workshop", "hammer", "portal"),
        ("Laboratory", "chalk", "acid"),
        ("Robotics", "jar", "beam"),
        ("Lounge", "farewell", "plasma"),
        ("BackupGenerator", "moon", "plasma"),
        ("Terrarium", "barrel", "beam"),
        ("Underforge", "ash", "fire"),
        ("Dorm", "needle", "portal"),
        ("Sales", "scale", "acid"),
        ("Classroom", "voice", "plasma"),
        ("Marketing", "stall", "acid"),
        ("PlanetRelations", "way", "plasma"),
    ), 1)
])

BUILDINGS = icons("tex.buildings.building", [
    ("NoAds", camp.quiet_den, ("moss", "wood")),
    ("Tower", camp.building, ("tower", 20)),
    ("Altar", camp.building, ("altar", 0, 1.2)),
    ("Throne", camp.building, ("throne", 0, 1.45)),
    ("Merchant", camp.building, ("tradeHall", 0, 1.25)),
    ("Barracks", camp.building, ("barracks", 16, 1.4)),
    ("Cauldron", camp.building, ("cauldron",)),
    ("MinerStatue", camp.building, ("minerStatue",)),
    ("RedRockMiner", camp.hired_miner, ()),
]) + icons("tex.skill.build", [
    ("Storage", camp.building, ("storage", 0, 1.5)),
    ("Refinery", camp.building, ("refinery", 0, 1.2)),
    ("Constructor", camp.building, ("constructor", 0, 1.2)),
    ("Beacon", camp.building, ("beacon",)),
])

TREASURE = icons("tex.", [
    ("lootbox0", treasure.chest, ("wood", "iron", 0)),
    ("lootbox1", treasure.chest, ("dark_wood", "copper", 1)),
    ("lootbox2", treasure.chest, ("purple", "gold", 2)),
    ("shopItem1", treasure.few_gems, ("verdigris",)),
    ("shopItem2", treasure.gem_pouch, ("verdigris", "leather")),
    ("shopItem3", treasure.gem_bowl, ("verdigris", "copper")),
    ("shopItem4", treasure.gem_crate, ("verdigris", "wood")),
    ("shopItem5", treasure.gem_chest, ("verdigris", "dark_wood", "gold")),
    ("shopItem6", treasure.gem_cart, ("verdigris", "wood", "black_iron")),
])

ICONS = RUNES + BUILDINGS + TREASURE

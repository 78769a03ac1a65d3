"""Colours that orcs, camp and ore have in common. Models name them; nobody writes numbers into a model."""

MATERIALS = {
    "wood": "#95684A", "woodDark": "#69473A", "woodLight": "#BC8C60", "bone": "#F3E4C2",
    "copper": "#E07A3C", "copperDark": "#A04A32", "iron": "#5B6174", "ironDark": "#3B3F52",
    "steel": "#7C838C", "steelDark": "#4B5058", "gold": "#F0B63C", "stone": "#9C94A0", "stoneDark": "#736C80",
    "plaster": "#DDBE92", "dark": "#231A26", "glow": "#FFB545", "ember": "#FF7426", "rune": "#7FE3E0",
}
ORES = {  # heaps, veins, plates over the mouths and porters' loads; close to the icons
    "Copper": "#E0733A", "Iron": "#5A4A4E", "Lead": "#566A94", "Silica": "#F4DFA6", "Aluminum": "#C4DCEC",
    "Silver": "#F1F5FB", "Gold": "#FFBF26", "Diamond": "#8FE6FF", "Platinum": "#F0E6D2", "Titanium": "#5B6FB4",
    "Iridium": "#F09AC0", "Paladium": "#DCB596", "Osmium": "#3D7BFF", "Rhodium": "#E8567C", "Ineton": "#3A2C48",
    "Quadium": "#C8322E", "Scrith": "#3FA845", "Uru": "#E2501E", "Vibranium": "#A8EFE6", "Aether": "#7B4FD0",
    "DesertOre1": "#FF9D1E", "DesertOre2": "#2FB9B4",
}
SHINING = ("glow", "ember", "rune")    # give light of their own


def linear(colour):
    """"#RRGGBB" to the linear numbers that shaders take."""
    channels = (int(colour[i:i + 2], 16) / 255 for i in (1, 3, 5))
    return tuple(c / 12.92 if c <= 0.04045 else ((c + 0.055) / 1.055) ** 2.4 for c in channels)

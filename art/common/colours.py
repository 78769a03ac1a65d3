"""Colours that orcs, camp and ore have in common. Models name them; nobody writes numbers into a model."""
import re

from .blender import ASSETS

MATERIALS = {
    "wood": "#95684A", "woodDark": "#69473A", "woodLight": "#BC8C60", "bone": "#F3E4C2",
    "copper": "#E07A3C", "copperDark": "#A04A32", "iron": "#5B6174", "ironDark": "#3B3F52",
    "steel": "#7C838C", "steelDark": "#4B5058", "gold": "#F0B63C", "stone": "#9C94A0", "stoneDark": "#736C80",
    "plaster": "#DDBE92", "dark": "#231A26", "glow": "#FFB545", "ember": "#FF7426", "rune": "#7FE3E0",
}

# Heaps, veins, plates over the mouths and porters' loads have the colours that the game's materials give the ores.
ORES = dict(re.findall(r'"ore\.(\w+)": *\{"color": "(#\w{6})"', (ASSETS / "materials.json").read_text()))
SHINING = ("glow", "ember", "rune")    # give light of their own


def linear(colour):
    """"#RRGGBB" to the linear numbers that shaders take."""
    channels = (int(colour[i:i + 2], 16) / 255 for i in (1, 3, 5))
    return tuple(c / 12.92 if c <= 0.04045 else ((c + 0.055) / 1.055) ** 2.4 for c in channels)

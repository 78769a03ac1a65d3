"""The colours an orc is drawn in: every face names a swatch, a palette gives the swatch its colour."""
from common.colours import MATERIALS

BASE = {
    **MATERIALS,
    "lip": "#6B5A3A", "eye": "#FFD766", "pupil": "#1B1214", "glint": "#FFFFFF", "mouth": "#4A1A20",
    "tusk": "#F3E6C4", "nail": "#CDBB8C", "hair": "#2C2226", "brow": "#3A2A22",
    "cloth": "#B8442F", "clothDark": "#7C2B24", "shirt": "#D9C39A", "trousers": "#5B4636",
    "leather": "#8A5530", "leatherDark": "#4E3121", "strap": "#6B3F25", "fur": "#B59468", "rope": "#D6B676",
    "flame": "#FFC64A", "paint": "#E8E0D0", "gem": "#3FB7B0", "inside": "#2A1B15",
    "edge": "#F2F7FF", "edgeDark": "#C3CEDC",
}
SKINS = {  # skin, light parts, dark parts
    "moss": ("#84A046", "#A9BD66", "#5A7534"),
    "fern": ("#6B9A54", "#90B571", "#48703A"),
    "olive": ("#97994A", "#B5B467", "#6C6D33"),
    "pine": ("#55907A", "#7CB09A", "#3A6A5A"),
    "clay": ("#B57F4E", "#CF9F6C", "#845835"),
    "ash": ("#8E9A8A", "#AEB7A5", "#667066"),
    "slate": ("#65899A", "#87A8B5", "#476373"),
    "plum": ("#8B6F8E", "#A88DA8", "#655068"),
    "lime": ("#A6B950", "#C5D272", "#788A38"),
}


def palette(skin="moss", **colours):
    """The base colours with a skin, and single swatches changed by name."""
    return {**BASE, **dict(zip(("skin", "skinLight", "skinDark"), SKINS[skin])), **colours}

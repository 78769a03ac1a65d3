"""The three looks of the land. Models name colours; a look says what a name means there."""
from common.colours import MATERIALS, ORES

LOOKS_IN_ORDER = ("green", "desert", "cliffs")
OWN = {
    "hide": ("#A9553E", "#3B7890", "#46588A"),
    "hideLight": ("#CC7E54", "#5D9DAE", "#6A80B0"),
    "cloth": ("#3F8F8C", "#A8503E", "#3F8F8C"),
    "clothLight": ("#63B3A6", "#CC7E54", "#63B3A6"),
    "grass": ("#6B965A", "#C79A66", "#96706C"),
    "grassFar": ("#477B62", "#B2805A", "#76566A"),
    "worn": ("#90A363", "#D2A873", "#AC8478"),
    "path": ("#CDB88C", "#E2CFA0", "#D8BC98"),
    "pathRim": ("#A98E64", "#C49A6C", "#A88472"),
    "bank": ("#9A7458", "#A8684E", "#84443E"),
    "bankDark": ("#6E5450", "#7E4C46", "#5C3040"),
    "deep": ("#3D8794", "#2A8388", "#2A1C34"),
    "shallow": ("#62ABA6", "#5DB0A2", "#3A2440"),
    "rock": ("#8F899C", "#94686A", "#A24A3C"),
    "rockDark": ("#6E6880", "#74525E", "#743640"),
    "rockTop": ("#76A05C", "#BC8C6E", "#C46A4A"),
    "rockWarm": ("#A79CA2", "#AA7A70", "#B4583F"),
    "needle": ("#3F7B5F", "#4F8468", "#4A7478"),
    "needleLight": ("#5C9A68", "#74A06C", "#6A9A90"),
    "leaf": ("#8FAE46", "#8E9A58", "#C9A04C"),
    "leafWarm": ("#DE9A3E", "#C09A4A", "#DDAA48"),
    "trunk": ("#6D4B40", "#7E584A", "#4E3A42"),
    "tuft": ("#A6BD5E", "#B9AE62", "#D2A060"),
}
LOOKS = {look: {**MATERIALS, **ORES, **{name: colours[column] for name, colours in OWN.items()}}
         for column, look in enumerate(LOOKS_IN_ORDER)}
DEPTH = {"green": 2.6, "desert": 2.6, "cliffs": 17}    # of the water below the camp, or of the chasm

"""The looks of the land. Models name colours; a look says what a name means there."""
from common.colours import MATERIALS, ORES

LOOKS_IN_ORDER = ("green", "desert", "rocks", "cliffs")
OWN = {
    "hide": ("#A9553E", "#3B7890", "#3F6E9A", "#46588A"),
    "hideLight": ("#CC7E54", "#5D9DAE", "#5F93B8", "#6A80B0"),
    "cloth": ("#3F8F8C", "#A8503E", "#3F8F8C", "#3F8F8C"),
    "clothLight": ("#63B3A6", "#CC7E54", "#63B3A6", "#63B3A6"),
    "grass": ("#6B965A", "#C79A66", "#AE8C78", "#96706C"),
    "grassFar": ("#477B62", "#B2805A", "#92695E", "#76566A"),
    "worn": ("#90A363", "#D2A873", "#BE9E84", "#AC8478"),
    "path": ("#CDB88C", "#E2CFA0", "#D8C6A8", "#D8BC98"),
    "pathRim": ("#A98E64", "#C49A6C", "#B89C80", "#A88472"),
    "bank": ("#9A7458", "#A8684E", "#A2583E", "#84443E"),
    "bankDark": ("#6E5450", "#7E4C46", "#74403A", "#5C3040"),
    "deep": ("#3D8794", "#2A8388", "#AF967A", "#2A1C34"),
    "shallow": ("#62ABA6", "#5DB0A2", "#C2AB8C", "#3A2440"),
    "foam": ("#A6D6CB", "#A0D3C2", "#D8C6A8", "#D8BC98"),
    "rock": ("#8F899C", "#94686A", "#AC4C38", "#A24A3C"),
    "rockDark": ("#6E6880", "#74525E", "#7C3A38", "#743640"),
    "rockTop": ("#76A05C", "#BC8C6E", "#C86E48", "#C46A4A"),
    "rockWarm": ("#A79CA2", "#AA7A70", "#BE6044", "#B4583F"),
    "needle": ("#3F7B5F", "#4F8468", "#6A8A60", "#4A7478"),
    "needleLight": ("#5C9A68", "#74A06C", "#8CA86C", "#6A9A90"),
    "leaf": ("#8FAE46", "#8E9A58", "#A6A052", "#C9A04C"),
    "leafWarm": ("#DE9A3E", "#C09A4A", "#D0903E", "#DDAA48"),
    "trunk": ("#6D4B40", "#7E584A", "#6A4A3E", "#4E3A42"),
    "tuft": ("#A6BD5E", "#B9AE62", "#C0A878", "#D2A060"),
}
LOOKS = {look: {**MATERIALS, **ORES, **{name: colours[column] for name, colours in OWN.items()}}
         for column, look in enumerate(LOOKS_IN_ORDER)}

# Of the water below the camp, the dry river, the chasm.
DEPTH = {"green": 2.6, "desert": 2.6, "rocks": 3.4, "cliffs": 17}

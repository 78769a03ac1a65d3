"""The orcs of the map, and which clips each of them has. The first clip of a file plays by default."""
from .figure import Orc
from .head import Face
from .skeleton import Build

MINER = Orc(Build(arms=1.02), Face(capped_tusk="L", frown=0.5), "moss",
            {"shirt": "#C2502F", "trousers": "#4E4238"}, "singlet", gear=("belt", "bracers", "pick"),
            headwear=("miner_helmet",))
PORTER = Orc(Build(girth=1.08, belly=0.6, legs=1.02), Face(frown=-0.1, ears=1.15), "olive",
             {"cloth": "#2F8C88", "clothDark": "#1F615F", "trousers": "#6B5136", "shirt": "#E6D6AE"},
             "singlet", gear=("belt", "pack_straps", "basket"), headwear=("bandana",))
COOK = Orc(Build(belly=1.0, girth=1.12, legs=0.92), Face(frown=-0.4, nose=1.25), "fern",
           {"shirt": "#D9C39A"}, "singlet", headwear=("straw_hat",))
STOKER = Orc(Build(shoulders=1.12, belly=0.1), Face(frown=0.7, broken_tusk="R", capped_tusk="L"), "clay",
             {"cloth": "#8E3B46", "clothDark": "#5F2630"}, gear=("belt", "kilt", "shoulder_pad"),
             headwear=("topknot",))
SMITH = Orc(Build(arms=1.05, girth=1.1, belly=0.4), Face(frown=0.2, capped_tusk="R"), "olive",
            {"shirt": "#4E5B66", "leather": "#7A4A2C"}, "shirt", gear=("apron", "bracers"), headwear=("goggles",))
GRANNY = Orc(Build(size=0.88, belly=0.8, shoulders=0.9), Face(jaw=0.8, tusks=0.8, eyes=1.1, frown=-0.2, brow="brow"),
             "moss", {"shirt": "#8E4B5A", "hair": "#E4DFD2", "brow": "#D2CCBC", "cloth": "#D59B2D",
                      "clothDark": "#9A6B1C"}, "shirt", gear=("kilt", "scarf"), headwear=("bun",))
PUP = Orc(Build(size=0.72, head=1.3, hands=1.1, belly=0.2), Face(tusks=0.6, eyes=1.25, ears=1.25, frown=-0.5), "fern",
          {"shirt": "#E6D6AE", "cloth": "#B8442F", "clothDark": "#7C2B24"}, "singlet", headwear=("flat_cap",))
NOMAD = Orc(Build(girth=0.95, belly=0.1), Face(raised_brow=1, capped_tusk="L"), "clay",
            {"shirt": "#E8D9B0", "cloth": "#2F8C88", "clothDark": "#1F615F"}, "coat", gear=("belt", "scarf"),
            headwear=("hood",))
CLIMBER = Orc(Build(shoulders=1.1, girth=1.08), Face(frown=0.4, jaw=1.1), "olive",
              {"shirt": "#5F7C8C", "cloth": "#B8442F", "clothDark": "#7C2B24"}, "vest", gear=("belt", "fur_collar"),
              headwear=("fur_hat",))
# For advertisements only
HERO = Orc(Build(size=1.12, shoulders=1.22, girth=1.08, arms=1.05, belly=0.05),
           Face(frown=0.5, jaw=1.1, tusks=1.2, capped_tusk="L"), "moss",
           {"cloth": "#B8442F", "clothDark": "#7C2B24", "leather": "#7A4A2C"},
           gear=("belt", "kilt", "shoulder_pad", "bracers"), headwear=("horned_helmet",))
MISER = Orc(Build(size=1.08, belly=1.0, girth=1.2, legs=0.9),
            Face(frown=-0.1, nose=1.2, raised_brow=1, capped_tusk="R"), "clay",
            {"cloth": "#6E4A8E", "clothDark": "#48305F", "shirt": "#F0B63C"}, "coat", gear=("belt", "coat_collar"),
            headwear=("top_hat",))

MINING = ("Mining",)
CARRYING = ("Walk", "WalkLoaded", "Idle", "IdleLoaded")
IDLING = ("Idle01", "Idle1", "Idle2", "Victory1", "Victory2", "Victory3", "Victory4", "Victory5", "Walk")

CAST = {
    "miner": (MINER, MINING),
    "porter": (PORTER, CARRYING),
    "cook": (COOK, IDLING),
    "stoker": (STOKER, IDLING),
    "smith": (SMITH, IDLING),
    "granny": (GRANNY, IDLING),
    "pup": (PUP, IDLING),
    "nomad": (NOMAD, IDLING),        # for the desert
    "climber": (CLIMBER, IDLING),    # for the cliffs
    "digger": (MINER, ("Idle", "Walk", "Mining")),    # a miner who also walks
    "hero": (HERO, ("Idle", "Walk", "IdleLoaded", "WalkLoaded", "Mining")),
    "miser": (MISER, ("Idle", "Walk", "IdleLoaded", "WalkLoaded")),
}
NEVER_FAR = {"digger", "hero", "miser"}    # videos see them from near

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

MINING = ("Mining",)
CARRYING = ("Walk", "WalkLoaded", "Idle", "IdleLoaded")
IDLING = ("Idle01", "Idle1", "Idle2", "Victory1", "Victory2", "Victory3", "Victory4", "Victory5", "Walk")

CAST = {
    "miner": (MINER, MINING),
    "porter": (PORTER, CARRYING),
    "cook": (COOK, IDLING),
    "stoker": (STOKER, IDLING),
}

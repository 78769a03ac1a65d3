"""One orc from its description: everything drawn, and where its sockets are."""
from dataclasses import dataclass, field

from . import body, gear, hair, hats  # noqa: F401  hair and hats only fill the registry of headwear
from .head import Face, draw_head, head_placement
from .headwear import draw_headwear
from .skeleton import Build
from .sketch import Sketch

FRONT = 9  # column of the torso faces in front; rows run from the hips (0) to the neck (5)


def singlet(row, column):
    return "shirt" if row < 3 or row < 5 and column != FRONT else "skin"


def vest(row, column):
    return "leather" if row < 5 and column != FRONT else "skin"


def coat(row, column):
    return "skin" if row == 5 else "shirt" if column == FRONT else "cloth"


TOPS = {  # torso swatches by face, sleeves
    "bare": (lambda row, column: "skin", "skin"),
    "singlet": (singlet, "skin"),
    "vest": (vest, "skin"),
    "shirt": (lambda row, column: "shirt" if row < 5 else "skin", "shirt"),
    "coat": (coat, "cloth"),
}


@dataclass
class Orc:
    """Everything that makes one orc different from the next."""
    build: Build = field(default_factory=Build)
    face: Face = field(default_factory=Face)
    skin: str = "moss"
    colours: dict = field(default_factory=dict)  # swatch -> "#RRGGBB"
    top: str = "bare"
    gear: tuple = ("belt",)
    headwear: tuple = ()


def sketch_orc(orc, rest, light=False):
    sketch, build = Sketch(light), orc.build
    torso, sleeve = TOPS[orc.top]
    body.draw_torso(sketch, build, rest, lambda row, column: torso(row, column) if row else "trousers")
    for side in "LR":
        body.draw_arm(sketch, build, rest, side, sleeve)
        body.draw_hand(sketch, build, rest, side)
        body.draw_leg(sketch, build, rest, side)
        body.draw_boot(sketch, build, rest, side)
    draw_head(sketch, build, rest, orc.face)
    for piece in orc.gear:
        gear.GEAR[piece](sketch, build, rest)
    draw_headwear(sketch, head_placement(build, rest), orc.headwear)
    return sketch


def sockets(orc, rest):
    """Name -> (bone, place): where the game hangs things or throws sparks."""
    found = {}
    if "pick" in orc.gear:
        found["axeEdge"] = ("handR", gear.pick_space(orc.build, rest) @ gear.PICK_TIP)
    if "basket" in orc.gear:
        found["cargo"] = ("chest", gear.basket_place(orc.build, rest)[1])
    return found

"""Backdrops for screens with a scene of their own, built from the camp's parts.

A set faces its camera, which stands low, so there is a horizon: hills, woods and fog close the view. Places are (x, y)
with y away from the camera.
"""
from dataclasses import dataclass, field
from math import cos, pi, sin

import nature
import props
import worldmap
from buildings import building, gear, tent
from shapes import Shape, chance, polygon, spread
from terrain import Ground, curve


@dataclass
class Set:
    still: Shape
    look: object                        # a name, or shares of looks by place (see model.py)
    camera: dict                        # at (x, y, z), pitch, view: where it rests
    start: dict = None                  # where its flight begins
    fog: tuple = (95, 215)              # from, to: distance from the camera
    parts: dict = field(default_factory=dict)    # name -> (shape, x, y, z, turn): what the game moves or shows itself
    tiled: bool = False                 # too large to be drawn whole
    turn: float = 0                     # where the camera looks: 90 is along x
    marks: dict = field(default_factory=dict)    # name -> (x, y, z, turn): where orcs and widgets stand


def eye(x, y, z, pitch, view=36):
    return {"at": (x, y, z), "pitch": pitch, "view": view}


def towards(y, z, away, pitch, side=0.0):
    """A camera that has the point (0, y, z) in the middle of its picture."""
    a = pitch * pi / 180
    return eye(side, round(y - away * cos(a), 2), round(z + away * sin(a), 2), pitch)


def clearing(look, plots, ways=(), hills=13, near=24, seed=0):
    """Trodden ground in a ring of trees, with a wall of rock behind."""
    land = Ground([(curve(way), 2.6) for way in ways], plots, [(-110, -44), (0, -46), (110, -44)], -110, 110, 170)
    s = Shape().add(land.shape())
    s.add(nature.cliff([(-75, 52), (-42, 66), (-14, 74), (16, 72), (44, 64), (78, 50)], hills, seed, nature.RIDGE))
    tall, full, horizon = nature.PLANTS[look]
    taken = []
    for i in range(420):
        x, y = spread(-80, 80, i, seed, 1), spread(-8, 130, i, seed, 2)
        away = (x * x + y * y) ** 0.5
        if away < near or abs(x) < 9 and y < 30 or land.to_way(x, y) < 4 or 46 < y < 84 and abs(x) < 80:
            continue
        if any((x - a) ** 2 + (y - b) ** 2 < r * r for a, b, r in taken):
            continue
        if y > 84:
            s.add(horizon(i, far=True), x, y, turn=i * 47, size=spread(1.6, 2.4, i))
            taken.append((x, y, 10))
        else:
            tree = tall(i) if chance(i, 4) < 0.75 else full(i, "leafWarm" if chance(i, 6) < 0.4 else "leaf")
            s.add(tree, x, y, turn=spread(-40, 40, i), size=spread(1.0, 1.5, i, 5))
            taken.append((x, y, 6.5))
    return s


def dais(radius=7.0, colour="stone"):
    s = Shape().slab("stoneDark", polygon(0, 0, radius, 10), 0, 0.5, bevel=0.15, top=colour)
    return s.slab(colour, polygon(0, 0, radius * 0.78, 10), 0.5, 1.0, bevel=0.15)


def torches(s, places):
    for x, y in places:
        s.add(props.torch(), x, y, size=1.3)
    return s


def chiefs(look):
    """All chiefs round the fire, their long house behind."""
    s = clearing(look, [(0, 4, 8), (0, 22, 9)], [[(0, -40), (1, -20), (0, 4), (0, 20)]], seed=1)
    s.add(building("barracks"), 0, 21, size=1.35).add(building("bonfire"), 0, 3)
    for x, y, turn, colour in ((-13, 12, 32, "hideLight"), (13.5, 13, -30, "cloth"), (-19, 22, 24, "cloth"),
                               (20, 24, -20, "hideLight")):
        s.add(tent(colour), x, y, turn=turn, size=1.25)
    for x in (-7.5, 7.5):
        s.add(props.banner("hide", 7), x, 13)
    torches(s, [(-9.5, 1), (9.5, 1)])
    marks = {"orc1": (-5.5, 4.5, 0, 70), "orc2": (5.6, 4.2, 0, -70), "orc3": (-2.8, 8.4, 0, 20),
             "orc4": (3.2, 8.2, 0, -24)}
    return Set(s, look, towards(6, 1.5, 50, 15), towards(2, 1.5, 68, 22), marks=marks)


def promotion(look):
    """A dais between great horns: one chief steps up."""
    s = clearing(look, [(0, 6, 9)], [[(0, -40), (0, 0)]], seed=2).add(dais(), 0, 8)
    for side in (-1, 1):
        s.horn("bone", (side * 6.4, 9, 0), (side * 11.5, 9.6, 7), (side * 3.4, 9, 12.5), 2.2, bends=7)
        s.beam("copper", (side * 6.3, 9, 0), (side * 7.1, 9.1, 1.7), 2.6)
        s.add(props.banner("hide", 8), side * 10.5 - 1, 14)
    torches(s, [(-5.4, 2.2), (5.4, 2.2)])
    return Set(s, look, towards(8, 4, 44, 8), towards(8, 4, 62, 16), marks={"orc1": (0, 8, 1.0, 0)})


def shop(look):
    """The trade hall from the customer's side."""
    s = clearing(look, [(0, 12, 11)], [[(0, -40), (0, 6)]], seed=3).add(building("tradeHall"), 0, 13, size=1.5)
    for thing, x, y, turn in ((props.crate(), -8, 4, 15), (props.crate(2), -9.4, 6.4, -20),
                              (props.barrel(), 8.2, 4.6, 0), (props.barrel(), 10, 6, 0),
                              (props.cart("Gold"), 12.5, 2, 40), (props.heap("Copper", 1, 1.6, 1.3), -12, 3, 0)):
        s.add(thing, x, y, turn=turn, size=1.3)
    s.add(Shape().add(props.crate(3), size=1.2), -8.6, 4.8, 1.8, turn=40)
    for side in (-1, 1):
        s.add(props.banner("cloth", 8), side * 12 - 1, 12)
    torches(s, [(-6, 1.5), (6, 1.5)])
    return Set(s, look, towards(10, 3, 50, 13), marks={"orc1": (3.0, 5.4, 0, -10)})


def relics(look="green"):
    """The altar in a ring of standing stones with cold light in them."""
    s = clearing(look, [(0, 12, 13)], [[(0, -40), (0, 6)]], hills=18, seed=4).add(building("altar"), 0, 12, size=1.6)
    for i in range(9):
        a = pi * (0.04 + 0.115 * i)
        x, y, height = 15 * cos(a), 11 + 13 * sin(a), spread(6, 10, i)
        stone = Shape().block("stone", 0, 0, 2.6, 1.8, 0, height, taper=0.8, bevel=0.4)
        stone.block("rune", 0, -0.92, 0.6, 0.2, height * 0.4, height * 0.7)
        s.add(stone, x, y, turn=(a - pi / 2) * 180 / pi * 0.6)
    return Set(s, look, towards(12, 3, 56, 15))


def tournament(look="green"):
    """Three steps for the winners before the throne."""
    s = clearing(look, [(0, 12, 14)], [[(0, -40), (0, 6)]], seed=5).add(building("throne"), 0, 24, size=1.4)
    steps = (("gold", 0, 3.0, 1), ("iron", -4.6, 2.1, 2), ("copper", 4.6, 1.5, 3))
    for colour, x, height, _ in steps:
        s.block("stoneDark", x, 9, 4.4, 4.4, 0, height, bevel=0.2, top="stone")
        s.block(colour, x, 6.9, 3.2, 0.4, height * 0.25, height * 0.8, bevel=0.1)
    for side in (-1, 1):
        for k in range(3):
            s.add(props.banner(("hide", "cloth", "hideLight")[k], 8), side * (11 + 3 * k) - 1, 8 + 6 * k)
    torches(s, [(-8.5, 4), (8.5, 4)])
    marks = {f"orc{place}": (x, 9, height, 0) for _, x, height, place in steps}
    return Set(s, look, towards(12, 3, 52, 13), marks=marks)


def chest_room(look="green"):
    """Where chests fall from the sky."""
    s = clearing(look, [(0, 3, 9)], [[(0, -40), (0, 0)]], seed=6).add(dais(6.6), 0, 3)
    for side in (-1, 1):
        s.horn("bone", (side * 6.8, 6, 0), (side * 10, 6.4, 3.6), (side * 6.4, 6, 7.4), 1.5, bends=6)
        s.add(props.heap("Gold", side, 1.8, 1.4), side * 8.4, 1.2)
    torches(s, [(-5.2, -2.6), (5.2, -2.6), (-9.5, 9), (9.5, 9)])
    return Set(s, look, towards(3, 3.5, 34, 22), marks={"chest": (0, 3, 1.0, 0)})


SECTORS = ("clothLight", "rune", "gold", "clothLight", "hideLight", "gold", "clothLight", "hideLight", "gold", "rune",
           "hideLight", "gold")


def wheel(radius=7.0):
    """Lies flat. Turned clockwise by 30 degrees x k it brings sector k to the camera's side."""
    s = Shape().slab("copperDark", polygon(0, 0, radius + 0.5, 24), 0, 0.6, bevel=0.15, top="copper")
    for k, colour in enumerate(SECTORS):
        a, b = (pi * (k + half) / 6 - pi / 2 for half in (-0.5, 0.5))
        middle = (a + b) / 2
        colour = {"rune": "cloth"}.get(colour, colour)
        ring = [(radius * cos(t), radius * sin(t), 0.62) for t in (a, middle, b)]
        s.face(colour, (0, 0, 0.62), *ring, shade=1.0 if k % 2 else 0.86)
        s.drum("bone", radius * cos(a), radius * sin(a), 0.28, 0.6, 1.0, sides=5)
    s.drum("copper", 0, 0, 1.5, 0.6, 1.2, sides=10, bevel=0.2)
    return s.add(gear(1.0), 0, 0, 1.2).drum("gold", 0, 0, 0.7, 1.2, 1.7, sides=8, bevel=0.15)


def fortune(look):
    """The wheel of fortune on its stone, five orcs behind it."""
    s = clearing(look, [(0, 6, 14)], [[(0, -40), (0, -2)]], seed=7)
    s.slab("stoneDark", polygon(0, 4, 9.6, 12), 0, 1.0, bevel=0.2, top="stone")
    s.horn("bone", (0, -4.9, 1.0), (0, -6.4, 3.0), (0, -2.4, 2.3), 1.3, bends=5)    # the pointer
    s.beam("copper", (0, -5.0, 0.9), (0, -5.3, 1.7), 1.6)
    marks = {}
    for i, a in enumerate((158, 124, 90, 56, 22)):    # from the left to the right
        x, y = 10.8 * cos(a * pi / 180), 6.5 + 10.5 * sin(a * pi / 180)
        s.slab("rockDark", polygon(x, y, 2.2, 7, i), 0, 1.0 + 0.5 * (i % 2), bevel=0.2, top="rockWarm")
        marks[f"orc{i + 1}"] = (x, y, 1.0 + 0.5 * (i % 2), (90 - a) * 0.5)
    for k in range(12):
        a = pi * k / 6 - pi / 2
        marks[f"reward{k}"] = (4.9 * cos(a), 4 + 4.9 * sin(a), 1.9, 0)
    for side in (-1, 1):
        s.add(props.banner("hide", 9), side * 15 - 1, 18)
    torches(s, [(-9.8, -3.5), (9.8, -3.5)])
    return Set(s, look, towards(5, 1, 62, 34), towards(8, 2, 84, 24), parts={"wheel": (wheel(), 0, 4, 1.0, 0)},
               marks=marks)


def road(look="green"):
    """The way out of the valley; the camera follows it for 45 units."""
    line = [(3, -80), (-3, -40), (2, 0), (-2, 40), (4, 80), (-1, 130), (2, 190)]
    land = Ground([(curve(line), 4.2)], [(2, 190, 3)], [(-110, -90), (110, -90)], -110, 110, 300)
    s = Shape().add(land.shape())
    for side in (-1, 1):
        walls = [(side * x, y) for x, y in ((36, -60), (29, -20), (33, 20), (27, 60), (32, 100), (28, 150), (40, 210))]
        s.add(nature.cliff(walls if side > 0 else walls, 11, seed=side, steps=nature.RIDGE))
    for i in range(300):
        x, y = spread(-28, 28, i, 1), spread(-70, 230, i, 2)
        if land.to_way(x, y) < 4:
            continue
        leaf = "leafWarm" if chance(i, 6) < 0.4 else "leaf"
        tree = nature.pine(i) if chance(i, 4) < 0.7 else nature.broadleaf(i, leaf)
        if i % 3 == 0:
            s.add(tree, x, y, turn=i * 47 % 80 - 40, size=spread(0.8, 1.4, i, 5))
        elif i % 3 == 1:
            s.add(nature.tuft(i), x, y)
    for y in (-30, 10, 50, 90):
        s.add(props.torch(), 6 if y % 40 else -7, y)
        s.add(props.fence(7), -9 if y % 40 else 9, y + 14, turn=80)
    marks = {"caravan": (0, 34, 0, 84), "orc1": (-2.5, 24, 0, 180), "orc2": (2.5, 21, 0, 180),
             "orc3": (-1.5, 45, 0, 180)}
    return Set(s, look, eye(0, -8, 17, 17), eye(0, -53, 17, 17), fog=(80, 210), marks=marks)


def gate(look="green"):
    """The way home, between great horns: what a player sees first."""
    s = clearing(look, [(0, 36, 16)], [[(1, -60), (-1.5, -20), (0, 6), (0, 30)]], hills=15, near=26, seed=9)
    s.add(building("storage"), 0, 36, size=1.05)
    for side in (-1, 1):
        s.horn("bone", (side * 6.6, 4, 0), (side * 11, 4.4, 8.5), (side * 2.6, 4, 15), 2.4, bends=8)
        s.beam("copper", (side * 6.5, 4, 0), (side * 7.3, 4.1, 2.0), 2.9)
        s.beam("copper", (side * 8.55, 4.15, 5.2), (side * 8.75, 4.15, 6.2), 2.2)
        s.block("stoneDark", side * 6.6, 4, 4.2, 3.6, 0, 0.9, bevel=0.25, top="stone")
        s.add(props.banner("hide", 8), side * 11.5 - 1, 20)
    s.add(props.barrel(), -6.6, 13, size=1.2).add(props.crate(), 7.4, 12, turn=20, size=1.2)
    s.add(props.cart("Copper"), -8.6, -7, turn=-35, size=1.1)
    torches(s, [(-5.6, -1), (5.6, -1), (-5, 18), (5, 18)])
    marks = {"orc1": (-3.6, 8, 0, 20), "orc2": (3.9, 9.5, 0, -24), "orc3": (6.4, -7, 0, -35)}
    return Set(s, look, towards(10, 6, 58, 10), marks=marks)


def world():
    """Camera and banners as for the first chapter; the camera rig moves along."""
    x, y = worldmap.banners()[0]
    parts = {"marker": (worldmap.marker(), x, y, 0, 0), "flag": (worldmap.flag(), x, y, 0, 0),
             "dash": (worldmap.dash(), x + 5, y, 0.15, 0)}
    marks = {f"banner{i}": (bx, by, 0, 0) for i, (bx, by) in enumerate(worldmap.banners())}
    return Set(worldmap.land(), worldmap.looks_at, eye(x - 236.2, y, 244.6, 46), fog=(408, 629), parts=parts,
               marks=marks, tiled=True, turn=90)


SETS = {
    "worldMap": world,
    "managersScene": lambda: chiefs("green"), "rocksManagersScene": lambda: chiefs("rocks"),
    "cliffsManagersScene": lambda: chiefs("cliffs"),
    "managerScene": lambda: promotion("green"), "rocksManagerScene": lambda: promotion("rocks"),
    "cliffsManagerScene": lambda: promotion("cliffs"),
    "shopScene": lambda: shop("green"), "rocksShopScene": lambda: shop("rocks"),
    "cliffsShopScene": lambda: shop("cliffs"),
    "relicScene": relics, "tournamentScene": tournament, "lootboxScene": chest_room,
    "rocksSlotMachineScene": lambda: fortune("rocks"), "cliffsSlotMachineScene": lambda: fortune("cliffs"),
    "road": road, "startScene": gate,
}

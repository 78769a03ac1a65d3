"""The strategy game's land and what stands on it. The videos' scripts name places in numbers: hall, mines and ways lie
round those, so move them only together with the scripts. Places are (x, y), y away from the camera."""
from dataclasses import dataclass
from math import cos, hypot, pi, sin

import folk  # noqa: F401  knows the way to the orcs
import mine
import nature
import props
from shapes import Shape, chance, polygon, spread
from terrain import Ground, curve

from orc import gear
from orc.cast import HERO
from orc.model import mesh_of as mesh_of_sketch
from orc.palette import palette
from orc.skeleton import joints
from orc.sketch import Sketch

HALL, BASE = (18, -4), (16, 15)
HUB = (10, 22)


@dataclass
class Hold:
    """What the land of one video leaves room for."""
    mines: dict        # name -> x, y, turn, ore
    factories: list    # x, y
    tower: tuple
    ways: list         # besides those to the hall
    plots: list        # x, y, radius
    props: list        # shape, x, y, turn


FIRST = Hold(    # a hero builds: one factory on the left, the miser and his chest behind it
    {"mine1": (34, 45, -24, "Gold"), "mine2": (-34, 52, 26, "Copper"), "mine3": (2, 78, 0, "Diamond"),
     "mine4": (-36, 8, 34, "Aluminum")},
    [(-15, 38)], (-33, 29),
    [[HUB, (-2, 30), (-8, 42), (-13, 58), (-13, 66), (-25, 78), (-38, 74), (-52, 68)],
     [(-9, 44), (-20, 42), (-30, 42)], [(-12, 58), (-4, 66), (1, 68)],
     [HALL, (-2, -8), (-18, -6), (-30, -2)], [(16, -14), (24, -30)]],
    [(-13, 66, 5), (-25, 78, 6), (24, -30, 8.5), (-3, -17, 6)],
    [(props.heap("Gold", 1, 2.2, 1.8), -19, 72, 0), (props.heap("Gold", 4, 1.6, 1.3), -30, 74, 0),
     (props.skull(), 12, 60, -14), (props.logs(), -25, 26, 30), (props.torch(), -7, 60, 0)])
MISER, CHEST = (-13, 66), (-25, 78)
SECOND = Hold(    # a camp grows: two factories round the hall, three mines that lie in fog at first
    {"mine1": (34, 45, -24, "Gold"), "mine2": (-15, 54, 22, "Copper"), "mine3": (12, 80, 0, "Diamond"),
     "mine4": (-11, 19, 26, "Aluminum")},
    [(42, -3), (24, -30)], (1, 40),
    [[HUB, (4, 34), (6, 52), (10, 68)], [(5, 42), (-4, 44), (-12, 44)], [(12, 14), (2, 8), (-6, 9)],
     [HALL, (30, -10), (42, -3)], [(16, -14), (24, -30)], [HALL, (4, -12), (-2, -16)]],
    [(-2, -17, 6.5)],
    [(props.skull(), -24, -2, 14), (props.logs(), 24, 62, -20), (props.torch(), 16, 60, 0)])


def boots(turn=0, colour="hide"):
    """A pair, toes towards the camera; turned half aside, each shows shaft, foot and sole."""
    boot = Shape()
    boot.block("woodDark", 0, -0.3, 0.95, 2.3, 0, 0.28)
    boot.block("woodDark", 0, 0.5, 0.95, 0.7, 0.28, 0.5)
    boot.block(colour, 0, -0.45, 0.88, 1.9, 0.28, 0.95, taper=0.8, bevel=0.18)
    boot.block("copper", 0, -1.1, 0.92, 0.55, 0.28, 0.72, taper=0.8, bevel=0.1)
    boot.block(colour, 0, 0.35, 0.84, 0.95, 0.45, 2.2, taper=1.1)
    boot.block("bone", 0, 0.35, 1.1, 1.25, 2.0, 2.45, bevel=0.12)
    behind = 0.45 if turn else 0
    return Shape().add(boot, -0.6, behind, turn=turn).add(boot, 0.6 - behind / 3, -behind, turn=turn)


def axe():
    """The hero's pick, round his right wrist."""
    rest, sketch = joints(HERO.build), Sketch()
    gear.pick(sketch, HERO.build, rest)
    sketch.points = [point - rest["handR"] for point in sketch.points]
    return mesh_of_sketch(sketch, palette(), skinned=False)


def ore_load():
    s = Shape().boulder("Gold", 0, 0, 0.95, 1.1, 2, sides=6)
    return s.crystal("Gold", -0.35, -0.2, 0.45, 1.5, (-0.3, -0.1), 1).crystal("Gold", 0.4, 0.1, 0.4, 1.4, (0.3, 0), 3)


def letter_z(size, x, z):
    s = Shape()
    for a, b in (((0, 1), (1, 1)), ((1, 1), (0, 0)), ((0, 0), (1, 0))):
        s.beam("cloth", (x + a[0] * size, 0, z + a[1] * size), (x + b[0] * size, 0, z + b[1] * size), size * 0.26)
    return s


def smile():
    s = Shape().add(Shape().drum("gold", 0, 0, 1.25, 0, 0.3, sides=12, bevel=0.1).upright(), z=0)
    for side in (-1, 1):
        s.block("dark", side * 0.42, -0.42, 0.26, 0.2, 0.15, 0.62)
    for k in range(4):
        a, b = (pi * (1.18 + 0.16 * (k + e)) for e in (0, 1))
        s.beam("dark", (0.75 * cos(a), -0.42, 0.75 * sin(a)), (0.75 * cos(b), -0.42, 0.75 * sin(b)), 0.2)
    return s


def bubble(thing, width=4.6, height=4.0):
    """A speech bubble, its tip in the origin, with a thing before it."""
    w, h, cut, low = width / 2, height / 2, 0.8, 1.0
    rim = [(-w + cut, -h), (-0.55, -h), (0, -h - low), (0.55, -h), (w - cut, -h), (w, -h + cut), (w, h - cut),
           (w - cut, h), (-w + cut, h), (-w, h - cut), (-w, -h + cut)]
    front = Shape()
    for grow, colour, y in ((1.1, "woodDark", -0.05), (1.0, "#FFF6E4", -0.15)):
        front.face(colour, *[(x * grow, y, z * grow + h + low) for x, z in rim])
    front.add(thing, 0, -0.6, h + low)
    return Shape().add(front).add(front, turn=180)    # the same from behind: whoever wears it turns about


def bubbles():
    """name -> thing"""
    nap = Shape().add(letter_z(1.3, -1.3, -1.1)).add(letter_z(0.9, 0.15, 0.0)).add(letter_z(0.6, 1.1, 0.8))
    return {"bubbleBoots": bubble(Shape().add(boots(turn=-62), z=-1.0, size=0.88)), "bubbleSmile": bubble(smile()),
            "bubbleSleep": bubble(nap), "bubbleOre": bubble(Shape().add(ore_load(), z=-0.8, size=1.25))}


def cloud(seed, radius=9.0):
    s = Shape()
    for i in range(4):
        x, y = spread(-1, 1, seed, i) * radius * 0.8, spread(-0.5, 0.5, seed, i, 1) * radius
        r = spread(0.45, 0.75, seed, i, 2) * radius
        s.boulder("#8FA3B8", x, y, r, r * 0.8, seed + i, sides=8, low=4, top="#B9C8D6", sharp=0.6)
    return s


def fog(tower, places):
    """Clouds over places, round the foot of the watch tower: they grow and shrink round that."""
    s = Shape()
    for i, (x, y, radius) in enumerate(places):
        s.add(cloud(i * 1.7, radius), x - tower[0], y - tower[1])
    return s


def fogs():
    """What the tower lifts, and what remains beyond."""
    near = [(x + a, y + b, 9.5) for x, y, *_ in list(SECOND.mines.values())[1:]
            for a, b in ((-5, -7), (6, -5), (0, 3), (-9, 5), (9, 6))]
    far = [(-46 + 4 * sin(i * 2.0), 4 + 15 * i, 12) for i in range(7)]
    far += [(-34 + 16 * i, 106 + 5 * sin(i * 2.4), 13) for i in range(7)]
    return fog(SECOND.tower, near), fog(SECOND.tower, far)


def whole_mine(name, ore):
    """Rock and entrance in one, so that it can be squeezed as a whole."""
    return Shape().add(mine.rock(int(name[4:]))).add(mine.built((ore,), int(name[4:])))


def palisade(points):
    s = Shape()
    for (ax, ay), (bx, by) in zip(points, points[1:]):
        count = max(1, round(hypot(bx - ax, by - ay) / 1.5))
        for i in range(count):
            x, y, high = ax + (bx - ax) * i / count, ay + (by - ay) * i / count, spread(3.0, 4.0, ax, i)
            s.drum("wood" if i % 3 else "woodLight", x, y, 0.72, 0, high, sides=5, taper=0.9)
            s.drum("woodLight", x, y, 0.65, high, high + 0.9, sides=5, taper=0.05)
    return s


def ground(hold):
    ways = [[HALL, (15, 12), HUB], [HUB, (20, 34), (33, 32)], *hold.ways]
    plots = [(*HALL, 14), (*hold.tower, 5), *[(*place, 9) for place in hold.factories], *hold.plots]
    shore = [(-170, -52), (-110, -46), (-60, -50), (-30, -47), (-10, -44), (6, -46), (24, -45), (44, -42), (70, -46),
             (120, -42), (180, -50)]
    return Ground([(curve(way), 2.8) for way in ways], plots, shore, -170, 180, 250)


def land(hold):
    area = ground(hold)
    s = Shape().add(area.shape()).add(area.water(2.6, -120))
    s.add(nature.cliff([(-72, 60), (-60, 92), (-36, 112), (-4, 118), (30, 112), (58, 92), (70, 58)], 14, 2))
    taken = [(x, y + 1, 10) for x, y, *_ in hold.mines.values()] + [(*hold.tower, 5)]
    taken += [(x, y - 11, 7) for x, y in hold.factories]    # nothing hides them, nor mines, nor whom one taps
    taken += [(x, y - 14, 8) for x, y, *_ in hold.mines.values()] + [(x, y - 8, 6) for x, y, _ in hold.plots]

    def free(x, y, radius):
        return area.to_way(x, y) > radius and y > area.shore_at(x) + radius \
            and all(hypot(x - a, y - b) > r + radius for a, b, r in taken)
    s.add(palisade([(-4, -36), (-16, -30), (-24, -20)])).add(palisade([(38, -34), (50, -24), (56, -10)]))
    s.add(props.jetty(), 6, -44, turn=-6)
    for thing, x, y, turn in [(props.banner("hide", 9), 5.5, -11, 0), (props.banner("hide", 9), 29.5, -11, 0),
                              (props.cart("Gold"), 26, 26, 60), (props.crate(), 3, 6, 20),
                              (props.barrel(), 4.5, 8.4, 0), (props.crane(), 44, 20, 10), (props.torch(), 8, 8, 0),
                              (props.torch(), 27, 9, 0), *hold.props]:
        s.add(thing, x, y, turn=turn, size=1.25)
        taken.append((x, y, 3.5))
    tall, full, horizon = nature.PLANTS["green"]
    for i in range(4200):
        x, y = spread(-165, 175, i, 1), spread(-44, 240, i, 2)
        rim = abs(x - 4) > 46 or y > 88
        if not free(x, y, 3.2) or not rim and sin(x * 0.13 + 1) * sin(y * 0.12 + 2) < 0.3:
            continue
        if y > 150 or abs(x) > 105:
            s.add(horizon(i, far=True), x, y, turn=i * 47, size=spread(1.6, 2.4, i))
            taken.append((x, y, 9))
        elif not (96 < y < 128 and abs(x) < 64):
            tree = tall(i) if chance(i, 4) < 0.78 else full(i, "leafWarm" if chance(i, 6) < 0.4 else "leaf")
            s.add(tree, x, y, turn=spread(-40, 40, i), size=spread(0.85, 1.3, i, 5))
            taken.append((x, y, 3.3))
    for i in range(260):
        x, y = spread(-50, 60, i, 11), spread(-42, 95, i, 12)
        if free(x, y, 1):
            s.add(nature.tuft(i) if chance(i, 3) < 0.7 else nature.stone(i, spread(0.5, 1.0, i, 4)), x, y)
    return s


def walkable(hold, step=3.0):
    """Where units may go: the open ground without what stands on it. Flat."""
    area, s, half = ground(hold), Shape(), step / 2
    blocked = [(x, y + 2, 8) for x, y, *_ in hold.mines.values()]
    blocked += [(*HALL, 9)] + [(*place, 6) for place in hold.factories]
    for i in range(-18, 22):
        for j in range(-14, 31):
            x, y = i * step, j * step
            if area.to_way(x, y) < 9 and y > area.shore_at(x) + 4 \
                    and all(hypot(x - a, y - b) > r for a, b, r in blocked):
                s.face("path", *[(x + a * half, y + b * half, 0) for a, b in ((-1, -1), (1, -1), (1, 1), (-1, 1))])
    return s

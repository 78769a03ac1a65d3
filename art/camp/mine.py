"""A mine: a rock that always stands there, and on it either the unbuilt or the built form.

The entrance faces the camera at turn 0. Keep turns between -40 and 40 degrees, so that it can be seen.
LOAD is where the porter's way begins, in the mine's own axes. Rock and gate come in four FORMS: GameData/camp shares
them out.
"""
from dataclasses import dataclass
from math import cos, pi, sin

from nature import pine
from props import crate, heap, planks, rails
from shapes import Shape, chance, polygon, spread

LOAD = (0, -8)
POLE = 5.9     # height of the flag
REACH = 3.9    # from the miner to the vein: his pick just gets there


@dataclass
class Workplace:
    """Where the miner works, in the mine's own axes: beside the gate, on the side that the porters don't take."""
    side: int        # -1 left, 1 right of the gate
    miner: tuple
    vein: tuple
    facing: float    # clockwise from above, as the game turns things
    flag: tuple      # foot of its pole, on the other side


def workplace(turn):
    """For a mine that is turned so far, clockwise from above. The swing always goes across the picture."""
    side, lean = (-1 if turn < 0 else 1), 12    # degrees towards the player, so that one sees his face
    facing = side * (90 + lean) - turn
    a, miner = facing * pi / 180, (side * 5.4, -4.6)
    return Workplace(side, miner, (miner[0] + REACH * sin(a), miner[1] + REACH * cos(a)), facing,
                     (-side * 7.2, -2.6))


# ---- Rocks


def blocks(seed):
    """A stack of thick blocks."""
    s = Shape()
    s.slab("rock", polygon(0, 2.4, 5.2, 7, seed), 0, spread(5.8, 7.4, seed, 2), taper=spread(0.66, 0.8, seed, 3),
           bevel=0.9, top="rockTop", shift=(spread(-0.8, 0.8, seed, 4), 0.5))
    side = 1 if chance(seed, 5) < 0.5 else -1
    s.slab("rockDark", polygon(side * 3.2, 5.6, 4.4, 6, seed + 3), 0, spread(6.5, 9.5, seed, 6), taper=0.76, bevel=0.9,
           top="rock" if chance(seed, 7) < 0.5 else "rockTop", shift=(side * 0.5, 0.3))
    return s.add(shoulders(seed))


def needles(seed):
    """Two slender teeth behind a low back."""
    side = 1 if chance(seed, 5) < 0.5 else -1
    s = Shape().slab("rock", polygon(0, 2.2, 5.0, 7, seed), 0, 5.6, taper=0.78, bevel=0.8, top="rockTop",
                     shift=(0, 0.4))
    s.slab("rockDark", polygon(side * 2.3, 5.4, 3.2, 6, seed + 3), 0, spread(11.5, 13, seed, 6), taper=0.42, bevel=0.7,
           top="rockWarm", shift=(side * 0.9, 0.2))
    s.slab("rock", polygon(-side * 2.9, 5.6, 2.7, 6, seed + 4), 0, spread(7.6, 8.8, seed, 7), taper=0.45, bevel=0.6,
           top="rockWarm", shift=(-side * 0.8, 0.2))
    return s.add(shoulders(seed))


def table(seed):
    """A wide flat top that juts out over its foot, with young trees on it."""
    s = Shape().slab("rockDark", polygon(0, 3.2, 6.6, 8, seed), 0, 4.6, taper=0.86, top="rockDark")
    s.slab("rock", polygon(0, 3.4, 6.3, 8, seed), 4.5, 6.9, taper=1.08, bevel=0.6, top="rockTop")
    for i, (x, y) in enumerate(((-2.8, 4.0), (3.0, 5.2))):
        s.add(pine(seed + i, far=True), x, y, 6.8, size=0.5 + 0.12 * i)
    return s.slab("rockDark", polygon(5.6, 0.8, 2.4, 6, seed + 2), 0, 2.6, taper=0.76, bevel=0.5, top="rockWarm")


def cairn(seed):
    """Flat stones on top of each other, as if a giant had wanted to find his way back."""
    s = Shape().slab("rock", polygon(0, 2.6, 5.3, 7, seed), 0, 4.9, taper=0.84, top="rockDark", shift=(0, 0.3))
    low = 4.8
    for i, (radius, thick, colour) in enumerate(((6.0, 1.9, "rockWarm"), (4.4, 1.7, "rock"), (2.7, 1.5, "rockWarm"))):
        x, y = spread(-0.7, 0.7, seed, i, 5), 3.2 + 0.4 * i
        s.slab(colour, polygon(x, y, radius, 6, seed + i), low, low + thick, taper=0.9, bevel=0.6,
               top="rockTop" if i == 1 else colour)
        low += thick - 0.05
    return s


def shoulders(seed):
    s = Shape()
    for x, y, radius, height in ((-4.6, 1.0, 3.3, spread(3.4, 4.4, seed)), (4.8, 1.2, 3.2, spread(2.8, 5.0, seed, 1))):
        s.slab("rockDark", polygon(x, y, radius, 6, seed + (1 if x < 0 else 2)), 0, height, taper=0.75, bevel=0.6,
               top="rockWarm")
    return s


# ---- Gates. No higher than 6, since they rise out of the ground.

FRONT = -3.9
CHIMNEY = (2.8, FRONT + 0.3, 5.8)


def mouth(low=2.2, top=1.9, height=4.3):
    s, y = Shape(), FRONT + 0.5
    s.face("dark", (-low, y, 0), (low, y, 0), (top, y, height), (-top, y, height))
    return s


def horned():
    """Two posts, a plank roof, a pair of horns."""
    s = mouth()
    for side in (-1, 1):
        s.beam("wood", (side * 2.5, FRONT, 0), (side * 2.15, FRONT, 4.5), 1.0, 0.85)
        s.block("copper", side * 2.45, FRONT, 1.3, 1.3, 0, 0.8, bevel=0.15)
        s.horn("bone", (side * 3.0, FRONT - 0.2, 4.5), (side * 5.3, FRONT - 0.3, 4.2), (side * 4.7, FRONT + 0.4, 5.9),
               0.9)
    s.beam("woodLight", (-3.4, FRONT - 0.1, 4.55), (3.4, FRONT - 0.1, 4.75), 1.05)
    return s.roof("wood", 0, FRONT + 1.4, 5.6, 3.2, 4.9, 5.6, rows=1, edge="woodDark")


def gabled():
    """Crossed trunks under a steep roof."""
    s = mouth(2.0, 1.0, 3.5)
    for side in (-1, 1):
        s.face("wood" if side < 0 else "woodLight",
               *[(side * 3.9, FRONT - 0.3, 1.2), (side * 0.1, FRONT - 0.3, 5.3), (side * 0.1, FRONT + 3.4, 5.3),
                 (side * 3.9, FRONT + 3.4, 1.2)][::-side])
        s.beam("woodLight", (side * 3.7, FRONT - 0.5, 0), (-side * 0.75, FRONT - 0.5, 5.8), 0.9, 0.6)
        s.block("copper", side * 3.5, FRONT - 0.5, 1.2, 1.2, 0, 0.7, bevel=0.15)
    return s.beam("wood", (-2.3, FRONT - 0.35, 3.5), (2.3, FRONT - 0.35, 3.5), 0.7)


def wheeled():
    """Heavy stones, over them the wheel that pulls the tubs, and the chimney of what drives it."""
    s = mouth(2.0, 2.0, 3.5)
    for side in (-1, 1):
        s.block("stone", side * 2.8, FRONT, 1.7, 1.9, 0, 3.5, taper=0.86, bevel=0.2)
        s.beam("woodDark", (side * 1.9, FRONT + 0.5, 3.6), (side * 0.3, FRONT + 0.5, 5.2), 0.5, ends=False)
    s.block("stoneDark", 0, FRONT, 7.2, 2.1, 3.4, 4.3, bevel=0.2, top="stone")
    wheel = Shape().drum("iron", 0, 0, 1.6, 0, 0.4, sides=8)
    wheel.face("dark", *[(x, y, 0.42) for x, y in polygon(0, 0, 1.15, 8)])
    for a in (0.3, 0.3 + pi / 2):    # spokes
        x, y, u, v = 1.2 * cos(a), 1.2 * sin(a), -0.16 * sin(a), 0.16 * cos(a)
        wheel.face("copper", (-x - u, -y - v, 0.45), (x - u, y - v, 0.45), (x + u, y + v, 0.45), (-x + u, -y + v, 0.45))
    s.drum("copperDark", *CHIMNEY[:2], 0.75, 3.4, CHIMNEY[2], sides=6, taper=0.8, top="dark")
    return s.add(wheel.upright(), 0, FRONT - 0.7, 4.3)


def sheltered():
    """A canvas over the mouth, a lantern on either side."""
    s = mouth(2.4, 2.2, 3.9)
    for i in range(5):
        x = -3.75 + 1.5 * i
        s.face("plaster", (x, FRONT - 1, 4.2), (x + 1.5, FRONT - 1, 4.2), (x + 1.5, FRONT + 1.9, 5.8),
               (x, FRONT + 1.9, 5.8), shade=0.86 if i % 2 else 1.08)
    for side in (-1, 1):
        s.beam("wood", (side * 2.9, FRONT - 0.6, 0), (side * 2.9, FRONT - 0.6, 4.2), 0.9, ends=False)
        s.block("#FFD468", side * 2.9, FRONT - 1.4, 0.9, 0.7, 2.3, 3.4, bevel=0.15, top="ironDark")
    return s.beam("woodLight", (-3.9, FRONT - 1, 4.15), (3.9, FRONT - 1, 4.15), 0.5)


# ---- What lies before them


def vein(ores, seed=0):
    """The lump the miner works at: crystals in the colours of the ores, large enough to read at arm's length."""
    s = Shape().boulder("rockDark", 0, 0.3, 1.7, 1.3, seed, sides=6)
    for i, (x, y, height, lean) in enumerate(((0, 0.1, 3.3, 0.2), (-0.95, -0.25, 2.2, -0.7), (0.95, -0.2, 2.5, 0.8))):
        s.crystal(ores[i % len(ores)], x, y, 0.68, height, (lean, -0.2), seed + i)
    return s


FORMS = {"blocks": (blocks, horned), "needles": (needles, gabled), "table": (table, wheeled),
         "cairn": (cairn, sheltered)}


def rock(seed=0, form="blocks"):
    return FORMS[form][0](seed)


def built(ores, seed=0, form="blocks", turn=0.0):
    """The heap shows the ore that is dug most, which stands first, and so does the flag, which the game hangs on the
    pole. `turn` as in workplace()."""
    place, ore = workplace(turn), ores[0]
    s = FORMS[form][1]()
    s.add(rails(6.2), y=FRONT + 0.4)
    s.add(heap(ore, seed, 2.0, 2.0), -place.side * 5.0, -3.9)
    s.add(vein(ores, seed), *place.vein)
    s = s.warped(0.1, seed=seed)
    return s.beam("woodDark", (*place.flag, 0), (*place.flag, POLE), 0.32)


def unbuilt(ores, seed=0):
    """Staked out, nothing dug yet: a walled-up mouth, crystals that promise the ore, timber waiting."""
    s = Shape()
    for i, (x, radius, height) in enumerate(((-1.5, 1.5, 2.2), (1.3, 1.7, 2.6), (0, 1.3, 3.5))):
        s.boulder("rockWarm", x, -2.6 + 0.4 * (i == 2), radius, height, seed + i, sides=6)
    s.crystal(ores[0], 0.1, -4.0, 0.5, 1.7, (0.2, -0.3), seed)
    s.crystal(ores[-1], 0.9, -4.2, 0.35, 1.1, (0.4, -0.3), seed + 1)
    stakes = [(-4.4, -3.6), (-3.6, -7.0), (3.6, -7.0), (4.4, -3.6)]
    for x, y in stakes:
        s.beam("woodLight", (x, y, 0), (x + 0.1, y, 1.7), 0.4, 0.25)
    for a, b in zip(stakes, stakes[1:]):
        s.beam("plaster", (*a, 1.3), (*b, 1.3), 0.14, ends=False)
    s.add(planks(seed), -1.2, -5.6, turn=14)
    s.add(crate(seed), 2.2, -5.5, turn=-12)
    return s.warped(0.08, seed=seed)

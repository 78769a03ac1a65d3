"""What plans and traditions improve: a thing of the camp, and a sign that says how.

`improved` puts the two together, so that a plan needs no picture of its own.
"""
import math

from emblems import CORNER, coin, flame, tusks
from shapes import arc, ball, bend, box, cog, lathe, plate, pose, ring, rod, star, stone, taper, tube


def improved(thing, sign, **options):
    """A family that shows `thing` with `sign` at its lower right."""
    def family(rng, *paints):
        with pose(at=(-0.1, 0, 0.1)):
            thing(rng, *paints)
        sign(**{**CORNER, **options})
    return family


def pick_head(metal, reach=1.05, **options):
    with pose(**options):
        tube(metal, [(-reach, 0, -0.44), (-reach * 0.57, 0, -0.12), (0, 0, 0), (reach * 0.57, 0, -0.12),
                     (reach, 0, -0.44)], [0.02, 0.16, 0.2, 0.16, 0.02], sides=6, smooth=False)
        box(metal, 0.4, 0.36, 0.36, at=(0, 0, -0.02))


def blow(rng, metal, handle, rock):
    """A pick in the rock, at the moment when it sparks."""
    stone(rock, rng, (0.95, 0.7, 0.62), at=(-0.28, 0.15, -0.62))
    with pose(at=(0.3, -0.1, 0.3), turn=(0, -58, 0)):
        rod(handle, 0.11, 1.9, at=(0, 0, 0.1))
        pick_head(metal, 0.92, at=(0, 0, 0.95))
    plate("spark", star(0.5, 0.18, 7), 0.1, at=(-0.72, -0.6, -0.05))


def boot(rng, leather, metal):
    """A porter's boot, on the way."""
    with pose(turn=(0, -12, -14)):
        box(leather, 0.62, 0.62, 1.05, taper=1.12, at=(-0.3, 0, 0.35), bevel=0.14)
        box(leather, 1.35, 0.64, 0.52, taper=0.86, at=(0.05, 0, -0.42), bevel=0.16)
        box("dark_wood", 1.45, 0.7, 0.16, at=(0.06, 0, -0.72), bevel=0.04)
        box("linen", 0.78, 0.76, 0.26, at=(-0.3, 0, 0.86), bevel=0.1)
        lathe(metal, [(0.32, 0), (0.3, 0.2), (0.12, 0.34), (0, 0.36)], sides=10, at=(0.5, 0, -0.42),
              turn=(0, 90, 0))
        for z in (-0.05, 0.25):
            tube("rope", [(-0.62, -0.34, z), (0.04, -0.36, z - 0.06)], 0.05)
    for i, length in enumerate((0.5, 0.72, 0.42)):
        tube("white", [(-0.95 - length, 0.2, 0.5 - 0.42 * i), (-0.95, 0.2, 0.5 - 0.42 * i)], [0.02, 0.06])


def basket(rng, wicker, load):
    """A porter's basket, heaped."""
    lathe(wicker, [(0.55, -0.95), (0.78, -0.3), (0.9, 0.28)], sides=14, smooth=False)
    for z, radius in ((-0.72, 0.66), (-0.28, 0.81), (0.22, 0.93)):
        ring("dark_wood", radius, 0.065, at=(0, 0, z), turn=(90, 0, 0))
    for at, size in (((-0.42, -0.3, 0.4), 0.42), ((0.4, -0.32, 0.4), 0.44), ((0, 0.1, 0.68), 0.5),
                     ((0, -0.5, 0.35), 0.36)):
        stone(load, rng, size, points=22, at=at)


def bellows(rng, leather, wood, nozzle="brass"):
    """Two boards and a pleated bag, from the side."""
    with pose(turn=(0, -22, 22)):
        lathe(nozzle, [(0.24, 0), (0.1, 0.62), (0.14, 0.66)], sides=12, at=(-0.62, 0, 0), turn=(0, -90, 0))
        for i in range(5):
            box(leather, 0.27, 0.86, 0.36 + 0.21 * i, at=(-0.42 + 0.26 * i, 0, 0), bevel=0.1)
        for side in (-1, 1):
            with pose(at=(-0.62, 0, side * 0.1), turn=(0, -side * 22, 0)):
                box(wood, 1.6, 1.0, 0.15, at=(0.78, 0, side * 0.06), bevel=0.04)
                tube(wood, [(1.5, 0, side * 0.06), (2.05, 0, side * 0.06)], [0.1, 0.13])


def crucible(rng, pot, melt):
    lathe(pot, [(0.45, -0.85), (0.7, -0.3), (0.85, 0.4), (0.96, 0.42), (0.96, 0.58), (0.78, 0.58),
                (0.7, 0.36)],
          sides=16, smooth=False, bevel=0.02)
    rod(melt, 0.78, 0.1, at=(0, 0, 0.46))
    tube(melt, [(-0.5, -0.72, 0.52), (-0.5, -0.96, 0.46), (-0.5, -0.98, 0.3), (-0.5, -0.9, -0.15)],
         [0.12, 0.13, 0.13, 0.16])


def twin_bars(rng, metal):
    """A second one, for free."""
    for at, turn in (((0, 0.3, -0.3), 18), ((-0.12, -0.2, 0.2), 30)):
        box(metal, 1.6, 0.7, 0.44, taper=0.78, at=at, turn=(0, 0, turn), bevel=0.06)


def twin_hammers(rng, metal, handle):
    for lean in (-40, 40):
        with pose(at=(0, lean / 100, 0), turn=(0, lean, 0)):
            rod(handle, 0.12, 1.9, at=(0, 0, -0.25))
            box(metal, 0.82, 0.46, 0.46, at=(0, 0, 0.62), bevel=0.06)


def furnace(rng, wall):
    """The mouth of the smelter."""
    box(wall, 1.7, 1.1, 1.2, taper=0.86, at=(0, 0.1, -0.3), bevel=0.12)
    box(wall, 0.8, 0.7, 0.75, taper=0.85, at=(0, 0.15, 0.6), bevel=0.08)
    box("copper", 1.0, 0.9, 0.14, at=(0, 0.15, 0.95))
    with pose(at=(0, -0.48, -0.42)):
        arch = [(-0.5, -0.46), (0.5, -0.46)] + [(x, z) for x, _, z in arc(0.5, 0, 180, 10)]
        plate("copper", [(x * 1.24, z * 1.16) for x, z in arch], 0.2, bevel=0.03)
        plate("ink", arch, 0.28, bevel=0)
        flame(at=(0, -0.2, -0.1), size=0.72)


def workbench(rng, wood, metal):
    """A bench with a vise and a hammer on it."""
    box(wood, 2.1, 0.95, 0.22, at=(0, 0, 0.05), bevel=0.04)
    for x in (-0.82, 0.82):
        box("dark_wood", 0.26, 0.7, 0.85, at=(x, 0, -0.48), bevel=0.04)
    box("dark_wood", 1.5, 0.2, 0.2, at=(0, 0, -0.6))
    box(metal, 0.42, 0.4, 0.42, at=(-0.62, -0.3, 0.36), bevel=0.05)
    box(metal, 0.16, 0.5, 0.3, at=(-0.3, -0.3, 0.46), bevel=0.03)
    with pose(at=(0.35, -0.1, 0.42), turn=(0, 66, 12)):
        rod("leather", 0.08, 1.0, at=(0, 0, -0.2))
        box("steel", 0.52, 0.3, 0.3, at=(0, 0, 0.32), bevel=0.04)


def shelves(rng, wood, *goods):
    """Room for one more."""
    for x in (-0.95, 0.95):
        box("dark_wood", 0.16, 0.6, 2.0, at=(x, 0, 0))
    for z in (-0.85, 0.0, 0.85):
        box(wood, 2.0, 0.66, 0.15, at=(0, 0, z))
    for i, paint in enumerate(goods):
        box(paint, 0.42, 0.42, 0.42, at=(-0.55 + 0.55 * (i % 3), -0.05, -0.55 if i < 3 else 0.3), bevel=0.08)


def helmet(rng, metal, horn):
    """A chief's helmet."""
    lathe(metal, [(0.78, -0.55), (0.8, -0.2), (0.72, 0.25), (0.45, 0.62), (0, 0.78)], sides=20)
    lathe("brass", [(0.86, -0.62), (0.88, -0.42), (0.8, -0.36)], sides=20, bevel=0.02)
    tube("brass", [(0, -0.86, -0.45), (0, -0.74, 0.2), (0, -0.4, 0.68), (0, 0.1, 0.82)], 0.1)
    for side in (-1, 1):
        path = bend([(side * 0.7, 0, 0.05), (side * 1.1, 0, 0.12), (side * 1.28, 0, 0.5),
                     (side * 1.08, 0, 1.0)])
        tube(horn, path, taper(0.25, 0.02, path))
    plate("ink", [(-0.5, -0.95), (0.5, -0.95), (0.62, -0.5), (-0.62, -0.5)], 0.2, at=(0, 0.2, 0), bevel=0)


def badge(rng, enamel, metal):
    """The star that stands for experience."""
    with pose(turn=(-14, 0, 0)):
        plate(metal, star(1.1, 0.62, 5), 0.26, bevel=0.07)
        plate(enamel, star(0.84, 0.47, 5), 0.36, bevel=0.06)
        tusks(at=(0, -0.2, -0.04), size=0.72)


def horn(rng, bone, metal):
    """The horn that drives a mine on."""
    path = bend([(-1.05, 0, 0.55), (-0.7, 0, -0.1), (-0.05, 0, -0.42), (0.6, 0, -0.15), (0.9, 0, 0.5)])
    tube(bone, path, taper(0.09, 0.42, path), sides=14)
    for share, radius in ((0.05, 0.15), (0.5, 0.3)):
        point = path[int(share * (len(path) - 1))]
        ball(metal, radius, at=point, size=(1, 1, 1))
    with pose(at=(0.93, 0, 0.6), turn=(0, 18, 0)):
        lathe(metal, [(0.42, -0.12), (0.56, 0.06), (0.48, 0.08), (0.3, -0.02)], sides=20)
        rod("ink", 0.42, 0.04, at=(0, 0, 0.03))
    tube("leather", bend([(-0.86, -0.1, 0.2), (-0.4, -0.25, 0.75), (0.25, -0.25, 0.7), (0.45, -0.1, -0.1)]),
         0.05)


def oil_fire(rng, pot):
    """Oil on the fire: what drives the smelter on."""
    flame(at=(-0.3, 0.1, -0.25), size=1.35)
    with pose(at=(0.5, -0.2, 0.62), turn=(0, -58, 0), size=0.72):
        lathe(pot, [(0.4, -0.75), (0.62, -0.4), (0.6, 0.1), (0.24, 0.42), (0.22, 0.7), (0.32, 0.78)],
              sides=16)
        tube(pot, bend([(0.24, 0, 0.6), (0.66, 0, 0.5), (0.6, 0, 0.0)]), 0.08)
    tube("yellow", [(-0.18, -0.25, 0.72), (-0.3, -0.28, 0.5), (-0.34, -0.28, 0.28)], [0.1, 0.09, 0.07])


def tea(rng, clay, drink):
    """Strong tea: what drives the workshop on."""
    lathe(clay, [(0.5, -0.85), (0.68, -0.75), (0.74, 0.35), (0.8, 0.42), (0.68, 0.42)], sides=20)
    rod(drink, 0.68, 0.06, at=(0, 0, 0.36))
    tube(clay, bend([(0.68, 0, 0.15), (1.12, 0, 0.1), (1.1, 0, -0.45), (0.64, 0, -0.5)]), 0.1)
    lathe("copper", [(0.73, -0.35), (0.76, -0.25), (0.745, -0.12)], sides=20)
    for x, lean in ((-0.3, 0.1), (0.05, -0.1), (0.38, 0.08)):
        tube("white", bend([(x, 0, 0.55), (x + lean, 0, 0.78), (x - lean, 0, 1.0), (x + lean / 2, 0, 1.2)]),
             [0.07] * 15 + [0.02])


def moon(rng, light):
    """The camp works on while the chief is away."""
    crescent = [(x, z) for x, _, z in arc(0.95, 70, 290, 20)] + \
        [(0.42 + x, z) for x, _, z in arc(0.95, 250, 110, 16)]
    with pose(turn=(-10, -24, 0)):
        plate(light, crescent, 0.3, bevel=0.08)
    for x, z, size in ((0.5, 0.62, 0.3), (0.95, 0.05, 0.2)):
        plate("white", star(size, size * 0.45, 4), 0.12, at=(x, -0.1, z), bevel=0.02)


def orbs(rng, light, *places):
    """Ore orbs: balls of ore that float and shine."""
    for x, z, radius in places:
        with pose(at=(x, 0, z), size=radius):
            ball(light, 0.78)
            for k in range(7):
                a, b = 2.4 * k, math.asin(1 - 2 * (k + 0.5) / 7)
                spot = (0.72 * math.cos(a) * math.cos(b), 0.72 * math.sin(a) * math.cos(b),
                        0.72 * math.sin(b))
                stone("gold", rng, 0.3, points=10, at=spot)
            ring("white", 1.05, 0.035, turn=(76, 14, 0))


def shrine(rng, rock, light):
    """Two stones and a lintel around an orb."""
    for x in (-0.75, 0.75):
        box(rock, 0.46, 0.6, 1.45, taper=0.85, at=(x, 0, -0.2), bevel=0.08)
    box(rock, 2.15, 0.7, 0.36, at=(0, 0, 0.72), bevel=0.08)
    box(rock, 2.2, 0.95, 0.2, at=(0, 0, -1.0), bevel=0.05)
    ball(light, 0.42, at=(0, -0.05, -0.1))
    ring("white", 0.58, 0.035, at=(0, -0.05, -0.1), turn=(74, 12, 0))
    lathe(rock, [(0.4, -0.9), (0.24, -0.62), (0.3, -0.55)], sides=10, smooth=False)


def self_seller(rng, wood, metal):
    """A bin that pays by itself."""
    with pose(turn=(0, 0, 16)):
        box(wood, 1.6, 1.0, 0.95, taper=1.08, at=(0, 0, -0.42), bevel=0.05)
        for x in (-0.72, 0.72):
            box("copper", 0.16, 1.12, 1.0, at=(x, 0, -0.42))
    plate(metal, cog(0.5, 8), 0.16, at=(0, -0.72, -0.42))
    rod("ink", 0.17, 0.2, at=(0, -0.74, -0.42), turn=(90, 0, 0))
    for x, z, lean in ((-0.38, 0.42, 20), (0.3, 0.78, -24)):
        coin(at=(x, -0.1, z), turn=(-10, lean, 0), size=0.95)


def arrow_heads(rng, paint):
    """The boosters' sign, alone."""
    head = [(0, 0.55), (0.95, -0.25), (0.95, -0.72), (0, 0.08), (-0.95, -0.72), (-0.95, -0.25)]
    with pose(turn=(-14, 0, 0)):
        for z in (-0.32, 0.46):
            plate("white", [(x * 1.13, y * 1.18 + 0.02) for x, y in head], 0.2, at=(0, 0.1, z), bevel=0.03)
            plate(paint, head, 0.3, at=(0, 0, z), bevel=0.05)


def gossip(rng, metal, glass):
    """A coin under the glass: what will it be worth?"""
    coin(at=(-0.1, 0.3, 0.2), size=1.9)
    with pose(at=(0.15, -0.35, 0.1), turn=(-8, -40, 0)):
        ring(metal, 0.62, 0.12)
        rod("bone", 0.13, 0.85, at=(0, 0, -1.1))
        plate("white", [(x, z) for x, _, z in arc(0.46, 110, 170, 8) + arc(0.34, 170, 110, 8)], 0.04, bevel=0)


def market_bell(rng, metal, wood):
    """Rung when prices are to change at once."""
    with pose(turn=(0, 18, 0)):
        lathe(metal, [(0.82, -0.75), (0.84, -0.62), (0.6, -0.35), (0.52, 0.2), (0.3, 0.45), (0, 0.5)],
              sides=24)
        rod(wood, 0.16, 0.75, at=(0, 0, 0.85))
        ball(wood, 0.22, at=(0, 0, 1.22))
        ball("dark_rock", 0.22, at=(0.05, -0.15, -0.86))
    for side in (-1, 1):
        for radius in (1.05, 1.32):
            a = 18 if side > 0 else 180
            tube("white", arc(radius, a - 26, a + 26, 10), 0.05, at=(0, 0, -0.3))


def scales(rng, metal, dish, step):
    """Scales that lean to the seller's side, further with every step."""
    lathe(metal, [(0.5, -1.0), (0.5, -0.88), (0.12, -0.72), (0.09, 0.75)], sides=16)
    ball(metal, 0.17, at=(0, 0, 0.85))
    lean = 8 * step
    with pose(at=(0, 0, 0.72), turn=(0, lean, 0)):
        tube(metal, [(-0.95, 0, 0), (0, 0, 0.05), (0.95, 0, 0)], [0.07, 0.1, 0.07])
    drop = 0.95 * math.sin(math.radians(lean))
    for x, top in ((-0.93, 0.72 + drop), (0.93, 0.72 - drop)):
        for side in (-0.34, 0.34):
            tube("rope", [(x, 0, top), (x + side, 0, top - 0.72)], 0.035)
        lathe(dish, [(0, -0.26), (0.28, -0.2), (0.46, 0), (0.4, 0.02)], sides=18, at=(x, 0, top - 0.73))
    for i in range(step):
        coin(at=(0.93 + 0.06 * (i % 2), -0.08, -0.02 - drop + 0.2 * i), turn=(90, 0, 0), size=0.72)


def stall(rng, width, cloth, stripe):
    """A market stall that has grown by so many stripes."""
    count = 2 * width + 1
    step = 2.0 / count
    for x in (-0.9, 0.9):
        tube("wood", [(x, -0.3, -0.95), (x, -0.3, 0.35)], 0.07)
    box("wood", 2.0, 0.7, 0.36, at=(0, 0, -0.62), bevel=0.04)
    for i in range(count):
        x, paint = -1.0 + step * (i + 0.5), stripe if i % 2 else cloth
        with pose(at=(x, 0, 0)):
            box(paint, step * 0.99, 0.95, 0.12, at=(0, -0.1, 0.66), turn=(28, 0, 0), bevel=0.01)
            plate(paint, [(-step / 2, 0.12), (step / 2, 0.12), (step / 2, -0.14), (0, -0.28),
                          (-step / 2, -0.14)], 0.08,
                  at=(0, -0.56, 0.36), bevel=0.01)
    for i in range(width):
        stone(("copper", "gold", "aluminum")[i], rng, 0.27, points=20, at=(0.55 * (i - (width - 1) / 2), -0.2,
                                                                           -0.3))


def slate(rng, board, chalk):
    """Tally marks, and an arrow that says what piles up."""
    with pose(turn=(-12, 8, 0)):
        box("wood", 1.75, 0.14, 1.95, bevel=0.05)
        box(board, 1.45, 0.2, 1.65, bevel=0.02)
        for i in range(4):
            tube(chalk, [(-0.52 + 0.18 * i, -0.12, -0.5), (-0.48 + 0.18 * i, -0.12, 0.05)], 0.04)
        tube(chalk, [(-0.64, -0.12, -0.35), (0.14, -0.12, -0.08)], 0.04)
        tube("green", [(0.42, -0.12, -0.45), (0.42, -0.12, 0.4)], 0.08)
        tube("green", [(0.16, -0.12, 0.2), (0.42, -0.12, 0.5), (0.68, -0.12, 0.2)], 0.08, smooth=False)


def second_thoughts(rng, metal):
    """The Beacon's coin comes back."""
    with pose(turn=(-10, 0, 0)):
        rod(metal, 0.72, 0.2, turn=(90, 0, 0), sides=32, bevel=0.04)
        ring(metal, 0.62, 0.07, at=(0, -0.1, 0))
        flame(at=(0, -0.2, 0.02), size=0.78)
        tube("green", arc(1.02, 118, -150, 22), 0.12, at=(0, 0.05, 0))
        plate("green", [(-0.34, -0.02), (0.08, 0.4), (0.16, -0.3)], 0.24, at=(-0.5, 0.05, 0.92), bevel=0.03)


def mine_of(ore):
    """A family that shows the mouth of a mine and, large before it, what `ore` makes."""
    def family(rng, *paints):
        with pose(at=(-0.3, 0.5, 0.25)):
            box("rock", 2.1, 1.1, 1.5, taper=0.72, at=(0, 0.5, 0.02), bevel=0.22)
            box("rock", 1.1, 0.9, 1.1, taper=0.7, at=(-0.42, 0.6, 0.72), bevel=0.18)
            plate("ink", [(-0.56, -0.75), (0.56, -0.75), (0.48, 0.3), (-0.48, 0.3)], 0.3, at=(0, -0.12, 0),
                  bevel=0)
            for side in (-1, 1):
                box("wood", 0.24, 0.3, 1.12, at=(side * 0.6, -0.25, -0.2), turn=(0, -side * 4, 0))
            box("wood", 1.6, 0.34, 0.26, at=(0, -0.26, 0.45), bevel=0.05)
        with pose(at=(0.5, -1.3, 0.12), size=0.74):
            ore(rng, *paints)
    return family


def supports(rng, wood, rock):
    """A mine's roof on better legs."""
    box(rock, 2.2, 0.8, 0.5, taper=0.86, at=(0, 0.1, 0.85), bevel=0.12)
    box(wood, 2.0, 0.45, 0.28, at=(0, 0, 0.48), bevel=0.05)
    for side in (-1, 1):
        box(wood, 0.3, 0.42, 1.5, at=(side * 0.72, 0, -0.35), bevel=0.05)
        tube("dark_wood", [(side * 0.62, -0.12, -0.15), (side * 0.15, -0.12, 0.4)], 0.1)
        box("copper", 0.42, 0.52, 0.2, at=(side * 0.72, 0, -1.0))


def swap(rng, old, new):
    """One ore becomes another."""
    for x, paint in ((-0.62, old), (0.62, new)):
        stone(paint, rng, 0.5, points=24, at=(x, 0, 0))
    for turn in (0, 180):
        with pose(turn=(0, turn, 0)):
            tube("green", [(x, 0, z) for x, _, z in arc(1.0, 140, 52, 12)], 0.1)
            plate("green", [(-0.3, 0.1), (0.16, 0.34), (0.2, -0.28)], 0.2, at=(0.72, 0, 0.72), bevel=0.03)


def sieve(rng, hoop, mesh, grain="gold"):
    """What isn't wanted falls through."""
    with pose(turn=(32, 0, 0)):
        lathe(hoop, [(0.95, -0.22), (1.02, -0.22), (1.02, 0.22), (0.95, 0.22), (0.95, -0.1)], sides=28)
        for i in range(-3, 4):
            reach = math.sqrt(0.9 - (0.27 * i) ** 2)
            tube(mesh, [(0.27 * i, -reach, 0), (0.27 * i, reach, 0)], 0.035)
            tube(mesh, [(-reach, 0.27 * i, 0), (reach, 0.27 * i, 0)], 0.035)
        for at in ((-0.3, -0.2, 0.18), (0.25, 0.1, 0.2), (0.05, -0.5, 0.16)):
            stone(grain, rng, 0.2, points=16, at=at)
    for x, z in ((-0.35, -0.75), (0.1, -0.95), (0.42, -0.7)):
        stone("rock", rng, 0.12, points=10, at=(x, -0.2, z))


def great_hall(rng, roof, wall):
    """The tribe's hall, with its horns."""
    box("rock", 2.2, 1.2, 0.2, at=(0, 0, -0.92), bevel=0.05)
    box(wall, 1.6, 0.9, 0.8, at=(0, 0, -0.45), bevel=0.04)
    plate("ink", [(-0.26, -0.4), (0.26, -0.4), (0.26, 0.1), (0, 0.3), (-0.26, 0.1)], 0.1,
          at=(0, -0.46, -0.42), bevel=0)
    with pose(at=(0, 0, 0.28)):
        for side in (-1, 1):
            box(roof, 2.1, 0.98, 0.14, at=(0, side * 0.38, 0.12), turn=(side * -42, 0, 0), bevel=0.03)
        box("copper", 2.15, 0.18, 0.18, at=(0, 0, 0.5))
    for side in (-1, 1):
        path = bend([(side * 0.95, -0.3, 0.05), (side * 1.35, -0.3, 0.2), (side * 1.4, -0.3, 0.65),
                     (side * 1.12, -0.3, 1.05)])
        tube("bone", path, taper(0.17, 0.02, path))
    tusks(at=(0, -0.8, 0.32), size=0.52)


def sign_post(rng, wood):
    """A sign post: more mines this way."""
    tube("dark_wood", [(0, 0.1, -1.1), (0, 0.1, 1.0)], 0.11)
    for z, lean, side in ((0.55, -6, 1), (0.0, 5, -1)):
        board = [(-0.75, -0.2), (0.55, -0.2), (0.85, 0), (0.55, 0.2), (-0.75, 0.2)]
        with pose(at=(0, -0.08, z), turn=(0, lean, 0), size=(side, 1, 1)):
            plate(wood, board, 0.14, bevel=0.03)

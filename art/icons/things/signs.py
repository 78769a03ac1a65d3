"""What the interface itself is marked with: arrows, locks, stars, and the emblems of menus and events.

Plain signs are cut from bone and face the player; things stand on the ground like everything else.
"""
import math

from emblems import coin, flame, tusks
from shapes import arc, ball, bend, box, cog, disc, lathe, plate, pose, ring, rod, star, stone, taper, tube

FACING = (-24, 0, 0)    # straight towards the camera


def _bar(paint, a, b, width=0.3, depth=0.26, y=0):
    """A thick stroke with round ends."""
    lean, length = math.atan2(b[1] - a[1], b[0] - a[0]), math.dist(a, b)
    outline = [(x * width / 2, z * width / 2) for x, _, z in arc(1, 90, 270, 8)] + \
        [(length + x * width / 2, z * width / 2) for x, _, z in arc(1, -90, 90, 8)]
    c, s = math.cos(lean), math.sin(lean)
    plate(paint, [(a[0] + x * c - z * s, a[1] + x * s + z * c) for x, z in outline], depth, at=(0, y, 0),
          bevel=0.05)


def strokes(rng, paint, *lines):
    """A sign drawn with a broad brush: lines are lists of points."""
    bars = [bar for points in lines for bar in zip(points, points[1:])]
    with pose(turn=FACING):
        for i, (a, b) in enumerate(bars):
            _bar(paint, a, b, 0.36, y=0.02 * i)    # never two faces in one plane: they would fight


def film(rng, paint, light="ink"):
    """A camera from the side: an ad is going to be played."""
    with pose(turn=FACING):
        plate(paint, [(-1.05, -0.55), (-0.95, -0.65), (0.3, -0.65), (0.4, -0.55), (0.4, 0.55), (0.3, 0.65),
                      (-0.95, 0.65),
                      (-1.05, 0.55)], 0.3, bevel=0.05)
        plate(paint, [(0.52, -0.12), (1.05, -0.5), (1.05, 0.5), (0.52, 0.12)], 0.3, bevel=0.05)
        plate(light, [(-0.55, -0.34), (0.05, 0), (-0.55, 0.34)], 0.34, bevel=0.02)


def play(rng, paint, disc):
    outline = [(-0.7, -0.95), (1.0, 0), (-0.7, 0.95)]
    with pose(turn=FACING):
        rod(disc, 1.15, 0.2, turn=(90, 0, 0), at=(0, 0.12, 0), sides=32, bevel=0.05)
        plate(paint, [(x * 0.62, z * 0.62) for x, z in outline], 0.3, bevel=0.06)


def no_ads(rng, paint, bar):
    film(rng, paint)
    with pose(turn=FACING):
        _bar(bar, (-0.95, -0.85), (0.95, 0.85), 0.24, 0.2, -0.25)


def lock(rng, body, shackle):
    with pose(turn=(-10, 0, 0)):
        box(body, 1.45, 0.6, 1.15, at=(0, 0, -0.4), bevel=0.12)
        bow = [(x * 0.46, 0, z * 0.5 + 0.5) for x, _, z in arc(1, 0, 180, 14)]
        tube(shackle, [(0.46, 0, 0.1)] + bow + [(-0.46, 0, 0.0)], 0.13)
        rod("ink", 0.16, 0.66, at=(0, 0, -0.3), turn=(90, 0, 0))
        plate("ink", [(-0.06, -0.3), (0.06, -0.3), (0.11, -0.72), (-0.11, -0.72)], 0.64, bevel=0)


def clock(rng, rim, face):
    with pose(turn=FACING):
        rod(rim, 1.0, 0.28, turn=(90, 0, 0), sides=36, bevel=0.05)
        rod(face, 0.78, 0.32, turn=(90, 0, 0), sides=36)
        _bar("ink", (0, 0), (0, 0.5), 0.13, 0.1, -0.18)
        _bar("ink", (0, 0), (0.36, -0.2), 0.13, 0.1, -0.18)


def gear(rng, metal, hub):
    with pose(turn=FACING):
        plate(metal, cog(1.05, 8), 0.3, bevel=0.05)
        rod(metal, 0.56, 0.4, turn=(90, 0, 0), sides=28, bevel=0.04)
        rod(hub, 0.3, 0.46, turn=(90, 0, 0), sides=24)


def again(rng, paint):
    """Two arrows that chase each other."""
    with pose(turn=FACING):
        for turn in (0, 180):
            with pose(turn=(0, turn, 0)):
                tube(paint, arc(0.72, 200, 60, 18), 0.14)
                plate(paint, [(-0.02, 0.42), (0.62, 0.42), (0.42, -0.1)], 0.26, at=(0.26, 0, 0.12),
                      turn=(0, 18, 0), bevel=0.04)


def one_star(rng, paint, edge, rank=0):
    """The second kind has a star in the star, the third bears the tusks."""
    with pose(turn=FACING):
        plate(edge, star(1.12, 0.58, 5), 0.2, at=(0, 0.06, 0), bevel=0.05)
        plate(paint, star(0.9, 0.46, 5), 0.36, bevel=0.1)
        if rank == 1:
            plate(edge, star(0.5, 0.25, 5), 0.42, bevel=0.02)
        elif rank == 2:
            tusks("white", at=(0, -0.2, -0.02), size=0.7)


def medal(rng, metal, cloth, points):
    """Gold has a crown of eight points, silver six, bronze none: to be told apart without colour."""
    for side in (-1, 1):
        plate(cloth, [(side * 0.1, 1.2), (side * 0.62, 1.2), (side * 0.24, 0.2), (side * -0.12, 0.2)], 0.1,
              at=(0, 0.1, 0), bevel=0.02)
    with pose(at=(0, 0, -0.35), turn=(-16, 0, 0)):
        if points:
            plate(metal, star(0.98, 0.78, points), 0.16, at=(0, 0.04, 0), bevel=0.03)
        rod(metal, 0.74, 0.26, turn=(90, 0, 0), sides=32, bevel=0.05)
        ring(metal, 0.62, 0.07, at=(0, -0.13, 0))
        tusks("bone", at=(0, -0.18, -0.02), size=0.72)


def contract(rng, paper, below, print_of_hand):
    """Two papers. Orcs sign with the whole hand."""
    for lean, depth, paint in ((-13, 0.14, below), (5, 0, paper)):
        with pose(at=(lean / 70, depth, 0), turn=(-16, lean, 0)):
            box(paint, 1.62, 0.08, 2.1, bevel=0.02)
    with pose(at=(5 / 70, 0, 0), turn=(-16, 5, 0)):
        for z, length in ((0.78, 0.58), (0.54, 0.44)):
            _bar("wood", (-0.58, z), (-0.58 + 2 * length, z), 0.11, 0.06, -0.05)
        with pose(at=(0.06, -0.05, -0.44), turn=(0, 8, 0)):
            plate(print_of_hand, [(x * 0.36, z * 0.32 - 0.08) for x, z in disc(1, 20)], 0.08, bevel=0.01)
            fingers = (-0.27, 0.5, -16), (-0.09, 0.64, -4), (0.1, 0.62, 6), (0.28, 0.48, 18), (0.24, 0.5, 52)
            for i, (x, reach, lean) in enumerate(fingers):
                sway = math.radians(lean)
                foot = 0.1 if i < 4 else -0.22
                tip = (x + reach * math.sin(sway), foot + reach * math.cos(sway) - 0.1)
                _bar(print_of_hand, (x, foot), tip, 0.2, 0.08, -0.012 * (i + 1))


def cards(rng, back, front):
    """A chief's card, and one more."""
    for lean, depth, paint in ((-16, 0.14, back), (12, 0, front)):
        with pose(at=(lean / 60, depth, 0), turn=(-16, lean, 0)):
            box(paint, 1.15, 0.1, 1.6, bevel=0.05)
            box("dark_wood" if paint == front else "brass", 0.92, 0.12, 1.36, bevel=0.02)
            if paint == front:
                with pose(at=(0, -0.1, 0)):
                    lathe("orc", [(0, -0.4), (0.3, -0.3), (0.36, 0.05), (0.28, 0.32), (0, 0.4)], sides=14,
                          size=(1, 0.4, 1))
                    for side in (-1, 1):
                        plate("orc", [(side * 0.3, 0.12), (side * 0.52, 0.26), (side * 0.3, -0.08)], 0.08,
                              bevel=0.01)
                        ball("ink", 0.05, at=(side * 0.13, -0.15, 0.08))
                    tusks(at=(0, -0.16, -0.18), size=0.34)


def perk(rng, gem, sides, spikes):
    """The better the perk, the more the crystal has grown."""
    lathe(gem, [(0, -1.0), (0.55, -0.25), (0.55, 0.3), (0, 1.1)], sides=sides, smooth=False)
    for k in range(spikes):
        side, rank = (-1, 1)[k % 2], k // 2
        with pose(at=(side * 0.3, -0.1, -0.5), turn=(0, side * (34 + 34 * rank), 0)):
            lathe(gem, [(0, 0), (0.2, 0.3), (0.2, 0.6), (0, 1.05 - 0.12 * rank)], sides=5, smooth=False)
    lathe("black_iron", [(0.3, -1.12), (0.58, -1.0), (0.66, -0.78), (0.4, -0.8)], sides=12, smooth=False,
          bevel=0.02)


def speaker(rng, paint):
    with pose(turn=FACING, at=(-0.1, 0, 0)):
        plate(paint, [(-0.95, -0.32), (-0.55, -0.32), (0.0, -0.8), (0.0, 0.8), (-0.55, 0.32), (-0.95, 0.32)],
              0.26, bevel=0.05)
        for radius in (0.42, 0.85):
            tube(paint, arc(radius, -48, 48, 12), 0.12, at=(0.12, 0, 0))


def note(rng, paint):
    with pose(turn=FACING):
        for x, z in ((-0.72, -0.72), (0.55, -0.5)):
            ball(paint, 0.34, at=(x, 0, z), size=(1.15, 0.5, 0.9))
            _bar(paint, (x + 0.28, z), (x + 0.28, z + 1.4), 0.16)
        _bar(paint, (-0.44, 0.68), (0.83, 0.9), 0.34)


def globe(rng, sea, land):
    """Another language."""
    ball(sea, 1.0)
    for at, size in (((-0.35, -0.82, 0.35), (0.42, 0.2, 0.36)), ((0.42, -0.8, -0.2), (0.36, 0.2, 0.42)),
                     ((-0.3, -0.78, -0.5), (0.26, 0.2, 0.2)), ((0.35, -0.5, 0.72), (0.3, 0.25, 0.2))):
        stone(land, rng, size, points=18, at=at)


def speech(rng, paint, dots):
    with pose(turn=FACING):
        bubble = [(-0.6 + x * 0.45, 0.15 + z * 0.62) for x, _, z in arc(1, 90, 270, 10)] + [(-0.5, -0.47),
                                                                                            (-0.62, -1.0),
                                                                                            (-0.05,
                                                                                             -0.47)] + \
            [(0.6 + x * 0.45, 0.15 + z * 0.62) for x, _, z in arc(1, -90, 90, 10)]
        plate(paint, bubble, 0.24, bevel=0.05)
        for x in (-0.48, 0, 0.48):
            ball(dots, 0.14, at=(x, -0.12, 0.15))


def cloud(rng, paint, arrow):
    for x, z, size in ((-0.62, -0.12, 0.42), (-0.15, 0.2, 0.58), (0.42, 0.05, 0.5), (0.78, -0.18, 0.36),
                       (0.1, -0.15, 0.45)):
        ball(paint, size, at=(x, 0, z), size=(1, 0.6, 1))
    with pose(at=(0.05, -0.6, -0.4), turn=FACING, size=0.9):
        plate(arrow, [(0, 0.5), (0.42, 0.06), (0.17, 0.06), (0.17, -0.45), (-0.17, -0.45), (-0.17, 0.06),
                      (-0.42, 0.06)], 0.2, bevel=0.03)


def gift(rng, paper, ribbon):
    with pose(turn=(0, 0, 26)):
        box(paper, 1.35, 1.35, 1.05, at=(0, 0, -0.45), bevel=0.05)
        box(paper, 1.5, 1.5, 0.32, at=(0, 0, 0.2), bevel=0.05)
        for size in ((0.28, 1.4, 1.08), (1.4, 0.28, 1.08)):
            box(ribbon, *size, at=(0, 0, -0.45), bevel=0.01)
        for size in ((0.28, 1.56, 0.36), (1.56, 0.28, 0.36)):
            box(ribbon, *size, at=(0, 0, 0.2), bevel=0.01)
    for side in (-1, 1):
        tube(ribbon, bend([(0, 0, 0.42), (side * 0.32, 0, 0.85), (side * 0.66, 0, 0.75),
                           (side * 0.42, 0, 0.5), (0, 0, 0.42)]), 0.1)


def season_flag(rng, cloth, metal):
    """The season's pass flies over the camp."""
    tube("wood", [(-0.72, 0, -1.15), (-0.72, 0, 1.1)], 0.1)
    ball(metal, 0.17, at=(-0.72, 0, 1.18))
    plate(cloth, [(-0.65, 1.0), (0.95, 0.9), (0.6, 0.42), (0.95, -0.1), (-0.65, -0.02)], 0.12, bevel=0.03)
    plate(metal, star(0.36, 0.17, 5), 0.2, at=(-0.08, 0, 0.48), bevel=0.02)


def event_rocks(rng, rock, cloth):
    """Red Rocks: three needles and a flag."""
    for x, y, width, height in ((-0.6, 0.1, 0.8, 1.25), (0.05, 0.3, 0.95, 2.0), (0.68, 0.0, 0.75, 1.0)):
        box(rock, width, 0.75, height, taper=0.45, at=(x, y, height / 2 - 1.0), turn=(0, 0, 20), bevel=0.12)
        box("sand", width * 0.82, 0.62, 0.12, at=(x, y - 0.06, -0.72 + 0.2 * height), turn=(0, 0, 20),
            bevel=0.02)
    tube("wood", [(0.05, 0.2, 0.9), (0.05, 0.2, 1.5)], 0.05)
    plate(cloth, [(0.08, 1.5), (0.62, 1.34), (0.08, 1.14)], 0.06, at=(0, 0.2, 0), bevel=0)


def event_cliffs(rng, rock, grass):
    """High Cliffs: two walls and a bridge."""
    for side in (-1, 1):
        box(rock, 0.85, 0.95, 2.0, taper=0.86, at=(side * 0.82, 0.1, -0.15), bevel=0.12)
        box(grass, 0.84, 0.92, 0.2, at=(side * 0.82, 0.1, 0.88), bevel=0.08)
    tube("rope", bend([(-0.45, -0.25, 0.75), (0, -0.25, 0.42), (0.45, -0.25, 0.75)]), 0.05)
    for i in range(5):
        x = -0.36 + 0.18 * i
        box("wood", 0.14, 0.5, 0.08, at=(x, 0, 0.2 + 1.1 * x * x), turn=(0, -60 * x, 0), bevel=0.01)
    ball("white", 0.26, at=(-0.15, -0.4, -0.82), size=(1.6, 0.8, 0.8))
    ball("white", 0.2, at=(0.25, -0.5, -0.95), size=(1.6, 0.8, 0.8))


def event_desert(rng, sand, sun):
    """The Long Desert: dunes and too much sun."""
    ball(sun, 0.52, at=(0.35, 0.7, 0.5))
    plate("fire", star(0.85, 0.62, 12), 0.08, at=(0.35, 0.9, 0.5), bevel=0.01)
    for x, y, width, height in ((-0.35, 0.3, 1.0, 0.62), (0.5, 0.0, 0.95, 0.5), (-0.2, -0.4, 1.05, 0.36)):
        lathe(sand, [(width, -0.85), (width * 0.62, -0.85 + height * 0.65), (width * 0.12, -0.85 + height),
                     (0, -0.85 + height)],
              sides=18, at=(x, y, 0), size=(1, 0.6, 1))
    tube("thorn", [(-0.72, -0.2, -0.5), (-0.72, -0.2, 0.35)], 0.13)
    tube("thorn", bend([(-0.72, -0.2, -0.1), (-1.02, -0.2, -0.08), (-1.05, -0.2, 0.2)]), 0.1)


def tournament(rng, metal, wood):
    """Two picks crossed before a shield."""
    with pose(at=(0, 0.2, 0)):
        outline = [(-0.72, 0.62), (0, 0.85), (0.72, 0.62), (0.66, -0.1), (0, -0.9), (-0.66, -0.1)]
        plate("gold", outline, 0.18, bevel=0.05)
        plate("red", [(x * 0.8, z * 0.8) for x, z in outline], 0.26, bevel=0.03)
    for side in (-1, 1):
        with pose(at=(0, -0.2 - 0.1 * side, 0), turn=(0, side * 42, 0)):
            rod(wood, 0.1, 2.2, at=(0, 0, -0.15))
            tube(metal, [(-0.62, 0, 0.62), (-0.3, 0, 0.86), (0, 0, 0.92), (0.3, 0, 0.86), (0.62, 0, 0.62)],
                 [0.02, 0.13, 0.16, 0.13, 0.02], sides=6, smooth=False)


def market(rng, cloth, stripe, wall="wood"):
    """The shop: a house with an awning."""
    box(wall, 1.85, 0.9, 1.25, at=(0, 0.1, -0.45), bevel=0.04)
    plate("ink", [(-0.28, -0.5), (0.28, -0.5), (0.28, 0.32), (-0.28, 0.32)], 0.1, at=(0.4, -0.36, -0.55),
          bevel=0)
    box("spark", 0.62, 0.08, 0.42, at=(-0.42, -0.36, -0.4), bevel=0.01)
    for i in range(7):
        x, paint = -0.93 + 0.31 * i, cloth if i % 2 == 0 else stripe
        with pose(at=(x, 0, 0)):
            box(paint, 0.31, 1.1, 0.12, at=(0, -0.22, 0.55), turn=(34, 0, 0), bevel=0.01)
            plate(paint, [(-0.155, 0.1), (0.155, 0.1), (0.155, -0.16), (0, -0.28), (-0.155, -0.16)], 0.08,
                  at=(0, -0.7, 0.2), bevel=0.01)


def boar_bank(rng, clay, metal):
    """Coins go in at the back."""
    ball(clay, 0.85, at=(0.1, 0, 0), size=(1.1, 0.85, 0.88))
    with pose(at=(-0.72, -0.35, 0.05), turn=(0, 0, 24)):
        ball(clay, 0.5, size=(1, 0.9, 0.95))
        rod("leather", 0.27, 0.24, at=(-0.48, 0, -0.08), turn=(0, 90, 0))
        for y in (-0.11, 0.11):
            ball("ink", 0.06, at=(-0.6, y, -0.08))
        for side in (-1, 1):
            path = bend([(-0.3, side * 0.32, -0.25), (-0.58, side * 0.42, -0.2), (-0.62, side * 0.42, 0.12)])
            tube("bone", path, taper(0.11, 0.02, path))
            ball("ink", 0.075, at=(-0.3, side * 0.36, 0.16))
            plate("leather", [(-0.05, 0.3), (0.3, 0.3), (0.16, 0.72)], 0.1, at=(0, side * 0.26, 0),
                  bevel=0.02)
    for x in (-0.35, 0.6):
        for y in (-0.4, 0.4):
            rod(clay, 0.2, 0.4, at=(x, y, -0.8))
    box("ink", 0.5, 0.12, 0.1, at=(0.15, 0, 0.74), bevel=0)
    coin(metal, at=(0.15, 0, 1.02), size=0.92)


def depot(rng, wood, *ores):
    """Crates of ore."""
    box(wood, 1.9, 1.1, 0.95, at=(0, 0, -0.5), bevel=0.05)
    for x in (-0.82, 0.82):
        box("copper", 0.2, 1.2, 1.02, at=(x, 0, -0.5), bevel=0.03)
    box("dark_wood", 1.4, 1.16, 0.14, at=(0, 0, -0.5), bevel=0.01)
    for i, paint in enumerate(ores):
        stone(paint, rng, 0.46, points=22, at=(-0.55 + 0.55 * i, 0.0 if i != 1 else 0.15,
                                               0.12 + 0.14 * (i == 1)))


def orders(rng, wood, paper):
    """The board where orders hang."""
    for x in (-0.92, 0.92):
        box("dark_wood", 0.2, 0.24, 2.1, at=(x, 0, -0.05))
    box(wood, 1.9, 0.16, 1.45, at=(0, 0, 0.2), bevel=0.04)
    box("copper", 2.2, 0.34, 0.2, at=(0, 0, 1.02), bevel=0.04)
    for x, z, lean in ((-0.42, 0.28, -5), (0.42, 0.12, 6)):
        with pose(at=(x, -0.13, z), turn=(0, lean, 0)):
            box(paper, 0.66, 0.05, 0.92, bevel=0.01)
            ball("red", 0.09, at=(0, -0.05, 0.36))
            for i in range(3):
                box("dark_wood", 0.42, 0.04, 0.07, at=(0, -0.04, 0.14 - 0.18 * i), bevel=0)


def shelf_of_relics(rng, wood):
    """A pick, a horn and a jar, dusted daily."""
    box(wood, 2.2, 0.7, 0.2, at=(0, 0, -0.8), bevel=0.04)
    for x in (-0.75, 0.75):
        box("dark_wood", 0.2, 0.5, 0.3, taper=1.5, at=(x, 0.1, -1.02))
    lathe("clay", [(0.3, -0.7), (0.45, -0.4), (0.36, 0.05), (0.2, 0.2), (0.27, 0.34)], sides=16,
          at=(-0.68, 0, 0))
    lathe("gold", [(0.3, -0.7), (0.3, -0.62), (0.08, -0.5), (0.1, -0.25), (0.36, 0.1), (0.4, 0.5),
                   (0.32, 0.5)], sides=18, at=(0.02, 0, 0))
    path = bend([(0.5, 0, -0.55), (0.85, 0, -0.5), (1.0, 0, 0.0), (0.78, 0, 0.55)])
    tube("bone", path, taper(0.24, 0.03, path))
    ring("copper", 0.2, 0.05, at=(0.66, 0, -0.55), turn=(0, 0, 70))


def skill_board(rng, *paints):
    """Three plans that hang together."""
    with pose(turn=FACING):
        places = ((0, 0.62), (-0.58, -0.38), (0.58, -0.38))
        for x, z in places[1:]:
            _bar("copper", places[0], (x, z), 0.2, 0.14, 0.1)
        for (x, z), paint in zip(places, paints):
            plate("copper", [(x + px, z + pz) for px, pz in disc(0.52, 6)], 0.22, bevel=0.04)
            plate(paint, [(x + px, z + pz) for px, pz in disc(0.38, 6)], 0.32, bevel=0.05)


def tribe(rng, bone, metal):
    """The emblem of the tribe: an old skull with copper on its tusks."""
    with pose(turn=(-8, 0, 0)):
        ball(bone, 0.85, at=(0, 0, 0.28), size=(1, 0.8, 0.92))
        box(bone, 0.95, 0.75, 0.62, taper=1.15, at=(0, -0.1, -0.52), bevel=0.14)
        for side in (-1, 1):
            ball("ink", 0.26, at=(side * 0.34, -0.58, 0.12), size=(1, 0.5, 1.05))
            path = bend([(side * 0.42, -0.5, -0.72), (side * 0.74, -0.58, -0.62), (side * 0.8, -0.58, -0.15)])
            tube(bone, path, taper(0.17, 0.05, path))
            tube(metal, path[-4:], [0.115, 0.1, 0.08, 0.03])
        plate("ink", [(-0.1, -0.1), (0.1, -0.1), (0, 0.16)], 0.1, at=(0, -0.66, -0.22), bevel=0)
        for x in (-0.2, 0, 0.2):
            box("ink", 0.05, 0.1, 0.3, at=(x, -0.5, -0.68), bevel=0)


def arrow_up(rng, paint):
    """It grows."""
    with pose(turn=FACING):
        plate(paint, [(0, 0.42), (0.72, -0.2), (0.72, -0.55), (0, 0.02), (-0.72, -0.55), (-0.72, -0.2)], 0.26,
              bevel=0.05)


def hand(rng, skin, cuff):
    """Here: a large green finger."""
    with pose(turn=(-10, -24, 0)):
        box(skin, 0.95, 0.6, 0.85, at=(0, 0, -0.3), bevel=0.18)
        tube(skin, [(-0.3, -0.05, 0.0), (-0.32, -0.05, 1.05)], [0.2, 0.17])
        ball(skin, 0.17, at=(-0.32, -0.05, 1.07))
        box("bone", 0.16, 0.1, 0.2, at=(-0.32, -0.2, 1.08), bevel=0.04)
        for i in range(3):
            ball(skin, 0.19, at=(0.0 + 0.22 * i, -0.25, 0.1 - 0.05 * i), size=(0.9, 1, 1.2))
        tube(skin, [(-0.45, -0.2, -0.4), (-0.1, -0.42, -0.15), (0.15, -0.42, -0.12)], [0.19, 0.17, 0.15])
        box(cuff, 1.05, 0.72, 0.34, at=(0, 0, -0.85), bevel=0.08)


def smelter(rng, rock, fire):
    """The menu's furnace: nothing but a mouth."""
    arch = [(-0.9, -0.95), (0.9, -0.95)] + [(x, z) for x, _, z in arc(0.9, 0, 180, 14)]
    plate(rock, arch, 0.9, at=(0, 0.2, 0), bevel=0.1)
    plate("ink", [(x * 0.62, z * 0.66 - 0.28) for x, z in arch], 0.96, at=(0, 0.2, 0), bevel=0)
    flame(fire, at=(0, -0.4, -0.42), size=0.85)
    for k in range(5):
        a = math.radians(18 + 36 * k)
        box("copper", 0.16, 0.95, 0.24, at=(0.76 * math.cos(a), 0.16, 0.76 * math.sin(a)),
            turn=(0, 90 - math.degrees(a), 0), bevel=0.03)


def anvil(rng, metal, wood):
    rod(wood, 0.62, 0.5, at=(0, 0, -0.85))
    with pose(turn=(0, 0, 14)):
        box(metal, 1.05, 0.66, 0.22, taper=0.8, at=(0, 0, -0.48))
        box(metal, 0.55, 0.46, 0.36, at=(0, 0, -0.22))
        box(metal, 1.5, 0.7, 0.42, at=(0.12, 0, 0.14), bevel=0.06)
        lathe(metal, [(0.27, 0), (0.2, 0.4), (0.02, 0.8)], sides=10, at=(-0.55, 0, 0.16), turn=(0, -90, 0))
    with pose(at=(0.2, -0.1, 0.68), turn=(0, -62, 0)):
        rod("wood", 0.1, 1.3, at=(0, 0, 0.45))
        box("steel", 0.72, 0.4, 0.4, at=(0, 0, -0.15), bevel=0.05)

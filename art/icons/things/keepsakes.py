"""Relics that remember something: papers, medals, books and candles."""
import math

from emblems import tusks
from shapes import ball, bend, box, disc, lathe, plate, pose, ring, rod, solid, star, stone, taper, tube
from things.machines import way_finder


def _lines(ink, count, width, top, step, depth=-0.06):
    """Writing, from far enough away."""
    for i in range(count):
        length = width * (1, 0.8, 0.92, 0.6)[i % 4]
        tube(ink, [(-width / 2, depth, top - step * i), (length - width / 2, depth, top - step * i)], 0.035)


def folded_plan(rng, paper, ink):
    """Four folds; the middle is still missing."""
    with pose(turn=(-12, 8, 0)):
        for i, x in enumerate((-0.72, -0.24, 0.24, 0.72)):
            box(paper, 0.5, 0.05, 1.5, at=(x, 0.05 * (-1) ** i, 0), turn=(0, 0, 14 * (-1) ** i), bevel=0.01)
        for x, z, radius in ((-0.35, 0.1, 0.34), (0.4, -0.2, 0.24)):
            ring(ink, radius, 0.045, at=(x, -0.12, z))
        tube(ink, [(-0.8, -0.12, -0.55), (0.1, -0.12, -0.55), (0.8, -0.12, 0.4)], 0.04, smooth=False)


def whole_plan(rng, paper, ink, weight):
    """All of it, on one sheet, held down by four stones."""
    with pose(turn=(-30, 0, 10)):
        box(paper, 2.1, 0.07, 1.6, bevel=0.02)
        box(ink, 1.86, 0.08, 1.36, bevel=0)
        box(paper, 1.8, 0.09, 1.3, bevel=0)
        tube(ink, [(-0.6, -0.06, -0.4), (-0.6, -0.06, 0.1), (0, -0.06, 0.5), (0.6, -0.06, 0.1),
                   (0.6, -0.06, -0.4),
                   (-0.6, -0.06, -0.4)], 0.045, smooth=False)
        tube(ink, [(-0.15, -0.06, -0.4), (-0.15, -0.06, 0.0), (0.15, -0.06, 0.0), (0.15, -0.06, -0.4)], 0.04,
             smooth=False)
        for x in (-0.95, 0.95):
            for z in (-0.7, 0.7):
                stone(weight, rng, 0.2, at=(x, -0.12, z))


def booklet(rng, cover, paper):
    """Day one: soup. Day two: more soup."""
    with pose(turn=(-16, -12, 14)):
        plate(paper, [(-0.62, -0.85), (0.66, -0.85), (0.66, 0.85), (-0.62, 0.85)], 0.16, bevel=0.02)
        plate(cover, [(-0.7, -0.92), (0.66, -0.92), (0.66, 0.92), (-0.7, 0.92)], 0.06, at=(0, -0.13, 0),
              bevel=0.02)
        for i in range(5):
            x = -0.42 + 0.2 * i
            plate("white" if i % 2 else "red", [(x, 0.2), (x + 0.2, 0.2), (x + 0.2, 0.6), (x + 0.1, 0.7),
                                                (x, 0.6)], 0.05,
                  at=(0, -0.18, -0.1), bevel=0)
        _lines("dark_wood", 3, 0.85, -0.18, 0.2, -0.18)


def half_story(rng, paper, wood):
    """The other half is said to be better."""
    with pose(turn=(-10, 12, 0)):
        edge = [(-0.66, 0.75), (0.66, 0.75), (0.66, -0.2), (0.42, -0.42), (0.24, -0.22), (0.02, -0.55),
                (-0.2, -0.3), (-0.42, -0.62),
                (-0.66, -0.35)]
        plate(paper, edge, 0.08, bevel=0.01)
        tube(paper, [(-0.68, 0, 0.8), (0.68, 0, 0.8)], 0.2)
        tube(wood, [(-0.95, 0, 0.8), (0.95, 0, 0.8)], 0.085)
        for x in (-0.95, 0.95):
            ball(wood, 0.15, at=(x, 0, 0.8))
        _lines("dark_wood", 4, 0.95, 0.45, 0.2)


def long_roll(rng, paper, wood):
    """Everybody is on it, even the goats."""
    with pose(turn=(-8, 0, 0)):
        tube(wood, [(-0.9, 0, 0.95), (0.9, 0, 0.95)], 0.09)
        tube(paper, [(-0.62, 0, 0.95), (0.62, 0, 0.95)], 0.22)
        box(paper, 1.2, 0.06, 1.7, at=(0, -0.05, 0.05), bevel=0.01)
        with pose(at=(0, -0.28, -0.88)):
            tube(paper, [(-0.62, 0, 0), (0.62, 0, 0)], 0.3)
            tube("dark_wood", [(-0.64, 0, 0), (0.64, 0, 0)], 0.12)
        for i in range(5):
            ball("cloth", 0.055, at=(-0.42, -0.1, 0.6 - 0.25 * i))
        _lines("dark_wood", 5, 0.7, 0.6, 0.25, -0.1)


def letter(rng, paper, wax):
    with pose(turn=(-14, 12, 0)):
        box(paper, 1.9, 0.1, 1.25, bevel=0.03)
        tube("rope", [(-0.9, -0.07, 0.56), (0, -0.07, -0.15), (0.9, -0.07, 0.56)], 0.035, smooth=False)
        tube("rope", [(-0.9, -0.06, -0.56), (-0.22, -0.06, 0.02)], 0.03)
        tube("rope", [(0.9, -0.06, -0.56), (0.22, -0.06, 0.02)], 0.03)
        plate(wax, disc(0.3, 11), 0.14, at=(0, -0.08, -0.12), bevel=0.04)
        tusks("rust", at=(0, -0.17, -0.12), size=0.34)


def good_intentions(rng, paper, ink, done):
    """Two of seven is a start."""
    with pose(turn=(-12, -8, 0)):
        box(paper, 1.35, 0.07, 1.95, bevel=0.02)
        for i in range(4):
            z = 0.62 - 0.4 * i
            box(ink, 0.24, 0.04, 0.24, at=(-0.42, -0.05, z), bevel=0)
            box(paper, 0.16, 0.05, 0.16, at=(-0.42, -0.06, z), bevel=0)
            tube(ink, [(-0.15, -0.07, z), (0.48 - 0.12 * (i % 2), -0.07, z)], 0.04)
            if i < 2:
                tube(done, [(-0.55, -0.12, z + 0.02), (-0.42, -0.12, z - 0.1), (-0.2, -0.12, z + 0.22)],
                     0.055, smooth=False)


def census(rng, clay, ink):
    """Counted twice. They moved."""
    with pose(turn=(-12, 10, 0)):
        plate(clay, [(-0.8, -1.0), (0.75, -1.05), (0.85, 0.95), (-0.72, 1.0)], 0.24, bevel=0.08)
        for row in range(3):
            for i in range(4):
                x, z = -0.5 + 0.17 * i, -0.05 - 0.34 * row
                tube(ink, [(x, -0.14, z), (x + 0.03, -0.14, z - 0.22)], 0.03)
        _goat(ink, "bone", at=(0.05, -0.14, 0.48), size=0.55)


def _goat(hair, horn, **options):
    """A goat, from the front, not amused."""
    with pose(**options):
        lathe(hair, [(0, -0.62), (0.2, -0.5), (0.26, -0.2), (0.36, 0.15), (0.3, 0.36), (0, 0.45)], sides=10,
              size=(1, 0.5, 1))
        for side in (-1, 1):
            tube(horn, bend([(side * 0.15, 0, 0.35), (side * 0.32, 0, 0.68), (side * 0.6, 0, 0.74),
                             (side * 0.72, 0, 0.48)]),
                 taper(0.12, 0.03, range(16)))
            plate(hair, [(side * 0.28, 0.18), (side * 0.72, 0.12), (side * 0.3, 0.0)], 0.12, bevel=0.02)


def goat_portrait(rng, frame, ground):
    with pose(turn=(-10, -8, 0)):
        box(frame, 1.75, 0.2, 2.1, bevel=0.07)
        box(ground, 1.36, 0.24, 1.7, bevel=0.02)
        _goat("white", "dark_rock", at=(0, -0.2, -0.1), size=0.92)
        for side in (-1, 1):
            ball("ink", 0.055, at=(side * 0.14, -0.38, 0.04))
        for x in (-0.8, 0.8):
            for z in (-0.98, 0.98):
                ball("gold", 0.13, at=(x, -0.08, z))


def rosette(rng, cloth, heart, tails=2):
    """For being there at the end."""
    with pose(turn=(-8, 0, 0)):
        for side in (-1, 1)[:tails]:
            plate(cloth, [(side * 0.05, -0.2), (side * 0.42, -0.3), (side * 0.62, -1.25),
                          (side * 0.38, -1.05), (side * 0.14, -1.2)],
                  0.07, at=(0, 0.08, 0), bevel=0.01)
        plate(cloth, star(0.82, 0.66, 14), 0.14, at=(0, 0, 0.28), bevel=0.03)
        plate("white", star(0.62, 0.52, 14), 0.2, at=(0, 0, 0.28), bevel=0.02)
        plate(heart, disc(0.42), 0.28, at=(0, 0, 0.28), bevel=0.04)
        plate("gold", star(0.27, 0.13, 5), 0.34, at=(0, 0, 0.28), bevel=0.01)


def sash(rng, cloth, edge):
    """Third of three; there was cake all the same."""
    with pose(turn=(-6, 0, 0)):
        plate(cloth, [(-1.05, 0.75), (-0.62, 1.05), (0.98, -0.55), (0.6, -0.95)], 0.1, bevel=0.02)
        plate(edge, [(-0.9, 0.86), (-0.8, 0.93), (0.86, -0.68), (0.76, -0.78)], 0.14, bevel=0)
        plate(cloth, [(0.45, -0.6), (0.8, -0.75), (0.72, -1.3), (0.5, -1.12), (0.26, -1.25)], 0.12,
              at=(0, -0.08, 0.1), bevel=0.02)
        plate("bronze", disc(0.36), 0.16, at=(0.62, -0.14, -0.6), bevel=0.04)
        for i in (-1, 0, 1):
            box("linen", 0.07, 0.06, 0.3, at=(0.62 + 0.14 * i, -0.24, -0.6), bevel=0.01)


def cork_medal(rng, cork, cloth):
    plate(cloth, [(-0.42, 1.1), (0.42, 1.1), (0.2, 0.2), (-0.2, 0.2)], 0.1, at=(0, 0.05, 0), bevel=0.02)
    plate("white", [(-0.14, 1.1), (0.14, 1.1), (0.07, 0.2), (-0.07, 0.2)], 0.14, at=(0, 0.05, 0), bevel=0)
    with pose(at=(0, 0, -0.42), turn=(-10, 0, 0)):
        rod(cork, 0.72, 0.3, turn=(90, 0, 0), sides=24, bevel=0.08)
        plate("dark_wood", star(0.42, 0.2, 5), 0.06, at=(0, -0.16, 0), bevel=0)
        for x, z in ((-0.5, 0.2), (0.42, 0.35), (0.48, -0.3), (-0.3, -0.48)):
            ball("dark_wood", 0.05, at=(x, -0.15, z))


def paper_crown(rng, paper, spots):
    with pose(turn=(10, 0, 0)):
        count = 8
        ring_low, ring_top = [], []
        for k in range(count * 2):
            a = math.tau * k / (count * 2)
            ring_low.append((0.85 * math.cos(a), 0.85 * math.sin(a), -0.55))
            ring_top.append((0.98 * math.cos(a), 0.98 * math.sin(a), 0.62 if k % 2 else 0.05))
        for k in range(count * 2):
            j = (k + 1) % (count * 2)
            _sheet(paper, [ring_low[k], ring_low[j], ring_top[j], ring_top[k]])
        for k in range(count):
            a = math.tau * (2 * k + 1) / (count * 2)
            ball(spots[k % len(spots)], 0.13, at=(0.95 * math.cos(a), 0.95 * math.sin(a), -0.18))


def _sheet(paint, corners):
    inner = [(x * 0.93, y * 0.93, z) for x, y, z in corners]
    solid(paint, corners + inner, [[0, 1, 2, 3], [7, 6, 5, 4], [0, 4, 5, 1], [1, 5, 6, 2], [2, 6, 7, 3],
                                   [3, 7, 4, 0]])


def candles(rng, wax, cake, years):
    """One candle a year."""
    lathe(cake, [(0.95, -0.95), (0.98, -0.3), (0.9, -0.25), (0, -0.25)], sides=24)
    lathe("white", [(1.0, -0.5), (1.02, -0.3), (0.92, -0.18), (0, -0.17)], sides=24)
    for k in range(9):
        a = math.tau * k / 9
        ball("cloth", 0.11, at=(0.86 * math.cos(a), 0.86 * math.sin(a), -0.13))
    for i in range(years):
        x = 0.55 * (i - (years - 1) / 2)
        rod(wax, 0.14, 0.7, at=(x, -0.1 * (i % 2), 0.18))
        lathe("fire", [(0, 0.55), (0.13, 0.7), (0.1, 0.85), (0, 1.08)], sides=10, at=(x, -0.1 * (i % 2), 0))
        lathe("spark", [(0, 0.6), (0.07, 0.7), (0, 0.88)], sides=8, at=(x, -0.1 * (i % 2) - 0.1, 0))


def book(rng, cover, paper, metal, sign="sun", burnt=False):
    """Closed, thick and leaning a little."""
    with pose(turn=(-10, 0, -30)):
        box(paper, 1.25, 0.42, 1.6, at=(0.03, 0, 0), bevel=0.02)
        for y in (-0.25, 0.25):
            box(cover, 1.42, 0.1, 1.8, at=(0.02, y, 0), bevel=0.03)
        tube(cover, [(-0.68, 0, -0.9), (-0.68, 0, 0.9)], 0.3)
        for z in (-0.82, 0.82):
            if not burnt:
                box(metal, 0.28, 0.62, 0.2, at=(0.64, 0, z), bevel=0.03)
        if burnt:
            for x, z, size in ((0.62, 0.75, 0.3), (0.7, 0.35, 0.2), (0.3, 0.9, 0.18)):
                stone("ink", rng, size, at=(x, -0.1, z))
            for x, z in ((0.45, 0.55), (0.68, 0.1), (0.08, 0.8)):
                stone("fire", rng, 0.11, at=(x, -0.3, z))
        elif sign == "sun":
            plate(metal, star(0.42, 0.22, 8), 0.08, at=(0.05, -0.32, 0), bevel=0.01)
        elif sign == "rocks":
            plate(metal, [(-0.5, -0.4), (-0.15, 0.35), (0.1, -0.05), (0.28, 0.2), (0.58, -0.4)], 0.1,
                  at=(0.02, -0.32, 0), bevel=0.02)


def open_book(rng, cover, paper, tents):
    """A tent for every camp; the last page is empty."""
    with pose(turn=(-38, 0, 0)):
        box(cover, 2.2, 0.1, 1.55, at=(0, 0.16, 0), bevel=0.03)
        for side in (-1, 1):
            with pose(at=(side * 0.52, 0, 0), turn=(0, 0, side * 9)):
                box(paper, 1.02, 0.24, 1.4, bevel=0.05)
                for z in (0.38, -0.2) if side < 0 else (0.38,):
                    for x in (-0.22, 0.24):
                        plate(tents, [(x - 0.2, z - 0.18), (x + 0.2, z - 0.18), (x, z + 0.22)], 0.06,
                              at=(0, -0.14, 0), bevel=0.01)
                _lines("dark_wood", 1, 0.62, -0.5, 0.2, -0.14)
        plate("red", [(-0.06, 0.72), (0.06, 0.72), (0.1, -0.95), (0, -0.82), (-0.1, -0.95)], 0.05,
              at=(0, -0.14, 0), bevel=0)


def foreign_map(rng, paper, sea, land):
    """Nobody has found the place, or the way back."""
    with pose(turn=(-22, 8, 0)):
        plate(paper, [(-1.0, -0.72), (-0.2, -0.8), (0.3, -0.7), (1.0, -0.78), (0.95, 0.05), (1.02, 0.75),
                      (0.2, 0.7), (-0.4, 0.8),
                      (-1.0, 0.7), (-0.94, 0.0)], 0.08, bevel=0.01)
        plate(sea, [(-0.78, -0.5), (-0.1, -0.56), (0.05, 0.1), (-0.3, 0.55), (-0.78, 0.48)], 0.1, bevel=0)
        plate(land, [(-0.6, -0.2), (-0.3, -0.32), (-0.18, 0.02), (-0.45, 0.2)], 0.13, bevel=0)
        for i in range(4):
            box("dark_wood", 0.12, 0.05, 0.06, at=(0.15 + 0.14 * i, -0.06, -0.35 + 0.16 * i),
                turn=(0, -40, 0), bevel=0)
        for lean in (-45, 45):
            box("red", 0.42, 0.07, 0.1, at=(0.72, -0.07, 0.42), turn=(0, lean, 0), bevel=0.01)


def home_compass(rng, metal, needle):
    """It has only one direction."""
    way_finder(rng, metal, needle)
    with pose(at=(0, -0.42, -0.12), turn=(-28, 0, 0), size=0.8):
        plate("cloth", [(-0.42, 0.0), (0, 0.4), (0.42, 0.0)], 0.1, at=(0, -0.05, 0), bevel=0.02)
        plate("wood", [(-0.3, -0.42), (0.3, -0.42), (0.3, 0.04), (-0.3, 0.04)], 0.08, bevel=0.01)
        plate("ink", [(-0.09, -0.42), (0.09, -0.42), (0.09, -0.14), (-0.09, -0.14)], 0.14, bevel=0)


def footprint(rng, clay, hollow):
    with pose(turn=(-16, 10, 0)):
        plate(clay, [(-0.85, -1.05), (0.8, -1.1), (0.95, 0.2), (0.75, 1.05), (-0.78, 1.0), (-0.95, -0.1)],
              0.3, bevel=0.1)
        sole = [(-0.2, -0.8), (0.18, -0.8), (0.3, -0.5), (0.24, -0.1), (0.4, 0.28), (0.1, 0.42), (-0.3, 0.36),
                (-0.36, 0.1),
                (-0.26, -0.2), (-0.34, -0.55)]
        plate(hollow, sole, 0.34, bevel=0)
        for x, z, size in ((-0.34, 0.58, 0.16), (-0.06, 0.68, 0.13), (0.2, 0.66, 0.12), (0.42, 0.52, 0.11)):
            plate(hollow, disc(size, 12), 0.34, at=(x, 0, z), bevel=0)


def spyglass(rng, metal, leather, glass):
    """What it shows is always fog."""
    with pose(turn=(0, 58, -24)):
        rod(metal, 0.22, 0.75, at=(0, 0, -0.95))
        rod(leather, 0.3, 0.8, at=(0, 0, -0.25))
        rod(leather, 0.4, 0.8, at=(0, 0, 0.5))
        for z, radius in ((-1.3, 0.28), (-0.62, 0.34), (0.12, 0.44), (0.92, 0.48)):
            rod(metal, radius, 0.16, at=(0, 0, z))
        rod(glass, 0.38, 0.06, at=(0, 0, 1.0))
    for x, z, size in ((0.98, 0.62, 0.3), (1.24, 0.38, 0.24), (0.72, 0.85, 0.2)):
        ball("white", size, at=(x, -0.35, z - 0.1))

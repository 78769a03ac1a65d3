"""Relics that hold something, or used to."""
import math

from emblems import tusks
from shapes import arc, ball, bend, box, lathe, plate, pose, ring, rod, taper, tube


def mug(rng, clay, sign):
    """Nothing bad has ever happened while drinking from it."""
    lathe(clay, [(0.62, -0.95), (0.72, -0.85), (0.74, 0.5), (0.8, 0.58), (0.68, 0.58)], sides=20)
    rod("leather", 0.68, 0.06, at=(0, 0, 0.5))
    tube(clay, bend([(0.68, 0, 0.28), (1.18, 0, 0.25), (1.2, 0, -0.5), (0.66, 0, -0.55)]), 0.12)
    leaf = [(0, 0), (0.2, 0.12), (0.26, 0.28), (0.15, 0.37), (0, 0.3), (-0.15, 0.37), (-0.26, 0.28),
            (-0.2, 0.12)]
    with pose(at=(-0.08, -0.76, -0.12)):
        for turn in (45, 135, 225, 315):
            plate(sign, leaf, 0.08, turn=(0, turn, 0), bevel=0.01)


def bucket(rng, wood, hoop, handles=1, leaks=False):
    with pose(turn=(6, 0, 0)):
        lathe(wood, [(0.62, -0.95), (0.88, 0.42), (0.78, 0.42), (0.72, 0.2)], sides=12, smooth=False)
        rod("portal" if leaks else "turquoise", 0.76, 0.05, at=(0, 0, 0.26))
        for z, radius in ((-0.68, 0.69), (0.1, 0.84)):
            lathe(hoop, [(radius, z - 0.08), (radius + 0.04, z), (radius + 0.02, z + 0.08)], sides=24)
        if handles == 1:
            tube(hoop, [(x * 0.88, 0, z * 0.92 + 0.36) for x, _, z in arc(1.0, 0, 180, 16)], 0.06)
            rod("dark_wood", 0.1, 0.5, at=(0, 0, 1.28), turn=(0, 90, 0))
        else:
            for side in (-1, 1):
                tube(hoop, bend([(side * 0.84, 0, 0.3), (side * 1.28, 0, 0.34), (side * 1.22, 0, -0.22),
                                 (side * 0.78, 0, -0.2)]), 0.1)
        if leaks:
            for x, z, size in ((-0.32, -0.25, 0.17), (-0.32, -0.7, 0.13), (0.35, -0.55, 0.14)):
                ball("ink", 0.08, at=(x, -0.82, z + 0.25))
                lathe("portal", [(0, -size), (size * 0.8, -size * 0.5), (0, size * 1.3)], sides=12,
                      at=(x, -0.92, z))


def glow_jar(rng, glass, light):
    """The glow-worms come back to it every summer."""
    lathe(glass, [(0.6, -1.0), (0.78, -0.85), (0.8, 0.2), (0.6, 0.46), (0.6, 0.6)], sides=20)
    rod("brass", 0.66, 0.24, at=(0, 0, 0.68))
    tube("iron", [(x * 0.68, 0, z * 0.55 + 0.72) for x, _, z in arc(1.0, 0, 180, 14)], 0.05)
    for x, z in ((-0.35, -0.5), (0.3, -0.65), (0.08, -0.1), (-0.3, 0.1), (0.42, 0.05)):
        ball(light, 0.14, at=(x, -0.72, z))


def ladle(rng, metal, soup):
    with pose(turn=(0, 34, 0)):
        tube(metal, bend([(0.16, 0, 1.35), (-0.12, 0, 1.28), (0, 0, 0.9), (0, 0, -0.1), (0, 0, -0.4)]), 0.09)
    with pose(at=(-0.42, -0.1, -0.55), turn=(16, 0, 0)):
        lathe(metal, [(0, -0.5), (0.4, -0.4), (0.66, 0), (0.6, 0.02)], sides=24)
        rod(soup, 0.6, 0.05, at=(0, 0, -0.04))
        for x, y in ((-0.2, -0.1), (0.22, 0.12)):
            ball("red", 0.13, at=(x, y, 0))


def rain_barrel(rng, staves, hoop, water):
    lathe(staves, [(0.68, -1.0), (0.88, -0.35), (0.88, 0.1), (0.74, 0.6), (0.66, 0.6), (0.66, 0.45)],
          sides=12, smooth=False)
    for z, radius in ((-0.75, 0.77), (-0.1, 0.9), (0.42, 0.81)):
        lathe(hoop, [(radius, z - 0.07), (radius + 0.04, z), (radius, z + 0.07)], sides=24)
    rod(water, 0.68, 0.06, at=(0, 0, 0.53))
    for x, z in ((-0.45, 1.05), (0.1, 1.25), (0.5, 0.95)):
        lathe(water, [(0, -0.16), (0.13, -0.08), (0, 0.22)], sides=12, at=(x, 0, z))


def keg(rng, staves, hoop):
    with pose(turn=(0, 0, -52)):
        with pose(turn=(0, 90, 0)):
            lathe(staves, [(0.58, -0.9), (0.78, -0.3), (0.78, 0.3), (0.58, 0.9)], sides=14, smooth=False)
            for z, radius in ((-0.7, 0.66), (-0.25, 0.8), (0.25, 0.8), (0.7, 0.66)):
                lathe(hoop, [(radius, z - 0.07), (radius + 0.04, z), (radius, z + 0.07)], sides=24)
        tube("brass", [(-0.88, 0, -0.28), (-1.2, 0, -0.28), (-1.2, 0, -0.5)], 0.09)
        box("brass", 0.1, 0.4, 0.1, at=(-1.12, 0, -0.12))
    for x in (-0.55, 0.55):
        box("dark_wood", 0.3, 0.9, 0.34, taper=0.7, at=(x, 0.0, -0.9))


def soup_pot(rng, metal, soup):
    lathe(metal, [(0.7, -0.75), (0.95, -0.45), (1.0, 0.25), (1.08, 0.32), (0.95, 0.34)], sides=24)
    rod(soup, 0.96, 0.06, at=(0, 0, 0.24))
    for side in (-1, 1):
        tube(metal, bend([(side * 0.95, 0, 0.12), (side * 1.3, 0, 0.15), (side * 1.28, 0, -0.2),
                          (side * 0.95, 0, -0.18)]), 0.09)
    for x, y, paint in ((-0.4, -0.2, "red"), (0.15, -0.45, "green"), (0.45, 0.1, "yellow"),
                        (-0.1, 0.3, "red")):
        ball(paint, 0.17, at=(x, y, 0.28))
    tube("wood", [(0.3, 0.2, 0.2), (0.7, 0.2, 1.15)], 0.09)


def drinking_horn(rng, bone, metal):
    """Nobody has seen it empty."""
    path = bend([(0.55, 0, 0.62), (0.5, 0, -0.05), (0.1, 0, -0.6), (-0.5, 0, -0.7), (-1.0, 0, -0.3)])
    tube(bone, path, taper(0.5, 0.04, path), sides=16)
    lathe(metal, [(0.5, -0.16), (0.6, 0.0), (0.58, 0.14), (0.46, 0.14)], sides=24, at=(0.55, 0, 0.66))
    rod("amber", 0.48, 0.05, at=(0.55, 0, 0.78))
    for x, y, size in ((0.35, -0.1, 0.19), (0.62, -0.25, 0.21), (0.78, 0.05, 0.17), (0.5, 0.15, 0.2)):
        ball("white", size, at=(x, y, 0.86))
    ring(metal, 0.42, 0.06, at=(0.28, 0, -0.35), turn=(55, 30, 0))
    ball(metal, 0.12, at=path[-1])


def well(rng, rock, wood):
    """Stones dropped into it have yet to arrive."""
    for z in (-0.85, -0.52):
        for k in range(9):
            a = math.tau * (k + (0.5 if z > -0.7 else 0)) / 9
            box(rock, 0.56, 0.3, 0.34, at=(0.72 * math.cos(a), 0.72 * math.sin(a), z),
                turn=(0, 0, math.degrees(a) + 90), bevel=0.06)
    rod("ink", 0.62, 0.06, at=(0, 0, -0.38))
    for x in (-0.78, 0.78):
        box(wood, 0.16, 0.16, 1.3, at=(x, 0, 0.1))
    rod(wood, 0.1, 1.6, at=(0, 0, 0.35), turn=(0, 90, 0))
    for side in (-1, 1):
        box("cloth", 1.95, 0.72, 0.1, at=(0, side * 0.28, 0.86), turn=(side * -36, 0, 0), bevel=0.02)
    tube("rope", [(0, 0, 0.3), (0, 0, -0.3)], 0.04)


def tankard(rng, wood, metal):
    """It goes around once; then it is morning."""
    lathe(wood, [(0.78, -0.95), (0.66, 0.5), (0.56, 0.5)], sides=14, smooth=False)
    for z, radius in ((-0.82, 0.79), (-0.2, 0.74), (0.42, 0.69)):
        lathe(metal, [(radius, z - 0.09), (radius + 0.05, z), (radius, z + 0.09)], sides=24)
    tube(metal, bend([(0.66, 0, 0.35), (1.22, 0, 0.3), (1.22, 0, -0.55), (0.72, 0, -0.62)]), 0.12)
    for x, y, size in ((-0.38, -0.15, 0.3), (0.05, -0.3, 0.32), (0.4, 0.0, 0.28), (0.0, 0.2, 0.34)):
        ball("white", size, at=(x, y, 0.6))
    tusks(at=(0, -0.8, -0.45), size=0.6)


def cistern(rng, rock, water):
    with pose(turn=(0, 0, 20)):
        box(rock, 1.9, 1.4, 0.85, taper=1.06, at=(0, 0, -0.45), bevel=0.1)
        box("dark_rock", 1.5, 1.0, 0.12, at=(0, 0, -0.02), bevel=0.02)
        box(water, 1.42, 0.94, 0.14, at=(0, 0, -0.01), bevel=0.02)
        for k in range(5):
            tube(water, [(-0.62 + 0.31 * k, -0.76, -0.3), (-0.5 + 0.31 * k, -0.76, -0.5),
                         (-0.62 + 0.31 * k, -0.76, -0.7)], 0.05,
                 smooth=False)
    lathe(water, [(0, 0.3), (0.2, 0.45), (0, 0.95)], sides=14)
    ring("white", 0.42, 0.03, at=(0, 0, 0.1), turn=(90, 0, 0))


def barrel_in_barrel(rng, outer, inner, hoop):
    for paint, scale, lift in ((outer, 1.0, -0.3), (inner, 0.68, 0.42)):
        with pose(at=(0, 0, lift), size=scale):
            lathe(paint, [(0.7, -0.8), (0.9, -0.2), (0.9, 0.15), (0.74, 0.62), (0.62, 0.62), (0.62, 0.45)],
                  sides=12, smooth=False)
            for z, radius in ((-0.55, 0.8), (0.42, 0.83)):
                lathe(hoop, [(radius, z - 0.08), (radius + 0.04, z), (radius, z + 0.08)], sides=24)
            rod("ink", 0.64, 0.04, at=(0, 0, 0.5))

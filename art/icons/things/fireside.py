"""Relics of the smelter: pokers, tongs, bellows, and embers that somebody kept."""
import math

from emblems import flame
from shapes import ball, bend, box, lathe, plate, pose, ring, rod, star, stone, taper, tube
from things.plans import bellows


def poker(rng, metal, end):
    """One is bent like a river, one ends in a goat's foot."""
    with pose(turn=(0, 40, 0)):
        sway = 0.3 if end == "crooked" else 0.0
        path = bend([(0, 0, 0.9), (sway, 0, 0.35), (-sway, 0, -0.25), (sway * 0.6, 0, -0.85)])
        tube(metal, path, 0.11)
        ring(metal, 0.24, 0.1, at=(0, 0, 1.15))
        if end == "crooked":
            tube("fire", [path[-1], (0.32, 0, -1.15), (0.5, 0, -1.15)], [0.11, 0.1, 0.03])
        else:
            for side in (-1, 1):
                tube("fire", [(0, 0, -0.82), (side * 0.2, 0, -1.02), (side * 0.17, 0, -1.35)],
                     [0.11, 0.13, 0.03])


def tongs(rng, metal, grip, load=None):
    with pose(turn=(0, 34, 0)):
        for side in (-1, 1):
            tube(metal, [(side * 0.42, 0, 1.2), (side * 0.3, 0, 0.5), (0, 0, 0.0), (-side * 0.34, 0, -0.45),
                         (-side * 0.3, 0, -0.85), (-side * 0.1, 0, -1.1)], [0.1, 0.1, 0.12, 0.11, 0.1, 0.08])
            tube(grip, [(side * 0.43, 0, 1.24), (side * 0.33, 0, 0.68)], 0.14)
        rod("brass", 0.17, 0.34, turn=(90, 0, 0))
        if load:
            ball(load, 0.24, at=(0, 0, -0.85))


def ember_bowl(rng, clay, glow):
    """The last ember of a fire that everybody remembers."""
    lathe(clay, [(0.4, -0.7), (0.8, -0.4), (1.0, 0.05), (0.9, 0.08), (0.6, -0.2)], sides=14, smooth=False,
          bevel=0.02)
    for at, size in (((-0.5, 0, 0.0), 0.34), ((0.5, 0, 0.0), 0.36), ((0, 0.35, 0.05), 0.36)):
        stone("dark_rock", rng, size, at=at)
    stone(glow, rng, 0.42, at=(0, -0.25, 0.22))


def coal(rng, crust, glow):
    """Warm since anybody can remember."""
    stone(glow, rng, 0.84, points=26)
    for k in range(13):
        a, b = 2.4 * k, math.asin(1 - 2 * (k + 0.5) / 13)
        spot = (0.68 * math.cos(a) * math.cos(b), 0.68 * math.sin(a) * math.cos(b), 0.68 * math.sin(b))
        stone(crust, rng, 0.4, points=14, at=spot)


def patched_bellows(rng, leather, wood, patch):
    bellows(rng, leather, wood)
    with pose(at=(0.12, -0.5, 0.08), turn=(0, -34, 22)):
        plate(patch, [(-0.26, -0.2), (0.2, -0.24), (0.26, 0.22), (-0.2, 0.26)], 0.12, bevel=0.01)
        for x, z in ((-0.18, -0.12), (0.16, -0.14), (0.18, 0.14), (-0.14, 0.18)):
            ball("rope", 0.06, at=(x, -0.08, z))


def twin_bellows(rng, leather, wood):
    for z, depth in ((0.62, 0.3), (-0.5, -0.3)):
        with pose(at=(0, depth, z), size=0.8):
            bellows(rng, leather, wood)


def giant_bellows(rng, leather, wood, metal):
    """Two orcs to each handle."""
    with pose(turn=(0, 0, 24)):
        for z in (-0.55, 0.55):
            box(wood, 1.6, 1.1, 0.14, at=(0.15, 0, z), turn=(0, -8 if z > 0 else 8, 0), bevel=0.05)
        for i, z in enumerate((-0.33, -0.11, 0.11, 0.33)):
            box(leather, 1.45, 1.0, 0.2, at=(0.15, 0, z), turn=(0, -10 * z, 0), bevel=0.09)
        lathe(metal, [(0.35, 0), (0.16, 0.62), (0.2, 0.66)], sides=12, at=(-0.62, 0, 0), turn=(0, -90, 0))
        tube(wood, [(0.6, 0, 0.6), (1.3, 0, 0.95)], 0.12)
        for x in (-0.3, 0.55):
            box(metal, 0.12, 1.16, 0.2, at=(x, 0, 0.58), turn=(0, -8, 0))


def skillet(rng, metal, handle):
    with pose(turn=(34, -24, 0)):
        lathe(metal, [(0.72, -0.16), (0.95, 0.12), (0.86, 0.14), (0.66, -0.06), (0, -0.06)], sides=28)
        tube(handle, [(0.85, 0, 0.06), (1.75, 0, 0.16)], [0.13, 0.17])
        lathe("white", [(0.5, -0.04), (0.42, 0.04), (0, 0.05)], sides=9, at=(-0.05, 0, 0))
        ball("yellow", 0.22, at=(0, 0, 0.08), size=(1, 1, 0.6))


def chimney(rng, brick, top):
    """It stood at the very edge and drew like nothing else."""
    for i in range(5):
        box(brick, 0.98 - 0.06 * i, 0.8 - 0.05 * i, 0.38, at=(0, 0, -0.95 + 0.37 * i),
            turn=(0, 0, 18 + 5 * (i % 2)), bevel=0.06)
    box(top, 1.05, 0.85, 0.18, at=(0, 0, 0.83), turn=(0, 0, 20), bevel=0.04)
    for x, z, size in ((0.05, 1.1, 0.24), (0.35, 1.32, 0.3), (0.8, 1.48, 0.22)):
        ball("white", size, at=(x, 0, z))


def furnace_heart(rng, cage, glow):
    """It beats when the fire is right."""
    heart = [(0, -0.8), (0.62, -0.12), (0.72, 0.28), (0.5, 0.55), (0.22, 0.52), (0, 0.28), (-0.22, 0.52),
             (-0.5, 0.55),
             (-0.72, 0.28), (-0.62, -0.12)]
    with pose(turn=(-8, 0, 0)):
        plate(glow, heart, 0.5, bevel=0.16)
        plate("spark", [(x * 0.55, z * 0.55) for x, z in heart], 0.6, bevel=0.08)
        ring(cage, 0.98, 0.1)
        for z in (-0.42, 0.36):
            reach = math.sqrt(0.96 - z * z)
            tube(cage, [(-reach, -0.1, z), (0, -0.48, z), (reach, -0.1, z)], 0.07)
        ring(cage, 0.2, 0.08, at=(0, 0, 1.2))


def old_fire(rng, bowl, outer, inner):
    """Lit before there were orcs to light it."""
    lathe(bowl, [(0.55, -1.1), (0.5, -0.98), (0.16, -0.82), (0.16, -0.5), (0.72, -0.22), (0.85, 0.0),
                 (0.74, 0.0)], sides=14,
          smooth=False, bevel=0.02)
    for side in (-1, 1):
        path = bend([(side * 0.72, 0, -0.15), (side * 1.0, 0, -0.02), (side * 1.02, 0, 0.35),
                     (side * 0.84, 0, 0.7)])
        tube("bone", path, taper(0.14, 0.02, path))
    flame(outer, inner, at=(0, 0, 0.5), size=1.1)


def everlasting_lamp(rng, clay):
    """The wick has never been changed."""
    with pose(turn=(0, 0, -12)):
        ball(clay, 0.78, at=(0.1, 0, -0.4), size=(1, 0.85, 0.55))
        tube(clay, bend([(-0.3, 0, -0.4), (-0.8, 0, -0.28), (-1.1, 0, -0.05)]), taper(0.36, 0.16, range(11)))
        tube(clay, bend([(0.7, 0, -0.2), (1.15, 0, 0.05), (1.1, 0, -0.55), (0.7, 0, -0.6)]), 0.09)
        lathe("brass", [(0.32, 0), (0.26, 0.12), (0.08, 0.2), (0.1, 0.34)], sides=14, at=(0.1, 0, 0))
        flame(at=(-1.12, -0.05, 0.42), size=0.75)


def clay_mold(rng, clay, hollow, metal):
    with pose(turn=(28, 0, 22)):
        box(clay, 1.75, 1.2, 0.5, at=(0, 0, -0.2), bevel=0.08)
        box(hollow, 1.15, 0.62, 0.1, at=(0, 0, 0.04), bevel=0.02)
        box(metal, 1.0, 0.5, 0.12, at=(0, 0, 0.05), bevel=0.03)
        for x in (-0.72, 0.72):
            rod("copper", 0.1, 0.3, at=(x, -0.42, 0.1))


def bottled_sun(rng, glass, light):
    lathe(glass, [(0.55, -1.0), (0.78, -0.85), (0.8, 0.05), (0.55, 0.42), (0.28, 0.55), (0.28, 0.85)],
          sides=20)
    rod("rope", 0.26, 0.34, at=(0, 0, 0.98))
    with pose(at=(0, -0.8, -0.35)):
        plate("fire", star(0.56, 0.36, 10), 0.08, bevel=0.01)
        ball(light, 0.32, size=(1, 0.5, 1))
    ring("leather", 0.3, 0.07, at=(0, 0, 0.62), turn=(90, 0, 0))

"""Relics of the mine: picks, shovels and whatever else moved rock."""
import math

from shapes import arc, ball, bend, box, crystal, lathe, plate, pose, ring, rod, star, stone, taper, tube


def pick(rng, metal, handle, extra=None, lean=38):
    """Every old pick has something of its own: a ribbon, frost, heat, a broken tip, a fork, a silver end."""
    with pose(turn=(0, lean, 0)):
        tube(handle, bend([(0, 0, -1.3), (0.05, 0, -0.5), (-0.02, 0, 0.3), (0, 0, 1.0)]), 0.12)
        left = -0.55 if extra == "broken" else -1.08
        head = [(left, 0, 0.46 if left < -1 else 0.72), (-0.6, 0, 0.72), (0, 0, 0.86), (0.6, 0, 0.72),
                (1.08, 0, 0.4)]
        if extra == "broken":
            head = head[1:]
        tube(metal, head, [0.02 if left < -1 else 0.17, 0.17, 0.21, 0.17, 0.02][-len(head):], sides=6,
             smooth=False)
        box(metal, 0.42, 0.38, 0.38, at=(0, 0, 0.83))
        if extra == "ribbon":
            ring("cloth", 0.13, 0.09, at=(0, 0, 0.42), turn=(90, 0, 0))
            for x, z in ((-0.42, -0.1), (0.38, -0.18)):
                plate("cloth", [(-0.08, 0.4), (0.08, 0.4), (x + 0.14, z), (x, z + 0.1), (x - 0.14, z)], 0.06,
                      at=(0, -0.16, 0), bevel=0)
        elif extra == "flowers":
            for x, z, paint in ((-0.18, 0.42, "orchid"), (0.2, 0.3, "yellow"), (0.0, 0.08, "red")):
                plate(paint, star(0.24, 0.14, 6), 0.1, at=(x, -0.2, z), bevel=0.02)
                ball("white", 0.07, at=(x, -0.28, z))
        elif extra == "frost":
            for x, length in ((-0.7, 0.5), (-0.35, 0.36), (0.4, 0.42), (0.75, 0.55)):
                crystal("frost", 0.11, length, at=(x, -0.05, 0.7), turn=(180, 0, 0))
        elif extra == "silver":
            tube("silver", head[-2:], [0.2, 0.02], sides=6, smooth=False)
            tube("silver", head[:2], [0.02, 0.2], sides=6, smooth=False)
        elif extra == "heat":
            tube("fire", head[-2:], [0.19, 0.03], sides=6, smooth=False)
            tube("fire", head[:2], [0.03, 0.19], sides=6, smooth=False)


def fork_pick(rng, metal, handle):
    """Two teeth on one side."""
    with pose(turn=(0, 34, 0)):
        rod(handle, 0.12, 2.3, at=(0, 0, -0.15))
        box(metal, 0.46, 0.42, 0.4, at=(0, 0, 0.82))
        for y in (-0.24, 0.24):
            tube(metal, [(0, y, 0.84), (0.6, y * 1.5, 0.78), (1.1, y * 1.7, 0.42)], [0.15, 0.14, 0.02],
                 sides=6, smooth=False)
        tube(metal, [(0, 0, 0.84), (-0.55, 0, 0.78), (-0.95, 0, 0.5)], [0.2, 0.16, 0.03], sides=6,
             smooth=False)


def mattock(rng, metal, handle, wrap):
    """The broad blade, wrapped so as not to wake anyone."""
    with pose(turn=(0, 36, 0)):
        rod(handle, 0.13, 2.3, at=(0, 0, -0.15))
        plate(metal, [(-0.2, 0.66), (0.2, 0.66), (0.95, 0.28), (1.08, 0.48), (0.62, 0.9), (0.2, 1.02),
                      (-0.2, 1.02)], 0.42,
              bevel=0.05)
        plate(metal, [(-0.18, 0.68), (-0.95, 0.48), (-0.92, 0.72), (-0.18, 1.0)], 0.16, bevel=0.03)
        for x in (0.42, 0.66, 0.88):
            box(wrap, 0.17, 0.52, 0.56, at=(x, 0, 0.83 - 0.4 * (x - 0.3)), turn=(0, 28, 0), bevel=0.05)


def upright_pick(rng, metal, handle, rock):
    """Stuck where it wants to dig."""
    stone(rock, rng, (1.0, 0.7, 0.35), at=(0, 0.1, -0.95))
    rod(handle, 0.11, 1.5, at=(0, 0, 0.42))
    with pose(at=(0, 0, -0.25)):
        tube(metal, [(0, 0, 0), (0, 0, -0.72)], [0.2, 0.02], sides=6, smooth=False)
        box(metal, 0.42, 0.4, 0.34)
        tube(metal, [(-0.9, 0, 0.24), (-0.45, 0, 0.05), (0.45, 0, 0.05), (0.9, 0, 0.24)],
             [0.02, 0.15, 0.15, 0.02], sides=6, smooth=False)
    plate("red", [(0, -0.28), (0.22, 0.02), (0.08, 0.02), (0.08, 0.3), (-0.08, 0.3), (-0.08, 0.02),
                  (-0.22, 0.02)], 0.08,
          at=(0.55, -0.3, 0.62), size=1.25)


def shovel(rng, metal, handle, extra=None, broad=1.0, lean=32):
    with pose(turn=(0, lean, 0)):
        rod(handle, 0.1, 1.6, at=(0, 0, 0.5))
        box(handle, 0.6, 0.18, 0.16, at=(0, 0, 1.35), bevel=0.06)
        blade = [(-0.42 * broad, -0.2), (0.42 * broad, -0.2), (0.46 * broad, -0.75), (0.24 * broad, -1.12),
                 (0, -1.25),
                 (-0.24 * broad, -1.12), (-0.46 * broad, -0.75)]
        if broad > 1.2:
            blade = [(-0.6, -0.25), (0.6, -0.25), (0.66, -1.1), (-0.66, -1.1)]
        plate(metal, blade, 0.13, bevel=0.05)
        tube(metal, [(0, -0.08, -0.05), (0, -0.1, -0.7)], [0.14, 0.05])
        if extra == "mud":
            for x, z, size in ((-0.2, -0.8, 0.26), (0.15, -0.98, 0.24), (0.12, -0.62, 0.18)):
                stone("rust", rng, size, points=18, at=(x, -0.12, z))
        elif extra == "snow":
            for x, z, size in ((-0.3, -0.7, 0.34), (0.2, -0.62, 0.4), (0.0, -0.4, 0.28)):
                ball("white", size, at=(x, -0.16, z), size=(1, 0.7, 0.8))
        elif extra == "laurel":
            for side in (-1, 1):
                for k in range(5):
                    a = math.radians(-70 + 34 * k)
                    plate("green", [(0, -0.16), (0.09, 0), (0, 0.16), (-0.09, 0)], 0.06, bevel=0,
                          at=(side * 0.48 * math.cos(a), -0.16, 0.45 + 0.48 * math.sin(a)),
                          turn=(0, side * (20 - 34 * k), 0))


def planted_shovel(rng, metal, handle, rock):
    """It was right about this spot."""
    stone(rock, rng, (1.05, 0.7, 0.42), at=(0, 0.1, -0.82))
    with pose(at=(-0.1, -0.1, 0.25), turn=(0, 8, 0)):
        rod(handle, 0.1, 1.3, at=(0, 0, 0.3))
        box(handle, 0.56, 0.18, 0.16, at=(0, 0, 0.98), bevel=0.06)
        plate(metal, [(-0.38, -0.25), (0.38, -0.25), (0.4, -0.9), (-0.4, -0.9)], 0.13, bevel=0.04)
    for x, size in ((0.62, 0.24), (0.9, 0.16), (0.42, 0.15)):
        stone("gold", rng, size, points=20, at=(x, -0.55, -0.62))


def peg(rng, wood, flag):
    """Here, somebody said, and was believed."""
    lathe(wood, [(0, -1.2), (0.2, -0.7), (0.2, 0.75), (0.28, 0.8), (0.28, 1.0)], sides=8, smooth=False,
          turn=(0, 8, 0))
    plate(flag, [(0.1, 0.75), (1.05, 0.62), (0.8, 0.38), (1.05, 0.12), (0.1, 0.15)], 0.07, bevel=0.01)
    for x in (-0.6, 0.55, 0.1):
        stone("rock", rng, 0.26, points=14, at=(x, -0.2 if x else -0.45, -1.0))


def pebble(rng, red, pale):
    ball(red, 0.9, size=(1.05, 0.8, 0.72), turn=(0, -14, 0))
    tube(pale, [(x * 0.97, 0, z * 0.7) for x, _, z in arc(0.96, -8, 188, 18)], 0.06, turn=(26, -14, 12))
    ball(red, 0.3, at=(0.85, -0.6, -0.55), size=(1.1, 0.9, 0.8))


def piton(rng, metal, loop):
    with pose(turn=(0, 34, 0)):
        plate(metal, [(-0.16, 0.6), (0.16, 0.6), (0.12, -0.6), (0, -1.25), (-0.12, -0.6)], 0.22, bevel=0.04)
        ring(metal, 0.26, 0.12, at=(0, 0, 0.82))
        ring(loop, 0.42, 0.08, at=(0.12, -0.12, 1.22), turn=(0, 0, 55))


def orb_hook(rng, wood, metal, light):
    """For orbs that float just out of reach."""
    with pose(turn=(0, 22, 0)):
        rod(wood, 0.1, 1.75, at=(-0.1, 0, -0.45))
        tube(metal, [(-0.1, 0, 0.4), (-0.1, 0, 0.6)] + [(x + 0.3, 0, z + 0.68) for x, _,
                                                        z in arc(0.4, 180, -40, 14)], 0.09)
    ball(light, 0.36, at=(0.62, -0.05, 0.45))
    ring("white", 0.5, 0.03, at=(0.62, -0.05, 0.45), turn=(74, 12, 0))


def hill_tooth(rng, bone, metal):
    """The tooth of the hill, with a copper cap like everybody's."""
    path = bend([(-0.35, 0, -1.0), (-0.3, 0, -0.2), (0.05, 0, 0.5), (0.6, 0, 1.1)])
    tube(bone, path, taper(0.62, 0.04, path), sides=9, smooth=False)
    tube(metal, path[-7:], [0.32, 0.29, 0.26, 0.2, 0.14, 0.09, 0.03], sides=9, smooth=False)
    stone("rock", rng, (0.95, 0.7, 0.3), at=(-0.25, 0, -1.0))


def hand_drill(rng, metal, wood):
    """Nobody invented it; it was simply there one morning."""
    with pose(turn=(0, 30, 0)):
        rod(wood, 0.28, 0.3, at=(0, 0, 1.1))
        tube(metal, [(0, 0, 1.0), (0, 0, 0.75), (0.45, 0, 0.65), (0.45, 0, 0.15), (0, 0, 0.05),
                     (0, 0, -0.15)], 0.09,
             smooth=False)
        rod(wood, 0.17, 0.4, at=(0.45, 0, 0.4))
        path = [(0.13 * math.cos(9 * t), 0.13 * math.sin(9 * t),
                 -0.1 - 1.1 * t) for t in (i / 40 for i in range(41))]
        tube(metal, path, [0.15 - 0.0032 * i for i in range(41)], sides=6)

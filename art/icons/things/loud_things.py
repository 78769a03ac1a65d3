"""Relics that make noise, or hang where everybody sees them."""
import math

from emblems import tusks
from shapes import ball, bend, box, crystal, lathe, plate, pose, ring, rod, taper, tube


def whistle(rng, metal, cord):
    with pose(turn=(0, -16, 0)):
        rod(metal, 0.58, 0.62, at=(-0.3, 0, -0.1), turn=(90, 0, 0), sides=24, bevel=0.06)
        box(metal, 1.2, 0.56, 0.36, at=(0.5, 0, 0.3), bevel=0.05)
        box("ink", 0.24, 0.6, 0.2, at=(0.08, 0, 0.45), bevel=0)
        ball("cloth", 0.2, at=(-0.3, -0.32, -0.1))
        ring(metal, 0.16, 0.06, at=(-0.92, 0, 0.0))
    tube(cord, bend([(-0.95, 0, 0.3), (-1.15, 0, 0.8), (-0.4, 0, 1.05), (0.3, 0, 0.9), (0.1, 0, 0.72)]), 0.06)


def frost_horn(rng, bone, frost):
    path = bend([(-1.0, 0, 0.65), (-0.75, 0, -0.05), (-0.1, 0, -0.42), (0.55, 0, -0.1), (0.85, 0, 0.55)])
    tube(bone, path, taper(0.08, 0.42, path), sides=14)
    lathe(frost, [(0.42, -0.1), (0.54, 0.06), (0.46, 0.1), (0.3, 0.0)], sides=20, at=(0.88, 0, 0.62),
          turn=(0, 16, 0))
    for x, z, length in ((-0.55, -0.35, 0.45), (-0.2, -0.6, 0.55), (0.2, -0.62, 0.42), (0.55, -0.35, 0.34)):
        crystal(frost, 0.12, length, at=(x, -0.05, z + 0.08), turn=(180, 0, 0))


def shell_horn(rng, shell, inside):
    """It sounds like a shore that nobody here has seen."""
    with pose(turn=(0, -38, 0)):
        lathe(shell, [(0.05, -1.25), (0.2, -1.1), (0.5, -0.55), (0.78, 0.0), (0.82, 0.25), (0.52, 0.42),
                      (0.54, 0.6), (0.32, 0.72), (0.33, 0.86), (0.16, 0.96),
                      (0.15, 1.08), (0, 1.25)], sides=22)
        for k in range(7):
            a = math.tau * k / 7
            lathe(shell, [(0.17, 0), (0.02, 0.3)], sides=7, at=(0.76 * math.cos(a), 0.76 * math.sin(a), 0.2),
                  turn=(0, 62, math.degrees(a)))
        mouth = [(-0.05, 0.2), (0.3, 0.1), (0.32, -0.3), (0.12, -0.8), (-0.05, -1.05), (-0.12, -0.5)]
        plate(inside, mouth, 0.2, at=(0.05, -0.62, 0), turn=(-14, 0, 0), bevel=0.05)
        rod("gold", 0.15, 0.2, at=(0, 0, 1.18))


def lid_gong(rng, metal, wood):
    """The pot is still looking for it."""
    tube(wood, [(-1.0, 0, 1.0), (1.0, 0, 1.0)], 0.1)
    for x in (-0.35, 0.35):
        tube("rope", [(x, 0, 1.0), (x * 0.8, 0, 0.55)], 0.045)
    with pose(at=(0, 0, -0.2), turn=(-8, 0, 0)):
        rod(metal, 0.85, 0.12, turn=(90, 0, 0), sides=32, bevel=0.04)
        ring(metal, 0.82, 0.08)
        ball(wood, 0.2, at=(0, -0.2, 0))
    tube(wood, [(1.05, -0.5, -0.95), (0.55, -0.45, -0.2)], 0.08)
    ball("linen", 0.19, at=(0.5, -0.45, -0.12))


def victory_gong(rng, metal, frame):
    """Struck once, on the right day."""
    for x in (-0.95, 0.95):
        box(frame, 0.2, 0.3, 1.95, at=(x, 0, -0.1))
        box(frame, 0.34, 0.8, 0.2, at=(x, 0, -1.05))
    box(frame, 2.35, 0.32, 0.24, at=(0, 0, 0.95), bevel=0.06)
    with pose(at=(0, 0, -0.08), turn=(-6, 0, 0)):
        rod(metal, 0.76, 0.14, turn=(90, 0, 0), sides=32, bevel=0.05)
        ring("bronze", 0.6, 0.06, at=(0, -0.08, 0))
        tusks("bronze", at=(0, -0.12, 0), size=0.62)
    for side in (-1, 1):
        tube("bone", bend([(side * 1.1, 0, 0.95), (side * 1.35, 0, 1.05), (side * 1.32, 0, 1.4)]),
             taper(0.13, 0.02, range(11)))


def story_drum(rng, body, skin):
    """The pictures on its skin are the story."""
    with pose(turn=(12, 0, 0)):
        lathe(body, [(0.85, -0.75), (0.66, -0.1), (0.86, 0.4)], sides=20)
        lathe(skin, [(0.92, 0.36), (0.92, 0.5), (0.82, 0.55), (0, 0.55)], sides=24)
        for k in range(12):
            a, b = math.tau * k / 12, math.tau * (k + 0.5) / 12
            tube("rope", [(0.9 * math.cos(a), 0.9 * math.sin(a), 0.38),
                          (0.72 * math.cos(b), 0.72 * math.sin(b), -0.12)], 0.035)
        for x, y, turn in ((-0.35, -0.1, 0), (0.1, -0.3, 40), (0.35, 0.15, 80)):
            plate("cloth", [(-0.16, -0.1), (0.16, -0.1), (0, 0.2)], 0.03, at=(x, y, 0.57), turn=(90, 0, turn),
                  bevel=0)
        ring("cloth", 0.66, 0.03, at=(0, 0, 0.56), turn=(90, 0, 0))


def great_drum(rng, body, skin, metal):
    """You hear it with your feet."""
    with pose(turn=(0, 0, 30)):
        with pose(turn=(90, 0, 0)):
            lathe(body, [(0.85, -0.55), (1.02, 0), (0.85, 0.55)], sides=24)
            for z in (-0.56, 0.56):
                lathe(metal, [(0.9, z - 0.09), (0.95, z), (0.9, z + 0.09)], sides=28)
            rod(skin, 0.84, 0.1, at=(0, 0, 0.58), sides=28)
        for radius in (0.3, 0.55):
            ring("cloth", radius, 0.035, at=(0, -0.65, 0))
    for x in (-0.75, 0.75):
        box("dark_wood", 0.28, 0.9, 0.5, taper=0.6, at=(x, 0, -0.92))


def bell(rng, metal, wood, fog=True):
    box(wood, 1.9, 0.26, 0.22, at=(0, 0, 1.0), bevel=0.05)
    lathe(metal, [(0.85, -0.72), (0.9, -0.6), (0.66, -0.28), (0.56, 0.32), (0.34, 0.62), (0, 0.68)], sides=24)
    ring(metal, 0.16, 0.08, at=(0, 0, 0.78))
    ball("dark_rock", 0.22, at=(0.06, -0.2, -0.82))
    lathe("patina", [(0.62, -0.2), (0.66, -0.12), (0.6, -0.04)], sides=24)
    if fog:
        for x, y, z, size in ((-0.95, -0.3, -0.8, 0.34), (-0.55, -0.6, -0.98, 0.28), (0.9, -0.3, -0.85, 0.36),
                              (0.5, -0.6, -1.0, 0.25)):
            ball("white", size, at=(x, y, z), size=(1.3, 0.9, 0.8))


def clapper(rng, metal, leather):
    """The bell it belongs to rings without it."""
    with pose(turn=(0, 32, 0)):
        ring(metal, 0.24, 0.1, at=(0, 0, 1.15))
        lathe(metal, [(0.1, 0.95), (0.14, -0.2), (0.2, -0.4)], sides=14)
        ball(metal, 0.5, at=(0, 0, -0.72))
        lathe(metal, [(0.2, -1.15), (0.14, -1.32)], sides=12)
        for z in (0.55, 0.42, 0.29):
            ring(leather, 0.13, 0.065, at=(0, 0, z), turn=(90, 0, 0))


def music_box(rng, wood, metal):
    """It knows one song, and everybody else does too."""
    with pose(turn=(0, 0, 22)):
        box(wood, 1.6, 1.1, 0.62, at=(0, 0, -0.55), bevel=0.05)
        box(wood, 1.6, 0.1, 1.0, at=(0, 0.56, 0.2), turn=(-14, 0, 0), bevel=0.04)
        box("cloth", 1.35, 0.85, 0.08, at=(0, 0, -0.24), bevel=0.01)
        rod(metal, 0.24, 1.05, at=(0, 0, -0.1), turn=(0, 90, 0))
        for i in range(7):
            a = 1.9 * i
            ball("steel", 0.06, at=(-0.42 + 0.14 * i, -0.24 * math.cos(a), -0.1 + 0.24 * abs(math.sin(a))))
        tube("steel", [(0.8, 0, -0.5), (1.08, 0, -0.5), (1.08, 0, -0.2)], 0.06)
        ball("cloth", 0.12, at=(1.08, 0, -0.16))
    for x, z, lean in ((-0.5, 0.75, -8), (0.35, 1.05, 10)):
        with pose(at=(x, -0.6, z), turn=(0, lean, 0)):
            ball("spark", 0.17, at=(-0.1, 0, -0.22), size=(1.2, 0.7, 0.85))
            tube("spark", [(0.06, 0, -0.2), (0.06, 0, 0.32), (0.3, 0, 0.2)], 0.05, smooth=False)


def cliff_banner(rng, rock, cloth, pole):
    with pose(at=(0.1, 0.1, -0.75)):
        box(rock, 1.5, 0.9, 0.75, taper=0.85, bevel=0.14)
        box(rock, 0.75, 0.8, 0.4, taper=0.8, at=(0.75, 0, -0.2), bevel=0.1)
    tube(pole, [(-0.42, 0, -0.4), (-0.42, 0, 1.25)], 0.07)
    flag = [(-0.4, 1.15), (0.2, 1.28), (0.95, 1.05), (0.72, 0.75), (1.0, 0.42), (0.25, 0.62), (-0.4, 0.45)]
    plate(cloth, flag, 0.08, bevel=0.02)
    tusks(at=(0.18, -0.08, 0.86), size=0.5)


def standard(rng, cloth, metal, pole):
    """Where it stands, there is a camp."""
    tube(pole, [(0, 0.1, -1.25), (0, 0.1, 1.1)], 0.08)
    tube(pole, [(-0.82, 0, 0.82), (0.82, 0, 0.82)], 0.08)
    plate(cloth, [(-0.68, 0.8), (0.68, 0.8), (0.68, -0.55), (0.34, -0.3), (0, -0.7), (-0.34, -0.3),
                  (-0.68, -0.55)], 0.09, bevel=0.02)
    tusks(metal, at=(0, -0.1, 0.25), size=0.95)
    for side in (-1, 1):
        ball(metal, 0.13, at=(side * 0.85, 0, 0.82))
        path = bend([(side * 0.1, 0.1, 1.05), (side * 0.4, 0.1, 1.1), (side * 0.45, 0.1, 1.4)])
        tube("bone", path, taper(0.13, 0.02, path))

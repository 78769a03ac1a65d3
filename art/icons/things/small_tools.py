"""Relics of the workshop: what lay in drawers."""
import math

from shapes import arc, ball, bend, box, disc, lathe, plate, pose, ring, rod, star, tube


def table_leg(rng, wood, foot):
    """The bench stood without it for a year."""
    with pose(turn=(0, 24, 0)):
        lathe(wood, [(0.26, -1.15), (0.16, -1.0), (0.16, -0.85), (0.32, -0.62), (0.34, -0.3), (0.18, -0.1),
                     (0.18, 0.05),
                     (0.3, 0.25), (0.2, 0.42)], sides=16)
        box(wood, 0.52, 0.52, 0.75, at=(0, 0, 0.78), bevel=0.05)
        lathe(foot, [(0.3, -1.22), (0.32, -1.08), (0.2, -0.98)], sides=16)


def file(rng, metal, handle):
    with pose(turn=(0, 38, 0)):
        plate(metal, [(-0.24, -0.35), (0.24, -0.35), (0.22, 0.95), (0.05, 1.25), (-0.05, 1.25),
                      (-0.22, 0.95)], 0.14, bevel=0.02)
        for i in range(7):
            tube("ink", [(-0.2, -0.08, -0.15 + 0.17 * i), (0.2, -0.08, -0.03 + 0.17 * i)], 0.022)
        lathe(handle, [(0.12, -1.25), (0.22, -1.1), (0.15, -0.65), (0.2, -0.42)], sides=14)


def thimble(rng, metal, dented=True):
    with pose(turn=(-12, 10, 0)):
        lathe(metal, [(0.82, -0.85), (0.88, -0.78), (0.82, -0.66), (0.7, 0.2), (0.6, 0.62), (0.35, 0.82),
                      (0, 0.88)], sides=24)
        for row in range(4):
            for k in range(-2, 3):
                a = math.radians(-90 + 26 * k + 13 * (row % 2))
                radius = 0.78 - 0.075 * row
                ball("ink", 0.055, at=(radius * math.cos(a), radius * math.sin(a), -0.35 + 0.28 * row))
        if dented:
            ball("dark_rock", 0.26, at=(0.52, -0.52, 0.15), size=(0.6, 0.6, 1))


def scissors(rng, metal, grip):
    with pose(turn=(0, 8, 0)):
        for side in (-1, 1):
            with pose(turn=(0, side * 24, 0), at=(0, side * 0.06, 0)):
                plate(metal, [(-0.14, -0.2), (0.14, -0.2), (0.12 * side + 0.04, 0.6), (0.1 * side, 1.25),
                              (-0.14, 0.6)], 0.1, bevel=0.02)
                tube(metal, [(0, 0, -0.15), (0, 0, -0.45)], 0.1)
                ring(grip, 0.34 if side > 0 else 0.26, 0.1, at=(0, 0, -0.82))
        rod("brass", 0.12, 0.34, turn=(90, 0, 0))


def chisel(rng, metal, handle, glow):
    """It cut the first rune, and still remembers it."""
    with pose(turn=(0, 36, 0)):
        plate(metal, [(-0.3, -1.15), (0.3, -1.15), (0.24, -0.3), (0.12, 0.0), (-0.12, 0.0), (-0.24, -0.3)],
              0.16, bevel=0.03)
        tube(glow, [(-0.1, -0.1, -0.4), (0.1, -0.1, -0.6), (-0.1, -0.1, -0.8)], 0.04, smooth=False)
        lathe(handle, [(0.15, 0.0), (0.24, 0.2), (0.22, 0.9), (0.26, 1.0)], sides=14)
        for z in (0.08, 0.98):
            rod("brass", 0.27, 0.14, at=(0, 0, z))


def glue_pot(rng, pot, glue):
    lathe(pot, [(0.6, -0.95), (0.85, -0.6), (0.8, 0.0), (0.7, 0.2), (0.82, 0.3)], sides=16, smooth=False,
          bevel=0.02)
    rod(glue, 0.74, 0.08, at=(0, 0, 0.25))
    for x, length in ((-0.45, 0.7), (-0.1, 0.45), (0.35, 0.3)):
        tube(glue, [(x, -0.74, 0.32), (x, -0.88, 0.22), (x, -0.88, 0.22 - length)], [0.12, 0.11, 0.13])
    with pose(at=(0.2, 0, 0.55), turn=(0, 26, 0)):
        rod("wood", 0.09, 1.1, at=(0, 0, 0.35))
        box("linen", 0.28, 0.2, 0.3, at=(0, 0, -0.25))


def folding_ruler(rng, wood, hinge):
    """Twice as long as it is wide, whatever that was."""
    joints = [(-1.0, -0.65), (-0.52, 0.75), (-0.02, -0.6), (0.5, 0.7), (1.0, -0.5)]
    for i, (a, b) in enumerate(zip(joints, joints[1:])):
        middle, lean = ((a[0] + b[0]) / 2, (a[1] + b[1]) / 2), math.degrees(math.atan2(b[0] - a[0],
                                                                                       b[1] - a[1]))
        with pose(at=(middle[0], 0.09 * (i % 2), middle[1]), turn=(0, lean, 0)):
            length = math.dist(a, b)
            box(wood, 0.26, 0.1, length + 0.2, bevel=0.03)
            for k in range(5):
                box("ink", 0.14, 0.12, 0.035, at=(-0.06, 0, (k - 2) * 0.24), bevel=0)
    for x, z in joints[1:-1]:
        rod(hinge, 0.12, 0.32, at=(x, 0.04, z), turn=(90, 0, 0))


def rivet_box(rng, wood, metal):
    with pose(turn=(0, 0, 24)):
        box(wood, 1.7, 1.1, 0.62, at=(0, 0, -0.5), bevel=0.04)
        box("ink", 1.45, 0.86, 0.1, at=(0, 0, -0.2), bevel=0)
        box(wood, 1.75, 0.12, 1.1, at=(0, 0.62, 0.25), turn=(-16, 0, 0), bevel=0.04)
        for i in range(13):
            x, y = -0.55 + 0.28 * (i % 5), -0.28 + 0.26 * (i // 5)
            with pose(at=(x, y, -0.12 + rng.uniform(0, 0.16)), turn=(rng.uniform(-50, 50),
                                                                     rng.uniform(-50, 50), 0)):
                lathe(metal, [(0.08, -0.2), (0.08, 0), (0.17, 0.02), (0.13, 0.13), (0, 0.16)], sides=10)


def needle(rng, bone, thread):
    with pose(turn=(0, 36, 0)):
        plate(bone, [(0, -1.3), (0.11, -0.6), (0.17, 0.7), (0.12, 1.15), (0, 1.25), (-0.12, 1.15),
                     (-0.17, 0.7), (-0.11, -0.6)],
              0.16, bevel=0.04)
        plate("ink", [(-0.05, 0.75), (0.05, 0.75), (0.05, 1.05), (-0.05, 1.05)], 0.2, bevel=0)
        tube(thread, bend([(0, -0.15, 0.9), (0.55, -0.15, 0.75), (0.75, -0.1, 0.1), (0.3, -0.2, -0.25),
                           (-0.45, -0.2, -0.2),
                           (-0.6, -0.1, -0.75)]), 0.06)


def vise(rng, metal, wood):
    """It has never once let go by itself."""
    box(metal, 0.62, 0.7, 1.3, at=(-0.45, 0, -0.1), bevel=0.08)
    box(metal, 1.3, 0.8, 0.26, at=(-0.25, 0, -0.85), bevel=0.05)
    box(metal, 0.44, 0.7, 0.95, at=(0.45, 0, 0.08), bevel=0.08)
    rod("steel", 0.16, 1.5, at=(0.45, 0, -0.3), turn=(0, 90, 0))
    tube("steel", [(1.1, -0.35, -0.75), (1.1, -0.05, 0.15)], 0.07)
    for x in (-0.14, 0.2):
        box("copper", 0.12, 0.74, 0.4, at=(x, 0, 0.4))
    box(wood, 0.24, 0.5, 0.75, at=(0.03, 0, 0.68), bevel=0.03)


def named_hammer(rng, metal, handle, band):
    with pose(turn=(0, -36, 0)):
        rod(handle, 0.14, 2.0, at=(0, 0, -0.3))
        for z in (-0.75, -0.95, -1.15):
            ring("leather", 0.14, 0.05, at=(0, 0, z), turn=(90, 0, 0))
        box(metal, 1.35, 0.66, 0.62, at=(0, 0, 0.72), bevel=0.08)
        for x in (-0.5, 0.5):
            box(band, 0.16, 0.72, 0.68, at=(x, 0, 0.72), bevel=0.02)
        plate(band, star(0.25, 0.13, 6), 0.08, at=(0, -0.36, 0.72), bevel=0.01)


def small_anvil(rng, metal, cushion):
    box(cushion, 1.9, 1.3, 0.42, at=(0, 0, -0.75), bevel=0.2)
    for x in (-0.95, 0.95):
        for y in (-0.6, 0.6):
            ball("gold", 0.13, at=(x, y, -0.78))
    with pose(at=(0, 0, 0.0), turn=(0, 0, 14), size=0.85):
        box(metal, 0.95, 0.6, 0.2, taper=0.8, at=(0, 0, -0.5))
        box(metal, 0.5, 0.42, 0.35, at=(0, 0, -0.25))
        box(metal, 1.2, 0.62, 0.36, at=(0.12, 0, 0.08), bevel=0.06)
        lathe(metal, [(0.23, 0), (0.17, 0.4), (0.02, 0.75)], sides=10, at=(-0.42, 0, 0.1), turn=(0, -90, 0))


def wire_loom(rng, wood, wire):
    with pose(turn=(-12, 0, 16)):
        for x in (-0.9, 0.9):
            box(wood, 0.2, 0.26, 2.1, at=(x, 0, 0))
        for z in (-0.9, 0.9):
            box(wood, 2.1, 0.3, 0.2, at=(0, 0, z))
        for i in range(6):
            tube(wire, [(-0.62 + 0.25 * i, 0, -0.8), (-0.62 + 0.25 * i, 0, 0.8)], 0.04)
        for i in range(5):
            tube("brass" if i % 2 else wire, [(-0.72, 0, -0.7 + 0.18 * i)] +
                 [(-0.5 + 0.25 * k, -0.07 if (i + k) % 2 else 0.07, -0.7 + 0.18 * i) for k in range(5)] +
                 [(0.72, 0, -0.7 + 0.18 * i)], 0.065)
        plate("dark_wood", [(-0.6, 0.28), (0.6, 0.28), (0.42, 0.46), (-0.42, 0.46)], 0.28, bevel=0.05)


def glove(rng, leather, cuff):
    """Whose it is, nobody says."""
    with pose(turn=(-6, -10, 0)):
        box(leather, 0.95, 0.42, 0.85, at=(0, 0, -0.1), bevel=0.16)
        for i, length in enumerate((0.58, 0.72, 0.7, 0.55)):
            x = -0.36 + 0.24 * i
            tube(leather, [(x, 0, 0.2), (x + 0.06 * (i - 1.5), 0, 0.3 + length)], [0.15, 0.14])
            ball(leather, 0.14, at=(x + 0.06 * (i - 1.5), 0, 0.3 + length))
        tube(leather, [(0.36, 0, -0.3), (0.78, 0, 0.02), (0.88, 0, 0.3)], [0.18, 0.17, 0.15])
        ball(leather, 0.15, at=(0.88, 0, 0.32))
        box(cuff, 1.1, 0.52, 0.36, taper=0.9, at=(0, 0, -0.68), bevel=0.08)
        plate("rope", disc(0.17), 0.06, at=(0, -0.24, -0.1))


def grease_tin(rng, metal, grease):
    rod(metal, 0.95, 0.62, at=(0, 0, -0.45), sides=28)
    ring("brass", 0.95, 0.06, at=(0, 0, -0.16), turn=(90, 0, 0))
    ball(grease, 0.8, at=(0, 0, -0.18), size=(1, 1, 0.45))
    with pose(at=(0.55, 0.35, 0.45), turn=(-62, 18, 0)):
        rod(metal, 0.9, 0.16, sides=28)
    tube("wood", [(-0.75, -0.2, 0.72), (-0.1, -0.15, 0.05)], 0.08)


def plow(rng, wood, metal):
    """For snow, mostly."""
    with pose(turn=(0, 0, -26)):
        tube(wood, bend([(1.2, 0, 0.6), (0.5, 0, 0.05), (-0.4, 0, -0.15), (-1.0, 0, -0.1)]), 0.11)
        tube(wood, bend([(1.15, 0.35, 0.75), (0.5, 0.2, 0.1), (-0.1, 0.05, -0.3)]), 0.1)
        plate(metal, [(-0.6, 0.02), (0.3, 0.0), (0.12, -0.75), (-0.28, -0.85), (-0.95, -0.6)], 0.2,
              at=(0, -0.12, 0), turn=(18, 0, 0), bevel=0.05)
        for y in (-0.38, 0.42):
            tube("dark_wood", [(-1.1, y, -0.72), (-0.9, y, -0.95), (0.75, y, -0.95)], 0.09)
        for x in (-0.4, 0.45):
            tube("dark_wood", [(x, -0.38, -0.92), (x, 0.0, -0.3), (x, 0.42, -0.92)], 0.08)


def sickle(rng, rock, handle):
    with pose(turn=(0, -10, 0)):
        blade = [(x, z + 0.25) for x, _, z in arc(0.95, 215, 20, 18)] + \
            [(x * 0.92 - 0.06, z * 0.92 + 0.2) for x, _, z in arc(0.68, 24, 215, 18)]
        plate(rock, blade, 0.14, bevel=0.03)
        rod(handle, 0.15, 0.95, at=(-0.92, 0, -0.78), turn=(0, 14, 0))
        for z in (-0.4, -0.52):
            ring("rope", 0.16, 0.06, at=(-0.83, 0, z), turn=(90, 0, 0))


def cart_wheel(rng, wood, metal):
    with pose(turn=(-8, 0, 28)):
        ring(wood, 0.88, 0.15)
        ring(metal, 1.02, 0.07)
        for k in range(8):
            a = math.tau * k / 8
            tube(wood, [(0.2 * math.cos(a), 0, 0.2 * math.sin(a)), (0.85 * math.cos(a), 0,
                                                                    0.85 * math.sin(a))], 0.08)
        rod(metal, 0.28, 0.42, turn=(90, 0, 0))
        plate("red", star(0.2, 0.1, 5), 0.1, at=(0, -0.24, 0), bevel=0.01)


def _key(metal, bits=2, **options):
    with pose(**options):
        ring(metal, 0.3, 0.1, at=(0, 0, 0.7))
        rod(metal, 0.1, 1.35, at=(0, 0, -0.28))
        for i in range(bits):
            box(metal, 0.34, 0.15, 0.16, at=(0.2, 0, -0.86 + 0.27 * i), bevel=0.02)


def spare_keys(rng, *metals):
    """The doors they fit have yet to be built."""
    ring("iron", 0.48, 0.075, at=(0, 0, 0.72))
    for i, paint in enumerate(metals):
        lean = -34 + 34 * i
        a = math.radians(lean)
        _key(paint, 1 + i % 2, at=(-0.72 * math.sin(a) * 1.2, -0.1 * i, -0.22 - 0.12 * math.cos(a)),
             turn=(0, lean, 0), size=0.82)


def master_key(rng, metal, gem):
    with pose(turn=(0, 38, 0)):
        for k in range(3):
            a = math.radians(90 + 120 * k)
            ring(metal, 0.26, 0.1, at=(0.3 * math.cos(a), 0, 0.75 + 0.3 * math.sin(a)))
        ball(gem, 0.2, at=(0, -0.1, 0.75))
        rod(metal, 0.13, 1.7, at=(0, 0, -0.4))
        ring(metal, 0.15, 0.07, at=(0, 0, 0.3), turn=(90, 0, 0))
        for z, length in ((-1.1, 0.5), (-0.85, 0.34), (-0.6, 0.5)):
            box(metal, length, 0.18, 0.17, at=(length / 2, 0, z), bevel=0.02)

"""Small signs that several icons bear."""
import math

from shapes import ball, plate, pose, ring, rod, tube

BOLT = [(0.10, 0.55), (-0.30, -0.06), (-0.04, -0.06), (-0.14, -0.55), (0.30, 0.12), (0.04, 0.12),
        (0.28, 0.55)]
FLAME = [(0, 0.62), (0.13, 0.30), (0.30, 0.36), (0.42, -0.05), (0.36, -0.38), (0.14, -0.55), (-0.14, -0.55),
         (-0.36, -0.38), (-0.42, -0.05), (-0.30, 0.20), (-0.14, 0.12)]


def bolt(paint="spark", depth=0.12, **options):
    plate(paint, BOLT, depth, bevel=0.02, **options)


def flame(outer="fire", inner="spark", **options):
    with pose(**options):
        plate(outer, FLAME, 0.16, bevel=0.04)
        plate(inner, FLAME, 0.16, at=(0, -0.08, -0.14), size=0.55, bevel=0.02)


def tusks(paint="bone", **options):
    """The sign of the tribe: two tusks that rise from one jaw."""
    with pose(**options):
        for side in (-1, 1):
            path = [(side * (0.13 + 0.37 * t - 0.20 * t * t * t), 0, -0.32 + 0.78 * t * t)
                    for t in (i / 10 for i in range(11))]
            tube(paint, path, [0.16 - 0.0145 * i for i in range(11)])


def faster(paint="green", edge="white", **options):
    """Two arrow heads that point up: the sign of every booster."""
    head = [(0, 0.30), (0.42, -0.08), (0.42, -0.34), (0, 0.02), (-0.42, -0.34), (-0.42, -0.08)]
    with pose(**options):
        for z in (-0.2, 0.2):
            plate(edge, head, 0.10, at=(0, 0.08, z), size=(1.28, 1, 1.42), bevel=0.01)
            plate(paint, head, 0.16, at=(0, 0, z), bevel=0.02)


def _edged(paint, outline, edge="white", grow=0.09, **options):
    """A sign cut from one board, with a light edge around it, so that it stands out from what it lies on."""
    with pose(**options):
        plate(edge, _grown(outline, grow), 0.10, at=(0, 0.08, 0), bevel=0.01)
        plate(paint, outline, 0.16, bevel=0.02)


def _grown(outline, width):
    """An outline moved outwards by a width, corner by corner."""
    area = sum(a[0] * b[1] - b[0] * a[1] for a, b in zip(outline, outline[1:] + outline[:1]))
    side = math.copysign(1, area)
    result = []
    for before, here, after in zip(outline[-1:] + outline, outline, outline[1:] + outline[:1]):
        normals = []
        for a, b in ((before, here), (here, after)):
            length = math.hypot(b[0] - a[0], b[1] - a[1])
            normals.append(((b[1] - a[1]) / length * side, (a[0] - b[0]) / length * side))
        x, z = normals[0][0] + normals[1][0], normals[0][1] + normals[1][1]
        reach = 2 * width / max(x * x + z * z, 0.5)
        result.append((here[0] + x * reach, here[1] + z * reach))
    return result


PLUS = [(-0.15, 0.45), (0.15, 0.45), (0.15, 0.15), (0.45, 0.15), (0.45, -0.15), (0.15, -0.15), (0.15, -0.45),
        (-0.15, -0.45), (-0.15, -0.15), (-0.45, -0.15), (-0.45, 0.15), (-0.15, 0.15)]
ARROW_UP = [(0, 0.5), (0.42, 0.06), (0.17, 0.06), (0.17, -0.45), (-0.17, -0.45), (-0.17, 0.06), (-0.42, 0.06)]


def more(paint="green", **options):
    _edged(paint, PLUS, **options)


def coin(metal="gold", **options):
    """A small coin without a face, for signs about prices."""
    with pose(**options):
        rod(metal, 0.46, 0.16, turn=(90, 0, 0), sides=28, bevel=0.03)
        ring(metal, 0.38, 0.06, at=(0, -0.08, 0))


def dearer(**options):
    """A coin and an arrow up: it sells for more."""
    with pose(**options):
        coin(at=(-0.16, 0.1, 0.1))
        _edged("green", ARROW_UP, at=(0.26, -0.18, -0.08), size=0.86)


def cheaper(**options):
    """A coin and an arrow down: it costs less."""
    with pose(**options):
        coin(at=(-0.16, 0.1, 0.1))
        _edged("green", [(x, -z) for x, z in reversed(ARROW_UP)], at=(0.26, -0.18, -0.08), size=0.86)


def longer(**options):
    """A clock: it lasts longer."""
    with pose(**options):
        rod("white", 0.56, 0.12, turn=(90, 0, 0), sides=28)
        rod("blue", 0.47, 0.16, turn=(90, 0, 0), sides=28)
        rod("white", 0.36, 0.20, turn=(90, 0, 0), sides=28)
        tube("ink", [(0, -0.12, 0.25), (0, -0.12, 0), (0.18, -0.12, -0.08)], 0.055, smooth=False)


def stronger(**options):
    """A bolt on a red disc: it does more."""
    with pose(**options):
        rod("white", 0.56, 0.12, turn=(90, 0, 0), sides=28)
        rod("red", 0.47, 0.16, turn=(90, 0, 0), sides=28)
        bolt(at=(0, -0.12, 0), size=0.72)


def lucky(**options):
    """A clover leaf: a chance of something for free."""
    with pose(**options):
        tube("green", [(0, 0, 0), (0.10, 0, -0.35), (0.26, 0, -0.62)], 0.07)
        for paint, grow, y in (("white", 0.08, 0.09), ("green", 0, 0)):
            for k in range(4):
                with pose(at=(0, y, 0), turn=(0, 90 * k, 0)):
                    plate(paint, [(0, -grow), (0.25 + grow, 0.33), (0, 0.42), (-0.25 - grow, 0.33)], 0.12,
                          bevel=0)
                    for x in (-0.12, 0.12):
                        rod(paint, 0.155 + grow, 0.14, at=(x, 0, 0.41), turn=(90, 0, 0), bevel=0.02)


def pips(count, paint="gold", **options):
    """One, two or three studs: the step of a plan that comes in steps."""
    with pose(**options):
        for i in range(count):
            ball(paint, 0.17, at=(0.4 * (i - (count - 1) / 2), 0, 0))


CORNER = {"at": (0.62, -1.3, -0.25), "turn": (-24, 0, 0)}    # lower right, in front of everything

"""The three chests, each a body and a lid on a hinge, with the clips of the opening scene."""
from math import cos, pi, radians, sin

from common.curves import smooth
from common.glb import Glb, Mesh

from model import in_file, shaded
from shapes import Shape

FPS = 30
WIDE, DEEP, TALL, DOME = 4.4, 3.0, 1.9, 1.15
HINGE = (0, DEEP / 2, TALL)

# wood, its dark side, bands
DRESS = {"chest0": ("wood", "woodDark", "iron"), "chest1": ("#6B4230", "woodDark", "copper"),
         "chest2": ("#7446A8", "#54307C", "gold")}


def body(kind):
    wood, dark, band = DRESS[kind]
    w, d = WIDE / 2, DEEP / 2
    s = Shape().block(dark, 0, 0, WIDE, DEEP, 0.15, TALL * 0.5)
    s.block(wood, 0, 0, WIDE, DEEP, TALL * 0.5, TALL, top="dark")
    s.block("glow", 0, 0, WIDE - 0.6, DEEP - 0.6, TALL, TALL + 0.02)
    for i, (x, y) in enumerate(((-1.1, 0.2), (0.2, -0.3), (1.2, 0.3), (-0.3, 0.7))):    # treasure under the lid
        s.boulder("gold", x, y, 0.85, 0.55, i, sides=5, low=TALL - 0.1, sharp=0.5)
    for x in (-w, -w * 0.36, w * 0.36, w):
        thick = 0.5 if abs(x) == w else 0.34
        s.beam(band, (x, -d - 0.02, 0), (x, -d - 0.02, TALL + 0.02), thick, ends=False)
    for x in (-w, w):
        s.beam(band, (x, d, 0), (x, d, TALL + 0.02), 0.5, ends=False)
        s.beam(band, (x, -d, 0.12), (x, d, 0.12), 0.42, ends=False)
    s.beam(band, (-w, -d, 0.12), (w, -d, 0.12), 0.42)
    s.beam(band, (-w, -d, TALL - 0.12), (w, -d, TALL - 0.12), 0.3, ends=False)
    if kind == "chest2":
        for side in (-1, 1):
            s.horn("bone", (side * (w + 0.1), -0.4, 0.9), (side * (w + 1.5), -0.7, 0.7), (side * (w + 1.3), -0.6, 2.5),
                   0.7, bends=5)
    return s


def lid(kind):
    """Drawn closed, where it lies on the body."""
    wood, _, band = DRESS[kind]
    w, d = WIDE / 2 + 0.06, DEEP / 2 + 0.06
    arch = [(-d * cos(k * pi / 6), TALL + DOME * sin(k * pi / 6)) for k in range(7)]
    s = Shape()

    def shell(colour, left, right, grow, shade=1.0):
        ring = [(y * grow, TALL + (z - TALL) * grow) for y, z in arch]
        for k, (a, b) in enumerate(zip(ring, ring[1:])):
            s.face(colour, (left, *a), (right, *a), (right, *b), (left, *b), shade=shade * (0.94 + 0.05 * (k % 2)))
        s.face(colour, *[(right, *p) for p in ring], shade=0.9 * shade)
        s.face(colour, *[(left, *p) for p in reversed(ring)], shade=0.9 * shade)
    shell(wood, -w, w, 1.0)
    for x in (-w + 0.2, -w * 0.36, w * 0.36, w - 0.2):
        shell(band, x - 0.2, x + 0.2, 1.06, 1.05)
    s.face("dark", (-w, d, TALL), (w, d, TALL), (w, -d, TALL), (-w, -d, TALL))    # the inside, seen when open
    s.beam(band, (-w, -d, TALL + 0.1), (w, -d, TALL + 0.1), 0.26)
    s.add(Shape().drum(band, 0, 0, 0.62, 0, 0.3, sides=8, bevel=0.08).upright(), 0, -d - 0.1, TALL + 0.05)
    if kind == "chest0":
        s.block("dark", 0, -d - 0.45, 0.16, 0.1, TALL - 0.18, TALL + 0.2)
    else:    # the camp's fangs over the lock
        for x in (-0.36, 0.36):
            s.horn("bone", (x, -d - 0.3, TALL + 0.45), (x * 1.7, -d - 0.7, TALL), (x * 0.8, -d - 0.45, TALL - 0.75),
                   0.34, bends=3)
    if kind == "chest2":
        s.add(Shape().crystal("rune", 0, 0, 0.34, 0.9), 0, 0, TALL + DOME - 0.05)
    return s


# Each clip: seconds, then keys of (time from 0 to 1, height, lean back, roll, lid open); turns in degrees.
# The game hears the blow at 0.26 of Start, lets a card out at 0.57 of Open and 0.26 of Next, and the chest is shut at
# 0.48 of Close.
CLIPS = {
    "Start": (1.2, [(0, 15, -8, 12, 0), (0.26, 0, 0, 0, 0), (0.29, 0, 0, 0, 14), (0.40, 1.1, 5, -6, 0),
                    (0.54, 0, 0, 0, 8), (0.62, 0.25, 0, 3, 0), (0.70, 0, 0, 0, 0), (1, 0, 0, 0, 0)]),
    "Open": (1.1, [(0, 0, 0, 0, 0), (0.10, 0, 0, -4, 3), (0.18, 0, 0, 4, 0), (0.26, 0, 0, -5, 5), (0.34, 0, 0, 3, 0),
                   (0.42, -0.1, -7, 0, 0), (0.57, 0.5, 6, 0, 118), (0.72, 0, 0, 0, 98), (0.86, 0, 0, 0, 106),
                   (1, 0, 0, 0, 104)]),
    "Next": (0.8, [(0, 0, 0, 0, 104), (0.13, -0.1, -6, 0, 78), (0.26, 0.55, 5, 0, 120), (0.5, 0, 0, 0, 98),
                   (0.75, 0, 0, 0, 106), (1, 0, 0, 0, 104)]),
    "Close": (0.9, [(0, 0, 0, 0, 104), (0.2, 0, 3, 0, 114), (0.48, 0, 0, 0, 0), (0.56, 0, -3, 0, 6),
                    (0.66, 0, 0, 0, 0), (1, 0, 0, 0, 0)]),
    "End": (0.8, [(0, 0, 0, 0, 0), (0.2, -0.12, -5, 0, 0), (0.5, 5, 6, 8, 0), (1, 16, 10, 20, 0)]),
}


def write_chest(path, kind):
    mesh = Mesh()
    parts = (body(kind), lid(kind))
    whole = Shape().add(parts[0]).add(parts[1])
    count = len(parts[0].faces)
    for number, (material, corners, paint) in enumerate(shaded(whole, "green")):
        joint = 0 if number < count else 1
        mesh.facet(material, [in_file(corner) for corner in corners], paint, [((joint, 1.0),)] * len(corners))
    file = Glb()
    root = file.node("chest")
    base = file.node("base", root)
    hinge = file.node("lid", base, in_file(HINGE))
    skin = file.skin([base, hinge], [in_file((0, 0, 0)), in_file(HINGE)])
    file.node("body", root, mesh=file.mesh("body", mesh), skin=skin)
    file.node("card", base, in_file((0, 0, TALL)))
    for name, (seconds, keys) in CLIPS.items():
        run = smooth([(time, values) for time, *values in keys])
        frames = round(seconds * FPS)
        rows = [run(frame / frames) for frame in range(frames + 1)]
        file.clip(name, [frame / FPS for frame in range(frames + 1)], [
            (base, "translation", [(0, height, 0) for height, *_ in rows]),
            (base, "rotation", [_turn(-lean, roll) for _, lean, roll, _ in rows]),
            (hinge, "rotation", [_turn(-open_, 0) for *_, open_ in rows])])
    file.write(path)
    return mesh.triangles()


def _turn(pitch, roll):
    """A quaternion from turns about x, then z."""
    a, b = radians(pitch) / 2, radians(roll) / 2
    return sin(a) * cos(b), sin(a) * sin(b), cos(a) * sin(b), cos(a) * cos(b)

"""Clothes, tools and loads below the neck. Each piece is a function (sketch, build, rest) in GEAR."""
from mathutils import Matrix, Vector

from .body import torso_rings, torso_weights
from .skeleton import grip_point, hand_axes
from .sketch import UP, basis, mix, oval

GEAR = {}


def gear(piece):
    GEAR[piece.__name__] = piece
    return piece


@gear
def belt(sketch, build, rest):
    if sketch.light:
        return
    s, z = build.size, rest["hips"].z
    low, (under, over) = torso_rings(build, rest, grow=0.035)[1], torso_rings(build, rest, grow=0.006)[1:3]
    top = [a.lerp(b, 0.6) for a, b in zip(under, over)]  # lies on the torso, so no gap shows from above
    sketch.loft([low, top], "hips", "leatherDark", "open", "open")
    front = min(p.y for p in low)
    sketch.tube([(0, front + 0.03, z + 0.05 * s), (0, front - 0.05, z + 0.05 * s)], [0.11 * s, 0.09 * s],
                "hips", "copper", 4, (0, 0, 1), start="open")


@gear
def kilt(sketch, build, rest):
    s, z, g = build.size, rest["hips"].z, build.girth
    rings = [oval(z + h * s, w * g * s, d * s, d * s, 10, 0.05 * s, 0.85)
             for h, w, d in ((-0.40, 0.56, 0.46), (0.0, 0.46, 0.40))]
    legs = [{"hips": 0.45, "thighL" if p.x > 0 else "thighR": 0.55} for p in rings[0]]
    low = [sketch.point(p, w) for p, w in zip(rings[0], legs)]
    high = [sketch.point(p, "hips") for p in rings[1]]
    for i in range(10):
        sketch.face((low[i], low[(i + 1) % 10], high[(i + 1) % 10], high[i]),
                    "cloth" if i % 2 else "clothDark")
    sketch.face(low[::-1], "inside")


@gear
def bracers(sketch, build, rest):
    for side in "LR":
        elbow, wrist = rest["forearm" + side], rest["hand" + side]
        s = build.size * (0.7 + 0.3 * build.girth)
        sketch.tube([elbow.lerp(wrist, 0.45), elbow.lerp(wrist, 0.97)], [0.25 * s, 0.195 * s],
                    ["forearm" + side, mix("forearm" + side, "hand" + side, 0.3)], "leather", 7,
                    start="open", end="open")


@gear
def shoulder_pad(sketch, build, rest):
    """A studded pad for carrying beams, on the left: breaks the symmetry and reads from above."""
    s, shoulder = build.size, rest["upperArmL"]
    bones = mix("chest", "upperArmL", 0.6)
    out = Vector((0.55, 0, 0.83)).normalized()
    base = shoulder + Vector((0.0, 0, 0.06)) * s
    sketch.tube([base, base + out * 0.16 * s, base + out * 0.27 * s], [0.36 * s, 0.33 * s, 0.18 * s], bones,
                lambda row, column: "leatherDark" if row == 0 else "leather", 7, start="open")
    if sketch.light:
        return
    sketch.tube([base + out * 0.25 * s, base + out * 0.30 * s], [0.10 * s, 0.07 * s], bones, "copper", 5,
                start="open")


@gear
def fur_collar(sketch, build, rest):
    """A ragged ring round the neck; sits on the shoulders."""
    s, z = build.size, rest["hips"].z
    inner, outer, under = (oval(z + h * s, w * s, f * s, b * s, 14, -0.02 * s, 0.9) for h, w, f, b in (
        (1.12, 0.33, 0.30, 0.34), (0.98, 0.60, 0.46, 0.52), (0.80, 0.54, 0.42, 0.48)))
    for i in range(0, 14, 2):
        outer[i] = outer[i] + Vector((outer[i].x * 0.16, outer[i].y * 0.16, -0.10 * s))
    sketch.loft([under, outer, inner], "chest", lambda row, column: "fur", "open", "open")


@gear
def scarf(sketch, build, rest):
    s, z = build.size, rest["hips"].z
    rings = [oval(z + h * s, w * s, d * s, d * s, 9, -0.08 * s, 0.95) for h, w, d in (
        (0.86, 0.40, 0.38), (0.96, 0.47, 0.44), (1.08, 0.36, 0.34))]
    sketch.loft(rings, "chest", lambda row, column: "cloth" if row else "clothDark", "open", "open")
    knot = Vector((0.18, -0.46, z / s + 0.90)) * s
    sketch.tube([knot, knot + Vector((0.02, -0.06, -0.16)) * s, knot + Vector((0.05, -0.03, -0.36)) * s],
                [0.06 * s, (0.05 * s, 0.09 * s), (0.03 * s, 0.11 * s)], "chest", "cloth", 4)


@gear
def coat_collar(sketch, build, rest):
    """Turned-up collar of a trader's coat."""
    s, z = build.size, rest["hips"].z
    inner, top, outer = (oval(z + h * s, w * s, f * s, b * s, 10, -0.03 * s, 0.9) for h, w, f, b in (
        (0.95, 0.34, 0.28, 0.34), (1.18, 0.44, 0.30, 0.44), (0.90, 0.50, 0.40, 0.46)))
    for ring in (inner, top, outer):  # open at the throat
        for i in (0, 9):
            ring[i] = ring[i] + Vector((0.10 * s if i == 0 else -0.10 * s, 0, -0.10 * s))
    sketch.loft([outer, top, inner], "chest", lambda row, column: "clothDark" if column == 9 else
                ("cloth", "clothDark")[row], "open", "open")


@gear
def tooth_necklace(sketch, build, rest):
    s, z = build.size, rest["hips"].z
    for x, drop in ((-0.30, 0.03), (-0.16, -0.05), (0.0, -0.09), (0.16, -0.05), (0.30, 0.03)):
        root = Vector((x, -0.40 + abs(x) * 0.30, z / s + 0.84 + drop)) * s
        sketch.tube([root, root + Vector((0, -0.03, -0.03)) * s], [0.045 * s, 0.042 * s], "chest", "bone", 4,
                    end=root + Vector((0, -0.05, -0.18)) * s)


@gear
def gold_chain(sketch, build, rest):
    s, z = build.size, rest["hips"].z
    places = ((-0.38, -0.16, 1.02), (-0.25, -0.42, 0.80), (0, -0.50, 0.66), (0.25, -0.42, 0.80),
              (0.38, -0.16, 1.02))
    path = [Vector((x, y, z / s + h)) * s for x, y, h in places]
    sketch.tube(path, [0.035 * s] * 5, "chest", "gold", 4)
    sketch.tube([path[2], path[2] + Vector((0, -0.05, 0)) * s], [0.11 * s, 0.09 * s], "chest", "gold", 6,
                (0, 0, 1))


@gear
def apron(sketch, build, rest):
    """A smith's apron: a thick sheet in front, from chest to knees."""
    s, z = build.size, rest["hips"].z
    belly = 0.16 * build.belly
    outline = [(-0.42, 0.40, 0.42), (-0.05, 0.42, 0.43 + belly * 0.6), (0.18, 0.42, 0.44 + belly),
               (0.50, 0.36, 0.45 + belly * 0.8), (0.82, 0.24, 0.42)]
    sections = []
    for h, w, f in outline:
        places = ((-1, -f + 0.14), (-0.6, -f), (0.6, -f), (1, -f + 0.14))
        sections.append([Vector((x * w, y, z / s + h)) * s for x, y in places])
    sketch.loft(sections, torso_weights(rest), "leather", "open", "open")


@gear
def suspenders(sketch, build, rest):
    rings = torso_rings(build, rest, grow=0.02)
    for side in (1, -1):
        columns = (0, 3) if side > 0 else (9, 6)
        front, back = ([ring[c] for ring in rings[1:6]] for c in columns)
        path = front + back[::-1]
        sketch.tube(path, [(0.02, 0.055)] * len(path), torso_weights(rest), "strap", 4, UP)


@gear
def pack_straps(sketch, build, rest):
    """Straps of the porter's basket, from the hip over the shoulder to the back."""
    if sketch.light:
        return
    s, z = build.size, rest["hips"].z
    for x in (1, -1):
        places = ((0.44, 0.10, 0.42), (0.36, -0.34, 0.56), (0.34, -0.28, 0.90), (0.33, 0.05, 1.06),
                  (0.30, 0.42, 0.90))
        path = [Vector((x * a, y, z / s + h)) * s for a, y, h in places]
        sketch.tube(path, [(0.09 * s, 0.035 * s)] * 5, "chest", "strap", 4, (1, 0, 0), start="open",
                    end="open")


def basket_place(build, rest):
    """Bottom centre of the basket, and the place where the load lies."""
    s = build.size
    bottom = Vector((0, rest["chest"].y + 0.62 * s, rest["hips"].z + 0.22 * s))
    return bottom, bottom + Vector((0, 0.05, 0.76)) * s


@gear
def basket(sketch, build, rest):
    s = build.size
    bottom, _ = basket_place(build, rest)
    rings = [oval(bottom.z + h * s, w * s, f * s, b * s, 10, bottom.y, 0.75) for h, w, f, b in (
        (0.0, 0.32, 0.32, 0.22), (0.36, 0.44, 0.34, 0.34), (0.70, 0.52, 0.33, 0.43), (0.82, 0.55, 0.34, 0.47),
        (0.80, 0.45, 0.22, 0.38), (0.62, 0.42, 0.20, 0.35))]
    colours = ["woodDark", "wood", "rope", "rope", "inside"]
    sketch.loft(rings, "chest", lambda row, column: colours[row], cap_swatch="inside")


def draw_ore(sketch, build, lumps=5):
    """The load, heaped round its own origin: the game gives it the mine's ore material and scales it."""
    s = build.size
    for x, y, z, r, turn in ((0, 0.02, 0.06, 0.30, 0.3), (0.24, -0.05, 0.06, 0.20, 1.1),
                             (-0.24, 0.0, 0.07, 0.21, 2.0), (0.05, 0.20, 0.05, 0.20, 0.7),
                             (0.02, -0.16, 0.16, 0.19, 2.6))[:lumps]:
        with sketch.placed(Matrix.Translation(Vector((x, y, z)) * s)
                           @ Matrix.Rotation(turn, 4, (0.4, 0.5, 0.8))):
            sketch.blob((0, 0, 0), (r * s, r * 0.85 * s, r * 0.9 * s), "chest", "ore", 5, 2)


PICK_LENGTH, PICK_HOLD = 1.75, 0.62  # shaft; distance from its end to the upper fist


def pick_space(build, rest):
    """Axes of the pick in the right fist: z along the shaft towards the iron, -y towards the striking tip."""
    thumb, _, fingers = hand_axes(rest, "R")
    return basis(-fingers.cross(thumb), -fingers, thumb,
                 grip_point(build, rest, "R")) @ Matrix.Scale(build.size, 4)


PICK_TIP = Vector((0, -1.12, PICK_LENGTH - PICK_HOLD - 0.26))    # too large for a pick, but right from above


@gear
def pick(sketch, build, rest):
    top = PICK_LENGTH - PICK_HOLD
    with sketch.placed(pick_space(build, rest)):
        sketch.tube([(0, 0, -PICK_HOLD), (0, 0, top + 0.07)], [0.075, 0.085], "handR", "rope",
                    3 if sketch.light else 5)
        for y, tip in ((-1, PICK_TIP), (1, Vector((0, 0.92, top - 0.18)))):
            sketch.tube([(0, 0, top - 0.02), (0, y * 0.45, top - 0.02)], [(0.20, 0.17), (0.17, 0.11)],
                        "handR", "edge" if y < 0 else "edgeDark", 4, (0, 0, 1), start="open", end=tip)
        if sketch.light:
            return
        sketch.tube([(0, -0.15, top - 0.02), (0, 0.15, top - 0.02)], [0.25, 0.25], "handR", "copper", 4,
                    (0, 0, 1))

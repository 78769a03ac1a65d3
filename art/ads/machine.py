"""The ore shredder: a bin on six legs that pushes a saw before it, and five saws, each larger than the one before.

It walks away from the camera (+y), as orcs do. Joints rest unrotated; a leg's two parts and every saw are nodes of
their own with their pivot where they turn, so that the scene can hang them on the joints and let them swell.
"""
from math import cos, pi, sin, sqrt

from common.glb import Glb, Mesh
from mathutils import Matrix, Quaternion, Vector

from buildings import emblem
from model import in_file, mesh_of, shaded
from shapes import Shape, polygon, spread

FPS = 30
SPEED = 10.0                    # units a second at which the feet don't slide
ARM, AXLE = (0, 3.9, 3.6), (0, 8.5, 3.4)
THIGH, SHIN = 3.5, 5.7          # lengths of a leg's parts
LEGS = {f"leg{i + 1}": (side, along) for i, (along, side) in
        enumerate((along, side) for along in (1, 0, -1) for side in (-1, 1))}    # 1: front left ... 6: rear right
BIN = (-4.5, 0.9, 2.55)         # back, front, half width


def hip(name):
    side, along = LEGS[name]
    return Vector((side * 2.75, along * 3.0 - 0.4, 3.2))


def foot(name):
    side, along = LEGS[name]
    return Vector((side * (6.3 if along else 7.0), along * 4.6 - 0.6, 0))


def bend(name, at):
    """Knee of a leg that reaches from its hip to a place: it points up and outwards."""
    start, side = hip(name), LEGS[name][0]
    way = at - start
    far = min(way.length, THIGH + SHIN - 0.01)
    along = way.normalized()
    share = (THIGH ** 2 - SHIN ** 2 + far ** 2) / (2 * far)
    pole = Vector((side * 0.5, 0, 1))
    pole = (pole - along * pole.dot(along)).normalized()
    return start + along * share + pole * sqrt(max(0, THIGH ** 2 - share ** 2)), along.cross(pole)


def frame(along, across):
    along = along.normalized()
    across = (across - along * across.dot(along)).normalized()
    return Matrix((along, across, along.cross(across))).transposed()


# ---- shapes ---------------------------------------------------------------------------------------

def hull():
    s = Shape()
    belly = [(-1.9, -5.0), (1.9, -5.0), (2.9, -3.9), (2.9, 2.9), (1.9, 4.3), (-1.9, 4.3), (-2.9, 2.9), (-2.9, -3.9)]
    s.slab("ironDark", belly, 2.3, 3.3, taper=1.08)
    s.slab("woodDark", belly, 3.3, 3.9, taper=1.06, bevel=0.16, top="wood")
    back, front, half = BIN
    middle, deep = (back + front) / 2, front - back
    s.block("dark", 0, middle, half * 2 - 0.6, deep - 0.6, 3.9, 4.0)
    for side in (-1, 1):    # the bin: blue-green boards in a copper frame
        s.block("cloth", side * half, middle, 0.5, deep, 3.8, 6.0)
        s.beam("copper", (side * half, back - 0.1, 6.05), (side * half, front + 0.1, 6.05), 0.72)
        for y in (back, middle, front):
            s.beam("copper", (side * (half + 0.12), y, 3.6), (side * (half + 0.12), y, 6.0), 0.62, ends=False)
    for y in (back, front):
        s.block("cloth", 0, y, half * 2, 0.5, 3.8, 6.0)
        s.beam("copper", (-half, y, 6.05), (half, y, 6.05), 0.72)
    s.add(emblem(0.66), 0, back - 0.3, 4.75)
    for side in (-1, 1):    # rear lamps
        s.block("ember", side * 1.85, back - 0.32, 0.55, 0.2, 4.1, 4.6)
    # Where the driver stands: high, behind a shield.
    s.block("woodDark", 0, 2.5, 3.0, 2.2, 3.8, 5.0, bevel=0.12, top="wood")
    shield = [(-2.3, 2.5), (-1.6, 3.9), (1.6, 3.9), (2.3, 2.5)]
    for a, b in zip(shield, shield[1:]):
        s.face("hide", (*b, 3.8), (*a, 3.8), (a[0] * 0.94, a[1] - 0.1, 5.9), (b[0] * 0.94, b[1] - 0.1, 5.9))
        s.face("woodDark", (*a, 3.8), (*b, 3.8), (b[0] * 0.94, b[1] - 0.1, 5.9), (a[0] * 0.94, a[1] - 0.1, 5.9))
        s.beam("copper", (a[0] * 0.94, a[1] - 0.1, 5.95), (b[0] * 0.94, b[1] - 0.1, 5.95), 0.5)
    for side in (-1, 1):
        s.block("glow", side * 0.95, 4.0, 0.8, 0.25, 4.5, 5.2)    # eyes
        s.beam("copper", (side * 2.0, 3.0, 4.6), (side * 2.9, 3.5, 4.8), 1.7)
        s.horn("bone", (side * 2.5, 3.2, 4.8), (side * 6.6, 3.8, 4.9), (side * 5.0, 5.6, 9.4), 1.7, bends=8)
        # pipes
        s.drum("copperDark", side * 2.75, 1.8, 0.5, 3.6, 6.3, sides=7, taper=0.9)
        s.drum("copper", side * 2.75, 1.8, 0.68, 6.2, 6.9, sides=7, taper=1.12, bevel=0.12, top="dark")
    return s


def arms():
    s = Shape()
    (_, y, z), (_, end, low) = ARM, AXLE
    for side in (-1, 1):
        s.beam("copper", (side * 3.35, y - 0.6, z + 0.1), (side * 3.35, end, low), 1.0, 0.75)
        s.beam("steel", (side * 3.35, y - 0.4, z + 1.3), (side * 3.35, end - 1.4, low + 0.4), 0.4)
        cap = Shape().drum("ironDark", 0, 0, 0.95, 0, 0.5, sides=8, top="iron")
        hub = Shape().add(cap).drum("gold", 0, 0, 0.45, 0.5, 0.65, sides=6)
        s.add(hub.upright(), side * 3.65, end, low, turn=side * 90)
        s.add(cap.upright(), side * 3.45, end, low, turn=-side * 90)
        s.add(cap.upright(), side * 3.5, y - 0.6, z, turn=side * 90)
    return s


def thigh(name):
    """Round the hip."""
    side = LEGS[name][0]
    knee = bend(name, foot(name))[0] - hip(name)
    s = Shape().boulder("ironDark", 0, 0, 0.85, 1.5, 2, sides=7, low=-0.75)
    s.beam("copperDark", (0, 0, 0), tuple(knee), 1.25, 1.0)
    a, b = knee * 0.22, knee * 0.92    # a plate over it
    s.beam("copper", (a.x + side * 0.0, a.y, a.z + 0.42), (b.x, b.y, b.z + 0.4), 1.15, 1.2)
    return s


def shin(name):
    """Round the knee, down to a claw."""
    at = foot(name)
    knee = bend(name, at)[0]
    end, side = at - knee, LEGS[name][0]
    s = Shape().boulder("iron", 0, 0, 0.82, 1.5, 3, sides=7, low=-0.75)
    ankle = end * 0.8
    s.beam("iron", (0, 0, 0), tuple(ankle), 0.95, 0.72)
    a, b = end * 0.1, end * 0.58
    s.beam("copper", (a.x + side * 0.34, a.y, a.z + 0.1), (b.x + side * 0.34, b.y, b.z + 0.1), 0.95, 0.6)
    s.drum("copperDark", ankle.x, ankle.y, 0.75, ankle.z - 0.3, ankle.z + 0.3, sides=7, taper=0.8)
    for turn in (0.0, 2.1, -2.1):    # three toes
        x, y = sin(turn) * 1.0, cos(turn) * 1.0
        s.horn("bone", (ankle.x, ankle.y, ankle.z), (ankle.x + x * 1.1, ankle.y + y * 1.1, ankle.z + 0.1),
               (end.x + x * 1.3, end.y + y * 1.3, end.z), 0.75, bends=3)
    return s


# colour of the blades, of their teeth, of the hubs; how many, how large
SAWS = {"saw1": ("steel", "iron", "wood", 2, 2.2), "saw2": ("copper", "steel", "woodDark", 3, 2.5),
        "saw3": ("steel", "bone", "copper", 4, 2.8), "saw4": ("gold", "bone", "copperDark", 5, 3.1),
        "saw5": ("rune", "gold", "copper", 6, 3.5)}
TEETH = 10


def blade(colour, teeth, radius, thick):
    """Stands upright, turns about x."""
    rim = []
    for i in range(TEETH):
        a = 2 * pi * i / TEETH
        for turn, reach in ((0.0, 1.0), (0.14, 0.98), (0.30, 0.76), (0.52, 0.76)):
            rim.append((radius * reach * cos(a + turn), radius * reach * sin(a + turn)))
    inner = polygon(0, 0, radius * 0.68, 12)
    half = Shape().slab(teeth, rim, 0, thick / 2, top=teeth)
    half.slab(colour, inner, thick / 2, thick * 0.8, bevel=0.08, top=colour)
    other = Shape()    # the same from behind, with the teeth leaning the same way
    other.faces = [(tuple((x, y, -z) for x, y, z in reversed(points)), c, shade) for points, c, shade in half.faces]
    return half.add(other)


def across(shape):
    """Lays the shape's z along x."""
    s = Shape()
    s.faces = [(tuple((z, x, y) for x, y, z in points), colour, shade) for points, colour, shade in shape.faces]
    return s


def saw(name):
    colour, teeth, hub, count, radius = SAWS[name]
    s = Shape().drum(hub, 0, 0, 0.55, -3.3, 3.3, sides=8)
    gap = 5.0 / max(count - 1, 1) if count > 2 else 3.0
    for i in range(count):
        z, one = (i - (count - 1) / 2) * gap, blade(colour, teeth, radius, 0.42)
        s.add(one, z=z, turn=18 * (i % 2))
        if i < count - 1 and count > 2:
            s.drum(hub, 0, 0, 0.95, z + 0.36, z + gap - 0.36, sides=8)
    return across(s)


def cargo():
    """(place, which piece, size): the bin's load in the order in which it fills."""
    back, front, _ = BIN
    rows = []
    for level, (columns, deep, height) in enumerate(((4, 4, 4.6), (4, 4, 5.5), (3, 4, 6.35), (3, 3, 7.1), (2, 2, 7.8))):
        wide, long = (columns - 1) * 1.13, (deep - 1) * 1.22
        rows += [(wide * (c / (columns - 1) - 0.5) + spread(-0.12, 0.12, level, c, r),
                  (back + front) / 2 + long * (r / (deep - 1) - 0.5) + spread(-0.12, 0.12, r, level, c),
                  height + spread(-0.12, 0.12, c, r, level)) for r in range(deep) for c in range(columns)]
    return [(place, number % 3 + 1, spread(0.95, 1.15, number)) for number, place in enumerate(rows)]


# ---- clips ----------------------------------------------------------------------------------------

def turned(x=0.0, y=0.0, z=0.0):
    """Degrees about the drawing's axes."""
    return (Quaternion((0, 0, 1), z * pi / 180) @ Quaternion((0, 1, 0), y * pi / 180)
            @ Quaternion((1, 0, 0), x * pi / 180))


def stride(name, phase, length, height):
    """Where a foot is: half the time on the ground, half in the air."""
    side, along = LEGS[name]
    at = foot(name)
    phase = (phase + (0 if (along == 0) == (side > 0) else 0.5)) % 1
    if phase < 0.5:
        return at + Vector((0, length * (0.5 - 2 * phase), 0))
    t = 2 * phase - 1
    ease = t * t * (3 - 2 * t)
    return at + Vector((-side * 0.3 * sin(pi * t), length * (ease - 0.5), height * sin(pi * t)))


def walking(phase, shake=0.0):
    step = 2 * pi * phase
    return {"base": ((0.14 * sin(step), 0, 0.22 * abs(sin(step)) - 0.1 + shake * 0.09 * sin(7 * step)),
                     turned(1.2 * sin(2 * step) + shake * 1.3 * sin(6 * step), 2.4 * sin(step) + shake * sin(8 * step),
                            1.5 * cos(step))),
            "feet": {name: stride(name, phase, SPEED * 0.4, 2.0) for name in LEGS}}


def walk(phase):
    return {**walking(phase), "arm": turned(9 + 1.5 * sin(4 * pi * phase)), "saw": -360 * phase}


def cut(phase):
    return {**walking(phase, 1.0), "arm": turned(-13 + 1.2 * sin(14 * pi * phase)), "saw": -720 * phase}


def idle(phase):
    step = 2 * pi * phase
    return {"base": ((0, 0, 0.12 * sin(step) - 0.06), turned(0.5 * sin(step), 0.3 * sin(6 * step), 0)),
            "feet": {name: foot(name) for name in LEGS}, "arm": turned(9 + 1.4 * sin(step + 1)), "saw": 0}


CLIPS = {"Idle": (2.0, idle), "Walk": (0.8, walk), "Cut": (0.8, cut)}


def in_file_turn(q):
    return (*in_file((q.x, q.y, q.z)), q.w)


def write_machine(path):
    file = Glb()
    root = file.node("shredder")
    base = file.node("base", root)
    arm = file.node("arm", base, in_file(ARM))
    axle = [b - a for a, b in zip(ARM, AXLE)]
    blades = file.node("saw", arm, in_file(axle))
    limbs, rest = {}, {}
    for name in LEGS:
        knee, normal = bend(name, foot(name))
        rest[name] = frame(knee - hip(name), normal), frame(foot(name) - knee, normal)
        upper = file.node(f"{name}Joint", base, in_file(hip(name)))
        limbs[name] = upper, file.node(f"{name}Knee", upper, in_file(knee - hip(name)))

    mesh, parts = Mesh(), (hull(), arms())
    whole = Shape().add(parts[0]).add(parts[1])
    for number, (material, corners, paint) in enumerate(shaded(whole, "green", False)):
        joint = 0 if number < len(parts[0].faces) else 1
        mesh.facet(material, [in_file(corner) for corner in corners], paint, [((joint, 1.0),)] * len(corners))
    skin = file.skin([base, arm], [in_file((0, 0, 0)), in_file(ARM)])
    file.node("body", root, mesh=file.mesh("body", mesh), skin=skin)
    total = mesh.triangles()
    loose = {name: saw(name) for name in SAWS}
    for name in LEGS:
        loose[name], loose[name.replace("leg", "shin")] = thigh(name), shin(name)
    for name, shape in loose.items():
        mesh = mesh_of(shape, "green", False)
        file.node(name, root, mesh=file.mesh(name, mesh))
        total += mesh.triangles()

    for name, (seconds, pose_at) in CLIPS.items():
        frames = round(seconds * FPS)
        moves, turns = [], {node: [] for node in (base, arm, blades, *(n for pair in limbs.values() for n in pair))}
        for number in range(frames + 1):
            pose = pose_at(number / frames)
            shift, lean = Vector(pose["base"][0]), pose["base"][1]
            moves.append(in_file(shift))
            turns[base].append(lean)
            turns[arm].append(pose["arm"])
            turns[blades].append(turned(pose["saw"]))
            for leg, at in pose["feet"].items():
                here = lean.inverted() @ (at - shift)    # feet stay where they are while the body rocks
                knee, normal = bend(leg, here)
                upper = frame(knee - hip(leg), normal) @ rest[leg][0].transposed()
                lower = frame(here - knee, normal) @ rest[leg][1].transposed()
                turns[limbs[leg][0]].append(upper.to_quaternion())
                turns[limbs[leg][1]].append((upper.transposed() @ lower).to_quaternion())
        for values in turns.values():
            for before, q in zip(values, values[1:]):
                if before.dot(q) < 0:
                    q.negate()
        file.clip(name, [number / FPS for number in range(frames + 1)],
                  [(base, "translation", moves)] + [(node, "rotation", [in_file_turn(q) for q in values])
                                                    for node, values in turns.items()])
    file.write(path)
    return total

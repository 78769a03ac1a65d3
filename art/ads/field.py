"""The field that the shredder cuts through. Its way follows from the video's script, and everything lies along that
way; assets/prefab/oreField.scene repeats the places. They are (x, y), y away from the camera."""
from math import cos, hypot, pi, radians, sin

import nature
import props
from buildings import emblem
from mine import rock
from shapes import Shape, chance, polygon, spread
from terrain import Ground

SPEED = 10.0        # units a second: the machine's "speed" is 2
TURN = 112.5        # degrees a second
UPGRADED = 1.3      # times as fast after the upgrade
SLOWED = 0.15       # at the wall
# What the machine does, and for how many seconds.
DRIVE = (("wait", 1), ("ahead", 5), ("right", 0.82), ("ahead", 2.3), ("left", 0.1), ("ahead", 1.2), ("wait", 1.3),
         ("right", 0.5), ("push", 1), ("wait", 0.5), ("upgrade", 2.8), ("right", 0.5), ("ahead", 1.8), ("left", 0.13),
         ("ahead", 3), ("right", 0.85), ("ahead", 3.2), ("left", 0.12), ("ahead", 1.5), ("wait", 2.7))
REACH = 8.5         # of the saw, before the machine's middle


def drive(step=0.02):
    """(seconds, x, y, heading) of the machine: heading in degrees, clockwise from above, 0 is away from the camera."""
    x = y = heading = time = 0.0
    pace = 1.0
    for action, seconds in DRIVE:
        pace = UPGRADED if action == "upgrade" else pace
        for _ in range(round(seconds / step)):
            if action not in ("wait", "upgrade"):
                way = SPEED * pace * step * (SLOWED if action == "push" else 1)
                x, y = x + way * sin(radians(heading)), y + way * cos(radians(heading))
                heading += {"right": TURN, "left": -TURN}.get(action, 0) * step
            time += step
            yield round(time, 3), x, y, heading


WAY = list(drive())


def at(seconds):
    return min(WAY, key=lambda moment: abs(moment[0] - seconds))[1:]


def beside(seconds, side=0.0, ahead=REACH):
    """A place next to where the saw is at that time; side > 0 is to the right."""
    x, y, heading = at(seconds)
    a = radians(heading)
    return round(x + ahead * sin(a) + side * cos(a), 1), round(y + ahead * cos(a) - side * sin(a), 1)


# kind, place, turn, size
DEPOSITS = [("copper", *beside(time, side), turn, size) for time, side, turn, size in (
    (1.9, 0.8, 0, 1.0), (2.65, -1.4, 70, 1.1), (3.4, 1.3, 130, 0.95), (4.5, -1.0, 200, 1.15), (5.25, 1.2, 20, 1.0),
    (7.2, 0.4, 90, 1.1), (7.9, -1.0, 160, 1.0))]
DEPOSITS += [("diamond", *beside(time, side), turn, size) for time, side, turn, size in (
    (17.5, 0.6, 0, 1.0), (18.1, -1.2, 80, 1.15), (19.6, 1.0, 140, 1.05), (20.2, -1.3, 30, 1.2), (20.8, 0.6, 210, 1.0),
    (23.4, 0.6, 50, 1.1), (24.0, -1.2, 120, 1.2), (24.6, 0.9, 10, 1.05))]
# Beside the way: what the saw doesn't reach, and what it couldn't cut.
DEPOSITS += [("copper", -11, 14, 40, 1.1), ("copper", -12.5, 36, 120, 1.3), ("green", 12, 27, 0, 1.2),
             ("copper", 11, 12, 80, 0.9), ("green", -10, 50, 60, 1.25), ("green", 30, 6, 30, 1.2),
             ("diamond", 57, 12, 0, 1.2), ("diamond", 30, 28, 70, 1.0), ("green", 56, -8, 100, 1.3),
             ("diamond", 10, -33, 20, 1.2), ("copper", -14, -8, 0, 1.1), ("green", 24, -34, 10, 1.1)]

_x, _y, _ = at(11.5)
SITES = [(round(_x + 1.5, 1), round(_y + 12.5, 1)), (round(WAY[-1][1] - 4, 1), round(WAY[-1][2] + 12.5, 1))]
_x, _y, _ = at(13.5)
WALL = (round(_x + 4.5, 1), round(_y - 9.5, 1))    # across the way back


def hopper():
    """Swallows what the machine unloads: a copper kettle between horns."""
    s = Shape().slab("stoneDark", polygon(0, 0, 6.6, 8), 0, 0.5, bevel=0.2, top="stone")
    s.drum("woodDark", 0, 0, 3.7, 0.5, 3.6, sides=10, taper=1.22)
    for low, radius in ((1.0, 4.05), (2.5, 4.45)):
        s.drum("copper", 0, 0, radius, low, low + 0.5, sides=10, taper=1.03)
    s.drum("copper", 0, 0, 4.75, 3.5, 4.3, sides=10, taper=1.04, bevel=0.3, top="dark")
    s.add(emblem(0.95), 0, -4.5, 2.5)
    s.boulder("Copper", 0, 0.1, 3.3, 1.2, 2, sides=8, low=4.1, sharp=0.5)
    for i, (x, y, ore) in enumerate(((-1.3, -1.4, "Copper"), (1.2, -1.5, "Diamond"), (0.2, 0.6, "Copper"),
                                     (-2, 0.6, "Diamond"))):
        s.crystal(ore, x, y, 0.75, 1.7, (0.2 * x, 0.2 * y), i, low=4.4)
    for side in (-1, 1):
        s.horn("bone", (side * 4.8, 0.2, 1.2), (side * 9.4, 0, 3.2), (side * 6.4, 0.2, 8.6), 1.9, bends=7)
        s.beam("copper", (side * 4.4, 0.2, 1.1), (side * 5.9, 0.2, 1.6), 2.3)
    return s.warped(0.1)


def arrow(colour, size=1.0):
    """Points up, seen from both sides."""
    s = Shape()
    for low in (0.0, 0.85):
        for side in (-1, 1):
            corners = [(0, 0, low + 0.75), (0, 0, low + 1.35), (side * 1.0, 0, low + 0.6), (side * 1.0, 0, low)]
            s.face(colour, *corners)
            s.face(colour, *reversed(corners))
    return Shape().add(s, size=size)


def wall(width=19.0, bays=4):
    """Holds the machine until it is strong enough: posts with fire between them."""
    s = Shape()
    for i in range(bays + 1):
        x = width * (i / bays - 0.5)
        s.block("stoneDark", x, 0, 1.9, 1.9, 0, 0.8, bevel=0.15, top="stone")
        s.block("stone", x, 0, 1.25, 1.25, 0.8, 3.7, taper=0.86)
        s.block("copper", x, 0, 1.5, 1.5, 3.6, 4.2, bevel=0.15)
        s.horn("bone", (x, 0, 4.1), (x + 0.9, 0, 5.0), (x - 0.3, 0, 6.2), 0.8, bends=4)
        if i < bays:
            for low in (0.5, 3.5):
                s.beam("ember", (x + 0.6, 0, low), (x + width / bays - 0.6, 0, low), 0.42, ends=False)
            s.add(arrow("glow", 1.25), x + width / bays / 2, 0, 0.65)
    return s


def land():
    track = [(x, y) for _, x, y, _ in WAY[::14]]
    track = [(-1, -21), (0, -10), *track]
    line = [p for p, q in zip(track, track[1:]) if hypot(p[0] - q[0], p[1] - q[1]) > 0.5]
    plots = [(x, y, 8.5) for x, y in SITES] + [(line[-1][0] - 2, line[-1][1], 7)]
    ground = Ground([(line, 5.2)], plots, [(-120, -96), (0, -98), (150, -96)], -120, 150, 190)
    s = Shape().add(ground.shape())
    s.add(nature.cliff([(-62, 40), (-46, 78), (-14, 96), (20, 92), (54, 98), (86, 78), (98, 44)], 14, 3))
    s.add(nature.cliff([(-66, -34), (-60, 2), (-56, 34)], 9, 5, nature.RIDGE))
    taken = [(x, y, 5 * size) for _, x, y, _, size in DEPOSITS] + [(x, y, 11) for x, y in SITES] + [(*WALL, 11)]

    def free(x, y, radius):
        return ground.to_way(x, y) > radius and all(hypot(x - a, y - b) > r + radius for a, b, r in taken)
    for i, (x, y, size) in enumerate(((21, 20, 0.95), (16, 38, 0.7), (30, -4, 0.8), (62, 30, 1.0), (-22, 24, 1.0),
                                      (12, -4, 0.7), (-24, 60, 1.1), (64, -24, 0.9), (60, 66, 1.1))):
        if free(x, y, 3):
            s.add(rock(i + 2), x, y, turn=spread(-30, 30, i), size=size)
            taken.append((x, y, 8 * size))
    tall, full, horizon = nature.PLANTS["green"]
    for i in range(1500):
        x, y = spread(-95, 125, i, 1), spread(-80, 175, i, 2)
        inside = -30 < x < 60 and -30 < y < 62
        if not free(x, y, 3.4) or inside and chance(i, 7) < 0.45:
            continue
        if y > 112:
            s.add(horizon(i, far=True), x, y, turn=i * 47, size=spread(1.5, 2.2, i))
            taken.append((x, y, 8))
        elif y < 84:
            tree = tall(i) if chance(i, 4) < 0.72 else full(i, "leafWarm" if chance(i, 6) < 0.4 else "leaf")
            s.add(tree, x, y, turn=spread(-40, 40, i), size=spread(0.8, 1.25, i, 5))
            taken.append((x, y, 3.4 if not inside else 6))
    for i in range(420):
        x, y = spread(-60, 90, i, 11), spread(-60, 80, i, 12)
        if free(x, y, 0.8):
            s.add(nature.tuft(i) if chance(i, 3) < 0.7 else nature.stone(i, spread(0.4, 0.9, i, 4)), x, y)
    for thing, x, y, turn in ((props.cart("Copper"), SITES[0][0] - 9, SITES[0][1] - 3, 50),
                              (props.barrel(), SITES[0][0] + 8, SITES[0][1] - 3, 0),
                              (props.crate(), SITES[1][0] + 8.5, SITES[1][1] - 2, 20),
                              (props.cart("Diamond"), SITES[1][0] - 9, SITES[1][1] - 2, -40)):
        s.add(thing, x, y, turn=turn, size=1.4)
    return s

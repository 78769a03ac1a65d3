"""The land as a map on a table: twenty chapters from the green valley through desert and red rocks to the cliffs.

Its way runs along x, and so does the view: the way climbs the picture, water on its right, a wall of rock on its left.
"""
from math import cos, hypot, sin

import mine
import nature
from buildings import BUILDINGS, building
from shapes import Shape, chance, polygon, spread
from terrain import LOW, Ground

CHAPTERS, STEP = 20, 25
BORDERS = ((0, "green"), (185, "desert"), (320, "rocks"), (430, "cliffs"))    # x from which a look begins
BLEND = 30
MEADOW = -110    # where the meadow across the water goes over into plain land
SMALL = 0.55    # size of mines and trees on the map
HOUSE = 0.69
FACING = -90    # turns what faces the camera of a camp towards that of the map
NEAR, FAR = -160, 740    # where the journey's land begins and ends
START, END, SIDE = -192, 852, 410    # and the wilds round it, which wide windows and tall phones see until the haze


def banners():
    return [(STEP * i, round(13 * sin(i * 1.75) + 2 + 4 * cos(i * 0.6), 1)) for i in range(CHAPTERS)]


def looks_at(x, _):
    """How much of each look there is at a place."""
    shares, left = {}, 1.0
    for start, look in reversed(BORDERS):
        here = left * min(1.0, max(0.0, (x - start) / BLEND + 0.5)) if start else left
        if here > 0:
            shares[look] = here
        left -= here
    return shares


def main_look(x):
    return max(looks_at(x, 0).items(), key=lambda pair: pair[1])[0]


def land():
    places = banners()
    shore = [(x, -38 + 5 * sin(x * 0.045) + 3 * sin(x * 0.13)) for x in range(START + 2, END, 10)]
    ground = Ground([], [(x, y, 4.2) for x, y in places], shore, START, END, SIDE)
    s = Shape().add(ground.shape()).add(ground.water(2.6, MEADOW)).add(plain())
    taken = [(x, y, 7) for x, y in places]
    taken += [((a + c) / 2, (b + d) / 2, 6) for (a, b), (c, d) in zip(places, places[1:])]

    def free(x, y, radius):
        return y > ground.shore_at(x) + radius and all(hypot(x - a, y - b) > r + radius for a, b, r in taken)
    for i in range(36):    # bare rocks between the ways
        x, y = spread(-130, 720, i, 7), spread(-28, 44, i, 8)
        if free(x, y, 4):
            s.add(nature.crag(i, spread(2, 3.6, i, 1), spread(2.5, 6, i, 2), "rockDark"), x, y)
            s.add(nature.stone(i, 1.4), x + 3, y - 2)
            taken.append((x, y, 4))
    houses = [name for name in BUILDINGS if name not in ("bonfire", "redRockBooster")]
    for i, (x, y) in enumerate(places):    # something to remember each chapter by
        side = 1 if y < 2 else -1    # where there is more room
        house, pit = (x, y + side * 15), (x + 8, y + side * 19)
        s.add(building(houses[i % len(houses)]), *house, turn=FACING, size=HOUSE)
        s.add(mine.rock(i), *pit, turn=FACING, size=SMALL * 1.2)
        taken += [(*house, 5.5), (*pit, 5)]
    for i in range(82):
        x, y = NEAR + 5 + (FAR - NEAR - 10) * (i + 0.5) / 82, spread(48, 72, i)
        s.add(nature.crag(i, spread(6, 10, i, 1), spread(9, 20, i, 2)), x, y)
        s.add(nature.crag(i + 0.5, spread(4, 6, i, 3), spread(4, 8, i, 4), "rockWarm", "rockWarm"), x + 3, y - 8)
        taken += [(x, y, 8), (x + 3, y - 8, 5)]
    for i in range(12000):
        x, y = spread(NEAR + 2, FAR - 2, i, 1), spread(-34, 165, i, 2)
        if sin(x * 0.11 + 1) * sin(y * 0.13 + 2) < (0.12 if y < 40 else -0.4) or not free(x, y, 1.7):
            continue
        tall, full, horizon = nature.PLANTS[main_look(x)]
        if y > 78:
            s.add(horizon(i, far=True), x, y, turn=i * 47, size=SMALL * 2)
            taken.append((x, y, 9))
        else:
            tree = tall(i) if chance(i, 4) < 0.8 else full(i)
            s.add(tree, x, y, turn=spread(-40, 40, i), size=SMALL * spread(0.9, 1.3, i, 5))
            taken.append((x, y, 0.6))
    return s.add(wilds())


def plain():
    """Bare land across the water, in squares small enough to be left out where nobody looks."""
    s, wide, deep = Shape(), 18, 30

    def colour(x, y):
        return "grass", "grassFar", 0.45 + 0.35 * sin(x * 0.09 + y * 0.05) * sin(y * 0.11)
    for x in range(START, END, wide):
        for y in range(-SIDE, MEADOW, deep):
            corners = [(x, y), (x + wide, y), (x + wide, y + deep), (x, y + deep)]
            s.face([colour(*p) for p in corners], *[(*p, LOW) for p in corners])
    return s


def wilds():
    """Lone trees and rocks on both sides, ever fewer."""
    s, gap = Shape(), 25
    for i in range((END - START) // gap):
        for row in range(-SIDE // gap, SIDE // gap):
            x, y = START + gap * (i + chance(i, row, 1)), gap * (row + chance(i, row, 2))
            if -95 < y < 170 and NEAR < x < FAR or abs(y + 50) < 45 or chance(i, row, 3) < abs(y) / 700:
                continue
            s.add(nature.PLANTS[main_look(x)][2](i + row, far=True), x, y, LOW if y < 0 else 0, turn=(i + row) * 47,
                  size=SMALL * spread(1.6, 2.4, i, row, 4))
    return s


def marker():
    """Stands at every chapter that has been reached."""
    s = Shape().slab("stoneDark", polygon(0, 0, 2.6, 8), 0, 0.4, bevel=0.1, top="stone")
    return s.drum("copper", 0, 0, 1.5, 0.4, 0.7, sides=8, bevel=0.12)


def flag():
    """Shows the present chapter from far away."""
    s = Shape().beam("woodDark", (0, 0, 0.6), (0, 0, 11), 0.5)
    s.horn("bone", (0, 0, 10.6), (0.8, 0, 11.6), (-0.6, 0, 12.6), 0.6, bends=3)
    cloth = Shape()
    for k in range(3):
        x, bend = 0.2 + 2.1 * k, 0.5 * sin(k * 1.7)
        after = 0.5 * sin((k + 1) * 1.7)
        cloth.face("hide" if k % 2 else "hideLight", (x, bend, 5.4), (x + 2.1, after, 5.4 + 0.3 * (k == 2)),
                   (x + 2.1, after, 10), (x, bend, 10))
    return s.add(cloth, turn=FACING)


def dash():
    """A step of the ways between the chapters, which the game lays one by one."""
    s = Shape()
    s.face("bone", (-0.7, -0.6, 0), (0.7, -0.5, 0), (0.7, 0.58, 0), (-0.7, 0.52, 0))
    return s

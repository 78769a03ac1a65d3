"""For the test scenes: a tree whose corners make a good cloud of points, and a turntable."""
from math import cos, pi, sin, sqrt

import nature
from buildings import emblem
from shapes import Shape, chance, polygon, spread

LEAVES = 3900    # three corners each: just under what the cloud takes
CROWN = ((0, 0, 10.5, 4.4, 3.6), (-3.2, -0.8, 8.4, 3.0, 2.3), (3.3, 0.4, 8.9, 3.1, 2.5), (0.6, -2.4, 7.6, 2.7, 2.0),
         (-0.6, 2.6, 8.0, 2.9, 2.2), (0.4, 0.2, 13.6, 2.7, 2.3))    # x, y, z, across, up
TINTS = ("#2F7F6A", "#4FA35C", "#A9BE45", "#F0B040", "#F58A32")


def leaves():
    """Small triangles over the skins of a few eggs: none lies inside another."""
    s, weights = Shape(), [a * (a + b) for *_, a, b in CROWN]
    for i in range(LEAVES * 3):
        if len(s.faces) == LEAVES:
            break
        pick, k = chance(i, 1) * sum(weights), 0
        while pick > weights[k]:
            pick, k = pick - weights[k], k + 1
        x, y, z, wide, high = CROWN[k]
        up, a = 1 - 1.85 * chance(i, 2), 2 * pi * chance(i, 3)
        flat, grow = sqrt(max(0, 1 - up * up)), spread(0.9, 1.06, i, 4)
        p = (x + wide * grow * flat * cos(a), y + wide * grow * flat * sin(a), z + high * grow * up)
        if any(((p[0] - u) / (w * 0.92)) ** 2 + ((p[1] - v) / (w * 0.92)) ** 2 + ((p[2] - q) / (h * 0.92)) ** 2 < 1
               for j, (u, v, q, w, h) in enumerate(CROWN) if j != k):
            continue
        size, turn = spread(0.24, 0.44, i, 5), 2 * pi * chance(i, 6)
        right, over = (-sin(a), cos(a), 0), (-up * cos(a), -up * sin(a), flat)
        corners = [tuple(p[n] + size * (cos(turn + t) * right[n] + sin(turn + t) * over[n]) for n in range(3))
                   for t in (0, 2.1, 4.2)]
        light = min(0.999, max(0, (p[2] - 5) / 11 + spread(-0.16, 0.16, i, 7))) * (len(TINTS) - 1)
        s.face([(TINTS[int(light)], TINTS[int(light) + 1], light % 1)] * 3, *corners)
    return s


def bark():
    s = Shape().beam("trunk", (0, 0, 0), (0.2, 0, 5.2), 1.5, 1.0, ends=False)
    for i in range(6):
        a = pi * i / 3 + 0.3
        s.beam("trunk", (1.5 * cos(a), 1.5 * sin(a), 0), (0.25 * cos(a), 0.25 * sin(a), 1.5), 0.5, 0.6, ends=False)
    for x, y, z, *_ in CROWN:
        s.beam("trunk", (0.2, 0, 4.6), (x * 0.7, y * 0.7, z), 0.62, 0.2, ends=False)
    return s


def floor():
    """Round, dark and soft, for a hundred units."""
    s, rings = Shape(), (0, 14, 30, 52, 80, 125)

    def corner(ring, k):
        a = 2 * pi * (k + 0.5 * (ring % 2)) / 28
        return rings[ring] * cos(a), rings[ring] * sin(a), 0.0
    for ring in range(len(rings) - 1):
        for k in range(28):
            here, there = (corner(ring, k), corner(ring, k + 1)), (corner(ring + 1, k), corner(ring + 1, k + 1))
            for points in ((here[0], *there), (here[0], there[1], here[1])):
                if len(set(points)) == 3:
                    s.face([("grassFar", "worn", 0.25 + 0.25 * sin(x * 0.09) * sin(y * 0.11)) for x, y, _ in points],
                           *points)
    for i in range(150):
        x, y = spread(-72, 72, i, 1), spread(-72, 72, i, 2)
        s.add(nature.tuft(i) if i % 4 else nature.stone(i, spread(0.4, 1.1, i, 3)), x, y)
    return s


def turntable():
    s = Shape().drum("stoneDark", 0, 0, 12.5, -0.9, -0.3, sides=20, bevel=0.2, top="stone")
    s.drum("copperDark", 0, 0, 11.2, -0.3, -0.02, sides=20, top="copper")
    s.drum("wood", 0, 0, 10.4, -0.02, 0.0, sides=20, top="woodLight")
    for i in range(10):
        a = pi * i / 5
        s.block("ember", 11.8 * cos(a), 11.8 * sin(a), 0.8, 0.8, -0.35, -0.12)
    return s.add(emblem(1.0), 0, -12.2, 0.4)

"""Things that are light rather than matter: the selection ring, arrows on the ground and the ore orb."""
from math import cos, pi, sin

from shapes import Shape


def ring():
    """Radius 1, flat on the ground; the scene scales it to the thing it goes round."""
    s, sides = Shape(), 32
    for i in range(sides):
        a, b = 2 * pi * i / sides, 2 * pi * (i + 1) / sides
        s.face("glow", *[(r * cos(t), r * sin(t), 0.02) for r, t in ((0.9, a), (1.0, a), (1.0, b), (0.9, b))])
    for k in range(4):    # fangs that point inwards
        a = pi * (k / 2 + 0.25)
        s.face("glow", *[(r * cos(t), r * sin(t), 0.02) for r, t in ((0.9, a - 0.14), (0.9, a + 0.14), (0.68, a))])
    return s


def arrow():
    """Flat on the ground, pointing away from the camera."""
    s = Shape()
    for side in (-1, 1):
        s.face("glow", *[(side * x, y, 0.04) for x, y in ((0, 0.9), (0, 0.1), (0.9, -0.8), (0.9, 0.0))][::side])
    return s


def orb():
    """A ball of radius 0.8 round its own middle; the game grows it to three times that."""
    s, rows, sides = Shape(), 6, 10

    def point(row, k):
        up, round_ = pi * row / rows, 2 * pi * k / sides
        return 0.8 * sin(up) * cos(round_), 0.8 * sin(up) * sin(round_), -0.8 * cos(up)
    for row in range(rows):
        for k in range(sides):
            corners = [point(row, k), point(row, k + 1), point(row + 1, k + 1), point(row + 1, k)]
            if row in (0, rows - 1):
                corners.pop(1 if row == 0 else 2)
            s.face("rune", *corners, shade=0.22 + 0.12 * row - 0.05 * ((row + k) % 2))
    return s

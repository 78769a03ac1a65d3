"""Where porters put down their ore: everybody has a place of his own in one of the rows round the storage's front."""
from math import atan2, cos, hypot, pi, sin

APART = 2.6               # units between neighbours, and between rows: an orc with his load is about as wide
FIRST = 12                # radius of the first row
WIDEST = 0.36 * pi        # how far rows reach to either side
FARTHER = 5               # units along a row that are worth as much as standing one row closer


def unloading(area):
    """Mine id -> (x, z). Early mines choose first, each the place that lies on its way."""
    x, z = next(b["at"] for b in area["buildings"] if b["type"] == "Storage")
    free = []
    for row in range(1 + len(area["mines"]) // 8):
        step = APART / (FIRST + row * APART)
        count = int(WIDEST / step)
        free += [(row, i * step) for i in range(-count, count + 1)]
    places = {}
    for mine in area["mines"]:
        bends = mine["way"] + area["roads"].get(mine.get("road"), [])
        from_x, from_z = [b for b in bends if hypot(b[0] - x, b[1] - z) > FIRST + 4][-1]
        comes = atan2(from_x - x, z - from_z)
        row, turn = place = min(free, key=lambda p: FARTHER * p[0] + FIRST * abs(p[1] - comes))
        free.remove(place)
        radius = FIRST + row * APART
        places[mine["id"]] = round(x + radius * sin(turn), 2), round(z - radius * cos(turn), 2)
    return places

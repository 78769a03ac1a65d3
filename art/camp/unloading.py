"""Where porters put down their ore: every mine has a place of its own along the storage's front."""

PLACES = (5, 1, 3, 0, 4, 2)    # a half of the front, from its middle: early mines unload far from one another
STEP, ROW = 0.65, 1.7              # units between places, and between rows of them


def unloading(area):
    """Mine id -> (x, z). Porters stay on the side from which they come."""
    x, z = area["storagePoint"]
    places, taken = {}, {-1: 0, 1: 0}
    for mine in area["mines"]:
        bends = mine["way"] + area["roads"].get(mine.get("road"), [])
        side = -1 if bends[-1][0] < x else 1
        row, place = divmod(taken[side], len(PLACES))
        taken[side] += 1
        places[mine["id"]] = (round(x + side * (0.6 + STEP * PLACES[place]), 2), round(z - ROW * row, 2))
    return places

"""A mine: a rock that always stands there, and on it either the unbuilt or the built form.

The entrance faces the camera at turn 0. Keep turns between -40 and 40 degrees, so that it can be seen.
MINER is where the miner stands looking at VEIN, LOAD where the porter's way begins; all in the mine's own axes.
"""
from props import crate, heap, planks, rails
from shapes import Shape, chance, polygon, spread

MINER, VEIN, LOAD = (2.7, -5.5), (5.0, -4.0), (0, -8)


def rock(seed=0):
    s = Shape()
    s.slab(
        "rock",
        polygon(0, 2.4, 5.2, 7, seed),
        0,
        spread(5.8, 7.4, seed, 2),
        taper=spread(0.66, 0.8, seed, 3),
        bevel=0.9,
        top="rockTop",
        shift=(spread(-0.8, 0.8, seed, 4), 0.5),
    )
    side = 1 if chance(seed, 5) < 0.5 else -1
    s.slab(
        "rockDark",
        polygon(side * 3.2, 5.6, 4.4, 6, seed + 3),
        0,
        spread(6.5, 9.5, seed, 6),
        taper=0.76,
        bevel=0.9,
        top="rock" if chance(seed, 7) < 0.5 else "rockTop",
        shift=(side * 0.5, 0.3),
    )
    s.slab(
        "rockDark",
        polygon(-4.6, 1.0, 3.3, 6, seed + 1),
        0,
        spread(3.4, 4.4, seed),
        taper=0.74,
        bevel=0.6,
        top="rockWarm",
    )
    s.slab(
        "rockDark",
        polygon(4.8, 1.2, 3.2, 6, seed + 2),
        0,
        spread(2.8, 5.0, seed, 1),
        taper=0.76,
        bevel=0.6,
        top="rockWarm",
    )
    return s


def vein(ores, seed=0):
    """The lump the miner works at: crystals in the colours of the ores, large enough to read at arm's length."""
    s = Shape().boulder("rockDark", 0, 0.3, 1.7, 1.3, seed, sides=6)
    for i, (x, y, height, lean) in enumerate(((0, 0.1, 3.3, 0.2), (-0.95, -0.25, 2.2, -0.7), (0.95, -0.2, 2.5, 0.8))):
        s.crystal(ores[i % len(ores)], x, y, 0.68, height, (lean, -0.2), seed + i)
    return s


def built(ores, seed=0):
    """Plate and heap show the ore that is dug most, which stands first."""
    s, ore = Shape(), ores[0]
    front = -3.9
    s.face("dark", (-2.2, front + 0.5, 0), (2.2, front + 0.5, 0), (1.9, front + 0.5, 4.3), (-1.9, front + 0.5, 4.3))
    for side in (-1, 1):
        s.beam("wood", (side * 2.5, front, 0), (side * 2.15, front, 4.5), 1.0, 0.85)
        s.block("copper", side * 2.45, front, 1.3, 1.3, 0, 0.8, bevel=0.15)
        s.horn(
            "bone", (side * 3.0, front - 0.2, 4.5), (side * 5.3, front - 0.3, 4.2), (side * 4.7, front + 0.4, 5.9), 0.9
        )
    s.beam("woodLight", (-3.4, front - 0.1, 4.55), (3.4, front - 0.1, 4.75), 1.05)
    s.roof("wood", 0, front + 1.4, 5.6, 3.2, 4.9, 5.6, rows=1, edge="woodDark")
    s.block(ore, 0, front - 0.7, 1.3, 0.3, 4.1, 5.3, bevel=0.2)  # plate in the ore's colour
    s.add(rails(6.2), y=front + 0.4)
    s.add(heap(ore, seed, 2.2, 2.0), -5.2, -4.3)
    s.add(vein(ores, seed), *VEIN)
    return s.warped(0.1, seed=seed)


def unbuilt(ores, seed=0):
    """Staked out, nothing dug yet: a walled-up mouth, crystals that promise the ore, timber waiting."""
    s = Shape()
    for i, (x, radius, height) in enumerate(((-1.5, 1.5, 2.2), (1.3, 1.7, 2.6), (0, 1.3, 3.5))):
        s.boulder("rockWarm", x, -2.6 + 0.4 * (i == 2), radius, height, seed + i, sides=6)
    s.crystal(ores[0], 0.1, -4.0, 0.5, 1.7, (0.2, -0.3), seed)
    s.crystal(ores[-1], 0.9, -4.2, 0.35, 1.1, (0.4, -0.3), seed + 1)
    stakes = [(-4.4, -3.6), (-3.6, -7.0), (3.6, -7.0), (4.4, -3.6)]
    for x, y in stakes:
        s.beam("woodLight", (x, y, 0), (x + 0.1, y, 1.7), 0.4, 0.25)
    for a, b in zip(stakes, stakes[1:]):
        s.beam("bone", (*a, 1.3), (*b, 1.3), 0.16, ends=False)
    s.add(planks(seed), -1.2, -5.6, turn=14)
    s.add(crate(seed), 2.2, -5.5, turn=-12)
    return s.warped(0.08, seed=seed)

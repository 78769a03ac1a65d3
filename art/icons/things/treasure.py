"""Chests, and gems by the handful, the sack and the cart."""
import math

from emblems import tusks
from shapes import arc, bend, box, disc, lathe, plate, pose, ring, rod, taper, tube


def chest(rng, wood, band, rank):
    """Rank 0 is a plain box; 1 has a round lid and fittings; 2 wears horns and stones."""
    width, depth = 1.75, 1.1
    with pose(turn=(0, 0, 24)):
        box(wood, width, depth, 0.85, at=(0, 0, -0.42), bevel=0.05)
        if rank == 0:
            box(wood, width + 0.1, depth + 0.1, 0.34, taper=0.93, at=(0, 0, 0.22), bevel=0.05)
        else:
            lid = [(y, z) for y, _, z in arc(depth / 2 + 0.04, 0, 180, 10)]
            plate(wood, lid, width + 0.08, turn=(0, 0, 90), at=(0, 0, 0.04), bevel=0.03)
        places = ((-0.62, 0.62), (-0.72, 0, 0.72), (-0.76, -0.26, 0.26, 0.76))[rank]
        for x in places:
            box(band, 0.17, depth + 0.1, 0.88, at=(x, 0, -0.42), bevel=0.02)
            if rank == 0:
                box(band, 0.17, depth + 0.18, 0.38, taper=0.95, at=(x, 0, 0.22), bevel=0.02)
            else:
                hoop = [(y * 1.09, z * 1.09) for y, z in lid]
                plate(band, hoop, 0.18, turn=(0, 0, 90), at=(x, 0, 0.04), bevel=0.02)
        box(band, width + 0.12, depth + 0.12, 0.13, at=(0, 0, 0.02), bevel=0.02)
        plate("brass" if rank < 2 else "red", disc(0.22 + 0.05 * rank, 6 if rank < 2 else 8), 0.14,
              at=(0, -depth / 2 - 0.08, -0.06), bevel=0.03)
        if rank < 2:
            box("ink", 0.07, 0.2, 0.15, at=(0, -depth / 2 - 0.08, -0.08), bevel=0)
        else:
            tusks(at=(0, -depth / 2 - 0.18, -0.06), size=0.44)
            for side in (-1, 1):
                path = bend([(side * 0.86, 0, 0.1), (side * 1.2, 0, 0.16), (side * 1.34, 0, 0.5),
                             (side * 1.14, 0, 0.95)])
                tube("bone", path, taper(0.19, 0.02, path))
            for x in (-0.5, 0.5):
                _gem("verdigris", at=(x, -depth / 2 - 0.08, -0.42), turn=(90, 0, 0), size=0.2)


def _gem(paint, **options):
    """A cut stone on its point."""
    lathe(paint, [(0, -0.85), (0.95, 0.12), (0.95, 0.22), (0.58, 0.55), (0, 0.57)], sides=8, smooth=False,
          **options)


def _pile(rng, paint, count, width, at, size=0.3):
    """Gems in a heap, the large ones in front."""
    for i in range(count):
        a, reach = 2.4 * i, math.sqrt((i + 0.5) / count)
        place = (at[0] + width * reach * math.cos(a), at[1] + 0.6 * width * reach * math.sin(a),
                 at[2] + 0.62 * width * (1 - reach))
        _gem(paint, at=place, size=size * rng.uniform(0.85, 1.15),
             turn=(rng.uniform(-50, 30), rng.uniform(-40, 40), rng.uniform(0, 45)))


def few_gems(rng, gem):
    for at, size, lean in (((-0.5, 0, -0.1), 0.62, -14), ((0.5, -0.1, -0.25), 0.52, 16),
                           ((0.02, -0.6, -0.55), 0.4, 4)):
        _gem(gem, at=at, size=size, turn=(8, lean, 10))


def gem_pouch(rng, gem, leather):
    lathe(leather, [(0.5, -0.95), (0.86, -0.7), (0.95, -0.25), (0.72, 0.12), (0.8, 0.32), (0.7, 0.34)],
          sides=12, smooth=False, bevel=0.04)
    ring("rope", 0.74, 0.07, at=(0, 0, 0.1), turn=(90, 0, 0))
    _pile(rng, gem, 7, 0.5, (0, 0, 0.42), 0.34)
    _gem(gem, at=(0.85, -0.75, -0.72), size=0.3, turn=(20, 30, 0))


def gem_bowl(rng, gem, metal):
    lathe(metal, [(0.45, -0.95), (0.5, -0.82), (0.25, -0.68), (0.7, -0.4), (1.08, 0.08), (1.0, 0.12),
                  (0.7, -0.1)],
          sides=24)
    _pile(rng, gem, 14, 0.78, (0, 0, 0.12), 0.34)


def gem_crate(rng, gem, wood):
    with pose(turn=(0, 0, 22)):
        box("dark_wood", 1.7, 1.15, 0.95, at=(0, 0, -0.5))
        for z in (-0.8, -0.5, -0.2):
            box(wood, 1.8, 1.25, 0.25, at=(0, 0, z), bevel=0.03)
        for x in (-0.88, 0.88):
            for y in (-0.6, 0.6):
                box("copper", 0.2, 0.2, 1.0, at=(x, y, -0.5), bevel=0.03)
    _pile(rng, gem, 18, 0.76, (0, 0, 0.1), 0.33)


def gem_chest(rng, gem, wood, band):
    """Too full to be closed."""
    with pose(turn=(0, 0, 20)):
        box(wood, 1.8, 1.05, 0.85, at=(0, 0, -0.55), bevel=0.04)
        with pose(at=(0, 0.52, -0.08), turn=(-62, 0, 0)):
            lid = [(y, z) for y, _, z in arc(0.56, 0, 180, 10)]
            plate(wood, lid, 1.86, turn=(0, 0, 90), at=(0, -0.5, 0), bevel=0.03)
            for x in (-0.74, 0.74):
                plate(band, [(y * 1.09, z * 1.09) for y, z in lid], 0.2, turn=(0, 0, 90), at=(x, -0.5, 0),
                      bevel=0.02)
        for x in (-0.74, 0.74):
            box(band, 0.2, 1.15, 0.9, at=(x, 0, -0.55), bevel=0.02)
        box(band, 1.9, 1.15, 0.12, at=(0, 0, -0.14), bevel=0.02)
        plate("brass", disc(0.2, 8), 0.14, at=(0, -0.6, -0.3), bevel=0.03)
    _pile(rng, gem, 20, 0.78, (-0.02, -0.1, 0.02), 0.34)
    for x, z in ((-0.95, -0.85), (0.62, -0.95)):
        _gem(gem, at=(x, -0.85, z), size=0.24, turn=(10, 30, 0))


def gem_cart(rng, gem, wood, wheel):
    """A mine cart with nothing else in it."""
    with pose(turn=(0, 0, 22)):
        box(wood, 1.75, 1.05, 0.8, taper=1.16, at=(0, 0, -0.35), bevel=0.05)
        box(wheel, 2.1, 1.3, 0.13, at=(0, 0, 0.06), bevel=0.03)
        for x in (-0.55, 0.55):
            box(wheel, 0.16, 1.2, 0.8, taper=1.14, at=(x, 0, -0.35), bevel=0.02)
            for y in (-0.56, 0.56):
                rod(wheel, 0.32, 0.16, at=(x, y, -0.82), turn=(90, 0, 0), sides=20, bevel=0.03)
                rod("copper", 0.13, 0.24, at=(x, y, -0.82), turn=(90, 0, 0))
    _pile(rng, gem, 24, 0.9, (0, 0, 0.16), 0.36)
    _gem(gem, at=(-1.05, -0.7, -0.75), size=0.26, turn=(10, 30, 0))

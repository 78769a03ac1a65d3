"""How much open sky a corner sees, by casting rays: 1 in the open, small in a corner. It dims ambient light only."""
from dataclasses import dataclass
from math import cos, pi, sin, sqrt

from mathutils import Vector
from mathutils.bvhtree import BVHTree

from .glb import normal_of


@dataclass
class Sky:
    reach: float        # units; what lies further away hides nothing
    rays: int
    darkest: float
    strength: float     # how much a near neighbour counts
    contrast: float = 1.0
    inset: float = 0.25     # share of the way to the facet's middle: corners often stick in a neighbour
    furthest: float = 0.4   # units that the inset may be at most
    lift: float = 0.04      # units over the facet


def bake(facets, sky, floor=False, neighbours=()):
    """One value a corner. `floor` adds ground below a thing that is baked alone; `neighbours` are facets that only
    throw shade."""
    points, polygons = [], []
    for corners in (*facets, *neighbours):
        polygons.append(range(len(points), len(points) + len(corners)))
        points += corners
    if floor:
        polygons.append(range(len(points), len(points) + 4))
        points += [(-60, -60, -0.02), (60, -60, -0.02), (60, 60, -0.02), (-60, 60, -0.02)]
    tree = BVHTree.FromPolygons(points, polygons)
    dome = []
    for i in range(sky.rays):    # cosine-weighted, so that a plain average is right
        r, turn = sqrt((i + 0.5) / sky.rays), i * pi * (3 - sqrt(5))
        dome.append((r * cos(turn), r * sin(turn), sqrt(1 - r * r)))
    result = []
    for corners in facets:
        corners = [Vector(corner) for corner in corners]
        middle, normal = sum(corners, Vector()) / len(corners), normal_of(corners)
        side = normal.orthogonal().normalized()
        other = normal.cross(side)
        directions = [side * x + other * y + normal * z for x, y, z in dome]
        values = []
        for corner in corners:
            inward = middle - corner
            start = corner + inward * min(sky.inset, sky.furthest / (inward.length + 1e-6)) + normal * sky.lift
            hidden = 0.0
            for direction in directions:
                distance = tree.ray_cast(start, direction, sky.reach)[3]
                if distance is not None:
                    hidden += 1 - (distance / sky.reach) ** 1.5
            open_sky = max(0.0, 1 - sky.strength * hidden / sky.rays)
            values.append(sky.darkest + (1 - sky.darkest) * open_sky ** sky.contrast)
        result.append(values)
    return result

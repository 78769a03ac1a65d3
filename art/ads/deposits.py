"""Ore that bursts. A deposit is nothing but shards, each closed on all sides and round its own middle; beneath them
lies a scar that stays. All are white: the scene gives them the colour of their ore."""
from math import cos, pi, sin

from common.glb import Glb, Mesh

from model import in_file, mesh_of, shaded
from shapes import Shape, polygon, spread


def lump(radius=0.8, seed=0, sides=6, height=0.8):
    """A piece of ore, round its middle."""
    rings = []
    for level, (grow, up) in enumerate(((0.62, -1.0), (1.0, -0.2), (0.6, 1.0))):
        rings.append([(radius * grow * spread(0.85, 1.15, seed, i, level) * cos(a),
                       radius * grow * spread(0.85, 1.15, seed, i, level) * sin(a),
                       radius * height * up * spread(0.9, 1.1, seed, i))
                      for i, a in enumerate(2 * pi * (k + level * 0.5) / sides for k in range(sides))])
    s = Shape()
    s.face("#FFFFFF", *reversed(rings[0]), shade=0.7)
    for level, (a, b) in enumerate(zip(rings, rings[1:])):
        for i in range(sides):
            j = (i + 1) % sides
            tint = 0.78 + 0.1 * level + spread(-0.07, 0.07, seed, i, level)
            s.face("#FFFFFF", a[i], a[j], b[i], shade=tint)
            s.face("#FFFFFF", a[j], b[j], b[i], shade=tint - 0.05)
    s.face("#FFFFFF", *rings[-1])
    return s


def splinter(radius, height, seed=0, lean=(0, 0), sides=5):
    """A crystal with a slanted tip, round its middle."""
    def ring(grow, z, uneven=0.0):
        return [(x * grow + lean[0] * z, y * grow + lean[1] * z, height * (z - 0.5) + spread(-uneven, uneven, seed, i))
                for i, (x, y) in enumerate(polygon(0, 0, radius, sides, seed))]
    foot, waist, tip = ring(0.7, 0), ring(1, 0.62, height * 0.07), (lean[0], lean[1], height * 0.5)
    s = Shape()
    s.face("#FFFFFF", *reversed(foot), shade=0.6)
    for i in range(sides):
        j = (i + 1) % sides
        s.face("#FFFFFF", foot[i], foot[j], waist[j], waist[i], shade=spread(0.66, 0.84, seed, i))
        s.face("#FFFFFF", waist[i], waist[j], tip, shade=spread(0.88, 1.0, seed, i))
    return s


def ring_of(count, radius, seed):
    for i in range(count):
        a = 2 * pi * (i + 0.25) / count + spread(-0.15, 0.15, seed, i)
        yield i, cos(a), sin(a), radius * spread(0.9, 1.1, seed, i, 1)


def copper():
    """A cairn of round lumps."""
    for i, x, y, r in ring_of(6, 2.0, 1):
        yield lump(spread(1.1, 1.35, i), i), (x * r, y * r, 0.75)
    for i, x, y, r in ring_of(4, 1.05, 2):
        yield lump(spread(1.15, 1.4, i, 2), i + 7), (x * r, y * r, 1.95)
    for i, x, y, r in ring_of(2, 0.55, 3):
        yield lump(1.2, i + 13), (x * r, y * r, 3.15)


def diamond():
    """Crystals that lean away from each other."""
    yield splinter(1.05, 5.6, 1, (0.2, -0.1)), (0, 0.1, 2.7)
    for i, x, y, r in ring_of(5, 1.25, 4):
        height = spread(3.4, 4.4, i, 4)
        yield splinter(0.85, height, i + 2, (x * 1.1, y * 1.1)), (x * r, y * r, height * 0.48)
    for i, x, y, r in ring_of(6, 2.2, 5):
        height = spread(1.7, 2.5, i, 5)
        yield splinter(0.68, height, i + 9, (x * 0.9, y * 0.9)), (x * r, y * r, height * 0.46)


def green():
    """Blunt columns: nothing cuts them."""
    for i, x, y, r in ring_of(7, 1.75, 6):
        yield lump(1.15, i + 20, 6, spread(1.0, 1.9, i, 6)), (x * r, y * r, 1.2)
    yield lump(1.5, 30, 6, 1.6), (0, 0.1, 2.2)


KINDS = {"copper": copper, "diamond": diamond, "green": green}


def scar():
    s = Shape().slab("pathRim", polygon(0, 0, 3.5, 11, 3), -0.1, 0.12, taper=0.9, top="bank")
    for i, x, y, r in ring_of(5, 3.1, 8):
        s.boulder("rockDark", x * r, y * r, spread(0.4, 0.75, i), spread(0.4, 0.8, i, 1), i, sides=5, top="rockWarm")
    return s


def shard_places(kind):
    return [(f"shard{i}", place) for i, (_, place) in enumerate(KINDS[kind](), 1)]


def ore_mesh(corners_and_paint, pivot=(0, 0, 0)):
    mesh = Mesh()
    for corners, paint in corners_and_paint:
        mesh.facet("ore", [in_file([a - b for a, b in zip(corner, pivot)]) for corner in corners], paint)
    return mesh


def write_deposit(path, kind):
    shards, whole, owner = list(KINDS[kind]()), Shape(), []
    for number, (shape, place) in enumerate(shards):
        whole.add(shape, *place)
        owner += [number] * len(shape.faces)
    facets = [[] for _ in shards]
    for number, (_, corners, paint) in zip(owner, shaded(whole, "green")):    # shaded as they lie together
        facets[number].append((corners, [(r, g, b, 0.35 + 0.65 * sky) for r, g, b, sky in paint]))
    file, total = Glb(), 0
    for number, (_, place) in enumerate(shards):
        mesh = ore_mesh(facets[number], place)
        total += mesh.triangles()
        file.node(f"shard{number + 1}", at=in_file(place), mesh=file.mesh(f"shard{number + 1}", mesh))
    file.node("scar", mesh=file.mesh("scar", mesh_of(scar(), "green")))
    file.write(path)
    return total


def write_pieces(path):
    """What lies in the machine's bin."""
    file = Glb()
    for i in (1, 2, 3):
        mesh = ore_mesh([(corners, paint) for _, corners, paint in shaded(lump(0.78, i * 3.1), "green", False)])
        file.node(f"piece{i}", mesh=file.mesh(f"piece{i}", mesh))
    file.write(path)

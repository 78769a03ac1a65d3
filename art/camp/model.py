"""Shapes to meshes: colours of the look, baked occlusion, the file's axes."""
from common.colours import SHINING, linear
from common.glb import Mesh
from common.occlusion import Sky, bake

from looks import LOOKS

SKY = Sky(reach=7.0, rays=20, darkest=0.22, strength=1.2)


def in_file(place):
    """From drawing space (x right, y away from the camera, z up) to the file's axes. The game mirrors z on import."""
    return place[0], place[2], -place[1]


def shaded(shape, look, floor=True, neighbours=None):
    """(material, corners, colours with occlusion) of every facet. Parts that stand alone are baked over a floor.

    `look` is a name, or a function of a place that tells how much of each look there is.
    """
    palettes = {look: {name: linear(colour) for name, colour in LOOKS[look].items()} for look in LOOKS}
    looks_at = look if callable(look) else lambda x, y: {look: 1.0}

    def paint_of(colour, corner):
        shares = looks_at(corner[0], corner[1])
        if colour[0] == "#":
            return linear(colour)
        return [sum(palettes[look][colour][k] * share for look, share in shares.items()) for k in range(3)]
    shades = bake([corners for corners, *_ in shape.faces], SKY, floor,
                  [corners for corners, *_ in neighbours.faces] if neighbours else ())
    level = _even_ground(shape, shades)
    for number, (corners, colour, brightness) in enumerate(shape.faces):
        paint = []
        for i, corner in enumerate(corners):
            if isinstance(colour, str):
                rgb = paint_of(colour, corner)
            else:
                one, other, share = colour[i]
                rgb = [a * (1 - share) + b * share for a, b in zip(paint_of(one, corner), paint_of(other, corner))]
            sky = level.get(corner, shades[number][i]) if number in level["flat"] else shades[number][i]
            paint.append((*(min(1, c * brightness) for c in rgb), sky))
        yield "shining" if colour in SHINING else "lit", corners, paint


def _even_ground(shape, shades):
    """One occlusion a point of level ground, so that its triangles can share their corners."""
    sums, flat = {}, set()
    for number, (corners, colour, _) in enumerate(shape.faces):
        if not isinstance(colour, str) and all(corner[2] == 0 for corner in corners):
            flat.add(number)
            for corner, shade in zip(corners, shades[number]):
                total, count = sums.get(corner, (0, 0))
                sums[corner] = total + shade, count + 1
    return {"flat": flat, **{corner: total / count for corner, (total, count) in sums.items()}}


def mesh_of(shape, look, floor=True, neighbours=None):
    mesh = Mesh()
    for material, corners, paint in shaded(shape, look, floor, neighbours):
        mesh.facet(material, [in_file(corner) for corner in corners], paint)
    return mesh

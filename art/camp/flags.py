"""The flags over the mines, one a colour of ore: a cloth of three stripes that follow each other in the wind."""
from math import pi, sin

from common.colours import ORES, linear
from common.glb import Glb, Mesh

from model import in_file

STRIPE, HEIGHT, SECONDS, STEPS = 1.05, 2.0, 1.6, 16


def write_flag(path, ore):
    """Flies to the right of its origin, the upper end of its pole."""
    colour, mesh, file = linear(ORES[ore]), Mesh(), Glb()
    for i, shade in enumerate((0.92, 1.12, 1.0)):
        corners = [(x, 0, z) for x, z in ((i, -1), (i + 1, -1), (i + 1, 0), (i, 0))]
        places = [(x * STRIPE, 0, z * (HEIGHT - 0.12 * x)) for x, _, z in corners]
        paint = (*(min(1, c * shade) for c in colour), 1)
        mesh.facet("lit", [in_file(place) for place in places], [paint] * 4,
                   [((max(x - 1, 0), 1.0),) for x, *_ in corners])
    root, joints, tracks = file.node("flag"), [], []
    for i in range(3):
        joints.append(file.node(f"stripe{i}", joints[-1] if joints else root, in_file((STRIPE if i else 0, 0, 0))))
        turns = []
        for step in range(STEPS + 1):
            half = (6, 15, 19)[i] * sin(2 * pi * step / STEPS - 1.3 * i) * pi / 360
            turns.append((0, sin(half), 0, (1 - sin(half) ** 2) ** 0.5))
        tracks.append((joints[-1], "rotation", turns))
    skin = file.skin(joints, [in_file((i * STRIPE, 0, 0)) for i in range(3)])
    file.node("cloth", root, mesh=file.mesh("cloth", mesh), skin=skin)
    file.clip("Wave", [SECONDS * step / STEPS for step in range(STEPS + 1)], tracks)
    file.write(path)

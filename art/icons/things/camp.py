"""Buildings and orcs as they stand on the map: the game's own models, on the icons' stand."""
from pathlib import Path

import numpy

from common.model_file import ModelFile
from shapes import ball, box, disc, lathe, plate, pose, solid, stone

MODELS = Path(__file__).resolve().parents[3] / "assets/models"


def model(name, node=None, clip=None, phase=0.0, without=(), **options):
    """Puts a model of the game on the stand, two units wide; `node` is one part of it."""
    file = ModelFile(MODELS / f"{name}.glb")
    parts = [part for part in file.parts(file.pose(clip, phase) if clip else None,
                                         node) if part[0] not in without]
    # The files count y upwards and z towards the viewer, the stand counts z upwards and y away from him.
    shapes = [(kind, points[:, (0, 2, 1)] * (1, -1, 1), triangles, colours)
              for _, kind, points, triangles, colours in parts]
    low = numpy.min([points.min(0) for _, points, _, _ in shapes], axis=0)
    high = numpy.max([points.max(0) for _, points, _, _ in shapes], axis=0)
    scale = 2 / max(high[0] - low[0], high[2] - low[2])
    with pose(**options):
        for kind, points, triangles, colours in shapes:
            body = solid("modelled_glow" if kind == "shining" else "modelled",
                         ((points - (low + high) / 2) * scale).tolist(), triangles.tolist())
            tint = body.data.attributes.new("colour", "FLOAT_VECTOR", "FACE")
            tint.data.foreach_set("vector", colours[triangles, :3].mean(1).astype("f4").ravel())


def building(rng, name, turn=0, height=1.0):
    """On the map nothing is higher than 6 units; here long houses may stand up straight."""
    with pose(size=(1, 1, height)):
        model(f"camp/green/{name}", "built", turn=(0, 0, turn))


def hired_miner(rng):
    """Very large, rather quiet, paid in advance."""
    model("orcs/minerClose", clip="Mining", phase=0.1, turn=(0, 0, 160))


def quiet_den(rng, moss, door):
    """A burrow with a thick round door: no ad gets past it."""
    for at, size in (((0, 0.4, -0.1), (1.15, 0.9, 0.95)), ((-0.75, 0.1, -0.5), (0.55, 0.5, 0.5)),
                     ((0.8, 0.1, -0.5), (0.5, 0.5, 0.45))):
        stone(moss, rng, size, points=34, at=at)
    with pose(at=(0, -0.55, -0.3), turn=(-6, 0, 0)):
        plate("rock", disc(0.72, 12), 0.22, bevel=0.05)
        plate(door, disc(0.56), 0.34, bevel=0.03)
        for x in (-0.28, 0, 0.28):
            box("dark_wood", 0.04, 0.36, 0.95 if not x else 0.8, at=(x, 0, 0), bevel=0)
        for z in (-0.28, 0.28):
            box("iron", 0.98, 0.38, 0.1, at=(0, 0, z), bevel=0.02)
        ball("brass", 0.1, at=(0.32, -0.22, 0))
    with pose(at=(0.35, 0.2, 0.85)):
        lathe("rock", [(0.2, -0.3), (0.17, 0.25), (0.24, 0.28), (0.24, 0.4)], sides=8, smooth=False)

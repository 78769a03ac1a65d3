"""Orcs that stand still for good, as parts of a building."""
import sys
from pathlib import Path

sys.path.append(str(Path(__file__).resolve().parents[1] / "characters"))

from orc.clips import CLIPS  # noqa: E402
from orc.figure import sketch_orc  # noqa: E402
from orc.palette import palette  # noqa: E402
from orc.posing import Solver  # noqa: E402
from orc.skeleton import joints  # noqa: E402

from shapes import Shape  # noqa: E402


def standing(orc, clip, phase=0.0, light=False):
    """Faces the camera, 3 units high."""
    rest, colours = joints(orc.build), palette(orc.skin, **orc.colours)
    sketch = sketch_orc(orc, rest, light)
    places = sketch.posed(Solver(orc.build, rest, CLIPS[clip].both_hands).solve(CLIPS[clip].pose_at(phase)), rest)
    s = Shape()
    for face, swatch in zip(sketch.faces, sketch.swatches):
        s.face(colours[swatch], *[tuple(places[i]) for i in face])
    return s

"""What makes each area a landscape: shore, cliffs, tents and the small signs of work. Nothing here matters to the game;
mines, buildings and ways stand in GameData/camp. Places are (x, y) with y away from the camera."""
from dataclasses import dataclass, field

from nature import RIDGE, STEPS


@dataclass
class Scenery:
    extent: tuple                 # left, right, far end of the land
    shore: list                   # its edge towards the camera, from left to right
    front: float = -110           # how far the water reaches
    cliffs: list = field(default_factory=list)      # (line, height, steps)
    crags: list = field(default_factory=list)       # (x, y, radius, height)
    tents: list = field(default_factory=list)       # (x, y, turn, colour)
    props: list = field(default_factory=list)       # (name in props.py, x, y, turn, arguments)
    footpaths: list = field(default_factory=list)   # ways that only the eye follows
    clear: list = field(default_factory=list)       # (x, y, radius) without trees


SCENERY = {
    "area3": Scenery(
        extent=(-220, 230, 455), front=-260,
        shore=[(-220, -86), (-190, -84), (-150, -80), (-118, -72), (-90, -76), (-62, -70), (-45, -73), (-28, -71), (-14, -68), (0, -69),
               (13, -65), (26, -58), (42, -55), (60, -52), (84, -58), (112, -54), (140, -62), (170, -58), (200, -64), (230, -60)],
        cliffs=[
            ([(-56, 22), (-48, 55), (-42, 86), (-24, 114), (-8, 122)], 13, STEPS),
            ([(19, 123), (34, 115), (52, 90), (57, 58), (62, 24)], 13, STEPS),
            ([(-142, -40), (-140, 0), (-143, 40), (-142, 78), (-128, 112), (-104, 132), (-78, 134)], 12, RIDGE),
            ([(90, 136), (118, 128), (144, 100), (151, 66), (150, 30), (146, -8), (142, -40)], 12, RIDGE),
            ([(-44, 150), (-46, 184), (-42, 220), (-26, 252), (4, 264)], 13, RIDGE),
            ([(14, 264), (38, 252), (54, 222), (57, 186), (54, 150)], 13, RIDGE),
        ],
        crags=[(-34, -31, 4.8, 3.4)],
        tents=[(-15.5, -29.5, 35, "hideLight"), (-6, -26.5, -10, "cloth"), (-52, -24, 30, "cloth"), (60, -22, -30, "hideLight")],
        props=[("torch", -7.5, -4, 0), ("torch", 15.5, -4, 0), ("barrel", 17, 14, 0), ("crate", -8.8, 14, -15),
               ("cart", -11.5, -56.5, -60, "Copper"), ("cart", 27, 24, 70), ("banner", -2.5, 71, 0, "hide"),
               ("banner", 11.5, 71, 0, "hide"), ("jetty", 24, -58, -14), ("torch", 62, 10, 0), ("torch", -58, -7, 0),
               ("banner", 0, 128, 0, "cloth"), ("banner", 11, 128, 0, "cloth"), ("cart", 106, -6, 30, "Diamond"),
               ("cart", -107, 17, -40, "Iridium"), ("crate", 112, 22, 20), ("barrel", -84, -10, 0)],
    ),
}

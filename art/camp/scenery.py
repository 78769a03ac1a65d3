"""What makes each area a landscape: shore, cliffs, tents, the small signs of work, and who lives there. Nothing here
matters to the game; mines, buildings and ways stand in GameData/camp. Places are (x, y) with y away from the camera."""
from dataclasses import dataclass, field

# The steps of a cliff: colour, top, share of its height, how far back, how wide.
STEPS = (
    ("rockWarm", "rockWarm", 0.30, -5.5, 4.2),
    ("rock", "rockTop", 0.62, -1.0, 5.6),
    ("rockDark", "rockTop", 1.0, 5.0, 7.2),
)

RIDGE = STEPS[1:]    # without the broken foot: for walls that are seen from further away


@dataclass
class Scenery:
    extent: tuple                 # left, right, far end of the land
    shore: list                   # its edge towards the camera, from left to right
    front: float = -110           # how far the water reaches
    riverside: tuple = (-78, 88)  # from where to where something grows along it: as far as the camera sees
    cliffs: list = field(default_factory=list)      # (line, height, steps)
    crags: list = field(default_factory=list)       # (x, y, radius, height)
    tents: list = field(default_factory=list)       # (x, y, turn, colour)
    props: list = field(default_factory=list)       # (name in props.py, x, y, turn, arguments)
    footpaths: list = field(default_factory=list)   # ways that only the eye follows
    clear: list = field(default_factory=list)       # (x, y, radius) without trees
    afloat: list = field(default_factory=list)      # (name in props.py, x, y, turn as the game has it) on the river
    drift: list = field(default_factory=list)       # (x, y) in the river where foam comes from
    # Orcs without work. Their turns are the game's: clockwise from above, 180 looks at the player.
    fireside: tuple = ("cook", "stoker", "granny")
    folk: list = field(default_factory=list)        # (orc, x, y, turn[, height of the floor])
    rounds: list = field(default_factory=list)      # (orc, x, y, turn, length): to and fro; and the look of a cart


SCENERY = {
    "area3": Scenery(
        extent=(-220, 230, 455), front=-260, riverside=(-143, 153), drift=[(-6, -77)],
        afloat=[("raft", 26.5, -66.5, -14), ("ducks", -4, -76, -10)],
        shore=[(-220, -86), (-190, -84), (-150, -80), (-118, -72), (-90, -76), (-62, -70), (-45, -73), (-28, -71),
               (-14, -68), (0, -69), (13, -65), (26, -58), (42, -55), (60, -52), (84, -58), (112, -54), (140, -62),
               (170, -58), (200, -64), (230, -60)],
        cliffs=[
            ([(-56, 22), (-48, 55), (-42, 86), (-24, 114), (-8, 122)], 13, STEPS),
            ([(19, 123), (34, 115), (52, 90), (57, 58), (62, 24)], 13, STEPS),
            ([(-142, -40), (-140, 0), (-143, 40), (-142, 78), (-128, 112), (-104, 132), (-78, 134)], 12, RIDGE),
            ([(90, 136), (118, 128), (144, 100), (151, 66), (150, 30), (146, -8), (142, -40)], 12, RIDGE),
            ([(-44, 150), (-46, 184), (-42, 220), (-26, 252), (4, 264)], 13, RIDGE),
            ([(14, 264), (38, 252), (54, 222), (57, 186), (54, 150)], 13, RIDGE),
        ],
        crags=[(-34, -31, 4.8, 3.4)],
        tents=[(-15.5, -29.5, 35, "hideLight"), (-6, -26.5, -10, "cloth"), (-52, -24, 30, "cloth"),
               (60, -22, -30, "hideLight")],
        props=[("torch", -7.5, -4, 0), ("torch", 15.5, -4, 0), ("crate", -8.8, 14, -15),
               ("cart", -11.5, -56.5, -60, "Copper"), ("cart", 27, 24, 70), ("banner", -2.5, 71, 0, "hide"),
               ("banner", 11.5, 71, 0, "hide"), ("jetty", 17, -62.5, -14), ("torch", 62, 10, 0), ("torch", -58, -7, 0),
               ("banner", 0, 128, 0, "cloth"), ("banner", 11, 128, 0, "cloth"), ("cart", 106, -6, 30, "Diamond"),
               ("cart", -107, 17, -40, "Iridium"), ("crate", 112, 22, 20), ("barrel", -84, -10, 0),
               ("skull", 113, -13, -16), ("crane", 92, -9, 10), ("logs", -75, 37, 25), ("logs", -104, 67, -30),
               ("crane", -104, 84, 0), ("skull", 42, 164, 20)],
        clear=[(112, -21, 2), (42, 164, 6), (-30, 68, 2), (77, -20, 2)],
        folk=[("cook", 16.5, -34.5, 190), ("smith", 25.5, -55.5, 200), ("pup", -12.5, -26, 150), ("granny", -49.5, -22, 130),
              ("smith", 57, -21, 230), ("stoker", -11.5, 31, 120), ("smith", 15.9, 33, 140, 0.35)],
        rounds=[("cook", -54, -47, 90, 18), ("pup", 13, -47.5, 90, 12, "green"), ("stoker", 40, -43, 90, 15)],
    ),
    "area1": Scenery(
        extent=(-110, 120, 230), front=-200, drift=[(-12, -78)],
        afloat=[("raft", 10, -75, 8), ("ducks", -22, -70, 10)],
        shore=[(-110, -70), (-60, -66), (-40, -58), (-22, -60), (-6, -66), (12, -69), (30, -62), (48, -56), (80, -60),
               (120, -64)],
        cliffs=[([(-58, 30), (-50, 62), (-34, 92), (-8, 104), (20, 106), (44, 92), (58, 64), (64, 32)], 12, STEPS)],
        tents=[(9, -30, 20, "hideLight"), (23, -32, -25, "cloth")],
        props=[("torch", -7.5, -4, 0), ("torch", 15.5, -4, 0), ("jetty", -2, -64, 6), ("cart", 36, 33, 60),
               ("fence", -26, -46, -12, 8), ("barrel", -7.2, 16.6, 0), ("banner", -5, 68, 0, "cloth"),
               ("old_oak", 30, -47, 0), ("banner", 13, 66, 0, "cloth")],
        clear=[(30, -47, 8), (35, 29, 2)],
        folk=[("pup", 5, -31, 130), ("smith", 9.5, -53, 215), ("smith", 15.9, 33, 140, 0.35), ("cook", -4.5, -60, 160)],
        rounds=[("cook", -14, -27, 90, 14)],
    ),
    "desert1": Scenery(
        extent=(-110, 120, 230), front=-200, drift=[(-12, -73)],
        afloat=[("raft", 26, -64, -10)],
        shore=[(-110, -62), (-70, -66), (-44, -64), (-26, -60), (-8, -64), (10, -62), (28, -55), (46, -53), (74, -58),
               (120, -52)],
        cliffs=[([(-60, 26), (-54, 58), (-40, 92), (-18, 112)], 11, STEPS),
                ([(26, 112), (46, 96), (60, 62), (66, 28)], 12, STEPS)],
        tents=[(-17, -30, 30, "hideLight"), (-3, -29, -12, "cloth"), (46, -30, -20, "hideLight")],
        props=[("torch", -7.5, -4, 0), ("torch", 15.5, -4, 0), ("barrel", -7.2, 16.6, 0),
               ("cart", 29, 31, 60, "DesertOre1"), ("banner", -3, 66, 0), ("banner", 13, 66, 0),
               ("crate", -14, -24, 20), ("jetty", 17, -59.5, -6), ("barrel", 28, -35, 0), ("ribs", 20, -26, 8)],
        clear=[(10, -27, 6), (17, -27, 7), (27, -25, 7)],
        fireside=("nomad", "nomad", "granny"),
        folk=[("nomad", -19.5, -49, 200), ("nomad", 11.5, -51, 240), ("pup", -14, -27.5, 140), ("smith", 15.9, 33, 140, 0.35)],
        rounds=[("nomad", 4, -41, 90, 9)],
    ),
    "rocks": Scenery(
        extent=(-110, 120, 230), front=-200,
        shore=[(-110, -72), (-72, -62), (-40, -66), (-20, -62), (0, -60), (16, -62), (34, -58), (56, -62), (86, -70),
               (120, -66)],
        cliffs=[([(-62, 20), (-56, 54), (-44, 84), (-30, 100), (-4, 104)], 15, STEPS),
                ([(22, 98), (44, 82), (58, 58), (66, 22)], 14, STEPS),
                ([(-64, -50), (-58, -22)], 9, RIDGE)],
        crags=[(50, -44, 5, 10), (56, -37, 4, 6), (-46, -44, 4, 6)],
        tents=[(11, -44, 25, "cloth"), (27, -46, -30, "hideLight")],
        props=[("torch", -7.5, -4, 0), ("torch", 15.5, -4, 0), ("crate", -13, 47, 25), ("cart", 29, 22, 50, "Gold"),
               ("banner", -8, 60, 0), ("fence", 40, -50, 14, 8), ("barrel", -7.2, 16.6, 0),
               ("stone_arch", 13, 84, -4)],
        clear=[(13, 82, 11), (-13, 47, 2)],
        fireside=("stoker", "nomad", "granny"),
        folk=[("smith", -1.5, -51, 140), ("pup", 14.5, -41, 170), ("stoker", 24, 53, 215)],
        rounds=[("nomad", 10, 66, 90, 16)],
    ),
    "cliffs": Scenery(
        extent=(-110, 120, 230), front=-200,
        shore=[(-110, -48), (-74, -56), (-46, -60), (-26, -64), (-8, -60), (14, -62), (32, -58), (50, -50), (80, -54),
               (120, -44)],
        cliffs=[([(-60, 16), (-54, 50), (-40, 82), (-14, 102), (14, 106), (42, 92), (56, 60), (64, 20)], 16, STEPS)],
        crags=[(-48, -46, 4, 5), (52, -38, 5, 8)],
        tents=[(-23, 66, 35, "cloth"), (-10, 68, -5, "hideLight")],
        props=[("torch", -7.5, -4, 0), ("torch", 15.5, -4, 0), ("fence", -14, -57, -6, 8), ("fence", 31, -54, -14, 8),
               ("rope_bridge", 17, -61.5, 0), ("banner", 11, 66, 0), ("barrel", -7.2, 16.6, 0),
               ("cart", -18, 14, -50, "Lead")],
        fireside=("climber", "climber", "granny"),
        clear=[(17, -58, 5)],
        folk=[("climber", 11, -52, 220), ("climber", -1.5, 39, 215), ("pup", -17, 66.5, 160)],
        rounds=[("climber", 4, -42, 90, 9)],
    ),
}

"""The camp's buildings. Every one faces the camera and stays under 6 units, since it rises out of the ground.

Each has one roof colour or one light, and one thing that no other has: that is what a player finds it by.
"""
from math import cos, pi, sin

from folk import standing
from props import crate, flame, gear, heap, planks
from shapes import Shape, polygon

from orc.cast import MINER  # folk.py knows the way to the orcs


def emblem(size=1.0):
    """The sign of the camp: a copper shield with two fangs."""
    s = (
        Shape()
        .drum("copperDark", 0, 0, 1.75, 0, 0.35, sides=8)
        .drum("copper", 0, 0, 1.45, 0.35, 0.6, sides=8, bevel=0.12)
    )
    for x in (-0.55, 0.55):
        s.slab("bone", [(x - 0.36, 0.75), (x, -1.35), (x + 0.36, 0.75)], 0.55, 0.95, taper=0.85)
    return Shape().add(s.upright(), size=size)


def storage():
    """The heart of the camp: a horned, copper-red roof like a war helmet, open bins of ore in front."""
    s = Shape()
    s.slab("stoneDark", polygon(0, -0.6, 11.0, 8), 0, 0.5, taper=0.97, bevel=0.2, top="stone")
    s.block("woodDark", 0, 2.6, 15.4, 6, 0.5, 3.2)
    for x in (-7.6, -2.6, 2.6, 7.6):
        s.beam("woodLight", (x, -1.1, 0.5), (x, -1.1, 3.3), 0.8, ends=False)
    s.roof("hide", 0, 2.2, 19.4, 10.4, 3.1, 5.5, hip=4.4, rows=4, edge="copper")
    s.beam("copper", (-5.6, 2.2, 5.5), (5.6, 2.2, 5.5), 0.8)
    for x in (-4.6, 4.6):  # copper bands, riveted over the hides
        s.beam("copper", (x, -3.1, 3.2), (x * 0.93, 2.2, 5.6), 0.7, ends=False)
    s.add(emblem(1.15), 0, -2.8, 3.8)
    for side in (-1, 1):
        s.beam("copper", (side * 7.4, 0.3, 3.8), (side * 9.0, 0.0, 3.7), 2.4)
        s.horn("bone", (side * 8.0, 0.1, 3.8), (side * 14.2, -0.6, 3.4), (side * 13.0, 3.4, 5.8), 2.3, bends=6)
    for x, ore in ((-5.0, "Copper"), (0, "Gold"), (5.0, "Aluminum")):
        s.block("wood", x, -4.4, 4.4, 3.2, 0.5, 1.5, taper=1.06, top="woodDark")
        s.add(heap(ore, x, 1.9, 1.4), x, -4.4, 1.2)
    return s.warped(0.14)


def refinery():
    """A squat furnace whose mouth glows; the only fire with a chimney."""
    s = Shape()
    s.slab("stoneDark", polygon(0, 0, 6.2, 8), 0, 0.4, bevel=0.15, top="stone")
    s.drum("stone", -0.8, 0.6, 4.0, 0.4, 3.6, sides=9, taper=0.78, bevel=0.3, top="stoneDark")
    s.drum("copperDark", -0.8, 0.6, 3.45, 2.3, 2.9, sides=9, taper=0.97, top="copper")
    s.drum("stoneDark", -0.8, 0.9, 1.9, 3.5, 5.5, sides=7, taper=0.8, bevel=0.25, top="ember")
    s.block("copper", -0.8, -3.0, 3.8, 1.4, 0.4, 3.0, taper=0.86, bevel=0.3)
    s.slab("ember", [(-2.0, -3.95), (0.4, -3.95), (0.4, -3.6), (-2.0, -3.6)], 0.5, 2.2, taper=0.85)
    s.slab("glow", [(-1.5, -4.05), (-0.1, -4.05), (-0.1, -3.8), (-1.5, -3.8)], 0.5, 1.5, taper=0.8)
    s.block("ironDark", -0.8, -5.0, 1.6, 2.2, 0.3, 0.7)
    s.block("glow", -0.8, -5.0, 0.8, 2.0, 0.3, 0.78)
    s.roof("woodDark", 4.4, 0.6, 4.4, 5.2, 2.3, 3.5, rows=2, edge="wood")
    for y in (-1.6, 2.4):
        s.beam("wood", (6.1, y, 0), (6.1, y, 2.4), 0.5, ends=False)
    for i in range(3):
        s.block("copper", 3.5 + 0.9 * i, -2.9, 0.75, 1.6, 0.3, 0.8, bevel=0.12)
    return s.warped(0.12)


def constructor():
    """The workshop: a blue-green roof and a great copper wheel."""
    s = Shape()
    s.slab("woodDark", polygon(0, 0, 6.6, 8), 0, 0.35, bevel=0.12, top="wood")
    s.block("plaster", 0.8, 1.6, 8, 4.6, 0.3, 3.3)
    s.face("dark", (1.4, -0.75, 0.3), (4.2, -0.75, 0.3), (4.2, -0.75, 2.7), (1.4, -0.75, 2.7))
    s.roof("cloth", 0.8, 1.4, 9.8, 6.8, 3.1, 5.3, hip=0.8, rows=3, edge="clothLight", wall="cloth")
    s.add(gear(2.2), -2.2, -2.3, 2.6)
    s.beam("wood", (-2.2, -1.9, 0.3), (-2.2, -1.9, 2.6), 0.8, ends=False)
    s.block("woodDark", 2.8, -3.5, 2.0, 1.4, 0.3, 1.0, bevel=0.1)  # anvil on its block
    s.block("iron", 2.8, -3.5, 2.4, 1.0, 1.0, 1.6, taper=1.1, bevel=0.1)
    s.add(planks(3), 5.6, -3.6, turn=70)
    return s.warped(0.12, seed=1)


def beacon():
    """Three fangs hold up a bowl of cold fire."""
    s = Shape().slab("stoneDark", polygon(0, 0, 3.6, 8), 0, 0.7, taper=0.94, bevel=0.2, top="stone")
    s.slab("stone", polygon(0, 0, 2.3, 8), 0.7, 1.3, taper=0.94, bevel=0.15)
    for a in (-pi / 2, pi / 6, 5 * pi / 6):
        s.horn(
            "bone",
            (1.7 * cos(a), 1.7 * sin(a), 1.2),
            (3.3 * cos(a), 3.3 * sin(a), 3.0),
            (1.5 * cos(a), 1.5 * sin(a), 5.2),
            0.95,
        )
    s.drum("copperDark", 0, 0, 1.1, 2.7, 3.7, sides=8, taper=1.5, top="copper")
    s.crystal("rune", 0, 0, 0.95, 2.3, seed=3, low=3.6)
    return s


def bonfire():
    s = Shape()
    for i in range(7):
        a = 2 * pi * i / 7
        s.boulder("stone", 2.1 * cos(a), 2.1 * sin(a), 0.62, 0.6, i, sides=5)
    for i in range(5):
        a = 2 * pi * i / 5
        s.beam("woodDark", (1.4 * cos(a), 1.4 * sin(a), 0.1), (0.15 * cos(a), 0.15 * sin(a), 1.6), 0.45)
    s.add(flame(0.8, 3.0), z=0.3)
    for x, y, turn in ((-4.0, -1.6, 60), (4.0, -1.4, -60), (0.4, 4.2, 0)):
        s.add(Shape().beam("wood", (-1.5, 0, 0.4), (1.5, 0, 0.4), 0.85), x, y, turn=turn)
    return s


def throne():
    """The great hall: the longest roof, a seat between fangs before it."""
    s = Shape()
    for i in range(3):
        s.block(
            "stone" if i % 2 else "stoneDark",
            0,
            0.4 * i,
            15 - 1.6 * i,
            10.4 - 1.4 * i,
            0.4 * i,
            0.4 * i + 0.4,
            bevel=0.1,
        )
    s.block("woodDark", 0, 2.2, 10.4, 4.4, 1.2, 3.4)
    s.roof("hide", 0, 2.0, 13, 6.6, 3.2, 5.8, rows=4, edge="gold", wall="plaster")
    s.face("dark", (-1.6, -0.1, 1.2), (1.6, -0.1, 1.2), (1.6, -0.1, 3.2), (-1.6, -0.1, 3.2))
    s.block("gold", 0, -1.6, 2.2, 1.5, 1.2, 2.0, bevel=0.15)
    s.block("gold", 0, -1.1, 2.2, 0.5, 2.0, 4.0, taper=0.8, bevel=0.15)
    for side in (-1, 1):
        s.horn("bone", (side * 1.5, -1.2, 1.2), (side * 3.4, -1.2, 3.2), (side * 1.3, -1.0, 5.2), 0.8)
        s.horn("bone", (side * 6.4, -2.4, 0.8), (side * 8.6, -2.6, 4.0), (side * 5.2, -2.2, 5.9), 1.3, bends=5)
    return s.warped(0.12, seed=2)


def altar():
    s = Shape()
    for i, radius in enumerate((4.8, 3.7)):
        s.slab("stoneDark" if i else "stone", polygon(0, 0, radius, 8), 0.45 * i, 0.45 * i + 0.45, bevel=0.15)
    s.block("stone", 0, 0, 3.4, 1.8, 0.9, 1.9, taper=1.15, bevel=0.2)
    s.crystal("rune", 0, 0, 0.6, 1.9, seed=5, low=2.0)
    for x, y, height in ((-3.6, 0.6, 3.8), (3.6, 0.6, 4.2), (-2.0, 3.0, 5.0), (2.0, 3.0, 4.6)):
        s.block("stone", x, y, 1.3, 1.0, 0.3, height, taper=0.75, bevel=0.25)
        s.block("rune", x, y - 0.5, 0.35, 0.12, height * 0.4, height * 0.65)
    return s.warped(0.15, seed=3)


def cauldron():
    s = Shape()
    for i in range(6):
        a = pi * i / 3
        s.boulder("stone", 2.6 * cos(a), 2.6 * sin(a), 0.8, 0.7, i, sides=5)
    s.add(flame(0.9, 1.4))
    s.drum("ironDark", 0, 0, 1.7, 0.9, 2.1, sides=9, taper=1.5)
    s.drum("iron", 0, 0, 2.55, 2.1, 3.3, sides=9, taper=0.86, bevel=0.25, top="iron")
    s.drum("rune", 0, 0, 1.75, 3.2, 3.42, sides=9)
    for x in (-3.4, 3.4):
        s.beam("woodDark", (x, 0.6, 0), (x * 0.9, 0.6, 5.3), 0.6, 0.45)
    s.beam("wood", (-3.6, 0.6, 5.1), (3.6, 0.6, 5.2), 0.55)
    return s.warped(0.1, seed=4)


def barracks():
    """Long tent with shields on its side."""
    s = Shape().block("woodDark", 0, 0, 13, 6.4, 0, 0.4, bevel=0.12, top="wood")
    s.block("plaster", 0, 0.6, 11, 4.4, 0.4, 2.2)
    s.roof("clothLight", 0, 0.5, 12.4, 6.4, 2.1, 5.2, hip=1.6, rows=3, edge="cloth")
    for i, x in enumerate((-4.2, -1.4, 1.4, 4.2)):
        s.add(
            Shape().drum("hide" if i % 2 else "copper", 0, 0, 0.95, 0, 0.3, sides=7, taper=0.8, bevel=0.1).upright(),
            x,
            -2.4,
            1.2,
        )
    for x in (-5.6, 5.6):
        s.beam("woodDark", (x, -2.9, 0), (x, -2.9, 4.8), 0.4)
        s.horn("bone", (x, -2.9, 4.5), (x * 1.2, -2.9, 4.9), (x * 1.15, -2.9, 5.8), 0.5, bends=3)
    return s.warped(0.12, seed=5)


def tower():
    """Log tower. It only reaches 6, so let it stand on a crag that is always there."""
    s = Shape()
    for x in (-1.7, 1.7):
        for y in (-1.7, 1.7):
            s.beam("woodDark", (x * 1.2, y * 1.2, 0), (x, y, 3.8), 0.65)
    s.block("wood", 0, 0, 3.4, 3.4, 0, 3.0, taper=0.92)
    s.face("dark", (-0.7, -1.75, 0), (0.7, -1.75, 0), (0.6, -1.68, 1.7), (-0.6, -1.68, 1.7))
    s.block("wood", 0, 0, 4.8, 4.8, 3.0, 3.4, bevel=0.1, top="woodLight")
    s.block("woodLight", 0, -2.2, 4.8, 0.3, 3.4, 4.1)
    s.slab("hide", polygon(0, 0, 4.0, 4), 4.6, 5.95, taper=0.05)
    s.slab("hideLight", polygon(0, 0, 4.0, 4), 4.35, 4.6)
    for x in (-1.7, 1.7):
        s.beam("woodDark", (x, -1.8, 3.4), (x, -1.8, 4.9), 0.35, ends=False)
    return s.warped(0.12, seed=6)


def trade_hall():
    """Striped awning and a golden coin."""
    s = Shape().slab("woodDark", polygon(0, 0, 6.8, 8), 0, 0.35, bevel=0.12, top="wood")
    s.block("plaster", 0, 2.2, 9, 3.6, 0.3, 3.6)
    s.roof("gold", 0, 2.2, 10.4, 5.0, 3.5, 5.4, hip=1.4, rows=2, edge="woodLight")
    for i in range(6):
        x = -4.8 + 1.6 * i
        s.face("bone" if i % 2 else "hide", (x, -3.3, 2.1), (x + 1.6, -3.3, 2.1), (x + 1.6, 0.3, 3.3), (x, 0.3, 3.3))
    for x in (-4.6, 4.6):
        s.beam("wood", (x, -3.0, 0.3), (x, -3.0, 2.2), 0.4, ends=False)
    s.block("wood", 0, -2.2, 7.6, 1.3, 0.3, 1.4, bevel=0.12, top="woodLight")
    for i, ore in enumerate(("Copper", "Silica", "Titanium")):
        s.boulder(ore, -2.3 + 2.3 * i, -2.2, 0.8, 0.8, i, sides=5, low=1.3)
    return s.warped(0.12, seed=7)


def miner_statue():
    """A miner in copper, his golden pick raised for ever."""
    s = Shape().slab("stoneDark", polygon(0, 0, 3.2, 8), 0, 0.5, bevel=0.15, top="stone")
    s.block("stone", 0, 0, 3.0, 2.4, 0.5, 1.4, taper=0.86)
    for x in (-0.6, 0.6):
        s.block("copperDark", x, 0, 0.85, 0.9, 1.4, 2.2)
    s.block("copper", 0, 0, 2.0, 1.3, 2.0, 3.5, taper=1.25)
    s.block("copper", 0, -0.5, 1.9, 1.4, 3.2, 4.3, taper=0.84)    # the head, mostly jaw
    s.drum("gold", 0, -0.4, 1.05, 4.15, 5.0, sides=6, taper=0.6)
    for side in (-1, 1):
        ear = [(side * 0.8, -0.5, 3.7), (side * 0.8, -0.5, 4.3), (side * 2.0, -0.3, 4.5)]
        s.face("copper", *ear[::-side], shade=1.1)
        tusk = [(side * 0.8, -1.2, 3.5), (side * 0.4, -1.2, 3.5), (side * 0.65, -1.25, 4.1)]
        s.face("bone", *tusk[::-side], shade=1.1)
    s.beam("copper", (-1.3, 0, 3.3), (-1.5, -0.6, 2.1), 0.62)
    s.beam("copper", (1.3, 0, 3.2), (2.1, -0.3, 4.2), 0.62)
    s.beam("woodDark", (1.8, -0.4, 3.2), (2.3, -0.3, 5.6), 0.26, ends=False)
    s.beam("gold", (1.1, -0.3, 5.4), (3.4, -0.3, 5.2), 0.45, 0.18)
    return s


def quiet_den():
    """A mossy boulder with a round door that is shut: nobody gets in to sell anything."""
    s = Shape().slab("stoneDark", polygon(0, 0, 5.0, 8), 0, 0.35, bevel=0.12, top="stone")
    s.slab("rock", polygon(0, 0.8, 4.2, 9, 3), 0.3, 4.6, taper=0.68, bevel=1.0, top="rockTop")
    s.add(Shape().drum("woodDark", 0, 0, 1.75, 0, 0.5, sides=10).drum("wood", 0, 0, 1.45, 0.5, 0.7, sides=10)
          .drum("copper", 0.55, 0, 0.3, 0.7, 0.95, sides=6).upright(), 0, -2.7, 1.95)
    for side in (-1, 1):
        s.horn("bone", (side * 1.7, -2.9, 0.4), (side * 2.7, -3.1, 3.2), (side * 0.5, -2.9, 4.6), 0.7)
    s.drum("copperDark", 1.9, 1.9, 0.5, 3.4, 5.7, sides=6, taper=0.9, bevel=0.15, top="dark")
    s.block("glow", -2.95, -1.9, 0.6, 0.3, 2.0, 2.8)
    s.beam("woodDark", (-2.95, -1.7, 2.9), (-2.95, -2.1, 3.1), 0.9, ends=False)
    s.block("woodLight", 0, -4.1, 2.4, 1.0, 0.35, 0.5)
    return s.warped(0.12, seed=8)


def wheel(radius=0.95):
    """Stands upright and faces the camera."""
    s = Shape().drum("woodDark", 0, 0, radius, 0, 0.3, sides=8, top="wood")
    return s.drum("copper", 0, 0, radius * 0.35, 0.3, 0.42, sides=6).upright()


def caravan():
    """The wagon that takes the chapter's orders away: canvas over hoops, bales and bars in the open side."""
    s = Shape().block("wood", 0, 0, 8.0, 3.6, 1.1, 1.6, bevel=0.1, top="woodLight")
    for x in (-2.7, 2.7):
        s.add(wheel(1.05), x, -1.75, 1.05)
        s.add(wheel(1.05), x, 2.0, 1.05)
    arch = [(-1.8, 1.6), (-1.75, 3.6), (-0.8, 4.8), (0.8, 4.8), (1.75, 3.6), (1.8, 1.6)]
    for x, end, colour in ((-3.6, -1.3, "hide"), (-1.3, 1.3, "plaster"), (1.3, 3.6, "hide")):
        for (y, z), (y2, z2) in list(zip(arch, arch[1:]))[1 if colour == "plaster" else 0:]:
            s.face(colour, (x, y, z), (end, y, z), (end, y2, z2), (x, y2, z2))
    for x, turn in ((-3.6, 1), (3.6, -1)):
        s.face("dark", *[(x, y, z) for y, z in arch[::turn]])
    s.face("dark", (-1.3, -0.4, 1.6), (1.3, -0.4, 1.6), (1.3, -0.4, 3.9), (-1.3, -0.4, 3.9))
    s.block("gold", -0.5, -1.2, 1.3, 0.9, 1.6, 2.3, taper=0.85)
    s.block("copper", 0.7, -1.2, 0.9, 0.9, 1.6, 2.7, bevel=0.12)
    s.beam("woodDark", (4.0, -0.6, 1.3), (6.2, -0.9, 0.6), 0.3)
    s.beam("woodDark", (4.0, 0.6, 1.3), (6.2, 0.3, 0.6), 0.3)
    s.add(crate(4), -5.2, -1.2, turn=20)
    return s.warped(0.1, seed=9)


def hired_miner():
    """Very large, rather quiet, paid in advance: the purse lies at his feet."""
    s = Shape().slab("stoneDark", polygon(0, 0, 4.4, 8), 0, 0.4, bevel=0.12, top="stone")
    s.add(standing(MINER, "Mining"), 0, 0.8, 0.4, turn=-14, size=1.86)
    s.boulder("hideLight", 2.9, -2.2, 0.75, 1.0, 3, sides=6, low=0.4, sharp=0.3)
    s.drum("gold", 2.9, -2.2, 0.3, 1.3, 1.6, sides=6)
    for i, (x, y) in enumerate(((2.0, -3.0), (3.4, -3.0), (1.6, -2.4))):
        s.drum("gold", x, y, 0.28, 0.4, 0.52 + 0.1 * (i % 2), sides=6)
    return s.add(heap("Copper", 2, 1.2, 0.9), -3.0, -1.8, 0.3)


def site(width, depth, sign, stock=None):
    """Staked out and no more: it must not be looked at before what stands. Pegs, a rope, a little material, and a
    board that leans back and shows what will stand here."""
    s = Shape()
    w, d = width * 0.42, depth * 0.42
    pegs = [(-w, -d), (w, -d), (w, d), (-w, d)]
    for x, y in pegs:
        s.beam("woodLight", (x, y, 0), (x * 1.03, y * 1.03, 1.0), 0.42, 0.34)
    for (ax, ay), (bx, by) in zip(pegs, pegs[1:] + pegs[:1]):
        middle = (ax + bx) / 2, (ay + by) / 2, 0.42
        s.beam("plaster", (ax, ay, 0.78), middle, 0.11, ends=False)
        s.beam("plaster", middle, (bx, by, 0.78), 0.11, ends=False)
    s.add(stock or lumber(int(width)), -w * 0.4, d * 0.3, turn=12)
    board = Shape().block("woodLight", 0, 1.5, 3.5, 3.0, 0, 0.2, top="woodDark")
    for layer, (colour, outline) in enumerate(SIGNS[sign]):    # in one plane they would flicker
        board.face(colour, *[(x * 1.25, 1.5 + y * 1.15, 0.24 + 0.02 * layer) for x, y in outline])
    s.add(board.upright(53), w - 2.5, -d * 0.35)
    return s


def lumber(seed=0):
    """Some boards and a few stones."""
    s = Shape()
    for i, (y, z) in enumerate(((-0.45, 0), (0.45, 0), (0, 0.34))):
        s.block("wood" if i % 2 else "woodLight", 0.2 * i, y, 3.2, 0.75, z, z + 0.32)
    for i, (x, y) in enumerate(((2.6, 0.3), (3.3, -0.5))):
        s.boulder("stone", x, y, 0.6, 0.7, seed + i, sides=5)
    return s


def first_bins():
    """Where ore is put down until there is a storage."""
    s = Shape()
    for i, ore in enumerate(("Copper", "Iron")):
        s.block("wood", 4.2 * i, 0, 3.4, 2.4, 0, 0.7, taper=1.05, top="woodDark")
        s.add(heap(ore, 1 + i, 1.2, 0.9), 4.2 * i, 0, 0.5)
    return s


def disc(colour, radius, x=0.0, y=0.0, sides=9):
    return colour, polygon(x, y, radius, sides)


# What the boards of building sites show: outlines between -1 and 1, from back to front, one idea each.
SIGNS = {
    "heap": [("Copper", [(-1, -0.7), (0.1, -0.7), (-0.45, 0.35)]), ("Aluminum", [(0, -0.7), (1, -0.7), (0.5, 0.3)]),
             ("Gold", [(-0.6, -0.75), (0.6, -0.75), (0, 0.8)])],
    "flame": [("Copper", [(-0.7, -0.4), (-0.3, -0.9), (0.3, -0.9), (0.7, -0.4), (0.5, 0.2), (0.1, 0.95), (-0.5, 0.3)]),
              ("gold", [(-0.35, -0.5), (0, -0.8), (0.35, -0.5), (0.05, 0.25)])],
    "gear": [("clothLight", [(r * cos(pi * k / 8), r * sin(pi * k / 8))
                             for k in range(16) for r in (0.95 if k % 4 < 2 else 0.66,)]),
             disc("woodDark", 0.28, sides=6)],
    "crystal": [("#7FE3E0", [(0, -0.95), (0.6, -0.1), (0, 0.95), (-0.6, -0.1)]),
                ("#C8FFFA", [(0, -0.95), (0.6, -0.1), (0, 0.15)])],
    "crown": [("gold", [(-0.8, -0.7), (0.8, -0.7), (0.95, 0.6), (0.4, 0), (0, 0.85), (-0.4, 0), (-0.95, 0.6)])],
    "stones": [("stone", [(x - 0.24, -0.8), (x + 0.24, -0.8), (x + 0.18, top), (x - 0.18, top)])
               for x, top in ((-0.65, 0.3), (0, 0.9), (0.65, 0.45))],
    "pot": [disc("#7FE3E0", 0.2, -0.2, 0.72, 6), disc("#7FE3E0", 0.14, 0.3, 0.6, 6),
            ("plaster", [(-0.9, 0.3), (-0.7, -0.5), (-0.3, -0.85), (0.3, -0.85), (0.7, -0.5), (0.9, 0.3)])],
    "shield": [("hideLight", [(-0.75, 0.75), (-0.7, -0.2), (0, -0.95), (0.7, -0.2), (0.75, 0.75)]),
               disc("bone", 0.28, 0, 0.1, 6)],
    "tower": [("bone", [(-0.5, -0.9), (0.5, -0.9), (0.5, 0.2), (0.75, 0.3), (0.75, 0.9), (0.35, 0.9), (0.35, 0.6),
                        (-0.35, 0.6), (-0.35, 0.9), (-0.75, 0.9), (-0.75, 0.3), (-0.5, 0.2)])],
    "coin": [disc("gold", 0.92, sides=10), disc("copperDark", 0.55, sides=4)],
    "door": [("leaf", [(-0.95, -0.8), (0.95, -0.8), (0.85, 0.2), (0.35, 0.8), (-0.35, 0.8), (-0.85, 0.2)]),
             disc("woodDark", 0.45, 0, -0.3, 8)],
    "wheel": [disc("woodLight", 0.92, sides=10), disc("woodDark", 0.6, sides=8), disc("copper", 0.32, sides=6)],
    "pick": [("woodLight", [(-0.12, -0.95), (0.12, -0.95), (0.12, 0.6), (-0.12, 0.6)]),
             ("bone", [(-0.95, 0.05), (-0.4, 0.4), (0.4, 0.4), (0.95, 0.05), (0.45, 0.8), (-0.45, 0.8)])],
    "helmet": [("copper", [(-0.95, -0.4), (0.95, -0.4), (0.7, 0.35), (0.3, 0.75), (-0.3, 0.75), (-0.7, 0.35)]),
               disc("gold", 0.3, 0, 0.15, 6)],
}

# name: (built, width and depth of the site, its sign, what lies ready there)
BUILDINGS = {
    "bonfire": (bonfire, 0, 0, None, None),    # always there, so without a site
    "storage": (storage, 17, 12, "heap", first_bins),
    "refinery": (refinery, 12, 10, "flame", None),
    "constructor": (constructor, 12, 10, "gear", None),
    "beacon": (beacon, 8, 8, "crystal", None),
    "throne": (throne, 14, 11, "crown", None),
    "altar": (altar, 10, 9, "stones", None),
    "cauldron": (cauldron, 8.5, 8, "pot", None),
    "barracks": (barracks, 12, 8.5, "shield", None),
    "tower": (tower, 7, 7, "tower", None),
    "tradeHall": (trade_hall, 12, 10, "coin", None),
    "noAds": (quiet_den, 9.5, 9, "door", None),
    "caravan": (caravan, 10.5, 8.5, "wheel", None),
    "redRockBooster": (hired_miner, 9, 9, "pick", None),
    "minerStatue": (miner_statue, 7.5, 7, "helmet", None),
}


def building(name):
    return BUILDINGS[name][0]()


def building_site(name):
    """None for what is always there."""
    _, width, depth, sign, stock = BUILDINGS[name]
    return site(width, depth, sign, stock and stock()) if width else None


def tent(colour="hideLight"):
    """Where orcs sleep. Small, so it has no site."""
    s = Shape()
    foot, top = polygon(0, 0, 3.0, 6), (0, 0.3, 3.9)
    for i in range(6):
        s.face(colour, (*foot[i], 0), (*foot[(i + 1) % 6], 0), top, shade=0.88 if i % 2 else 1.05)
    s.face("dark", (-0.8, -2.72, 0), (0.8, -2.72, 0), (0, -1.3, 2.1))
    for x in (-0.5, 0.5):
        s.beam("woodLight", (0, 0.3, 3.5), (x, 0.3, 4.6), 0.22)
    return s

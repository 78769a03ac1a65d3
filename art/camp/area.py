"""A whole area from its description in GameData/camp: where things stand, how porters walk, what grows round them.

The description uses the game's axes (x, z) and turns (clockwise); drawing space calls z "y" and turns anticlockwise.
"""
import json
from math import cos, hypot, pi, sin

from mathutils import Vector
from mathutils.bvhtree import BVHTree

import mine
import nature
import props
from buildings import building, tent
from looks import DEPTH
from scenery import SCENERY
from shapes import Shape, chance, spread
from terrain import LOW, Ground, curve

WAY = 2.8         # half width of a way: porters keep 2 units left and right of its middle
RIBBON = 0.55     # half width of the walkable strip in its middle, so that porters follow the drawn line
SOFT_EDGE = 12    # units over which the fog of war fades
TILT = 37 * pi / 180    # of the map's camera, downwards
WING = 176        # so much more land on both sides, in mist: only wide windows look there


class Mine:
    def __init__(self, row, roads, end):
        self.id, self.set, (self.x, self.y), self.turn = row["id"], row["set"], row["at"], -row["turn"]
        self.ores, self.form = list(row["ores"]), row["form"]
        bends = [tuple(p) for p in row["way"] + roads.get(row.get("road"), [])]
        # Porters step up to the storage from the front: their lanes need the last bend close to the end.
        step = end[0] + (3 if bends[-1][0] >= end[0] else -3), end[1] - 5.5
        self.way = [*curve([self.out(0, -5), self.out(*mine.LOAD), *bends, step]), tuple(end)]

    def out(self, x, y):
        """A point in the mine's own axes as a place on the map."""
        c, s = cos(self.turn * pi / 180), sin(self.turn * pi / 180)
        return self.x + x * c - y * s, self.y + x * s + y * c

    def rock(self):
        return mine.rock(self.id * 1.7 + 1, self.form)

    def built(self):
        return mine.built(self.ores, self.id, self.form, -self.turn).seen(self.turn)

    def site(self):
        return mine.unbuilt(self.ores, self.id).seen(self.turn)


class Area:
    def __init__(self, path):
        self.data = json.loads(path.read_text())
        self.look, self.scenery = self.data["look"], SCENERY[path.stem]
        self.way_end = self.data["storagePoint"]
        self.mines = [Mine(row, self.data["roads"], self.way_end) for row in self.data["mines"]]
        self.buildings = [(row, *row["at"], -row["turn"]) for row in self.data["buildings"]]
        plots = [(x, y, row["plot"]) for row, x, y, _ in self.buildings]
        plots += [(*m.out(0, -5.5), 3.6) for m in self.mines]
        shore = [(x, y + spread(-0.9, 0.9, x)) for x, y in widened(curve(self.scenery.shore, 4))]
        ways = [(m.way, WAY) for m in self.mines] + [(curve(line), 2.2) for line in self.scenery.footpaths]
        self.land = Ground(ways, plots, shore, *self.scenery.extent, wing=WING)

    def still(self):
        """Everything that never changes."""
        s = Shape().add(self.land.shape()).add(self.land.water(DEPTH[self.look], self.scenery.front))
        for m in self.mines:
            s.add(m.rock(), m.x, m.y, turn=m.turn)
        for line, height, steps in self.scenery.cliffs:
            s.add(nature.cliff(line, height, seed=line[0][0], steps=steps))
        return self._riverside(self._plant_wings(self._plant(s.add(self._placed())))).seen()

    def _placed(self):
        """What stands where the scenery says."""
        s = Shape()
        for x, y, turn, colour in self.scenery.tents:
            s.add(tent(colour), x, y, turn=turn)
        for name, x, y, turn, *more in self.scenery.props:
            s.add(getattr(props, name)(*more), x, y, turn=turn)
        for x, y, radius, height in self.scenery.crags:
            s.add(nature.crag(x, radius, height), x, y)
        return s

    def changing(self):
        """What stands on its plots, to shade the ground round it."""
        s = Shape()
        for m in self.mines:
            s.add(m.built(), m.x, m.y, turn=m.turn)
        for row, x, y, turn in self.buildings:
            s.add(building(row["model"]), x, y, row.get("height", 0), turn=turn)
        return s

    def _plant(self, s):
        """Woods where nobody works, a few groups between the ways, nothing in front of a mouth."""
        tall, full, horizon = nature.PLANTS[self.look]
        taken, self.plants = Taken(), []
        for m in self.mines:
            taken.add(m.x, m.y, 8.5)
            taken.add(m.x, m.y - 9, 8)
            taken.add(*m.out(0, -8), 8)
            x, y = m.out(*mine.workplace(-m.turn).miner)
            taken.add(x, y - 6, 6.5)
        for row, x, y, _ in self.buildings:
            taken.add(x, y, row["plot"] + 1)
        for x, y, *_ in self.scenery.tents:
            taken.add(x, y, 5)
        for x, y, radius, _ in self.scenery.crags:
            taken.add(x, y, radius)
        for x, y, radius in self.scenery.clear:
            taken.add(x, y, radius)
        left, right, far = self.scenery.extent
        width, depth = right - left, far - self.land.near
        for i in range(int(width * depth / 22)):
            x, y = left + width * chance(i, 1), self.land.near + depth * chance(i, 2)
            away = self.land.to_way(x, y)
            wild, lost = away > 13, away > 34
            if not wild and sin(x * 0.21 + 1) * sin(y * 0.17 + 2) < 0.45:
                continue
            if away < 4 or self.land.to_way(x, y + 6) < 1.5 or y < self.land.shore_at(x) + 3:
                continue
            room = (15 if away > 55 else 11) if lost else 8.8 if wild else 3.6
            if horizon is not nature.pine and lost:
                room = 21
            if taken.at(x, y):
                continue
            kind = chance(i, 4)
            upright = spread(-40, 40, i)
            if lost:
                s.add(horizon(i, far=True), x, y, turn=i * 47, size=spread(1.5, 2.1, i, 5))
            elif kind < 0.75:
                size = spread(1.3, 1.8, i, 5) if wild else spread(0.75, 1.05, i, 5)
                s.add(tall(i), x, y, turn=i * 47 if tall is nature.pine else upright, size=size)
            elif kind < 0.9:
                s.add(full(i, "leafWarm" if chance(i, 6) < 0.4 else "leaf"), x, y, turn=upright)
                room = 6
            elif not wild:
                s.add(nature.stone(i, spread(0.8, 1.4, i, 7)), x, y)
                room = 3
            taken.add(x, y, room)
            self.plants.append((x, y))
        return s

    def _plant_wings(self, s):
        """The woods grow thinner to both sides."""
        horizon = nature.PLANTS[self.look][2]
        left, right, far = self.scenery.extent
        for i in range(int(WING * (far - self.land.near) / (400 if horizon is nature.pine else 900))):
            away = WING * chance(i, 41) ** 1.5
            x = right + away if i % 2 else left - away
            y = spread(self.land.shore_at(x) + 8, far, i, 42)
            s.add(horizon(i, far=True), x, y, turn=i * 47, size=spread(1.5, 2.1, i, 43))
        return s

    def _riverside(self, s):
        """What grows along the water, and across it: nothing tall, for the camera looks over it."""
        depth, (left, right) = DEPTH[self.look], self.scenery.riverside
        wet = self.look in ("green", "desert")
        for i in range(int((right - left) / 6)):
            x = left + 6 * i + spread(-2, 2, i, 31)
            far, kind = self.land.far_shore(x), chance(i, 32)
            if wet and kind < 0.4:
                s.add(nature.reeds(i), x, self.land.shore_at(x) - 3.6, -depth)
            if wet and 0.3 < kind < 0.6:
                s.add(nature.lilies(i), x, far + spread(2.5, 5, i, 33), -depth)
            if wet and kind > 0.45:
                s.add(nature.reeds(i + 0.5), x, far - 0.3, LOW)
            for row, least in enumerate((3, 13, 19, 26, 35, 46, 58)):
                if row > 3 and abs(x) > 60:
                    continue    # only seen when the game begins
                what = (*3 * (nature.tuft, nature.flowers), nature.stone, nature.shrub)[int(8 * chance(i, row, 34))]
                if what is nature.flowers and not wet:
                    continue
                s.add(what(i + row), x + spread(-2, 2, i, row, 35), far - least - spread(0, 7, i, row, 36), LOW,
                      size={nature.stone: 0.8, nature.shrub: 0.75}.get(what, 1.2))
        return s

    def faults(self):
        """What a player would notice: porters that walk through things, mines whose way stays hidden in the fog, trees
        that seem to grow out of something. On the cliffs they look as if they stood there."""
        everything, things = Rays(self.still().add(self.changing())), self._placed()
        placed = Rays(things)
        for m in self.mines:
            things.add(m.rock(), m.x, m.y, turn=m.turn)
        solid = Rays(things.add(self.changing()))
        for x, y in self.plants:
            top = everything.height(x, y)
            if 0.6 < solid.height(x, y) < top or placed.is_behind(x, y, 0.9 * top):
                yield f"a tree seems to grow out of something at {x:.1f}, {y:.1f}"
        reveals = {row["id"]: row["reveals"] for row in self.data["sets"]}
        for m in self.mines:
            shown = [circle for number, circles in reveals.items() if number <= m.set for circle in circles]
            walked = 0.0
            for (ax, ay), (bx, by) in zip(m.way, m.way[1:]):
                length = hypot(bx - ax, by - ay)
                walked += length
                if all(hypot(ax - x, ay - y) > r for x, y, r in shown):
                    yield f"mine {m.id}: its way is hidden at {ax:.0f}, {ay:.0f}"
                    break
                if walked < 10 or hypot(bx - self.way_end[0], by - self.way_end[1]) < 8 or not length:
                    continue
                for lane in (-2, 2):
                    x, y = ax + lane * (by - ay) / length, ay - lane * (bx - ax) / length
                    height = everything.height(x, y, 9)
                    if height > 0.6:
                        yield f"mine {m.id}: something {height:.1f} high stands in the way at {x:.0f}, {y:.0f}"

    def walkable(self):
        """A narrow strip along the middle of every way: porters keep to their lanes beside it."""
        s = Shape()
        for m in self.mines:
            for (ax, ay), (bx, by) in zip(m.way, m.way[1:]):
                length = hypot(bx - ax, by - ay)
                if length < 1e-3:
                    continue
                ux, uy = (bx - ax) / length * RIBBON, (by - ay) / length * RIBBON
                # each piece runs on a little, so that no gap opens in a bend
                s.face("path", (ax - ux + uy, ay - uy - ux, 0), (bx + ux + uy, by + uy - ux, 0),
                       (bx + ux - uy, by + uy + ux, 0), (ax - ux - uy, ay - uy + ux, 0))
        return s

    def reveals(self):
        """Set id -> (middle, triangles of (x, y, how much is revealed)): what the fog of war gives free."""
        for row in self.data["sets"]:
            circles = row["reveals"]
            middle = [sum(c[i] for c in circles) / len(circles) for i in (0, 1)]

            def open_at(x, y, circles=circles):
                return max(0.0, min(1.0, max(r - hypot(x - cx, y - cy) for cx, cy, r in circles) / SOFT_EDGE + 0.5))
            cell = 5
            low = [int(min(c[i] - c[2] for c in circles) / cell) - 3 for i in (0, 1)]
            high = [int(max(c[i] + c[2] for c in circles) / cell) + 3 for i in (0, 1)]
            triangles = []
            for i in range(low[0], high[0]):
                for j in range(low[1], high[1]):
                    a, b, c, d = ((x * cell, y * cell, open_at(x * cell, y * cell))
                                  for x, y in ((i, j), (i + 1, j), (i + 1, j + 1), (i, j + 1)))
                    if max(a[2], b[2], c[2], d[2]) > 0:
                        triangles += [(a, b, c), (a, c, d)] if abs(a[2] - c[2]) < abs(b[2] - d[2]) else \
                            [(a, b, d), (b, c, d)]
            yield row["id"], middle, triangles


def widened(shore):
    """The shore runs on along both wings, no nearer to the camera."""
    (left, first), (right, last) = shore[0], shore[-1]
    beyond = [(WING * i / 10, 3 + 2 * sin(i)) for i in range(1, 11)]
    return ([(left - x, first + y) for x, y in reversed(beyond)] + shore + [(right + x, last + y) for x, y in beyond])


class Rays:
    """What one meets of a shape."""

    def __init__(self, shape):
        points, polygons = [], []
        for corners, *_ in shape.faces:
            polygons.append(range(len(points), len(points) + len(corners)))
            points += corners
        self.tree = BVHTree.FromPolygons(points, polygons)

    def height(self, x, y, below=99):
        hit = self.tree.ray_cast(Vector((x, y, below)), Vector((0, 0, -1)))[0]
        return hit.z if hit else 0

    def is_behind(self, x, y, z):
        """Whether the camera sees some of it right behind that place."""
        return self.tree.ray_cast(Vector((x, y, z)), Vector((0, cos(TILT), -sin(TILT))))[0] is not None


class Taken:
    """Circles that are occupied, sorted into squares so that asking is quick."""

    def __init__(self, square=25):
        self.square, self.circles = square, {}

    def add(self, x, y, radius):
        reach = int(radius / self.square) + 1
        i, j = int(x // self.square), int(y // self.square)
        for a in range(i - reach, i + reach + 1):
            for b in range(j - reach, j + reach + 1):
                self.circles.setdefault((a, b), []).append((x, y, radius))

    def at(self, x, y):
        here = self.circles.get((int(x // self.square), int(y // self.square)), ())
        return any(hypot(x - a, y - b) < r for a, b, r in here)

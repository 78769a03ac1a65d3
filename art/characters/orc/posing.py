"""From a readable pose to bone rotations. No constraints, no evaluation by Blender: plain vectors.

A pose is a dict of tuples. Turns are (lean forward, tilt left, look left) in degrees. Hands stand at (outward,
forward, up) from the shoulder, in arm lengths; feet at (outward, forward, up) from their rest, in units.
"""
from math import radians

from mathutils import Euler, Matrix, Vector

from .skeleton import GRIP, PARENTS, hand_axes

STAND = {
    "hips": (0, 0, -0.05), "hipsTurn": (0, 0, 0),
    "spine": (4, 0, 0), "chest": (4, 0, 0), "head": (-6, 0, 0), "jaw": (0,),
    "footL": (0.04, 0, 0), "footR": (0.04, 0, 0),
    "footTurnL": (0, 12), "footTurnR": (0, 12),  # toes down, toes outward
    "handL": (0.30, 0.12, -0.86), "handR": (0.30, 0.12, -0.86),
    "elbowL": (0.8, -1.0, -0.2), "elbowR": (0.8, -1.0, -0.2),
    "wristL": (0, 0, 0), "wristR": (0, 0, 0),
    # A tool in both fists: place of the upper fist, directions of the iron and of its tip; armature space.
    "toolHold": (0, 0, 0), "toolAlong": (0, 0, 1), "toolTip": (0, -1, 0),
}


def pose(base=STAND, **changes):
    unknown = set(changes) - set(STAND)
    if unknown:
        raise KeyError(f"no such part of a pose: {sorted(unknown)}")
    return {**base, **changes}


def mirrored(source):
    """The same pose with left and right exchanged."""
    swap = {"L": "R", "R": "L"}
    result = {(key[:-1] + swap[key[-1]] if key[-1] in swap else key): value for key, value in source.items()}
    for key in ("hipsTurn", "spine", "chest", "head"):
        lean, tilt, look = result[key]
        result[key] = (lean, -tilt, -look)
    x, y, z = result["hips"]
    result["hips"] = (-x, y, z)
    return result


def turn(lean=0, tilt=0, look=0):
    return Euler((radians(lean), radians(tilt), radians(look)), "XYZ").to_matrix()


def _frame(direction, hinge):
    """Columns: limb direction, hinge, their normal."""
    direction = direction.normalized()
    hinge = (hinge - direction * hinge.dot(direction)).normalized()
    return Matrix((direction, hinge, direction.cross(hinge))).transposed()


class Solver:
    """Solves poses for one skeleton; `worst_miss` tells how far a hand or foot fell short of its place."""

    def __init__(self, build, rest, both_hands=False):
        self.build, self.rest, self.both_hands = build, rest, both_hands
        self.worst_miss = 0.0

    def solve(self, pose):
        """Bone -> (rotation against the rest pose, place of the joint), both in armature space."""
        rest, done = self.rest, {}
        x, forward, up = pose["hips"]
        done["hips"] = (turn(*pose["hipsTurn"]), rest["hips"] + Vector((x, -forward, up)) * self.build.size)
        for bone in ("spine", "chest", "head"):
            self._follow(done, bone, turn(*pose[bone]))
        self._follow(done, "jaw", turn(pose["jaw"][0]))
        for side in "LR":
            self._leg(done, pose, side)
            if self.both_hands:
                self._arm_on_tool(done, pose, side)
            else:
                self._arm(done, pose, side)
        return done

    def _follow(self, done, bone, bend):
        rotation, place = done[PARENTS[bone]]
        done[bone] = (rotation @ bend, self._joint(done, bone))

    def _joint(self, done, bone):
        rotation, place = done[PARENTS[bone]]
        return place + rotation @ (self.rest[bone] - self.rest[PARENTS[bone]])

    def _limb(self, done, bones, target, pole):
        """Two-bone reach; the middle joint moves towards `pole`."""
        upper, lower, end = bones
        rest = self.rest
        start = self._joint(done, upper)
        a, b = (rest[lower] - rest[upper]).length, (rest[end] - rest[lower]).length
        line = target - start
        reach = min(max(line.length, abs(a - b) + 0.01), (a + b) * 0.999)
        self.worst_miss = max(self.worst_miss, abs(line.length - reach))
        line.normalize()
        side = (pole - line * pole.dot(line)).normalized()
        along = (a * a - b * b + reach * reach) / (2 * reach)
        middle = start + line * along + side * max(a * a - along * along, 0) ** 0.5
        end_place = start + line * reach
        rest_line = (rest[end] - rest[upper]).normalized()
        rest_pole = rest[lower] - rest[upper]
        rest_hinge = rest_line.cross(rest_pole - rest_line * rest_pole.dot(rest_line))
        hinge = line.cross(side)
        for bone, frm, to, rest_to in ((upper, start, middle, lower), (lower, middle, end_place, end)):
            resting = _frame(rest[rest_to] - rest[bone], rest_hinge)
            done[bone] = (_frame(to - frm, hinge) @ resting.transposed(), frm)
        return end_place

    def _leg(self, done, pose, side):
        """The sole stays where the pose puts it, and turns about the ball (toes down) or the heel (toes up)."""
        rest, s, out = self.rest, self.build.size, 1 if side == "L" else -1
        toes_down, outward = pose["footTurn" + side]
        x, forward, up = pose["foot" + side]
        ankle = rest["foot" + side]
        pivot = Vector((ankle.x, ankle.y - (0.30 if toes_down > 0 else -0.17) * s, 0))
        look = turn(look=outward * out)
        pivot_place = ankle + look @ (pivot - ankle) + Vector((x * out, -forward, up)) * s
        rotation = look @ turn(toes_down)
        target = pivot_place + rotation @ (ankle - pivot)
        knee = done["hips"][0] @ Vector((0.25 * out, -1, 0))
        place = self._limb(done, ("thigh" + side, "shin" + side, "foot" + side), target, knee)
        done["foot" + side] = (rotation, place)

    def _arm(self, done, pose, side):
        rest, out = self.rest, 1 if side == "L" else -1
        chest = done["chest"][0]
        length = (rest["forearm" + side] - rest["upperArm" + side]).length + \
            (rest["hand" + side] - rest["forearm" + side]).length
        to_space = lambda v: chest @ Vector((v[0] * out, -v[1], v[2]))
        target = self._joint(done, "upperArm" + side) + to_space(pose["hand" + side]) * length
        place = self._limb(done, ("upperArm" + side, "forearm" + side, "hand" + side), target,
                           to_space(pose["elbow" + side]))
        bend, tilt, twist = pose["wrist" + side]
        done["hand" + side] = (done["forearm" + side][0] @ turn(bend, tilt * out, twist * out), place)

    def _arm_on_tool(self, done, pose, side):
        """Closes the fist round the shaft: the right one at the hold, the left one further down."""
        rest, s, out = self.rest, self.build.size, 1 if side == "L" else -1
        along = Vector(pose["toolAlong"]).normalized()
        tip = Vector(pose["toolTip"])
        tip = (tip - along * tip.dot(along)).normalized()
        grip = Vector(pose["toolHold"]) * s - along * (0.42 * s if side == "L" else 0)
        thumb, palm, fingers = hand_axes(rest, side)
        # The tool is fixed in the right fist, which so rolls with the tip; the left one rolls as it likes.
        knuckles = tip if side == "R" else grip - self._joint(done, "upperArm" + side)
        rotation = _frame(along, knuckles) @ _frame(thumb, fingers).transposed()
        wrist = grip - rotation @ (palm * GRIP.y + fingers * GRIP.z) * self.build.hands * s
        pole = done["chest"][0] @ Vector((0.9 * out, 0.3, -0.8))
        place = self._limb(done, ("upperArm" + side, "forearm" + side, "hand" + side), wrist, pole)
        done["hand" + side] = (rotation, place)


def local_turns(solved):
    """Bone -> rotation against its parent, as the game's joints take it."""
    return {bone: (solved[parent][0].transposed() @ solved[bone][0] if parent else solved[bone][0]).to_quaternion()
            for bone, parent in PARENTS.items()}

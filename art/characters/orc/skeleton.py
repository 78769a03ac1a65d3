"""Proportions of an orc and the joints that follow from them."""
from dataclasses import dataclass

from mathutils import Vector

PARENTS = {  # in drawing order; L is the orc's own left
    "hips": None, "spine": "hips", "chest": "spine", "head": "chest", "jaw": "head",
    "upperArmL": "chest", "forearmL": "upperArmL", "handL": "forearmL",
    "upperArmR": "chest", "forearmR": "upperArmR", "handR": "forearmR",
    "thighL": "hips", "shinL": "thighL", "footL": "shinL",
    "thighR": "hips", "shinR": "thighR", "footR": "shinR",
}


@dataclass
class Build:
    """1 is the camp's ordinary worker, 3 units high. Change one value, and clothes and clips follow."""
    size: float = 1.0       # the whole orc
    girth: float = 1.0      # torso and limbs thicker
    belly: float = 0.3      # 0 flat ... 1 a barrel
    shoulders: float = 1.0  # width
    arms: float = 1.0       # length
    legs: float = 1.0       # length
    hands: float = 1.0
    head: float = 1.1


def joints(build):
    """Joint name -> position in the rest pose (arms hanging a little away from the body)."""
    b, side = build, {}
    hip = 0.2 + 0.84 * b.legs
    at = lambda x, y, z: Vector((x, y, hip + z))
    side["hips"], side["spine"], side["chest"] = at(0, 0.06, 0), at(0, 0.08, 0.2), at(0, 0.08, 0.5)
    side["head"] = at(0, -0.22, 0.97)
    side["jaw"] = side["head"] + Vector((0, -0.04, 0.2)) * b.head
    shoulder = at(0.60 * b.shoulders, 0.04, 0.78)
    elbow = shoulder + Vector((0.30, 0.10, -0.48)) * b.arms
    wrist = elbow + Vector((0.14, -0.16, -0.46)) * b.arms
    for name, place in (
            ("upperArm", shoulder), ("forearm", elbow), ("hand", wrist),
            ("thigh", at(0.25, 0.05, -0.02)), ("shin", Vector((0.29, -0.04, 0.2 + 0.40 * b.legs))),
            ("foot", Vector((0.31, 0.07, 0.2)))):
        side[name + "L"] = place
        side[name + "R"] = Vector((-place.x, place.y, place.z))
    return {name: place * b.size for name, place in side.items()}


def hand_axes(rest, side):
    """Rest axes of a hand: towards the thumb, towards the palm, towards the fingers."""
    fingers = (rest["hand" + side] - rest["forearm" + side]).normalized()
    thumb = Vector((0, -1, 0))
    thumb = (thumb - fingers * thumb.dot(fingers)).normalized()
    palm = fingers.cross(thumb) * (1 if side == "L" else -1)
    return thumb, palm, fingers


GRIP = Vector((0, 0.13, 0.40))  # centre of a closed fist in hand axes, for hands = 1


def grip_point(build, rest, side):
    thumb, palm, fingers = hand_axes(rest, side)
    return rest["hand" + side] + (palm * GRIP.y + fingers * GRIP.z) * build.hands * build.size

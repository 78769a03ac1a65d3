"""An orc as a file for the game: a skinned mesh, its joints and sockets, and the clips as rotations a picture."""
from common.colours import linear
from common.glb import Glb, Mesh
from common.occlusion import Sky, bake

from . import gear
from .clips import CLIPS
from .figure import sketch_orc, sockets
from .motion import FPS
from .palette import palette
from .posing import Solver, local_turns
from .skeleton import PARENTS, joints
from .sketch import Sketch

MAP_SIZE = 1.35     # orcs are modelled 3 units high; on a phone they must be larger to be seen
LOAD_SIZE = 1.7     # so must the ore in the basket
FULL_SKY = Sky(reach=0.55, rays=40, darkest=0.17, strength=1.1, contrast=1.6, inset=0.3, furthest=9, lift=0.004)
LIGHT_SKY = Sky(reach=0.55, rays=40, darkest=0.17, strength=1.1, contrast=1.6, inset=0.6, furthest=9, lift=0.06)
BONES = list(PARENTS)


def in_file(place, size=MAP_SIZE):
    """From drawing space (x to the orc's left, -y forward, z up) to the file's axes. The game mirrors z on import;
    after that the orc looks along +z and its right hand is at +x."""
    return -place[0] * size, place[2] * size, place[1] * size


def mesh_of(sketch, colours, skinned=True, material="lit", size=MAP_SIZE):
    mesh = Mesh()
    outlines = [[sketch.points[i] for i in face] for face in sketch.faces]
    shade = bake(outlines, LIGHT_SKY if sketch.light else FULL_SKY)
    for face, swatch, open_sky in zip(sketch.faces, sketch.swatches, shade):
        rgb = linear(colours[swatch])
        weights = [tuple(sorted((BONES.index(bone), round(share, 3)) for bone, share in sketch.weights[i].items()
                                if share > 0.001)) for i in face] if skinned else None
        mesh.facet(material, [in_file(sketch.points[i], size) for i in face], [(*rgb, sky) for sky in open_sky],
                   weights)
    return mesh


def write_orc(path, orc, clips, light):
    """`clips`: names in the file's order. Returns triangles, and how far hands or feet miss their places."""
    rest = joints(orc.build)
    mesh = mesh_of(sketch_orc(orc, rest, light), palette(orc.skin, **orc.colours))
    file = Glb()
    root = file.node("orc")
    nodes = {}
    for bone, parent in PARENTS.items():
        offset = rest[bone] - rest[parent] if parent else rest[bone]
        nodes[bone] = file.node(bone, nodes[parent] if parent else root, in_file(offset))
    skin = file.skin(list(nodes.values()), [in_file(rest[bone]) for bone in nodes])
    file.node("body", root, mesh=file.mesh("body", mesh), skin=skin)
    for name, (bone, place) in sockets(orc, rest).items():
        load = {"mesh": file.mesh("cargo", _load(orc, light))} if name == "cargo" else {}
        file.node(name, nodes[bone], in_file(place - rest[bone]), **load)
    misses = {name: _add_clip(file, nodes, orc, rest, CLIPS[name]) for name in clips}
    file.write(path)
    return mesh.triangles(), misses


def _load(orc, light):
    """The heap of ore lies round its own origin, for the game scales it; its colour comes from the mine."""
    heap = Sketch()
    gear.draw_ore(heap, orc.build, lumps=3 if light else 5)
    return mesh_of(heap, {"ore": "#FFFFFF"}, skinned=False, material="ore", size=MAP_SIZE * LOAD_SIZE)


def _add_clip(file, nodes, orc, rest, clip):
    solver = Solver(orc.build, rest, clip.both_hands)
    frames = round(clip.seconds * FPS)
    turns, hips = {bone: [] for bone in nodes}, []
    for frame in range(frames + 1):
        solved = solver.solve(clip.pose_at(frame / frames % 1))
        hips.append(in_file(solved["hips"][1]))
        for bone, turn in local_turns(solved).items():
            if turns[bone] and turns[bone][-1].dot(turn) < 0:
                turn.negate()    # the short way round
            turns[bone].append(turn)
    tracks = [(nodes["hips"], "translation", hips)]
    tracks += [(nodes[bone], "rotation", [(*in_file((q.x, q.y, q.z), 1), q.w) for q in values])
               for bone, values in turns.items()]
    file.clip(clip.name, [frame / FPS for frame in range(frames + 1)], tracks)
    return solver.worst_miss

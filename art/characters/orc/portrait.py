"""Portraits of the chiefs: a warm key light from the front left, a rim light from behind, the backdrop of the trade."""
from math import cos, radians, sin

import bpy
from mathutils import Vector

from common.colours import linear
from common.occlusion import bake
from common.png import shrink

from .chiefs import ATTITUDES, BACKDROPS
from .clips import EASY
from .figure import sketch_orc
from .model import FULL_SKY
from .palette import palette
from .posing import Solver, pose
from .skeleton import joints


def portrait(chief, path, size=256):
    bpy.ops.wm.read_factory_settings(use_empty=True)
    rest = joints(chief.orc.build)
    sketch = sketch_orc(chief.orc, rest)
    solved = Solver(chief.orc.build, rest).solve(pose(EASY, **ATTITUDES[chief.attitude]))
    _put(sketch, sketch.posed(solved, rest), palette(chief.orc.skin, **chief.orc.colours))

    scene = bpy.context.scene
    scene.render.engine = "CYCLES"
    scene.cycles.samples, scene.cycles.use_denoising = 96, False
    scene.view_settings.view_transform = "Standard"
    scene.render.dither_intensity = 0    # keeps plain backdrops plain
    scene.render.resolution_x = scene.render.resolution_y = size
    _world(scene, "#BFD0FF", 0.62, BACKDROPS[chief.trade])
    _sun(38, 34, 4.0, "#FFDFB0", 6)     # degrees round the head from the camera, and over it
    _sun(-150, 30, 3.2, "#FFF0D0", 2)

    head = solved["head"][1]
    crown = max(point.z for point, weights in zip(sketch.points, sketch.weights) if weights == {"head": 1.0})
    hat = max(0.0, crown - rest["head"].z - 1.0)    # tall hats get more room
    _camera(scene, Vector((head.x * 0.8, head.y, head.z + 0.30 + hat * 0.5)), 15.8 + hat * 5)
    scene.render.filepath = str(path)
    bpy.ops.render.render(write_still=True)
    shrink(path)


def _put(sketch, places, colours):
    """Colours belong to points, so no two faces share one."""
    points, faces, paint = [], [], []
    shades = bake([[sketch.points[i] for i in face] for face in sketch.faces], FULL_SKY)
    for face, swatch, shade in zip(sketch.faces, sketch.swatches, shades):
        faces.append(range(len(points), len(points) + len(face)))
        points += [places[i] for i in face]
        for sky in shade:
            paint += [*(channel * sky for channel in linear(colours[swatch])), 1]
    mesh = bpy.data.meshes.new("chief")
    mesh.from_pydata(points, [], faces)
    mesh.color_attributes.new("paint", "FLOAT_COLOR", "POINT").data.foreach_set("color", paint)
    material = bpy.data.materials.new("skin")
    material.use_nodes = True
    surface = material.node_tree.nodes["Principled BSDF"]
    surface.inputs["Roughness"].default_value, surface.inputs["Specular"].default_value = 0.75, 0.25
    colour = material.node_tree.nodes.new("ShaderNodeVertexColor")
    colour.layer_name = "paint"
    material.node_tree.links.new(colour.outputs["Color"], surface.inputs["Base Color"])
    mesh.materials.append(material)
    _link("chief", mesh)


def _link(name, data):
    thing = bpy.data.objects.new(name, data)
    bpy.context.scene.collection.objects.link(thing)
    return thing


def _world(scene, sky, strength, backdrop):
    """Even light from all round; the camera sees the plain backdrop in its place."""
    world = scene.world = bpy.data.worlds.new("world")
    world.use_nodes = True
    nodes, links = world.node_tree.nodes, world.node_tree.links
    nodes.clear()
    seen, glow, ray, mixed, output = (nodes.new("ShaderNode" + kind) for kind in (
        "Background", "Background", "LightPath", "MixShader", "OutputWorld"))
    glow.inputs["Color"].default_value, glow.inputs["Strength"].default_value = (*linear(sky), 1), strength
    seen.inputs["Color"].default_value = (*linear(backdrop), 1)
    links.new(ray.outputs["Is Camera Ray"], mixed.inputs[0])
    links.new(glow.outputs[0], mixed.inputs[1])
    links.new(seen.outputs[0], mixed.inputs[2])
    links.new(mixed.outputs[0], output.inputs[0])


def _from(turn, height):
    a, h = radians(turn), radians(height)
    return Vector((sin(a) * cos(h), -cos(a) * cos(h), sin(h)))


def _sun(turn, height, energy, colour, softness):
    lamp = _link("sun", bpy.data.lights.new("sun", "SUN"))
    lamp.data.energy, lamp.data.color, lamp.data.angle = energy, linear(colour), radians(softness)
    lamp.rotation_euler = _from(turn, height).to_track_quat("Z", "Y").to_euler()


def _camera(scene, aim, field_of_view):
    camera = scene.camera = _link("camera", bpy.data.cameras.new("camera"))
    away = _from(0, 3)
    camera.location = aim + away * 6.6
    camera.rotation_euler = away.to_track_quat("Z", "Y").to_euler()
    camera.data.sensor_fit, camera.data.angle = "VERTICAL", radians(field_of_view)

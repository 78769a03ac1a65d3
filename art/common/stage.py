"""Renders models with the game's own lighting: direct light, three ambient colours dimmed by the baked occlusion, fog,
the same grade. So a picture from here is what the running game has to show."""
import os
from math import pi, radians

import bpy
import numpy
from mathutils import Vector

from .light import FILL_FROM, GRADE, LIGHT, SHINE, SUN_FROM

SUN_DISTANCE, SUN_RADIUS = 420, 7.0


def clear():
    bpy.ops.wm.read_factory_settings(use_empty=True)


def put(name, points, triangles, paint, look="green", shining=False):
    """paint: one linear red, green, blue, occlusion a point."""
    data = bpy.data.meshes.new(name)
    data.from_pydata(points, [], triangles)
    data.color_attributes.new("Col", "FLOAT_COLOR", "POINT").data.foreach_set("color", numpy.ravel(paint))
    data.materials.append(_shining() if shining else _lit(look))
    return _link(name, data)


def _link(name, data):
    thing = bpy.data.objects.new(name, data)
    bpy.context.scene.collection.objects.link(thing)
    return thing


class Nodes:
    """Short spelling for node trees."""

    def __init__(self, tree):
        self.tree = tree

    def __call__(self, kind, *inputs, out=0, **settings):
        node = self.tree.nodes.new("ShaderNode" + kind)
        for key, value in settings.items():
            setattr(node, key, value)
        for slot, value in enumerate(inputs):
            if isinstance(value, bpy.types.NodeSocket):
                self.tree.links.new(value, node.inputs[slot])
            elif value is not None:
                node.inputs[slot].default_value = value
        return node.outputs[out] if len(node.outputs) else None

    def math(self, operation, *inputs, clamp=False):
        return self("Math", *inputs, operation=operation, use_clamp=clamp)

    def vector(self, operation, *inputs, out=0):
        return self("VectorMath", *inputs, operation=operation, out=out)

    def grey(self, value):
        return self("CombineXYZ", value, value, value)

    def mix(self, share, a, b):
        return self.vector("ADD", self.vector("MULTIPLY", a, self.grey(self.math("SUBTRACT", 1.0, share))),
                           self.vector("MULTIPLY", b, self.grey(share)))


def _material(name):
    material = bpy.data.materials.new(name)
    material.use_nodes = True
    material.node_tree.nodes.clear()
    nodes = Nodes(material.node_tree)
    paint = material.node_tree.nodes.new("ShaderNodeAttribute")
    paint.attribute_name = "Col"
    return material, nodes, paint


def _lit(look):
    if look in bpy.data.materials:
        return bpy.data.materials[look]
    light = LIGHT[look]
    material, n, paint = _material(look)
    albedo, occlusion = paint.outputs["Color"], paint.outputs["Alpha"]
    normal = n("NewGeometry", out=1)
    up = n.vector("DOT_PRODUCT", normal, (0, 0, 1), out=1)
    ambient = n.mix(n.math("MAXIMUM", up, 0.0), light["horizon"], light["sky"])
    ambient = n.mix(n.math("MAXIMUM", n.math("MULTIPLY", up, -1.0), 0.0), ambient, light["ground"])
    fill = n.math("MAXIMUM", n.vector("DOT_PRODUCT", normal, tuple(Vector(FILL_FROM).normalized()), out=1), 0.0)
    still = n.vector("ADD", n.vector("MULTIPLY", ambient, n.grey(occlusion)),
                     n.vector("MULTIPLY", light["fill"], n.grey(fill)))
    lit = n("AddShader", n("Emission", n.vector("MULTIPLY", albedo, still), 1.0), n("BsdfDiffuse", albedo, 0.0))
    depth = n("CameraData", out=2)
    haze = n.math("DIVIDE", n.math("SUBTRACT", depth, float(light["fogStart"])),
                  float(light["fogEnd"] - light["fogStart"]), clamp=True)
    n("OutputMaterial", n("MixShader", haze, lit, n("Emission", (*light["fog"], 1), 1.0)))
    return material


def _shining():
    if "shining" in bpy.data.materials:
        return bpy.data.materials["shining"]
    material, n, paint = _material("shining")
    n("OutputMaterial", n("Emission", paint.outputs["Color"], SHINE))
    return material


def sun(look="green", target=(4.8, 30, 0)):
    """The game's shadowed spot: far away, no attenuation."""
    lamp = bpy.data.lights.new("sun", "SPOT")
    lamp.spot_size, lamp.spot_blend, lamp.shadow_soft_size = radians(60), 0.0, SUN_RADIUS
    lamp.use_nodes = True
    emission, n = lamp.node_tree.nodes["Emission"], Nodes(lamp.node_tree)
    emission.inputs["Color"].default_value = (*LIGHT[look]["sun"], 1)
    lamp.energy = 4 * pi * pi    # makes a white sheet that faces the light exactly 1
    lamp.node_tree.links.new(n("LightFalloff", 1.0, 0.0, out=2), emission.inputs["Strength"])
    thing, towards = _link("sun", lamp), Vector(SUN_FROM).normalized()
    thing.location = Vector(target) + towards * SUN_DISTANCE
    thing.rotation_euler = towards.to_track_quat("Z", "Y").to_euler()


def camera(place=(4.8, -172.4, 130), pitch=37.0, view=36.0, turn=0.0):
    """The game's camera; `view` is the vertical field of view in degrees."""
    eye = bpy.data.cameras.new("eye")
    eye.sensor_fit, eye.angle, eye.clip_end = "VERTICAL", radians(view), 3000
    thing = _link("eye", eye)
    thing.location, thing.rotation_euler = place, (radians(90 - pitch), 0, radians(turn))
    bpy.context.scene.camera = thing
    return thing


def picture(path, look="green", width=720, height=1280, samples=48, backdrop=None):
    scene = bpy.context.scene
    scene.render.engine = "CYCLES"
    scene.cycles.samples, scene.cycles.max_bounces, scene.cycles.transparent_max_bounces = samples, 0, 8
    scene.cycles.use_denoising = scene.cycles.use_adaptive_sampling = False
    scene.render.resolution_x, scene.render.resolution_y, scene.render.resolution_percentage = width, height, 100
    scene.world = scene.world or bpy.data.worlds.new("haze")
    scene.world.use_nodes = True
    scene.world.node_tree.nodes["Background"].inputs[0].default_value = (*(backdrop or LIGHT[look]["fog"]), 1)
    scene.view_settings.view_transform = "Raw"
    scene.render.image_settings.file_format, scene.render.image_settings.color_depth = "OPEN_EXR", "32"
    raw = f"{path}.exr"
    scene.render.filepath = raw
    bpy.ops.render.render(write_still=True)
    shot = bpy.data.images.load(raw)
    shot.colorspace_settings.name = "Non-Color"
    pixels = numpy.empty(width * height * 4, "f4")
    shot.pixels.foreach_get(pixels)
    os.remove(raw)
    pixels = pixels.reshape(-1, 4)
    pixels[:, :3] = graded(pixels[:, :3])
    save(path, pixels, width, height)


def save(path, pixels, width, height):
    result = bpy.data.images.new("result", width, height, alpha=True)
    result.pixels.foreach_set(numpy.ascontiguousarray(pixels, "f4").ravel())
    result.filepath_raw, result.file_format = str(path), "PNG"
    result.save()


def graded(rgb):
    """The shaders' last step: black point, gain, offset, then sRGB."""
    rgb = numpy.maximum(rgb - GRADE["blackPoint"], 0) / (1 - GRADE["blackPoint"])
    rgb = numpy.clip(rgb * GRADE["gain"] + GRADE["offset"], 0, 1)
    return numpy.where(rgb <= 0.0031308, rgb * 12.92, 1.055 * rgb ** (1 / 2.4) - 0.055)

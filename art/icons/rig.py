"""One camera, one set of lights and one finish for every icon."""
import math
import os
import struct
import subprocess
import tempfile
import zlib

import bpy
import numpy
from mathutils import Euler, Vector

SIZE = 256             # pixels of a finished icon
OVERSAMPLING = 2       # rendered larger, so that drawn lines come out smooth
SAMPLES = 16           # rays for each rendered pixel
FILL = 0.93            # share of the picture that the longer side takes
RIM = 2.6              # pixels of dark rim around the silhouette
CONTOUR = 1.4          # pixels of dark line where one part stands before another
RIM_COLOUR = (0.13, 0.07, 0.05)
CAMERA_TILT = 66       # degrees; 90 looks straight ahead
LIGHTS = (             # place, size, watts, colour
    ((-3.2, -4.0, 4.6), 2.6, 620, (1.00, 0.93, 0.80)),    # the sun over the left shoulder
    ((4.4, -2.6, 1.0), 3.0, 170, (0.70, 0.82, 1.00)),     # cool fill from the right
    ((2.4, 4.2, 3.4), 2.2, 620, (1.00, 0.86, 0.66)),      # warm edge from behind
)


_passes = tempfile.TemporaryDirectory(prefix="icons-")


def prepare():
    """An empty scene with the rig in it."""
    bpy.ops.wm.read_factory_settings(use_empty=True)
    scene = bpy.context.scene
    scene.render.engine = "CYCLES"
    scene.cycles.samples = SAMPLES
    scene.cycles.use_denoising = False
    scene.cycles.max_bounces = 3
    scene.cycles.sample_clamp_indirect = 2
    scene.render.film_transparent = True
    scene.render.resolution_x = scene.render.resolution_y = SIZE * OVERSAMPLING
    scene.view_layers[0].use_pass_z = True
    scene.camera = bpy.data.objects.new("camera", bpy.data.cameras.new("camera"))
    scene.camera.data.type = "ORTHO"
    scene.camera.rotation_euler = Euler((math.radians(CAMERA_TILT), 0, 0))
    scene.collection.objects.link(scene.camera)
    for place, size, watts, colour in LIGHTS:
        lamp = bpy.data.objects.new("lamp", bpy.data.lights.new("lamp", "AREA"))
        lamp.data.energy, lamp.data.size, lamp.data.color = watts, size, colour
        lamp.location = place
        lamp.rotation_euler = Vector(place).to_track_quat("Z", "Y").to_euler()
        scene.collection.objects.link(lamp)
    _paint_sky(scene)
    _write_passes(scene)


def _paint_sky(scene):
    """What metal reflects: bright above, a dark horizon, warm ground."""
    scene.world = bpy.data.worlds.new("sky")
    scene.world.use_nodes = True
    nodes, links = scene.world.node_tree.nodes, scene.world.node_tree.links
    height, ramp = nodes.new("ShaderNodeSeparateXYZ"), nodes.new("ShaderNodeValToRGB")
    reach = nodes.new("ShaderNodeMapRange")
    reach.inputs["From Min"].default_value = -1
    links.new(nodes.new("ShaderNodeTexCoord").outputs["Generated"], height.inputs[0])
    links.new(height.outputs["Z"], reach.inputs["Value"])
    links.new(reach.outputs[0], ramp.inputs[0])
    links.new(ramp.outputs[0], nodes["Background"].inputs[0])
    stops = ramp.color_ramp.elements
    stops[0].position, stops[0].color = 0.25, (0.42, 0.30, 0.24, 1)
    stops[1].position, stops[1].color = 0.85, (1.05, 1.08, 1.15, 1)
    stops.new(0.50).color = (0.30, 0.28, 0.30, 1)
    stops.new(0.62).color = (0.75, 0.76, 0.80, 1)


def _write_passes(scene):
    scene.use_nodes = True
    nodes, links = scene.node_tree.nodes, scene.node_tree.links
    nodes.clear()
    layers, output = nodes.new("CompositorNodeRLayers"), nodes.new("CompositorNodeOutputFile")
    output.base_path = _passes.name
    output.format.file_format, output.format.color_depth = "OPEN_EXR", "32"
    output.file_slots.clear()
    for name, socket in (("colour", "Image"), ("depth", "Depth")):
        output.file_slots.new(name)
        links.new(layers.outputs[socket], output.inputs[name])


def fit_camera(size):
    """Centres the camera on what stands in the scene and fills the picture with it."""
    scene, graph = bpy.context.scene, bpy.context.evaluated_depsgraph_get()
    view = scene.camera.rotation_euler.to_matrix()
    bodies = [body.evaluated_get(graph) for body in scene.objects if body.type == "MESH"]
    seen = numpy.array([view.transposed() @ vertex.co for body in bodies for vertex in body.data.vertices])
    low, high = seen.min(axis=0), seen.max(axis=0)
    middle = (low + high) / 2
    scene.camera.location = view @ Vector((middle[0], middle[1], high[2] + 2))
    scene.camera.data.ortho_scale = float(max(high[0] - low[0], high[1] - low[1])) / (FILL * size)


def render(path, size=1.0):
    """Renders the scene into a finished icon."""
    fit_camera(size)
    bpy.ops.render.render()
    colour, depth = (_read(os.path.join(_passes.name, name + "0001.exr")) for name in ("colour", "depth"))
    write_png(path, finish(colour, depth[..., 0]))


def _read(path):
    picture = bpy.data.images.load(path)
    picture.colorspace_settings.name = "Non-Color"
    width, height = picture.size
    pixels = numpy.empty(width * height * 4, numpy.float32)
    picture.pixels.foreach_get(pixels)
    bpy.data.images.remove(picture)
    os.remove(path)
    return pixels.reshape(height, width, 4)[::-1]


def finish(colour, depth):
    """Encodes the picture, draws contours and rim, and brings it down to its size."""
    alpha = colour[..., 3:].clip(0, 1)
    rgb = colour[..., :3] / numpy.maximum(alpha, 1e-4)
    highlight = 0.8 + 0.2 * numpy.tanh((rgb - 0.8) / 0.5)
    rgb = numpy.where(rgb > 0.8, highlight, rgb.clip(0))
    rgb = numpy.where(rgb <= 0.0031308, rgb * 12.92, 1.055 * rgb ** (1 / 2.4) - 0.055)
    hidden = depth + _grow(-depth, CONTOUR * OVERSAMPLING)    # how far behind a neighbour
    rgb = rgb * (1 - 0.62 * ((hidden - 0.07) / 0.10).clip(0, 1))[..., None]
    rim = _grow(alpha[..., 0], RIM * OVERSAMPLING)[..., None]
    cover = alpha + rim * (1 - alpha)
    layered = numpy.concatenate([rgb * alpha + numpy.array(RIM_COLOUR) * rim * (1 - alpha), cover], axis=2)
    small = layered.reshape(SIZE, OVERSAMPLING, SIZE, OVERSAMPLING, 4).mean(axis=(1, 3))
    small[..., :3] /= numpy.maximum(small[..., 3:], 1e-4)
    return (small.clip(0, 1) * 255 + 0.5).astype(numpy.uint8)


def _grow(field, radius):
    """The largest value within a radius of every pixel."""
    reach, result = int(math.ceil(radius)), field.copy()
    height, width = field.shape
    for dy in range(-reach, reach + 1):
        for dx in range(-reach, reach + 1):
            if 0 < dx * dx + dy * dy <= radius * radius:
                there = (slice(max(dy, 0), height + min(dy, 0)), slice(max(dx, 0), width + min(dx, 0)))
                here = (slice(max(-dy, 0), height + min(-dy, 0)), slice(max(-dx, 0), width + min(-dx, 0)))
                numpy.maximum(result[here], field[there], out=result[here])
    return result


def write_png(path, pixels):
    """Saves a picture with 256 colours chosen for it: a third of the size, and no difference to see."""
    def chunk(kind, data):
        return struct.pack(">I", len(data)) + kind + data + struct.pack(">I", zlib.crc32(kind + data))
    height, width, _ = pixels.shape
    rows = numpy.concatenate([numpy.zeros((height, 1), numpy.uint8), pixels.reshape(height, -1)], axis=1)
    header = struct.pack(">IIBBBBB", width, height, 8, 6, 0, 0, 0)
    full = b"\x89PNG\r\n\x1a\n" + chunk(b"IHDR", header) + chunk(b"IDAT", zlib.compress(rows.tobytes(), 1)) \
        + chunk(b"IEND", b"")
    command = ["pngquant", "--speed", "1", "--strip", "256", "-"]
    small = subprocess.run(command, input=full, stdout=subprocess.PIPE, check=True).stdout
    os.makedirs(os.path.dirname(path), exist_ok=True)
    with open(path, "wb") as file:
        file.write(small)

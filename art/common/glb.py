"""Facets to meshes, and meshes, joints and clips to a binary glTF file."""
import json
import struct

import numpy
from mathutils import Vector
from mathutils.geometry import tessellate_polygon

FLOAT, BYTE, SHORT, INT = 5126, 5121, 5123, 5125
SMALL_SIGNED, SIGNED = 5120, 5122
KINDS = {FLOAT: "<f4", BYTE: "u1", SHORT: "<u2", INT: "<u4", SMALL_SIGNED: "i1", SIGNED: "<i2"}
CORNERS, TRIANGLES = 34962, 34963    # what a view is for
WIDTHS = {1: "SCALAR", 2: "VEC2", 3: "VEC3", 4: "VEC4", 16: "MAT4"}


def normal_of(corners):
    """Right for bent and for hollow outlines too."""
    normal = Vector()
    for a, b in zip(corners, corners[1:] + corners[:1]):
        normal += Vector(((a.y - b.y) * (a.z + b.z), (a.z - b.z) * (a.x + b.x), (a.x - b.x) * (a.y + b.y)))
    return normal.normalized()


class Mesh:
    """Flat facets, sorted by material. Corners that agree in everything are stored once."""

    def __init__(self):
        self.parts = {}    # material -> (vertices with their numbers, indices)

    def facet(self, material, corners, colours, weights=None):
        """corners: in glTF axes. colours: red, green, blue (linear) and occlusion. weights: ((joint, share), ...)"""
        corners = [Vector(c) for c in corners]
        normal = normal_of(corners)
        if normal.length < 0.5:
            return    # without area
        vertices, indices = self.parts.setdefault(material, ({}, []))
        numbers = []
        for i, corner in enumerate(corners):
            key = (*(round(x, 4) for x in corner), *(round(x, 3) for x in normal),
                   *(round(min(max(x, 0), 1) * 65535) for x in colours[i]), *(weights[i] if weights else ()))
            numbers.append(vertices.setdefault(key, len(vertices)))
        if len(corners) == 3:
            triangles = [(0, 1, 2)]
        elif len(corners) == 4 and _is_convex(corners, normal):
            triangles = [(0, 1, 2), (0, 2, 3)]
        else:
            triangles = tessellate_polygon([corners])
        for triangle in triangles:
            a, b, c = (corners[i] for i in triangle)
            if (b - a).cross(c - a).dot(normal) < 0:
                triangle = triangle[::-1]
            if len({numbers[i] for i in triangle}) == 3:
                indices.extend(numbers[i] for i in triangle)

    def triangles(self):
        return sum(len(indices) // 3 for _, indices in self.parts.values())

    def vertices(self):
        return sum(len(vertices) for vertices, _ in self.parts.values())


def _is_convex(corners, normal):
    edges = list(zip(corners, corners[1:] + corners[:1]))
    return all((b - a).cross(d - b).dot(normal) > 0 for (a, b), (_, d) in zip(edges, edges[1:] + edges[:1]))


class Glb:
    """One file. Nodes, skins and clips refer to each other by the numbers that the methods return."""

    def __init__(self):
        self.binary = bytearray()
        self.document = {"asset": {"version": "2.0", "generator": "art/build"}, "scene": 0, "scenes": [{"nodes": []}],
                         "extensionsUsed": ["KHR_mesh_quantization"], "extensionsRequired": ["KHR_mesh_quantization"]}

    def _add(self, kind, entry):
        entries = self.document.setdefault(kind, [])
        entries.append(entry)
        return len(entries) - 1

    def _accessor(self, values, kind=FLOAT, target=None, share=False, limits=False):
        """share: the numbers lie between -1 or 0 and 1 and are stored as whole parts of that."""
        values = numpy.array(values, "f8")
        values = values.reshape(len(values), -1)
        kept, stride = values.shape[1], {}
        if share:
            values = numpy.round(values * numpy.iinfo(KINDS[kind]).max)
        if target == CORNERS and kind in (BYTE, SMALL_SIGNED) and kept == 3:
            values, stride = numpy.c_[values, numpy.zeros(len(values))], {"byteStride": 4}    # corners lie aligned
        values = numpy.ascontiguousarray(values, KINDS[kind])
        self.binary += bytes(-len(self.binary) % 4)
        view = {"buffer": 0, "byteOffset": len(self.binary), "byteLength": values.nbytes, **stride}
        self.binary += values.tobytes()
        accessor = {"bufferView": self._add("bufferViews", {**view, **({"target": target} if target else {})}),
                    "componentType": kind, "count": len(values), "type": WIDTHS[kept]}
        if share:
            accessor["normalized"] = True
        if limits:
            accessor.update(min=values.min(0).tolist(), max=values.max(0).tolist())
        return self._add("accessors", accessor)

    def _material(self, name):
        for number, material in enumerate(self.document.get("materials", ())):
            if material["name"] == name:
                return number
        entry = {"name": name, "pbrMetallicRoughness": {"metallicFactor": 0, "roughnessFactor": 1}}
        if name == "shining":
            entry["extensions"] = {"KHR_materials_unlit": {}}
            self.document["extensionsUsed"].append("KHR_materials_unlit")
        return self._add("materials", entry)

    def mesh(self, name, mesh):
        primitives = []
        for material, (vertices, indices) in mesh.parts.items():
            rows = list(vertices)
            table = numpy.array([row[:10] for row in rows], "f8")
            attributes = {"POSITION": self._accessor(table[:, 0:3], target=CORNERS, limits=True),
                          "NORMAL": self._accessor(table[:, 3:6], SMALL_SIGNED, CORNERS, share=True),
                          "COLOR_0": self._accessor(table[:, 6:10] / 65535, SHORT, CORNERS, share=True)}
            if len(rows[0]) > 10:
                joints, shares = numpy.zeros((len(rows), 4)), numpy.zeros((len(rows), 4))
                for i, row in enumerate(rows):
                    for k, (joint, share) in enumerate(row[10:]):
                        joints[i, k], shares[i, k] = joint, share
                shares[:, 0] = 1 - numpy.round(shares[:, 1] * 255) / 255    # whole parts that add up
                attributes["JOINTS_0"] = self._accessor(joints, BYTE, CORNERS)
                attributes["WEIGHTS_0"] = self._accessor(shares, BYTE, CORNERS, share=True)
            wide = INT if len(rows) > 65535 else SHORT
            primitives.append({"attributes": attributes, "indices": self._accessor(indices, wide, TRIANGLES),
                               "material": self._material(material)})
        return self._add("meshes", {"name": name, "primitives": primitives})

    def node(self, name, parent=None, at=None, **more):
        """more: mesh, skin, rotation ... as glTF names them."""
        if at is not None and any(at):
            more["translation"] = [round(x, 5) for x in at]
        number = self._add("nodes", {"name": name, **more})
        family = self.document["scenes"][0]["nodes"] if parent is None else \
            self.document["nodes"][parent].setdefault("children", [])
        family.append(number)
        return number

    def skin(self, joints, places):
        """Joints rest unrotated, so the inverse of a joint is a mere shift."""
        inverse = numpy.tile(numpy.eye(4), (len(joints), 1, 1))
        inverse[:, 3, :3] = -numpy.array(places)    # columns come first in the file
        return self._add("skins", {"joints": joints, "skeleton": joints[0],
                                   "inverseBindMatrices": self._accessor(inverse.reshape(-1, 16))})

    def clip(self, name, times, tracks):
        """tracks: (node, "rotation" or "translation", one value a time); all share one time line."""
        line = self._accessor(times, limits=True)
        samplers = []
        for _, path, values in tracks:
            output = self._accessor(values, SIGNED, share=True) if path == "rotation" else self._accessor(values)
            samplers.append({"input": line, "interpolation": "LINEAR", "output": output})
        channels = [{"sampler": i, "target": {"node": node, "path": path}} for i, (node, path, _) in enumerate(tracks)]
        return self._add("animations", {"name": name, "samplers": samplers, "channels": channels})

    def write(self, path):
        self.binary += bytes(-len(self.binary) % 4)
        self.document["buffers"] = [{"byteLength": len(self.binary)}]
        text = json.dumps(self.document, separators=(",", ":")).encode()
        text += b" " * (-len(text) % 4)
        path.parent.mkdir(parents=True, exist_ok=True)
        path.write_bytes(struct.pack("<4sIIII", b"glTF", 2, 28 + len(text) + len(self.binary), len(text), 0x4E4F534A)
                         + text + struct.pack("<II", len(self.binary), 0x004E4942) + self.binary)

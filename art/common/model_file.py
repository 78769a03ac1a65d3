"""Reads the game's model files back: to look at them and to check what the game relies on."""
import json
import struct

import numpy

KINDS = {5120: "i1", 5122: "<i2", 5121: "u1", 5123: "<u2", 5125: "<u4", 5126: "<f4"}
WIDTHS = {"SCALAR": 1, "VEC2": 2, "VEC3": 3, "VEC4": 4, "MAT4": 16}


class ModelFile:
    def __init__(self, path):
        data = open(path, "rb").read()
        size = struct.unpack_from("<I", data, 12)[0]
        self.size, self.json, self.binary = len(data), json.loads(data[20:20 + size]), data[28 + size:]
        self.nodes = self.json["nodes"]
        self.parent = {child: i for i, node in enumerate(self.nodes) for child in node.get("children", ())}
        self.named = {node["name"]: i for i, node in enumerate(self.nodes)}
        self.clips = {clip["name"]: clip for clip in self.json.get("animations", ())}

    def values(self, accessor):
        a = self.json["accessors"][accessor]
        view = self.json["bufferViews"][a["bufferView"]]
        width = WIDTHS[a["type"]]
        kind = numpy.dtype(KINDS[a["componentType"]])
        stride = view.get("byteStride", width * kind.itemsize) // kind.itemsize
        flat = numpy.frombuffer(self.binary, kind, a["count"] * stride, view["byteOffset"])
        values = flat.reshape(-1, stride)[:, :width]
        return values / numpy.iinfo(values.dtype).max if a.get("normalized") else values

    def pose(self, clip, phase):
        """Node -> the animated parts of its transform, at a phase from 0 to 1."""
        result = {}
        for channel in self.clips[clip]["channels"]:
            frames = self.values(self.clips[clip]["samplers"][channel["sampler"]]["output"])
            target = channel["target"]
            result.setdefault(target["node"], {})[target["path"]] = frames[round(phase * (len(frames) - 1))]
        return result

    def matrix(self, node, pose):
        """From a node's own axes to the file's, as column vectors."""
        matrix = numpy.eye(4)
        while node is not None:
            own = {**self.nodes[node], **pose.get(node, {})}
            x, y, z, w = own.get("rotation", (0, 0, 0, 1))
            local = numpy.eye(4)
            local[:3, :3] = numpy.array([[1 - 2 * (y * y + z * z), 2 * (x * y - z * w), 2 * (x * z + y * w)],
                                         [2 * (x * y + z * w), 1 - 2 * (x * x + z * z), 2 * (y * z - x * w)],
                                         [2 * (x * z - y * w), 2 * (y * z + x * w), 1 - 2 * (x * x + y * y)]])
            local[:3, 3] = own.get("translation", (0, 0, 0))
            matrix, node = local @ matrix, self.parent.get(node)
        return matrix

    def parts(self, pose=None, only=None):
        """(node name, material, points, triangles, colours) of every mesh, in the file's axes."""
        pose = pose or {}
        for number, node in enumerate(self.nodes):
            if "mesh" not in node or only and not self._within(number, only):
                continue
            for part in self.json["meshes"][node["mesh"]]["primitives"]:
                read = {name: self.values(accessor) for name, accessor in part["attributes"].items()}
                points = numpy.c_[read["POSITION"], numpy.ones(len(read["POSITION"]))]
                if "skin" in node:
                    skin = self.json["skins"][node["skin"]]
                    binds = self.values(skin["inverseBindMatrices"]).reshape(-1, 4, 4).transpose(0, 2, 1)
                    bones = numpy.array([self.matrix(joint, pose) @ bind for joint, bind in zip(skin["joints"], binds)])
                    blend = (bones[read["JOINTS_0"]] * read["WEIGHTS_0"][:, :, None, None]).sum(1)
                    points = (blend @ points[:, :, None])[:, :, 0]
                else:
                    points = points @ self.matrix(number, pose).T
                triangles = self.values(part["indices"]).reshape(-1, 3)
                material = self.json["materials"][part["material"]]["name"]
                yield node["name"], material, points[:, :3], triangles, read["COLOR_0"]

    def _within(self, node, name):
        while node is not None:
            if self.nodes[node]["name"] == name:
                return True
            node = self.parent.get(node)
        return False

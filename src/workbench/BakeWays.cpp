#include "engine/gfx/Model.h"
#include "engine/nav/Ways.h"
#include "engine/platform/Files.h"
#include "workbench/ProjectFile.h"
#include "workbench/WorkbenchCommand.h"

#include <fmt/core.h>

namespace {
int Fail(const std::string& file, const std::string& why) {
    fmt::print(stderr, "{}: {}\n", file, why);
    return 1;
}

std::vector<Vec3> TrianglesOf(const Model& model) {
    std::vector<Vec3> corners;
    for (size_t i = 0; i < model.nodes.size(); ++i) {
        const Mesh* mesh = model.nodes[i].mesh;
        if (!mesh) continue;
        const Mat4 place = model.RestPlace(static_cast<int>(i));
        for (const uint32_t index : mesh->indices)
            corners.emplace_back(place * Vec4(mesh->vertices[index].position, 1));
    }
    return corners;
}
}    // namespace

// Bakes the mesh of ways of one area from the model of its walkable ground.
static int BakeWays(std::span<const std::string> arguments) {
    if (arguments.size() != 2) return Fail("bake", "needs a model and the file to write");
    const std::string& source = arguments[0];
    const std::optional<std::string> glb = Files::Read(source);
    if (!glb) return Fail(source, "can't be read");
    std::string error;
    const std::shared_ptr<Model> model = ReadModel(*glb, source, error);
    if (!model) return Fail(source, error);
    // The strips that are marked lie along the middle of the ways and need no distance from their edges.
    const std::vector<std::byte> baked = Ways::Bake(TrianglesOf(*model), {.radius = 0}, error);
    if (!error.empty()) return Fail(source, error);
    error = WriteProjectFile(arguments[1], {reinterpret_cast<const char*>(baked.data()), baked.size()});
    return error.empty() ? 0 : Fail("bake", error);
}
static const WorkbenchCommand kBakeCommand("bake",
                                           "bake GROUND.glb FILE   bakes where one can walk on a model",
                                           BakeWays);

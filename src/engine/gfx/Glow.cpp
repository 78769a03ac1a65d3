#include "engine/gfx/Colors.h"
#include "engine/gfx/Renderer.h"

// The shine round a flame: a soft disc that adds its light to what lies behind it.
class Glow : public Renderer {
public:
    Color color;    // as displayed
    float radius = 4;
    float strength = 0.3f;

    Bounds WorldBounds() override;
    void AddTo(DrawList& list) override;

protected:
    void OnCreate() override;

private:
    Injected<Materials> m_materials;

    HAS_FIELDS(Glow);
};

FIELDS(Glow, Renderer, optional(color), optional(radius), optional(strength))

namespace {
// A square that the shader turns towards the camera.
const Mesh& Disc() {
    static const Mesh disc = [] {
        Mesh mesh;
        mesh.name = "disc";
        for (const Vec3& corner : {Vec3(-1, -1, 0), Vec3(1, -1, 0), Vec3(1, 1, 0), Vec3(-1, 1, 0)})
            mesh.vertices.emplace_back().position = corner;
        mesh.indices = {0, 1, 2, 0, 2, 3};
        return mesh;
    }();
    return disc;
}
}    // namespace

void Glow::OnCreate() { castsShadows = false; }

Bounds Glow::WorldBounds() {
    const Vec3 centre = GetObject().Position();
    return {centre - radius, centre + radius};
}

void Glow::AddTo(DrawList& list) {
    MeshDraw& draw = list.meshes.emplace_back();
    draw.mesh = &Disc();
    draw.indexCount = 6;
    draw.material = &m_materials->Get("glow");
    draw.place[0][0] = draw.place[1][1] = draw.place[2][2] = radius;
    draw.place[3] = Vec4(GetObject().Position(), 1);
    draw.color = ToLinear(color) * strength;
}

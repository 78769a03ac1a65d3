/*
 * Generates two models from plain numbers: a still landscape in one mesh, and an orc of 20 balls
 * on 20 bones with two looping clips. Land computes in right-handed coordinates, lets a Place move
 * each shape to its spot and mirrors z only where Triangle writes the corners. MakeOrc mirrors its
 * corners, joints and normals itself, and MakeClip turns its angles round to match. The landscape
 * draws on one sequence of random numbers, so the order of its steps is part of its shape.
 */
#pragma once

#include "engine/anim/Clip.h"
#include "engine/gfx/Model.h"

#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <glm/gtc/quaternion.hpp>

#include <array>
#include <cmath>
#include <map>
#include <memory>
#include <numbers>
#include <vector>

// The models of the reference camp: the same shapes, from the same numbers, as in the engines that it is
// measured against. They were written for a right-handed world and are mirrored on their way into a mesh.
namespace reference {
constexpr float kPi = std::numbers::pi_v<float>, kTurn = 2 * kPi;

// Hills between -1.2 and 1.2. Ground and PlaceAt both ask here, which is what keeps huts, trees
// and orcs standing on the land.
inline float Height(float x, float z) { return 1.2f * std::sin(x * 0.11f) * std::cos(z * 0.09f); }

// Scales first, then turns, then moves, so a shape is described around its own origin and in its
// own size.
struct Place {
    Vec3 at;
    Quat turn;
    float scale;
    Vec3 operator()(const Vec3& point) const { return at + turn * (point * scale); }
};

inline Place PlaceAt(float x, float z, float turn, float scale) {
    return {{x, Height(x, z), z}, glm::angleAxis(turn, Vec3(0, 1, 0)), scale};
}
// Goes the given share of the way to white: 0.2 lightened by 0.5 becomes 0.6.
inline Vec3 Lighter(const Vec3& color, float by) { return color + (1.0f - color) * by; }
inline Vec3 Round(float angle, float radius, float y = 0) {
    return {std::cos(angle) * radius, y, std::sin(angle) * radius};
}
// Row j runs from the top pole (0) to the bottom pole (rings). The column wraps, so i = segments
// gives exactly the point of i = 0 and the ball closes without a gap.
inline Vec3 OnBall(const Vec3& radii, int i, int j, int segments, int rings) {
    const float turn = kTurn * static_cast<float>(i % segments) / static_cast<float>(segments);
    const float fall = kPi * static_cast<float>(j) / static_cast<float>(rings);
    return Vec3(std::sin(fall) * std::cos(turn), std::cos(fall), std::sin(fall) * std::sin(turn)) * radii;
}

// The clamp keeps the product within 16 bits; the cast cuts off, so 0.5 becomes 32767.
inline void SetColor(Vertex& vertex, const Vec3& color) {
    for (int c = 0; c < 3; ++c)
        vertex.color[c] = static_cast<uint16_t>(glm::clamp(color[c], 0.0f, 1.0f) * 65535);
}

// Good for one Build, because that moves the mesh out. The triangles add up to 20,000: 6,000 of
// ground, 20 huts of 200, 100 trees of 40, 100 rocks of 40 and 250 small ones of 8.
class Land {
public:
    std::shared_ptr<Model> Build() {
        Ground();
        Huts();
        Trees();
        Rocks();
        auto model = std::make_shared<Model>();
        model->name = "land";
        m_mesh->parts = {{"lit", 0, static_cast<int>(m_mesh->indices.size())}};
        for (const Vertex& vertex : m_mesh->vertices) m_mesh->bounds.Add(vertex.position);
        // The node takes the bare pointer before the next line moves the owner; after the move
        // m_mesh would be empty. The mesh itself stays at its address.
        model->nodes.push_back({.name = "land", .mesh = m_mesh.get()});
        model->meshes.push_back(std::move(m_mesh));
        return model;
    }

private:
    // A linear congruential generator of 31 bits, of which the upper 23 are used, a number that a
    // float holds exactly. Both ends can occur. From seed 1 the first state is 1103527590, and
    // Random(0, 1) gives about 0.514.
    float Random(float low, float high) {
        m_seed = (m_seed * 1103515245 + 12345) & 0x7fffffff;
        return low + (high - low) * static_cast<float>(m_seed >> 8) / static_cast<float>(0x7fffff);
    }
    Place Scatter(float x1, float x2, float z1, float z2, float s1, float s2, float side = 1) {
        // Declarators are evaluated from left to right, which fixes the order of the four draws.
        // As arguments of one call they would have no fixed order, and the landscape could differ
        // between compilers.
        const float x = side * Random(x1, x2), z = Random(z1, z2), turn = Random(0, kTurn),
                    scale = Random(s1, s2);
        return PlaceAt(x, z, turn, scale);
    }

    // Corners come clockwise as seen from outside, and the cross product then points outwards.
    // Mirroring z reverses the winding, so the corners are written as a, c, b to be clockwise
    // again. Each triangle has three corners of its own and thus one flat normal; it must have an
    // area, or the normal cannot be normalized.
    void Triangle(const Vec3& a, const Vec3& b, const Vec3& c, const Vec3& color) {    // clockwise
        const Vec3 normal = glm::normalize(glm::cross(c - a, b - a));
        for (const Vec3* point : {&a, &c, &b}) {
            m_mesh->indices.push_back(static_cast<uint32_t>(m_mesh->vertices.size()));
            Vertex& vertex = m_mesh->vertices.emplace_back();
            vertex.position = {point->x, point->y, -point->z};
            vertex.SetNormal({normal.x, normal.y, -normal.z});
            SetColor(vertex, color);
        }
    }
    void Square(const Vec3& a, const Vec3& b, const Vec3& c, const Vec3& d, const Vec3& color) {
        Triangle(a, b, c, color);
        Triangle(a, c, d, color);
    }
    void Box(const Place& at, const Vec3& centre, const Vec3& size, const Vec3& color) {
        Vec3 c[8];
        // The bits of i choose the side on x, y and z: corner 5 is binary 101, so +x, -y, +z.
        // kSides relies on this numbering and lists each face clockwise from outside.
        for (int i = 0; i < 8; ++i)
            c[i] = at(centre + size * 0.5f * Vec3(i & 1 ? 1 : -1, i & 2 ? 1 : -1, i & 4 ? 1 : -1));
        constexpr int kSides[6][4] = {{0, 1, 3, 2}, {5, 4, 6, 7}, {4, 0, 2, 6},
                                      {1, 5, 7, 3}, {2, 3, 7, 6}, {4, 5, 1, 0}};
        for (const auto& [p, q, r, s] : kSides) Square(c[p], c[q], c[r], c[s], color);
    }
    // Only the slope is built, the underside stays open. The height of the rim is base, that of
    // the tip base + height.
    void Cone(const Place& at, float base, float radius, float height, int sides, const Vec3& color) {
        const float step = kTurn / static_cast<float>(sides);
        for (int i = 0; i < sides; ++i)
            Triangle(at(Round(step * static_cast<float>(i + 1), radius, base)), at({0, base + height, 0}),
                     at(Round(step * static_cast<float>(i), radius, base)), color);
    }
    void Ball(const Place& at, const Vec3& radii, int segments, int rings, const Vec3& color) {
        for (int j = 0; j < rings; ++j)
            for (int i = 0; i < segments; ++i) {
                const Vec3 a = at(OnBall(radii, i, j, segments, rings)),
                           b = at(OnBall(radii, i + 1, j, segments, rings));
                const Vec3 c = at(OnBall(radii, i + 1, j + 1, segments, rings));
                const Vec3 d = at(OnBall(radii, i, j + 1, segments, rings));
                // In the top row a and b are the same pole, in the bottom row c and d are, so one
                // triangle of each square there would have no area and is left out. That leaves
                // segments * (2 * rings - 2) triangles: 40 for 5 by 5, 8 for 4 by 2.
                if (j > 0) Triangle(a, c, b, color);
                if (j < rings - 1) Triangle(a, d, c, color);
            }
    }

    void Ground() {
        const Vec3 grass(0.30f, 0.42f, 0.20f), earth(0.58f, 0.44f, 0.28f);
        for (int row = 0; row < 50; ++row)
            for (int column = 0; column < 60; ++column) {
                const float x = -120 + static_cast<float>(column) * 4,
                            z = -210 + static_cast<float>(row) * 6.6f;
                // Bare earth around (0, -20) that fades to grass: where the distances on x and z
                // add up to 45 the mix is 1 - 45 / 90 = 0.5, and from 90 on it is all grass.
                const float worn = glm::clamp(1 - (std::abs(x) + std::abs(z + 20)) / 90, 0.0f, 1.0f);
                Square({x, Height(x, z), z}, {x + 4, Height(x + 4, z), z},
                       {x + 4, Height(x + 4, z + 6.6f), z + 6.6f}, {x, Height(x, z + 6.6f), z + 6.6f},
                       Lighter(glm::mix(grass, earth, worn), Random(0, 0.08f)));
            }
    }
    void Huts() {
        for (int i = 0; i < 20; ++i) {
            // The huts stand on an oval around (0, -30), the odd ones 6 further out on x and 8 on
            // z.
            const float angle = kTurn * static_cast<float>(i) / 20, odd = static_cast<float>(i % 2);
            const Place at =
                PlaceAt(std::cos(angle) * (30 + 6 * odd), -30 + std::sin(angle) * (58 + 8 * odd), -angle, 1);
            Box(at, {0, 2.2f, 0}, {8, 4.4f, 7}, {0.50f, 0.34f, 0.20f});
            // Seven logs on each side, stacked by the whole-number division: log 5 lies at x =
            // -4.1 and at a height of 0.4 + 0.6 * 2 = 1.6.
            for (int log = 0; log < 14; ++log)
                Box(at, {(log % 2 ? -1 : 1) * 4.1f, 0.4f + 0.6f * static_cast<float>(log / 2), 0},
                    {0.5f, 0.5f, 8}, {0.40f, 0.26f, 0.15f});
            Box(at, {0, 1.6f, 3.6f}, {2.2f, 3.2f, 0.3f}, {0.86f, 0.55f, 0.20f});
            Cone(at, 4.4f, 7, 4.6f, 8, {0.66f, 0.28f, 0.16f});
        }
    }
    void Trees() {
        for (int tree = 0; tree < 100; ++tree) {
            // Drawn ahead of the four numbers in Scatter; moving it would change this tree and
            // those after it.
            const float side = Random(0, 1) < 0.5f ? -1 : 1;
            const Place at = Scatter(46, 100, -200, 60, 0.8f, 1.5f, side);
            for (int i = 0; i < 4; ++i) {
                const Vec3 p = Round(kTurn / 4 * static_cast<float>(i), 0.6f),
                           q = Round(kTurn / 4 * static_cast<float>(i + 1), 0.6f);
                const Vec3 up(0, 3, 0);
                Square(at(q), at(q + up), at(p + up), at(p), {0.36f, 0.24f, 0.15f});
            }
            // The rims lie at 2, 4, 6 and 8 and each cone is 3.4 high, so its tip reaches into the
            // next one. The lowest also hides the open top of the trunk at 3.
            for (int layer = 0; layer < 4; ++layer) {
                const float high = static_cast<float>(layer);
                Cone(at, 2 + high * 2, 3.8f - high * 0.8f, 3.4f, 8,
                     Lighter({0.16f, 0.36f, 0.20f}, high * 0.06f));
            }
        }
    }
    void Rocks() {
        for (int i = 0; i < 100; ++i) {
            const Place at = Scatter(-60, 60, -190, 60, 0.6f, 2.2f);
            Ball(at, {1.6f, 1.1f, 1.3f}, 5, 5, Lighter({0.46f, 0.46f, 0.50f}, Random(0, 0.2f)));
        }
        for (int i = 0; i < 250; ++i) {
            const Place at = Scatter(-40, 40, -110, 50, 0.4f, 0.9f);
            Ball(at, {1, 1.2f, 1}, 4, 2, Lighter({0.90f, 0.50f, 0.22f}, Random(0, 0.2f)));
        }
    }

    std::unique_ptr<Mesh> m_mesh = std::make_unique<Mesh>();
    uint64_t m_seed = 1;
};

// One ball of the body. A joint is given relative to the parent's joint, the middle of the ball
// relative to its own joint, both right-handed.
struct OrcBone {
    int parent;
    Vec3 joint, middle, radii, color;
};
inline const Vec3 kSkin(0.42f, 0.62f, 0.26f), kHide(0.42f, 0.26f, 0.16f), kWood(0.55f, 0.38f, 0.22f),
    kIron(0.70f, 0.72f, 0.78f);
// The row is the number of the bone, which kWalk, kMine and the nodes of the model use too. A
// parent must stand above its children, since MakeOrc adds up the joints in one pass: bone 2 comes
// to 0.48 + 0.12 + 0.13 = 0.73.
inline const std::array<OrcBone, 20> kBones = {{
    {-1, {0, 0.48f, 0}, {0, 0.02f, 0}, {0.16f, 0.10f, 0.13f}, kHide},
    {0, {0, 0.12f, 0}, {0, 0.02f, 0}, {0.16f, 0.11f, 0.13f}, kSkin},
    {1, {0, 0.13f, 0}, {0, 0.02f, 0}, {0.21f, 0.13f, 0.15f}, kSkin},
    {2, {0, 0.12f, 0.03f}, {0, 0.01f, 0}, {0.08f, 0.07f, 0.08f}, kSkin},
    {3, {0, 0.06f, 0.04f}, {0, 0.05f, 0.02f}, {0.11f, 0.11f, 0.11f}, kSkin},
    {4, {0, 0, 0.06f}, {0, 0, 0.02f}, {0.09f, 0.05f, 0.07f}, kSkin},
    {2, {0.21f, 0.06f, 0}, {0.02f, -0.09f, 0}, {0.08f, 0.13f, 0.08f}, kSkin},
    {6, {0.03f, -0.19f, 0}, {0, -0.08f, 0}, {0.07f, 0.12f, 0.07f}, kSkin},
    {7, {0, -0.18f, 0}, {0, -0.03f, 0}, {0.06f, 0.06f, 0.06f}, kSkin},
    {2, {-0.21f, 0.06f, 0}, {-0.02f, -0.09f, 0}, {0.08f, 0.13f, 0.08f}, kSkin},
    {9, {-0.03f, -0.19f, 0}, {0, -0.08f, 0}, {0.07f, 0.12f, 0.07f}, kSkin},
    {10, {0, -0.18f, 0}, {0, -0.03f, 0}, {0.06f, 0.06f, 0.06f}, kSkin},
    {11, {0, -0.04f, 0}, {0, 0, 0.14f}, {0.025f, 0.025f, 0.28f}, kWood},
    {12, {0, 0, 0.38f}, {0, 0, 0}, {0.03f, 0.20f, 0.05f}, kIron},
    {0, {0.09f, -0.04f, 0}, {0, -0.10f, 0}, {0.09f, 0.14f, 0.09f}, kHide},
    {14, {0, -0.20f, 0}, {0, -0.08f, 0}, {0.07f, 0.13f, 0.07f}, kSkin},
    {15, {0, -0.20f, 0}, {0, 0, 0.04f}, {0.07f, 0.05f, 0.12f}, kHide},
    {0, {-0.09f, -0.04f, 0}, {0, -0.10f, 0}, {0.09f, 0.14f, 0.09f}, kHide},
    {17, {0, -0.20f, 0}, {0, -0.08f, 0}, {0.07f, 0.13f, 0.07f}, kSkin},
    {18, {0, -0.20f, 0}, {0, 0, 0.04f}, {0.07f, 0.05f, 0.12f}, kHide},
}};

// A swing around x in radians, with the phase in whole turns. A bone that a table leaves out keeps
// these defaults, a slight sway.
struct Move {
    float middle = 0, swing = 0.04f, phase = 0;
};
// The arm (6) and the leg (14) on the same side are half a turn apart, so each arm goes with the
// opposite leg.
inline const std::map<int, Move> kWalk{
    {6, {0, 0.7f, 0}},     {7, {-0.4f, 0.2f, 0}},     {9, {0, 0.7f, 0.5f}}, {10, {-0.4f, 0.2f, 0.5f}},
    {14, {0, 0.7f, 0.5f}}, {15, {0.5f, 0.4f, 0.25f}}, {17, {0, 0.7f, 0}},   {18, {0.5f, 0.4f, 0.75f}}};
inline const std::map<int, Move> kMine{
    {1, {0.2f, 0.25f, 0}}, {2, {0.1f, 0.2f, 0}},      {6, {-1.3f, 1, 0}},      {7, {-0.5f, 0.3f, 0.1f}},
    {9, {-1.3f, 1, 0}},    {10, {-0.5f, 0.3f, 0.1f}}, {14, {-0.3f, 0.05f, 0}}, {17, {0.3f, 0.05f, 0}}};

// One second, nine keys on every bone.
inline std::shared_ptr<Clip> MakeClip(const std::string& name, const std::map<int, Move>& moves) {
    std::vector<Clip::Track> tracks;
    for (int bone = 0; bone < 20; ++bone) {
        const Move move = moves.contains(bone) ? moves.at(bone) : Move{};
        Clip::Track& track = tracks.emplace_back(Clip::Track{.node = bone, .turns = true});
        for (int key = 0; key < 9; ++key) {
            // Key 8 is a full turn after key 0 and has the same angle but for rounding, so the
            // clip can loop without a jump. Bone 6 of the walk is at 0.7 * sin(a quarter turn) =
            // 0.7 at key 2.
            const float angle =
                move.middle + move.swing * std::sin(kTurn * (static_cast<float>(key) / 8 + move.phase));
            // Mirroring z reverses a rotation around x, hence the minus.
            track.pictures.push_back({.rotation = glm::angleAxis(-angle, Vec3(1, 0, 0))});
        }
    }
    return std::make_shared<Clip>(name, 1.0f, std::move(tracks));
}

// 20 balls of 60 triangles and 32 corners each, two bones at the joints.
inline std::shared_ptr<Model> MakeOrc() {
    const auto mirrored = [](const Vec3& v) { return Vec3(v.x, v.y, -v.z); };
    auto model = std::make_shared<Model>();
    model->name = "orc";
    Mesh& mesh = *model->meshes.emplace_back(std::make_unique<Mesh>());
    std::array<Vec3, 20> joints;
    for (int bone = 0; bone < 20; ++bone) {
        const OrcBone& data = kBones[bone];
        joints[bone] = data.joint + (data.parent >= 0 ? joints[data.parent] : Vec3(0));
        model->nodes.push_back(
            {.name = "bone" + std::to_string(bone), .parent = data.parent, .position = mirrored(data.joint)});
        // At rest no bone is turned, so undoing its place in the model is a plain shift by the
        // negative joint.
        Mat4 toBone(1);
        toBone[3] = Vec4(-mirrored(joints[bone]), 1);
        model->bones.push_back({bone, toBone});

        const uint32_t base = static_cast<uint32_t>(mesh.vertices.size());
        for (int j = 0; j < 7; ++j)
            for (int i = 0; i < (j == 0 || j == 6 ? 1 : 6); ++i) {
                const Vec3 on = OnBall(data.radii, i, j, 6, 6);
                Vertex& vertex = mesh.vertices.emplace_back();
                vertex.position = mirrored(joints[bone] + data.middle + on);
                // The normal of a stretched ball is the point divided by the squared radii; the
                // direction from the middle alone would lean wrongly where the radii differ.
                vertex.SetNormal(mirrored(glm::normalize(on / data.radii / data.radii)));
                SetColor(vertex, data.color);
                // The top pole and the ring below it follow the parent too, which bends the skin
                // at the joint. Bone 0 has no parent and keeps its corners to itself.
                const bool isShared = j < 2 && data.parent >= 0;
                mesh.weights.push_back(
                    {{static_cast<uint8_t>(bone), static_cast<uint8_t>(isShared ? data.parent : bone)},
                     isShared ? 0.6f : 1});
                mesh.bounds.Add(vertex.position);
            }
        for (uint32_t j = 0; j < 6; ++j)
            for (uint32_t i = 0; i < 6; ++i) {
                // Corners per ball: pole 0, five rings of six from 1 on, pole 31. For j = 2 and i
                // = 5 next wraps to 0, and with up at 7 and down at 13 the triangles are 12, 7, 13
                // and 12, 13, 18. At a pole the offset is 0, because there is just one corner.
                const uint32_t next = (i + 1) % 6, up = j == 0 ? base : base + 1 + (j - 1) * 6;
                const uint32_t down = j == 5 ? base + 31 : base + 1 + j * 6;
                if (j > 0)
                    mesh.indices.insert(mesh.indices.end(), {up + i, up + next, down + (j == 5 ? 0 : next)});
                if (j < 5)
                    mesh.indices.insert(mesh.indices.end(), {up + (j == 0 ? 0 : i), down + next, down + i});
            }
    }
    mesh.parts = {{"lit", 0, static_cast<int>(mesh.indices.size())}};
    // Comes after the 20 bones, so that node numbers and bone numbers stay equal; tracks and bones
    // rely on that.
    model->nodes.push_back({.name = "body", .mesh = &mesh});
    model->clips = {MakeClip("walk", kWalk), MakeClip("mine", kMine)};
    return model;
}
}    // namespace reference

/*
 * Turns the bytes of a binary glTF file into a Model. ReadModel lets tinygltf parse the file, then
 * Reader copies meshes, nodes, bones and clips into the game's own types, with Accessor fetching
 * the numbers from the raw buffers. Positions, turns and matrices pass through Mirrored on their
 * way. Faults found on the way are thrown, and ReadModel turns them into an error text and no
 * model.
 */
#include "engine/anim/Clip.h"
#include "engine/gfx/Model.h"

#include <fmt/core.h>
#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <glm/gtc/quaternion.hpp>

#pragma GCC diagnostic push
#pragma GCC diagnostic ignored "-Wmissing-field-initializers"
#include <tiny_gltf.h>
#pragma GCC diagnostic pop

#include <algorithm>
#include <cmath>
#include <cstring>
#include <stdexcept>

// Files are right-handed, the game is left-handed: everything is mirrored along z. The picture that a camera
// sees stays the same, and with it the side on which corners run anticlockwise.
namespace {
constexpr float kPicturesPerSecond = 30;

Vec3 Mirrored(const Vec3& v) { return {v.x, v.y, -v.z}; }
// A mirror along z reverses turns about x and y and leaves those about z as they are.
Quat Mirrored(const Quat& q) { return {q.w, -q.x, -q.y, q.z}; }
// The mirror is applied on both sides, so column 2 and row 2 change their sign. The number where
// they cross is negated twice and keeps it.
Mat4 Mirrored(Mat4 m) {
    for (int i = 0; i < 4; ++i) {
        m[2][i] = -m[2][i];
        m[i][2] = -m[i][2];
    }
    return m;
}

// Numbers of the file, whatever their type. What points outside the file is an error, not a crash.
class Accessor {
public:
    // Measures the whole range once, so that reading needs no further look at the buffer's size.
    // Indices that the file lacks, -1 among them, throw in at(). The accessor keeps a pointer into
    // the file's buffer and must not outlive it.
    Accessor(const tinygltf::Model& file, int index) {
        const tinygltf::Accessor& accessor = file.accessors.at(index);
        const tinygltf::BufferView& view = file.bufferViews.at(accessor.bufferView);
        const std::vector<unsigned char>& buffer = file.buffers.at(view.buffer).data;
        m_type = accessor.componentType;
        m_isNormalized = accessor.normalized;
        m_components = tinygltf::GetNumComponentsInType(accessor.type);
        m_stride = accessor.ByteStride(view);
        m_count = accessor.count;
        const size_t begin = view.byteOffset + accessor.byteOffset;
        const size_t item = static_cast<size_t>(m_components) * tinygltf::GetComponentSizeInBytes(m_type);
        // The last item counts with its own size, not a full stride, as interleaved data may end
        // right after it: 3 items of 12 bytes with a stride of 32 need 76 bytes, not 96. As begin
        // is compared first, the subtraction can't wrap below zero, and the test for a count of 0
        // does the same for m_count - 1.
        if (m_stride <= 0 || accessor.sparse.isSparse || begin > buffer.size() ||
            (m_count > 0 && (m_count - 1) * m_stride + item > buffer.size() - begin))
            throw std::out_of_range("numbers outside the file");
        m_data = buffer.data() + begin;
    }

    size_t Count() const { return m_count; }
    int Components() const { return m_components; }

    // item has to be below Count() and component below Components(), the range that the
    // constructor measured. Unsigned ints aren't handled here and give 0; Index reads those.
    float Number(size_t item, int component) const {
        const unsigned char* at = m_data + item * m_stride;
        switch (m_type) {
            case TINYGLTF_COMPONENT_TYPE_FLOAT:
                return Read<float>(at, component);
            case TINYGLTF_COMPONENT_TYPE_UNSIGNED_BYTE:
                return Whole<uint8_t>(at, component);
            case TINYGLTF_COMPONENT_TYPE_BYTE:
                return Whole<int8_t>(at, component);
            case TINYGLTF_COMPONENT_TYPE_UNSIGNED_SHORT:
                return Whole<uint16_t>(at, component);
            case TINYGLTF_COMPONENT_TYPE_SHORT:
                return Whole<int16_t>(at, component);
            default:
                return 0;
        }
    }
    // Doesn't go through Number, because a float holds whole numbers exactly only up to 16777216
    // and larger indices would be rounded.
    uint32_t Index(size_t item) const {
        const unsigned char* at = m_data + item * m_stride;
        if (m_type == TINYGLTF_COMPONENT_TYPE_UNSIGNED_INT) return Read<uint32_t>(at, 0);
        return static_cast<uint32_t>(m_type == TINYGLTF_COMPONENT_TYPE_UNSIGNED_SHORT ? Read<uint16_t>(at, 0)
                                                                                      : Read<uint8_t>(at, 0));
    }
    template <class T>
    T Get(size_t item) const {    // a vector of floats
        // Components that the file doesn't have stay 0, and those beyond the length of T are
        // passed over.
        T value(0);
        for (int i = 0; i < std::min(m_components, static_cast<int>(T::length())); ++i)
            value[i] = Number(item, i);
        return value;
    }

private:
    template <class T>
    static T Read(const unsigned char* at, int component) {
        T value;
        // Copied byte by byte, as the place in the buffer needn't be aligned for T.
        std::memcpy(&value, at + component * sizeof(T), sizeof(T));
        return value;
    }
    template <class T>
    float Whole(const unsigned char* at, int component) const {
        const float value = Read<T>(at, component);
        // Normalized numbers are shares of the type's largest value: a byte of 51 gives 51 / 255 =
        // 0.2. Others, such as bone numbers, keep their value.
        return m_isNormalized ? value / static_cast<float>(std::numeric_limits<T>::max()) : value;
    }

    const unsigned char* m_data = nullptr;
    int m_type = 0, m_components = 1, m_stride = 0;
    size_t m_count = 0;
    bool m_isNormalized = false;
};

// glTF stores x, y, z, w, while the constructor takes w first.
Quat ToQuat(const Vec4& v) { return {v.w, v.x, v.y, v.z}; }

class Reader {
public:
    Reader(const tinygltf::Model& file, Model& model) : m_file(file), m_model(model) {}

    // The order matters: nodes point to meshes that have to exist already, and bones and clips
    // look up their nodes in m_places, which ReadNode fills. Meshes keep the file's order, so the
    // file's indices fit m_model.meshes too. Without a default scene the first one is taken, and
    // of several skins only the first is read.
    void Read() {
        for (const tinygltf::Mesh& mesh : m_file.meshes) ReadMesh(mesh);
        m_places.assign(m_file.nodes.size(), -1);
        const int scene = std::max(m_file.defaultScene, 0);
        for (const int root : m_file.scenes.at(scene).nodes) ReadNode(root, -1);
        if (!m_file.skins.empty()) ReadBones(m_file.skins.front());
        for (const tinygltf::Animation& clip : m_file.animations) ReadClip(clip);
    }

private:
    // -1 for a node that the scene doesn't reach; an index that the file doesn't have throws.
    int PlaceOf(int node) const { return m_places.at(node); }

    // Joins all primitives of a mesh into one list of corners and one of indices, with a MeshPart
    // for the stretch of indices that each of them fills.
    void ReadMesh(const tinygltf::Mesh& source) {
        Mesh& mesh = *m_model.meshes.emplace_back(std::make_unique<Mesh>());
        mesh.name = source.name;
        for (const tinygltf::Primitive& primitive : source.primitives) {
            if (primitive.mode != TINYGLTF_MODE_TRIANGLES && primitive.mode != -1)
                throw std::runtime_error(fmt::format("mesh {} has more than triangles", source.name));
            // Only the name of the file's material is kept; it is the key under which Materials
            // looks it up.
            const std::string material =
                primitive.material < 0 ? "lit" : m_file.materials.at(primitive.material).name;
            // Each primitive counts its corners from 0, but they share one list here. If 100
            // corners are there already, index 5 becomes 105.
            const uint32_t first = static_cast<uint32_t>(mesh.vertices.size());
            ReadVertices(primitive, material == "shining", mesh);
            MeshPart part{material, static_cast<int>(mesh.indices.size()), 0};
            const uint32_t count = static_cast<uint32_t>(mesh.vertices.size()) - first;
            // Without indices the corners form triangles in the order in which they stand.
            if (primitive.indices < 0) {
                for (uint32_t i = 0; i < count; ++i) mesh.indices.push_back(first + i);
            } else {
                const Accessor indices(m_file, primitive.indices);
                for (size_t i = 0; i < indices.Count(); ++i) {
                    // Compared with this primitive's own count, so an index can't reach into the
                    // corners of another one.
                    if (indices.Index(i) >= count)
                        throw std::out_of_range(
                            fmt::format("mesh {} names a corner it doesn't have", source.name));
                    mesh.indices.push_back(first + indices.Index(i));
                }
            }
            part.indexCount = static_cast<int>(mesh.indices.size()) - part.firstIndex;
            mesh.parts.push_back(std::move(part));
        }
        // Primitives without weights that follow one with weights leave the list too short. The
        // added entries follow bone 0 entirely, and the list is again as long as the vertices.
        if (!mesh.weights.empty()) mesh.weights.resize(mesh.vertices.size());
        for (const Vertex& vertex : mesh.vertices) mesh.bounds.Add(vertex.position);
    }

    void ReadVertices(const tinygltf::Primitive& primitive, bool shines, Mesh& mesh) const {
        const auto find = [&](const char* name) {
            const auto found = primitive.attributes.find(name);
            return found == primitive.attributes.end() ? -1 : found->second;
        };
        // Positions are the one attribute that must be there: at() throws without them. They also
        // set the number of corners; the other attributes may be missing or shorter, and then the
        // defaults of Vertex stay.
        const Accessor positions(m_file, primitive.attributes.at("POSITION"));
        const size_t first = mesh.vertices.size(), count = positions.Count();
        mesh.vertices.resize(first + count);
        for (size_t i = 0; i < count; ++i) {
            mesh.vertices[first + i].position = Mirrored(positions.Get<Vec3>(i));
            if (shines) mesh.vertices[first + i].normal[3] = 127;
        }
        if (const int index = find("NORMAL"); index >= 0) {
            const Accessor normals(m_file, index);
            for (size_t i = 0; i < std::min(count, normals.Count()); ++i)
                mesh.vertices[first + i].SetNormal(Mirrored(normals.Get<Vec3>(i)));
        }
        if (const int index = find("COLOR_0"); index >= 0) {
            const Accessor colors(m_file, index);
            // Colours with three components leave alpha at 65535. A share of 0.2 is stored as
            // 13107, and clamping keeps numbers outside 0 to 1 from wrapping in 16 bits.
            for (size_t i = 0; i < std::min(count, colors.Count()); ++i)
                for (int c = 0; c < colors.Components(); ++c)
                    mesh.vertices[first + i].color[c] = static_cast<uint16_t>(
                        std::lround(std::clamp(colors.Number(i, c), 0.0f, 1.0f) * 65535));
        }
        const int joints = find("JOINTS_0"), weights = find("WEIGHTS_0");
        if (joints < 0 || weights < 0) return;
        const Accessor bones(m_file, joints), shares(m_file, weights);
        // Also fills the gap left by earlier primitives without weights, so entry and corner have
        // the same index.
        mesh.weights.resize(first + count);
        for (size_t i = 0; i < std::min({count, bones.Count(), shares.Count()}); ++i)
            mesh.weights[first + i] = StrongestTwo(bones, shares, i);
    }

    // Keeps the two largest of four shares and scales them to a sum of 1. With 0.5, 0.3, 0.2 and 0
    // the first bone gets 0.5 / 0.8 = 0.625 and the second the rest.
    static BoneWeights StrongestTwo(const Accessor& bones, const Accessor& shares, size_t item) {
        int order[4] = {0, 1, 2, 3};
        std::sort(order, order + 4,
                  [&](int a, int b) { return shares.Number(item, a) > shares.Number(item, b); });
        const float first = shares.Number(item, order[0]), second = shares.Number(item, order[1]);
        const auto bone = [&](int place) { return static_cast<uint8_t>(bones.Number(item, order[place])); };
        // If the second share is 0, its bone number means nothing, so the first is repeated and
        // ReadBones has no stray number to reject. If all shares are 0, the first bone gets
        // everything, and nothing is divided by 0.
        return {{bone(0), second > 0 ? bone(1) : bone(0)}, first + second > 0 ? first / (first + second) : 1};
    }

    // Adds a node before its children, which makes a parent's index smaller than theirs, as
    // ModelNode demands and Model::RestPlace needs to reach a root.
    void ReadNode(int index, int parent) {
        const tinygltf::Node& source = m_file.nodes.at(index);
        // A place that is already taken means a second parent or a circle, which would otherwise
        // recurse without end.
        if (PlaceOf(index) >= 0)
            throw std::runtime_error(fmt::format("node {} hangs on two others", source.name));
        m_places[index] = static_cast<int>(m_model.nodes.size());
        ModelNode& node = m_model.nodes.emplace_back();
        node.name = source.name;
        node.parent = parent;
        // What the file leaves out has size 0 and keeps the default of ModelNode. Scale isn't
        // mirrored, since stretching along the axes is the same on both sides of the mirror.
        if (source.translation.size() == 3) node.position = Mirrored(Vec3(ToVec(source.translation)));
        if (source.rotation.size() == 4) node.rotation = Mirrored(ToQuat(ToVec(source.rotation)));
        if (source.scale.size() == 3) node.scale = Vec3(ToVec(source.scale));
        if (source.mesh >= 0) node.mesh = m_model.meshes.at(source.mesh).get();
        const int self = m_places[index];
        // Reading children can move the list of nodes in memory, so the reference node must not be
        // used from here on.
        for (const int child : source.children) ReadNode(child, self);
    }

    static Vec4 ToVec(const std::vector<double>& numbers) {
        Vec4 v(0);
        for (size_t i = 0; i < std::min<size_t>(numbers.size(), 4); ++i)
            v[i] = static_cast<float>(numbers[i]);
        return v;
    }

    void ReadBones(const tinygltf::Skin& skin) {
        for (size_t i = 0; i < skin.joints.size(); ++i) {
            Bone& bone = m_model.bones.emplace_back(Bone{PlaceOf(skin.joints[i]), Mat4(1)});
            if (skin.inverseBindMatrices < 0) continue;
            const Accessor matrices(m_file, skin.inverseBindMatrices);
            // glTF writes matrices column by column, as glm stores them: number 7 goes to column
            // 1, row 3. Without matrices in the file toBone stays the identity.
            for (int n = 0; n < 16; ++n) bone.toBone[n / 4][n % 4] = matrices.Number(i, n);
            bone.toBone = Mirrored(bone.toBone);
        }
        // Has to wait until here, because the corners were read before the number of bones was
        // known.
        for (const std::unique_ptr<Mesh>& mesh : m_model.meshes)
            for (const BoneWeights& weights : mesh->weights)
                if (std::max(weights.bones[0], weights.bones[1]) >= m_model.bones.size())
                    throw std::out_of_range(
                        fmt::format("mesh {} follows a bone that doesn't exist", mesh->name));
    }

    // Samples all channels at evenly spaced times, so each track of a clip has the same number of
    // pictures, however its keys are spread.
    void ReadClip(const tinygltf::Animation& source) {
        float length = 0;
        size_t keys = 0;
        for (const tinygltf::AnimationSampler& sampler : source.samplers) {
            const Accessor times(m_file, sampler.input);
            // Key times rise in glTF, so the last is the latest.
            if (times.Count() > 0) length = std::max(length, times.Number(times.Count() - 1, 0));
            keys = std::max(keys, times.Count());
        }
        // One second gives 31 pictures, with both ends included. A clip with more keys than that
        // gets as many pictures as keys, and the minimum of 2 keeps ReadChannel from dividing by
        // 0.
        const size_t pictures =
            std::max<size_t>(2, std::max<size_t>(keys, std::lround(length * kPicturesPerSecond) + 1));

        // Turn, position and scale of a node come as separate channels; the map gathers them in
        // one track and sorts the tracks by node.
        std::map<int, Clip::Track> tracks;
        for (const tinygltf::AnimationChannel& channel : source.channels) {
            if (channel.target_node < 0) continue;
            const int node = PlaceOf(channel.target_node);
            Clip::Track& track = tracks[node];
            track.node = node;
            track.pictures.resize(pictures);
            ReadChannel(source.samplers.at(channel.sampler), channel.target_path, length, track);
        }
        std::vector<Clip::Track> list;
        for (auto& [node, track] : tracks) list.push_back(std::move(track));
        m_model.clips.push_back(std::make_shared<Clip>(source.name, length, std::move(list)));
    }

    // Fills one part of the poses, the one that path names, and marks it in the track. Other
    // paths, such as morph weights, change nothing.
    void ReadChannel(const tinygltf::AnimationSampler& sampler, const std::string& path, float length,
                     Clip::Track& track) const {
        const Accessor times(m_file, sampler.input), values(m_file, sampler.output);
        const bool isCubic = sampler.interpolation == "CUBICSPLINE";    // between its keys taken as linear
        // A cubic key has three values: tangent in, value, tangent out. The value of key 2 is
        // therefore number 2 * 3 + 1 = 7.
        const size_t step = isCubic ? 3 : 1, skip = isCubic ? 1 : 0;
        if (times.Count() == 0 || values.Count() < times.Count() * step)
            throw std::out_of_range("a clip has fewer values than times");
        // Runs on from picture to picture, since time only grows. It stops at the last key but
        // one, so that next is a key too.
        size_t key = 0;
        for (size_t i = 0; i < track.pictures.size(); ++i) {
            const float time = length * static_cast<float>(i) / static_cast<float>(track.pictures.size() - 1);
            while (key + 2 < times.Count() && times.Number(key + 1, 0) <= time) ++key;
            const size_t next = std::min(key + 1, times.Count() - 1);
            const float from = times.Number(key, 0), to = times.Number(next, 0);
            // Before the first key and after the last the nearest value holds. With a single key
            // from equals to, and the share is 0 instead of a division by 0.
            float share = to > from ? std::clamp((time - from) / (to - from), 0.0f, 1.0f) : 0;
            // Rounded down, the share stays 0 until the next key is reached, so the old value
            // holds until then.
            if (sampler.interpolation == "STEP") share = std::floor(share);
            const Vec4 a = values.Get<Vec4>(key * step + skip), b = values.Get<Vec4>(next * step + skip);
            NodePose& pose = track.pictures[i];
            if (path == "rotation") {
                track.turns = true;
                // Blended in the file's space and mirrored afterwards; normalizing removes the
                // small error in length that rounding leaves.
                pose.rotation = Mirrored(glm::normalize(glm::slerp(ToQuat(a), ToQuat(b), share)));
            } else if (path == "translation") {
                track.moves = true;
                pose.position = Mirrored(Vec3(glm::mix(a, b, share)));
            } else if (path == "scale") {
                track.scales = true;
                pose.scale = Vec3(glm::mix(a, b, share));
            }
        }
    }

    const tinygltf::Model& m_file;
    Model& m_model;
    std::vector<int> m_places;    // of the file's nodes among the model's
};
}    // namespace

std::shared_ptr<Model> ReadModel(std::string_view glb, std::string name, std::string& error) {
    tinygltf::TinyGLTF loader;
    loader.SetImageLoader([](tinygltf::Image*, int, std::string*, std::string*, int, int,
                             const unsigned char*, int, void*) { return true; },
                          nullptr);    // colours stand in the corners, pictures are passed over
    tinygltf::Model file;
    std::string warning;
    const auto model = std::make_shared<Model>();
    model->name = std::move(name);
    try {
        if (!loader.LoadBinaryFromMemory(&file, &error, &warning,
                                         reinterpret_cast<const unsigned char*>(glb.data()),
                                         static_cast<unsigned int>(glb.size()))) {
            if (error.empty()) error = "no binary glTF";
            return nullptr;
        }
        // Reader and its accessors refer to file, which ends with this function. The model holds
        // copies only and can outlive it.
        Reader(file, *model).Read();
        return model;
    } catch (const std::exception& fault) {
        // A half-filled model is dropped here; the caller gets the text and a null pointer.
        error = fault.what();
        return nullptr;
    }
}

/*
 * Defines the scene language by tying each word of a node to a function that gets the object and
 * the word's value. Most of the work is reading that value and setting a property or adding a
 * component; a value that doesn't fit is reported through build.Error, and the function is done.
 * The words for material, static and shadow look up a renderer on the same object, so it has to be
 * there before they run.
 */
#include "engine/stage/SceneFiles.h"

#include "engine/anim/Figure.h"
#include "engine/base/Angles.h"
#include "engine/base/AssetFolder.h"
#include "engine/gfx/MeshRenderer.h"
#include "engine/gfx/Models.h"
#include "engine/gfx/Textures.h"
#include "engine/scene/NodeBuild.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Rectangle.h"

#include <fmt/core.h>
#include <glm/gtc/quaternion.hpp>
#include <glm/trigonometric.hpp>

namespace {
using Apply = NodeLanguage::Apply;

// One number for all three axes, or three.
std::optional<Vec3> ReadScale(const Json& json) {
    // A plain number fills all three axes, so 2 becomes (2, 2, 2); three numbers overwrite what
    // stands here.
    Vec3 value(json.ToFloat());
    if (json.IsNumber() || FieldValue<Vec3>::Read(value, json)) return value;
    return std::nullopt;
}

std::optional<Quat> ReadTurn(const Json& json) {
    // A plain number turns about y alone: 90 becomes (0, 90, 0). Three angles replace all of it.
    Vec3 degrees(0, json.ToFloat(), 0);
    if (!json.IsNumber() && !FieldValue<Vec3>::Read(degrees, json)) return std::nullopt;
    return FromAngles(degrees);
}

void ApplyAt(NodeBuild& build, Object& object, const NodeValue& value) {
    Vec3 place;
    if (!FieldValue<Vec3>::Read(place, value.value)) return build.Error(value, "\"at\" takes [x, y, z]");
    object.SetLocalPosition(place);
}

void ApplyTurn(NodeBuild& build, Object& object, const NodeValue& value) {
    const std::optional<Quat> turn = ReadTurn(value.value);
    if (!turn) return build.Error(value, "\"turn\" takes degrees about y, or three angles");
    object.SetLocalRotation(*turn);
}

void ApplySize(NodeBuild& build, Object& object, const NodeValue& value) {
    const std::optional<Vec3> scale = ReadScale(value.value);
    if (!scale) return build.Error(value, "\"size\" takes a number or three");
    object.SetLocalScale(*scale);
}

void ApplyLayer(NodeBuild& build, Object& object, const NodeValue& value) {
    // Remembers the layer the object has now, since that tells later which objects below have none
    // of their own. If this one and a child are on "A" and another child is on "B", the word "Map"
    // moves the first two and leaves the third.
    const std::string before = object.layer, layer = value.value.ToText();
    // A lambda has no name to call itself by, so it is handed itself as self. It goes on below an
    // object that keeps its layer, too.
    const auto set = [before, layer](const auto& self, Object& one) -> void {
        if (one.layer == before) one.layer = layer;    // else it has said so itself
        for (Object* child : one.Children()) self(self, *child);
    };
    // Put off so that the walk also meets children that are added after this word. The object is
    // held by reference and must still exist by then, while the texts are copied.
    build.Afterwards([&object, set] { set(set, object); });
}

void ApplyModel(NodeBuild& build, Object& object, const NodeValue& value) {
    const std::string name = value.value.ToText();
    // Parts "camp/green/tent.glb#hide" into the file and the node "hide". Without a '#', find
    // gives npos, and substr(0, npos) is the whole name.
    const size_t hash = name.find('#');
    // Broken files tell their own fault, once; this line tells who wants them.
    const std::shared_ptr<Model> model = build.GetServices().Get<Models>().Get(name.substr(0, hash));
    if (!model) return build.Error(value, fmt::format("The model {} can't be used", name));
    if (hash != std::string::npos && model->FindNode(name.substr(hash + 1)) < 0)
        return build.Error(value, fmt::format("The model has no node {}", name.substr(hash + 1)));
    // Only a whole model with bones becomes a Figure; a single node of it is shown by a
    // MeshRenderer. Both get the full name, with the part behind the '#', not just the file.
    if (hash == std::string::npos && !model->bones.empty())
        object.Add<Figure>().model = name;
    else
        object.Add<MeshRenderer>().model = name;
}

// Sets something of the model that the same node shows.
template <class Shown, class Set>
Apply OfModel(const char* key, Set set) {
    // One error covers two cases: the object has no component of the class Shown, or set couldn't
    // read the value. The key is kept as a bare pointer, so it must outlive the function, as a
    // string literal does.
    return [key, set](NodeBuild& build, Object& object, const NodeValue& value) {
        Shown* shown = object.Get<Shown>();
        if (!shown || !set(*shown, value.value))
            build.Error(value, fmt::format("\"{}\" needs a model, and fits not with {}", key,
                                           WriteJson(value.value)));
    };
}

Apply Adds(const char* componentClass) {
    // Keeps the pointer as well, so the class name has to be a literal or live equally long.
    return [componentClass](NodeBuild& build, Object& object, const NodeValue& value) {
        build.AddComponent(object, componentClass, value);
    };
}
}    // namespace

NodeLanguage& AddSceneLanguage(NodeFiles& files) {
    NodeLanguage& language = files.AddLanguage("scene");
    language.ending = ".scene";
    language.folder = "prefab/";
    language.Add("at", ApplyAt);
    language.Add("turn", ApplyTurn);
    language.Add("size", ApplySize);
    language.Add("layer", ApplyLayer);
    language.Add("model", ApplyModel);
    language.Add("material", OfModel<MeshRenderer>("material", [](MeshRenderer& shown, const Json& value) {
                     return FieldValue<MaterialName>::Read(shown.material, value);
                 }));
    language.Add("static", OfModel<MeshRenderer>("static", [](MeshRenderer& shown, const Json& value) {
                     return FieldValue<bool>::Read(shown.isStatic, value);
                 }));
    language.Add("shadow", OfModel<Renderer>("shadow", [](Renderer& shown, const Json& value) {
                     return FieldValue<bool>::Read(shown.castsShadows, value);
                 }));
    language.Add("bone", [](NodeBuild&, Object& object, const NodeValue& value) {
        object.Add<BoneFollower>().bone = value.value.ToText();
    });
    language.Add("camera", Adds("Camera"));
    language.Add("light", Adds("Light"));
    language.Add("collider", Adds("Collider"));
    language.Add("particles", Adds("ParticleSystem"));
    language.Add("animator", Adds("Animator"));
    language.Add("glow", Adds("Glow"));
    // [width, height] of one that stands in the scene, or "screen" for one that lies before it.
    language.Add("canvas", [](NodeBuild& build, Object& object, const NodeValue& value) {
        // Stays (0, 0) for "screen", where the check below doesn't try to read a size.
        Vec2 size(0);
        const bool isBefore = value.value.ToText() == "screen";
        if (!isBefore && !FieldValue<Vec2>::Read(size, value.value))
            return build.Error(value, "\"canvas\" takes [width, height]");
        object.Add<Rectangle>().SetExtraSize(size);
        object.Add<Canvas>().space = isBefore ? Canvas::Space::Overlay : Canvas::Space::World;
        build.SpeakBelow("view");
    });
    // Registered so that the language knows the word; building a node with it leaves the object as
    // it is.
    language.Add("walk", [](NodeBuild&, Object&, const NodeValue&) {});    // read when the assets are packed
    return language;
}

/*
 * Works out the node tree of a file before objects exist: parts are pulled in, repeats multiplied,
 * conditions decided and arguments filled in. Plan enters the root file, and ExpandOne then
 * handles a node by collecting its layers, laying them over each other from weakest to strongest,
 * and expanding the kids of each layer in turn. A layer pairs a piece of JSON with the Place that
 * it was written in, which supplies its arguments and its home. Layers and inner Places hold plain
 * pointers to Places, so m_places keeps these while planning goes on.
 */
#include "engine/scene/NodePlan.h"

#include "engine/base/Contains.h"
#include "engine/scene/NodeArguments.h"

#include <fmt/core.h>

#include <algorithm>
#include <array>
#include <utility>

namespace {
constexpr int kDeepest = 16;    // parts within parts: more is a circle

// Laid over what a part says: objects key by key, everything else as a whole.
void LayOver(Json& below, const Json& above) {
    // With {"a": 1, "b": {"c": 2}} below and {"a": null, "b": {"d": 3}} above, "a" goes away and
    // "b" becomes {"c": 2, "d": 3}. Lists are replaced as a whole, not joined.
    if (!below.IsObject() || !above.IsObject()) {
        below = above;
        return;
    }
    for (const auto& [key, value] : above.GetMembers())
        if (value.IsNull())
            below.Remove(key);
        else
            LayOver(below[key], value);
}
}    // namespace

// Where a node is written, and what is known there.
struct NodePlanner::Place {
    std::shared_ptr<const std::string> file;
    std::shared_ptr<const NodeHome> home;
    NodeArguments arguments;
    const Place* user = nullptr;    // whoever uses this part, with the node that does
    const Json* use = nullptr;
    int depth = 0;
    // The ids and slots that its user could have meant, shared by all copies of a repeated node.
    std::shared_ptr<std::set<std::string>> known = std::make_shared<std::set<std::string>>();
};

NodePlanner::NodePlanner(const NodeLanguage& language, Loader load, Reporter report)
    : m_language(language), m_load(std::move(load)), m_report(std::move(report)) {}
NodePlanner::~NodePlanner() = default;

std::shared_ptr<const Node> NodePlanner::Plan(const std::string& name) {
    const Json* root = nullptr;
    // The Place without a file marks the outermost call. Enter then leaves user and use null, so
    // no pointer to these two temporaries remains.
    const Place* place = Enter(Json(), Place(), name, root);
    if (!place) return nullptr;
    std::vector<Node> nodes;
    // This goes past Expand, so a "repeat" at the root of the file has no effect: a plan has one
    // root. The result is empty if "when" leaves the root out or an error stops it.
    ExpandOne(*root, *place, nodes);
    return nodes.empty() ? nullptr : std::make_shared<Node>(std::move(nodes.front()));
}

void NodePlanner::Report(const Place& place, int line, std::string text) {
    if (place.home && !place.home->usedAt.empty()) text += fmt::format(" (used at {})", place.home->usedAt);
    m_report({place.file ? *place.file : "", line, std::move(text)});
}

Json NodePlanner::FillIn(const Json& value, const Place& place, int line) {
    std::string error;
    Json filled = place.arguments.FillIn(value, error);
    if (!error.empty()) Report(place, value.Line() ? value.Line() : line, error);
    return filled;
}

const NodePlanner::Place* NodePlanner::Enter(const Json& json, const Place& place, const std::string& name,
                                             const Json*& root) {
    // The root file has depth 1, so 16 parts can nest below it. A part at depth 17 can't use
    // another, which ends a circle of files.
    if (place.depth > kDeepest) {
        Report(place, json["use"].Line(), fmt::format("{} uses itself", name));
        return nullptr;
    }
    std::shared_ptr<const std::string> file;
    root = m_load(name, file);
    if (!root) {
        // Without a place.file this is the file that Plan was asked for; there is no "use" line to
        // name, and the caller learns of it from the null result.
        if (place.file) Report(place, json["use"].Line(), fmt::format("There is no readable file {}", name));
        return nullptr;
    }
    m_files.insert(name);

    auto inner = std::make_unique<Place>();
    inner->file = std::move(file);
    inner->use = place.file ? &json : nullptr;
    inner->user = place.file ? &place : nullptr;
    inner->depth = place.depth + 1;
    auto home = std::make_shared<NodeHome>();
    home->outer = place.home;
    if (place.file) home->usedAt = fmt::format("{}:{}", *place.file, json["use"].Line());
    inner->home = std::move(home);

    // Defaults go in first, so that the "args" of the user replace them by name.
    for (const auto& [key, value] : (*root)["params"].GetMembers()) inner->arguments.Set(key, value);
    for (const auto& [key, value] : json["args"].GetMembers()) {
        if (!inner->arguments.Find(key))
            Report(place, value.Line(), fmt::format("{} has no parameter \"{}\"", name, key));
        // Filled in with the arguments of the user, not of the part: in "args": {"look":
        // "{colour}"}, the colour is one that the user's file knows. The part sees the finished
        // value.
        Json filled = FillIn(value, place, value.Line());
        filled.SetLine(0);    // an argument has no place of its own in the part
        inner->arguments.Set(key, std::move(filled));
    }
    m_places.push_back(std::move(inner));
    return m_places.back().get();
}

void NodePlanner::Expand(const Json& json, const Place& place, std::vector<Node>& into) {
    const Json& repeat = json["repeat"];
    if (repeat.IsAbsent()) return ExpandOne(json, place, into);

    const Json times = FillIn(repeat, place, json.Line());
    // A list gives one copy for each entry, anything else is taken as a number. With 0 or less
    // there are no copies.
    const int count = times.IsArray() ? static_cast<int>(times.Size()) : times.ToInt();
    for (int i = 0; i < count; ++i) {
        auto copy = std::make_unique<Place>(place);
        copy->arguments.Set("i", i);
        // [{"icon": "a"}, {"icon": "b"}] makes two copies, the first with i = 0 and icon = "a",
        // the second with i = 1 and icon = "b". An entry with its own "i" replaces the counter,
        // since it is set later.
        for (const auto& [key, value] : times.At(i).GetMembers()) copy->arguments.Set(key, value);
        // Each copy is a heap object of its own, so its address holds when m_places grows during
        // the ExpandOne below.
        m_places.push_back(std::move(copy));
        ExpandOne(json, *m_places.back(), into);
    }
}

// All that has a say in one node, the weakest first: the root of the part that it uses, the node itself, and
// the edits of those who use the file.
void NodePlanner::Collect(const Json& json, const Place& place, std::vector<Layer>& layers) {
    if (json.Has("use")) {
        const std::string name = FillIn(json["use"], place, json.Line()).ToText();
        const Json* root = nullptr;
        if (const Place* inner = Enter(json, place, m_language.folder + name + m_language.ending, root)) {
            // If A uses B and B uses C, the recursion puts the root of C first, then that of B,
            // then the node in A. Edits of a part's root come right after that root, so the node
            // with "use" still overrides them.
            Collect(*root, *inner, layers);
            for (Layer& layer : layers) layer.isPartRoot |= layer.json == root && layer.place == inner;
        }
    }
    layers.push_back({&json, &place});
    // The id is matched as written, before arguments are filled in: an edit for "row{i}" reaches
    // all copies of that node.
    if (const Json& id = json["id"]; id.IsText() && place.use) {
        place.known->insert(id.ToText());
        // The edit gets the Place of the user, so its arguments, its kids and its binds belong to
        // the file that wrote it.
        if (const Json& edit = (*place.use)["edit"][id.TextView()]; !edit.IsAbsent())
            layers.push_back({&edit, place.user});
    }
}

void NodePlanner::ExpandOne(const Json& json, const Place& place, std::vector<Node>& into) {
    if (!json.IsObject()) return Report(place, json.Line(), "A node is written in braces");
    // Decided before Collect, so a node that is left out doesn't load the part that it names.
    if (const Json& when = json["when"]; !when.IsAbsent())
        if (const Json is = FillIn(when, place, json.Line()); is.IsNull() || is == Json(false)) return;
    std::vector<Layer> layers;
    Collect(json, place, layers);
    // An edit of null takes away the node. This has to be known before the node is added to the
    // list, and its kids go with it.
    if (std::any_of(layers.begin(), layers.end(), [](const Layer& layer) { return layer.json->IsNull(); }))
        return;

    // The reference holds because everything below adds to node.kids and not to this list.
    Node& node = into.emplace_back();
    node.file = *place.file;
    node.line = json.Line();
    for (const Layer& layer : layers) Lay(layer, node);

    for (const Layer& layer : layers) {
        // Kids add up over the layers and don't replace each other: those of the part's root come
        // first, then those that fill its slot, then those of the node that uses it.
        for (const Json& kid : (*layer.json)["kids"].GetItems()) Expand(kid, *layer.place, node.kids);
        if (const Json& slot = (*layer.json)["slot"]; slot.IsText() && layer.place->use) {
            // The prefix keeps slots apart from ids, as both share one set: a slot "icon" is
            // stored as "slot icon" and doesn't pass for a node "icon".
            layer.place->known->insert("slot " + slot.ToText());
            for (const Json& kid : (*layer.place->use)["fill"][slot.TextView()].GetItems())
                Expand(kid, *layer.place->user, node.kids);
        }
    }

    // Whatever was meant for a part must have found its place there.
    for (const Layer& layer : layers) {
        const Place& part = *layer.place;
        // The set of known names is filled while the kids are expanded, so this check must come
        // after the loop above. Only the layer of a part's root makes it, which keeps an unknown
        // name from being reported again at other nodes of the part.
        if (!layer.isPartRoot || !part.use) continue;
        for (const auto& [slot, kids] : (*part.use)["fill"].GetMembers())
            if (!part.known->contains("slot " + slot))
                Report(*part.user, kids.Line(), fmt::format("{} has no slot \"{}\"", *part.file, slot));
        for (const auto& [id, edit] : (*part.use)["edit"].GetMembers())
            if (!part.known->contains(id))
                Report(*part.user, edit.Line(), fmt::format("{} has no node \"{}\"", *part.file, id));
    }
}

void NodePlanner::Lay(const Layer& layer, Node& node) {
    const Place& place = *layer.place;
    for (const auto& [key, written] : layer.json->GetMembers()) {
        static constexpr std::array kDone = {"kids", "slot",   "use",    "args", "fill",
                                             "edit", "params", "repeat", "when"};
        if (Contains(kDone, key)) continue;

        const int line = written.Line() ? written.Line() : layer.json->Line();
        Json value = FillIn(written, place, line);
        // "{icon}" with a null argument leaves the weaker layer's value as it is, whereas a null
        // written in the file goes on and removes the key further down.
        if (value.IsNull() && !written.IsNull()) continue;    // an argument that was left out
        // For id, off and template the strongest layer wins: if the part's root says "button" and
        // the node that uses it says "ok", the object is called "ok".
        if (key == "id") {
            node.id = value.ToText();
        } else if (key == "off") {
            node.isOff = value.ToBool();
        } else if (key == "template") {
            node.isTemplate = value.ToBool();
        } else {
            Node::Value laid;
            laid.value = std::move(value);
            laid.file = place.file;
            laid.line = line;
            laid.key = key;
            // Every value keeps the home of the file that wrote it, so values from a part and from
            // its user stay distinguishable within one node.
            laid.home = place.home;
            if (key == "is" || key == "class") {
                const Json::Items several = std::as_const(laid.value).GetItems();
                if (several.empty()) node.classes.push_back(laid);
                for (const Json& one : several) {
                    laid.value = one;
                    node.classes.push_back(laid);
                }
            } else if (key == "set") {
                // Sets and binds are collected, not merged, with the weakest layer first.
                node.sets.push_back(std::move(laid));
            } else if (key == "bind") {
                node.binds.push_back(std::move(laid));
            } else {
                const auto same = std::find_if(node.keys.begin(), node.keys.end(),
                                               [&](const Node::Value& known) { return known.key == key; });
                if (same == node.keys.end()) {
                    // A null for a key that no weaker layer has set is dropped, as there is
                    // nothing to remove.
                    if (!laid.value.IsNull()) node.keys.push_back(std::move(laid));
                } else if (laid.value.IsNull()) {
                    node.keys.erase(same);
                } else {
                    // The line inside the value belongs to the old file. It is cleared because the
                    // entry names the new file from here on.
                    if (same->file != laid.file) same->value.SetLine(0);
                    // A part's {"w": 10, "h": 20} under a user's {"w": 30} becomes {"w": 30, "h":
                    // 20}, and the whole key now counts as written by the user.
                    LayOver(same->value, laid.value);
                    same->file = laid.file;
                    same->line = laid.line;
                    same->home = laid.home;
                }
            }
        }
    }
}

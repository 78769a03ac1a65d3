#pragma once

#include "engine/base/Event.h"
#include "engine/base/Fields.h"
#include "engine/base/Services.h"
#include "engine/scene/Object.h"

#include <functional>
#include <map>
#include <memory>
#include <set>
#include <string>
#include <string_view>
#include <vector>

class AssetFolder;
class NodeBuild;
class Scene;
struct Node;

// View files (assets/ui) and scene files (assets/env, assets/prefab) are trees of nodes in relaxed JSON, and
// every node becomes an object. Both speak these words:
//
//   id          the object's name; references ("@id") and edits find it by that
//   off         true: switched off until somebody switches it on
//   kids        what stands below, in drawing order
//   is          a component class of the game: "StorageView"; the nodes below bind to its fields. The root of
//               a file may say "class" instead. Of a list of classes, they bind to the last one
//   set         values for the fields of that component: numbers, flags, texts, colours, names of
//               enumerations, records and lists of these; "@id" refers to another node, "@" to this one
//   bind        the field that this node fills: "m_okButton", "m_rows[2].label". It belongs to the nearest
//               node above with "is" that stands in the same file, else to one further out. Nodes that bind
//               to a list fill it in their order. A node with both "is" and "bind" binds outside itself
//   template    true: switched off, to be cloned by lists and pools (NodeFiles::Clone)
//   repeat      5: the node stands there five times, "{i}" counts from 0; or a list of arguments, one object
//               for each copy
//   when        "{icon}": the node is left out where that argument is null or false
//
//   use         another file whose root takes this node's place: "parts/button". What else stands here is
//               laid over it
//     args      values for the "params" of that file. There "{look}" stands for the value; within a longer
//               text for its text, and sums are worked out: "{i*216+20}"
//     fill      nodes for its slots, by name. They bind as if they stood directly below the node with "use"
//     edit      keys to lay over single nodes of it, by id; null takes a key away, or a whole node
//   params      at the root of such a file: its arguments and what they are when left out. A key whose
//               argument is null is as good as not there
//   slot        the name under which others fill in nodes here
//
// All other keys belong to one of the two languages.

// What a file gives a key, and where it stands.
struct NodeValue {
    Json value;
    std::shared_ptr<const std::string> file;
    int line = 0;
};

struct NodeIssue {
    std::string file;
    int line = 0;
    std::string text;
};

// The keys of one kind of file besides the common ones.
class NodeLanguage {
public:
    // What a key does to the node's object. Called in the order in which the keys were added here, whatever
    // their order in the file, before "is" and "set" are looked at and before the kids are made.
    using Apply = std::function<void(NodeBuild& build, Object& object, const NodeValue& value)>;

    std::string folder;    // where "use" looks: "ui/"
    std::string ending;    // ".view"
    std::string layer;     // of the objects

    void Add(std::string key, Apply apply) { keys.push_back({std::move(key), std::move(apply)}); }
    // Called for every object before its keys: what all nodes of this language have.
    std::function<void(NodeBuild& build, Object& object)> begin;
    // Called for every plain value that a file sets, with the name of its type: may put another in its place
    // (a named colour), or answer false with a message (a picture that doesn't exist).
    std::function<bool(std::string_view type, Json& value, std::string& message)> translate;

    struct Key {
        std::string name;
        Apply apply;
    };
    std::vector<Key> keys;
};

// Reads the files, keeps what it has read, and builds object trees from it. A fault in a file is one error
// line with file and place; what can be built is built.
class NodeFiles {
public:
    NodeFiles();
    ~NodeFiles();

    NodeLanguage& AddLanguage(std::string name);    // "view", "scene"
    const NodeLanguage* FindLanguage(std::string_view name) const;

    // The tree of a file, switched off: "ui/storageView.view". None, after an error, if it can't be read.
    Object* Build(Scene& scene, const std::string& file, Object* parent = nullptr);
    // Another one like this template (or root of a file), as its file describes it, not as it has become: the
    // last child of the same parent, switched off.
    Object* Clone(const Object& original);
    template <class T>
    T* Clone(const T& original) {
        Object* clone = Clone(original.GetObject());
        return clone ? clone->template Get<T>() : nullptr;
    }

    // Whether nothing in a tree lacks a field that it needs. Who shows what isn't complete must be ready for
    // holes.
    static bool IsComplete(const Object& root);

    // Looks whether files have changed since they were read, forgets those, and names everything built from
    // them: "ui/storageView.view".
    void LookForChanges();
    Event<const std::string&> onChanged;

    // Every fault that is found while this lives, in place of error lines.
    class Watch {
    public:
        explicit Watch(NodeFiles& files);
        ~Watch();
        std::vector<NodeIssue> issues;
        std::vector<NodeIssue> unbound;    // optional fields that nothing fills
        // What is off though no field leads to it, nor has it a class with fields, by which it could be
        // found. Who uses a part may still bind it.
        std::vector<NodeIssue> neverOn;

    private:
        NodeFiles& m_files;
        Watch* m_outer;
    };

private:
    friend class NodeBuild;
    struct File;
    struct Planned;

    std::shared_ptr<const File> Load(const std::string& name);
    const Planned* Plan(const std::string& name, const NodeLanguage& language);
    Object* Make(Scene& scene, const std::shared_ptr<const Node>& node, const NodeLanguage& language,
                 Object* parent, bool isClone);
    void Report(NodeIssue issue);
    void ReportUnbound(NodeIssue issue);

    Injected<AssetFolder> m_assets;
    std::map<std::string, std::unique_ptr<NodeLanguage>, std::less<>> m_languages;
    std::map<std::string, std::shared_ptr<const File>, std::less<>> m_files;
    std::map<std::string, std::unique_ptr<Planned>, std::less<>> m_plans;
    std::set<std::string> m_reported;
    Watch* m_watch = nullptr;
};

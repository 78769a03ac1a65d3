#pragma once

#include "engine/scene/NodeFile.h"
#include "engine/scene/NodePlan.h"

#include <deque>

class Component;
class Scene;

// A tree of objects on its way from a file into the scene: what a key's Apply may ask for.
class NodeBuild {
public:
    Scene& GetScene() const { return m_scene; }
    Services& GetServices() const;
    bool IsClone() const { return m_isClone; }    // of a template, not what a file holds

    // One line with file and place; the rest of the file is built nevertheless.
    void Error(const NodeValue& at, std::string text);

    // Adds a component and sets its fields from an object: "button": {"look": "green"}. Answers none, after
    // an error, if the class is unknown or no component.
    Component* AddComponent(Object& object, std::string_view className, const NodeValue& fields);
    // Sets fields of a component. References to other nodes are filled in once the whole tree stands.
    void SetFields(Component& component, const NodeValue& fields);
    // Looks for "@id", or "@" for the object itself, once the whole tree stands, and calls back with what it
    // found: never none.
    void Refer(const Object& from, const NodeValue& reference, std::function<void(Object&)> found);
    // The same at once, for those who come Afterwards. None, after an error, if there is no such node.
    Object* Find(const Object& from, const NodeValue& reference);
    // After the whole tree stands and all references are filled in.
    void Afterwards(std::function<void()> call) { m_afterwards.push_back(std::move(call)); }
    // What stands below the current node is written in another language: an interface inside a 3D scene.
    void SpeakBelow(std::string_view language);

private:
    friend class NodeFiles;

    // A component whose fields the nodes below may fill.
    struct Scope {
        const Scope* outer;
        Component* component;
        std::shared_ptr<const NodeHome> home;
        NodeValue at;
        std::map<std::string, int, std::less<>> filled;    // how often
    };

    NodeBuild(NodeFiles& files, Scene& scene, const NodeLanguage& language)
        : m_files(files), m_scene(scene), m_language(&language) {}

    Object& Make(const Node& node, Object* parent, Scope* scope, bool isRoot);
    Scope* AddClasses(const Node& node, Object& object, Scope* scope);
    void Bind(const Node::Value& bind, Object& object, Scope* scope);
    void Set(const Object& from, const FieldType& type, void* field, const NodeValue& value,
             const std::string& path);
    void Finish();
    void Prove(const Scope& scope);
    void ProveSwitches();

    NodeFiles& m_files;
    Scene& m_scene;
    const NodeLanguage* m_language;
    const NodeLanguage* m_below = nullptr;
    std::shared_ptr<const Node> m_root;
    const NodeHome* m_home = nullptr;    // of what is being looked at
    bool m_isClone = false;              // faults have been told when the file was built
    std::deque<Scope> m_scopes;
    std::map<std::string, std::vector<Object*>, std::less<>> m_byId;
    std::vector<std::pair<const Node*, const Object*>> m_off;    // without a role of their own
    std::set<const Object*> m_reached;                           // fields lead there
    std::vector<std::function<void()>> m_references;
    std::vector<std::function<void()>> m_afterwards;
};

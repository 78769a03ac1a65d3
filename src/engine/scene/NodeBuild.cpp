/*
 * Turns a tree of node descriptions into objects with components and filled fields. Make goes down
 * the tree; each class on a node opens a scope, whose fields the nodes below it can fill by binds.
 * Values with references wait, since their targets may not be made yet, until Finish runs them
 * once the tree stands and then proves what was left empty. The current language and home are
 * shared state: Make and its helpers set them as they go, and the setting of values and the error
 * texts read them.
 */
#include "engine/scene/NodeBuild.h"

#include "engine/scene/NodeOrigin.h"
#include "engine/scene/Scene.h"

#include <fmt/core.h>

#include <algorithm>
#include <charconv>
#include <utility>

namespace {
// One reference at any depth is enough, because SetFields puts off a field as a whole.
bool HasReference(const Json& value) {
    if (value.TextView().starts_with('@')) return true;
    for (const Json& item : value.GetItems())
        if (HasReference(item)) return true;
    for (const auto& [key, member] : value.GetMembers())
        if (HasReference(member)) return true;
    return false;
}

// A part without a line of its own takes that of the whole, so that an error still has a place.
NodeValue Inside(const NodeValue& whole, const Json& part) {
    return {part, whole.file, part.Line() ? part.Line() : whole.line};
}

// Whether somebody may look for the node by its class. One without fields only adorns it, as a badge beckons.
bool HasRole(const Node& node) {
    return std::ranges::any_of(node.classes, [](const Node::Value& is) {
        const ClassInfo* info = ClassInfo::Find(is.value.TextView());
        return info && !info->AllFields().empty();
    });
}

// Looks through lists, also nested ones, but not into records.
bool HoldsReferences(const FieldType& type) {
    return type.kind == FieldType::Kind::Reference || (type.element && HoldsReferences(*type.element));
}
}    // namespace

Services& NodeBuild::GetServices() const { return m_scene.GetServices(); }

// A clone reports nothing. For a node from a shared part the text also names the place where the
// part is used.
void NodeBuild::Error(const NodeValue& at, std::string text) {
    if (m_home && !m_home->usedAt.empty()) text += fmt::format(" (used at {})", m_home->usedAt);
    if (!m_isClone) m_files.Report({at.file ? *at.file : "", at.line, std::move(text)});
}

// For a key to call while it is applied: the node's other keys stay in the present language, and
// Make takes up the new one for the kids.
void NodeBuild::SpeakBelow(std::string_view language) { m_below = m_files.FindLanguage(language); }

// Keys come first, then classes, then binds, so that a bind finds the components which the node
// has by then. Binds get the scope from outside: a node with a class of its own is bound to a
// field of the class around it, while its kids see its own class first.
Object& NodeBuild::Make(const Node& node, Object* parent, Scope* scope, bool isRoot) {
    Object& object = isRoot ? m_scene.MakeHidden(node.id, parent) : m_scene.Make(node.id, parent);
    if (node.isOff || node.isTemplate) object.SetActive(false);
    // Noted for ProveSwitches, which later asks whether a bind or a reference has reached the
    // object.
    if (node.isOff && scope && m_files.m_watch && !HasRole(node)) m_off.emplace_back(&node, &object);
    object.layer = m_language->layer;
    if (isRoot || node.isTemplate) {
        NodeOrigin& origin = object.Add<NodeOrigin>();
        origin.node = std::shared_ptr<const Node>(m_root, &node);    // keeps the whole description
        origin.language = m_language;
    }
    if (!node.id.empty()) m_byId[node.id].push_back(&object);
    if (m_language->begin) m_language->begin(*this, object);

    m_below = m_language;
    // The language's order decides, not that of the file, so a key can build on what an earlier
    // one has made.
    for (const NodeLanguage::Key& key : m_language->keys)
        for (const Node::Value& value : node.keys)
            if (value.key == key.name) {
                m_home = value.home.get();
                key.apply(*this, object, value);
            }
    for (const Node::Value& value : node.keys)
        if (std::none_of(m_language->keys.begin(), m_language->keys.end(),
                         [&](const NodeLanguage::Key& key) { return key.name == value.key; }))
            Error(value, fmt::format("Nothing is called \"{}\"", value.key));

    Scope* inner = AddClasses(node, object, scope);
    for (const Node::Value& bind : node.binds) Bind(bind, object, scope);

    m_home = nullptr;
    const NodeLanguage* const outside = m_language;
    // Read once before the kids, since each of them overwrites m_below. The old language returns
    // afterwards for the node's siblings.
    m_language = m_below;
    for (const Node& kid : node.kids) Make(kid, &object, inner, false);
    m_language = outside;
    return object;
}

// "fields" is also the place for errors. AddClasses passes the class name itself here, which is no
// object, and so sets no fields at this point.
Component* NodeBuild::AddComponent(Object& object, std::string_view className, const NodeValue& fields) {
    const ClassInfo* info = ClassInfo::Find(className);
    if (!info || !info->IsA(Component::StaticClass())) {
        Error(fields, fmt::format("There is no component class {}", className));
        return nullptr;
    }
    Component* component = object.Add(*info);
    if (component && fields.value.IsObject()) SetFields(*component, fields);
    return component;
}

// Opens a scope for each class and returns the innermost, or the given one if there is none.
// Scopes point at each other, so m_scopes must leave its elements in place as it grows.
NodeBuild::Scope* NodeBuild::AddClasses(const Node& node, Object& object, Scope* scope) {
    // Where this node's own scopes begin. With 5 before and 2 added, the backward search sees the
    // seventh and the sixth and stops there.
    const size_t before = m_scopes.size();
    for (const Node::Value& is : node.classes) {
        m_home = is.home.get();
        if (Component* component = AddComponent(object, is.value.TextView(), is))
            scope = &m_scopes.emplace_back(Scope{scope, component, is.home, is, {}});
    }
    for (const Node::Value& set : node.sets) {
        m_home = set.home.get();
        for (const auto& [name, value] : set.value.GetMembers()) {
            // The file's own class first; a file may also set fields of a part's class.
            const auto owner = std::find_if(m_scopes.rbegin(), m_scopes.rend() - before,
                                            [&, &name = name](const Scope& own) {
                                                return own.component->GetClass().FindField(name) != nullptr;
                                            });
            if (owner == m_scopes.rend() - before) {
                Error(Inside(set, value),
                      fmt::format("{} has no field \"{}\"",
                                  before == m_scopes.size() ? "A node without \"is\""
                                                            : m_scopes.back().component->ClassName(),
                                  name));
                continue;
            }
            // Counted before the value is set, so that a value that fails is not reported as
            // missing too.
            ++owner->filled[name];
            SetFields(*owner->component,
                      {Json::Object({{name, value}}), set.file, value.Line() ? value.Line() : set.line});
        }
    }
    return scope;
}

void NodeBuild::SetFields(Component& component, const NodeValue& fields) {
    for (const auto& [name, value] : fields.value.GetMembers()) {
        const FieldInfo* field = component.GetClass().FindField(name);
        const NodeValue at = Inside(fields, value);
        if (!field) {
            Error(at, fmt::format("{} has no field \"{}\"", component.ClassName(), name));
            continue;
        }
        // May run as late as Finish. It takes "at" by copy because the fields may be a temporary,
        // as in AddClasses; the component is held by reference and must live until then.
        const auto set = [this, &component, field, at] {
            Set(component.GetObject(), *field->type, field->address(&component), at,
                fmt::format("{}.{}", component.ClassName(), field->name));
        };
        if (HasReference(value))
            m_references.push_back(set);
        else
            set();
    }
}

// Goes down through records and lists to single values. "from" is where the search for references
// starts, and "path" serves the error texts alone.
void NodeBuild::Set(const Object& from, const FieldType& type, void* field, const NodeValue& at,
                    const std::string& path) {
    const Json& value = at.value;
    switch (type.kind) {
        case FieldType::Kind::Value: {
            std::string message;
            // The language may rewrite its copy, while the error below shows the value as written.
            Json meant = value;
            if (m_language->translate && !m_language->translate(type.name, meant, message))
                Error(at, message);
            else if (!type.read(field, meant))
                Error(at, fmt::format("{} is a {}, not {}", path, type.name, WriteJson(value)));
            break;
        }
        case FieldType::Kind::Record:
            for (const auto& [name, member] : value.GetMembers())
                if (const FieldInfo* inner = type.getClass().FindField(name))
                    Set(from, *inner->type, inner->address(field), Inside(at, member),
                        fmt::format("{}.{}", path, name));
                else
                    Error(Inside(at, member), fmt::format("{} has no field \"{}\"", path, name));
            break;
        case FieldType::Kind::Reference: {
            // A value that is no text leaves the field as it is. If a text leads nowhere, Find has
            // already said so.
            Object* object = value.IsText() ? Find(from, at) : nullptr;
            if (!object) break;
            // An object is not among its own components, so a field for a plain object takes it
            // directly.
            Typed* target = &type.getClass() == &Object::StaticClass() ? static_cast<Typed*>(object)
                                                                       : object->Get(type.getClass());
            if (target)
                type.refer(field, target);
            else
                Error(at, fmt::format("{} is a {}, and {} has none", path, type.name, value.ToText()));
            if (m_files.m_watch) m_reached.insert(object);
            break;
        }
        case FieldType::Kind::Array:
            // Too many values leave the whole field untouched. A fixedSize of 0 sets no limit.
            if (type.fixedSize && value.Size() > type.fixedSize)
                return Error(at, fmt::format("{} holds {}, not {}", path, type.fixedSize, value.Size()));
            // Before the loop, since growing may move the elements whose addresses it takes.
            if (type.resize) type.resize(field, value.Size());
            for (size_t i = 0; i < value.Size(); ++i)
                Set(from, *type.element, type.at(field, i), Inside(at, value.At(i)),
                    fmt::format("{}[{}]", path, i));
            break;
    }
}

// Puts the object into a field of the nearest scope outwards that the bind's home sees. Nodes that
// bind to the same list line up: three with "m_rows" take places 0, 1 and 2.
void NodeBuild::Bind(const Node::Value& bind, Object& object, Scope* scope) {
    m_home = bind.home.get();
    while (scope && !bind.home->Sees(scope->home.get())) scope = const_cast<Scope*>(scope->outer);
    if (!scope) return;    // a study without a class, or the root of a clone
    const std::string path = bind.value.ToText();
    const std::string name = path.substr(0, path.find_first_of("[."));
    Component& component = *scope->component;
    const FieldInfo* field = component.GetClass().FindField(name);
    if (!field) return Error(bind, fmt::format("{} has no field \"{}\"", component.ClassName(), name));

    // "m_rows[2].label": down to the field that is meant.
    const FieldType* type = field->type;
    void* address = field->address(&component);
    std::string done = fmt::format("{}.{}", component.ClassName(), name);
    // Each step keeps its leading sign: "m_rows[2].label" gives "[2]" from 6 to 9 and ".label"
    // from 9 to 15. The search starts one further on, or it would find the same sign again.
    for (size_t at = name.size(); at < path.size();) {
        const size_t end = std::min(path.find_first_of("[.", at + 1), path.size());
        const std::string step = path.substr(at, end - at);
        if (step.front() == '[' && type->element) {
            size_t index = 0;
            std::from_chars(step.data() + 1, step.data() + step.size(), index);
            if (type->fixedSize && index >= type->fixedSize)
                return Error(bind, fmt::format("{} holds {}", done, type->fixedSize));
            // Grows only, so places may be named in any order: "[2]" first makes three entries,
            // and "[0]" later keeps them.
            if (type->size(address) <= index) type->resize(address, index + 1);
            address = type->at(address, index);
            type = type->element;
        } else if (const FieldInfo* inner = step.front() == '.' && type->kind == FieldType::Kind::Record
                                                ? type->getClass().FindField(step.substr(1))
                                                : nullptr) {
            address = inner->address(address);
            type = inner->type;
        } else {
            return Error(bind, fmt::format("{} has no \"{}\"", done, step));
        }
        done += step;
        at = end;
    }

    // Counted by the whole path, so that "m_rows[0].label" and "m_rows[1].label" don't collide.
    // The entry exists from here on, even if a check below fails; for a plain name this keeps
    // Prove from reporting it again.
    int& count = scope->filled[path];
    if (type->element) {    // a list takes its nodes in their order
        const auto place = static_cast<size_t>(count);
        if (type->fixedSize && place >= type->fixedSize)
            return Error(bind, fmt::format("{} holds {}", done, type->fixedSize));
        if (type->resize) type->resize(address, place + 1);
        address = type->at(address, place);
        type = type->element;
    } else if (count > 0) {
        return Error(bind, fmt::format("{} is bound twice", done));
    }
    if (type->kind != FieldType::Kind::Reference)
        return Error(bind, fmt::format("{} is no reference: set it", done));

    Typed* target = &type->getClass() == &Object::StaticClass() ? static_cast<Typed*>(&object)
                                                                : object.Get(type->getClass());
    if (!target) return Error(bind, fmt::format("{} is a {}, and this node has none", done, type->name));
    type->refer(address, target);
    if (m_files.m_watch) m_reached.insert(&object);
    ++count;
    // Prove asks for the field's name alone, so a bind to a part of the field counts for the field
    // as well.
    if (path != name) ++scope->filled[name];
}

// "from" is kept by reference and must live until Finish. If nothing is found, "found" is not
// called and Find reports the error.
void NodeBuild::Refer(const Object& from, const NodeValue& reference, std::function<void(Object&)> found) {
    m_references.push_back([this, &from, reference, found = std::move(found)] {
        if (Object* object = Find(from, reference)) found(*object);
    });
}

// The sign in front is optional, and "@" alone means the object itself. Among several under the
// same ancestor, the one made first wins.
Object* NodeBuild::Find(const Object& from, const NodeValue& reference) {
    std::string_view id = reference.value.TextView();
    if (id.starts_with('@')) id.remove_prefix(1);
    if (id.empty()) return const_cast<Object*>(&from);
    // Repeated nodes and parts use an id more than once: the nearest relative is meant.
    if (const auto known = m_byId.find(id); known != m_byId.end())
        for (const Object* above = &from; above; above = above->Parent())
            for (Object* object : known->second)
                if (object == above || object->IsBelow(*above)) return object;
    Error(reference, fmt::format("No node is called \"{}\"", id));
    return nullptr;
}

void NodeBuild::Finish() {
    // Each may lead to more.
    const auto runAll = [](std::vector<std::function<void()>>& calls) {
        // Takes the list away before running it, since a call may add to it, which would upset the
        // loop. What is added waits for the next round.
        for (const auto& call : std::exchange(calls, {})) call();
    };
    // The later calls run only when no reference is waiting, and may bring new ones, hence the
    // outer loop.
    while (!m_references.empty() || !m_afterwards.empty()) {
        while (!m_references.empty()) runAll(m_references);
        runAll(m_afterwards);
    }
    if (m_isClone) return;
    for (const Scope& scope : m_scopes) Prove(scope);
    ProveSwitches();
}

void NodeBuild::ProveSwitches() {
    // Filled only while somebody watches, so m_watch is set inside the loop.
    for (const auto& [node, object] : m_off)
        if (!m_reached.contains(object))
            m_files.m_watch->neverOn.push_back(
                {node->file, node->line,
                 fmt::format("{} is off, and nothing can switch it on: bind it",
                             node->id.empty() ? "A node" : node->id)});
}

// A required field left empty is an error; of the others, only those that hold references are
// passed on as unbound.
void NodeBuild::Prove(const Scope& scope) {
    for (const FieldInfo* field : scope.component->GetClass().AllFields()) {
        if (scope.filled.contains(field->name)) continue;
        const std::string text = fmt::format("{}.{}", scope.component->ClassName(), field->name);
        if (field->isRequired)
            Error(scope.at, fmt::format("{} is missing", text));
        else if (HoldsReferences(*field->type))
            m_files.ReportUnbound({*scope.at.file, scope.at.line, text});
    }
}

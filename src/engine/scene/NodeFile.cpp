/*
 * Turns view and scene files into object trees and keeps the intermediate results. Build picks a
 * language by the file's ending, Plan has a NodePlanner work out the node tree from the documents
 * that Load has read, and Make hands that tree to a NodeBuild, which creates the objects. Clone
 * skips reading and planning and starts from the node that a NodeOrigin remembers. Documents and
 * plans are kept by file name until LookForChanges drops them. Faults go through Report, either to
 * the innermost Watch or to the log.
 */
#include "engine/scene/NodeFile.h"

#include "engine/base/AssetFolder.h"
#include "engine/base/Log.h"
#include "engine/scene/NodeBuild.h"
#include "engine/scene/NodeOrigin.h"
#include "engine/scene/Scene.h"

#include <fmt/core.h>

#include <algorithm>

FIELDS(NodeOrigin, Component)

struct NodeFiles::File {
    std::shared_ptr<const std::string> name;
    Json document;
    int64_t changedAt = 0;
};

// The finished plan of one file. The root is null if nothing could be planned, and the file names
// decide which changes make the plan outdated.
struct NodeFiles::Planned {
    std::shared_ptr<const Node> root;
    std::set<std::string> files;
};

NodeFiles::NodeFiles() = default;
// Defined here because m_plans owns Planned objects, and a unique_ptr can destroy them only where
// their type is complete.
NodeFiles::~NodeFiles() = default;

NodeLanguage& NodeFiles::AddLanguage(std::string name) {
    // Adding a name a second time destroys the earlier language, so pointers to it, as NodeOrigin
    // and NodeBuild hold them, must be gone by then.
    std::unique_ptr<NodeLanguage>& language = m_languages[std::move(name)];
    language = std::make_unique<NodeLanguage>();
    return *language;
}

const NodeLanguage* NodeFiles::FindLanguage(std::string_view name) const {
    const auto found = m_languages.find(name);
    return found == m_languages.end() ? nullptr : found->second.get();
}

std::shared_ptr<const NodeFiles::File> NodeFiles::Load(const std::string& name) {
    std::shared_ptr<const File>& known = m_files[name];
    if (known) return known;

    auto file = std::make_shared<File>();
    file->name = std::make_shared<const std::string>(name);
    file->changedAt = m_assets->ChangedAt(name);
    if (const std::optional<std::string> text = m_assets->Read(name)) {
        JsonResult result = ReadJson(*text);
        int line = 0;
        if (result.error.starts_with("line ")) line = std::atoi(result.error.c_str() + 5);
        if (!result)
            Report({name, line, result.error});
        else if (!result.document.IsObject())
            Report({name, 1, "A file is one node in braces"});
        else
            file->document = std::move(result.document);
    }
    // A file that failed is remembered too, with an absent document, so it isn't read again until
    // LookForChanges forgets it.
    return known = std::move(file);
}

const NodeFiles::Planned* NodeFiles::Plan(const std::string& name, const NodeLanguage& language) {
    if (const auto known = m_plans.find(name); known != m_plans.end()) return known->second.get();
    NodePlanner planner(
        language,
        [this](const std::string& part, std::shared_ptr<const std::string>& file) {
            const std::shared_ptr<const File> loaded = Load(part);
            file = loaded->name;
            // The pointer stays good after the local shared_ptr is gone, because m_files holds the
            // same File.
            return loaded->document.IsObject() ? &loaded->document : nullptr;
        },
        [this](NodeIssue issue) { Report(std::move(issue)); });
    auto planned = std::make_unique<Planned>();
    planned->root = planner.Plan(name);
    planned->files = planner.Files();
    // The planner lists a file only after loading it. Adding the name here lets a plan without a
    // root become outdated as well when its file changes.
    planned->files.insert(name);
    return (m_plans[name] = std::move(planned)).get();
}

Object* NodeFiles::Build(Scene& scene, const std::string& file, Object* parent) {
    const NodeLanguage* language = nullptr;
    for (const auto& [name, known] : m_languages)
        if (file.ends_with(known->ending)) language = known.get();
    if (!language) {
        LogError(this, "Nobody reads files like {}", file);
        return nullptr;
    }
    const bool wasThere = m_assets->Has(file);
    const Planned* plan = Plan(file, *language);
    // Neither Load nor the planner says anything about a missing root file, so it is reported
    // here.
    if (!wasThere) Report({file, 0, "There is no such file"});
    if (!plan->root) return nullptr;
    return Make(scene, plan->root, *language, parent, false);
}

Object* NodeFiles::Clone(const Object& original) {
    const NodeOrigin* origin = original.Get<NodeOrigin>();
    if (!origin) {
        LogError(this, "{} is no template", original.Name());
        return nullptr;
    }
    return Make(original.GetScene(), origin->node, *origin->language, original.Parent(), true);
}

Object* NodeFiles::Make(Scene& scene, const std::shared_ptr<const Node>& node, const NodeLanguage& language,
                        Object* parent, bool isClone) {
    NodeBuild build(*this, scene, language);
    build.m_isClone = isClone;
    build.m_root = node;
    Object& object = build.Make(*node, parent, nullptr, true);
    // References may lead to nodes that are made later, so they have to wait until Make has
    // returned with the whole tree.
    build.Finish();
    return &object;
}

bool NodeFiles::IsComplete(const Object& root) {
    const auto isFilled = [](Component* component, const FieldInfo& field) {
        // Only a required reference without a target makes a tree incomplete; required fields of
        // other kinds aren't checked.
        return !field.isRequired || field.type->kind != FieldType::Kind::Reference ||
               field.type->target(field.address(component));
    };
    for (Component* component : root.AllBelow<Component>(true))
        for (const FieldInfo* field : component->GetClass().AllFields())
            if (!isFilled(component, *field)) return false;
    return true;
}

void NodeFiles::LookForChanges() {
    std::set<std::string> changed;
    for (const auto& [name, file] : m_files)
        if (m_assets->ChangedAt(name) != file->changedAt) changed.insert(name);
    if (changed.empty()) return;
    for (const std::string& name : changed) m_files.erase(name);

    std::vector<std::string> outdated;
    for (const auto& [name, plan] : m_plans)
        if (std::any_of(changed.begin(), changed.end(),
                        [&](const std::string& file) { return plan->files.contains(file); }))
            outdated.push_back(name);
    for (const std::string& name : outdated) m_plans.erase(name);
    m_reported.clear();
    // The names were copied and the old files and plans dropped beforehand, so a listener may call
    // Build at once: it reads the new text and may add to m_plans without disturbing a loop over
    // it.
    for (const std::string& name : outdated) onChanged.Raise(name);
}

void NodeFiles::Report(NodeIssue issue) {
    if (m_watch) {
        m_watch->issues.push_back(std::move(issue));
        return;
    }
    // A view that is opened twice has the same faults twice.
    std::string line = fmt::format("{}:{}: {}", issue.file, issue.line, issue.text);
    if (m_reported.insert(line).second) LogError(this, "{}", line);
}

void NodeFiles::ReportUnbound(NodeIssue issue) {
    if (m_watch) m_watch->unbound.push_back(std::move(issue));
}

// Watches form a stack through m_outer. They must end in the reverse order of their creation, or
// m_watch would be left pointing to the wrong one.
NodeFiles::Watch::Watch(NodeFiles& files) : m_files(files), m_outer(files.m_watch) { files.m_watch = this; }
NodeFiles::Watch::~Watch() { m_files.m_watch = m_outer; }

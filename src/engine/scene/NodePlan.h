#pragma once

#include "engine/scene/NodeFile.h"

#include <set>

// One use of a file by another. A node sees what stands in its own file and in those that use it, never what
// a part keeps to itself.
struct NodeHome {
    std::shared_ptr<const NodeHome> outer;    // none: the file that was asked for
    std::string usedAt;                       // "ui/storageView.view:40"

    bool Sees(const NodeHome* other) const {
        for (const NodeHome* home = this; home; home = home->outer.get())
            if (home == other) return true;
        return false;
    }
};

// A node as it is after all parts, arguments, fillings and edits have been put in: what objects are made
// from.
struct Node {
    struct Value : NodeValue {
        std::string key;
        std::shared_ptr<const NodeHome> home;
    };

    std::string id;
    std::string file;
    int line = 0;
    std::vector<Value> keys;       // of the language
    std::vector<Value> classes;    // "is": a part's own class first
    std::vector<Value> sets;
    std::vector<Value> binds;
    bool isOff = false;
    bool isTemplate = false;
    std::vector<Node> kids;
};

// Works a file out into such nodes.
class NodePlanner {
public:
    using Loader =
        std::function<const Json*(const std::string& name, std::shared_ptr<const std::string>& file)>;
    using Reporter = std::function<void(NodeIssue)>;

    NodePlanner(const NodeLanguage& language, Loader load, Reporter report);
    ~NodePlanner();

    std::shared_ptr<const Node> Plan(const std::string& name);
    const std::set<std::string>& Files() const { return m_files; }    // all that were read for it

private:
    struct Place;
    struct Layer {
        const Json* json;
        const Place* place;
        bool isPartRoot = false;
    };

    void Expand(const Json& json, const Place& place, std::vector<Node>& into);
    void ExpandOne(const Json& json, const Place& place, std::vector<Node>& into);
    void Collect(const Json& json, const Place& place, std::vector<Layer>& layers);
    void Lay(const Layer& layer, Node& node);
    const Place* Enter(const Json& json, const Place& place, const std::string& name, const Json*& root);
    Json FillIn(const Json& value, const Place& place, int line);
    void Report(const Place& place, int line, std::string text);

    const NodeLanguage& m_language;
    Loader m_load;
    Reporter m_report;
    std::set<std::string> m_files;
    std::vector<std::unique_ptr<Place>> m_places;
};

#pragma once

#include "engine/base/Services.h"
#include "engine/gfx/Bounds.h"
#include "engine/gfx/Model.h"

#include <functional>
#include <memory>
#include <span>
#include <string>
#include <vector>

class MeshRenderer;
class MeshStore;
struct Material;

// Everything that never moves, merged: one mesh for all that draws alike on one layer, cut into squares of
// land so that what lies outside a view is left out.
class StaticGeometry {
public:
    ~StaticGeometry();

    void Enter(MeshRenderer& renderer);
    void Leave(MeshRenderer& renderer);
    void Touch() { m_isStale = true; }    // something about them has changed

    // Which of the merged ones are wanted: on some of these layers (none named: all), or casters alone.
    struct Filter {
        std::span<const std::string> layers{};
        bool castersAlone = false;
    };
    // Calls back for each run of triangles that the view touches. Merges first, if something has changed.
    using Draw =
        std::function<void(const Mesh& mesh, const Material& material, int firstIndex, int indexCount)>;
    void ForEach(const Frustum& view, const Filter& filter, const Draw& draw);

    uint64_t Version();    // another one after every change of what it looks like

private:
    struct Square {
        Bounds bounds;
        int firstIndex = 0, indexCount = 0;
    };
    struct Merged {
        const Material* material = nullptr;
        std::string layer;
        bool castsShadows = true;
        Mesh mesh;
        std::vector<Square> squares;
    };
    void Merge();
    void Clear();

    Injected<MeshStore> m_store;
    std::vector<MeshRenderer*> m_renderers;
    std::vector<std::unique_ptr<Merged>> m_merged;
    uint64_t m_version = 0;
    bool m_isStale = false;
};

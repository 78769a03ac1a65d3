/*
 * Turns the name of a model into a list of prepared draws, one for each part of each mesh that is
 * shown, and copies them into the draw list with the object's current place. Load does the costly
 * work when the object is created and again whenever model or material is set; AddTo only
 * multiplies matrices.
 */
#include "engine/gfx/MeshRenderer.h"
#include "engine/base/Log.h"

#include "engine/gfx/Models.h"
#include "engine/gfx/RenderWorld.h"
#include "engine/gfx/StaticGeometry.h"

FIELDS(MeshRenderer, Renderer, required(model), optional(material), optional(isStatic))

void MeshRenderer::OnCreate() { Load(); }

// isStatic has to be the same here and in OnSwitchOff, or the renderer leaves a list that it
// didn't enter.
void MeshRenderer::OnSwitchOn() {
    if (isStatic)
        m_world->Statics().Enter(*this);
    else
        Renderer::OnSwitchOn();
}

void MeshRenderer::OnSwitchOff() {
    if (isStatic)
        m_world->Statics().Leave(*this);
    else
        Renderer::OnSwitchOff();
}

void MeshRenderer::SetModel(std::string name) {
    model = std::move(name);
    Load();
}

void MeshRenderer::SetMaterial(const MaterialName& name) {
    material = name;
    Load();
}

// Empties the parts and bounds first, so each early return leaves a renderer that draws nothing.
void MeshRenderer::Load() {
    m_parts.clear();
    m_bounds = {};
    if (model.empty()) return;    // its owner will say so later
    if (isStatic) m_world->Statics().Touch();
    // "a.glb#built" splits into "a.glb" and "built". Without "#" the position is npos and substr
    // takes the whole name.
    const size_t hash = model.find('#');
    m_model = m_models->Get(model.substr(0, hash));
    if (!m_model) return;

    const std::string wanted = hash == std::string::npos ? "" : model.substr(hash + 1);
    const int only = wanted.empty() ? -1 : m_model->FindNode(wanted);
    if (!wanted.empty() && only < 0) return LogError(this, "models/{} has no node {}", m_model->name, wanted);

    for (size_t i = 0; i < m_model->nodes.size(); ++i) {
        const Mesh* mesh = m_model->nodes[i].mesh;
        if (!mesh || (only >= 0 && static_cast<int>(i) != only)) continue;
        // A single node stands where the object stands, whatever its place in the file.
        const Mat4 place = only >= 0 ? Mat4(1) : m_model->RestPlace(static_cast<int>(i));
        m_bounds.Add(mesh->bounds.Placed(place));
        for (const MeshPart& part : mesh->parts) {
            // Shining parts keep the model's material even if another one is set.
            const bool isOwn = material.name.empty() || part.material == "shining";
            const Material& look = m_materials->Get(isOwn ? part.material : material.name);
            m_parts.push_back({{.mesh = mesh,
                                .firstIndex = part.firstIndex,
                                .indexCount = part.indexCount,
                                .material = &look,
                                .color = look.color},
                               place});
        }
    }
}

Bounds MeshRenderer::WorldBounds() { return m_bounds.Placed(GetObject().LocalToWorld()); }

void MeshRenderer::AddTo(DrawList& list) {
    const Mat4& place = GetObject().LocalToWorld();
    // The last place starts as all zeros, so the first call counts as a move. A move in frame 10
    // sets moves in frames 10 and 11; in 12 it is false again.
    if (place != m_lastPlace) m_movedIn = m_world->Frame();
    m_lastPlace = place;
    for (const Part& part : m_parts) {
        MeshDraw& draw = list.meshes.emplace_back(part.draw);
        draw.place = place * part.placeInModel;
        draw.moves = m_movedIn + 2 > m_world->Frame();
    }
}

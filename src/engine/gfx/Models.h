#pragma once

#include "engine/base/Services.h"
#include "engine/gfx/Model.h"

#include <map>

class AssetFolder;

// The models below assets/models, each read once and shared by all who show it.
class Models {
public:
    // "orcs/miner.glb". None, and one error line at the first request, if it can't be read.
    std::shared_ptr<Model> Get(std::string_view name);
    // One that was made in code, under its own name.
    void Put(std::shared_ptr<Model> model) { m_models[model->name] = std::move(model); }

private:
    Injected<AssetFolder> m_assets;
    std::map<std::string, std::shared_ptr<Model>, std::less<>> m_models;
};

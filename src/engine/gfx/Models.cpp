/*
 * Finds a model by name and reads it from the asset folder at the first request; a failed read is
 * kept as a null entry, so later requests neither read nor log again.
 */
#include "engine/gfx/Models.h"

#include "engine/base/AssetFolder.h"
#include "engine/base/Log.h"

std::shared_ptr<Model> Models::Get(std::string_view name) {
    const auto found = m_models.find(name);
    if (found != m_models.end()) return found->second;

    const std::string path = fmt::format("models/{}", name);
    std::shared_ptr<Model> model;
    std::string error = "there is no such file";
    if (const std::optional<std::string> file = m_assets->Read(path)) {
        error.clear();
        model = ReadModel(*file, std::string(name), error);
    }
    if (!model) LogError(this, "{}: {}", path, error);
    return m_models.emplace(name, std::move(model)).first->second;
}

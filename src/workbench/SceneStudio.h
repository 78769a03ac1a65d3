#pragma once

#include "core/GameFolders.h"
#include "engine/base/Clock.h"
#include "engine/base/Math.h"
#include "engine/base/Services.h"
#include "engine/gfx/Picture.h"

#include <filesystem>
#include <memory>
#include <string>

class Engine;
class Object;

// A stage for scene files outside the game: draws without a window, on a clock that only moves with its
// frames.
class SceneStudio {
public:
    SceneStudio(const std::filesystem::path& game, IVec2 size, bool draws = true);
    ~SceneStudio();
    bool IsReady() const;    // false, after an error line, where nothing can be drawn

    // Puts a scene on the stage, in place of the last one: "env/greenCamp.scene". A scene without a camera
    // gets one that shows all of it, and light. None, after an error line, if the file can't be read.
    Object* Show(const std::string& file);
    void Run(double seconds);
    Picture Shot();

    Services& GetServices() { return m_services; }

private:
    void AddCamera(Object& scene);

    ManualTimeSource m_clock{0};
    GameFolders m_folders;
    Services m_services;
    std::unique_ptr<Engine> m_engine;
    Object* m_scene = nullptr;
};

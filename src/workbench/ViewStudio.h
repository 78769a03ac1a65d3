#pragma once

#include "core/GameFolders.h"
#include "engine/base/Clock.h"
#include "engine/base/Event.h"
#include "engine/base/Math.h"
#include "engine/base/Services.h"
#include "engine/gfx/Picture.h"
#include "engine/platform/Engine.h"

#include <filesystem>
#include <memory>
#include <string>

class Object;

// Shows single views outside the game, filled with the samples that their files hold. Without a window it
// runs on a clock that only moves with its frames.
class ViewStudio {
public:
    using Display = EngineOptions::Display;
    ViewStudio(const std::filesystem::path& game, std::optional<IVec2> size,
               Display display = Display::Offscreen);
    ~ViewStudio();
    bool IsReady() const;    // false, after an error line, where nothing can be drawn

    // "ui/storageView.view", in place of the last one; none, after an error, if it can't be read.
    Object* Show(const std::string& file);
    bool Speak(std::string_view language);    // "German"; false, after an error line, without such texts
    void Run(double seconds);
    Picture Shot();
    // In the window, until it is closed. Views, parts and styles are read again when their files change.
    int Watch();

    Services& GetServices() { return m_services; }

private:
    ManualTimeSource m_clock{0};
    GameFolders m_folders;
    Services m_services;
    std::unique_ptr<Engine> m_engine;
    Object* m_view = nullptr;
    std::string m_file;
    Subscriptions m_subscriptions;
};

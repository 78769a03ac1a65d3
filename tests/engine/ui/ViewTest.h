/*
 * Gives each test a throwaway game folder in which the project's assets are linked, and a
 * ViewStudio that runs on it. Show writes a view into that folder and opens it, Find picks
 * components out of it, and Drag and Tap send touches, running frames in between so that each step
 * is handled.
 */
#pragma once

#include "ProjectFolder.h"
#include "engine/gfx/Device.h"
#include "engine/input/Touches.h"
#include "engine/scene/NodeFile.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Rectangle.h"
#include "workbench/ViewStudio.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

// Views that a test writes, with the real styles, parts and pictures, and a finger to touch them with.
class ViewTest : public testing::Test {
protected:
    explicit ViewTest(IVec2 size = {1080, 1920}, bool draws = false)
        : m_game(MakeGame()),
          studio(m_game, size, draws ? ViewStudio::Display::Offscreen : ViewStudio::Display::None) {}
    // Removing the folder deletes the links in it, not the project's files they lead to.
    ~ViewTest() override { std::filesystem::remove_all(m_game); }

    Object& Show(std::string_view view) {
        // The temporary stream closes at the end of the statement, so the file is complete before
        // changes are looked for. Each call overwrites the same file.
        std::ofstream(m_game / "assets/ui/test.view") << view;
        studio.GetServices().Get<NodeFiles>().LookForChanges();
        Object* root = studio.Show("ui/test.view");
        studio.Run(0.04);
        return *root;
    }

    // Use a folder of the test's own, such as "dots": a name under "tex" would go through the link
    // into the project's assets.
    void WriteAsset(const std::string& name, const Picture& picture) {
        std::filesystem::create_directories((m_game / "assets" / name).parent_path());
        WritePicture(picture, m_game / "assets" / name);
    }

    template <class T>
    T& Find(Object& root, std::string_view name) {
        for (T* one : root.AllBelow<T>(true))
            if (one->GetObject().Name() == name) return *one;
        // A reference has to be returned, so a missing object ends the whole test program.
        ADD_FAILURE() << "There is no " << name;
        std::abort();
    }

    // From one point to another, in pixels with y up, in as many frames of a thirtieth of a second.
    void Drag(Vec2 from, Vec2 to, int frames = 5) {
        Touches& touches = studio.GetServices().Get<Touches>();
        touches.Press(0, from);
        studio.Run(0.03);
        for (int i = 1; i <= frames; ++i) {
            touches.Move(0, from + (to - from) * (static_cast<float>(i) / static_cast<float>(frames)));
            studio.Run(0.03);
        }
        touches.Release(0, to);
        studio.Run(0.07);
    }
    void Tap(const Object& object) {
        const Vec2 middle = object.Get<Rectangle>()->WorldCenter();
        // No frames means no moves, just press and release.
        Drag(middle, middle, 0);
    }

private:
    static std::filesystem::path MakeGame() {
        namespace fs = std::filesystem;
        // The process number keeps test programs that run side by side apart.
        const fs::path game = fs::path(testing::TempDir()) / ("views" + std::to_string(getpid())),
                       real = ProjectFolder() / "assets";
        fs::remove_all(game);
        // A real folder, not a link, so that test.view can be written beside the linked parts.
        fs::create_directories(game / "assets/ui");
        for (const char* name : {"shaders", "tex", "ui/parts", "ui/storageView.view", "ui/styles.json"})
            fs::create_symlink(real / name, game / "assets" / name);
        if (fs::exists(real / "../GameData")) fs::create_symlink(real / "../GameData", game / "GameData");
        return game;
    }

    // Has to stay declared before studio, which is built from it.
    std::filesystem::path m_game;

protected:
    ViewStudio studio;
};

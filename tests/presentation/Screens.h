/*
 * Gives tests a whole camp with its interface but draws nothing. Screens registers a
 * FreezingPipeline as the renderer, sets up the display and the lock plates, and then offers ways
 * to open views, find their parts and tap them. Time moves just through frames, so the helpers
 * that wait or touch also advance the game. Popups need the picture behind them frozen, and the
 * pipeline answers that in the next Render, so tests meet the same delay as the game.
 */
#pragma once

#include "economy/Camp.h"
#include "engine/base/Log.h"
#include "engine/gfx/RenderPipeline.h"
#include "engine/input/Touches.h"
#include "engine/scene/NodeFile.h"
#include "engine/ui/Rectangle.h"
#include "presentation/EntityController.h"
#include "presentation/ScreenLocker.h"
#include "presentation/ScreenLockerPlates.h"
#include "presentation/ViewController.h"
#include "presentation/ViewEventController.h"
#include "presentation/ViewProvider.h"
#include "presentation/widgets/UILocalizedText.h"
#include "startup/Display.h"

#include <gtest/gtest.h>

// Freezes the picture of the scene as the game does: in the next frame.
class FreezingPipeline : public RenderPipeline {
public:
    void Render(RenderContext&, std::span<Camera* const>) override {
        // The callback is taken out before it is called, so it runs once and may itself ask for
        // another pause.
        if (const auto onFrozen = std::exchange(m_onFrozen, nullptr)) onFrozen();
    }
    void PauseRendering(bool, bool, std::function<void()> onFrozen) override {
        // The picture is already there, so the answer comes inside the call. Callers must cope
        // with both an immediate and a later one.
        if (isPaused) return onFrozen();
        isPaused = true;
        m_onFrozen = std::move(onFrozen);
    }
    // A callback that is still waiting isn't dropped here: the next Render calls it all the same.
    void ResumeRendering() override { isPaused = false; }
    bool isPaused = false;

private:
    std::function<void()> m_onFrozen;
};

// A new camp with its interface, without a picture, and a finger to touch it with. It counts error lines.
class Screens : public Camp {
public:
    explicit Screens(Start start = Start::NewGame, Clock time = Clock::Synced,
                     int64_t utcMicroseconds = kMorning)
        : Camp(start, time, utcMicroseconds), m_log([this](LogLevel level, std::string_view line) {
              // Just lines of level Error are kept, each with a line break, so a test can demand
              // an empty string. The capture starts after the camp has been built and doesn't hear
              // what that logged.
              if (level == LogLevel::Error) errors += std::string(line) + "\n";
          }) {
        // Registered before the display is set up, so that whoever asks for a renderer gets this
        // one. The services own it, and pipeline is a plain pointer for the tests to look at.
        GetServices().AddMaker<RenderPipeline>([this](Services&) {
            auto own = std::make_unique<FreezingPipeline>();
            pipeline = own.get();
            return own;
        });
        InitializeDisplay(GetServices());
        ScreenLockerPlates::Make(GetServices());
        Get<ViewEventController>().Initialize();
        Frame(0.01);
    }

    template <class V>
    ViewPtr<V> Open() {
        ViewPtr<V> opened;
        Get<ViewProvider>().GetView<V>([&](ViewPtr<V> view) { opened = std::move(view); });
        // The view may come inside GetView or some frames later, so up to three frames are given.
        // If it is still missing, the test is marked as failed and an empty pointer is returned.
        // Opening doesn't show the view: tests do that with SetViewActive.
        for (int i = 0; i < 3 && !opened; ++i) Frame(0.01);
        EXPECT_TRUE(opened);
        return opened;
    }

    template <class T>
    std::shared_ptr<T> Create() {    // a controller
        return Get<EntityControllerFactory>().Create<T>();
    }

    // What is there once it has had the time to come; none if it is away.
    template <class V>
    V* Find() {
        // Waits the full half second even if the view is there already, so that one on its way out
        // has gone too.
        Run(0.5, 0.05);
        View* view = Get<ViewController>().GetView(V::StaticClass());
        return view && view->GetObject().IsActive() ? CastTo<V>(view) : nullptr;
    }
    template <class V>
    V& Shown() {
        // Throws instead of returning null, which ends the test with the view's name instead of a
        // crash.
        if (V* view = Find<V>()) return *view;
        throw std::runtime_error(std::string(V::StaticClass().Name()) + " isn't there");
    }

    // A view's parts by their names, as the guidance knows them.
    Object& Part(View& view, const std::string& name) {
        if (Object* part = view.GetChildObjectByName(name)) return *part;
        throw std::runtime_error(std::string(view.ClassName()) + " has no " + name);
    }
    std::string Text(View& view, const std::string& name) {
        return Part(view, name).GetBelow<UILocalizedText>(true)->Text();
    }
    void Tap(View& view, const std::string& name) {
        Tap(*Part(view, name).Get<Rectangle>());
        // Leaves time for what the tap set off. The Tap that takes a widget runs just its two
        // frames of 0.02 s, for tests that look at the moment right after it.
        Run(0.5, 0.05);
    }

    void Press(const Component& widget) { Touch(widget, true); }
    void Lift(const Component& widget) { Touch(widget, false); }
    void Tap(const Component& widget) {
        Press(widget);
        Lift(widget);
    }
    int Locks() { return Get<ScreenLocker>().LockCount(); }

    // Declared before m_log, which writes into it: members are destroyed in reverse order, so the
    // capture ends first.
    std::string errors;
    FreezingPipeline* pipeline = nullptr;

private:
    void Touch(const Component& widget, bool isDown) {
        // The place is read at each touch, so a widget that moves between Press and Lift is
        // followed. Lifting over another widget than the one pressed makes the finger slide.
        const Vec2 middle = widget.GetObject().Get<Rectangle>()->WorldCenter();
        if (isDown)
            Get<Touches>().Press(0, middle);
        else
            Get<Touches>().Release(0, middle);
        // The touch is handled in a frame, so one runs before the next step.
        Frame(0.02);
    }
    Log::Capture m_log;
};

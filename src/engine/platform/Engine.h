#pragma once

#include "engine/base/Event.h"
#include "engine/base/Math.h"
#include "engine/base/Services.h"

#include <memory>
#include <optional>
#include <string>

class Device;
class ManualTimeSource;

struct EngineOptions {
    enum class Display {
        Window,       // on the desktop
        Offscreen,    // draws, and nobody sees it: pictures, scripts
        None,         // runs whole frames and draws nothing: tests, bots
    };
    Display display = Display::Window;
    std::string title = "Copperfang";
    std::optional<IVec2> size{};    // pixels; a window without one takes a phone's shape, others 1080 x 1920

    // A clock that the engine moves itself: every frame lasts just as long as it should and none waits, so
    // that the same input gives the same play on every machine. Must live as long as the services.
    ManualTimeSource* clock = nullptr;
};

// Owns the window and calls everything in the order of a frame, which is part of the game's rules:
//
//   what has come from outside: answers of servers, window, focus, pause, quit, fingers
//   onUpdate, Update of components            onRoutines, routines that are due
//   tweens, onAnimate                         onLateUpdate, LateUpdate of components
//   onLayout, onRender, onLayout, onOverlay   onFrameEnd, routines that wait for it; destroyed objects die
//   the picture is shown, and the next frame waited for
//
// It adds its own services in its constructor, so it comes first: FrameTime, Scene, Tweens, Touches,
// Keys, PointerEvents, Http and Device; the time source too, unless somebody puts another one in place before
// the first frame.
class Engine {
public:
    Engine(Services& services, EngineOptions options);
    ~Engine();
    Engine(const Engine&) = delete;
    Engine& operator=(const Engine&) = delete;

    bool IsReady() const;    // false, after an error line, when there is nothing to draw with

    int Run();       // frames until somebody quits; the exit code
    void Frame();    // one, without waiting for its time
    // Frames without waiting until so much time has passed; needs a clock of its own. They are as long as the
    // target rate says, or so many seconds; a rest makes the last one shorter.
    void Simulate(double seconds, double frameSeconds = 0);
    void Quit(int exitCode = 0);    // after this frame
    bool IsOver() const { return m_isOver; }

    void SetTargetFps(int framesPerSecond);    // 30 at first
    int TargetFps() const { return m_targetFps; }

    void Resize(IVec2 size);    // pixels; a desktop may have its own mind about its windows

    Device& GetDevice() const;
    bool HasWindow() const;
    float Dpi() const;    // dots an inch; 0 if unknown

    Event<bool> onPaused;     // true: hidden or minimised
    Event<bool> onFocused;    // false: the player turned to another window
    Event<> onQuit;           // the last moment to save; frames are over
    Event<IVec2> onResized;

    Event<> onUpdate, onRoutines, onAnimate, onLateUpdate, onLayout, onRender, onOverlay, onFrameEnd;

private:
    void RunSteps();
    void HandleOutside();
    void Pace();

    struct Parts;
    std::unique_ptr<Parts> m_parts;
    int m_targetFps = 30;
    int m_exitCode = 0;
    bool m_isOver = false;
};

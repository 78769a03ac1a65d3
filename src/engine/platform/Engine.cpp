/*
 * Runs the game frame by frame: takes in what comes from outside, calls services, scene and
 * listeners in a fixed order, and shows the picture. The constructor makes the window, then the
 * device, and stops early without a device, which IsReady tells. Run repeats Frame and Pace until
 * Quit, while Simulate drives the same RunSteps from a clock moved by hand.
 */
#include "engine/platform/Engine.h"

#include "engine/base/Clock.h"
#include "engine/gfx/Device.h"
#include "engine/input/Keys.h"
#include "engine/input/Pointer.h"
#include "engine/input/RightButton.h"
#include "engine/input/Touches.h"
#include "engine/platform/FramePacer.h"
#include "engine/platform/Http.h"
#include "engine/platform/Window.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Tween.h"

#include <algorithm>
#include <csignal>

namespace {
// A signal handler may do little more than write such a variable. HandleOutside reads it once a
// frame and does the quitting.
volatile std::sig_atomic_t signalToQuit = 0;    // signals belong to the whole program

void TakeQuitSignals() {
    for (const int number : {SIGINT, SIGTERM, SIGHUP})
        std::signal(number, [](int caught) { signalToQuit = caught; });
}
}    // namespace

struct Engine::Parts {
    Parts(Services& services, const EngineOptions& options) : services(services), clock(options.clock) {}

    Services& services;
    ManualTimeSource* clock;
    // Made before everything else, so that the services end them last: who dies gives its textures back.
    Window* window = nullptr;
    Device* device = nullptr;
    FramePacer pacer;
    bool isShown = true;
    Subscriptions subscriptions;
};

namespace {
std::unique_ptr<Device> MakeDevice(const EngineOptions& options, const Window* window) {
    // Used only without a window; with one, the device takes the window's size.
    const IVec2 size = options.size.value_or(IVec2(1080, 1920));
    switch (options.display) {
        case EngineOptions::Display::Window:
            return window ? MakeGlesDevice(window->Size()) : nullptr;
        case EngineOptions::Display::Offscreen:
            return MakeOffscreenDevice(size);
        case EngineOptions::Display::None:
            return MakeSilentDevice(size);
    }
    return nullptr;
}

// Get runs the maker at once, while the captured pointer is still alive to be moved from. The
// services own the object from then on, and callers keep a plain pointer.
template <class T>
T* Give(Services& services, std::unique_ptr<T> made) {
    if (!made) return nullptr;
    services.AddMaker<T>([&made](Services&) { return std::move(made); });
    return &services.Get<T>();
}

// The game must not live through a standstill in one giant step.
void BeginFrame(FrameTime& time) {
    const float scale = time.Scale();
    // After too long a gap the frame begins at scale 0, so the gap adds nothing to scaled time.
    // The old scale is back right after.
    if (time.RealNow() - time.RealFrameNow() > FramePacer::kLongestFrame) time.SetScale(0);
    time.BeginFrame();
    time.SetScale(scale);
}
}    // namespace

Engine::Engine(Services& services, EngineOptions options)
    : m_parts(std::make_unique<Parts>(services, options)) {
    if (options.display == EngineOptions::Display::Window)
        m_parts->window = Give(services, Window::Open(options.title, options.size));
    // Comes after the window, whose size it needs. If the window couldn't be opened, there is no
    // device either, and the engine isn't ready.
    m_parts->device = Give(services, MakeDevice(options, m_parts->window));
    if (!m_parts->device) return;

    if (m_parts->clock) services.AddExisting<TimeSource>(*m_parts->clock);
    services.AddExisting<Engine>(*this);

    Window* window = m_parts->window;
    if (!window) return;
    Subscriptions& listening = m_parts->subscriptions;
    listening.Listen(window->onResized, [this](IVec2 newSize) {
        GetDevice().Resize(newSize);
        onResized.Raise(newSize);
    });
    listening.Listen(window->onShown, [this](bool isShown) {
        // Passes on changes only: two reports of being hidden raise onPaused once, and a first
        // report of being shown raises nothing.
        if (std::exchange(m_parts->isShown, isShown) != isShown) onPaused.Raise(!isShown);
    });
    listening.Listen(window->onFocused, [this](bool isFocused) {
        if (!isFocused) {    // their ends would go to the other window
            m_parts->services.Get<Touches>().Cancel();
            m_parts->services.Get<Keys>().Release();
            m_parts->services.Get<RightButton>().Cancel();
        }
        onFocused.Raise(isFocused);
    });
    listening.Listen(window->onClosed, [this] { Quit(); });
    listening.Listen(window->onLost, [this] { onQuit.Raise(); });
}

Engine::~Engine() = default;

bool Engine::IsReady() const { return m_parts->device != nullptr; }
Device& Engine::GetDevice() const { return *m_parts->device; }
bool Engine::HasWindow() const { return m_parts->window != nullptr; }

float Engine::Dpi() const { return m_parts->window ? m_parts->window->Dpi() : 0; }

// Only sets a mark. The frame under way runs to its end, and then Run raises onQuit and returns
// the code.
void Engine::Quit(int exitCode) {
    m_isOver = true;
    m_exitCode = exitCode;
}

void Engine::SetTargetFps(int framesPerSecond) {
    m_targetFps = framesPerSecond;
    m_parts->pacer.SetRate(framesPerSecond);
}

void Engine::Resize(IVec2 size) {
    // With a window, the device and onResized follow when the window reports its new size to the
    // listener above.
    if (m_parts->window) return m_parts->window->Resize(size);
    GetDevice().Resize(size);
    onResized.Raise(size);
}

int Engine::Run() {
    if (!IsReady()) return 1;
    TakeQuitSignals();
    while (!m_isOver) {
        Frame();
        if (!m_isOver) Pace();
    }
    onQuit.Raise();
    return m_exitCode;
}

void Engine::Frame() {
    // Each frame lasts the same on this clock, however long it really took: 1/60 s at a target of
    // 60.
    if (m_parts->clock) m_parts->clock->Advance(1. / m_targetFps);
    RunSteps();
}

// Needs the clock from the options. One second in frames of 0.4 runs as 0.4, 0.4 and 0.2; a frame
// length of 0 or less means the target rate. What rounding leaves over, below a millionth, makes
// no frame of its own.
void Engine::Simulate(double seconds, double frameSeconds) {
    for (double left = seconds; !m_isOver && left > 1e-6;) {
        const double frame = std::min(left, frameSeconds > 0 ? frameSeconds : 1. / m_targetFps);
        left -= frame;
        m_parts->clock->Advance(frame);
        RunSteps();
    }
}

void Engine::RunSteps() {
    Services& services = m_parts->services;
    Scene& scene = services.Get<Scene>();
    BeginFrame(services.Get<FrameTime>());    // before any pause ends: the time away belongs to the pause

    // The window reports its touches here, so this must come before Touches begins its frame, and
    // that before the pointer events and the right button are dispatched.
    HandleOutside();
    services.Get<Touches>().BeginFrame();
    services.Get<PointerEvents>().Dispatch();
    services.Get<RightButton>().Dispatch();

    // Physics listens to this, so bodies have moved by the time the scene updates.
    onUpdate.Raise();
    scene.Update();
    onRoutines.Raise();
    scene.ResumeRoutines();
    services.Get<Tweens>().Advance();
    onAnimate.Raise();
    onLateUpdate.Raise();
    scene.LateUpdate();

    onLayout.Raise();
    if (m_parts->isShown) {    // what waits for a picture waits until there is one again
        onRender.Raise();
        onLayout.Raise();    // the pipeline may have switched views
        onOverlay.Raise();
    }

    // The frame is closed even when hidden; only showing the picture is left out.
    onFrameEnd.Raise();
    scene.EndFrame();
    if (!m_parts->isShown) return;
    GetDevice().Present();
    if (m_parts->window) m_parts->window->Swap();
}

void Engine::HandleOutside() {
    m_parts->services.Get<Http>().Deliver();
    if (m_parts->window)
        m_parts->window->Poll(m_parts->services.Get<Touches>(), m_parts->services.Get<RightButton>(),
                              m_parts->services.Get<Keys>());
    if (signalToQuit != 0) Quit();
}

void Engine::Pace() {
    // A clock moved by hand has no real time to wait for, so frames follow each other as fast as
    // they can.
    if (m_parts->clock) return;
    // Set anew each frame, so the target rate returns as soon as the window does. Ten frames a
    // second keep polling the window, or its return would go unnoticed.
    m_parts->pacer.SetRate(m_parts->isShown ? m_targetFps : 10);    // nobody looks at a hidden window
    m_parts->pacer.Wait();
}

/*
 * Opens a desktop window with an OpenGL ES 3.0 context through SDL and turns SDL's events into the
 * engine's. Poll empties the event queue, feeding arrow keys to Keys, mouse and fingers to Touches
 * and RightButton, and raising events for size, visibility, focus and closing. Places are
 * converted on the way from SDL's downward axis to pixels counted from the bottom. Parts holds the
 * SDL handles, so that Open can try twice on one Window and the destructor clears up whatever was
 * reached.
 */
#include "engine/platform/Window.h"

#include "engine/base/Log.h"
#include "engine/gfx/Picture.h"
#include "engine/input/Keys.h"
#include "engine/input/MouseFingers.h"
#include "engine/input/RightButton.h"
#include "engine/input/Touches.h"
#include "engine/platform/XErrors.h"

#include <SDL.h>

#include <algorithm>
#include <utility>

struct Window::Parts {
    SDL_Window* window = nullptr;
    SDL_GLContext context = nullptr;
    std::vector<SDL_FingerID> fingers;    // their places are our numbers; 0 is free
    std::optional<MouseFingers> mouse;

    // Else SDL knows why not.
    bool Open(const std::string& title, std::optional<IVec2> size, std::function<void()> onLost);
    void Close();

    IVec2 Size() const {
        // Pixels of the drawing surface, which on dense screens can be more than the window's
        // points.
        IVec2 size{0};
        SDL_GL_GetDrawableSize(window, &size.x, &size.y);
        return size;
    }

    // From the desktop's points, downwards, to our pixels, upwards.
    Vec2 FromPoints(int x, int y) const {
        IVec2 points{1};
        SDL_GetWindowSize(window, &points.x, &points.y);
        // Half a point is added to aim at its middle: in a window of 100 x 100 points with 200 x
        // 200 pixels, the point 0, 0 has the shares 0.005, 0.005 and becomes the pixel place 1,
        // 199.
        return FromShares((static_cast<float>(x) + 0.5f) / static_cast<float>(points.x),
                          (static_cast<float>(y) + 0.5f) / static_cast<float>(points.y));
    }
    Vec2 FromShares(float x, float y) const { return Vec2(x, 1 - y) * Vec2(Size()); }

    // A finger's number is the index of its place: the one it has, else a freed one, else a new
    // one at the end. With fingers 0 and 1 down, lifting the first and touching again gives 0,
    // while the other stays 1.
    int NumberOf(SDL_FingerID id) {
        auto found = std::find(fingers.begin(), fingers.end(), id);
        if (found == fingers.end()) found = std::find(fingers.begin(), fingers.end(), kNobody);
        if (found == fingers.end()) found = fingers.insert(found, id);
        *found = id;
        return static_cast<int>(found - fingers.begin());
    }
    static constexpr SDL_FingerID kNobody = -1;

    void HandleFinger(const SDL_TouchFingerEvent& event, Touches& touches);
    void HandleMouse(const SDL_Event& event, Touches& touches, RightButton& rightButton);
};

namespace {
// A phone's screen, as tall as the desktop has room for.
IVec2 DefaultSize() {
    // Stays like this if SDL can't tell the room. A room 1080 high gives a height of 993 and a
    // width of 558.
    SDL_Rect room{0, 0, 1080, 1920};
    SDL_GetDisplayUsableBounds(0, &room);
    const int height = std::min(1920, room.h * 92 / 100);    // the title bar wants to be seen as well
    return {height * 9 / 16, height};
}

MouseFingers::Hand HandFromKeys() {
    const SDL_Keymod keys = SDL_GetModState();
    if (keys & KMOD_CTRL) return MouseFingers::Hand::TwoFingers;
    return keys & KMOD_SHIFT ? MouseFingers::Hand::FiveFingers : MouseFingers::Hand::OneFinger;
}

std::optional<Key> KeyOf(SDL_Keycode code) {
    switch (code) {
        case SDLK_UP:
            return Key::Up;
        case SDLK_DOWN:
            return Key::Down;
        case SDLK_LEFT:
            return Key::Left;
        case SDLK_RIGHT:
            return Key::Right;
        default:
            return std::nullopt;
    }
}
}    // namespace

bool Window::Parts::Open(const std::string& title, std::optional<IVec2> size, std::function<void()> onLost) {
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) return false;
    // SDL would rather draw where nobody sees it than say that there is no desktop.
    if (SDL_GetCurrentVideoDriver() == std::string_view("offscreen") && !SDL_GetHint(SDL_HINT_VIDEODRIVER)) {
        SDL_SetError("DISPLAY and WAYLAND_DISPLAY name no desktop");
        return false;
    }
    HandleXErrors(std::move(onLost));
    // These count for windows made later, so they come before SDL_CreateWindow.
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);    // the engine draws into a target of its own
    const IVec2 wanted = size.value_or(DefaultSize());
    window = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, wanted.x,
                              wanted.y, SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    if (window) context = SDL_GL_CreateContext(window);
    // Null if either step failed; a window without a context is left to Close.
    return context;
}

// Copes with an Open that stopped halfway. The context goes before its window, and both pointers
// end as null, so that Open may follow again.
void Window::Parts::Close() {
    if (context) SDL_GL_DeleteContext(std::exchange(context, nullptr));
    if (window) SDL_DestroyWindow(std::exchange(window, nullptr));
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

Window::Window() : m_parts(std::make_unique<Parts>()) {}

std::unique_ptr<Window> Window::Open(const std::string& title, std::optional<IVec2> size) {
    // With these two off, SDL makes no mouse events out of touches and no touches out of the
    // mouse, so that one finger doesn't arrive through both HandleMouse and HandleFinger.
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
    // SIGINT and SIGTERM are left alone instead of arriving as SDL_QUIT.
    SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
    SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");
    SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");              // coming back takes no click of its own
    SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0");    // the desktop keeps its shadows
    std::unique_ptr<Window> window(new Window);
    Parts& parts = *window->m_parts;
    // The reference holds because the Window lives on the heap, and its destructor takes the
    // handler away.
    const auto onLost = [&lost = window->onLost] { lost.Raise(); };
    if (!parts.Open(title, size, onLost)) {
        // EGL knows OpenGL ES on every driver. But where the processor draws, it sends each picture to the
        // desktop over a socket, so it comes second. SDL only asks for this when it begins.
        parts.Close();
        SDL_SetHint(SDL_HINT_VIDEO_X11_FORCE_EGL, "1");
        if (!parts.Open(title, size, onLost)) {
            LogError(window.get(), "No window: {}", SDL_GetError());
            // The destructor closes what the second try left behind.
            return nullptr;
        }
    }
    SDL_SetWindowMinimumSize(parts.window, 180, 320);
    SDL_GL_SetSwapInterval(0);    // the frame loop keeps the time
    return window;
}

Window::~Window() {
    // Comes first, since the handler refers to onLost, which dies with this object.
    HandleXErrors(nullptr);
    m_parts->Close();
}

// Expects four bytes a pixel, in the order RGBA, and rows without gaps. The picture has to live
// only as long as this call.
void Window::SetIcon(const Picture& picture) {
    // SDL copies it.
    SDL_Surface* icon =
        SDL_CreateRGBSurfaceWithFormatFrom(const_cast<uint8_t*>(picture.pixels.data()), picture.width,
                                           picture.height, 32, picture.width * 4, SDL_PIXELFORMAT_RGBA32);
    SDL_SetWindowIcon(m_parts->window, icon);
    SDL_FreeSurface(icon);
}

IVec2 Window::Size() const { return m_parts->Size(); }

void Window::Resize(IVec2 size) {
    IVec2 points{1};
    SDL_GetWindowSize(m_parts->window, &points.x, &points.y);
    // Pixels per point: where 540 points show 1080 pixels it is 2, and a wish for 720 pixels sets
    // 360 points.
    const Vec2 finer = Vec2(Size()) / Vec2(points);
    SDL_SetWindowSize(m_parts->window, static_cast<int>(static_cast<float>(size.x) / finer.x),
                      static_cast<int>(static_cast<float>(size.y) / finer.y));
}

float Window::Dpi() const {
    float dpi = 0;
    // A failed look-up of the window's display gives a negative index, which max turns into the
    // first display. The value asked for is the diagonal density.
    return SDL_GetDisplayDPI(std::max(0, SDL_GetWindowDisplayIndex(m_parts->window)), &dpi, nullptr,
                             nullptr) == 0
               ? dpi
               : 0;
}

void Window::Swap() {
    SDL_PumpEvents();    // hears of a desktop that is gone: some drivers would offer it the picture for ever
    SDL_GL_SwapWindow(m_parts->window);
}

void Window::Poll(Touches& touches, RightButton& rightButton, Keys& keys) {
    for (SDL_Event event; SDL_PollEvent(&event);) {
        if (event.type == SDL_KEYDOWN || event.type == SDL_KEYUP)
            if (const std::optional<Key> key = KeyOf(event.key.keysym.sym))
                keys.Set(*key, event.type == SDL_KEYDOWN);
        m_parts->HandleMouse(event, touches, rightButton);
        // The three finger types have neighbouring numbers in SDL: down, up, motion.
        if (event.type >= SDL_FINGERDOWN && event.type <= SDL_FINGERMOTION)
            m_parts->HandleFinger(event.tfinger, touches);
        if (event.type == SDL_QUIT) onClosed.Raise();
        if (event.type != SDL_WINDOWEVENT) continue;
        switch (event.window.event) {
            // Comes for the program's own changes as well as the player's. Size is asked again
            // because the event counts in points.
            case SDL_WINDOWEVENT_SIZE_CHANGED:
                onResized.Raise(Size());
                break;
            case SDL_WINDOWEVENT_MINIMIZED:
            case SDL_WINDOWEVENT_HIDDEN:
                onShown.Raise(false);
                break;
            case SDL_WINDOWEVENT_RESTORED:
            case SDL_WINDOWEVENT_SHOWN:
                onShown.Raise(true);
                break;
            case SDL_WINDOWEVENT_FOCUS_LOST:
                onFocused.Raise(false);
                break;
            case SDL_WINDOWEVENT_FOCUS_GAINED:
                onFocused.Raise(true);
                break;
            default:
                break;
        }
    }
}

void Window::Parts::HandleMouse(const SDL_Event& event, Touches& touches, RightButton& rightButton) {
    if (!mouse) mouse.emplace(touches);
    if (event.type == SDL_MOUSEMOTION) mouse->Move(FromPoints(event.motion.x, event.motion.y));
    if (event.type == SDL_MOUSEWHEEL) touches.TurnWheel(event.wheel.preciseY);
    if (event.type != SDL_MOUSEBUTTONDOWN && event.type != SDL_MOUSEBUTTONUP) return;
    const Vec2 place = FromPoints(event.button.x, event.button.y);
    if (event.button.button == SDL_BUTTON_RIGHT)
        event.type == SDL_MOUSEBUTTONDOWN ? rightButton.Press(place) : rightButton.Release(place);
    // The left button alone plays fingers; the middle one, for example, ends here.
    if (event.button.button != SDL_BUTTON_LEFT) return;
    if (event.type == SDL_MOUSEBUTTONDOWN)
        mouse->Press(place, HandFromKeys(), Size());
    else
        mouse->Release(place);
}

void Window::Parts::HandleFinger(const SDL_TouchFingerEvent& event, Touches& touches) {
    const int finger = NumberOf(event.fingerId);
    const Vec2 place = FromShares(event.x, event.y);
    if (event.type == SDL_FINGERDOWN) touches.Press(finger, place);
    if (event.type == SDL_FINGERMOTION) touches.Move(finger, place);
    if (event.type != SDL_FINGERUP) return;
    touches.Release(finger, place);
    // Frees the place once the release is told. The vector keeps its length, so that the numbers
    // of the other fingers don't shift.
    fingers[static_cast<size_t>(finger)] = kNobody;
}

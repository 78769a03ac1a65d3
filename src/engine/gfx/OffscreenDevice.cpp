/*
 * Makes an OpenGL ES 3 device that needs no window, by way of an EGL context on Mesa's surfaceless
 * platform. The constructor goes from display to config to context, and a failure on the way
 * leaves IsReady false. MakeOffscreenDevice then logs and returns null; otherwise it hands the
 * context over to the device it makes.
 */
#include "engine/base/Log.h"
#include "engine/gfx/Device.h"

#include <EGL/egl.h>
#include <EGL/eglext.h>

// Mesa draws without any display at all: a context with no surface is enough, since everything goes into
// targets of our own.
namespace {
class OffscreenContext {
public:
    OffscreenContext() {
        const auto getDisplay =
            reinterpret_cast<PFNEGLGETPLATFORMDISPLAYEXTPROC>(eglGetProcAddress("eglGetPlatformDisplayEXT"));
        if (getDisplay) m_display = getDisplay(EGL_PLATFORM_SURFACELESS_MESA, EGL_DEFAULT_DISPLAY, nullptr);
        if (m_display == EGL_NO_DISPLAY || !eglInitialize(m_display, nullptr, nullptr)) return;
        eglBindAPI(EGL_OPENGL_ES_API);
        // The surface type is 0 because EGL would otherwise look for configs that can draw to
        // windows, and no surface is wanted here.
        const EGLint wanted[] = {EGL_RENDERABLE_TYPE, EGL_OPENGL_ES3_BIT, EGL_SURFACE_TYPE, 0, EGL_NONE};
        EGLConfig config = nullptr;
        EGLint found = 0;
        eglChooseConfig(m_display, wanted, &config, 1, &found);
        const EGLint version[] = {EGL_CONTEXT_MAJOR_VERSION, 3, EGL_NONE};
        if (found > 0) m_context = eglCreateContext(m_display, config, EGL_NO_CONTEXT, version);
        if (m_context != EGL_NO_CONTEXT)
            m_isReady = eglMakeCurrent(m_display, EGL_NO_SURFACE, EGL_NO_SURFACE, m_context);
    }
    ~OffscreenContext() {
        if (m_context == EGL_NO_CONTEXT) return;
        // eglDestroyContext only marks a context that is still current, so it is released from
        // this thread first.
        if (eglGetCurrentContext() == m_context)
            eglMakeCurrent(m_display, EGL_NO_SURFACE, EGL_NO_SURFACE, EGL_NO_CONTEXT);
        eglDestroyContext(m_display, m_context);
    }
    bool IsReady() const { return m_isReady; }

private:
    EGLDisplay m_display = EGL_NO_DISPLAY;
    EGLContext m_context = EGL_NO_CONTEXT;
    bool m_isReady = false;
};
}    // namespace

std::unique_ptr<Device> MakeOffscreenDevice(IVec2 size) {
    auto context = std::make_shared<OffscreenContext>();
    if (context->IsReady()) return MakeGlesDevice(size, std::move(context));
    LogError<Device>(nullptr, "This machine can't draw with OpenGL ES 3 (error {:#x})", eglGetError());
    return nullptr;
}

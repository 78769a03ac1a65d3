// What the interface costs a frame: 300 shapes and 150 labels, 30 of them new in every frame; and a real
// panel.
//   SHOT  a picture to write, to look at what was measured
#include "engine/ui/Interface.h"
#include "ReferenceInterface.h"

#include "engine/gfx/Device.h"
#include "engine/platform/Folders.h"
#include "engine/scene/NodeFile.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "workbench/ViewStudio.h"

#include <fmt/core.h>

#include <sys/resource.h>

#include <algorithm>
#include <chrono>
#include <vector>

namespace {
using Clock = std::chrono::steady_clock;

// Frames over which the processor time is averaged, for the panel and for the drawn interface.
constexpr int kDrawn = 100;

// Counts all threads of the process. A difference of two calls therefore includes drawing on other
// cores, which a clock around the call would not show as work.
double ProcessorSeconds() {
    rusage used{};
    getrusage(RUSAGE_SELF, &used);
    const auto seconds = [](const timeval& time) {
        return static_cast<double>(time.tv_sec) + time.tv_usec / 1e6;
    };
    return seconds(used.ru_utime) + seconds(used.ru_stime);
}

// The middle of many frames, in milliseconds.
template <class Work>
double Measure(Work work) {
    // The work is given the number of the pass, 0 to 399. nth_element puts in order only what the
    // middle needs, and a few slow frames do not move it as they would an average.
    std::vector<double> times;
    for (int i = 0; i < 400; ++i) {
        const Clock::time_point begin = Clock::now();
        work(i);
        times.push_back(std::chrono::duration<double, std::milli>(Clock::now() - begin).count());
    }
    std::nth_element(times.begin(), times.begin() + 200, times.end());
    return times[200];
}
}    // namespace

// A panel as players see it: nothing in it changes, but every pixel is drawn again.
void MeasurePanel() {
    ViewStudio studio(Folders::FindGame("copperfang"), IVec2(1080, 1920));
    if (!studio.IsReady() || !studio.Show("ui/storageView.view")) return;
    // Lets the panel settle before anything is counted. The first ReadBack then waits for drawing
    // that is still under way, and the one after the loop for the last of the measured frames, so
    // neither leaks across the two readings.
    studio.Run(0.2);
    Device& device = studio.GetServices().Get<Device>();
    device.ReadBack();
    const double before = ProcessorSeconds();
    for (int i = 0; i < kDrawn; ++i) studio.Run(0.03);
    device.ReadBack();
    fmt::print(
        "the storage panel            {:.1f} ms of processor time on all cores, {} draws, {} bytes sent\n",
        (ProcessorSeconds() - before) * 1000 / kDrawn, device.LastFrame().drawCalls,
        device.LastFrame().uploadedBytes);
}

// How long it takes to fill a list, and to lay it out at once.
void MeasureList() {
    ViewStudio studio(Folders::FindGame("copperfang"), IVec2(1080, 1920), ViewStudio::Display::None);
    Object* view = studio.Show("ui/productionView.view");
    NodeFiles& files = studio.GetServices().Get<NodeFiles>();
    // The first object named "machine" serves as the pattern; later ones are passed over because
    // row is then set. The view has to contain one.
    Object* row = nullptr;
    for (Rectangle* rectangle : view->AllBelow<Rectangle>(true))
        if (rectangle->GetObject().Name() == "machine" && !row) row = &rectangle->GetObject();
    const Clock::time_point begin = Clock::now();
    for (int i = 0; i < 100; ++i) files.Clone(*row)->SetActive(true);
    const Clock::time_point filled = Clock::now();
    // Laid out by hand at once instead of in a later frame, which lets filling and layout be timed
    // apart.
    layout::RebuildNow(*row->Get<Rectangle>());
    const Clock::time_point placed = Clock::now();
    const auto ms = [](Clock::duration time) {
        return std::chrono::duration<double, std::milli>(time).count();
    };
    fmt::print("100 rows of {} objects        {:.1f} ms, laid out in {:.2f} ms\n",
               row->AllBelow<Rectangle>(true).size(), ms(filled - begin), ms(placed - filled));
}

int main() {
    MeasureList();
    MeasurePanel();
    // Two rounds, each with a studio of its own: first without a display, timed by the clock, then
    // offscreen, in processor time per frame.
    for (const bool draws : {false, true}) {
        ViewStudio studio(Folders::FindGame("copperfang"), IVec2(540, 960),
                          draws ? ViewStudio::Display::Offscreen : ViewStudio::Display::None);
        if (!studio.IsReady()) return 1;
        Interface& interface = studio.GetServices().Get<Interface>();
        Device& device = studio.GetServices().Get<Device>();
        ReferenceInterface reference(studio.GetServices());
        // A frame in which no text changes. The number is ignored; it is there so that Measure can
        // call this like busyFrame.
        const auto quietFrame = [&](int) {
            interface.Layout();
            device.SetTarget(0, {0, 0, 540, 960});
            interface.Draw();
            device.Present();
        };
        const auto busyFrame = [&](int i) {
            reference.Renew(i);
            quietFrame(i);
        };
        // The first layout of the whole sheet happens here, outside the measurements.
        quietFrame(0);
        if (!draws) {
            // Measured in a statement of its own, so it runs before the quiet frames; arguments of
            // one call have no fixed order.
            const double busy = Measure(busyFrame);
            fmt::print("without drawing              {:.3f} ms, quiet {:.3f} ms\n", busy,
                       Measure(quietFrame));
            // Switching an object outside the interface on and off, one change in each frame,
            // shows what a change elsewhere in the scene adds to the same busy frame.
            Object& elsewhere = studio.GetServices().Get<Scene>().Make("orc");
            fmt::print("while the scene changes too  {:.3f} ms\n", Measure([&](int i) {
                           elsewhere.SetActive(i % 2);
                           busyFrame(i);
                       }));
            continue;
        }
        // One frame with new texts is drawn and waited for, so that the count starts with no work
        // pending.
        busyFrame(0);
        device.ReadBack();
        const double before = ProcessorSeconds();
        for (int i = 0; i < kDrawn; ++i) busyFrame(i);
        const Picture picture = device.ReadBack();    // waits until all is done
        fmt::print(
            "drawn by the processor       {:.1f} ms of processor time on all cores, {} draws, {} bytes "
            "sent\n",
            (ProcessorSeconds() - before) * 1000 / kDrawn, device.LastFrame().drawCalls,
            device.LastFrame().uploadedBytes);
        // Written after the figures, so saving the file is not measured.
        if (const char* shot = std::getenv("SHOT")) WritePicture(picture, shot);
    }
}

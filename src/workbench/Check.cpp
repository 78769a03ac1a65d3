/*
 * Proves the game's files by using them: views and scenes are built, run for a moment and searched
 * for faults, then names and data tables are checked. Check runs the passes one after another, and
 * all of them write into one Findings, which is printed at the end and decides the exit code.
 * First comes a pass without a display over every file, then one that draws whole views in each
 * language. Errors that the engine logs on the way are caught by ErrorsOf and become faults too,
 * so a pass needn't report them itself.
 */
#include "engine/base/AssetFolder.h"
#include "engine/base/Log.h"
#include "engine/gfx/Device.h"
#include "engine/platform/Folders.h"
#include "engine/scene/NodeFile.h"
#include "engine/scene/Scene.h"
#include "engine/script/Eyesores.h"
#include "workbench/CheckAreas.h"
#include "workbench/CheckData.h"
#include "workbench/CheckNames.h"
#include "workbench/CheckPresses.h"
#include "workbench/SceneStudio.h"
#include "workbench/TextSources.h"
#include "workbench/ViewStudio.h"
#include "workbench/WorkbenchCommand.h"

#include <fmt/core.h>

#include <set>

namespace {
struct Findings {
    // As a set it also folds the same logged error, met again in another language, into one line.
    std::set<std::string> faults;    // in the order of files, each once: a part may be used in many views
    std::set<std::string> unbound;
};

std::string Line(const NodeIssue& issue) {
    return fmt::format("{}:{}: {}", issue.file, issue.line, issue.text);
}

// Every line that somebody calls an error while this lives is a fault of that file.
class ErrorsOf {
public:
    // The file name is copied but the findings are held by reference, so they must outlive this
    // object. Create it before the work whose errors it should catch.
    ErrorsOf(const std::string& file, Findings& findings)
        : m_capture(
              [&findings, file](LogLevel level, std::string_view line) {
                  if (level == LogLevel::Error) findings.faults.insert(fmt::format("{}: {}", file, line));
              },
              true) {}

private:
    Log::Capture m_capture;
};

void CheckAreas(SceneStudio& studio, const std::vector<std::string>& scenes, Findings& findings) {
    for (const std::string& file : scenes) {
        // Only scenes under env/ are areas. One that can't be shown is skipped here, as CheckFiles
        // has already tried to build it.
        Object* scene = file.starts_with("env/") ? studio.Show(file) : nullptr;
        if (!scene) continue;
        std::set<std::string> faults;
        const AreaCost cost = CheckArea(*scene, faults);
        for (const std::string& fault : faults) findings.faults.insert(fmt::format("{}: {}", file, fault));
        // Areas without still triangles are checked all the same; they just get no line of
        // figures.
        if (cost.triangles > 0)
            fmt::print("{}: {} still triangles, {} in the fullest view\n", file, cost.triangles,
                       cost.fullestView);
    }
}

// The camp with what always lies over it, drawn once: all its pictures are in memory then.
void CheckPictureMemory(const std::filesystem::path& game, Findings& findings) {
    constexpr double kMegabyte = 1024 * 1024, kMost = 32 * kMegabyte;
    // A studio of its own, so that pictures loaded by the earlier passes aren't counted.
    SceneStudio studio(game, IVec2(1080, 1920));
    if (!studio.IsReady()) return;    // an error line has told why nothing can be drawn here
    Services& services = studio.GetServices();
    const ErrorsOf errors("The home screen", findings);
    studio.Show("env/area3.scene");
    if (Object* view = services.Get<NodeFiles>().Build(services.Get<Scene>(), "ui/homeView.view"))
        view->SetActive(true);
    // Pictures have to be drawn before they take up memory, so the count comes after this.
    studio.Run(0.2);
    const auto bytes = static_cast<double>(services.Get<Device>().PictureBytes());
    fmt::print("The home screen keeps {:.1f} MB of pictures\n", bytes / kMegabyte);
    // Exactly 32 MB, 33,554,432 bytes, still passes.
    if (bytes > kMost) findings.faults.insert("The pictures of the home screen take more than 32 MB");
}

// Draws every view in every language, and looks at it as players would.
void CheckLooks(ViewStudio& studio, const std::vector<std::string>& views, Findings& findings) {
    for (const char* language : kTextLanguages)
        for (const std::string& file : views) {
            // Stands before Speak and Show, so that their errors are caught as well. That is why a
            // view that fails to show can simply be skipped below.
            const ErrorsOf errors(file, findings);
            Object* view = studio.Speak(language) ? studio.Show(file) : nullptr;
            if (!view) continue;
            studio.Run(0.1);
            // The language is part of the fault, since a text may fit in one and overflow in
            // another. An eyesore found in three languages gives three lines.
            for (const std::string& eyesore : FindEyesores(*view))
                findings.faults.insert(fmt::format("{}, in {}", eyesore, language));
        }
}

// Builds every file as the game would, without drawing, and gathers all that is said about it.
template <class Studio>
void CheckFiles(Studio& studio, const std::vector<std::string>& files, Findings& findings) {
    // Works for any studio with GetServices, Show and Run. The word template is needed because the
    // type of the services depends on Studio.
    NodeFiles& nodes = studio.GetServices().template Get<NodeFiles>();
    for (const std::string& file : files) {
        // Both watchers must exist before Show, because issues arise while the file is being
        // built. They end with each round, so an issue is never blamed on the next file.
        const NodeFiles::Watch watch(nodes);
        const ErrorsOf errors(file, findings);
        const Object* shown = studio.Show(file);
        // Some issues only show once the file has run for a moment, so the lists are read after
        // this.
        studio.Run(0.1);
        if (shown && file.ends_with(".view"))
            for (const std::string& fault : FindMuteButtons(*shown)) findings.faults.insert(fault);
        for (const NodeIssue& issue : watch.issues) findings.faults.insert(Line(issue));
        // Kept apart from the faults: a field may be left unbound on purpose, so these are printed
        // only on request and don't affect the result.
        for (const NodeIssue& issue : watch.unbound) findings.unbound.insert(Line(issue));
        if (!file.starts_with("ui/parts/"))    // it is proven where it is used
            for (const NodeIssue& issue : watch.neverOn) findings.faults.insert(Line(issue));
    }
}
}    // namespace

static int Check(std::span<const std::string> arguments) {
    // The word must come first; a folder for the game may follow it. Without a folder the game is
    // searched for.
    const bool listsOptional = !arguments.empty() && arguments.front() == "optional";
    if (listsOptional) arguments = arguments.subspan(1);
    const std::filesystem::path game =
        arguments.empty() ? Folders::FindGame("copperfang") : std::filesystem::path(arguments[0]);
    const AssetFolder assets(game / "assets");
    const std::vector<std::string> views = assets.List("ui", ".view"), scenes = assets.List("", ".scene");
    Findings findings;
    ViewStudio viewStudio(game, IVec2(1080, 1920), ViewStudio::Display::None);
    CheckFiles(viewStudio, views, findings);
    if (!scenes.empty()) {
        SceneStudio sceneStudio(game, IVec2(1080, 1920), false);
        CheckFiles(sceneStudio, scenes, findings);
        CheckAreas(sceneStudio, scenes, findings);
    }
    // Lives only as long as this block, so it is gone before CheckPictureMemory makes its own.
    // Where nothing can be drawn, the looks go unchecked and the other passes still run.
    if (ViewStudio studio(game, IVec2(1080, 1920)); studio.IsReady()) {
        std::vector<std::string> whole = views;
        // Parts are drawn inside the views that use them. They are taken out of a copy, as the
        // full list is still counted at the end.
        std::erase_if(whole, [](const std::string& file) { return file.starts_with("ui/parts/"); });
        CheckLooks(studio, whole, findings);
    }
    CheckPictureMemory(game, findings);
    const NamedResources named = CheckNames(game);
    findings.faults.insert(named.missing.begin(), named.missing.end());

    DataErrors tables;
    CheckGameData(game / "GameData", tables);
    findings.faults.insert(tables.Messages().begin(), tables.Messages().end());

    if (listsOptional) {
        fmt::print("Optional, and bound by nothing:\n");
        for (const std::string& field : findings.unbound) fmt::print("    {}\n", field);
    }
    // For information only: views that wait for their screens are no faults.
    if (!named.toCome.empty()) fmt::print("Views whose screens aren't built yet:\n");
    for (const std::string& view : named.toCome) fmt::print("    {}\n", view);
    for (const std::string& fault : findings.faults) fmt::print("{}\n", fault);
    fmt::print("{} views and parts, {} scenes, tables and texts: {} faults\n", views.size(), scenes.size(),
               findings.faults.size());
    // A single fault makes the command fail, so a script can rely on the exit code.
    return findings.faults.empty() ? 0 : 1;
}
static const WorkbenchCommand kCheckCommand(
    "check",
    "check [optional]       builds every view and scene, proves tables and texts sound, and names each "
    "fault\n"
    "                         optional: and each field that may stay empty, and does",
    Check);

/*
 * Draws the text styles, shapes, button looks and view parts into one labelled picture.
 * FolderWithParts searches the game's views for an example of each part and writes a temporary
 * view that uses them; ViewStudio opens that folder. KitSheet then lays out the styles and moves
 * the built parts into its own rows. The parts must be shown and run once before they are moved,
 * as their sizes are needed for the layout. Last, the picture is cut to the height that was used.
 */
#include "engine/base/AssetFolder.h"
#include "engine/platform/Files.h"
#include "engine/platform/Folders.h"
#include "engine/scene/NodeFile.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "workbench/ViewStudio.h"
#include "workbench/WorkbenchCommand.h"

#include <fmt/core.h>

#include <unistd.h>

#include <algorithm>
#include <cstdio>
#include <map>

namespace {
namespace fs = std::filesystem;
// The sheet is drawn at 2160 x 7200 pixels: 3600 and 12000 units times 0.6.
constexpr float kWidth = 3600, kHeight = 12000, kGap = 30, kTitle = 44;    // units
constexpr float kPixels = 0.6f;                                            // in a unit

// Somewhere in it stands an argument of the file that it was taken from: "{icon}".
bool HasPlaces(const Json& value) {
    // Looks at the value's own text, then goes down through lists and members. The names of
    // members aren't searched.
    return value.TextView().find('{') != std::string_view::npos ||
           std::ranges::any_of(value.GetItems(), HasPlaces) ||
           std::ranges::any_of(value.GetMembers(),
                               [](const auto& member) { return HasPlaces(member.second); });
}

// "l 24 0 330 86" says how large a node is; "fill" doesn't.
std::optional<Json> SizeOf(const Json& rect) {
    float x, y, width, height;
    const std::string text = rect.ToText();
    // "%*2[tblrc]" reads one or two letters and stores nothing, so four numbers make a full match.
    // "fill" fails at its first letter.
    if (HasPlaces(rect) || std::sscanf(text.c_str(), "%*2[tblrc] %f %f %f %f", &x, &y, &width, &height) != 4)
        return std::nullopt;
    // Only the size is kept: "l 24 0 330 86" becomes "tl 0 0 330 86", as the place within the old
    // view has no meaning here.
    return Json(fmt::format("tl 0 0 {} {}", width, height));
}

// How some view uses each part: with arguments and a sample that don't depend on the rest of that view.
void FindExamples(const Json& node, std::map<std::string, Json>& examples) {
    // Goes through the whole document first, so a part used inside another part's node is found as
    // well.
    for (const Json& item : node.GetItems()) FindExamples(item, examples);
    for (const auto& [key, value] : node.GetMembers()) FindExamples(value, examples);
    const std::string part = node["use"].ToText();
    if (!part.starts_with("parts/")) return;
    Json example;
    example["use"] = part;
    // An argument that still holds a place is left out, for nothing would fill it outside its own
    // view.
    for (const auto& [name, value] : node["args"].GetMembers())
        if (!HasPlaces(value)) example["args"][name] = value;
    if (const std::optional<Json> size = SizeOf(node["rect"])) example["rect"] = *size;
    // Of a list of samples the first is enough, because the part is shown once.
    const Json& sample = node["sample"].IsArray() ? node["sample"].At(0) : node["sample"];
    if (!sample.IsAbsent() && !HasPlaces(sample)) example["sample"] = sample;
    Json& known = examples[part];
    // The longest JSON counts as the fullest example. Of two equally long ones the first stays.
    if (WriteJson(example).size() > WriteJson(known).size()) known = example;
}

// A game folder that has one more view: the one that uses all parts.
class FolderWithParts {
public:
    // Builds the folder from links to the game's own files; only kit.view is written anew. The
    // process number in the name keeps two runs at the same time apart.
    explicit FolderWithParts(const fs::path& game)
        : m_folder(fs::temp_directory_path() / fmt::format("copperfang-kit-{}", getpid())) {
        const AssetFolder assets(game / "assets");
        std::map<std::string, Json> examples;
        for (const std::string& file : assets.List("ui", ".view")) {
            // Makes an entry even for a part that no view uses. 8 is the length of "ui/" and
            // ".view" together: "ui/parts/button.view" becomes "parts/button", the form that "use"
            // has.
            if (file.starts_with("ui/parts/")) examples[file.substr(3, file.size() - 8)];
            FindExamples(ReadJson(assets.Read(file).value_or("")).document, examples);
        }
        Json view;
        for (auto& [part, example] : examples) {
            // Needed for parts without an example, whose entry is still empty.
            example["use"] = part;
            // Must stay in step with the kids added below: Kit matches names and kids by their
            // index.
            names.push_back(part.substr(6));
            view["kids"].Add(example);
        }
        fs::create_directories(m_folder / "assets/ui");
        fs::create_symlink(game / "GameData", m_folder / "GameData");
        for (const char* name : {"shaders", "tex", "settings.json", "ui/parts", "ui/styles.json"})
            fs::create_symlink(game / "assets" / name, m_folder / "assets" / name);
        Files::Write(m_folder / "assets/ui/kit.view", WriteJson(view));
    }
    // remove_all deletes links without following them, so the game's files stay. This must run
    // after the studio is done with the folder.
    ~FolderWithParts() { fs::remove_all(m_folder); }
    // A copy would delete the folder while the other object still uses it.
    FolderWithParts(const FolderWithParts&) = delete;
    FolderWithParts& operator=(const FolderWithParts&) = delete;

    const fs::path& Path() const { return m_folder; }
    std::vector<std::string> names;    // in the order of the view's kids

private:
    fs::path m_folder;
};

// Lays things side by side, and begins a new row where one is full.
class KitSheet {
public:
    explicit KitSheet(Scene& scene) : m_scene(scene) {
        m_window.Add<Rectangle>();
        m_window.Add<Canvas>().match = 0;
        Hang(m_sheet, {0, 0}, {kWidth, kHeight});
        // 1080 / 3600 = 0.3, so the sheet's full width just fills the canvas.
        m_sheet.SetLocalScale(Vec3(1080 / kWidth));    // a canvas is 1080 units wide
    }

    // Starts below the tallest thing of the last row, then moves the pen under the title.
    void Begin(const std::string& title) {
        m_pen = {kGap, m_pen.y + m_row + kGap};
        m_row = 0;
        Write(title, m_pen, kWidth, "title");
        m_pen.y += 90;
    }

    // A place of that size, with a name above it.
    Object& AddPlace(const std::string& name, Vec2 size) {
        // Narrow things still get 190 units, or their names would have no room.
        const float width = std::max(size.x, 190.0f);
        // With the pen at 3000, a place 560 wide ends at 3590 with its gap and stays; from 3020 it
        // would end at 3610 and goes to the next row.
        if (m_pen.x + width + kGap > kWidth) {
            m_pen = {kGap, m_pen.y + m_row + kGap};
            m_row = 0;
        }
        Write(name, m_pen, width, "caption");
        Object& place = m_scene.Make(name, &m_sheet);
        Hang(place, m_pen + Vec2(0, kTitle), size);
        m_pen.x += width + kGap;
        // The row is as high as its tallest place with the name above it; the next row starts from
        // that.
        m_row = std::max(m_row, size.y + kTitle);
        return place;
    }

    // Shrinks a large part but never enlarges a small one. A part of 1120 x 480 gets the scale 0.5
    // and a place of 560 x 240. The part keeps its full size and is scaled as a whole, so its
    // inner layout stays as it was.
    void AddPart(const std::string& name, Object& part) {
        // Read before the part is moved, while it still has the size from its own view.
        const Vec2 size = part.Get<Rectangle>()->Size();
        const float scale = std::min({1.0f, 560 / size.x, 480 / size.y});
        Object& place = AddPlace(name, size * scale);
        part.SetParent(&place);
        Hang(part, {0, 0}, size);
        part.SetLocalScale(Vec3(scale));
        part.SetActive(true);
    }

    void Show() { m_window.SetActive(true); }
    // Where the last row ends, in pixels: 6000 units are 3600 pixels.
    int PixelsHigh() const { return static_cast<int>((m_pen.y + m_row + kGap) * kPixels); }

    // From the upper left corner of what is above it.
    static void Hang(Object& object, Vec2 place, Vec2 size) {
        // Parts from a view bring a Rectangle along, while objects made here have none yet.
        Rectangle* known = object.Get<Rectangle>();
        Rectangle& rectangle = known ? *known : object.Add<Rectangle>();
        rectangle.SetPivot({0, 1});
        rectangle.SetAnchors({0, 1}, {0, 1});
        rectangle.SetExtraSize(size);
        // Callers count downwards from the top, the rectangle upwards, hence the minus.
        rectangle.SetPlace({place.x, -place.y});
    }

private:
    void Write(const std::string& text, Vec2 place, float width, const char* style) {
        Object& title = m_scene.Make(text, &m_sheet);
        Hang(title, place, {width, kTitle});
        Label& label = title.Add<Label>();
        label.SetStyle(style);
        label.SetSizes(14, 0);
        label.SetColor({1, 1, 1, 1});
        label.SetText(text);
    }

    Scene& m_scene;
    // Declared before m_sheet, which is made as its child; members are initialized in this order.
    // The window stays hidden until Show.
    Object& m_window = m_scene.MakeHidden("window");
    Object& m_sheet = m_scene.Make("sheet", &m_window);
    Vec2 m_pen{kGap, 0};
    float m_row = 0;    // its height so far
};

void AddStyles(KitSheet& sheet, const Json& styles, const Styles& known) {
    sheet.Begin("Texts: \"style\"");
    for (const auto& [name, style] : styles["text"].GetMembers()) {
        Label& label = sheet.AddPlace(name, {560, 100}).Add<Label>();
        label.SetStyle(name);
        label.SetText(name + " 12.5K");
    }
    sheet.Begin("Shapes: \"shape\"");
    for (const auto& [name, shape] : styles["shapes"].GetMembers())
        sheet.AddPlace(name, {220, 150}).Add<Shape>().SetStyle(name);
    sheet.Begin("Buttons: \"look\", also pressed and inactive");
    for (const auto& [name, look] : styles["buttons"].GetMembers()) {
        const ButtonLook* faces = known.FindLook(name);
        // Each look gets three places in a row, all under the same name, in the order normal,
        // pressed, inactive.
        for (const ButtonLook::Face* face : {&faces->normal, &faces->pressed, &faces->inactive}) {
            Object& place = sheet.AddPlace(name, {260, 110});
            Shape& shape = place.Add<Shape>();
            shape.SetStyle(face->shape);
            shape.shift = face->shift;
            Object& caption = place.GetScene().Make("caption", &place);
            KitSheet::Hang(caption, {0, 0}, {260, 100});
            Label& label = caption.Add<Label>();
            label.SetStyle("button");
            label.SetAlign(TextAlign::Center, TextLevel::Middle);
            label.TakeLook(*face);
            label.SetText(name);
        }
    }
}
}    // namespace

// One picture of everything that views are made of, each thing with its name.
static int Kit(std::span<const std::string> arguments) {
    if (arguments.size() != 1) return WorkbenchCommand::misused;
    // Declared before the studio, so that it is destroyed after it and the files exist as long as
    // the studio does.
    const FolderWithParts folder(Folders::FindGame("copperfang"));
    ViewStudio studio(folder.Path(), IVec2(Vec2(kWidth, kHeight) * kPixels));
    if (!studio.IsReady()) return 1;
    Services& services = studio.GetServices();
    KitSheet sheet(services.Get<Scene>());
    AddStyles(sheet, ReadJson(services.Get<AssetFolder>().Read("ui/styles.json").value_or("")).document,
              services.Get<Styles>());

    Object* parts = studio.Show("ui/kit.view");
    if (!parts) return 1;
    studio.Run(0.1);    // their sizes are known only now
    sheet.Begin("Parts: \"use\": \"parts/...\"");
    // A copy, because AddPart gives each kid a new parent and so changes the list of children.
    const std::vector<Object*> kids(parts->Children().begin(), parts->Children().end());
    for (size_t i = 0; i < kids.size() && i < folder.names.size(); ++i)
        sheet.AddPart(folder.names[i], *kids[i]);
    sheet.Show();
    // Another run after the sheet has become visible, so that the layout is up to date in the
    // shot.
    studio.Run(0.1);

    Picture picture = studio.Shot();
    // Rows lie from top to bottom with 4 bytes a pixel, so shortening the buffer cuts off the
    // empty lower end. The height must change first, as the new size is worked out from it.
    picture.height = std::min(picture.height, sheet.PixelsHigh());
    picture.pixels.resize(static_cast<size_t>(picture.width) * picture.height * 4);
    return WritePicture(picture, arguments[0]) ? 0 : 1;
}
static const WorkbenchCommand kKitCommand(
    "kit", "kit FILE.png           pictures all text styles, shapes, buttons and parts with their names",
    Kit);

/*
 * Teaches the node file reader the words of view files. AddViewLanguage registers one handler for
 * each word, along with hooks that prepare an object and translate named values. A handler
 * receives the build, the object and the value with its file and line, and turns them into
 * components and settings; mistakes go to build.Error, often with a fallback so that reading can
 * go on. Class names that the game may replace come from ViewWords when a handler runs. Work that
 * needs children or other nodes waits in build.Afterwards until the tree stands.
 */
#include "engine/ui/ViewLanguage.h"

#include "engine/base/Contains.h"
#include "engine/base/Log.h"
#include "engine/scene/NodeBuild.h"
#include "engine/scene/NodeFile.h"
#include "engine/ui/ButtonFace.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Slider.h"
#include "engine/ui/ViewAnimation.h"
#include "engine/ui/ViewRect.h"
#include "engine/ui/ViewSamples.h"

#include <glm/gtc/quaternion.hpp>

#include <fmt/core.h>

#include <algorithm>
#include <array>

namespace {
// Lets several words share one component: "group" and "alpha" both write to the same CanvasGroup,
// whichever comes first.
template <class T>
T& Ensure(Object& object) {
    T* known = object.Get<T>();
    return known ? *known : object.Add<T>();
}

ViewWords& Words(NodeBuild& build) { return build.GetServices().Get<ViewWords>(); }

// "gap": 12 or [12, 8].
Vec2 ReadPair(const Json& value) {
    // The plain number goes into both halves first and a pair then overwrites them: 12 gives (12,
    // 12), [12, 8] gives (12, 8). The result of Read is ignored because a single number is
    // allowed.
    Vec2 pair(value.ToFloat());
    FieldValue<Vec2>::Read(pair, value);
    return pair;
}

// An object may say everything, a plain value only the most important thing.
const Json& Or(const Json& value, const char* key) { return value.IsObject() ? value[key] : value; }

// Reports every unknown key, not just the first, so that one run shows them all. A plain value has
// no members and passes, which the short forms rely on. Handlers call this before they add
// anything and give up when it answers false.
bool Knows(NodeBuild& build, const NodeValue& value, std::initializer_list<std::string_view> keys) {
    bool all = true;
    for (const auto& [key, member] : value.value.GetMembers())
        if (!Contains(keys, key)) {
            build.Error(value, fmt::format("Nothing is called \"{}\" here", key));
            all = false;
        }
    return all;
}

// The order must match LayoutGroup::Align, because ReadPoint casts the index: "tr" is at 2 and
// becomes the alignment with the value 2.
constexpr std::string_view kPoints[] = {"tl", "t", "tr", "l", "c", "r", "bl", "b", "br"};

LayoutGroup::Align ReadPoint(NodeBuild& build, const NodeValue& at, const Json& value,
                             LayoutGroup::Align otherwise) {
    // A missing value is no mistake and keeps the fallback silently; an unknown name keeps it too,
    // but with an error.
    if (value.IsAbsent()) return otherwise;
    const auto found = std::find(std::begin(kPoints), std::end(kPoints), value.TextView());
    if (found != std::end(kPoints)) return static_cast<LayoutGroup::Align>(found - std::begin(kPoints));
    build.Error(at, fmt::format("{} is none of tl, t, tr, l, c, r, bl, b, br", WriteJson(value)));
    return otherwise;
}

// Tries the value as a literal colour first and as a name from the styles after that. The caller
// gets a colour even after an error, so it needs no check of its own.
Color ReadColor(NodeBuild& build, const NodeValue& at, const Json& value) {
    Color color;
    if (FieldValue<Color>::Read(color, value)) return color;
    if (const std::optional<Color> named = build.GetServices().Get<Styles>().FindColor(value.TextView()))
        return *named;
    build.Error(at, fmt::format("There is no colour {}", WriteJson(value)));
    return color;
}

void ApplyRect(NodeBuild& build, Object& object, const NodeValue& value) {
    std::string message;
    if (!ReadRectangle(*object.Get<Rectangle>(), value.value, message)) build.Error(value, message);
}

// The insets are the distances of the box's edges from its anchors. They are read before the pivot
// changes and written back after it, so the box stays where it is and only the point inside it
// moves.
void MovePivot(Rectangle& rectangle, Vec2 pivot) {
    const Vec2 from = rectangle.InsetFrom(), to = rectangle.InsetTo();
    rectangle.SetPivot(pivot);
    rectangle.SetInsets(from, to);
}

void ApplyPivot(NodeBuild& build, Object& object, const NodeValue& value) {
    Rectangle& rectangle = *object.Get<Rectangle>();
    Vec2 pivot;
    if (!FieldValue<Vec2>::Read(pivot, value.value))
        return build.Error(value, "A pivot is two numbers from 0 to 1");
    MovePivot(rectangle, pivot);
}

void ApplyShape(NodeBuild& build, Object& object, const NodeValue& value) {
    Styles& styles = build.GetServices().Get<Styles>();
    std::string error;
    // A text names a shape that the styles know; anything else is taken as a description. Both
    // ways give a number, and a negative one means that there is no such shape.
    const int number = value.value.IsText() ? styles.FindShape(value.value.TextView())
                                            : styles.DescribeShape(value.value, error);
    if (number < 0) error = fmt::format("There is no shape {}", WriteJson(value.value));
    if (!error.empty()) build.Error(value, error);
    object.Add<Shape>().SetStyle(number);
}

void ApplyFace(NodeBuild& build, Object& object, const NodeValue& value) {
    if (!Knows(build, value, {"look", "content"})) return;
    ButtonFace& face = object.Add<ButtonFace>();
    const Json& look = Or(value.value, "look");
    if (build.GetServices().Get<Styles>().FindLook(look.TextView()))
        face.SetLook(look.TextView());
    else
        build.Error(value, fmt::format("There is no button look {}", WriteJson(look)));
    if (const Json& content = value.value["content"]; content.IsText())
        build.Refer(object, {content, value.file, value.line},
                    [&face](Object& found) { face.content = found.Get<Rectangle>(); });
}

// Serves "img", "raw" and "grid", which differ only in the class they ask for. That class may be
// one of the game's own, but it must be an Image: if the cast fails, nothing more is set.
void ApplyPicture(NodeBuild& build, Object& object, const NodeValue& value, const std::string& className) {
    if (!Knows(build, value, {"name", "grey", "part", "stretch", "cover"})) return;
    Image* image = CastTo<Image>(build.AddComponent(object, className, {Json(), value.file, value.line}));
    if (!image) return;
    const Json& name = Or(value.value, "name");
    // An empty name passes without an error, for pictures that are chosen later.
    if (!name.TextView().empty() && !build.GetServices().Get<Pictures>().Exists(name.TextView()))
        build.Error(value, fmt::format("There is no picture {}", name.TextView()));
    else
        image->SetPicture(name.TextView());
    image->isGrey = value.value["grey"].ToBool();
    if (value.value["stretch"].ToBool()) image->fit = Image::Fit::Stretch;
    // Comes after "stretch", so "cover" wins when both are set.
    if (value.value["cover"].ToBool()) image->fit = Image::Fit::Cover;
    if (value.value.Has("part") && !FieldValue<Vec4>::Read(image->part, value.value["part"]))
        build.Error(value, "A part is left, top, right and bottom, from 0 to 1");
}

void ApplyText(NodeBuild& build, Object& object, const NodeValue& value) {
    if (!Knows(build, value, {"text", "style", "align", "wrap", "fit", "color", "outline"})) return;
    Label* label =
        CastTo<Label>(build.AddComponent(object, Words(build).text, {Json(), value.file, value.line}));
    if (!label) return;
    const Json& style = value.value["style"];
    // Without a style the label takes "body". An unknown name is reported and leaves the label
    // with the style it was made with.
    if (!build.GetServices().Get<Styles>().FindText(style.IsText() ? style.TextView() : "body"))
        build.Error(value, fmt::format("There is no text style {}", WriteJson(style)));
    else
        label->SetStyle(style.IsText() ? style.TextView() : "body");

    TextAlign align = TextAlign::Left;
    TextLevel level = TextLevel::Middle;
    const std::string_view words = value.value["align"].TextView();
    // Takes the words in either order, each being tried as a horizontal and then as a vertical
    // alignment. "center top" gives Center from 0 to 6, then Top from 7 to 10, and the next start,
    // 11, ends the loop. Two spaces in a row make an empty word, which is reported.
    for (size_t at = 0; at < words.size();) {
        // The minimum turns npos, for the last word, into the end of the text.
        const size_t end = std::min(words.find(' ', at), words.size());
        const std::string_view word = words.substr(at, end - at);
        if (const auto along = EnumFromNameIgnoringCase<TextAlign>(word))
            align = *along;
        else if (const auto up = EnumFromNameIgnoringCase<TextLevel>(word))
            level = *up;
        else
            build.Error(value, fmt::format("A text can't be aligned \"{}\"", word));
        at = end + 1;
    }
    label->SetAlign(align, level);
    label->SetWraps(value.value["wrap"].ToBool());
    if (const Json& fit = value.value["fit"]; fit.IsArray())
        label->SetSizes(fit.At(0).ToFloat(), fit.At(1).ToFloat());
    if (const Json& color = value.value["color"]; !color.IsAbsent())
        label->SetColor(ReadColor(build, value, color));
    if (const Json& outline = value.value["outline"]; outline.IsObject())
        label->SetOutline(outline["width"].ToFloat(), ReadColor(build, value, outline["color"]));

    const std::string_view text = Or(value.value, "text").TextView();
    if (text.empty()) return;
    const ViewWords& known = Words(build);
    // A sign has no ASCII letter or digit and no byte from 128 up, which in UTF-8 would belong to
    // a character outside ASCII. The unsigned char matters: isalnum must not be given a negative
    // value.
    const bool isSign =
        std::ranges::none_of(text, [](unsigned char c) { return std::isalnum(c) || c >= 128; });
    if (isSign) return label->SetText(text);    // "!" is the same in every language
    // Words written straight into a view are refused, and the label's text isn't set.
    if (!text.starts_with('#'))
        return build.Error(
            value, fmt::format("\"{}\" is a text: texts stand in the table, here stands their #KEY", text));
    // With no table to ask, the label shows the key itself and nothing is reported. With a table
    // that lacks the key, the label shows the key as well, but there is an error.
    const std::optional<std::string> found = known.findText ? known.findText(text) : std::nullopt;
    if (known.findText && !found) build.Error(value, fmt::format("The table of texts has no {}", text));
    label->SetText(found ? *found : text);
}

void ApplyHit(NodeBuild& build, Object& object, const NodeValue& value) {
    // A plain true or false goes to the graphic if the object has one by now. Without a graphic,
    // true adds an area that takes the hits, and false has nothing to switch off.
    if (value.value.GetKind() == Json::Kind::Bool) {
        if (Graphic* graphic = object.Get<Graphic>())
            graphic->takesHits = value.value.ToBool();
        else if (value.value.ToBool())
            object.Add<HitArea>();
        return;
    }
    if (!Knows(build, value, {"form", "grow"})) return;
    HitArea& area = object.Add<HitArea>();
    const std::string_view form = Or(value.value, "form").TextView();
    if (form == "hex")
        area.form = HitArea::Form::Hex;
    else if (!form.empty() && form != "rect")
        build.Error(value, fmt::format("There is no area \"{}\"", form));
    area.grow = ReadPair(value.value["grow"]);
}

void ApplyCanvas(NodeBuild& build, Object& object, const NodeValue& value) {
    if (!Knows(build, value, {"order", "world", "match"})) return;
    // The root has had a canvas since the begin hook, so a second one must not be added.
    Canvas& canvas = Ensure<Canvas>(object);
    canvas.sortingOrder = value.value["order"].ToInt();
    if (value.value["world"].ToBool()) canvas.space = Canvas::Space::World;
    // Only written when given, unlike the order, so the canvas otherwise keeps its own value.
    if (value.value.Has("match")) canvas.match = value.value["match"].ToFloat();
}

void ApplyLayout(NodeBuild& build, Object& object, const NodeValue& value) {
    if (!Knows(build, value, {"row", "column", "grid", "flow", "columns", "gap", "pad", "align", "stretch"}))
        return;
    LayoutGroup& group = object.Add<LayoutGroup>();
    const Json& layout = value.value;
    // The ways are tested in turn and a later one wins. "column" is accepted but sets nothing: the
    // group then keeps the way it was made with.
    if (layout["row"].ToBool()) group.way = LayoutGroup::Way::Row;
    if (layout["flow"].ToBool()) group.way = LayoutGroup::Way::Flow;
    if (layout["grid"].IsArray()) {
        group.way = LayoutGroup::Way::Grid;
        group.cell = ReadPair(layout["grid"]);
    }
    group.columns = layout["columns"].ToInt();
    group.gap = ReadPair(layout["gap"]);
    group.stretch = layout["stretch"].ToBool();
    // One number fills all four sides: 8 gives 8, 8, 8, 8. A list must then have its four numbers
    // in the order left, top, right, bottom.
    group.padding = Vec4(layout["pad"].ToFloat());
    if (layout["pad"].IsArray() && !FieldValue<Vec4>::Read(group.padding, layout["pad"]))
        build.Error(value, "A padding is one number, or left, top, right and bottom");
    group.align = ReadPoint(build, value, layout["align"], group.align);
}

void ApplyCell(NodeBuild& build, Object& object, const NodeValue& value) {
    if (!Knows(build, value, {"ignore", "size", "grow"})) return;
    LayoutElement& element = object.Add<LayoutElement>();
    element.ignore = value.value["ignore"].ToBool();
    element.grow = ReadPair(value.value["grow"]);
    // Written only when given, so that an element without a size keeps the preferred size it was
    // made with.
    if (value.value.Has("size")) element.preferred = ReadPair(value.value["size"]);
}

void ApplyFit(NodeBuild&, Object& object, const NodeValue& value) {
    Fitter& fitter = object.Add<Fitter>();
    // Looks for the letters anywhere in the text, so "xy" and "yx" mean the same, and a side that
    // isn't named is switched off.
    fitter.width = value.value.TextView().find('x') != std::string_view::npos;
    fitter.height = value.value.TextView().find('y') != std::string_view::npos;
}

void ApplyScroll(NodeBuild& build, Object& object, const NodeValue& value) {
    if (!Knows(build, value, {"axis"})) return;
    ScrollView& view = object.Add<ScrollView>();
    if (const std::string& companion = Words(build).besideScroll; !companion.empty())
        build.AddComponent(object, companion, {Json(), value.file, value.line});
    // Scrolls up and down unless the view names another axis.
    const std::string_view axis = value.value["axis"].IsText() ? value.value["axis"].TextView() : "y";
    view.horizontal = axis.find('x') != std::string_view::npos;
    view.vertical = axis.find('y') != std::string_view::npos;
    // The children aren't built yet while the words are applied, so the first one is looked up
    // later. With no children the content stays unset.
    build.Afterwards([&object, &view] {
        if (!object.Children().empty()) view.content = object.Children().front()->Get<Rectangle>();
    });
}

// A widget of the game, once there is one.
void ApplyWidget(NodeBuild& build, Object& object, const NodeValue& value, const std::string& className) {
    // A class that isn't registered makes the word do nothing, without an error, so a view can
    // still be built where the game's widgets are absent.
    if (ClassInfo::Find(className)) build.AddComponent(object, className, value);
}

void ApplyScaleButton(NodeBuild& build, Object& object, const NodeValue& value) {
    // The button is scaled about its pivot, so the pivot goes to the middle; the box itself stays
    // in place.
    MovePivot(*object.Get<Rectangle>(), Vec2(0.5f));
    // There may be no graphic to catch the finger, so the button needs an area of its own.
    Ensure<HitArea>(object);
    // A copy, so that the shared defaults stay as they are. The view's members then replace those
    // with the same key: defaults of 1 and 2 with a view that sets the second to 5 end as 1 and 5.
    Json fields = Words(build).spring;
    for (const auto& [key, member] : value.value.GetMembers()) fields[key] = member;
    ApplyWidget(build, object, {fields, value.file, value.line}, Words(build).scaleButton);
}

// The component is there at once, to be bound; what it moves only when the tree stands.
void ApplyAnimation(NodeBuild& build, Object& object, const NodeValue& value) {
    const std::string& className = Words(build).anim;
    // Without the class the pointer is null, but the text is still read below, so mistakes in it
    // are reported all the same.
    Component* animation = ClassInfo::Find(className)
                               ? build.AddComponent(object, className, {Json(), value.file, value.line})
                               : nullptr;
    // The value is copied into the callback because the caller's may be gone when it runs.
    build.Afterwards([&build, &object, animation, value] {
        const auto find = [&](const std::string& id) {
            return build.Find(object, {id, value.file, value.line});
        };
        std::string message;
        const Json fields = ReadAnimation(value.value, find, message);
        if (!message.empty())
            build.Error(value, message);
        else if (animation)
            build.SetFields(*animation, {fields, value.file, value.line});
    });
}

// "showHide": ["frame"] fills the view's group of animations.
void ApplyShowHide(NodeBuild& build, Object& object, const NodeValue& value) {
    Json fields;
    Json& members = fields["m_showHideAnim"]["m_tweeners"];
    // The ids are written without "@" in the view, but a reference needs it: "frame" becomes
    // "@frame".
    for (const Json& id : value.value.GetItems()) members.Add("@" + id.ToText());
    const NodeValue set{fields, value.file, value.line};
    build.Afterwards([&build, &object, set] {
        // The first component that has such a field gets the list and the search ends. It runs
        // late because that component may be added after this word was read.
        for (const std::unique_ptr<Component>& component : object.Components())
            if (component->GetClass().FindField("m_showHideAnim")) return build.SetFields(*component, set);
    });
}
}    // namespace

// The translate hook keeps a reference to the services, so they must outlive the language.
void AddViewLanguage(Services& services) {
    NodeLanguage& language = services.Get<NodeFiles>().AddLanguage("view");
    language.folder = "ui/";
    language.ending = ".view";
    language.layer = "UI";
    // Must run before the words of the object, as "rect", "pivot" and "scaleButton" use the
    // rectangle without checking for it. An object without a parent is the root and gets the
    // canvas.
    language.begin = [](NodeBuild&, Object& object) {
        object.Add<Rectangle>();
        if (!object.Parent()) object.Add<Canvas>();
    };
    language.translate = [&services](std::string_view type, Json& value, std::string& message) {
        // Replaces a colour's name with its four numbers, so that whoever reads the field needs to
        // know nothing of the styles. Texts with "#" pass through unchanged.
        if (type == "Color" && value.IsText() && !value.TextView().starts_with('#')) {
            const std::optional<Color> color = services.Get<Styles>().FindColor(value.TextView());
            if (color)
                value = Json::Array({color->r, color->g, color->b, color->a});
            else
                message = fmt::format("There is no colour {}", value.TextView());
        }
        if (type == "Sprite" && !value.TextView().empty() &&
            !services.Get<Pictures>().Exists(value.TextView()))
            message = fmt::format("There is no picture {}", value.TextView());
        return message.empty();
    };

    language.Add("rect", ApplyRect);
    language.Add("pivot", ApplyPivot);
    language.Add("turn", [](NodeBuild&, Object& object, const NodeValue& value) {    // degrees, clockwise
        // With y up, a positive angle about z turns counterclockwise, hence the minus: 90 in the
        // view becomes -90.
        object.SetLocalRotation(glm::angleAxis(glm::radians(-value.value.ToFloat()), Vec3(0, 0, 1)));
    });
    language.Add("scale", [](NodeBuild&, Object& object, const NodeValue& value) {
        object.SetLocalScale(Vec3(value.value.ToFloat()));
    });
    language.Add("canvas", ApplyCanvas);
    language.Add("group", [](NodeBuild& build, Object& object, const NodeValue& value) {
        build.SetFields(Ensure<CanvasGroup>(object), value);
    });
    language.Add("alpha", [](NodeBuild&, Object& object, const NodeValue& value) {
        Ensure<CanvasGroup>(object).alpha = value.value.ToFloat();
    });
    language.Add("shape", ApplyShape);
    language.Add("face", ApplyFace);
    language.Add("img", [](NodeBuild& build, Object& object, const NodeValue& value) {
        ApplyPicture(build, object, value, Words(build).image);
    });
    language.Add("raw", [](NodeBuild& build, Object& object, const NodeValue& value) {
        ApplyPicture(build, object, value, Words(build).raw);
    });
    language.Add("grid", [](NodeBuild& build, Object& object, const NodeValue& value) {    // [columns, rows]
        // The picture is made with an empty value, so that the numbers of the grid aren't read as
        // its name or its keys.
        ApplyPicture(build, object, {Json(), value.file, value.line}, "GridImage");
        const Vec2 cells = ReadPair(value.value);
        GridImage* grid = object.Get<GridImage>();
        if (cells.x < 1 || cells.y < 1)
            return build.Error(value, "A grid has one column and one row at least");
        grid->columns = static_cast<int>(cells.x);
        grid->rows = static_cast<int>(cells.y);
    });
    language.Add("text", ApplyText);
    language.Add("color", [](NodeBuild& build, Object& object, const NodeValue& value) {
        // The graphic must already be there, so a word that makes one has to be applied before
        // this.
        if (Graphic* graphic = object.Get<Graphic>())
            graphic->color = ReadColor(build, value, value.value);
        else
            build.Error(value, "There is nothing to colour");
    });
    language.Add("hit", ApplyHit);
    language.Add("layout", ApplyLayout);
    language.Add("cell", ApplyCell);
    language.Add("fit", ApplyFit);
    language.Add("scroll", ApplyScroll);
    for (const auto& [key, word] : {std::pair{"slider", &ViewWords::slider},
                                    {"button", &ViewWords::button},
                                    {"toggle", &ViewWords::toggle},
                                    {"blink", &ViewWords::blink},
                                    {"pin", &ViewWords::pin}})
        language.Add(key, [word = word](NodeBuild& build, Object& object, const NodeValue& value) {
            // The class name is looked up through the member pointer at each use, so a name that
            // the game changes after registration still counts.
            ApplyWidget(build, object, value, Words(build).*word);
        });
    language.Add("scaleButton", ApplyScaleButton);
    language.Add("anim", ApplyAnimation);
    language.Add("showHide", ApplyShowHide);
    language.Add("sample", [](NodeBuild& build, Object& object, const NodeValue& value) {
        // A list holds one sample for each copy of a template and is dealt with there, so a clone
        // must not apply it again to itself.
        if (!Words(build).showsSamples || (build.IsClone() && value.value.IsArray())) return;
        build.Afterwards([&object, sample = value.value, &files = build.GetServices().Get<NodeFiles>()] {
            FillInSample(object, sample, files);
        });
    });
}

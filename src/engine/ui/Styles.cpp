/*
 * Turns a JSON file into tables of colours, shapes, text styles and button looks, which are then
 * looked up by name. Load fills them in the order in which they need each other: colours, shapes,
 * the shapes of the place, shapes described by view files, fonts, texts, buttons. It overwrites
 * entries and removes none, so a shape's number and the address of a text style or look outlast a
 * reload. A changed revision tells that the shapes may be others now.
 */
#include "engine/ui/Styles.h"

#include "engine/base/AssetFolder.h"
#include "engine/base/Fields.h"
#include "engine/base/Log.h"
#include "engine/base/ParseNumber.h"
#include "engine/ui/Fonts.h"

#include <algorithm>

namespace {
constexpr const char* kFile = "ui/styles.json";
// The index here is the number in ShapeStyle::grain, so the order must stay: "copper" gives 2.
constexpr std::array<std::string_view, 4> kGrainNames = {"", "wood", "copper", "parchment"};

char32_t ReadHex(std::string_view text) { return ParseNumber<uint32_t>(text, 16).value_or(0); }
}    // namespace

Styles::Styles() { Load(); }
Styles::~Styles() = default;

void Styles::LookForChanges() {
    // Any other time counts, an earlier one too, as when an older file is put back.
    if (m_assets->ChangedAt(kFile) != m_changedAt) Load();
}

void Styles::SetPlace(std::string_view place) {
    if (m_place == place) return;
    m_place = place;
    // Everything is read again, for that puts back the ordinary shapes which the former place had
    // replaced.
    Load();
}

std::optional<Color> Styles::FindColor(std::string_view name) const {
    if (const auto found = m_colors.find(name); found != m_colors.end()) return found->second;
    Color color;
    if (FieldValue<Color>::Read(color, Json(name))) return color;
    return std::nullopt;
}

std::optional<Color> Styles::FindMarkupColor(std::string_view name) const {
    const auto found = m_markupColors.find(name);
    return found != m_markupColors.end() ? found->second : FindColor(name);
}

int Styles::FindShape(std::string_view name) const {
    const auto found = m_shapeNames.find(name);
    return found == m_shapeNames.end() ? -1 : found->second;
}

const TextStyle* Styles::FindText(std::string_view name) const {
    const auto found = m_texts.find(name);
    return found == m_texts.end() ? nullptr : &found->second;
}

const ButtonLook* Styles::FindLook(std::string_view name) const {
    const auto found = m_looks.find(name);
    return found == m_looks.end() ? nullptr : &found->second;
}

int Styles::DescribeShape(const Json& description, std::string& error) {
    // The description's own JSON text is its name. It starts with a brace, by which Load finds it
    // again, and it is all that Load needs to build the shape anew.
    const std::string name = WriteJson(description);
    const int known = FindShape(name);
    return known >= 0 ? known : SetShape(name, description, error);
}

int Styles::SetShape(const std::string& name, const Json& description, std::string& error) {
    const ShapeStyle style = ReadShape(description, error);
    // A new name takes the next free index: with 12 shapes it becomes number 12. A known one keeps
    // its number and gets the new style in place.
    const auto [place, isNew] = m_shapeNames.try_emplace(name, static_cast<int>(m_shapes.size()));
    if (isNew) m_shapes.emplace_back();
    if (isNew || m_shapes[place->second] != style) ++m_revision;
    m_shapes[place->second] = style;
    return place->second;
}

Color Styles::ReadColor(const Json& value, std::string& error) const {
    Color color;
    if (FieldValue<Color>::Read(color, value)) return color;
    if (const std::optional<Color> named = FindColor(value.TextView())) return *named;
    // Only the first fault is kept, here and in ReadShape; the caller gets a colour all the same.
    if (error.empty()) error = "There is no colour " + WriteJson(value);
    return color;
}

ShapeStyle Styles::ReadShape(const Json& description, std::string& error) const {
    ShapeStyle style;
    // The base is copied before the other members are read, wherever "like" stands in the
    // description, so they override it. It must have been read already: on the first load a shape
    // that comes later isn't found.
    if (const Json& like = description["like"]; !like.IsAbsent()) {
        const int base = FindShape(like.TextView());
        if (base >= 0)
            style = m_shapes[base];
        else if (error.empty())
            error = "There is no shape " + WriteJson(like);
    }
    for (const auto& [key, value] : description.GetMembers()) {
        if (key == "radius") {
            const bool isRound = value.TextView() == "round";
            // "round" becomes -1, which means half the height; a single number goes to all four
            // corners.
            for (size_t i = 0; i < 4; ++i)
                style.radius[i] = isRound ? -1 : value.IsArray() ? value.At(i).ToFloat() : value.ToFloat();
        } else if (key == "border") {
            style.border.width = value["width"].ToFloat();
            style.border.color = ReadColor(value["color"], error);
        } else if (key == "fill") {
            style.top = ReadColor(value.IsArray() ? value.At(0) : value, error);
            style.bottom = value.IsArray() ? ReadColor(value.At(1), error) : style.top;
        } else if (key == "grain") {
            const auto found = std::find(kGrainNames.begin(), kGrainNames.end(), value.TextView());
            if (found != kGrainNames.end())
                style.grain = static_cast<int>(found - kGrainNames.begin());
            else if (error.empty())
                error = "There is no grain " + WriteJson(value);
        } else if (key == "form") {
            style.isHex = value.TextView() == "hex";
            if (!style.isHex && error.empty()) error = "There is no form " + WriteJson(value);
        } else if (key == "open") {
            style.isOpen = value.ToBool();
        } else if (key == "shadow" || key == "innerShadow") {
            // A shadow is replaced as a whole: one that gives only its blur keeps no y or colour
            // of the base.
            ShadowStyle& shadow = key == "shadow" ? style.shadow : style.innerShadow;
            shadow.y = value["y"].ToFloat();
            shadow.blur = value["blur"].ToFloat();
            shadow.spread = value["spread"].ToFloat();
            shadow.color = ReadColor(value["color"], error);
        } else if (key == "lip" || key == "highlight") {
            BandStyle& band = key == "lip" ? style.lip : style.highlight;
            band.width = value["height"].ToFloat();
            // ReadFace takes the label's colours and the shift from the same description, so they
            // are no faults here.
            band.color = ReadColor(value["color"], error);
        } else if (key != "like" && key != "labelOutline" && key != "labelColor" && key != "shift" &&
                   error.empty()) {
            error = "A shape has no \"" + key + "\"";
        }
    }
    return style;
}

ButtonLook::Face Styles::ReadFace(const std::string& name, const Json& description, std::string& error) {
    return {.shape = SetShape(name, description, error),
            .shift = description["shift"].ToFloat(),
            .label = ReadColor(description["labelColor"], error),
            .outline = ReadColor(description["labelOutline"], error)};
}

void Styles::LoadFonts(const Json& fonts) {
    m_hasFonts = true;
    for (const auto& [name, font] : fonts.GetMembers()) {
        Fonts::Face face{.file = font["file"].ToText(),
                         .wordSpacing = font["wordSpacing"].ToFloat(),
                         .letterSpacing = font["letterSpacing"].ToFloat()};
        for (const Json& range : font["takeFromNext"].GetItems()) {    // "0030-0039" or "00D7"
            const std::string_view text = range.TextView();
            const size_t dash = text.find('-');
            face.takeFromNext.emplace_back(
                ReadHex(text.substr(0, dash)),
                ReadHex(dash == std::string_view::npos ? text : text.substr(dash + 1)));
        }
        m_fonts->Add(name, std::move(face));
    }
}

void Styles::Load() {
    // Taken before the reading, so a change in between is noticed at the next look. It is kept
    // even if the reading fails, so a faulty file isn't tried again at every look.
    m_changedAt = m_assets->ChangedAt(kFile);
    ++m_revision;
    const std::optional<std::string> file = m_assets->Read(kFile);
    if (!file) return LogError(this, "There is no {}", kFile);
    const JsonResult result = ReadJson(*file);
    if (!result) return LogError(this, "{}: {}", kFile, result.error);    // the old ones stay
    const Json& styles = result.document;

    // Logs the fault of one entry with its line and clears it, for otherwise the next entry's
    // fault would be lost behind it.
    const auto tell = [this](const Json& where, std::string_view name, std::string& error) {
        if (!error.empty()) LogError(this, "{}:{}: {}: {}", kFile, where.Line(), name, error);
        error.clear();
    };
    std::string error;
    // Colours come first, since shapes, texts and buttons name them. A colour may also name one
    // that was read before it.
    for (const auto& [name, value] : styles["colors"].GetMembers()) {
        m_colors[name] = ReadColor(value, error);
        tell(value, name, error);
    }
    for (const auto& [name, value] : styles["namedColors"].GetMembers()) {
        m_markupColors[name] = ReadColor(value, error);
        tell(value, name, error);
    }
    for (const auto& [name, value] : styles["shapes"].GetMembers()) {
        SetShape(name, value, error);
        tell(value, name, error);
    }
    // Only now, for those of a place are made from the ordinary ones.
    for (const auto& [name, own] : styles["places"][m_place].GetMembers()) {
        const int ordinary = FindShape(name), here = FindShape(own.TextView());
        // Only the style is copied: the ordinary number stays, so whoever holds it draws the shape
        // of the place. Shapes read above that lie over the ordinary one keep its ordinary look;
        // described ones and button faces, read below, take that of the place.
        if (ordinary >= 0 && here >= 0)
            m_shapes[ordinary] = m_shapes[here];
        else
            LogError(this, "{}:{}: There is no shape {} or {}", kFile, own.Line(), name, own.TextView());
    }
    // What view files describe by themselves stands on these shapes.
    std::vector<std::string> described;
    for (const auto& [name, number] : m_shapeNames)
        if (name.starts_with('{')) described.push_back(name);
    for (const std::string& name : described) SetShape(name, ReadJson(name).document, error);
    error.clear();
    // Later loads skip the fonts, so they aren't added twice.
    if (!m_hasFonts) LoadFonts(styles["fonts"]);
    for (const auto& [name, value] : styles["text"].GetMembers()) {
        TextStyle& text = m_texts[name];
        const Json& outline = value["outline"];
        // Assigning the whole style also clears takesLook and outlineColor, which a former load
        // may have set, while the address stays.
        text = {.font = m_fonts->Find(value["font"].TextView()),
                .size = value["size"].ToFloat(),
                .min = value["min"].ToFloat(),
                .line = value["line"].ToFloat(),
                .color = ReadColor(value["color"], error),
                .isUpper = value["upper"].ToBool(),
                .outline = outline["width"].ToFloat()};
        text.takesLook = outline["color"].TextView() == "look";
        if (outline.IsObject() && !text.takesLook) text.outlineColor = ReadColor(outline["color"], error);
        if (text.font < 0) error = "There is no font " + WriteJson(value["font"]);
        tell(value, name, error);
    }
    for (const auto& [name, value] : styles["buttons"].GetMembers()) {
        ButtonLook& look = m_looks[name];
        // The faces become shapes of their own, "buy.normal" for a button "buy", so they too have
        // numbers that stay.
        look.normal = ReadFace(name + ".normal", value["normal"], error);
        look.pressed = ReadFace(name + ".pressed", value["pressed"], error);
        look.inactive = ReadFace(name + ".inactive", value["inactive"], error);
        tell(value, name, error);
    }
}

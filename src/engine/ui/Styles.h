#pragma once

#include "engine/base/Json.h"
#include "engine/base/Math.h"
#include "engine/base/Services.h"

#include <array>
#include <deque>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

class AssetFolder;
class Fonts;

struct ShadowStyle {
    float y = 0, blur = 0, spread = 0;    // y counts down
    Color color{0, 0, 0, 0};
    bool operator==(const ShadowStyle&) const = default;
};

struct BandStyle {
    float width = 0;
    Color color{0, 0, 0, 0};
    bool operator==(const BandStyle&) const = default;
};

// How a rounded shape is drawn, from the outside in. Lengths in units of the canvas.
struct ShapeStyle {
    // Top left, top right, bottom right, bottom left; below 0: half the height.
    std::array<float, 4> radius{};
    ShadowStyle shadow;
    BandStyle border;
    Color top, bottom;           // the fill, inside the border
    int grain = 0;               // 0: none, 1: wood, 2: copper, 3: parchment
    ShadowStyle innerShadow;     // enters from the top edge
    BandStyle lip, highlight;    // the thickness below, the light on the upper edge
    bool isHex = false;          // a hexagon that stands on a flat side, as high as its rectangle
    bool isOpen = false;         // runs on below its lower edge, where it is cut: tabs
    bool operator==(const ShapeStyle&) const = default;
};

struct TextStyle {
    int font = -1;
    float size = 32, min = 26;    // shrinks as far as that before it overflows
    float line = 1.2f;            // from line to line, in sizes
    Color color;
    bool isUpper = false;
    float outline = 0;
    Color outlineColor{0, 0, 0, 0};
    bool takesLook = false;    // on a button it takes the colours that the button's look has for it
};

// A button's colour tells what pressing it costs.
struct ButtonLook {
    struct Face {
        int shape = -1;
        float shift = 0;    // the face goes down by that, its lower edge stays
        Color label, outline;
    };
    Face normal, pressed, inactive;
};

// The looks of the whole interface, by name, from assets/ui/styles.json: nothing in a view file invents a
// colour, a size or a shape. Read again when the file changes; numbers and addresses of styles stay.
class Styles {
public:
    Styles();
    ~Styles();

    std::optional<Color> FindColor(std::string_view name) const;          // or "#RRGGBB[AA]"
    std::optional<Color> FindMarkupColor(std::string_view name) const;    // <color=lime>: our shades of them
    int FindShape(std::string_view name) const;                           // -1: there is none
    const TextStyle* FindText(std::string_view name) const;
    const ButtonLook* FindLook(std::string_view name) const;

    // A shape that a view file describes itself, laid over a named one: {"like": "card", "radius": 10}. The
    // same description gives the same number. Faults go to error.
    int DescribeShape(const Json& description, std::string& error);

    const std::vector<ShapeStyle>& Shapes() const { return m_shapes; }    // by number
    uint32_t Revision() const { return m_revision; }                      // another one after every change

    void LookForChanges();

    // Other shapes stand for some of the ordinary ones while the player is at a place that names its own.
    void SetPlace(std::string_view place);

private:
    void Load();
    void LoadFonts(const Json& fonts);
    int SetShape(const std::string& name, const Json& description, std::string& error);
    ShapeStyle ReadShape(const Json& description, std::string& error) const;
    Color ReadColor(const Json& value, std::string& error) const;
    ButtonLook::Face ReadFace(const std::string& name, const Json& description, std::string& error);

    Injected<AssetFolder> m_assets;
    Injected<Fonts> m_fonts;
    std::string m_place;
    int64_t m_changedAt = 0;
    uint32_t m_revision = 0;
    bool m_hasFonts = false;

    std::map<std::string, Color, std::less<>> m_colors, m_markupColors;
    std::map<std::string, int, std::less<>> m_shapeNames;
    std::vector<ShapeStyle> m_shapes;
    std::map<std::string, TextStyle, std::less<>> m_texts;
    std::map<std::string, ButtonLook, std::less<>> m_looks;
};

#pragma once

#include "engine/base/Enum.h"
#include "engine/base/Math.h"
#include "engine/ui/Fonts.h"
#include "engine/ui/Styles.h"

#include <cstdint>
#include <optional>
#include <string_view>
#include <vector>

ENUM(TextAlign, Left, Center, Right)
ENUM(TextLevel, Top, Middle, Bottom)

// A letter in its place: units of the canvas from the middle of the box, y up.
struct PlacedLetter {
    const Glyph* glyph;
    float x, y;    // of the pen
    float size;
    uint32_t color;      // 0xAABBGGRR
    bool hasOwnColor;    // from markup: keeps it whatever the label's colour is
    bool isBold;
};

// Puts a text into a box. It may carry markup: <color=#RRGGBB>, <color=lime>, <b>, <size=30>, all nestable;
// what is no such tag is shown as it stands. A text that doesn't fit is wrapped, if it may be, and then
// shrinks as far as its style allows. One object does many texts: it keeps its memory.
class TextLayout {
public:
    explicit TextLayout(Services& services)
        : m_fonts(services.Get<Fonts>()), m_styles(services.Get<Styles>()) {}

    struct Box {
        Vec2 size{0};
        TextAlign align = TextAlign::Left;
        TextLevel level = TextLevel::Middle;
        bool wraps = false;
        float largest = 0, smallest = 0;    // 0: as the style says
    };

    void SetText(std::string_view text, const TextStyle& style);
    // Of the text at its full size: one line for each that is written.
    float NaturalWidth(float size) const;
    float HeightIn(float width, float size);    // of all lines, when they are so wide at most
    void Place(const Box& box, std::vector<PlacedLetter>& letters);

    float FontSize() const { return m_size; }         // what Place came to
    bool Overflows() const { return m_overflows; }    // at its smallest size, too

private:
    struct Piece {    // letters that belong together, or the space between them
        enum class Kind { Word, Space, LineEnd } kind;
        std::string_view text;
        float width;    // in sizes
        float scale;    // of <size>, 1 for most
        uint32_t color;
        bool hasOwnColor, isBold;
    };
    struct Line {
        size_t begin, end;
        float width;     // in sizes
        float height;    // to the line above, in lines: larger letters need more
    };

    void Cut(std::string_view text, const TextStyle& style);
    void AddPieces(std::string_view run, Piece like);
    bool ReadTag(std::string_view tag);
    float Break(float width);     // into lines, all in sizes; answers the widest line
    float BlockHeight() const;    // from the first line to the last, in sizes
    bool Fits(const Box& box, float size);

    Fonts& m_fonts;
    const Styles& m_styles;
    const TextStyle* m_style = nullptr;
    std::string m_upper;
    std::vector<Piece> m_pieces;
    std::vector<Line> m_lines;
    float m_size = 0;
    bool m_overflows = false;

    struct Span {
        std::optional<Color> color;
        float size = 0;
        bool isBold = false;
        char tag = 0;    // which one opened it
    };
    std::vector<Span> m_spans;
};

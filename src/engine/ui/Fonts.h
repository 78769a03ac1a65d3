#pragma once

#include "engine/base/Services.h"
#include "engine/gfx/DeviceIds.h"

#include <array>
#include <deque>
#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <utility>
#include <vector>

class Device;

// One letter in the picture of all letters. Lengths are in ems: 1 is the size of the text.
struct Glyph {
    float left = 0, bottom = 0, width = 0, height = 0;    // of its square, from the pen; no width: a space
    std::array<uint16_t, 4> area{};                       // in the picture: x, y, width, height
};

// What HarfBuzz made of a word, in ems.
struct ShapedWord {
    struct Letter {
        const Glyph* glyph;
        float x, y;
    };
    std::vector<Letter> letters;
    float width = 0;
};

// The faces of the interface, and every letter that was ever shown, drawn once at 48 pixels as a distance
// field: any size, outline and weight come out of that. Faces are loaded from the packages that own them.
class Fonts {
public:
    Fonts();
    ~Fonts();

    static constexpr int kPixels = 48;    // an em in the picture
    static constexpr int kSpread = 7;     // how far from its edge a letter still knows the distance
    static constexpr int kPictureSize = 2048;

    struct Face {
        std::string file;
        float wordSpacing = 0, letterSpacing = 0;                     // in ems, added to the font's own
        std::vector<std::pair<char32_t, char32_t>> takeFromNext{};    // letters that the next face draws
    };
    // Faces by name: "display", "text", "fallback". A letter that a face lacks is taken from the one that was
    // added after it. A file that is missing is one error line.
    void Add(const std::string& name, Face face);
    int Find(std::string_view name) const;    // -1: there is none

    // A word as this face writes it. Words are kept, figures are put together without asking anybody.
    const ShapedWord& Shape(int face, std::string_view word);
    float SpaceWidth(int face) const;

    TextureId Picture();    // with all letters that have been shaped so far

private:
    struct Loaded;

    void ShapeRun(int face, std::string_view run, ShapedWord& into);
    int FaceFor(int face, char32_t letter) const;
    const Glyph& GetGlyph(int face, uint32_t index);
    void Draw(Loaded& face, uint32_t index, Glyph& glyph);

    Injected<Device> m_device;
    void* m_library = nullptr;
    std::vector<std::unique_ptr<Loaded>> m_faces;
    std::unordered_map<std::string, ShapedWord> m_words;    // the face's number in front
    ShapedWord m_figures;
    std::string m_key;

    std::vector<uint8_t> m_pixels;
    int m_x = 0, m_y = 0, m_rowHeight = 0;
    int m_newFrom = kPictureSize, m_newTo = 0;    // rows that the texture lacks
    bool m_isFull = false;
    TextureId m_texture = 0;
};

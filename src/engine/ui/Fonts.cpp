/*
 * Turns words into placed letters and draws each letter once into one shared picture. Shape splits
 * a word into runs by face, HarfBuzz places the letters of a run, and FreeType outlines of new
 * ones become distance fields. Picture then uploads the rows that have changed, so words have to
 * be shaped before it is called. Glyphs are passed on by address and live as long as their face,
 * while shaped words are dropped whenever a face is added.
 */
#include "engine/ui/Fonts.h"

#include "engine/base/Log.h"
#include "engine/gfx/Device.h"
#include "engine/ui/DistanceField.h"
#include "engine/ui/Letters.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_OUTLINE_H
#include <hb-ot.h>
#include <hb.h>

#include <algorithm>
#include <cmath>
#include <cstring>
#include <utility>

// FreeType's face draws and HarfBuzz's font measures, both from the same file. Both stay null if
// the file can't be used.
struct Fonts::Loaded {
    Face about;
    std::string name;
    FT_Face face = nullptr;
    hb_font_t* font = nullptr;
    float unitsPerEm = 1000;
    std::unordered_map<uint32_t, Glyph> glyphs;    // by the font's own number; addresses stay
    struct Simple {
        const Glyph* glyph = nullptr;
        float advance = 0;
    };
    std::array<Simple, 128> figures{};    // letters that need no shaping

    ~Loaded() {
        if (font) hb_font_destroy(font);
        if (face) FT_Done_Face(face);
    }
    uint32_t IndexOf(char32_t letter) const {
        // Number 0 is the font's sign for a missing letter, so it also serves as the answer when
        // there is no font.
        hb_codepoint_t index = 0;
        return font && hb_font_get_nominal_glyph(font, letter, &index) ? index : 0;
    }
};

namespace {
FT_Library Library(void* library) { return static_cast<FT_Library>(library); }

// Figures and what stands between them: equally wide, never drawn together, and new in every frame.
bool IsFigure(char c) {
    return (c >= '0' && c <= '9') || c == ',' || c == '.' || c == '/' || c == ':' || c == '+' || c == '-' ||
           c == '%';
}
}    // namespace

Fonts::Fonts() {
    FT_Library library = nullptr;
    if (FT_Init_FreeType(&library) != 0) LogError(this, "FreeType does not start");
    m_library = library;
    m_pixels.resize(size_t{kPictureSize} * kPictureSize);
}

Fonts::~Fonts() {
    // Faces go before the library: closing FreeType frees its faces too, and ~Loaded would then
    // free them again.
    m_faces.clear();
    if (m_library) FT_Done_FreeType(Library(m_library));
}

void Fonts::Add(const std::string& name, Face about) {
    auto loaded = std::make_unique<Loaded>();
    loaded->name = name;
    loaded->about = std::move(about);
    const char* file = loaded->about.file.c_str();
    if (!m_library || FT_New_Face(Library(m_library), file, 0, &loaded->face) != 0) {
        LogError(this, "There is no usable font {}", file);
    } else {
        FT_Set_Pixel_Sizes(loaded->face, 0, kPixels);
        loaded->unitsPerEm = static_cast<float>(std::max<int>(loaded->face->units_per_EM, 1));
        hb_blob_t* blob = hb_blob_create_from_file(file);
        hb_face_t* face = hb_face_create(blob, 0);
        loaded->font = hb_font_create(face);    // measures in the font's own units
        hb_ot_font_set_funcs(loaded->font);
        // The font holds on to the face and the face to the blob, so our own references can go.
        hb_face_destroy(face);
        hb_blob_destroy(blob);
    }
    // An unusable face is kept as well: Find still knows its name, and its letters fall through to
    // the next face because IndexOf gives 0.
    m_faces.push_back(std::move(loaded));
    // A new last face can supply letters that were missing and can change who draws others, so
    // nothing shaped before holds any more. References that Shape returned for kept words end
    // here.
    m_words.clear();
    for (const std::unique_ptr<Loaded>& known : m_faces) known->figures = {};
}

int Fonts::Find(std::string_view name) const {
    for (size_t i = 0; i < m_faces.size(); ++i)
        if (m_faces[i]->name == name) return static_cast<int>(i);
    return -1;
}

int Fonts::FaceFor(int face, char32_t letter) const {
    const int last = static_cast<int>(m_faces.size()) - 1;
    for (int candidate = face; candidate <= last; ++candidate) {
        const std::vector<std::pair<char32_t, char32_t>>& others = m_faces[candidate]->about.takeFromNext;
        // The last face has no next one, so its own list of letters to pass on is ignored.
        const bool isTaken =
            candidate < last && std::any_of(others.begin(), others.end(), [letter](const auto& range) {
                return letter >= range.first && letter <= range.second;
            });
        if (!isTaken && m_faces[candidate]->IndexOf(letter) != 0) return candidate;
    }
    // Nobody has the letter: the face that was asked draws its sign for missing letters.
    return face;
}

float Fonts::SpaceWidth(int face) const {
    if (face < 0) return 0;
    const Loaded& loaded = *m_faces[face];
    const float own = loaded.font
                          ? hb_font_get_glyph_h_advance(loaded.font, loaded.IndexOf(' ')) / loaded.unitsPerEm
                          : 0.25f;
    return own + loaded.about.wordSpacing + loaded.about.letterSpacing;
}

// The result for figures, for an empty word and for a face below 0 is one shared object that the
// next call overwrites. Use it up before shaping again.
const ShapedWord& Fonts::Shape(int face, std::string_view word) {
    m_figures.letters.clear();
    m_figures.width = 0;
    if (face < 0) return m_figures;

    if (std::all_of(word.begin(), word.end(), IsFigure)) {
        for (const char figure : word) {
            // IsFigure lets only ASCII through, so the character is a valid index. The entry
            // belongs to the face asked for, even if another one draws the figure.
            Loaded::Simple& simple = m_faces[face]->figures[figure];
            if (!simple.glyph) {
                const int drawer = FaceFor(face, figure);
                const uint32_t index = m_faces[drawer]->IndexOf(figure);
                simple.glyph = &GetGlyph(drawer, index);
                simple.advance = m_faces[drawer]->font
                                     ? hb_font_get_glyph_h_advance(m_faces[drawer]->font, index) /
                                           m_faces[drawer]->unitsPerEm
                                     : 0.5f;
            }
            m_figures.letters.push_back({simple.glyph, m_figures.width, 0});
            m_figures.width += simple.advance + m_faces[face]->about.letterSpacing;
        }
        return m_figures;
    }

    // The face's number leads the key, so the same word in two faces makes two entries.
    m_key.assign(1, static_cast<char>(face));
    m_key += word;
    // Makes the empty entry that the runs below fill in place.
    const auto [known, isNew] = m_words.try_emplace(m_key);
    if (!isNew) return known->second;

    // Runs of letters that one face draws.
    for (size_t begin = 0; begin < word.size();) {
        size_t end = begin;
        const int drawer = FaceFor(face, letters::Next(word, end));
        // Looks one letter ahead: end moves on only once that letter turns out to have the same
        // drawer. If face 0 draws the first two letters and face 1 the third, the runs are two
        // letters and one.
        for (size_t next = end; next < word.size(); end = next)
            if (FaceFor(face, letters::Next(word, next)) != drawer) break;
        ShapeRun(drawer, word.substr(begin, end - begin), known->second);
        begin = end;
    }
    // The spacing is that of the face asked for, whoever draws. With 0.02 and three letters they
    // move by 0, 0.02 and 0.04, and the width grows by 0.06.
    const float spacing = m_faces[face]->about.letterSpacing;
    for (size_t i = 0; i < known->second.letters.size(); ++i)
        known->second.letters[i].x += spacing * static_cast<float>(i);
    known->second.width += spacing * static_cast<float>(known->second.letters.size());
    return known->second;
}

void Fonts::ShapeRun(int face, std::string_view run, ShapedWord& into) {
    const Loaded& loaded = *m_faces[face];
    if (!loaded.font) return;
    hb_buffer_t* buffer = hb_buffer_create();
    hb_buffer_add_utf8(buffer, run.data(), static_cast<int>(run.size()), 0, static_cast<int>(run.size()));
    hb_buffer_guess_segment_properties(buffer);
    hb_shape(loaded.font, buffer, nullptr, 0);
    unsigned count = 0;
    const hb_glyph_info_t* infos = hb_buffer_get_glyph_infos(buffer, &count);
    const hb_glyph_position_t* places = hb_buffer_get_glyph_positions(buffer, &count);
    for (unsigned i = 0; i < count; ++i) {
        // After shaping, codepoint holds the glyph's number in the font. The width so far is the
        // pen, so a second run goes on where the first ended.
        into.letters.push_back({&GetGlyph(face, infos[i].codepoint),
                                into.width + places[i].x_offset / loaded.unitsPerEm,
                                places[i].y_offset / loaded.unitsPerEm});
        into.width += places[i].x_advance / loaded.unitsPerEm;
    }
    hb_buffer_destroy(buffer);
}

const Glyph& Fonts::GetGlyph(int face, uint32_t index) {
    Loaded& loaded = *m_faces[face];
    // A glyph that couldn't be drawn stays in the map without a width and isn't tried again.
    const auto [known, isNew] = loaded.glyphs.try_emplace(index);
    if (isNew && loaded.face) Draw(loaded, index, known->second);
    return known->second;
}

void Fonts::Draw(Loaded& loaded, uint32_t index, Glyph& glyph) {
    // Without hinting the outline keeps its true form for every size, and a ready-made bitmap
    // would have no outline to measure from.
    if (FT_Load_Glyph(loaded.face, index, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP) != 0) return;
    FT_Outline& outline = loaded.face->glyph->outline;
    if (outline.n_points == 0) return;    // a space
    FT_BBox box;                          // in 64ths of a pixel
    FT_Outline_Get_CBox(&outline, &box);
    // Without drawing, the bare box of the letter is enough and takes no room in the picture. An
    // em is 64 * 48 = 3072 of its units.
    if (!m_device->Draws()) {
        constexpr float kUnits = 64.0f * kPixels;
        glyph.left = static_cast<float>(box.xMin) / kUnits;
        glyph.bottom = static_cast<float>(box.yMin) / kUnits;
        glyph.width = static_cast<float>(box.xMax - box.xMin) / kUnits;
        glyph.height = static_cast<float>(box.yMax - box.yMin) / kUnits;
        return;
    }

    // The shifts round down, also below zero, and adding 63 rounds up. A box from -10 to 650
    // covers pixels -1 to 11; with 7 around it, left is -8 and the width 26.
    const int left = static_cast<int>(box.xMin >> 6) - kSpread;
    const int bottom = static_cast<int>(box.yMin >> 6) - kSpread;
    const int width = static_cast<int>((box.xMax + 63) >> 6) + kSpread - left;
    const int height = static_cast<int>((box.yMax + 63) >> 6) + kSpread - bottom;
    // Letters fill rows from left to right, each row as high as its highest letter. The free pixel
    // between them keeps linear filtering from picking up a neighbour.
    if (m_x + width + 1 > kPictureSize) {
        m_x = 0;
        m_y += m_rowHeight + 1;
        m_rowHeight = 0;
    }
    if (m_y + height > kPictureSize) {
        // The glyph keeps its width of 0 and shows nothing; the error comes once, not for each
        // letter.
        if (!std::exchange(m_isFull, true)) LogError(this, "There is no room for more letters");
        return;
    }
    glyph.area = {static_cast<uint16_t>(m_x), static_cast<uint16_t>(m_y), static_cast<uint16_t>(width),
                  static_cast<uint16_t>(height)};
    constexpr float kEm = kPixels;
    glyph.left = left / kEm;
    glyph.bottom = bottom / kEm;
    glyph.width = width / kEm;
    glyph.height = height / kEm;
    const std::vector<uint8_t> field =
        DrawDistanceField(outline, {left, bottom + height}, {width, height}, kSpread);
    for (int row = 0; row < height; ++row)
        std::memcpy(&m_pixels[size_t(m_y + row) * kPictureSize + m_x], &field[size_t(row) * width], width);
    // One range spans all rows touched since the last upload.
    m_newFrom = std::min(m_newFrom, m_y);
    m_newTo = std::max(m_newTo, m_y + height);
    m_x += width + 1;
    m_rowHeight = std::max(m_rowHeight, height);
}

TextureId Fonts::Picture() {
    if (m_texture == 0)
        m_texture = m_device->MakeTexture({.width = kPictureSize,
                                           .height = kPictureSize,
                                           .format = TextureInfo::Format::R8,
                                           .filter = TextureInfo::Filter::Linear});
    // Whole rows are sent, because the pixels of a row lie together in memory. Afterwards the
    // range is empty again, from above to.
    if (m_newFrom < m_newTo) {
        const Rect rows{0, static_cast<float>(m_newFrom), kPictureSize,
                        static_cast<float>(m_newTo - m_newFrom)};
        m_device->Upload(m_texture, 0, rows, &m_pixels[size_t(m_newFrom) * kPictureSize]);
        m_newFrom = kPictureSize;
        m_newTo = 0;
    }
    return m_texture;
}

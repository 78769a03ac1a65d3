#pragma once

#include "engine/base/Math.h"
#include "engine/ui/Styles.h"

#include <cstdint>
#include <vector>

struct PlacedLetter;

// A corner of a square of the interface, as the shader reads it.
struct PaintVertex {
    float x = 0, y = 0, order = 0;    // pixels of the window; the order keeps what is hidden from being
                                      // drawn. In the 3D scene its place there
    float s = 0, t = 0;               // shapes: units from the middle; letters and pictures: in their texture
    uint32_t color = 0;               // 0xAABBGGRR
    uint16_t a = 0, b = 0, c = 0;     // shapes: size x 4, and which one; letters: see Painter::AddLetters
    uint16_t kind = 0;
};

// A flat way of moving, turning and scaling.
struct Affine {
    float xx = 1, xy = 0, yx = 0, yy = 1, x = 0, y = 0;    // the x axis is (xx, xy)

    Vec2 operator*(Vec2 point) const {
        return {xx * point.x + yx * point.y + x, xy * point.x + yy * point.y + y};
    }
    Affine operator*(const Affine& inner) const;
    bool IsUpright() const { return xy == 0 && yx == 0 && xx > 0 && yy > 0; }
    float Scale() const;    // of lengths, on average
};

// Collects what a picture of the interface is made of. What surely covers everything below it is kept apart:
// it is drawn first, front to back, so that nothing is painted twice. All the rest follows back to front.
class Painter {
public:
    enum Kind : uint16_t { kPlain, kShape, kLetter, kPicture, kGreyPicture, kGrained };

    explicit Painter(const Styles& styles) : m_styles(styles) {}

    void Begin(bool mayCover);
    // For what follows: how it stands, what of it is seen (in the same pixels), and how much it shows.
    void SetPlace(const Affine& place, const Rect& clip, float alpha);
    float Scale() const { return m_place.Scale(); }    // pixels in a unit

    void AddShape(Rect area, int shape, const Color& tint);
    void AddPlain(const Rect& area, const Color& top, const Color& bottom);
    struct Region {
        float u0, v0, u1, v1;    // v0 at the top
        int layer;
        bool isGrey = false;
    };
    void AddPicture(const Rect& area, const Region& region, const Color& tint);
    void AddLetters(Vec2 middle, const std::vector<PlacedLetter>& letters, const Color& color, float outline,
                    const Color& outlineColor);
    // A picture of its own: what follows it needs another draw.
    void AddTexture(const Rect& area, const Region& region, const Color& tint, uint32_t texture);

    struct Cut {
        size_t firstVertex;
        uint32_t texture;    // for what follows, until the next cut
    };
    std::vector<PaintVertex> covering, coveringGrained;    // reversed when drawn
    std::vector<PaintVertex> blended;
    std::vector<Cut> cuts;

private:
    struct Mapping {    // from units of the item to s and t
        float s0, sx, t0, ty;
    };
    void AddQuad(std::vector<PaintVertex>& to, Rect area, const Mapping& mapping, PaintVertex like,
                 const Color* bottom = nullptr);
    void AddRim(const Rect& area, int shape, const Color& tint);
    void AddClipped(std::vector<PaintVertex>& to, const PaintVertex (&corners)[4]);

    const Styles& m_styles;
    Affine m_place;
    Rect m_clip, m_ownClip;    // the second one in the item's units, if it stands upright
    float m_alpha = 1;
    float m_order = 0;
    bool m_mayCover = true;
};

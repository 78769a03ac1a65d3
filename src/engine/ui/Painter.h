#pragma once

#include "engine/base/Math.h"
#include "engine/ui/PaintQueue.h"
#include "engine/ui/Styles.h"

#include <cstdint>
#include <vector>

struct PlacedLetter;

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
    explicit Painter(const Styles& styles) : m_styles(styles) {}

    void Begin(Vec2 window);    // of the overlay
    void BeginInScene(Vec2 window, const Mat4& viewProjection);
    void SetWorld(const Mat4& world);    // of a canvas in the 3D scene
    // For what follows: how it stands, what of it is seen (in the same pixels), and how much it shows.
    void SetPlace(const Affine& place, const Rect& clip, float alpha);
    float Scale() const { return m_place.Scale(); }    // pixels in a unit

    void AddShape(Rect area, int shape, const Color& tint);
    struct Region {
        float u0, v0, u1, v1;    // v0 at the top
        int layer;
        bool isGrey = false;
    };
    void AddPicture(const Rect& area, const Region& region, const Color& tint);
    void AddLetters(Vec2 middle, const std::vector<PlacedLetter>& letters, const Color& color, float outline,
                    const Color& outlineColor);
    // From a texture of its own instead of the common one.
    void AddTexture(const Rect& area, const Region& region, const Color& tint, uint32_t texture);

    std::vector<PaintVertex> covering, coveringGrained;    // to be drawn backwards
    PaintQueue queue;                                      // all the rest

private:
    struct Mapping {    // from units of the item to s and t
        float s0, sx, t0, ty;
    };
    void AddQuad(std::vector<PaintVertex>& to, Rect area, const Mapping& mapping, PaintVertex like,
                 const Color* bottom = nullptr);
    std::vector<PaintVertex>& To(PaintKind kind, const Rect& area, uint32_t texture = 0, int effort = 0);
    Rect PixelsOf(const Rect& area) const;    // in the window; without a size where it isn't seen
    void AddRim(const Rect& area, int shape, const Color& tint);
    void AddClipped(std::vector<PaintVertex>& to, const PaintVertex (&corners)[4]);

    const Styles& m_styles;
    Affine m_place;
    Rect m_clip, m_ownClip;    // the second one in the item's units, if it stands upright
    float m_alpha = 1;
    float m_order = 0;
    bool m_mayCover = true;
    bool m_isInScene = false;
    Vec2 m_window{0};
    Mat4 m_view{1}, m_world{1}, m_worldToClip{1};
    std::vector<PaintVertex> m_unseen;    // takes what is drawn outside of everything
};

/*
 * Turns shapes, pictures and letters into quads of PaintVertex and puts them into the batches of
 * the queue, or opaque fills into the covering lists. A frame starts with Begin, or with
 * BeginInScene and SetWorld; SetPlace then sets the transform, clip, alpha and order that the Add
 * methods use until the next SetPlace. These ask To for a list, chosen by the window pixels that
 * PixelsOf finds, and AddQuad cuts a quad to the clip and writes its corners.
 */
#include "engine/ui/Painter.h"

#include "engine/ui/TextLayout.h"

#include <algorithm>
#include <cmath>

namespace {
constexpr float kSmallShadow = 24;
// SetPlace takes one step off m_order, so a frame has room for some 65,000 items before it reaches
// 0.
constexpr float kOrderStep = 1.0f / (1 << 16);

Color Mix(const Color& a, const Color& b, float share) {
    return {a.r + (b.r - a.r) * share, a.g + (b.g - a.g) * share, a.b + (b.b - a.b) * share,
            a.a + (b.a - a.a) * share};
}

Color Times(const Color& a, const Color& b) { return {a.r * b.r, a.g * b.g, a.b * b.b, a.a * b.a}; }

uint16_t Fixed(float value, float scale) {
    return static_cast<uint16_t>(std::clamp(value * scale, 0.0f, 65535.0f));
}
}    // namespace

Affine Affine::operator*(const Affine& inner) const {
    const Vec2 axisX(xx * inner.xx + yx * inner.xy, xy * inner.xx + yy * inner.xy);
    const Vec2 axisY(xx * inner.yx + yx * inner.yy, xy * inner.yx + yy * inner.yy);
    const Vec2 origin = *this * Vec2(inner.x, inner.y);
    return {axisX.x, axisX.y, axisY.x, axisY.y, origin.x, origin.y};
}

float Affine::Scale() const { return std::sqrt(std::abs(xx * yy - xy * yx)); }

void Painter::Begin(Vec2 window) {
    covering.clear();
    coveringGrained.clear();
    queue.Begin(window);
    m_order = 1 - kOrderStep;
    m_window = window;
    m_isInScene = false;
    m_mayCover = true;
}

void Painter::BeginInScene(Vec2 window, const Mat4& viewProjection) {
    Begin(window);
    m_view = viewProjection;
    m_isInScene = true;
    m_mayCover = false;
}

void Painter::SetWorld(const Mat4& world) {
    m_world = world;
    // Uses m_view, so BeginInScene must have run for this frame.
    m_worldToClip = m_view * world;
}

Rect Painter::PixelsOf(const Rect& area) const {
    // A turned area is not an upright box, so the box around its four corners is taken. Cut to the
    // clip it may get a width or height below 0, which To takes as unseen.
    Vec2 low(m_place * Vec2(area.x, area.y)), high = low;
    for (const Vec2 corner : {Vec2(area.x + area.width, area.y), Vec2(area.x, area.y + area.height),
                              Vec2(area.x + area.width, area.y + area.height)}) {
        low = glm::min(low, m_place * corner);
        high = glm::max(high, m_place * corner);
    }
    low = glm::max(low, Vec2(m_clip.x, m_clip.y));
    high = glm::min(high, Vec2(m_clip.x + m_clip.width, m_clip.y + m_clip.height));
    if (!m_isInScene || low.x >= high.x || low.y >= high.y)
        return {low.x, low.y, high.x - low.x, high.y - low.y};

    Vec2 first = m_window, last(0);
    for (const Vec2 corner : {low, Vec2(low.x, high.y), high, Vec2(high.x, low.y)}) {
        const Vec4 clip = m_worldToClip * Vec4(corner, 0, 1);
        // Dividing by w would give no sensible pixel here, so the whole window counts as covered;
        // that costs batching but keeps the order right.
        if (clip.w <= 0) return {0, 0, m_window.x, m_window.y};    // partly behind the camera
        const Vec2 pixel = (Vec2(clip) / clip.w * 0.5f + 0.5f) * m_window;
        first = glm::min(first, pixel);
        last = glm::max(last, pixel);
    }
    return {first.x, first.y, last.x - first.x, last.y - first.y};
}

// Where to add something that lies within this area of the item, shadows and rims included.
std::vector<PaintVertex>& Painter::To(PaintKind kind, const Rect& area, uint32_t texture, int effort) {
    const Rect pixels = PixelsOf(area);
    if (pixels.width <= 0 || pixels.height <= 0) {
        // A list outside the queue, so what lands in it isn't drawn. Callers can compare its
        // address to save themselves the work.
        m_unseen.clear();
        return m_unseen;
    }
    return queue.For(kind, texture, pixels, effort);
}

void Painter::SetPlace(const Affine& place, const Rect& clip, float alpha) {
    m_place = place;
    m_clip = clip;
    m_alpha = alpha;
    m_order -= kOrderStep;
    // The clip in units of the item: a clip at 100, a place at 40 and a scale of 2 give 30. A
    // turned item has no such box and is cut by AddClipped.
    if (place.IsUpright())
        m_ownClip = {(clip.x - place.x) / place.xx, (clip.y - place.y) / place.yy, clip.width / place.xx,
                     clip.height / place.yy};
}

void Painter::AddQuad(std::vector<PaintVertex>& to, Rect area, const Mapping& mapping, PaintVertex like,
                      const Color* bottom) {
    const bool isUpright = m_place.IsUpright();
    // Kept from before the cut, so that a gradient doesn't move with the clip. If the lower 40 of
    // 100 are hidden, the new bottom corners get 0.4 of the way to the top colour.
    const float bottomEdge = area.y, height = area.height;
    if (isUpright) {
        const float right = std::min(area.x + area.width, m_ownClip.x + m_ownClip.width);
        const float top = std::min(area.y + area.height, m_ownClip.y + m_ownClip.height);
        area.x = std::max(area.x, m_ownClip.x);
        area.y = std::max(area.y, m_ownClip.y);
        area.width = right - area.x;
        area.height = top - area.y;
    }
    if (area.width <= 0 || area.height <= 0) return;
    like.order = m_order;
    PaintVertex corners[4];    // lower left, lower right, upper left, upper right
    for (int i = 0; i < 4; ++i) {
        const Vec2 point(area.x + (i & 1 ? area.width : 0), area.y + (i & 2 ? area.height : 0));
        const Vec2 pixel = m_place * point;
        PaintVertex& corner = corners[i] = like;
        corner.x = pixel.x;
        corner.y = pixel.y;
        // Taken from the point itself, so a cut quad shows the matching part of its texture.
        corner.s = mapping.s0 + point.x * mapping.sx;
        corner.t = mapping.t0 + point.y * mapping.ty;
    }
    if (m_isInScene)
        for (PaintVertex& corner : corners) {
            const Vec3 place(m_world * Vec4(corner.x, corner.y, 0, 1));
            corner.x = place.x;
            corner.y = place.y;
            corner.order = place.z;
        }
    if (bottom) {
        const auto unpack = [](uint32_t packed) {
            return Color{(packed & 255) / 255.0f, (packed >> 8 & 255) / 255.0f, (packed >> 16 & 255) / 255.0f,
                         (packed >> 24) / 255.0f};
        };
        const Color top = unpack(like.color);
        corners[0].color = corners[1].color = Pack(Mix(*bottom, top, (area.y - bottomEdge) / height));
        corners[2].color = corners[3].color =
            Pack(Mix(*bottom, top, (area.y + area.height - bottomEdge) / height));
    }
    if (isUpright)
        to.insert(to.end(), corners, corners + 4);
    else
        AddClipped(to, corners);
}

// Something turned at the edge of what is seen: its corners are cut off one by one.
void Painter::AddClipped(std::vector<PaintVertex>& to, const PaintVertex (&corners)[4]) {
    // Round the edge, not in the order of AddQuad, since cut needs neighbours.
    std::vector<PaintVertex> polygon = {corners[0], corners[1], corners[3], corners[2]};
    const auto cut = [&polygon](auto distance) {
        std::vector<PaintVertex> left;
        for (size_t i = 0; i < polygon.size(); ++i) {
            const PaintVertex& a = polygon[i];
            const PaintVertex& b = polygon[(i + 1) % polygon.size()];
            const float inA = distance(a), inB = distance(b);
            if (inA >= 0) left.push_back(a);
            if ((inA >= 0) == (inB >= 0)) continue;
            // One distance is at least 0 and the other below, so the divisor isn't 0. With 6 and
            // -2 the share is 0.75. The new corner keeps the colour of a, which suffices as AddRim
            // passes a second colour for upright places alone.
            const float share = inA / (inA - inB);
            PaintVertex& between = left.emplace_back(a);
            between.x += (b.x - a.x) * share;
            between.y += (b.y - a.y) * share;
            between.s += (b.s - a.s) * share;
            between.t += (b.t - a.t) * share;
        }
        polygon = std::move(left);
    };
    const Rect clip = m_clip;
    cut([&](const PaintVertex& v) { return v.x - clip.x; });
    cut([&](const PaintVertex& v) { return clip.x + clip.width - v.x; });
    cut([&](const PaintVertex& v) { return v.y - clip.y; });
    cut([&](const PaintVertex& v) { return clip.y + clip.height - v.y; });
    // A fan around the first corner, two triangles to a quad, in the corner order of AddQuad. Five
    // corners give a quad and a triangle, whose last corner is doubled; fewer than three give
    // nothing.
    for (size_t i = 1; i + 1 < polygon.size(); i += 2) {
        const PaintVertex& last = polygon[std::min(i + 2, polygon.size() - 1)];
        to.insert(to.end(), {polygon[0], polygon[i], last, polygon[i + 1]});
    }
}

void Painter::AddShape(Rect area, int number, const Color& tint) {
    if (number < 0 || area.width <= 0 || area.height <= 0) return;
    const ShapeStyle& style = m_styles.Shapes()[number];
    if (style.isOpen) {
        // An open shape shows no lower border: it is drawn longer by that much, and for an upright
        // place the raised clip hides the addition. With a border of 2 and a lip of 3, a shape at
        // 100 starts at 93 and shows from 100 up. The clip is put back, as later calls for this
        // item use it.
        const Rect clip = m_ownClip;
        const float bottom = std::max(clip.y, area.y);
        m_ownClip.height = std::max(0.0f, clip.y + clip.height - bottom);
        m_ownClip.y = bottom;
        const float hidden = style.border.width + style.lip.width + 2;
        AddRim({area.x, area.y - hidden, area.width, area.height + hidden}, number, tint);
        m_ownClip = clip;
        return;
    }
    AddRim(area, number, tint);
}

void Painter::AddRim(const Rect& area, int number, const Color& tint) {
    const ShapeStyle& style = m_styles.Shapes()[number];
    const Vec2 middle(area.x + area.width / 2, area.y + area.height / 2);

    PaintVertex like;
    like.color = Pack(tint, m_alpha);
    like.a = Fixed(area.width, 4);
    like.b = Fixed(area.height, 4);
    like.c = static_cast<uint16_t>(number);
    const Mapping fromMiddle{-middle.x, 1, -middle.y, 1};

    // Its shadow may reach beyond it.
    const ShadowStyle& shadow = style.shadow;
    // A blur of 10 and a spread of 2 with y = 4 reach 8 above and 16 below: a positive y moves the
    // shadow down.
    const float reach = shadow.color.a > 0 ? shadow.blur + shadow.spread : 0;
    const float outLeft = std::max(reach, 0.0f), outTop = std::max(reach - shadow.y, 0.0f),
                outBottom = std::max(reach + shadow.y, 0.0f);
    const Rect all{area.x - outLeft, area.y - outBottom, area.width + 2 * outLeft,
                   area.height + outTop + outBottom};
    // The small shadow of a neighbour may as well fall below a text as on it: so they need not wait for each
    // other.
    if (style.isHex) return AddQuad(To(PaintKind::Hexagons, all), all, fromMiddle, like);
    const bool isPlain =
        shadow.color.a + style.innerShadow.color.a + style.lip.color.a + style.highlight.color.a == 0;
    std::vector<PaintVertex>& rims = To(PaintKind::Shapes, reach <= kSmallShadow ? area : all, 0,
                                        style.grain ? 2
                                        : isPlain   ? 0
                                                    : 1);
    if (&rims == &m_unseen) return;
    // Turned shapes are drawn whole with the full shader; what follows divides by m_place.xx and
    // counts on straight edges.
    if (!m_place.IsUpright()) return AddQuad(rims, all, fromMiddle, like);

    // Only the rim needs the full shader. Within it there is nothing but the fill, and mostly that covers.
    float radius = 0;
    for (const float corner : style.radius) radius = std::max(radius, corner < 0 ? area.height / 2 : corner);
    const float innerRadius = std::max(radius - style.border.width, 0.0f);
    // How far within the border a box must keep for its corners to lie so deep below a rounded one.
    const auto away = [innerRadius](float depth) {
        // On the diagonal a rounded corner lies 1 - 1/sqrt(2), about 0.29, of its radius within
        // the square one; 0.3 is a little more. A radius of 10 and a depth of 1 give 1 + 2.7 =
        // 3.7.
        return depth + std::max(innerRadius - depth, 0.0f) * 0.3f;
    };
    const float pixel = 1 / m_place.xx;
    const ShadowStyle& inner = style.innerShadow;
    const float shade = inner.color.a > 0 ? inner.blur : 0;
    const float rim = radius > 0 || style.border.width > 0 ? away(pixel) : 0;
    const auto band = [&](const BandStyle& light) { return light.color.a > 0 ? light.width + pixel : 0; };
    const float side = style.border.width + std::max(rim, shade > 0 ? away(shade) : 0);
    // The inner shadow moves down with inner.y, so it needs more room at the top and less at the
    // bottom.
    const float top =
        style.border.width + std::max(rim + band(style.highlight), shade > 0 ? away(shade) + inner.y : 0);
    const float bottom = style.border.width + std::max(rim + band(style.lip),
                                                       shade > 0 ? away(std::max(shade - inner.y, 0.0f)) : 0);
    const Rect inside{area.x + side, area.y + bottom, area.width - 2 * side, area.height - top - bottom};
    // Also catches an inside below 0, from thick borders or a small area: one quad then draws
    // everything.
    if (inside.width <= 4 || inside.height <= 4) return AddQuad(rims, all, fromMiddle, like);

    const float insideTop = inside.y + inside.height, insideRight = inside.x + inside.width;
    const float allTop = all.y + all.height, allRight = all.x + all.width;
    // Top and bottom take the full width, left and right fill in between. The pieces must not
    // overlap, or half-transparent parts would be drawn twice.
    AddQuad(rims, {all.x, insideTop, all.width, allTop - insideTop}, fromMiddle, like);
    AddQuad(rims, {all.x, all.y, all.width, inside.y - all.y}, fromMiddle, like);
    AddQuad(rims, {all.x, inside.y, inside.x - all.x, inside.height}, fromMiddle, like);
    AddQuad(rims, {insideRight, inside.y, allRight - insideRight, inside.height}, fromMiddle, like);

    // The fill runs from border to border.
    const float fillFrom = area.y + style.border.width, fillHeight = area.height - 2 * style.border.width;
    // The inside begins further in than the fill, so its edges get colours from within the
    // gradient: with no border, a height of 100 and an inside from 10 to 90 they are 0.1 and 0.9
    // of the way up.
    const auto fillAt = [&](float y) {
        return Times(Mix(style.bottom, style.top, (y - fillFrom) / std::max(fillHeight, 1.0f)), tint);
    };
    Color upper = fillAt(insideTop), lower = fillAt(inside.y);
    const bool covers = m_mayCover && m_alpha >= 1 && upper.a >= 1 && lower.a >= 1;
    // Upper gets m_alpha through Pack below, but AddQuad packs lower without it.
    lower.a *= m_alpha;
    PaintVertex fill;
    fill.color = Pack(upper, m_alpha);
    fill.a = static_cast<uint16_t>(style.grain);
    if (upper.a <= 0 && lower.a <= 0) return;
    // Opaque fills skip the queue, as their order tells what they hide; the others have to keep
    // their turn in it.
    std::vector<PaintVertex>& fills = !covers
                                          ? To(style.grain ? PaintKind::GrainedFill : PaintKind::Fill, inside)
                                      : style.grain ? coveringGrained
                                                    : covering;
    AddQuad(fills, inside, {0, 0, 0, 0}, fill, upper == lower ? nullptr : &lower);
}

void Painter::AddPicture(const Rect& area, const Region& region, const Color& tint) {
    AddTexture(area, region, tint, 0);
}

void Painter::AddTexture(const Rect& area, const Region& region, const Color& tint, uint32_t texture) {
    PaintVertex like;
    like.color = Pack(tint, m_alpha);
    like.a = static_cast<uint16_t>(region.layer);
    like.b = region.isGrey;
    // v grows downwards and y upwards, so t is v1 at the bottom of the area and v0 at its top. For
    // an area without width or height the quotients are useless, but AddQuad drops it.
    const float perX = (region.u1 - region.u0) / area.width, perY = (region.v0 - region.v1) / area.height;
    AddQuad(To(PaintKind::Pictures, area, texture), area,
            {region.u0 - area.x * perX, perX, region.v1 - area.y * perY, perY}, like);
}

void Painter::AddLetters(Vec2 middle, const std::vector<PlacedLetter>& letters, const Color& color,
                         float outline, const Color& outlineColor) {
    if (letters.empty()) return;
    Vec2 low(letters[0].x, letters[0].y), high = low;
    for (const PlacedLetter& letter : letters) {
        const Glyph& glyph = *letter.glyph;
        const Vec2 corner(letter.x + glyph.left * letter.size, letter.y + glyph.bottom * letter.size);
        low = glm::min(low, corner);
        high = glm::max(high, corner + Vec2(glyph.width, glyph.height) * letter.size);
    }
    // One list for the whole text, since rims and letters must keep their order within a batch.
    std::vector<PaintVertex>& to =
        To(PaintKind::Letters, {middle.x + low.x, middle.y + low.y, high.x - low.x, high.y - low.y});
    if (&to == &m_unseen) return;

    const float scale = m_place.Scale();
    const uint32_t fill = Pack(color, m_alpha), rim = Pack(outlineColor, m_alpha);
    constexpr float kPicture = Fonts::kPictureSize;
    // The outlines first: no letter lies under its neighbour's rim.
    for (const bool isRim : {true, false}) {
        if (isRim && outline <= 0) continue;
        for (const PlacedLetter& letter : letters) {
            const Glyph& glyph = *letter.glyph;
            // A pixel of the letter's picture in units.
            const float perPixel = letter.size / Fonts::kPixels;
            const float grown = (isRim ? outline / perPixel : 0) + (letter.isBold ? 0.8f : 0);
            PaintVertex like;
            like.color = isRim ? rim : fill;
            if (!isRim && letter.hasOwnColor)
                like.color = m_alpha >= 1 ? letter.color
                                          : (letter.color & 0xFFFFFF) |
                                                static_cast<uint32_t>((letter.color >> 24) * m_alpha) << 24;
            // How many pixels of the window are one pixel of the letter's picture, and how far its edge
            // moves. In the 3D scene only the shader knows.
            like.a = m_mayCover ? Fixed(perPixel * scale, 256) : 0;
            like.b = Fixed(grown, 256);

            // Of the surroundings that the picture holds only as much as there is something to see.
            const float needed = std::ceil(grown + 0.5f + (m_mayCover ? 0.5f / (perPixel * scale) : 1));
            const float spare = std::max(0.0f, Fonts::kSpread - needed);
            const Rect area{middle.x + letter.x + glyph.left * letter.size + spare * perPixel,
                            middle.y + letter.y + glyph.bottom * letter.size + spare * perPixel,
                            glyph.width * letter.size - 2 * spare * perPixel,
                            glyph.height * letter.size - 2 * spare * perPixel};
            // The spare is taken off the picture as off the area, so the letter keeps its place
            // and size. Rows of the picture run downwards, so t starts at the lower edge and falls
            // as y rises.
            const float perX = 1 / (kPicture * perPixel), left = (glyph.area[0] + spare) / kPicture,
                        bottom = (glyph.area[1] + glyph.area[3] - spare) / kPicture;
            AddQuad(to, area, {left - area.x * perX, perX, bottom + area.y * perX, -perX}, like);
        }
    }
}

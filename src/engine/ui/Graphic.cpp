/*
 * Works out which part of a picture goes where and hands it to the painter, along with the shapes
 * of the styles. An Image first fits the picture to its rectangle, then cuts by part; GridImage
 * repeats that for each cell. HitArea draws nothing and only tells whether a point is inside.
 */
#include "engine/ui/Graphic.h"

#include "engine/base/Log.h"
#include "engine/ui/Painter.h"

#include <algorithm>
#include <cmath>

FIELDS(Graphic, Component, optional(color), optional(takesHits))
FIELDS(Shape, Graphic)
FIELDS(Image, Graphic, optional(fit), optional(isGrey), optional(part))
FIELDS(GridImage, Image, optional(columns), optional(rows))
FIELDS(HitArea, Component, optional(form), optional(grow))

void Shape::SetStyle(std::string_view name) {
    m_style = m_styles->FindShape(name);
    if (m_style < 0) LogError(this, "There is no shape {}", name);
}

void Shape::Draw(Painter& painter, const Rect& area) {
    // The lower edge stays: a height of 100 with a shift of 6 draws 94.
    painter.AddShape({area.x, area.y, area.width, area.height - shift}, m_style, color);
}

void Image::SetPicture(std::string_view name) { m_picture = name.empty() ? nullptr : m_pictures->Find(name); }

void Image::Draw(Painter& painter, const Rect& whole) {
    // Without a picture or with no alpha nothing was asked for, so that doesn't count as blank.
    m_isBlank = false;
    if (!m_picture || color.a <= 0) return;
    NamedPicture::Region region = m_pictures->Region(*m_picture, whole.width * painter.Scale());
    Rect area = whole;
    Vec4 shown = part;
    if (fit != Fit::Stretch && m_picture->width > 0) {
        const float across = whole.width / m_picture->width, down = whole.height / m_picture->height;
        // A picture of 200 x 100 in a square of 100 gets scale 0.5: it is 100 x 50 and moves up 25
        // to the middle.
        if (fit == Fit::Inside) {
            const float scale = std::min(across, down);
            area.width = m_picture->width * scale;
            area.height = m_picture->height * scale;
            area.x += (whole.width - area.width) / 2;
            area.y += (whole.height - area.height) / 2;
        } else {
            // The same picture covering that square has across 0.5 and down 1, so a quarter is cut
            // off on the left and on the right. This replaces part, which Cover doesn't use.
            const Vec2 cut =
                Vec2(1 - std::min(1.0f, across / down), 1 - std::min(1.0f, down / across)) * 0.5f;
            shown = {cut.x, cut.y, 1 - cut.x, 1 - cut.y};
        }
    }
    if (m_picture->own) region = {0, 0, 0, 1, 1};
    m_isBlank = region.layer < 0;
    if (m_isBlank) return;
    if (shown != Vec4(0, 0, 1, 1)) {
        const float width = region.u1 - region.u0, height = region.v1 - region.v0;
        // The far edge comes first, because it needs the near one unchanged.
        region.u1 = region.u0 + width * shown.z;
        region.u0 += width * shown.x;
        region.v1 = region.v0 + height * shown.w;
        region.v0 += height * shown.y;
    }
    // The area shrinks with the cut, so nothing stretches. Parts count from the top but y goes up:
    // the top quarter, 0 to 0.25, starts at 0.75 of the height.
    if (fit != Fit::Cover && part != Vec4(0, 0, 1, 1))
        area = {area.x + area.width * part.x, area.y + area.height * (1 - part.w),
                area.width * (part.z - part.x), area.height * (part.w - part.y)};
    const Painter::Region source{region.u0, region.v0, region.u1, region.v1, region.layer, isGrey};
    if (m_picture->own)
        painter.AddTexture(area, source, color, m_picture->own);
    else
        painter.AddPicture(area, source, color);
}

void GridImage::Draw(Painter& painter, const Rect& area) {
    // Image::Draw reads part, so each cell borrows it and the old value comes back at the end.
    const Vec4 whole = part;
    const float width = 1.0f / static_cast<float>(std::max(columns, 1)),
                height = 1.0f / static_cast<float>(std::max(rows, 1));
    for (int row = 0; row < std::max(rows, 1); ++row)
        for (int column = 0; column < std::max(columns, 1); ++column) {
            const float x = static_cast<float>(column) * width, y = static_cast<float>(row) * height;
            part = {x, y, x + width, y + height};
            Image::Draw(painter, area);
        }
    part = whole;
}

bool HitArea::Contains(Vec2 local, const Rect& area) const {
    const Rect grown{area.x - grow.x, area.y - grow.y, area.width + 2 * grow.x, area.height + 2 * grow.y};
    if (!grown.Contains(local)) return false;
    if (form == Form::Rect) return true;
    // Both are shares of half the size. At middle height the hexagon reaches the full width; at
    // the top y is 1 and x may be 0.5, which makes the flat side.
    const float x = std::abs(local.x - grown.x - grown.width / 2) / (grown.width / 2);
    const float y = std::abs(local.y - grown.y - grown.height / 2) / (grown.height / 2);
    return x + y / 2 <= 1;
}

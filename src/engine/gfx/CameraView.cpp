/*
 * Turns plain camera values into matrices, pixels and rays. Projection builds the full picture
 * first and then, if cropped, magnifies the viewport's part of it; ViewProjection joins it to
 * ToView. RayThrough and ToScreen go opposite ways through that same matrix, so they agree with
 * what is drawn. An own projection is used as it is, without cropping.
 */
#include "engine/gfx/CameraView.h"

#include <glm/ext/matrix_clip_space.hpp>
#include <glm/ext/matrix_transform.hpp>
#include <glm/gtc/quaternion.hpp>
#include <glm/matrix.hpp>
#include <glm/trigonometric.hpp>

#include <algorithm>
#include <cmath>
#include <utility>

void CameraView::CropTo(Rect part) {
    ownProjection = std::nullopt;
    viewport = part;
    const auto isNear = [](float a, float b) { return std::abs(a - b) < 0.01f; };
    isCropped = !isNear(part.x, 0) || !isNear(part.y, 0) || !isNear(part.width, 1) || !isNear(part.height, 1);
    if (!isCropped) return;

    // What lies beyond the left edge comes off the width: x = -0.25 with width 1 becomes x = 0
    // with width 0.75.
    if (part.x < 0) part.width += std::exchange(part.x, 0.0f);
    if (part.y < 0) part.height += std::exchange(part.y, 0.0f);
    // The lower limit keeps a part wholly outside from getting a zero or negative width, by which
    // Projection divides.
    part.width = std::max(std::min(part.width, 1 - part.x), 1e-4f);
    part.height = std::max(std::min(part.height, 1 - part.y), 1e-4f);
    viewport = part;
}

Mat4 CameraView::ToView() const {
    // For a unit quaternion the conjugate is the inverse, so this undoes the camera's place: first
    // the shift, then the turn.
    return glm::mat4_cast(glm::conjugate(rotation)) * glm::translate(Mat4(1), -position);
}

Mat4 CameraView::Projection() const {
    if (ownProjection) return *ownProjection;
    const float halfHeight = flatHeight / 2, halfWidth = halfHeight * aspect;
    float angle = glm::radians(fieldOfView);
    // Widens the vertical angle so that the horizontal one stays that of a 9:16 picture: 60
    // degrees at aspect 0.45 become about 71.6.
    if (IsTall()) angle = std::atan(std::tan(angle / 2) * kUsualAspect / aspect) * 2;
    const Mat4 whole = flatHeight > 0
                           ? glm::orthoLH_NO(-halfWidth, halfWidth, -halfHeight, halfHeight, near, far)
                           : glm::perspectiveLH_NO(angle, aspect, near, far);
    if (!isCropped) return whole;

    // What the part holds of the whole picture is stretched over the part.
    Mat4 crop(1);
    crop[0][0] = 1 / viewport.width;
    crop[1][1] = 1 / viewport.height;
    // For the right half, x = 0.5 and width 0.5 give scale 2 and shift -1, which takes 0..1 to
    // -1..1.
    crop[3][0] = (1 - 2 * viewport.x) / viewport.width - 1;
    crop[3][1] = (1 - 2 * viewport.y) / viewport.height - 1;
    return crop * whole;
}

Rect CameraView::Pixels() const {
    // Edges are rounded, not sizes, so that neighbouring parts meet without a gap: halves of 101
    // pixels are 0..51 and 51..101.
    const float left = std::round(viewport.x * screen.x), bottom = std::round(viewport.y * screen.y);
    const float right = std::round((viewport.x + viewport.width) * screen.x);
    const float top = std::round((viewport.y + viewport.height) * screen.y);
    return {left, bottom, right - left, top - bottom};
}

Ray CameraView::RayThrough(Vec2 pixel) const {
    const Vec2 place((pixel.x / screen.x - viewport.x) / viewport.width * 2 - 1,
                     (pixel.y / screen.y - viewport.y) / viewport.height * 2 - 1);
    const Mat4 back = glm::inverse(ViewProjection());
    const auto unproject = [&](float depth) {
        const Vec4 point = back * Vec4(place, depth, 1);
        return Vec3(point) / point.w;
    };
    // Starts on the near plane, not at the camera's position.
    const Vec3 from = unproject(-1);
    return {from, glm::normalize(unproject(1) - from)};
}

Vec3 CameraView::ToScreen(const Vec3& point) const {
    const Vec4 clip = ViewProjection() * Vec4(point, 1);
    const float w = clip.w == 0 ? 1e-6f : clip.w;
    const Vec2 place = Vec2(clip) / w * 0.5f + 0.5f;
    return {(viewport.x + place.x * viewport.width) * screen.x,
            (viewport.y + place.y * viewport.height) * screen.y, glm::dot(point - position, Forward())};
}

float CameraView::PixelsOf(float length, const Vec3& at) const {
    // Without perspective, flatHeight 10 gives 0.2; a length of 1 in 1000 pixels is then 0.2 x 0.5
    // x 1000 = 100.
    const float share =
        Projection()[1][1] / (flatHeight > 0 ? 1 : std::max(glm::dot(at - position, Forward()), near));
    return length * share * 0.5f * Pixels().height;
}

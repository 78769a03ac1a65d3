/*
 * Names the camera settings that data may give, each of them optional, and puts the corners of the
 * crop in order.
 */
#include "scene/pipeline/CameraSettings.h"

#include <algorithm>
#include <utility>

FIELDS(CameraSettings, NoBase, optional(hideAfterRender), optional(blur), optional(MSAA),
       optional(renderScale), optional(m_globalTextureId), optional(scissorViewportRect),
       optional(viewportRectMin), optional(viewportRectMax), optional(shadowFiltering), optional(fogMode),
       optional(skipGrade), optional(postExposure), optional(colorFilter), optional(blackPoint),
       optional(kGamma), optional(gamma), optional(gain), optional(offset), optional(kOffset),
       optional(overridePostFX), optional(postFXSettings))

void CameraSettings::Validate() {
    for (int axis = 0; axis < 2; ++axis) {
        // Swapped before limiting, so that each limit meets the right corner: 1.2 to 0.3 becomes
        // 0.3 to 1.2, then 0.3 to 1.
        if (viewportRectMax[axis] < viewportRectMin[axis])
            std::swap(viewportRectMin[axis], viewportRectMax[axis]);
        viewportRectMax[axis] = std::min(viewportRectMax[axis], 1.0f);
        viewportRectMin[axis] = std::max(viewportRectMin[axis], 0.0f);
    }
}

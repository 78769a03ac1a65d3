/*
 * Lets a way grow dash by dash: a tween runs a share from 0 to 1, and Show turns each share into
 * the size of every dash.
 */
#include "scene/worldMap/WorldMapPath.h"

#include <algorithm>

FIELDS(WorldMapPath, Component, required(m_dashes))

void WorldMapPath::StartPathAnimation() {
    constexpr float kSeconds = 2;
    // Hides the dashes at once, without waiting for the tween's first step.
    Show(0);
    // Linear, so that each dash takes equally long: with 4 dashes, half a second each.
    m_tweens->To(this, 0, 1, kSeconds, [this](float share) { Show(share); }).SetEase(Ease::Linear);
}

void WorldMapPath::Show(float share) {
    const float laid = share * static_cast<float>(m_dashes.size());
    for (size_t i = 0; i < m_dashes.size(); ++i) {
        // With 4 dashes and a share of 0.6, laid is 2.4: dashes 0 and 1 are whole, dash 2 has size
        // 0.4 and dash 3 is switched off.
        const float size = std::clamp(laid - static_cast<float>(i), 0.0f, 1.0f);
        m_dashes[i]->SetActive(size > 0);
        m_dashes[i]->SetLocalScale(Vec3(size));
    }
}

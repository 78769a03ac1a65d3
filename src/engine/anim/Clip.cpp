/*
 * Holds sampled poses of a clip and mixes the two neighbouring ones for a given time. The
 * constructor sorts the tracks into flat arrays for rotation, position and scale, leaving out what
 * a track doesn't change, and Pose reads them in the same node order. Events are kept sorted by
 * time.
 */
#include "engine/anim/Clip.h"

#include <glm/common.hpp>
#include <glm/geometric.hpp>

#include <algorithm>
#include <cmath>

Clip::Clip(std::string name, float length, std::vector<Track> tracks)
    : m_name(std::move(name)), m_length(std::max(length, 1e-3f)) {
    // The first track sets the count; the others need at least as many pictures.
    if (!tracks.empty()) m_pictures = static_cast<int>(tracks.front().pictures.size());
    for (const Track& track : tracks) {
        if (track.turns) m_turning.push_back(track.node);
        if (track.moves) m_moving.push_back(track.node);
        if (track.scales) m_scaling.push_back(track.node);
    }
    // Pictures run in the outer loop, so that all values of one picture lie together and Pose can
    // jump to them by a multiple of the row.
    for (int picture = 0; picture < m_pictures; ++picture)
        for (const Track& track : tracks) {
            const NodePose& pose = track.pictures[picture];
            if (track.turns) m_turns.push_back(pose.rotation);
            if (track.moves) m_moves.push_back(pose.position);
            if (track.scales) m_scales.push_back(pose.scale);
        }
    // Neighbours on the same side, so that blending takes the short way without asking.
    const size_t row = m_turning.size();
    // Going forward, each compares with a neighbour whose sign is already settled.
    for (size_t i = row; i < m_turns.size(); ++i)
        if (glm::dot(m_turns[i - row], m_turns[i]) < 0) m_turns[i] = -m_turns[i];
}

void Clip::Pose(float time, std::span<NodePose> nodes) const {
    if (m_pictures == 0) return;
    const float place = std::clamp(time / m_length, 0.0f, 1.0f) * static_cast<float>(m_pictures - 1);
    // With 5 pictures and length 2, time 0.75 gives place 1.5: halfway from picture 1 to 2. At the
    // end it is 3 to 4 with share 1.
    const int from = std::min(static_cast<int>(place), std::max(m_pictures - 2, 0));
    const int to = std::min(from + 1, m_pictures - 1);
    const float share = place - static_cast<float>(from);

    const Quat* a = m_turns.data() + from * m_turning.size();
    const Quat* b = m_turns.data() + to * m_turning.size();
    for (const int node : m_turning) {
        const Quat turn = *a * (1 - share) + *b * share;
        nodes[node].rotation = turn * (1 / std::sqrt(glm::dot(turn, turn)));
        ++a, ++b;
    }
    for (size_t i = 0; i < m_moving.size(); ++i)
        nodes[m_moving[i]].position =
            glm::mix(m_moves[from * m_moving.size() + i], m_moves[to * m_moving.size() + i], share);
    for (size_t i = 0; i < m_scaling.size(); ++i)
        nodes[m_scaling[i]].scale =
            glm::mix(m_scales[from * m_scaling.size() + i], m_scales[to * m_scaling.size() + i], share);
}

void Clip::AddEvent(float time, std::string function) {
    // Events at the same time stay in the order in which they were added.
    const auto later =
        std::upper_bound(m_events.begin(), m_events.end(), time,
                         [](float wanted, const ClipEvent& event) { return wanted < event.time; });
    m_events.insert(later, {time, std::move(function)});
}

#pragma once

#include "engine/base/Math.h"

#include <span>
#include <string>
#include <vector>

// Where a node of a model stands, seen from its parent.
struct NodePose {
    Quat rotation{1, 0, 0, 0};
    Vec3 position{0};
    Vec3 scale{1};
};

// A function to be called when the playhead passes a time of the clip.
struct ClipEvent {
    float time = 0;    // seconds
    std::string function;
};

// A movement of a model's nodes: pictures at even distances in time, linear in between. All who play a clip
// share it, with its events.
class Clip {
public:
    struct Track {
        int node = 0;
        std::vector<NodePose> pictures{};    // one each
        bool turns = false, moves = false, scales = false;
    };

    // Tracks have the same number of pictures; the last one stands at the end of the clip.
    Clip(std::string name, float length, std::vector<Track> tracks);

    const std::string& Name() const { return m_name; }
    float Length() const { return m_length; }

    // Overwrites what the clip moves, and leaves the rest.
    void Pose(float time, std::span<NodePose> nodes) const;

    const std::vector<ClipEvent>& Events() const { return m_events; }    // by time
    void AddEvent(float time, std::string function);

private:
    std::string m_name;
    float m_length;
    int m_pictures = 0;
    std::vector<int> m_turning, m_moving, m_scaling;    // nodes
    std::vector<Quat> m_turns;                          // picture by picture, in the order of m_turning
    std::vector<Vec3> m_moves, m_scales;
    std::vector<ClipEvent> m_events;
};

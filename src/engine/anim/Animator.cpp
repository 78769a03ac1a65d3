/*
 * Plays the clips of a figure as states and fades from one to the next when a transition's
 * conditions hold. Each Advance takes at most one transition, moves the playheads, notes the
 * events they pass and marks the pose as due; RaiseEvents then hands the events to the listeners
 * in a separate step. PoseNow works out the pose from the playheads, so it may run at any time
 * without moving them. Parameters are plain numbers in one map, shared by triggers, flags and
 * speeds.
 */
#include "engine/anim/Animator.h"

#include "engine/anim/Animations.h"
#include "engine/base/Log.h"

#include <glm/common.hpp>
#include <glm/geometric.hpp>

#include <algorithm>
#include <cmath>

FIELDS(AnimatorState, NoBase, required(name), optional(clip), optional(loops), optional(speed),
       optional(speedParameter), optional(fastest))
FIELDS(AnimatorTransition, NoBase, optional(from), required(to), optional(trigger), optional(ifTrue),
       optional(ifFalse), optional(atEnd), optional(seconds), optional(keepsPhase))
FIELDS(Animator, Component, optional(states), optional(transitions))

namespace {
void Blend(std::vector<NodePose>& from, std::span<const NodePose> to, std::span<NodePose> result,
           float share) {
    for (size_t i = 0; i < result.size(); ++i) {
        const Quat& a = from[i].rotation;
        // A quaternion and its negative are the same rotation; the sign is chosen so that the
        // blend takes the short way round.
        const Quat b = glm::dot(a, to[i].rotation) < 0 ? -to[i].rotation : to[i].rotation;
        result[i].rotation = glm::normalize(a * (1 - share) + b * share);
        result[i].position = glm::mix(from[i].position, to[i].position, share);
        result[i].scale = glm::mix(from[i].scale, to[i].scale, share);
    }
}
}    // namespace

void Animator::OnCreate() {
    m_figure = GetObject().Get<Figure>();
    if (!m_figure || !m_figure->GetModel())
        return LogError(this, "{} has no figure to move", GetObject().Name());
    m_figure->poser = this;
    if (states.empty())    // one for each clip
        for (const std::shared_ptr<Clip>& clip : Clips()) states.push_back({.name = clip->Name()});
    for (const AnimatorState& state : states) {
        const std::string& clip = state.clip.empty() ? state.name : state.clip;
        if (!m_figure->FindClip(clip)) LogError(this, "models/{} has no clip {}", m_figure->model, clip);
    }
}

void Animator::OnSwitchOn() {
    m_animations->Enter(*this);
    // Only the first time: an animator that is switched off and on again goes on where it was.
    if (m_now.state < 0) Begin(0, 0);
}

void Animator::OnSwitchOff() { m_animations->Leave(*this); }

std::vector<std::shared_ptr<Clip>> Animator::Clips() const {
    const Model* model = m_figure ? m_figure->GetModel() : nullptr;
    return model ? model->clips : std::vector<std::shared_ptr<Clip>>();
}

int Animator::FindState(std::string_view name) const {
    for (size_t i = 0; i < states.size(); ++i)
        if (states[i].name == name) return static_cast<int>(i);
    return -1;
}

void Animator::Begin(int state, float share) {
    // Only the upper end is checked, so callers must sort out the -1 of FindState beforehand.
    if (!m_figure || state >= static_cast<int>(states.size())) return;
    const AnimatorState& next = states[state];
    m_now = {.state = state, .clip = m_figure->FindClip(next.clip.empty() ? next.name : next.clip)};
    if (m_now.clip) m_now.time = share * m_now.clip->Length();
    m_figure->PoseLater();
}

void Animator::Play(std::string_view name, float share) {
    const int state = FindState(name);
    if (state < 0) return LogError(this, "{} has no state {}", GetObject().Name(), name);
    // Keeps the fraction: 1.25 becomes 0.25 and -0.25 becomes 0.75. A share of 1 starts at the
    // beginning, not at the end.
    Begin(state, share - std::floor(share));
    m_before = {};
    m_frozen.clear();
    m_blend = 1;
}

const std::string& Animator::State() const {
    static const std::string none;
    return m_now.state < 0 ? none : states[m_now.state].name;
}

float Animator::Share() const { return m_now.clip ? m_now.time / m_now.clip->Length() : 0; }

void Animator::SetFloat(std::string_view parameter, float value) {
    const auto found = m_parameters.find(parameter);
    if (found == m_parameters.end())
        m_parameters.emplace(parameter, value);
    else
        found->second = value;
}

// The caller chooses what an unset parameter means: 0 for conditions, so ifFalse holds and ifTrue
// doesn't, but 1 for a speed.
float Animator::Number(std::string_view parameter, float otherwise) const {
    const auto found = m_parameters.find(parameter);
    return found == m_parameters.end() ? otherwise : found->second;
}

bool Animator::Holds(const AnimatorTransition& transition) const {
    // With an empty from, the target state itself is excluded, or the transition would restart it
    // every frame.
    if (transition.from.empty() ? transition.to == State() : transition.from != State()) return false;
    // Looping states never set isOver, so atEnd can't hold in them.
    return (transition.trigger.empty() || Number(transition.trigger, 0) != 0) &&
           (transition.ifTrue.empty() || Number(transition.ifTrue, 0) != 0) &&
           (transition.ifFalse.empty() || Number(transition.ifFalse, 0) == 0) &&
           (!transition.atEnd || m_now.isOver);
}

void Animator::TakeTransitions() {
    // The first that holds wins, so the order of the list is the priority.
    const auto taken = std::find_if(transitions.begin(), transitions.end(),
                                    [this](const AnimatorTransition& one) { return Holds(one); });
    if (taken == transitions.end()) return;
    const int to = FindState(taken->to);
    // Used up even if the target is unknown, which keeps the error from being logged each frame.
    if (!taken->trigger.empty()) ResetTrigger(taken->trigger);
    if (to < 0) return LogError(this, "{} has no state {}", GetObject().Name(), taken->to);

    // Two playheads can't describe three states, so the mixed pose is kept as a still picture and
    // the new blend fades from that.
    if (m_blend < 1) {    // from where the unfinished blend stands
        PoseNow();
        m_frozen.assign(m_figure->Pose().begin(), m_figure->Pose().end());
    } else {
        m_frozen.clear();
    }
    m_before = m_now;
    // Without blending time the blend is complete at once, and Advance never divides by zero
    // seconds.
    m_blend = taken->seconds > 0 ? 0 : 1;
    m_blendSeconds = taken->seconds;
    // Share is still that of the old state here, because it is read before Begin replaces m_now.
    Begin(to, taken->keepsPhase ? Share() : 0);
}

void Animator::Step(Playing& playing, float seconds, std::vector<std::string>* passed) const {
    if (playing.state < 0 || !playing.clip) return;
    const AnimatorState& state = states[playing.state];
    float speed = state.speed * (state.speedParameter.empty() ? 1 : Number(state.speedParameter, 1));
    if (state.fastest > 0) speed = std::min(speed, state.fastest);
    const float length = playing.clip->Length(), from = playing.time;
    const float way = std::max(speed, 0.0f) * seconds;
    float to = from + way;
    const bool wraps = state.loops && to >= length;
    if (wraps) to = std::fmod(to, length);
    if (!state.loops && to >= length) to = length;
    // True only in the frame that reaches the end, so an event at the very end is passed once and
    // not again while the last pose is held.
    const bool ends = !state.loops && to == length && !playing.isOver;
    playing.time = to;
    playing.isOver = playing.isOver || ends;
    if (!passed || way == 0) return;

    // From the old place on, up to but without the new one: each is passed once.
    const auto add = [&](float low, float high, bool withHigh) {
        for (const ClipEvent& event : playing.clip->Events())
            if (event.time >= low && (event.time < high || (withHigh && event.time <= high)))
                passed->push_back(event.function);
    };
    if (!wraps) return add(from, to, ends);
    add(from, length, true);
    // In a clip of length 1, going from 0.9 by 0.3 passes 0.9 to 1 and then 0 to 0.2. Going from
    // 0.2 by 1.3 ends at 0.5, but this part stops at 0.2, or events between 0.2 and 0.5 would come
    // twice.
    add(0, std::min(to, from), false);
}

void Animator::Advance(float seconds) {
    if (!m_figure || m_now.state < 0) return;
    TakeTransitions();
    Step(m_now, seconds, &m_passed);
    if (m_blend < 1) {
        // The fading state keeps moving, but without a list its events are dropped. A frozen pose
        // has nothing to move.
        if (m_frozen.empty()) Step(m_before, seconds, nullptr);
        m_blend = std::min(m_blend + seconds / m_blendSeconds, 1.0f);
    }
    m_figure->PoseLater();
    // Out of view the work is put off, unless events are due whose listeners may look at the pose.
    if (m_figure->IsInView() || !m_passed.empty()) m_figure->PoseIfOld();
}

void Animator::RaiseEvents() {
    const std::vector<std::string> passed = std::exchange(m_passed, {});
    for (const std::string& function : passed)
        for (size_t i = 0; i < GetObject().Components().size() && IsActive(); ++i)
            if (auto* listener = dynamic_cast<ClipEventListener*>(GetObject().Components()[i].get()))
                listener->OnClipEvent(function);
}

void Animator::PoseNow() {
    if (!m_now.clip) return;
    const std::span<NodePose> pose = m_figure->Pose();
    if (m_blend >= 1) return m_now.clip->Pose(m_now.time, pose);
    // Both start from the current pose because a clip writes only the nodes it has tracks for; the
    // others stay as they are.
    std::vector<NodePose> from(pose.begin(), pose.end()), to = from;
    if (!m_frozen.empty())
        from = m_frozen;
    else if (m_before.clip)
        m_before.clip->Pose(m_before.time, from);
    m_now.clip->Pose(m_now.time, to);
    Blend(from, to, pose, m_blend);
}

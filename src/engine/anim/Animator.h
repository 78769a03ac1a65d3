#pragma once

#include "engine/anim/Clip.h"
#include "engine/anim/Figure.h"
#include "engine/base/Services.h"

#include <map>
#include <memory>
#include <string>
#include <vector>

class Animations;

// One thing that a figure does until something else happens.
struct AnimatorState {
    std::string name;
    std::string clip{};    // empty: the one called like the state
    bool loops = true;     // else it stays in its last pose
    float speed = 1;
    std::string speedParameter{};    // a number that multiplies the speed
    float fastest = 0;               // the speed goes no higher; 0: as high as it likes

    HAS_FIELDS(AnimatorState);
};

// When one state gives way to another. All conditions that are named must hold.
struct AnimatorTransition {
    std::string from;    // empty: any other state
    std::string to;
    std::string trigger;            // used up when the transition is taken
    std::string ifTrue, ifFalse;    // flags
    bool atEnd = false;             // once the clip is over
    float seconds = 0.15f;          // of blending
    bool keepsPhase = false;        // goes on at the same share of the clip: from walk to walk

    HAS_FIELDS(AnimatorTransition);
};

// Components on an animator's object that wait for the events of its clips.
class ClipEventListener {
public:
    virtual ~ClipEventListener() = default;
    virtual void OnClipEvent(std::string_view function) = 0;
};

// Moves the figure of its object: states, what leads from one to the next, and clips with events. An event is
// raised in the frame in which the playhead passes it, once a pass, when that frame's pose stands; a frame
// longer than the whole clip counts as one pass. During a blend only the new state's events count.
class Animator : public Component, FigurePoser {
public:
    std::vector<AnimatorState> states;    // begins in the first
    std::vector<AnimatorTransition> transitions;

    void Play(std::string_view state, float share = 0);    // from so far on in its clip, without a blend
    const std::string& State() const;
    float Share() const;    // of the state's clip that has been played

    void SetFloat(std::string_view parameter, float value);    // 1 until it is set
    void SetBool(std::string_view parameter, bool value) { SetFloat(parameter, value ? 1.0f : 0.0f); }
    void SetTrigger(std::string_view trigger) { SetFloat(trigger, 1); }    // until a transition takes it
    void ResetTrigger(std::string_view trigger) { SetFloat(trigger, 0); }

    // Of the model, in its order. All figures of a model share them, with their events.
    std::vector<std::shared_ptr<Clip>> Clips() const;

protected:
    void OnCreate() override;
    void OnSwitchOn() override;
    void OnSwitchOff() override;

private:
    friend class Animations;

    struct Playing {
        int state = -1;
        Clip* clip = nullptr;
        float time = 0;    // in the clip
        bool isOver = false;
    };

    void Advance(float seconds);    // notes the events that are passed
    void RaiseEvents();
    void PoseNow() override;

    void Begin(int state, float share);
    void TakeTransitions();
    bool Holds(const AnimatorTransition& transition) const;
    void Step(Playing& playing, float seconds, std::vector<std::string>* passed) const;
    int FindState(std::string_view name) const;
    float Number(std::string_view parameter, float otherwise) const;

    Injected<Animations> m_animations;
    Figure* m_figure = nullptr;
    std::map<std::string, float, std::less<>> m_parameters;

    Playing m_now, m_before;           // the second fades away
    std::vector<NodePose> m_frozen;    // what it fades from, when a blend was cut short
    float m_blend = 1, m_blendSeconds = 0;
    std::vector<std::string> m_passed;    // functions to be called in this frame

    HAS_FIELDS(Animator);
};

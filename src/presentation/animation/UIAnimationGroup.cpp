/*
 * Treats several animations as one. Play starts every member at once and gives the callback to the
 * longest alone, so it comes once, when the others have had their time. The remaining calls are
 * passed on to each member, and Duration reports the longest.
 */
#include "presentation/animation/UIAnimationGroup.h"

#include "presentation/animation/UIAnimation.h"

#include <algorithm>

FIELDS(UIAnimationGroup, NoBase, optional(m_tweeners))

void UIAnimationGroup::Play(bool forward, std::function<void()> onComplete) const {
    // The check for emptiness has to come first, as Shortest reads the front member. One negative
    // duration is enough for nothing to play and the callback to come at once.
    if (m_tweeners.empty() || Shortest(forward) < 0) {
        if (onComplete) onComplete();
        return;
    }
    const UIAnimation* const longest = Longest(forward);
    const std::vector<UIAnimation*> members = m_tweeners;    // a callback may end the view
    for (UIAnimation* member : members) member->Play(forward, member == longest ? onComplete : nullptr);
}

UIAnimation* UIAnimationGroup::Longest(bool forward) const {
    const auto isShorter = [forward](const UIAnimation* a, const UIAnimation* b) {
        return a->Duration(forward) < b->Duration(forward);
    };
    // Among equals the first wins: of 0.5, 0.8 and 0.8 seconds the second member is chosen.
    const auto longest = std::max_element(m_tweeners.begin(), m_tweeners.end(), isShorter);
    return longest == m_tweeners.end() ? nullptr : *longest;
}

float UIAnimationGroup::Shortest(bool forward) const {
    float shortest = m_tweeners.front()->Duration(forward);
    for (const UIAnimation* member : m_tweeners) shortest = std::min(shortest, member->Duration(forward));
    return shortest;
}

float UIAnimationGroup::Duration(bool forward) const {
    const UIAnimation* longest = Longest(forward);
    return longest ? longest->Duration(forward) : 0;
}

void UIAnimationGroup::Stop() const {
    for (UIAnimation* member : m_tweeners) member->Stop(false);
}

void UIAnimationGroup::Rewind() const {
    for (UIAnimation* member : m_tweeners) member->Rewind();
}

void UIAnimationGroup::FastForward() const {
    for (UIAnimation* member : m_tweeners) member->FastForward();
}

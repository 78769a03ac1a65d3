#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/ObjRef.h"

#include <functional>

class Rectangle;

// Lifts its element out of a layout while its place is kept free, and lets it glide back there later: tiles
// that change places are seen to do so.
class LayoutElementAnimator : public Component {
public:
    void PreserveLayoutPosition();
    // Closes so many times the remaining way each second.
    void RestoreLayoutPosition(float speed, std::function<void()> onComplete = nullptr);
    bool IsDetached() const { return static_cast<bool>(m_targetRect); }

protected:
    void OnEnd() override;

private:
    void Lerp(float share);    // towards the free place
    void Attach();

    ObjRef<Rectangle> m_targetRect;    // keeps the place while the element is out
    RoutineHandle m_glide;

    HAS_FIELDS(LayoutElementAnimator);
};

/*
 * Declares the view that the ToastController fills, shows and hides. Initialize comes first for
 * each message, and Hide only plays the animation: whoever calls it must release the view in
 * onComplete.
 */
#pragma once

#include "core/TextFormat.h"
#include "presentation/View.h"

class Rectangle;
class UILocalizedText;

// One sentence on a plate, perhaps with a picture.
class ToastView : public View {
public:
    int DefaultDepth() const override { return 600; }

    void Initialize(std::string_view textKey, const std::vector<TextArgument>& parameters, bool showIcon,
                    float verticalOffset);
    void Hide(Done onComplete);
    void StopAllAnimations();
    void SetVerticalOffset(float offset);

private:
    UIAnimationGroup m_overrideShowAnimation, m_overrideHideAnimation;
    Rectangle* m_container = nullptr;
    UILocalizedText* m_message = nullptr;
    Object* m_icon = nullptr;

    HAS_FIELDS(ToastView);
};

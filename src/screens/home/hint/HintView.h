#pragma once

#include "core/TextFormat.h"
#include "presentation/View.h"

class Image;
class Rectangle;
class UILocalizedText;

// A bubble over a thing that was tapped. It lets taps through.
class HintView : public View {
public:
    int DefaultDepth() const override { return 260; }
    bool CanGainFocus() const override { return false; }

    // The foot stands there, in pixels of the window.
    void SetData(Vec2 foot, const std::string& textKey, std::vector<TextArgument> arguments,
                 const std::string& picture);

private:
    void LateUpdate() override;

    Rectangle* m_anchor = nullptr;
    Rectangle* m_plate = nullptr;
    Image* m_icon = nullptr;
    UILocalizedText* m_message = nullptr;
    Vec2 m_foot{0};

    HAS_FIELDS(HintView);
};

/*
 * Shows a hint bubble whose foot stands at a given window position. SetData stores the foot, and
 * LateUpdate turns it into a share of the screen, so the anchor follows when the layout changes.
 */
#include "screens/home/hint/HintView.h"

#include "engine/ui/Graphic.h"
#include "engine/ui/Rectangle.h"
#include "presentation/widgets/UILocalizedText.h"

FIELDS(HintView, View, required(m_anchor), required(m_plate), required(m_icon), required(m_message))

void HintView::SetData(Vec2 foot, const std::string& textKey, std::vector<TextArgument> arguments,
                       const std::string& picture) {
    m_foot = foot;
    m_icon->SetPicture(picture);
    m_message->SetKey(textKey, std::move(arguments));
}

// Once the view is laid out. The plate keeps within the screen, as wide as its text has become.
void HintView::LateUpdate() {
    const auto screen = GetObject().Get<Rectangle>()->WorldCorners();
    // At least 1 divides, even while the screen has no size.
    const Vec2 share = (m_foot - screen[0]) / glm::max(screen[2] - screen[0], Vec2(1));
    m_anchor->SetAnchors(share, share);
    constexpr float kMargin = 24;
    const float width = GetObject().Get<Rectangle>()->Size().x, half = m_plate->Size().x / 2 + kMargin;
    const float foot = m_anchor->AnchorFrom().x * width;
    // With width 1000 and a plate of 352, half is 200: a foot at 100 gives middle 200.
    const float middle = half * 2 > width ? width / 2 : glm::clamp(foot, half, width - half);
    m_plate->SetPlace({middle - foot, m_plate->Place().y});
}

#pragma once

#include "engine/ui/Graphic.h"
#include "engine/ui/Layout.h"
#include "engine/ui/TextLayout.h"

// A text of the interface. It keeps within its rectangle as its style says.
class Label : public Graphic, public Measured {
public:
    const std::string& Text() const { return m_text; }
    virtual void SetText(std::string_view text);

    void SetStyle(std::string_view name);    // one error line if there is none
    void SetAlign(TextAlign align, TextLevel level);
    void SetWraps(bool wraps);
    void SetSizes(float smallest, float largest);    // 0: as the style says
    void SetColor(const Color& color);               // instead of the style's
    void SetOutline(float width, const Color& color);
    // A button's colours for its caption, where the style leaves them to the button.
    void TakeLook(const ButtonLook::Face& face);

    float FontSize();    // as it is shown now
    bool Overflows();    // its place is too small for it

    void Draw(Painter& painter, const Rect& area) override;
    float NaturalWidth() override;
    float NaturalHeight(float width) override;

private:
    void Place(Vec2 size);

    Injected<Styles> m_styles;
    Injected<TextLayout> m_layout;

    std::string m_text;
    const TextStyle* m_style = nullptr;
    TextLayout::Box m_box;
    Color m_textColor, m_outlineColor{0, 0, 0, 0};
    float m_outline = 0;

    std::vector<PlacedLetter> m_letters;
    float m_fontSize = 0, m_naturalWidth = -1;
    bool m_isPlaced = false;
    bool m_overflows = false;

    HAS_FIELDS(Label);
};

/*
 * Shows a text, fitting its letters to the box as late as possible. Setters only store values and
 * mark what they outdate: m_isPlaced for the placed letters, a negative m_naturalWidth for the
 * measured width. Place, reached from Draw, FontSize and Overflows, then does the work once for
 * each change of text, style or box.
 */
#include "engine/ui/Label.h"

#include "engine/base/Log.h"
#include "engine/ui/Painter.h"

FIELDS(Label, Graphic)

void Label::SetText(std::string_view text) {
    if (text == m_text) return;
    m_text = text;
    m_isPlaced = false;
    m_naturalWidth = -1;
}

void Label::SetStyle(std::string_view name) {
    // An unknown name leaves the label without a style, and Draw then shows nothing. A known one
    // overwrites colours and outline set before, so SetColor and SetOutline belong after it.
    m_style = m_styles->FindText(name);
    if (!m_style) return LogError(this, "There is no text style {}", name);
    m_textColor = m_style->color;
    m_outline = m_style->outline;
    m_outlineColor = m_style->outlineColor;
    m_isPlaced = false;
    m_naturalWidth = -1;
}

void Label::SetAlign(TextAlign align, TextLevel level) {
    m_box.align = align;
    m_box.level = level;
    // The natural width stays valid, as it depends on neither alignment nor wrapping.
    m_isPlaced = false;
}

void Label::SetWraps(bool wraps) {
    m_box.wraps = wraps;
    m_isPlaced = false;
}

void Label::SetSizes(float smallest, float largest) {
    m_box.smallest = smallest;
    m_box.largest = largest;
    m_isPlaced = false;
    m_naturalWidth = -1;
}

void Label::SetColor(const Color& color) { m_textColor = color; }

void Label::SetOutline(float width, const Color& color) {
    m_outline = width;
    m_outlineColor = color;
}

void Label::TakeLook(const ButtonLook::Face& face) {
    if (!m_style || !m_style->takesLook) return;
    m_textColor = face.label;
    m_outlineColor = face.outline;
}

float Label::FontSize() {
    if (const Rectangle* rectangle = GetObject().Get<Rectangle>()) Place(rectangle->Size());
    return m_fontSize;
}

bool Label::Overflows() {
    // Called for its effect: it places the text if need be.
    FontSize();
    return m_overflows;
}

void Label::Place(Vec2 size) {
    if (!m_style || (m_isPlaced && size == m_box.size)) return;
    m_box.size = size;
    // Handed over anew at each use, because NaturalWidth and NaturalHeight set the text of the
    // same layout.
    m_layout->SetText(m_text, *m_style);
    m_layout->Place(m_box, m_letters);
    m_fontSize = m_layout->FontSize();
    m_overflows = m_layout->Overflows();
    m_isPlaced = true;
}

void Label::Draw(Painter& painter, const Rect& area) {
    if (m_text.empty() || !m_style) return;
    Place({area.width, area.height});
    const Color shown{m_textColor.r * color.r, m_textColor.g * color.g, m_textColor.b * color.b,
                      m_textColor.a * color.a};
    const Color rim{m_outlineColor.r, m_outlineColor.g, m_outlineColor.b, m_outlineColor.a * color.a};
    // The outline shrinks with the letters.
    const float outline = m_outline * m_fontSize / (m_box.largest > 0 ? m_box.largest : m_style->size);
    // An outline of 2 with a largest size of 40 becomes 1.5 when the letters have shrunk to 30.
    painter.AddLetters({area.x + area.width / 2, area.y + area.height / 2}, m_letters, shown, outline, rim);
}

float Label::NaturalWidth() {
    if (m_naturalWidth < 0 && m_style) {
        m_layout->SetText(m_text, *m_style);
        m_naturalWidth = m_layout->NaturalWidth(m_box.largest > 0 ? m_box.largest : m_style->size);
    }
    return std::max(m_naturalWidth, 0.0f);
}

float Label::NaturalHeight(float width) {
    if (!m_style) return 0;
    const float size = m_box.largest > 0 ? m_box.largest : m_style->size;
    m_layout->SetText(m_text, *m_style);
    // Without wrapping the width is made so large that it doesn't break a line.
    return m_layout->HeightIn(m_box.wraps ? width : 1e9f, size);
}

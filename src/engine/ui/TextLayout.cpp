/*
 * Turns a text with tags into placed letters. SetText cuts it into words, spaces and line ends,
 * whose widths are measured at size 1; Break gathers these pieces into lines for a width given in
 * sizes; Place looks for a size that fits and sets the letters about the middle of the box, y up.
 * SetText must come first, and its style must live on, since only its address is kept. The lines
 * are shared state: HeightIn and Fits break them anew for their own width.
 */
#include "engine/ui/TextLayout.h"

#include "engine/base/ParseNumber.h"
#include "engine/ui/Letters.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace {
constexpr float kCapitals = 0.35f;    // half the height of a capital: texts are centred by these
}    // namespace

void TextLayout::SetText(std::string_view text, const TextStyle& style) {
    m_style = &style;
    m_pieces.clear();
    // The lowest span stands for the plain style; no closing tag can take it off.
    m_spans.assign(1, Span{});
    if (style.isUpper) {
        // Tags keep their case.
        m_upper.clear();
        for (size_t at = 0; at < text.size();) {
            const size_t open = text.find('<', at);
            m_upper += letters::ToUpper(text.substr(at, open - at));
            if (open == std::string_view::npos) break;
            const size_t close = std::min(text.find('>', open), text.size() - 1);
            m_upper += text.substr(open, close + 1 - open);
            at = close + 1;
        }
        text = m_upper;
    }
    Cut(text, style);
}

void TextLayout::Cut(std::string_view text, const TextStyle& style) {
    const auto addRun = [&](std::string_view run, const Span& span) {
        Piece like{.kind = Piece::Kind::Word,
                   .text = {},
                   .width = 0,
                   .scale = 1,
                   .color = 0,
                   .hasOwnColor = false,
                   .isBold = span.isBold};
        // A size tag of 48 in a style of 32 gives a scale of 1.5, so such letters shrink along
        // with the rest.
        if (span.size > 0) like.scale = span.size / style.size;
        if (span.color) {
            like.color = Pack(*span.color);
            like.hasOwnColor = true;
        }
        AddPieces(run, like);
    };
    size_t begin = 0;
    for (size_t at = text.find('<'); at != std::string_view::npos; at = text.find('<', at + 1)) {
        const size_t close = text.find('>', at);
        if (close == std::string_view::npos) break;
        const std::string_view before = text.substr(begin, at - begin);
        // Copied before ReadTag changes the stack, for the text before a tag still belongs to the
        // old span.
        const Span span = m_spans.back();
        // What isn't a valid tag is shown as text: begin stays, and the search goes on behind its
        // first character.
        if (!ReadTag(text.substr(at + 1, close - at - 1))) continue;
        addRun(before, span);
        begin = close + 1;
    }
    addRun(text.substr(begin), m_spans.back());
}

bool TextLayout::ReadTag(std::string_view tag) {
    if (tag.starts_with('/')) {
        const char opened = tag == "/color" ? 'c' : tag == "/b" ? 'b' : tag == "/size" ? 's' : 0;
        // Only the innermost open tag can be closed; a closing tag for another one is refused and
        // stays in the text.
        if (!opened || m_spans.size() < 2 || m_spans.back().tag != opened) return false;
        m_spans.pop_back();
        return true;
    }
    Span span = m_spans.back();
    if (tag == "b") {
        span.isBold = true;
        span.tag = 'b';
    } else if (tag.starts_with("color=")) {
        span.color = m_styles.FindMarkupColor(tag.substr(6));
        span.tag = 'c';
        if (!span.color) return false;
    } else if (tag.starts_with("size=")) {
        span.size = ParseNumber<float>(tag.substr(5)).value_or(0);
        span.tag = 's';
        if (span.size <= 0) return false;
    } else {
        return false;
    }
    m_spans.push_back(span);
    return true;
}

void TextLayout::AddPieces(std::string_view run, Piece like) {
    size_t begin = 0;
    const auto addWord = [&](size_t end) {
        if (end == begin) return;
        Piece& word = m_pieces.emplace_back(like);
        word.text = run.substr(begin, end - begin);
        word.width = m_fonts.Shape(m_style->font, word.text).width * like.scale;
    };
    for (size_t at = 0; at < run.size();) {
        const size_t start = at;
        const char32_t letter = letters::Next(run, at);
        if (letter == '\n' || letters::IsSpace(letter)) {
            addWord(start);
            Piece& space = m_pieces.emplace_back(like);
            space.kind = letter == '\n' ? Piece::Kind::LineEnd : Piece::Kind::Space;
            space.text = run.substr(start, at - start);
            const bool isWide = letter != '\n' && letter != letters::kSeam;
            space.width = isWide ? m_fonts.SpaceWidth(m_style->font) * like.scale : 0;
            // "well-known" becomes "well-" and "known". A hyphen at the head of a word stays with
            // it, as in "-5".
            begin = at;
        } else if ((letter == '-' || letter == 0x2013) && start > begin && at < run.size()) {
            addWord(at);    // a line may end behind it
            begin = at;
        }
    }
    addWord(run.size());
}

float TextLayout::Break(float width) {
    m_lines.clear();
    float widest = 0, lineWidth = 0;
    size_t lineBegin = 0;
    // Spaces at the end are dropped from the line and its width, so they don't shift centred or
    // right-aligned text. Smaller letters don't lower a line below 1.
    const auto endLine = [&](size_t end, float used) {
        while (end > lineBegin && m_pieces[end - 1].kind == Piece::Kind::Space) used -= m_pieces[--end].width;
        float height = 1;
        for (size_t i = lineBegin; i < end; ++i) height = std::max(height, m_pieces[i].scale);
        m_lines.push_back({lineBegin, end, used, height});
        widest = std::max(widest, used);
    };
    for (size_t i = 0; i < m_pieces.size();) {
        if (m_pieces[i].kind == Piece::Kind::LineEnd) {
            endLine(i, lineWidth);
            lineBegin = ++i;
            lineWidth = 0;
            continue;
        }
        // What no line may end in: the pieces up to the next space or hyphen.
        size_t end = i + 1;
        float unit = m_pieces[i].width;
        if (m_pieces[i].kind == Piece::Kind::Word) {
            // Two words side by side, as where a tag changes inside a word, join, and so do words
            // around a space that doesn't break. Behind a hyphen or dash the unit ends.
            const auto joins = [&](size_t next) {
                if (next >= m_pieces.size() || m_pieces[next].kind == Piece::Kind::LineEnd) return false;
                size_t at = 0;
                if (m_pieces[next].kind == Piece::Kind::Space)
                    return !letters::IsBreakingSpace(letters::Next(m_pieces[next].text, at));
                const std::string_view before = m_pieces[next - 1].text;
                return !before.ends_with('-') && !before.ends_with("\u2013");
            };
            while (joins(end)) unit += m_pieces[end++].width;
        }
        // At a width of 10, a unit of 6, a space of 1 and a unit of 5 make 12, so the last starts
        // a new line. A space never does, as endLine drops it; a unit wider than the line stands
        // alone and sticks out.
        if (lineWidth + unit > width && i > lineBegin && m_pieces[i].kind == Piece::Kind::Word) {
            endLine(i, lineWidth);
            lineBegin = i;
            lineWidth = 0;
        }
        lineWidth += unit;
        i = end;
    }
    // This runs for a text without pieces too, so there is at least one line.
    endLine(m_pieces.size(), lineWidth);
    return widest;
}

float TextLayout::NaturalWidth(float size) const {
    float widest = 0, line = 0;
    for (const Piece& piece : m_pieces) {
        line = piece.kind == Piece::Kind::LineEnd ? 0 : line + piece.width;
        widest = std::max(widest, line);
    }
    return std::ceil(widest * size);
}

float TextLayout::HeightIn(float width, float size) {
    Break((width + 0.01f) / size);
    return (BlockHeight() + 1) * size;
}

// Counts the steps from the first baseline to the last: three plain lines at 1.2 give 2.4, a
// single one 0. Callers add 1 for the first line.
float TextLayout::BlockHeight() const {
    float lines = 0;
    for (size_t i = 1; i < m_lines.size(); ++i) lines += m_lines[i].height;
    return lines * m_style->line;
}

bool TextLayout::Fits(const Box& box, float size) {
    const float widest = Break(box.wraps ? (box.size.x + 0.5f) / size : std::numeric_limits<float>::max());
    // The last line needs no room below: capitals stand on it.
    const float height = (BlockHeight() + 1) * size;
    // A single line has to fit in width only, however low the box is.
    return widest * size <= box.size.x + 0.5f && (m_lines.size() == 1 || height <= box.size.y + 0.5f);
}

void TextLayout::Place(const Box& box, std::vector<PlacedLetter>& placed) {
    placed.clear();
    m_overflows = false;
    if (m_pieces.empty()) return;
    const float largest = box.largest > 0 ? box.largest : m_style->size;
    const float smallest = std::min(largest, box.smallest > 0 ? box.smallest : m_style->min);
    m_size = largest;
    if (!Fits(box, m_size)) {
        float fits = smallest, tooLarge = largest;
        // Halves the gap between a size taken to fit and one known not to: 26 and 32 try 29 first.
        // If none fits, the smallest is left.
        while (tooLarge - fits > 0.5f) {
            const float middle = (fits + tooLarge) / 2;
            (Fits(box, middle) ? fits : tooLarge) = middle;
        }
        m_size = fits;
        // Needed even when the size is known to fit: the last try may have left the lines of a
        // larger size.
        m_overflows = !Fits(box, m_size);
    }

    const float block = BlockHeight() * m_size;
    // For one line of size 20 this is -7, so capitals 14 high reach from -7 to 7.
    float baseline = block / 2 - kCapitals * m_size;    // the middle one's capitals in the middle
    if (box.level == TextLevel::Top) baseline = box.size.y / 2 - (0.5f + kCapitals) * m_size;
    if (box.level == TextLevel::Bottom) baseline = -box.size.y / 2 + block + (0.5f - kCapitals) * m_size;

    for (const Line& line : m_lines) {
        if (&line != &m_lines.front()) baseline -= line.height * m_style->line * m_size;
        const float spare = box.size.x - line.width * m_size;
        float x = -box.size.x / 2;
        if (box.align == TextAlign::Center) x += spare / 2;
        if (box.align == TextAlign::Right) x += spare;
        for (size_t i = line.begin; i < line.end; ++i) {
            const Piece& piece = m_pieces[i];
            if (piece.kind == Piece::Kind::Word) {
                const float size = m_size * piece.scale;
                // Letters without a width aren't placed; the width of the piece still moves x on.
                for (const ShapedWord::Letter& letter : m_fonts.Shape(m_style->font, piece.text).letters)
                    if (letter.glyph->width > 0)
                        placed.push_back({letter.glyph, x + letter.x * size, baseline + letter.y * size, size,
                                          piece.color, piece.hasOwnColor, piece.isBold});
            }
            x += piece.width * m_size;
        }
    }
}

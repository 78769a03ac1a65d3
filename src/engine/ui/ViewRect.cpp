/*
 * Sets a rectangle from the value of a view's "rect". ReadRectangle passes a text to ReadShort,
 * which splits it into a word and numbers and picks the form by the word; an object is read key by
 * key. The short forms count y down and inwards, the setters take y up, so signs are turned on the
 * way. Refused texts and keys return before the first setter, which leaves the rectangle as it
 * was.
 */
#include "engine/ui/ViewRect.h"

#include "engine/base/Fields.h"
#include "engine/ui/Rectangle.h"

#include <array>
#include <charconv>
#include <vector>

namespace {
struct Corner {
    std::string_view name;
    float x, y;    // shares of the parent, y up
};
// One entry serves as both anchor and pivot, so a box hangs on the parent's point by its own
// matching point.
constexpr Corner kCorners[] = {{"tl", 0, 1},   {"t", 0.5f, 1},    {"tr", 1, 1},
                               {"l", 0, 0.5f}, {"c", 0.5f, 0.5f}, {"r", 1, 0.5f},
                               {"bl", 0, 0},   {"b", 0.5f, 0},    {"br", 1, 0}};

bool ReadShort(Rectangle& rectangle, std::string_view text) {
    const std::string_view word = text.substr(0, text.find(' '));
    std::vector<float> n;
    for (size_t at = word.size(); at < text.size();) {
        at = text.find_first_not_of(' ', at);
        if (at == std::string_view::npos) break;
        float number = 0;
        const auto [end, error] = std::from_chars(text.data() + at, text.data() + text.size(), number);
        if (error != std::errc()) return false;
        n.push_back(number);
        at = static_cast<size_t>(end - text.data());
        // A number must end at a space or at the end of the text, so "8px" is refused and not read
        // as 8.
        if (at < text.size() && text[at] != ' ') return false;
    }

    if (word == "fill") {
        if (n.size() != 0 && n.size() != 1 && n.size() != 4) return false;
        // "fill 8" becomes 8, 8, 8, 8 and a bare "fill" four zeros.
        n.resize(4, n.empty() ? 0 : n[0]);
        rectangle.SetAnchors({0, 0}, {1, 1});
        // "fill 10 20 30 40" gives the lower left inset (10, 40) and the upper right (-30, -20).
        rectangle.SetInsets({n[0], n[3]}, {-n[2], -n[1]});
        return true;
    }
    if (word.starts_with("row-") || word.starts_with("col-")) {
        const bool isRow = word[0] == 'r';
        const char edge = word.size() == 5 ? word[4] : ' ';
        if (n.size() != 4 || (isRow ? edge != 't' && edge != 'b' : edge != 'l' && edge != 'c' && edge != 'r'))
            return false;
        // n: the two ends along the edge, the way from it, the size across.
        if (isRow) {
            const float share = edge == 't' ? 1.0f : 0.0f;
            // "row-t 16 16 20 80" starts at -100 and ends at -20: 80 high, 20 below the upper
            // edge.
            const float from = edge == 't' ? -n[2] - n[3] : n[2];
            rectangle.SetPivot({0.5f, share});
            rectangle.SetAnchors({0, share}, {1, share});
            rectangle.SetInsets({n[0], from}, {-n[1], from + n[3]});
        } else {
            const float share = edge == 'r' ? 1.0f : edge == 'c' ? 0.5f : 0.0f;
            // In the middle X shifts the centre: with X 10 and W 40 the column runs from -10 to
            // 30.
            const float from = edge == 'r' ? -n[2] - n[3] : edge == 'c' ? n[2] - n[3] / 2 : n[2];
            rectangle.SetPivot({share, 0.5f});
            rectangle.SetAnchors({share, 0}, {share, 1});
            rectangle.SetInsets({from, n[1]}, {from + n[3], -n[0]});
        }
        return true;
    }
    for (const Corner& corner : kCorners) {
        if (corner.name != word) continue;
        if (n.size() != 2 && n.size() != 4) return false;
        rectangle.SetPivot({corner.x, corner.y});
        rectangle.SetAnchors({corner.x, corner.y}, {corner.x, corner.y});
        // With two numbers the size stays as it was.
        if (n.size() == 4) rectangle.SetExtraSize({n[2], n[3]});
        // Distances run inwards: "tr 16 24" gives (-16, -24), "bl 16 24" gives (16, 24).
        rectangle.SetPlace({corner.x == 1 ? -n[0] : n[0], corner.y == 0 ? n[1] : -n[1]});
        return true;
    }
    return false;
}
}    // namespace

bool ReadRectangle(Rectangle& rectangle, const Json& value, std::string& message) {
    if (value.IsText()) {
        if (ReadShort(rectangle, value.TextView())) return true;
        message = WriteJson(value) + " is no rectangle";
        return false;
    }
    // Keys left out keep the rectangle's anchors and pivot, but reset the place to 0 and the extra
    // size to 100.
    Vec2 from = rectangle.AnchorFrom(), to = rectangle.AnchorTo(), pivot = rectangle.Pivot(), place(0),
         size(100);
    for (const auto& [key, member] : value.GetMembers()) {
        Vec2* target = key == "anchorFrom"  ? &from
                       : key == "anchorTo"  ? &to
                       : key == "pivot"     ? &pivot
                       : key == "place"     ? &place
                       : key == "extraSize" ? &size
                                            : nullptr;
        if (target && FieldValue<Vec2>::Read(*target, member)) continue;
        message = target ? "\"" + key + "\" are two numbers" : "A rectangle has no \"" + key + "\"";
        return false;
    }
    rectangle.SetAnchors(from, to);
    rectangle.SetPivot(pivot);
    rectangle.SetExtraSize(size);
    rectangle.SetPlace(place);
    return value.IsObject();
}

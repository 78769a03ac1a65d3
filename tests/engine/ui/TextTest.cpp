/*
 * Checks how text becomes placed letters: wrapping, shrinking, choice of face, markup, line
 * distances and capitals. Most tests go through Place, which gives the text and its style to the
 * layout and leaves the result in the fixture's letters, where the test then inspects it. Others
 * ask Fonts or the layout's height directly.
 */
#include "ViewTest.h"
#include "engine/ui/Fonts.h"
#include "engine/ui/Letters.h"
#include "engine/ui/TextLayout.h"

namespace {
class TextTest : public ViewTest {
protected:
    TextTest() : layout(studio.GetServices()), styles(studio.GetServices().Get<Styles>()) {}

    // How many lines the text takes in a box, and how large its letters became.
    std::pair<int, float> Place(std::string_view text, std::string_view style, Vec2 size, bool wraps) {
        // The style is dereferenced unchecked, so it has to exist in the real style file.
        layout.SetText(text, *styles.FindText(style));
        layout.Place({.size = size, .wraps = wraps}, letters);
        // Letters of one line share the same y, so the number of different values is the number of
        // lines.
        std::set<float> lines;
        for (const PlacedLetter& letter : letters) lines.insert(letter.y);
        return {static_cast<int>(lines.size()), layout.FontSize()};
    }
    float Right() const { return letters.back().x + letters.back().glyph->width * letters.back().size; }

    TextLayout layout;
    const Styles& styles;
    std::vector<PlacedLetter> letters;
};
}    // namespace

TEST_F(TextTest, WrapsFirstThenShrinksAndNeverCuts) {
    const std::string_view text = "The camp dug on without you and filled every sack";
    EXPECT_EQ(Place(text, "body", {2000, 60}, false), std::pair(1, 37.0f));
    EXPECT_EQ(Place(text, "body", {300, 200}, true), std::pair(3, 37.0f));
    EXPECT_EQ(Place("one\ntwo", "body", {400, 200}, true).first, 2);
    // The zero-width spaces allow a break where no blank is seen.
    EXPECT_EQ(Place("a\u2044\u200Blong\u2044\u200Bway\u2044\u200Bhome", "body", {150, 200}, true).first, 2);
    // At 37 the text would be too high for 70, so it wraps to two lines and shrinks, but not below
    // 26.
    const auto [lines, size] = Place(text, "body", {400, 70}, true);
    EXPECT_EQ(lines, 2);
    EXPECT_LT(size, 37);
    EXPECT_GE(size, 26);
    EXPECT_EQ(Place(text, "body", {50, 20}, false), std::pair(1, 26.0f));    // overflows, but is there
    // Counts placed glyphs, not characters: besides its nine spaces the text has 40 characters.
    EXPECT_EQ(letters.size(), 39u);
}

TEST_F(TextTest, FiguresComeFromTheTextFaceAndAreEquallyWide) {
    Fonts& fonts = studio.GetServices().Get<Fonts>();
    const int display = fonts.Find("display"), text = fonts.Find("text");
    // Equal pointers mean the very same glyph of the same face, not just one that looks alike.
    EXPECT_EQ(fonts.Shape(display, "8").letters[0].glyph, fonts.Shape(text, "8").letters[0].glyph);
    const Glyph* inWord = fonts.Shape(display, "x8").letters[1].glyph;
    EXPECT_EQ(fonts.Shape(text, "8").letters[0].glyph, inWord);
    // Without this, the equalities above would also hold if both names led to one face.
    EXPECT_NE(fonts.Shape(display, "M").letters[0].glyph, fonts.Shape(text, "M").letters[0].glyph);
    EXPECT_FLOAT_EQ(fonts.Shape(display, "1,111").width, fonts.Shape(display, "8,880").width);
    EXPECT_GT(fonts.Shape(text, "\u20BD").width, 0);    // the rouble is in neither: the last resort has it
}

TEST_F(TextTest, MarkupColoursAndSizesWhatItEncloses) {
    // An unknown tag stays as text: the ten characters of <nonsense> follow a, b, c and d.
    Place("a<color=lime>b<size=74>c</size></color><b>d</b><nonsense>", "body", {2000, 100}, false);
    ASSERT_EQ(letters.size(), 4u + 10);
    EXPECT_FALSE(letters[0].hasOwnColor);
    EXPECT_EQ(letters[1].color, 0xFF5AFF7C);
    EXPECT_EQ(letters[2].color, 0xFF5AFF7C);
    EXPECT_EQ(letters[2].size, 74);
    EXPECT_TRUE(letters[3].isBold && !letters[3].hasOwnColor);
    EXPECT_EQ(letters[3].size, 37);
}

TEST_F(TextTest, LargerLettersPushTheirLineAwayFromTheOneAbove) {
    const auto distance = [&](std::string_view text) {
        Place(text, "body", {400, 400}, true);
        // Here y points up, so the first line has the larger value.
        return letters.front().y - letters.back().y;
    };
    const auto height = [&](std::string_view text) {
        layout.SetText(text, *styles.FindText("body"));
        return layout.HeightIn(400, 37);
    };
    const float usual = distance("m\nm");
    // 111 is three times the usual 37. Only the lower line's size counts for the distance, as the
    // next check shows with the sizes swapped.
    EXPECT_FLOAT_EQ(distance("m\n<size=111>m</size>"), 3 * usual);
    EXPECT_FLOAT_EQ(distance("<size=111>m</size>\nm"), usual);
    // One line grows from one usual distance to three, which adds two.
    EXPECT_FLOAT_EQ(height("m\n<size=111>m</size>"), height("m\nm") + 2 * usual);
}

TEST_F(TextTest, CapitalsFollowTheLetters) {
    // The sharp s becomes two letters, so the result can be longer than the input.
    EXPECT_EQ(letters::ToUpper("Straße Žluťák Ёлка їжак 12m"), "STRASSE ŽLUŤÁK ЁЛКА ЇЖАК 12M");
    Place("<color=white>ab</color>", "title", {500, 100}, false);    // tags are no letters
    EXPECT_EQ(letters.size(), 2u);
}

/*
 * Builds the chief card from its view file, outside any screen, and compares its labels and the
 * visibility of its parts with the state of one chief. Show makes new render data from that chief
 * and draws a frame, so a test that changes his level has to call it again; a change of the wallet
 * must reach the card without it.
 */
#include "engine/scene/FieldPath.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Slider.h"
#include "presentation/Screens.h"
#include "presentation/widgets/UILocalizedText.h"
#include "screens/progression/chiefs/Manager20TileView.h"

namespace {
class ChiefCard : public testing::Test {
protected:
    // Three cards make the chief and two duplicates, the "2" that the bar label shows.
    ChiefCard() { chiefs.AddManager(kBucket, 3); }
    void Show() {
        card.GetObject().SetActive(true);
        card.InitWidgets(cards.Create(bucket()), loader);
        game.Frame();
    }
    Manager20& bucket() { return *chiefs.GetManager(kBucket); }
    bool IsSeen(const char* part) { return FindByFields(card, part)->IsActive(); }
    std::string Text(const char* part) { return FindByFields(card, part)->Get<UILocalizedText>()->Text(); }

    Screens game;
    Services::Scope scope{game.GetServices()};
    ResourceLoader loader;
    Manager20DomainController& chiefs = game.Get<Manager20DomainController>();
    Manager20RenderData::Factory& cards = game.Get<Manager20RenderData::Factory>();
    Manager20TileView& card =
        *game.Get<NodeFiles>().Build(game.Get<Scene>(), "ui/parts/chiefCard.view")->Get<Manager20TileView>();
};
}    // namespace

TEST_F(ChiefCard, TellsWhenHeCanBePromoted) {
    Show();
    EXPECT_EQ(Text("m_levelLabel"), "Level 1");
    EXPECT_EQ(Text("m_multiplierLabel"), "x1.05");
    EXPECT_EQ(Text("m_barLabel"), "2");
    EXPECT_FALSE(IsSeen("m_cardsCost")) << "valor is enough";
    EXPECT_EQ(FindByFields(card, "m_bar")->Get<Slider>()->Value(), 1) << "and no card is missing";
    EXPECT_FALSE(IsSeen("m_barHighlight"));
    game.Give(CurrencyType::ValorToken, 1000);
    // Show isn't called here, so the highlight has to come from the card's own look at the wallet.
    game.Run(1.1);
    EXPECT_TRUE(IsSeen("m_barHighlight")) << "it follows the wallet";

    bucket().SetLevel(20);    // a star, for one card
    Show();
    EXPECT_EQ(Text("m_cardsCostLabel"), "1");
    EXPECT_TRUE(IsSeen("m_starsWidget.starFlashers[1]"));
    EXPECT_TRUE(IsSeen("m_barHighlight")) << "no valor is asked for, and the card is there";

    // The valor and the cards are still held, but at the last level there is nothing left to pay
    // for.
    bucket().SetLevel(bucket().MaxLevel());
    Show();
    EXPECT_FALSE(IsSeen("m_cardsCost"));
    EXPECT_FALSE(IsSeen("m_barHighlight"));
    EXPECT_EQ(game.errors, "");
}

TEST_F(ChiefCard, SaysHowMuchHeMultiplies) {
    // Zero leaves the bare prefix and a leading zero is dropped. Half a unit is kept at 10.5 but
    // rounded at 99.5, which becomes 100, and from 1000 on the short notation takes over.
    const struct {
        float value;
        const char* text;
    } kCases[] = {{0, "x"},    {0.25f, "x.25"}, {1.5f, "x1.5"}, {10, "x10"},  {10.5f, "x10.5"},
                  {99, "x99"}, {99.5f, "x100"}, {999, "x999"},  {1000, "x1k"}};
    for (const auto& [value, text] : kCases)
        EXPECT_EQ(Manager20RenderData::Factory::GetMultiplierAsString("x", value), text);
}

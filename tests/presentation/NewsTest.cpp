/*
 * Checks what the interface tells the player without being asked: toasts, dialogs, flying rewards,
 * counters and sounds. The tests call a controller, let frames pass with Run or Frame, and then
 * look at the views that are active or at the samples the mixer renders. Much of what is checked
 * comes later than the call that causes it, so the lengths of the runs are part of the tests: they
 * stop at moments before, during and after a movement. Tests of the News fixture share one game
 * with its interface, while the sound and early-toast tests build their own.
 */
#include "core/LocalizationManager.h"
#include "core/SimulationController.h"
#include "data/InventoryDomainController.h"
#include "data/Reward.h"
#include "data/definitions/StatModifierHelper.h"
#include "economy/bonuses/StatModifierDomainController.h"
#include "engine/audio/Mixer.h"
#include "engine/scene/Scene.h"
#include "presentation/MessageController.h"
#include "presentation/MessageDialogView.h"
#include "presentation/PlayerHUDController.h"
#include "presentation/Screens.h"
#include "presentation/ToastController.h"
#include "presentation/ToastView.h"
#include "presentation/currency/AnimatedCurrencyView.h"
#include "presentation/currency/RewardFlight.h"
#include "presentation/currency/UnseenRewards.h"
#include "presentation/sound/AudioSystem.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"
#include "screens/home/HomeView.h"
#include "screens/home/hint/Hint.h"

#include <gmock/gmock.h>

// What the interface tells on its own: toasts, messages, rewards, sounds.

namespace {
AudioSystem& LoadSounds(TestGame& game) {
    AudioSystem& audio = game.Get<AudioSystem>();
    // An event that arrives before Initialize must do no harm, so each test that loads sounds
    // begins with one.
    audio.PostEvent(AudioEvent::UI_POPUP_OPEN);    // before the clips are there
    audio.Initialize();
    // The sound volume reads 0 until loading is done, which makes it the sign to wait for.
    // Decoding takes real time while game time is simulated, so each turn sleeps 5 ms as well.
    // After 2000 turns, about 10 real seconds, the loop gives up and the tests go on without
    // sounds.
    for (int i = 0; i < 2000 && audio.GetSfxVolume() == 0; ++i) {
        game.Frame(0.01);
        usleep(5000);    // they are decoded beside the game
    }
    return audio;
}

class News : public testing::Test {
protected:
    template <class V>
    std::vector<V*> Seen() {
        // Inactive views stay in the controller's list, for example one that is loaded but not yet
        // shown, so a view counts as seen just when its object is active.
        std::vector<V*> seen;
        for (View* view : game.Get<ViewController>().Views())
            if (V* found = CastTo<V>(view); found && found->GetObject().IsActive()) seen.push_back(found);
        return seen;
    }
    std::vector<std::string> Toasts() {
        std::vector<std::string> texts;
        for (ToastView* toast : Seen<ToastView>())
            texts.push_back(toast->GetObject().GetBelow<UILocalizedText>()->Text());
        return texts;
    }
    std::string Text(const char* key) { return game.Get<LocalizationManager>().Localize(key); }
    BaseButton& ButtonOf(View& view, const char* name) {
        return *view.GetChildObjectByName(name)->Get<BaseButton>();
    }
    Screens game;
};
}    // namespace

TEST_F(News, SayOneThingAtATime) {
    using testing::ElementsAre;
    ToastController& toasts = game.Get<ToastController>();
    toasts.ShowMessage("#UI_OK");
    // The same text is asked for again while the first toast is still due, and the list below must
    // hold it once, not twice.
    toasts.ShowMessage("#UI_OK");    // dropped
    game.Run(0.5, 0.05);
    EXPECT_THAT(Toasts(), ElementsAre(Text("#UI_OK")));
    // With true the new toast takes the place of the present one within the call: no frame runs
    // before the next check.
    toasts.ShowMessage("#UI_CANCEL", true);
    EXPECT_THAT(Toasts(), ElementsAre(Text("#UI_CANCEL"))) << "in its place";
    // After 2.05 s the second toast is leaving but still active. A new one may come in beside it,
    // so two are seen for a moment, and a second later just the new one is left.
    game.Run(2.05, 0.05);
    toasts.ShowMessage("#UI_STORAGE_TITLE");    // while the second slides out
    game.Frame(0.02);
    EXPECT_EQ(Toasts().size(), 2u);
    game.Run(1, 0.05);
    EXPECT_THAT(Toasts(), ElementsAre(Text("#UI_STORAGE_TITLE")));
    toasts.HideImmediate();
    EXPECT_TRUE(Toasts().empty());
    toasts.ShowMessage("#UI_OK");
    // Hiding has to call off a toast that was asked for in the same frame too. Otherwise its view
    // could arrive during the next half second and show a message that was already withdrawn.
    toasts.HideImmediate();    // perhaps before its view is there
    game.Run(0.5, 0.05);
    EXPECT_TRUE(Toasts().empty());
    EXPECT_EQ(game.Locks(), 0);
}

TEST_F(News, LetTapsThroughWhileTheyComeAndGo) {
    const ViewPtr<HomeView> view = game.Open<HomeView>();
    view->GetObject().SetActive(true);
    game.Get<ToastController>().ShowMessage("#TOAST_NO_COINS");
    game.Get<HintController>().Show(ButtonOf(*view, "m_settingsButton").GetObject(), "#UI_HINT_BONFIRE", {},
                                    "tex.ui.lock");
    game.Frame(0.05);
    EXPECT_EQ(Seen<HintView>().size(), 1u);
    // The locks are looked at after each of the 60 frames, 3 seconds in all, because a lock held
    // just while something slides in or out would be missed by a check at the end. By then both
    // the hint and the toast must have gone by themselves.
    for (int i = 0; i < 60; ++i) {
        game.Frame(0.05);
        ASSERT_EQ(game.Locks(), 0) << i;
    }
    EXPECT_EQ(Seen<HintView>().size(), 0u);
    EXPECT_EQ(Seen<ToastView>().size(), 0u);
}

TEST(Toasts, AreHeardAfterOneThatCouldntBeShown) {
    Camp game;
    ToastController& toasts = game.Get<ToastController>();
    toasts.ShowMessage("#UI_OK");    // there are no views yet
    game.Run(0.5);
    // The display is set up only now, so the first toast had nothing to appear on. That failure
    // must not leave the controller waiting for a toast that will not end, or the second message
    // would be dropped as well.
    InitializeDisplay(game.GetServices());
    ScreenLockerPlates::Make(game.GetServices());
    toasts.ShowMessage("#UI_CANCEL");
    game.Run(0.5);
    EXPECT_TRUE(std::ranges::any_of(game.Get<ViewController>().Views(),
                                    [](View* view) { return CastTo<ToastView>(view) != nullptr; }));
}

TEST_F(News, ActOnAnAnswerOnceTheQuestionHasGone) {
    std::string told;
    // The answer's callback looks for the dialog itself: it adds "yes" if no dialog is active any
    // more and "too early" otherwise. An action that opens another view can therefore rely on the
    // dialog being out of the way.
    game.Get<MessageController>().ShowMessage(
        "#UI_OK", "?", "yes", [&] { told += Seen<MessageDialogView>().empty() ? "yes" : "too early"; }, "no",
        nullptr, false);
    game.Run(1, 0.05);
    ASSERT_EQ(Seen<MessageDialogView>().size(), 1u);
    MessageDialogView& dialog = *Seen<MessageDialogView>()[0];
    // The last argument of ShowMessage above was false, so a tap outside the dialog must not close
    // it.
    game.Get<Touches>().Press(0, {5, 5});    // beside it
    game.Frame();
    game.Get<Touches>().Release(0, {5, 5});
    game.Run(1, 0.05);
    ASSERT_EQ(Seen<MessageDialogView>().size(), 1u) << "it must be answered";
    game.Tap(ButtonOf(dialog, "m_dialogButton1"));
    // The tap has been handled, but the dialog is still on its way out. The callback waits for the
    // end of that movement.
    EXPECT_EQ(told, "");
    game.Run(1, 0.05);
    EXPECT_EQ(told, "yes");

    game.Get<MessageController>().ShowMessageAndBlock("#UI_OK", "Start the game anew");
    game.Run(1, 0.05);
    // The blocking message keeps one lock for as long as it stands, here still after a second.
    EXPECT_EQ(game.Locks(), 1);
}

TEST_F(News, LetRewardsFlyFromTheirCells) {
    auto& flight = game.Get<RewardFlight>();
    flight.Initialize();
    game.Frame();
    flight.Show({{CurrencyType::Coins, 5}, {CurrencyType::Premium, 5}, {CurrencyType::AdToken, 1}});
    // An item reward has no currency to fly, so the count below stays at the three pieces of the
    // first call.
    flight.Show(ItemReward(ItemType::Copper, 3), *game.Get<Scene>().Roots()[0]);    // nothing to fly
    AnimatedCurrencyView& view = *Seen<AnimatedCurrencyView>().at(0);
    const auto items = view.GetObject().AllBelow<AnimatedCurrencyItem>();
    ASSERT_EQ(items.size(), 3u);
    // Reads the place anew at each call, but from the pieces found above. It can be used just as
    // long as they exist, so the last check searches the view again instead.
    const auto at = [&](int item) { return items[item]->GetObject().Get<Rectangle>()->WorldCenter(); };
    const Vec2 first = at(0), second = at(1), third = at(2);
    EXPECT_LT(first.x, second.x);
    EXPECT_LT(second.x, third.x);
    // The flight has three stages: at 2.1 s the first piece still rests within one unit of its
    // start, at 2.58 s it is more than 400 units higher, and at 2.88 s all pieces have been
    // removed.
    game.Run(2.1, 0.02);
    EXPECT_NEAR(at(0).x, first.x, 1);
    game.Run(0.48, 0.02);
    EXPECT_GT(at(0).y, first.y + 400) << "to the upper right";
    game.Run(0.3, 0.02);
    EXPECT_TRUE(view.GetObject().AllBelow<AnimatedCurrencyItem>().empty());
}

// A prize is the player's before the wheel turns, and no counter says so before it stands still.
TEST_F(News, KeepAPrizeFromTheCountersUntilItIsShown) {
    game.Get<RewardFlight>().Initialize();
    game.Get<PlayerHUDController>().Initialize();
    const ViewPtr<HomeView> home = game.Open<HomeView>();
    const auto gems = [&] {
        return home->GetContainerForCurrency(CurrencyType::Premium)->GetBelow<UILocalizedText>(true)->Text();
    };
    const auto flying = [&] {
        return Seen<AnimatedCurrencyView>().at(0)->GetObject().AllBelow<AnimatedCurrencyItem>();
    };
    const BigAmount before = game.Held(CurrencyType::Premium);
    const std::string shownBefore = gems();

    auto& unseen = game.Get<UnseenRewards>();
    auto& flight = game.Get<RewardFlight>();
    // Grant pays at once but keeps the amount from the counters. The wallet grows by 200 + 30 =
    // 230 gems right away, while the label keeps its old text until the grant it returned is
    // shown.
    const auto prize = unseen.Grant({{CurrencyType::Premium, 200}, {CurrencyType::Coins, 7}});
    const auto leftBehind = unseen.Grant({{CurrencyType::Premium, 30}});
    game.Run(1);
    EXPECT_EQ(game.Held(CurrencyType::Premium), before + 230);
    EXPECT_EQ(gems(), shownBefore);
    EXPECT_TRUE(flying().empty());

    // Showing the prize starts one piece for each of its two currencies and frees its 200 gems for
    // the counter. The 30 of the other grant stay hidden, so the label reads before + 200 and not
    // before + 230.
    flight.Show(prize);
    game.Frame();
    EXPECT_EQ(flying().size(), 2u);
    EXPECT_EQ(gems(), (before + 200).ToText());
    // ShowUnseen picks up whatever was granted and not shown, here the 30 gems. Showing that grant
    // again must add neither a fourth piece nor another 30 on the counter, and the wallet itself
    // doesn't change through any of this.
    flight.ShowUnseen();
    flight.Show(leftBehind);    // once is enough
    game.Frame();
    EXPECT_EQ(flying().size(), 3u);
    EXPECT_EQ(gems(), (before + 230).ToText());
    EXPECT_EQ(game.Held(CurrencyType::Premium), before + 230);

    game.Give(CurrencyType::Premium, 5);    // paid by the rules
    // HoldBack is for an amount that is already in the wallet. It pays nothing, it just keeps the
    // 5 gems off the label until ShowUnseen, when 230 becomes 235.
    unseen.HoldBack({{CurrencyType::Premium, 5}});
    game.Run(1);
    EXPECT_EQ(gems(), (before + 230).ToText());
    flight.ShowUnseen();
    game.Frame();
    EXPECT_EQ(gems(), (before + 235).ToText());
}

TEST_F(News, FlyFromTheButtonThatPaidAndAreCountedAsTheyLand) {
    game.Get<RewardFlight>().Initialize();
    game.Get<PlayerHUDController>().Initialize();
    const ViewPtr<HomeView> home = game.Open<HomeView>();
    home->SetViewActiveImmediate(true);
    Object& counter = *home->GetContainerForCurrency(CurrencyType::Premium);
    const auto gems = [&] { return counter.GetBelow<UILocalizedText>(true)->Text(); };
    const BigAmount before = game.Held(CurrencyType::Premium);
    // The wallet gets the 60 gems first and Fly then carries them to the counter. At 0.5 s none
    // has landed, at 0.75 s some have, so the label lies between the two amounts, and at 1.75 s it
    // shows them all.
    game.Give(CurrencyType::Premium, 60);
    game.Get<RewardFlight>().Fly({CurrencyType::Premium, 60}, home->GetObject());
    game.Run(0.5, 0.05);
    EXPECT_EQ(gems(), before.ToText());
    game.Run(0.25, 0.05);
    EXPECT_NE(gems(), before.ToText()) << "piece by piece";
    EXPECT_NE(gems(), (before + 60).ToText());
    game.Run(1, 0.05);
    EXPECT_EQ(gems(), (before + 60).ToText());
    // The counter must be back at its own size after the landings. A scale that was left changed
    // would add up from reward to reward.
    EXPECT_EQ(counter.LocalScale(), Vec3(1));

    game.Give(CurrencyType::Premium, 6);
    // Given an object to start from, Show counts the gems on landing as Fly does. Until then they
    // remain unseen, and ShowUnseen must leave them alone, or the counter would rise before the
    // pieces arrive.
    game.Get<RewardFlight>().Show({{CurrencyType::Premium, 6}}, &home->GetObject());
    game.Get<RewardFlight>().ShowUnseen();    // what flies isn't left behind
    EXPECT_EQ(game.Get<UnseenRewards>().Unseen(CurrencyType::Premium), 6);
    game.Run(2, 0.05);
    EXPECT_EQ(gems(), (before + 66).ToText());
    EXPECT_EQ(game.errors, "");
}

TEST_F(News, ReachScreensOnceAFrame) {
    std::vector<int> told;
    Subscriptions listening;
    auto& news = game.Get<ViewEventController>();
    // Lets news from the setup go out first, so that the listener hears just what this test
    // causes.
    game.Frame();
    listening.Listen(news.OnWalletUpdated, [&] {
        told.push_back(static_cast<int>(game.Held(CurrencyType::Coins).ToDouble()));
        // Giving a coin inside the listener raises the same news while it is being told. It has to
        // wait for the next frame instead of calling the listener again at once.
        if (told.size() == 1) game.Give(CurrencyType::Coins, 1);    // news of the next frame
    });
    const int before = static_cast<int>(game.Held(CurrencyType::Coins).ToDouble());
    // Five gifts of 2 coins are told as one piece of news with the sum, before + 10. The coin from
    // the listener follows in the second frame as before + 11, and the third frame has nothing to
    // tell.
    for (int i = 0; i < 5; ++i) game.Give(CurrencyType::Coins, 2);
    EXPECT_TRUE(told.empty());
    game.Frame();
    game.Frame();
    game.Frame();
    EXPECT_THAT(told, testing::ElementsAre(before + 10, before + 11));

    auto& simulation = game.Get<SimulationController>();
    int bonusesTold = 0;
    listening.Listen(news.OnStatModifiersUpdated, [&] { ++bonusesTold; });
    // Between the two raises the game counts as being fast-forwarded. The coin given meanwhile
    // isn't told to the wallet's listeners, so two entries remain, while the two bonuses
    // registered meanwhile are told once together.
    simulation.OnFastForwardSimulationStateChanged.Raise(true);
    game.Give(CurrencyType::Coins, 1);
    for (const float factor : {2.0f, 3.0f})
        game.Get<StatModifierDomainController>().Register(StatModifierHelper::ItemValue(factor));
    simulation.OnFastForwardSimulationStateChanged.Raise(false);
    game.Frame();
    game.Frame();
    EXPECT_EQ(told.size(), 2u);
    EXPECT_EQ(bonusesTold, 1) << "what a boost was worth that ended meanwhile isn't shown any longer";
}

TEST_F(News, SoundAsLoudAsThePlayerWants) {
    AudioSystem& audio = LoadSounds(game);
    EXPECT_FLOAT_EQ(audio.GetMusicVolume(), 0.8f);
    // One event is left out of the round. Any other whose clip is missing would write an error
    // line, which the check below would find.
    for (const EnumEntry& event : EnumEntries<AudioEvent>())
        if (event.value != static_cast<int>(AudioEvent::MINE_CONSTRUCTION_STARTED))
            audio.PostEvent(static_cast<AudioEvent>(event.value));
    EXPECT_EQ(game.errors, "") << "every clip is there";
    audio.SetMusicVolume(0.1f);
    // The player's volume is turned into decibels: 0.1 is already silence at -80 dB. The value
    // 0.55 lies halfway between 0.1 and 1 and gives half the amplitude, 20 * log10(0.5) = -6.02
    // dB.
    EXPECT_EQ(game.Get<Mixer>().GroupVolume(SoundGroup::Music), -80);
    audio.SetMusicVolume(0.55f);
    EXPECT_NEAR(game.Get<Mixer>().GroupVolume(SoundGroup::Music), -6.02, 0.01);
}

TEST(Sounds, OrcsSpeakOneAtATimeAndMusicMakesRoomForTheMarch) {
    TestGame game;
    // The mixer writes into a buffer so that the test can read its samples. The maker has to be
    // registered before LoadSounds, which starts using the audio.
    game.GetServices().AddMaker<Mixer>(
        [](Services& services) { return std::make_unique<Mixer>(services, Mixer::Output::Buffer); });
    AudioSystem& audio = LoadSounds(game);
    // Renders one second of sound and adds up the squares of its samples as a measure of loudness.
    // The game then runs a second too, so that game time keeps up with the sound.
    const auto energy = [&] {
        float sum = 0;
        for (const float sample : game.Get<Mixer>().Render(1)) sum += sample * sample;
        game.Run(1);
        return sum;
    };
    audio.SetMusicVolume(0);
    // A result that isn't used lets a second pass, so that music or a fade still sounding doesn't
    // get into the next measurement.
    energy();
    audio.PostEvent(AudioEvent::PORTER_TAPPED);
    const float one = energy();
    // Eight voices at once would carry about eight times the energy of one. Less than three times
    // shows that most of the taps were not given a voice of their own.
    for (int i = 0; i < 8; ++i) audio.PostEvent(AudioEvent::PORTER_TAPPED);
    EXPECT_GT(one, 0.1f);
    EXPECT_LT(energy(), 3 * one);

    audio.SetMusicVolume(1);
    // With the effects silent, what is measured from here on is the music alone and not the march.
    audio.SetSfxVolume(0);
    energy();
    const float music = energy();
    audio.PostEvent(AudioEvent::TRAVELING_TO_NEXT_CHAPTER);
    energy();
    // A hundredth of the energy is a tenth of the amplitude. The music must fall below that during
    // the march and rise above it again after the 15 seconds and the unused one that follow.
    EXPECT_LT(energy(), 0.01f * music);
    game.Run(15);
    energy();
    EXPECT_GT(energy(), 0.01f * music);
}

TEST(Sounds, ANoHasOneVoice) {
    TestGame game;
    game.GetServices().AddMaker<Mixer>(
        [](Services& services) { return std::make_unique<Mixer>(services, Mixer::Output::Buffer); });
    AudioSystem& audio = LoadSounds(game);
    audio.SetMusicVolume(0);
    // The action runs before the rendering, so its sound falls into the measured second. The game
    // second afterwards keeps one measurement apart from the next.
    const auto energy = [&](auto&& act) {
        act();
        float sum = 0;
        for (const float sample : game.Get<Mixer>().Render(1)) sum += sample * sample;
        game.Run(1);
        return sum;
    };
    const float no = energy([&] { audio.PostEvent(AudioEvent::UI_REFUSED); });
    EXPECT_GT(no, 0.01f);
    ToastController& toasts = game.Get<ToastController>();
    // The toast of a refusal brings the refusing sound by itself, as loud as the event alone. If
    // the button has already made that sound, it must not be heard twice: two equal voices laid
    // over each other would have four times the energy.
    EXPECT_NEAR(energy([&] { toasts.ShowMessage("#TOAST_NO_COINS"); }), no, 0.01f * no);
    EXPECT_NEAR(energy([&] {
                    audio.PostEvent(AudioEvent::UI_REFUSED);    // the button that was tapped
                    toasts.ShowMessage("#TOAST_NO_COINS");
                }),
                no, 0.01f * no);
    // Here the button clicked as if it would work. The refusal takes the place of the click, and
    // the wider tolerance of 5% leaves room for a trace of it.
    EXPECT_NEAR(energy([&] {
                    audio.PostEvent(AudioEvent::UI_BUTTON_CLICK);    // one that looked ready
                    toasts.ShowMessage("#TOAST_NO_COINS");
                }),
                no, 0.05f * no);
    // Exactly 0 means that this toast has no sound and that nothing of the earlier ones is still
    // playing.
    EXPECT_EQ(energy([&] { toasts.ShowMessage("#TASK_COMPLETED", true); }), 0);
}

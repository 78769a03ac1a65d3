/*
 * Drives the open settings screen through its music slider and its remote config button, and
 * checks what reaches the audio system and the message dialog.
 */
#include "engine/ui/Slider.h"
#include "presentation/MessageDialogView.h"
#include "presentation/Screens.h"
#include "presentation/widgets/BaseButton.h"
#include "screens/settings/Settings.h"

// A finger that nearly closes a volume wants silence.
TEST(Settings, HearAlmostNothingAsNothing) {
    Screens game;
    game.Get<EntityControllerFactory>().Create<SettingsController>()->Initialize();
    game.Run(1, 0.05);
    View& view = *game.Get<ViewController>().GetView(SettingsView::StaticClass());
    Slider& music = *view.GetChildObjectByName("m_musicSlider")->Get<Slider>();
    const auto& sounds = game.Get<AudioSystem>();
    music.SetValue(0.1f);
    EXPECT_FLOAT_EQ(sounds.GetMusicVolume(), 0.1f);
    // 0.1 passes unchanged, but 0.05 must become 0 in the slider too, or the knob would show a
    // volume that nobody hears.
    music.SetValue(0.05f);
    EXPECT_EQ(sounds.GetMusicVolume(), 0);
    EXPECT_EQ(music.Value(), 0);
    EXPECT_FALSE(view.GetChildObjectByName("m_discordButton")->IsActive()) << "there is no address";

    game.Tap(view, "m_remoteConfigButton");
    const std::string values = game.Text(game.Shown<MessageDialogView>(), "m_message");
    // Only the first lines are compared, so more values may follow them.
    EXPECT_TRUE(values.starts_with("B_UNDER_MAINTENANCE: false\nB_UPDATE_AVAILABLE: false\n")) << values;
    EXPECT_EQ(game.errors, "");
}

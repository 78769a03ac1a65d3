/*
 * Keeps the files of a new screen as text with marks to fill in. kScreen holds the header and the
 * source that the kinds share, kKinds the pieces in which a popup, a panel and a screen differ,
 * along with the view file of each. The parts fit together by name: the view files bind
 * m_textLabel and m_okButton, which the header declares and the source requires, and they use the
 * text keys that kLines adds to the texts. Whoever renames one of these must do so in all places.
 */
#pragma once

#include <string_view>

// What "workbench new" writes. $Name is the name of the screen, $name the same with a small letter, $KEY the
// beginning of its texts; $Base and the like are what its kind brings along.
namespace templates {
// Both path and text may hold marks. They are views of string literals, which live as long as the
// program, so nobody has to own them.
struct File {
    std::string_view path, text;
};

// Lines at the end of a file that all share.
inline constexpr File kLines[] = {
    {"GameData/texts/texts.csv", "$KEY_TITLE,$Words,,"},
    {"GameData/texts/texts.csv", "$KEY_TEXT,What there is to say,,"},
};

// $Include and $Depth stand right before other text on the same line, so their pieces end with a
// line break of their own, and an empty piece leaves no gap. Pieces hold marks too: $Open may
// bring along $NameController, so $Name has to be filled in after them or once more. $Leave is
// followed by brackets and must be the bare name of a method, while $Open is an argument of
// DeveloperCommand and must be a whole expression.
inline constexpr File kScreen[] = {
    {"src/screens/$name/$Name.h", R"(#pragma once

#include "presentation/$Base.h"
$Include#include "presentation/ViewOwner.h"

#include <string>

// What $NameView shows.
struct $NameRenderData {
    std::string text;    // text key
};

// Looks as assets/ui/$nameView.view says. It never asks the rules.
class $NameView : public $Base {
public:
$Depth    void SetData(const $NameRenderData& data);

    Event<> onOkClicked;

protected:
    void WireWidgets() override;

private:
    UILocalizedText* m_textLabel = nullptr;
    BaseButton* m_okButton = nullptr;

    HAS_FIELDS($NameView);
};

// Asks the rules and lets them act: they become fields, "Injected<InventoryDomainController> m_inventoryDC;".
class $NameController : public $Owner<$NameView> {
public:
$Initialize
private:
    void ShowData($NameView& view) override;

    HAS_FIELDS($NameController);
};
$Activity)"},
    {"src/screens/$name/$Name.cpp", R"(#include "screens/$name/$Name.h"

#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"
#include "screens/developer/DeveloperCommand.h"

FIELDS($NameView, $Base, required(m_textLabel), required(m_okButton))
FIELDS($NameController, EntityController)
$FieldsOfActivity
void $NameView::WireWidgets() {
    $Base::WireWidgets();
    ReSetButtonCallback(m_okButton, Tell(onOkClicked));
}

void $NameView::SetData(const $NameRenderData& data) { m_textLabel->SetText(data.text); }

void $NameController::ShowData($NameView& view) {
    m_subscriptions.Listen(view.onOkClicked, [this] { $Leave(); });
    view.SetData({.text = "$KEY_TEXT"});
}

static const DeveloperCommand kOpen$Name("open $Name", "shows it", $Open);
)"},
};

// The fields from base to open belong to the marks of the same name with a capital letter in
// kScreen: leave goes with $Leave, fieldsOfActivity with $FieldsOfActivity. For a popup
// "$Leave();" thus becomes "Shutdown();", for a screen "OnBackClicked();". An empty field makes
// its mark vanish. A new field needs a mark in kScreen, and a new mark there needs a field here.
struct Kind {
    std::string_view name, base, include, depth, owner, initialize, activity, fieldsOfActivity, leave, open;
    std::string_view view;    // assets/ui/$nameView.view
};
// For the popup and the screen, whose Initialize takes no callbacks and opens the view at once.
// The panel brings its own, which hands two callbacks on to Open.
inline constexpr std::string_view kOpenByItself = "    void Initialize() override { Open(); }\n";

// The initializers must keep the order of the fields in Kind, or they don't compile. The screen is
// the one kind with an activity: that is why it includes ScreenActivity.h, names the activity in
// open and has FIELDS for it. The panel is opened by a lambda because its Initialize wants two
// callbacks, both null there. The view files differ in how they get m_backButton: the popup binds
// it to the close button of its frame, the panel and the screen set it to "@close" and "@back".
// These texts hold comments and trailing commas, which strict JSON doesn't allow.
inline constexpr Kind kKinds[] = {
    {.name = "popup",
     .base = "PopupView",
     .include = "",
     .depth = "",
     .owner = "ViewOwner",
     .initialize = kOpenByItself,
     .activity = "",
     .fieldsOfActivity = "",
     .leave = "Shutdown",
     .open = "OpenScreen<$NameController>",
     .view = R"(// What it is for.
{
    "class": "$NameView", "showHide": ["frame"],
    "set": { "bgTint": [0.55, 0.5, 0.45, 1], "bgOffset": [0.02, 0.01, 0, 1] },
    "kids": [
        { "bind": "m_scrimButton", "rect": "fill", "hit": true, "button": {} },
        {
            "id": "frame", "use": "parts/popupFrame", "rect": "c 0 0 900 588",
            "args": { "title": "$KEY_TITLE" }, "edit": { "close": { "bind": "m_backButton" } },
            "anim": { "fwd": 0.3, "back": 0.2, "tweens": ["moveY -80 0 OutBack", "alpha 0 1 Linear 0 0.5"] },
            "fill": {
                "body": [
                    {
                        "bind": "m_textLabel", "rect": "row-t 42 42 90 250",
                        "text": { "style": "body", "align": "center", "wrap": true }, "sample": "$KEY_TEXT",
                    },
                    {
                        "bind": "m_okButton", "use": "parts/button", "rect": "b 0 30 370 124",
                        "args": { "text": "#UI_OK" },
                    },
                ],
            },
        },
    ],
}
)"},
    {.name = "panel",
     .base = "HudView",
     .include = "",
     .depth = "    int DefaultDepth() const override { return 100; }\n",
     .owner = "PanelOwner",
     .initialize = R"(    void Initialize(Done onViewActive, Done onShutdown) {
        Open(std::move(onViewActive), std::move(onShutdown));
    }
)",
     .activity = "",
     .fieldsOfActivity = "",
     .leave = "Shutdown",
     .open = R"([](Services& game) {
    game.Get<EntityControllerFactory>().Create<$NameController>()->Initialize(nullptr, nullptr);
})",
     .view = R"(// What it is for.
{
    "class": "$NameView", "showHide": ["panel"], "set": { "m_backButton": "@close" },
    "kids": [
        {
            "id": "panel", "use": "parts/homePanel",
            "fill": {
                "head": [{ "rect": "l 34 0 800 60", "text": { "text": "$KEY_TITLE", "style": "title" } }],
                "body": [
                    {
                        "bind": "m_textLabel", "rect": "row-t 42 42 90 250",
                        "text": { "style": "body", "align": "center", "wrap": true }, "sample": "$KEY_TEXT",
                    },
                    {
                        "bind": "m_okButton", "use": "parts/button", "rect": "b 0 30 370 124",
                        "args": { "text": "#UI_OK" },
                    },
                ],
            },
        },
    ],
}
)"},
    {.name = "screen",
     .base = "HudView",
     .include = "#include \"presentation/ScreenActivity.h\"\n",
     .depth = "",
     .owner = "ScreenOwner",
     .initialize = kOpenByItself,
     .activity = R"(
// What one enters to see it: EnterActivity<$NameActivity>().
class $NameActivity : public ScreenActivity<$NameController> {
    HAS_FIELDS($NameActivity);
};
)",
     .fieldsOfActivity = "FIELDS($NameActivity, Activity)\n",
     .leave = "OnBackClicked",
     .open = "OpenScreen<$NameActivity>",
     .view = R"(// What it is for.
{
    "class": "$NameView", "set": { "m_backButton": "@back" },
    "kids": [
        { "rect": "fill", "shape": "panelBody" },
        {
            "rect": "t 0 190 700 112", "shape": "plaque",
            "kids": [
                {
                    "rect": "fill 20 0 20 8",
                    "text": { "text": "$KEY_TITLE", "style": "title", "align": "center" },
                },
            ],
        },
        {
            "bind": "m_textLabel", "rect": "row-t 90 90 360 250",
            "text": { "style": "body", "align": "center", "wrap": true }, "sample": "$KEY_TEXT",
        },
        {
            "use": "parts/bottomBar",
            "fill": {
                "bar": [
                    {
                        "bind": "m_okButton", "use": "parts/button", "rect": "r 32 0 370 108",
                        "args": { "text": "#UI_OK" },
                    },
                ],
            },
        },
        { "bind": "m_hudComponent", "use": "parts/hudStrip" },
    ],
}
)"},
};
}    // namespace templates

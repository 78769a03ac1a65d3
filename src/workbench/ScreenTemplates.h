#pragma once

#include <string_view>

// What "workbench new" writes. $Name is the name of the screen, $name the same with a small letter, $KEY the
// beginning of its texts.
namespace templates {
struct File {
    std::string_view path, text;
};

// Lines at the end of a file that all share.
inline constexpr File kLines[] = {
    {"GameData/texts/texts.csv", "$KEY_TITLE,$Words,,"},
    {"GameData/texts/texts.csv", "$KEY_TEXT,What there is to say,,"},
};

inline constexpr File kEveryKind[] = {
    {"src/screens/$name/$NameRenderData.h", R"(#pragma once

#include <string>

// What $NameView shows.
struct $NameRenderData {
    std::string text;    // text key

    class Factory;
};

// Asks the rules: they become fields, "Injected<InventoryDomainController> m_inventoryDC;".
class $NameRenderData::Factory {
public:
    $NameRenderData Create() const;
};
)"},
    {"src/screens/$name/$NameRenderData.cpp", R"(#include "screens/$name/$NameRenderData.h"

$NameRenderData $NameRenderData::Factory::Create() const { return {.text = "$KEY_TEXT"}; }
)"},
    {"src/screens/$name/$NameView.cpp", R"(#include "screens/$name/$NameView.h"

#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"

FIELDS($NameView, $Base, required(m_textLabel), required(m_okButton))

void $NameView::WireWidgets() {
    $Base::WireWidgets();
    ReSetButtonCallback(m_okButton, [this] { onOkClicked.Raise(); });
}

void $NameView::SetData(const $NameRenderData& data) { m_textLabel->SetText(data.text); }
)"},
    {"src/screens/$name/$NameView.h", R"(#pragma once

#include "presentation/$Base.h"
#include "screens/$name/$NameRenderData.h"

class UILocalizedText;

// Looks as assets/ui/$nameView.view says.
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
)"},
    {"src/screens/$name/$NameController.cpp", R"(#include "screens/$name/$NameController.h"

#include "screens/developer/DeveloperCommand.h"
$Include
FIELDS($NameController, EntityController)

void $NameController::ShowData($NameView& view) {
    m_subscriptions.Listen(view.onOkClicked, [this] { $Leave(); });
    view.SetData(m_renderDataFactory->Create());
}

static const DeveloperCommand kOpen$Name("open $Name", "shows $NameView", $Open);
)"},
};

inline constexpr File kPopup[] = {
    {"src/screens/$name/$NameController.h", R"(#pragma once

#include "presentation/ViewOwner.h"
#include "screens/$name/$NameView.h"

// Opens $NameView, and closes it again.
class $NameController : public ViewOwner<$NameView> {
public:
    void Initialize() override { Open(); }

private:
    void ShowData($NameView& view) override;

    Injected<$NameRenderData::Factory> m_renderDataFactory;

    HAS_FIELDS($NameController);
};
)"},
    {"assets/ui/$nameView.view", R"(// What it is for.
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
};

inline constexpr File kPanel[] = {
    {"src/screens/$name/$NameController.h", R"(#pragma once

#include "presentation/ViewOwner.h"
#include "screens/$name/$NameView.h"

// The panel of $NameView on the home screen.
class $NameController : public PanelOwner<$NameView> {
public:
    void Initialize(Done onViewActive, Done onShutdown) {
        Open(std::move(onViewActive), std::move(onShutdown));
    }

private:
    void ShowData($NameView& view) override;

    Injected<$NameRenderData::Factory> m_renderDataFactory;

    HAS_FIELDS($NameController);
};
)"},
    {"assets/ui/$nameView.view", R"(// What it is for.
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
};

inline constexpr File kScreen[] = {
    {"src/screens/$name/$NameController.h", R"(#pragma once

#include "presentation/ViewOwner.h"
#include "screens/$name/$NameView.h"

// The screen of $NameView.
class $NameController : public ScreenOwner<$NameView> {
public:
    void Initialize() override { Open(); }

private:
    void ShowData($NameView& view) override;

    Injected<$NameRenderData::Factory> m_renderDataFactory;

    HAS_FIELDS($NameController);
};
)"},
    {"src/screens/$name/$NameActivity.h", R"(#pragma once

#include "presentation/ScreenActivity.h"
#include "screens/$name/$NameController.h"

// What one enters to see $NameView: EnterActivity<$NameActivity>().
class $NameActivity : public ScreenActivity<$NameController> {
    HAS_FIELDS($NameActivity);
};
)"},
    {"src/screens/$name/$NameActivity.cpp", R"(#include "screens/$name/$NameActivity.h"

FIELDS($NameActivity, Activity)
)"},
    {"assets/ui/$nameView.view", R"(// What it is for.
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

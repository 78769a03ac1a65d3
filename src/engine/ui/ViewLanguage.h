#pragma once

#include "engine/base/Json.h"
#include "engine/base/Services.h"

#include <functional>
#include <optional>
#include <string>
#include <string_view>

// What view files say beyond the words that all node files know (see NodeFile.h). Lengths are units of the
// canvas; in the short forms of a rectangle x counts right and y counts down, or inwards from a right or
// lower edge.
//
//   rect     "fill", "fill 8", "fill L T R B"    as large as the parent, less that
//            "tl|t|tr|l|c|r|bl|b|br X Y [W H]"   hangs on that point of the parent by the same point
//            "row-t|row-b L R Y H"               across the parent, at its upper or lower edge
//            "col-l|col-c|col-r T B X W"         down the parent, at an edge or in the middle
//            { "anchorFrom", "anchorTo", "pivot", "place", "extraSize" }    the engine's numbers, y up
//   pivot    [0.5, 0.5]: the point about which it is turned and scaled; moves nothing
//   turn     degrees, clockwise
//   scale, alpha
//   group    { "alpha", "takesHits" }: for this node and all below; {} where the game fades them
//
//   shape    "card", or { "like": "card", "radius": 10, ... } as in the styles file
//   face     "green": the face of a button in its three states; or { "look", "content": "@id" }
//   img      "tex.currency.Coins", or { "name", "grey", "part", "stretch", "cover" }; "" until the game
//            says which
//   raw      the same for pictures that the game loads: {}
//   grid     [20, 20]: such a picture, cut into cells
//   text     "#KEY", or { "text", "style", "align": "center top", "wrap", "fit": [smallest, largest],
//            "color", "outline" }. No words: they stand in the table of texts
//   color    over the whole graphic
//   hit      true or false: whether it stops fingers; "rect", "hex" or { "form", "grow": 16 }: an area of
//            its own
//
//   canvas   { "order", "world", "match" }; the root of a view has one anyway
//   layout   { "row": true } or "column", "flow", "grid": [W, H]; with "columns", "gap", "pad", "align",
//            "stretch"
//   cell     { "ignore", "size": [W, H], "grow" }: what a layout should know of this node
//   fit      "x", "y", "xy": as large as what is in it
//   scroll   { "axis": "x", "y" or "xy" }; the first kid is what moves
//   slider, button, toggle, blink, pin    components, with their fields
//   scaleButton    a button without a face: all that stands in it gives way under the finger
//   anim     { "fwd", "back", "loop", "play", "tweens": ["moveY 80 0 OutBack 0 0.5"] }, see ViewAnimation.h
//   showHide ["id", ...]: the animations with which a view comes and goes
//
//   sample   what the workbench fills in for a picture of the view, and the game never shows: a text, a
//            picture, a value; or { "id": sample } for nodes below, with "@" for the node itself, "@at" for
//            its place, "@color", and "@off" to switch it off. On a template a list: one for each copy.
//            A text may be a "#KEY", or { "#KEY": [3, "#OTHER"] } with what belongs into its places; so may
//            one that only puts others together, { "-{0}": ["#KEY"] }
//
// The game has widgets of its own, which it puts in place of the engine's. Buttons and toggles are the game's
// alone.
struct ViewWords {
    std::string text = "Label", image = "Image", raw = "Image", slider = "Slider";
    std::string button, scaleButton, toggle;
    Json spring;    // fields of every scaleButton, unless a view says otherwise
    std::string anim = "UIAnimation", blink = "BlinkingUI", pin = "PinUI";

    std::string besideScroll;    // a component that every scroll view gets beside it

    bool showsSamples = false;
    // The text under a key, or none. Without it labels show what they hold.
    std::function<std::optional<std::string>(std::string_view key)> findText;
    // The same for samples, with its places filled.
    std::function<std::string(std::string_view key, const Json& arguments)> fillText;
};

// Makes the language known to the services' NodeFiles.
void AddViewLanguage(Services& services);

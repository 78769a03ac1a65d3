/*
 * Turns the short text of an animation into a Json of component fields. ReadAnimation renames the
 * top-level keys and hands each tween to ReadTween, which splits it at white space. Targets go
 * through the caller's finder, so the objects must exist by then, and the moved object's present
 * alpha or place is stored as its rest value. Both functions share one message string, in which a
 * later mistake overwrites an earlier one; the caller must look at it before using the fields.
 */
#include "engine/ui/ViewAnimation.h"

#include "engine/scene/Tween.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Rectangle.h"

#include <fmt/core.h>

#include <sstream>
#include <utility>

namespace {
constexpr std::pair<std::string_view, std::string_view> kKinds[] = {{"alpha", "CanvasGroup"},
                                                                    {"moveX", "MoveX"},
                                                                    {"moveY", "MoveY"},
                                                                    {"punch", "PunchScale"},
                                                                    {"dscale", "DistanceScale"}};

using Finder = std::function<Object*(const std::string&)>;

Json ReadTween(const std::string& text, const Finder& find, std::string& message) {
    std::istringstream words(text);
    std::string kind;
    float from = 0, to = 0;
    words >> kind >> from >> to;
    std::string_view type;
    for (const auto& [word, name] : kKinds)
        if (word == kind) type = name;
    // The stream has failed if a word is missing or FROM or TO is no number; the type stays empty
    // if the kind isn't in the table.
    if (!words || type.empty()) {
        message = fmt::format("\"{}\" is no tween: <alpha|moveX|moveY|punch|dscale> FROM TO", text);
        return {};
    }

    std::string ease = "Linear", target = "@", word;
    float window[2] = {0, 1};
    int numbers = 0;
    // The optional words are told apart by their look, not their position, so "@id" may stand
    // before the easing.
    while (words >> word) {
        if (word[0] == '@')
            target = word;
        else if (EnumFromName<Ease>(word))
            ease = word;
        else if (const Json number(word); numbers < 2 && (number.ToDouble() != 0 || word == "0"))
            window[numbers++] = number.ToFloat();
        else
            message = fmt::format("\"{}\": what is \"{}\"?", text, word);
    }
    if (window[1] <= window[0]) message = fmt::format("\"{}\" ends before it begins", text);

    Object* moved = find(target);
    if (!moved) return {};
    Json tween = Json::Object({{"target", target}, {"animation", type}, {"ease", ease}, {"enabled", true}});
    tween["startEndValues"] = Json::Array({from, to});
    tween["timeline"] = Json::Array({window[0], window[1]});
    if (kind == "alpha") {
        CanvasGroup* group = moved->Get<CanvasGroup>();
        // The tween fades through this group, so a node without one gets it here.
        if (!group) group = &moved->Add<CanvasGroup>();
        tween["m_cg"] = target;
        tween["m_initAlpha"] = group->alpha;
    } else {
        const Vec2 place = moved->Get<Rectangle>()->Place();
        tween["m_rt"] = target;
        tween["m_initAnchoredPosition"] = Json::Array({place.x, place.y});
    }
    return tween;
}
}    // namespace

Json ReadAnimation(const Json& animation, const Finder& find, std::string& message) {
    Json fields = Json::Object(), tweens = Json::Array();
    for (const auto& [key, value] : animation.GetMembers()) {
        if (key == "fwd")
            fields["m_forwardDuration"] = value;
        else if (key == "back")
            fields["m_backwardDuration"] = value;
        else if (key == "loop")
            fields["m_loop"] = value;
        else if (key == "play")
            fields["m_playOnEnable"] = value;
        else if (key != "tweens")
            message = fmt::format("An animation has no \"{}\"", key);
    }
    for (const Json& tween : animation["tweens"].GetItems())
        tweens.Add(ReadTween(tween.ToText(), find, message));
    fields["animations"] = std::move(tweens);
    return fields;
}

/*
 * Walks a sample and a node tree together, so that a view can show content without the game
 * filling it. FillInSample handles one node: a list clones it, a key names nodes below it or, with
 * a leading "@", something of the node itself, and a plain value goes to the components that can
 * show it. FillInBelow looks for a name and hands each match back to FillInSample, so the two call
 * each other down the tree.
 */
#include "engine/ui/ViewSamples.h"

#include "engine/scene/NodeFile.h"
#include "engine/scene/Scene.h"
#include "engine/ui/ButtonFace.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "engine/ui/ViewLanguage.h"

namespace {
void FillInBelow(Object& object, std::string_view id, const Json& sample, NodeFiles& files) {
    // The search goes on below a match, so nodes that share a name all get the same value.
    if (object.Name() == id) FillInSample(object, sample, files);
    // Templates add more.
    const std::vector<Object*> children(object.Children().begin(), object.Children().end());
    for (Object* child : children) FillInBelow(*child, id, sample, files);
}

// The key of a text, or a pattern around other texts: "-{0}".
bool IsToFillIn(std::string_view text) {
    return text.starts_with('#') || text.find('{') != std::string_view::npos;
}

// As the players read it, where somebody knows the words behind a key.
std::string TextOf(const Object& object, std::string_view text, const Json& arguments) {
    const ViewWords& words = object.GetScene().GetServices().Get<ViewWords>();
    return IsToFillIn(text) && words.fillText ? words.fillText(text, arguments) : std::string(text);
}

// From its upper left corner, wherever its pivot is.
void PlaceOnBoard(Rectangle& rectangle, const Json& place) {
    // The sample counts y downwards, the rectangle upwards. Place [10, 20] with a size of 100 by
    // 50 gives the corner (10, -20) and insets from (10, -70) to (110, -20).
    const Vec2 corner(place.At(0).ToFloat(), -place.At(1).ToFloat()), size = rectangle.Size();
    rectangle.SetInsets(corner - Vec2(0, size.y), corner + Vec2(size.x, 0));
}

// Whatever shows that something is so must be there.
void ShowSwitch(Object& object, bool value) {
    SampleWidget* widget = nullptr;
    for (const std::unique_ptr<Component>& component : object.Components())
        if (!widget) widget = dynamic_cast<SampleWidget*>(component.get());
    if (widget) widget->ShowSample(value);
    // A widget stays active for false, as it has to be seen to show that state. A node without one
    // is hidden instead.
    if (value || !widget) object.SetActive(value);
}
}    // namespace

void FillInSample(Object& object, const Json& sample, NodeFiles& files) {
    if (sample.IsArray()) {
        for (const Json& one : sample.GetItems()) {
            // Only the clone is filled, so the next entry starts from the same template. If
            // cloning fails, the rest of the list is dropped.
            Object* clone = files.Clone(object);
            if (!clone) return;
            FillInSample(*clone, one, files);
            clone->SetActive(true);
        }
        return;
    }
    for (const auto& [id, inner] : sample.GetMembers())
        if (id == "@")
            FillInSample(object, inner, files);
        else if (id == "@at")
            PlaceOnBoard(*object.Get<Rectangle>(), inner);
        else if (id == "@color")
            object.Get<Graphic>()->color =
                object.GetScene().GetServices().Get<Styles>().FindColor(inner.TextView()).value_or(Color());
        else if (id == "@off")
            object.SetActive(false);
        else if (Label* label = IsToFillIn(id) ? object.Get<Label>() : nullptr)
            label->SetText(TextOf(object, id, inner));
        else
            FillInBelow(object, id, inner, files);

    if (sample.GetKind() == Json::Kind::Bool) {
        ShowSwitch(object, sample.ToBool());
    } else if (sample.IsNumber()) {
        if (Slider* slider = object.Get<Slider>()) slider->SetValue(sample.ToFloat());
        if (Label* label = object.Get<Label>()) label->SetText(sample.ToText());
    } else if (sample.IsText()) {
        // The order decides: only the first of these that the node has takes the text.
        if (Label* label = object.Get<Label>())
            label->SetText(TextOf(object, sample.TextView(), Json()));
        else if (Image* image = object.Get<Image>())
            image->SetPicture(sample.TextView());
        else if (ButtonFace* face = object.Get<ButtonFace>())
            face->SetLook(sample.TextView());
        else if (Shape* shape = object.Get<Shape>())
            shape->SetStyle(sample.TextView());
    }
}

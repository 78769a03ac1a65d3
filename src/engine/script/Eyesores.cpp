/*
 * Walks the objects that are switched on and not faded out, notes texts that overflow and pictures
 * that stay blank, and puts the file and line of the description in front where they are known.
 * Look adds to one list on its way down, so an object comes before those below it. PlaceInFile
 * climbs to a known node and descends again for each find.
 */
#include "engine/script/Eyesores.h"

#include "engine/gfx/Device.h"
#include "engine/scene/FieldPath.h"
#include "engine/scene/NodeOrigin.h"
#include "engine/scene/NodePlan.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "engine/ui/Rectangle.h"

#include <fmt/core.h>

#include <algorithm>

std::string PlaceInFile(const Object& object) {
    std::vector<size_t> way;    // up to where the description is known, by places among siblings
    const Object* known = &object;
    while (known && !known->Get<NodeOrigin>()) {
        // Counted from the bottom, so the last entry is the topmost. For the first child of the
        // known object's third child, way is 0, 2, and the descent takes kids[2], then kids[0].
        if (const Object* parent = known->Parent())
            way.push_back(std::ranges::find(parent->Children(), known) - parent->Children().begin());
        known = known->Parent();
    }
    if (!known) return "";
    const Node* node = known->Get<NodeOrigin>()->node.get();
    const std::string& file = node->file;
    int line = node->line;
    // Stops at a place for which the description has no kid, such as a child added by code; the
    // line found so far stands.
    for (; !way.empty() && way.back() < node->kids.size(); way.pop_back()) {
        node = &node->kids[way.back()];
        if (node->file == file) line = node->line;
    }
    return fmt::format("{}:{}: ", file, line);
}

namespace {
void Look(const Object& object, std::vector<std::string>& eyesores) {
    if (!object.IsActive()) return;
    const CanvasGroup* group = object.Get<CanvasGroup>();
    if (group && group->alpha <= 0) return;
    const Rectangle* rectangle = object.Get<Rectangle>();
    if (Label* label = object.Get<Label>(); label && rectangle && label->Overflows())
        eyesores.push_back(fmt::format("{}{}: \"{}\" doesn't fit into {:.0f} x {:.0f}", PlaceInFile(object),
                                       NameByFields(object), label->Text(), rectangle->Size().x,
                                       rectangle->Size().y));
    const Image* image = object.Get<Image>();
    // Without a device that draws, a blank picture says nothing.
    if (image && image->IsBlank() && object.GetScene().GetServices().Get<Device>().Draws())
        eyesores.push_back(fmt::format("{}{}: {} stays blank", PlaceInFile(object), NameByFields(object),
                                       image->PictureName()));
    for (const Object* child : object.Children()) Look(*child, eyesores);
}
}    // namespace

std::vector<std::string> FindEyesores(const Object& root) {
    std::vector<std::string> eyesores;
    Look(root, eyesores);
    return eyesores;
}

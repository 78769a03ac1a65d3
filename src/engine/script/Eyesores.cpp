#include "engine/script/Eyesores.h"

#include "engine/gfx/Device.h"
#include "engine/scene/FieldPath.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "engine/ui/Rectangle.h"

#include <fmt/core.h>

namespace {
void Look(const Object& object, std::vector<std::string>& eyesores) {
    if (!object.IsActive()) return;
    const CanvasGroup* group = object.Get<CanvasGroup>();
    if (group && group->alpha <= 0) return;
    const Rectangle* rectangle = object.Get<Rectangle>();
    if (Label* label = object.Get<Label>(); label && rectangle && label->Overflows())
        eyesores.push_back(fmt::format("{}: \"{}\" doesn't fit into {:.0f} x {:.0f}", NameByFields(object),
                                       label->Text(), rectangle->Size().x, rectangle->Size().y));
    const Image* image = object.Get<Image>();
    if (image && image->IsBlank() && object.GetScene().GetServices().Get<Device>().Draws())
        eyesores.push_back(fmt::format("{}: {} stays blank", NameByFields(object), image->PictureName()));
    for (const Object* child : object.Children()) Look(*child, eyesores);
}
}    // namespace

std::vector<std::string> FindEyesores(const Object& root) {
    std::vector<std::string> eyesores;
    Look(root, eyesores);
    return eyesores;
}

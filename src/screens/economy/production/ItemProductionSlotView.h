#pragma once

#include "engine/scene/Component.h"

#include <functional>
#include <memory>
#include <string_view>

class BaseButton;
class Image;
class ItemProductionProcessTileView;
class ResourceLoader;
struct ItemProductionProcessRenderData;

// A place of a producer: cold, or at work.
class ItemProductionSlotView : public Component {
public:
    // No data: the place is free, and says so.
    void SetData(const std::shared_ptr<ItemProductionProcessRenderData>& data, std::string_view emptySlotText,
                 std::string_view emptySlotPicture, ResourceLoader& resourceLoader,
                 std::function<void()> onSelectRecipe);

    // By the list.
    void Initialize() {}
    void Shutdown();

private:
    BaseButton* m_selectRecipeButton = nullptr;
    Image* m_emptySlotImage = nullptr;
    ItemProductionProcessTileView* m_processTile = nullptr;

    HAS_FIELDS(ItemProductionSlotView);
};

/*
 * Builds what a material tile shows: icon, name and a function that writes the quantity text. The
 * function is called again while the tile is shown, so stock and colour stay current, whereas
 * producedNow is read once, at creation.
 */
#include "screens/economy/production/RecipeMaterialRenderData.h"

#include "core/BigAmount.h"
#include "core/IdleNotation.h"
#include "data/InventoryDomainController.h"
#include "economy/camp/CampaignTables.h"
#include "economy/production/ItemProductionDomainController.h"

using FloatExtensions::ToIdleString;

namespace {
// Where there is plenty, "3.08m/100" says no more than "3m/100", and doesn't fit.
std::string StockText(float stock, float required) {
    constexpr float kPlenty = 100;
    std::string text = idleNotation::Towards(stock, required);
    const size_t point = text.find('.');
    // In "3.08m" the point is at 1 and the "m" at 4, so three characters go and "3m" is left. If
    // only digits follow the point, the search gives npos and the text is cut to its end.
    if (stock > kPlenty * required && point != text.npos)
        text.erase(point, text.find_first_not_of("0123456789", point + 1) - point);
    return text;
}
}    // namespace

std::shared_ptr<RecipeMaterialRenderData> RecipeMaterialRenderData::Factory::Create(
    ItemType type, float requiredQuantity, bool requirementOnly) const {
    const ItemDefinition& item = *m_tables->Item(type);
    auto data = std::make_shared<RecipeMaterialRenderData>();
    data->imageKey = item.iconKey;
    data->title = item.nameKey;

    const std::string required = "<color=white>" + ToIdleString(requiredQuantity) + "</color>";
    // Returns before the stock or the production is asked for, so producedNow stays false.
    if (requirementOnly) {
        data->materialQuantityFunc = [required] { return required; };
        return data;
    }
    data->producedNow = m_productionDC->IsItemBeingProducedNow(type);
    // Type and amounts are captured by value, so the function doesn't depend on this call's
    // arguments living on.
    data->materialQuantityFunc = [inventory = m_inventoryDC.get(), type, requiredQuantity, required] {
        if (inventory->IsAutoEnabled(type)) return "<color=#FF4F30>Auto</color>/" + required;
        const std::string_view colour = inventory->Has(type, requiredQuantity) ? "lime" : "yellow";
        return "<color=" + std::string(colour) + ">" +
               StockText(inventory->GetItemQuantity(type), requiredQuantity) + "</color>/" + required;
    };
    return data;
}

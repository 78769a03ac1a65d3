/*
 * Builds the links that tasks hand to the screens. Those bound to the map go through LinkTo and
 * those to main menu buttons through LinkToButton; the more special ones only choose names and the
 * order of taps.
 */
#include "liveops/tasks/ActionLink.h"

ActionLink NoWay(std::string refusal) {
    ActionLink link;
    link.refusal = std::move(refusal);
    return link;
}

// Filled by position in the order of the struct's fields; the empty braces leave the controller
// unnamed.
ActionLink LinkTo(MapObjectType type, int id, std::string view, std::vector<std::string> elements) {
    return {MapObjectID{type, id}, std::move(view), {}, std::move(elements)};
}

ActionLink LinkToButton(std::string element) {
    return {{}, "MainMenuView", "HomeController", {std::move(element)}};
}

ActionLink LinkToShop() { return LinkToButton("HomeView/m_shopButton"); }

ActionLink LinkToUpgrade(int mineId, MineStat stat) {
    // Whatever is neither load capacity nor shipping speed gets the mining rate button.
    const char* button = stat == MineStat::LoadCapacity    ? "m_loadCapacityVector.m_upgradeButton"
                         : stat == MineStat::ShippingSpeed ? "m_shippingSpeedVector.m_upgradeButton"
                                                           : "m_miningRateVector.m_upgradeButton";
    return LinkTo(MapObjectType::Mine, mineId, "MineView", {button});
}

namespace {
ActionLink LinkToGood(ItemType type, ItemProducerType producer, std::string element) {
    const char* tab = producer == ItemProducerType::Mine       ? "m_oreFilterToggle"
                      : producer == ItemProducerType::Refinery ? "m_refinedFilterToggle"
                                                               : "m_craftedFilterToggle";
    // The elements are pointed at in turn: the filter tab first, then the item, then the button
    // asked for.
    return LinkTo(MapObjectType::Storage, 0, "StorageView",
                  {tab, "ITEM:" + EnumName(type), std::move(element)});
}
}    // namespace

ActionLink LinkToSale(ItemType type, ItemProducerType producer) {
    return LinkToGood(type, producer, "m_sellWidget.m_sellButton");
}

ActionLink LinkToAutoSale(ItemType type, ItemProducerType producer) {
    return LinkToGood(type, producer, "m_sellWidget.m_autoSellToggle");
}

ActionLink LinkToPlan(HexCoord position) {
    // The plan is found by its hex position; its own button comes first, then the unlock button of
    // the details.
    return LinkTo(MapObjectType::Bonfire, 0, "BuildTreePanelView",
                  {"SKILL_ID:" + position.ToString() + ".m_button", "m_skillDetails.m_unlockButton"});
}

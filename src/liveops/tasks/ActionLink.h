#pragma once

#include "core/HexCoord.h"
#include "core/ItemType.h"
#include "core/MapObjectID.h"
#include "core/MineStat.h"

#include <optional>
#include <string>
#include <vector>

// Where the "go" button of a task or of a tutorial step leads. Classes are named as in their files; the rules
// know nothing else of screens.
struct ActionLink {
    std::optional<MapObjectID> mapObjectId;    // the map turns to it and opens it
    std::string associatedViewType;            // the view to open or to wait for; may be empty
    std::string associatedControllerType;      // who owns that view; may be empty
    // To point at, one after the other: "m_sellWidget.m_sellButton", or one of another view that the tap
    // before opens: "RecepieSelectionView/m_startProductionButton".
    std::vector<std::string> viewElementName = {};
    std::string refusal = {};    // text key: it can't be done right now, and this says so
    // How much is up to the player. Else a sale offers all there is, and nothing but its button can be
    // tapped.
    bool leavesChoice = false;
};

ActionLink NoWay(std::string refusal = "#TASK_WAY_CLOSED");

ActionLink LinkTo(MapObjectType type, int id = 0, std::string view = {},
                  std::vector<std::string> elements = {});
ActionLink LinkToButton(std::string element);    // below the map: "HomeView/m_adButton"
ActionLink LinkToShop();
ActionLink LinkToUpgrade(int mineId, MineStat stat);
ActionLink LinkToSale(ItemType type, ItemProducerType producer);        // and who makes it
ActionLink LinkToAutoSale(ItemType type, ItemProducerType producer);    // the switch of its sale by itself
ActionLink LinkToPlan(HexCoord position);

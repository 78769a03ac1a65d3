#pragma once

#include "core/MapObjectID.h"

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
};

#pragma once

#include "core/ItemType.h"
#include "core/MapObjectID.h"

#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

using PickResult = std::variant<MapObjectID, ItemType>;

// One step of a choice on the map: waits until the player has picked something that will do.
class ICustomPicker {
public:
    using InvalidPick = std::function<void(std::string_view reasonKey)>;
    using Complete = std::function<void(std::optional<PickResult>)>;    // none calls the whole choice off

    virtual ~ICustomPicker() = default;
    virtual const std::string& Message() const = 0;    // key
    virtual void Start(std::vector<PickResult>& results, InvalidPick onInvalidPick, Complete onComplete) = 0;
    virtual void Cancel() = 0;
};

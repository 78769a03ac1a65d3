#pragma once

#include "engine/base/Event.h"
#include "screens/home/CustomPicker.h"
#include "screens/home/MapValidators.h"

#include <memory>

struct HomeContext;

// Waits for a tap on a thing of the map.
class MapObjectPicker : public ICustomPicker {
public:
    using Validator = std::unique_ptr<IMapObjectValidator<MapObjectComponent>>;    // none: anything will do
    MapObjectPicker(HomeContext& context, std::string message, Validator validator = nullptr)
        : m_homeContext(context), m_message(std::move(message)), m_validator(std::move(validator)) {}

    const std::string& Message() const override { return m_message; }
    void Start(std::vector<PickResult>& results, InvalidPick onInvalidPick, Complete onComplete) override;
    void Cancel() override { m_taps.Clear(); }

private:
    void HandleMapObjectClicked(MapObjectComponent& object);

    HomeContext& m_homeContext;
    std::string m_message;
    Validator m_validator;
    InvalidPick m_onInvalidPick;
    Complete m_onComplete;
    Subscriptions m_taps;
};

// Opens the panel of the mine that was picked before, and waits for one of its ores. The player may go on to
// another mine there: then that one takes its place. Closing the panel calls the choice off.
class ItemPicker : public ICustomPicker {
public:
    using Validator = std::unique_ptr<IMapObjectValidator<ItemType>>;
    ItemPicker(HomeContext& context, std::string message, Validator validator = nullptr)
        : m_homeContext(context), m_message(std::move(message)), m_validator(std::move(validator)) {}

    const std::string& Message() const override { return m_message; }
    void Start(std::vector<PickResult>& results, InvalidPick onInvalidPick, Complete onComplete) override;
    void Cancel() override;

private:
    void HandleItemSelected(int mineId, std::optional<ItemType> item);

    HomeContext& m_homeContext;
    std::string m_message;
    Validator m_validator;
    InvalidPick m_onInvalidPick;
    Complete m_onComplete;
    std::vector<PickResult>* m_results = nullptr;    // of the steps before
};

#pragma once

#include "core/MineStat.h"

class DataRow;

// What one upgrade of a mine set adds to the factor of each stat.
struct StatModDataDefinition {
    float miningRate = 0, shippingSpeed = 0, loadCapacity = 0;

    float Step(MineStat stat) const {
        switch (stat) {
            case MineStat::MiningRate:
                return miningRate;
            case MineStat::ShippingSpeed:
                return shippingSpeed;
            case MineStat::LoadCapacity:
                return loadCapacity;
            default:
                return 0;
        }
    }

    struct Factory {
        static StatModDataDefinition Create(const DataRow& row);
    };
};

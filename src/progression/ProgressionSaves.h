#pragma once

class DataRow;
class Json;
class Services;

// Both skill trees. Unlocking their skills again opens mines and features and gives their bonuses.
void SaveTrees(Services& services, Json& node);
void LoadTrees(Services& services, const DataRow& node);

#pragma once

class DataRow;
class Json;
class Services;

// Both skill trees. Unlocking their skills again opens mines and features and gives their bonuses.
void SaveTrees(Services& services, Json& node);
void LoadTrees(Services& services, const DataRow& node);

void SaveRooms(Services& services, Json& node);
void LoadRooms(Services& services, const DataRow& node);

void SaveManagers(Services& services, Json& node);
void LoadManagers(Services& services, const DataRow& node);

void SaveOldManagers(Services& services, Json& node);
void LoadOldManagers(Services& services, const DataRow& node);

// When the free chests come back.
void SaveLootbox(Services& services, Json& node);
void LoadLootbox(Services& services, const DataRow& node);

// The same in every campaign.
void SaveAchievements(Services& services, Json& node);
void LoadAchievements(Services& services, const DataRow& node);
void SaveRelics(Services& services, Json& node);
void LoadRelics(Services& services, const DataRow& node);
void SaveGemUpgrades(Services& services, Json& node);
void LoadGemUpgrades(Services& services, const DataRow& node);
void SavePerks(Services& services, Json& node);
void LoadPerks(Services& services, const DataRow& node);

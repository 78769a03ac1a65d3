#pragma once

class DataRow;
class DateTime;
class Json;
class Services;

// The chapter, its tier and since when the camp stands.
void SaveChapter(Services& services, Json& node);
void LoadChapter(Services& services, const DataRow& node);

void SaveMines(Services& services, Json& node);
void LoadMines(Services& services, const DataRow& node);

void SaveBeacon(Services& services, Json& node);
void LoadBeacon(Services& services, const DataRow& node);

void SaveProduction(Services& services, Json& node);
void LoadProduction(Services& services, const DataRow& node);

void SaveBuildings(Services& services, Json& node);
void LoadBuildings(Services& services, const DataRow& node);

// Running boosts, and gifts that wait.
void SaveBoosts(Services& services, Json& node);
void LoadBoosts(Services& services, const DataRow& node);
// A boost that is running, but whose end has passed: it ends now, and the replay of the time away since
// idleStart counts it for as long as it really ran.
void ReplayEndedBoosts(Services& services, DateTime idleStart);

// The generator of boosters and what was claimed today: the same in every campaign.
void SaveBoosters(Services& services, Json& node);
void LoadBoosters(Services& services, const DataRow& node);

void SaveOreOrb(Services& services, Json& node);
void LoadOreOrb(Services& services, const DataRow& node);

void SaveOrders(Services& services, Json& node);
void LoadOrders(Services& services, const DataRow& node);

void SaveMarket(Services& services, Json& node);
void LoadMarket(Services& services, const DataRow& node);

#pragma once

class DataRow;
class Json;
class Services;

// What is open now, and until when. What has ended meanwhile isn't restored.
void SaveTimedEvents(Services& services, Json& node);
void LoadTimedEvents(Services& services, const DataRow& node);

// Products bought for shells, and the shells.
void SavePurchases(Services& services, Json& node);
void LoadPurchases(Services& services, const DataRow& node);

// What the player thinks of the game.
void SaveRating(Services& services, Json& node);
void LoadRating(Services& services, const DataRow& node);

void SaveValorGenerator(Services& services, Json& node);
void LoadValorGenerator(Services& services, const DataRow& node);

// Waits for free spins and spin tokens.
void SaveShopTimers(Services& services, Json& node);
void LoadShopTimers(Services& services, const DataRow& node);

// The quest board of an event.
void SaveTasks(Services& services, Json& node);
void LoadTasks(Services& services, const DataRow& node);

void SaveSeason(Services& services, Json& node);
void LoadSeason(Services& services, const DataRow& node);

void SaveTutorial(Services& services, Json& node);
void LoadTutorial(Services& services, const DataRow& node);

void SaveTournament(Services& services, Json& node);
void LoadTournament(Services& services, const DataRow& node);

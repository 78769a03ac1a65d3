#pragma once

class DataRow;
class Json;
class Services;

// What the player owns for good, and what belongs to the campaign.
void SavePermanentWallet(Services& services, Json& node);
void LoadPermanentWallet(Services& services, const DataRow& node);
void SaveWallet(Services& services, Json& node);
void LoadWallet(Services& services, const DataRow& node);

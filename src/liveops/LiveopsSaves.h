#pragma once

class DataRow;
class Json;
class Services;

// What is open now, and until when. What has ended meanwhile isn't restored.
void SaveTimedEvents(Services& services, Json& node);
void LoadTimedEvents(Services& services, const DataRow& node);

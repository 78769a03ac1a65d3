/*
 * Declares how time metrics go into a Json node and come back through a DataRow.
 */
#pragma once

class DataRow;
class Json;
class Services;

// Sessions so far.
void SaveTimeMetrics(Services& services, Json& node);
void LoadTimeMetrics(Services& services, const DataRow& node);

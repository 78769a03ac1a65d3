#pragma once

class Services;

// Registers what this folder holds: mines, production, market, orders.
void AddEconomyServices(Services& services);

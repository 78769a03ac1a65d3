#pragma once

class Services;

// Registers what this folder holds: definitions, items, wallets.
void AddDataServices(Services& services);

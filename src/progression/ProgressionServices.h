#pragma once

class Services;

// Registers what this folder holds: managers, trees, relics, rooms.
void AddProgressionServices(Services& services);

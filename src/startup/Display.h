#pragma once

class Services;

// What lets the game be seen and touched: its asset files, the scene and the interface.
void AddDisplayServices(Services& services);
void InitializeDisplay(Services& services);    // from now on, every frame

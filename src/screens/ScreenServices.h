#pragma once

class Services;

// Registers what this folder holds: controllers and render data of the screens.
void AddScreenServices(Services& services);

#pragma once

class Services;

// Registers what this folder holds: render pipeline, camp map, home screen.
void AddMapServices(Services& services);

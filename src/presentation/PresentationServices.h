#pragma once

class Services;

// Registers what this folder holds: activities, controllers, views.
void AddPresentationServices(Services& services);

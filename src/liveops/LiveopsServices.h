#pragma once

class Services;

// Registers what this folder holds: tasks, tutorial, events, shop.
void AddLiveopsServices(Services& services);

#pragma once

class Services;

// Registers what this folder holds: clocks, timers, texts, numbers.
void AddCoreServices(Services& services);

#pragma once

class Services;

// Registers what this folder holds: profile, server time, remote configuration, ads.
void AddOutsideServices(Services& services);

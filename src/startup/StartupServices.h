#pragma once

class Services;

// Registers what this folder holds: the login.
void AddStartupServices(Services& services);

#pragma once

class Services;

// The tribe's skull, by which the desktop tells the game's windows from others.
void ShowWindowIcon(Services& services);

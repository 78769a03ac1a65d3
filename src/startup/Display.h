#pragma once

class Services;

// Lets the game be seen, touched and heard, from now on in every frame.
void InitializeDisplay(Services& services);

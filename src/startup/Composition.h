#pragma once

class Services;

// Registers everything the game is made of; nothing is made yet. Whoever composes a game adds its platform
// (time source, device, folders) beforehand and may put substitutes in place afterwards.
void ComposeGame(Services& services);

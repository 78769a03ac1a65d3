#pragma once

class Services;

// Services make themselves when they are first asked for; here stand those that need words. Whoever composes
// a game adds its platform (time source, device, folders) beforehand and may put substitutes in place
// afterwards.
void ComposeGame(Services& services);

#pragma once

#include <string>

class Services;

// The one list whose order everything relies on: who is initialized first subscribes first, and is fed first
// when time passes. Start-up runs the stages one after the other; between them it may wait for the world
// outside.
namespace Stages {
// Clocks, tables, and the rules that others build on. Answers why the game can't start; "" when it can.
std::string ContinuePrimaryLoad(Services& services);
void SecondaryLoad(Services& services);
void Tertiary(Services& services);

// All of them, for those who play without a window. A saved or a new game comes afterwards.
std::string RunAll(Services& services);
}    // namespace Stages

/*
 * Drives the machine through a fixed course of timed orders to ShredderControls. An order persists
 * there until the next replaces it, and a turning machine walks on, so turns cover ground too.
 */
#include "films/shredder/ShredderScript.h"

#include "films/shredder/ShredderControls.h"

FIELDS(ShredderScript, AdCinematicBase, required(shredderControls), required(wall))

void ShredderScript::Upgrade() {
    shredderControls->UpgradeSpeed();
    shredderControls->UpgradeSaw();
    wall->SetActive(false);
}

// art/ads/field.py lays the field along this way.
void ShredderScript::CreateScript() {
    const auto forward = [this](float seconds) { Do([this] { shredderControls->GoForward(); }, seconds); };
    const auto left = [this](float seconds) { Do([this] { shredderControls->TurnLeft(); }, seconds); };
    const auto right = [this](float seconds) { Do([this] { shredderControls->TurnRight(); }, seconds); };
    const auto stop = [this](float seconds) { Do([this] { shredderControls->Stop(); }, seconds); };

    Delay(1);
    forward(5);
    // At the default 112.5 degrees a second this is about 92 degrees, a quarter turn.
    right(0.82f);
    forward(2.3f);
    left(0.1f);
    forward(1.2f);
    stop(1.3f);    // unloads copper
    right(0.5f);
    forward(1);    // against the wall
    stop(0.5f);
    // Given no time of its own; the stop after it leaves time for the saws to change.
    Do([this] { Upgrade(); }, 0);
    stop(2.8f);
    right(0.5f);
    forward(1.8f);
    left(0.13f);
    forward(3);
    right(0.85f);
    forward(3.2f);
    left(0.12f);
    forward(1.5f);
    stop(2.7f);    // unloads diamonds
}

#pragma once

#include <cstdint>
#include <functional>
#include <vector>

class Label;
class Object;
class Slider;

// The motions with which the interface answers, the same on every screen. They run on real time.
namespace motion {
void Punch(Object& object, float delay = 0);    // swells once: there is more of it now, or it is new

void Fill(Slider& bar, float share);    // glides there from where it stands

// What has been won or found comes tile by tile, once its popup has opened; long lists hurry. It begins anew
// with each call: not for what is only filled again.
void Arrive(const std::vector<Object*>& tiles, float delay = 0);
template <class Tile>
void Arrive(const std::vector<Tile*>& tiles, float delay = 0) {
    std::vector<Object*> objects;
    for (Tile* tile : tiles) objects.push_back(&tile->GetObject());
    Arrive(objects, delay);
}

// A number that is worth waiting for: from 0 to what it is. `show` gets the share of it.
void CountUp(Object& shown, std::function<void(float share)> show, float delay = 0);
void CountUp(Label& label, std::function<int64_t()> amount, float delay = 0);    // it may change meanwhile
}    // namespace motion

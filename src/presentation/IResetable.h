#pragma once

// A screen that guidance leads through: before it points at something, it puts the screen back to where a
// player begins.
class IResetable {
public:
    virtual ~IResetable() = default;
    virtual void Reset() = 0;
    // Before each thing that it points at, also for whoever has chosen by themselves: what that does is done
    // whole. Afterwards their choice comes back.
    virtual void OfferAll() {}
};

#pragma once

#include "films/AdCinematicBase.h"

class ShredderControls;

// Half a minute of the shredder: it eats a row of copper, unloads, grows at the wall and goes for the
// diamonds.
class ShredderScript : public AdCinematicBase {
public:
    float Timescale() const override { return 1; }

protected:
    void CreateScript() override;

private:
    void Upgrade();

    ShredderControls* shredderControls = nullptr;
    Object* wall = nullptr;

    HAS_FIELDS(ShredderScript);
};

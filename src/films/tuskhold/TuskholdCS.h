#pragma once

#include "films/tuskhold/TuskholdSelectable.h"

class TuskholdUnit;

// A construction site. It falls from the sky, and becomes a building once somebody has worked on it.
class TuskholdCS : public Component, public ISelectable {
public:
    void Build(TuskholdUnit& unit);    // several finish it no sooner than one
    bool IsFinished() const { return finalBuilding->IsSwitchedOn(); }

protected:
    void OnSwitchOn() override;

private:
    void Finish();

    Object* finalBuilding = nullptr;
    Object* buildSlider = nullptr;    // a bar
    std::vector<TuskholdUnit*> m_builders;

    HAS_FIELDS(TuskholdCS);
};

#pragma once

#include "films/tuskhold/TuskholdUnit.h"

// Carries ore from one place to another and back for more, until he is sent elsewhere.
class TuskholdPorter : public TuskholdUnit {
public:
    using TuskholdUnit::Init;
    void Init(TuskholdSelectable& base, std::function<void()> onDropped);

    void DoAction(TuskholdSelectable& target) override;
    void StartShipping(TuskholdSelectable& pick, TuskholdSelectable& drop);

private:
    void ContinueShipping();    // at one end of his way
    void GoOn();

    Object* cargo = nullptr;    // on his back
    bool m_hasCargo = false;
    TuskholdSelectable* m_base = nullptr;
    TuskholdSelectable *m_pickCargoPoint = nullptr, *m_dropCargoPoint = nullptr;
    std::function<void()> m_onDropped;

    HAS_FIELDS(TuskholdPorter);
};

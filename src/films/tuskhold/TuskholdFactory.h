#pragma once

#include "films/tuskhold/TuskholdSelectable.h"

// Makes boots, one pair at a time, and keeps them until somebody fetches them.
class TuskholdFactory : public Component, public ISelectable {
public:
    void Craft();    // is paid for even while a pair lies ready
    void PickItem();
    bool IsItemReady() const { return m_itemReady; }

protected:
    void Start() override;

private:
    Object* craftSlider = nullptr;    // a bar
    Object* craftedItem = nullptr;    // a bubble
    bool m_itemReady = false;
    bool m_isCrafting = false;

    HAS_FIELDS(TuskholdFactory);
};

/*
 * Craft charges for the boots and fills the bar, then the item waits in its bubble until PickItem
 * takes it.
 */
#include "films/tuskhold/TuskholdFactory.h"

#include "films/tuskhold/TuskholdMain.h"
#include "films/tuskhold/TuskholdMotions.h"

FIELDS(TuskholdFactory, Component, required(craftSlider), required(craftedItem))

void TuskholdFactory::Start() {
    craftSlider->SetActive(false);
    craftedItem->SetActive(false);
}

void TuskholdFactory::Craft() {
    constexpr float kSeconds = 1.4f;
    Selectable(*this).Main().CraftStarted();
    // The order counts: with a pair ready, the exchange is skipped and m_isCrafting stays false.
    // Otherwise it would remain true and block later crafting.
    if (m_itemReady || std::exchange(m_isCrafting, true)) return;
    tuskhold::FillBar(*craftSlider, kSeconds, [this] {
        m_isCrafting = false;
        m_itemReady = true;
        craftedItem->SetActive(true);
        tuskhold::PunchBubble(*craftedItem);
    });
}

void TuskholdFactory::PickItem() {
    m_itemReady = false;
    craftedItem->SetActive(false);
}

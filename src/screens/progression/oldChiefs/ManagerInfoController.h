/*
 * Declares the controller that shows a single chief and reports nothing back.
 */
#pragma once

#include "presentation/ViewOwner.h"
#include "screens/progression/oldChiefs/ManagerPopupView.h"

// Introduces a chief of the older kind.
class ManagerInfoController : public ViewOwner<ManagerInfoView> {
public:
    void Initialize(const Manager& manager);

private:
    void ShowData(ManagerInfoView& view) override;

    Injected<AudioSystem> m_audioSystem;
    Injected<ManagerRenderData::Factory> m_managerRenderDataFactory;
    // Not owned; he must stay alive until ShowData has read him.
    const Manager* m_manager = nullptr;

    HAS_FIELDS(ManagerInfoController);
};

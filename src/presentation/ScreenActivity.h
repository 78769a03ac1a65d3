#pragma once

#include "presentation/EntityController.h"

// The activity of a screen that is run by one controller, which may want what the screen is entered with:
//
//     class ManagerActivity : public ScreenActivity<Managers20Controller> { HAS_FIELDS(ManagerActivity); };
//     FIELDS(ManagerActivity, Activity)
//
template <class Controller>
class ScreenActivity : public Activity {
public:
    bool OnActivityEnter(EntranceData data, Callback onEntered) override {
        m_controller = m_entityControllerFactory->Create<Controller>();
        if constexpr (requires { m_controller->Initialize(data); })
            m_controller->Initialize(data);
        else
            m_controller->Initialize();
        return Activity::OnActivityEnter(std::move(data), std::move(onEntered));
    }
    void OnActivityExit(Callback onExited) override {
        if (m_controller) m_controller->Shutdown();
        Activity::OnActivityExit(std::move(onExited));
    }
    EntranceData GetActivityEntranceData() const override {
        return m_controller ? m_controller->GetActivityEntranceData() : nullptr;
    }

private:
    Injected<EntityControllerFactory> m_entityControllerFactory;
    std::shared_ptr<Controller> m_controller;
};

#pragma once

#include "presentation/EntityController.h"
#include "presentation/ViewProvider.h"

#include <functional>
#include <utility>

// A controller of one view. Open asks for it; ShowData listens to it and fills it; then it comes, and whatever
// way back it offers shuts the controller down.
template <class V>
class ViewOwner : public EntityController {
public:
    using Done = std::function<void()>;

    void Shutdown() override {
        m_isOpen = false;
        m_subscriptions.Clear();
        if (m_view) m_view->DeactivateAndRelease();
        m_view = nullptr;
        EntityController::Shutdown();
    }

protected:
    // False if it is open already.
    bool Open(Done onViewActive = nullptr) {
        if (std::exchange(m_isOpen, true)) return false;
        EntityController::Initialize();
        m_onViewActive = std::move(onViewActive);
        m_viewProvider->GetView(this, &ViewOwner::ViewReady);
        return true;
    }
    virtual void ShowData(V& view) = 0;

    ViewPtr<V> m_view;    // none until it is there
    bool m_isOpen = false;

private:
    void ViewReady(ViewPtr<V> view) {
        m_view = std::move(view);
        m_subscriptions.Listen(m_view->onBackButtonClicked, [this] { Shutdown(); });
        ShowData(*m_view);
        m_view->SetViewActive(true, m_onViewActive);
    }

    Injected<ViewProvider> m_viewProvider;
    Done m_onViewActive;
};

// A panel of the home screen, which tells the map when it comes and when it has gone.
template <class V>
class PanelOwner : public ViewOwner<V> {
public:
    using Done = std::function<void()>;

    void Shutdown() override {
        if (std::exchange(this->m_isOpen, false) && m_onShutdown) m_onShutdown();
        ViewOwner<V>::Shutdown();
    }

protected:
    bool Open(Done onViewActive, Done onShutdown) {
        if (!ViewOwner<V>::Open(std::move(onViewActive))) return false;
        m_onShutdown = std::move(onShutdown);
        return true;
    }

private:
    Done m_onShutdown;
};

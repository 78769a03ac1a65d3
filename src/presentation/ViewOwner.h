#pragma once

#include "presentation/EntityController.h"
#include "presentation/ViewProvider.h"

#include <functional>
#include <utility>

// The life of a controller with one view. Open asks for the view; ShowData listens to it and fills it; then
// it comes. Opened again, it shows its data anew. Whatever way back the view offers shuts the controller
// down: it falls silent first, then the view goes and is given back. What never gets its view shuts down,
// too.
//
// ViewOwner runs popups, PanelOwner the panels of the home screen, ScreenOwner whole screens. A base of its
// own is for controllers that share more than this.
template <class V, class Base = EntityController>
class ViewOwner : public Base {
public:
    using Done = std::function<void()>;

    void Shutdown() override {
        if (!std::exchange(m_isOpen, false)) return;
        Base::Shutdown();
        m_onViewActive = nullptr;
        if (V* view = m_view.Keep()) Hide(*view);
    }

protected:
    // The callback comes once, when the view stands there; never if it has to go before.
    void Open(Done onViewActive = nullptr) {
        if (std::exchange(m_isOpen, true)) {
            if (m_view) ShowNewData(*m_view);    // else it gets the latest when it comes
            return;
        }
        Base::Initialize();
        m_onViewActive = std::move(onViewActive);
        m_viewProvider->GetView(this, &ViewOwner::ViewReady, &ViewOwner::HandleViewMissing);
    }
    bool IsOpen() const { return m_isOpen; }    // also while the view is on its way

    // Both subscriptions and data: "m_subscriptions.Listen(view.onOkClicked, ...); view.SetData(...);".
    // Whoever finds nothing to show may shut down here.
    virtual void ShowData(V& view) = 0;
    virtual void ShowNewData(V& view) {
        this->m_subscriptions.Clear();
        Fill(view);
    }
    virtual void Show(V& view, Done onActive) { view.SetViewActive(true, std::move(onActive)); }
    virtual void Hide(V& view) { view.DeactivateAndRelease(); }    // it must go back
    virtual void HandleBackClicked() { this->Shutdown(); }
    virtual void HandleViewMissing() { this->Shutdown(); }    // an error line has told why

    ViewPtr<V> m_view;    // none until it is there, and once the controller was shut down

private:
    void ViewReady(ViewPtr<V> view) {
        m_view = std::move(view);
        const std::weak_ptr<void> life = this->Life();
        Fill(*m_view);
        if (life.expired()) return;
        Show(*m_view, this->WhileHere([this] {
            if (const Done onViewActive = std::exchange(m_onViewActive, nullptr)) onViewActive();
        }));
    }
    void Fill(V& view) {
        if constexpr (requires { view.onBackButtonClicked; })
            this->m_subscriptions.Listen(view.onBackButtonClicked, [this] { HandleBackClicked(); });
        ShowData(view);
    }

    Injected<ViewProvider> m_viewProvider;
    Done m_onViewActive;
    bool m_isOpen = false;
};

// A panel of the home screen, which tells the map when it stands there and when it goes.
template <class V, class Base = EntityController>
class PanelOwner : public ViewOwner<V, Base> {
public:
    using Done = std::function<void()>;

    void Shutdown() override {
        ViewOwner<V, Base>::Shutdown();
        if (const Done onShutdown = std::exchange(m_onShutdown, nullptr)) onShutdown();
    }

protected:
    // Opened again, it keeps the callbacks that it has.
    void Open(Done onViewActive, Done onShutdown) {
        if (!this->IsOpen()) m_onShutdown = std::move(onShutdown);
        ViewOwner<V, Base>::Open(std::move(onViewActive));
    }

private:
    Done m_onShutdown;
};

// A whole screen, opened by its activity behind whatever covers the change. Its way back leads to the screen
// before it.
template <class V, class Base = EntityController>
class ScreenOwner : public ViewOwner<V, Base> {
protected:
    using Done = std::function<void()>;

    void Show(V& view, Done onActive) override {
        ViewOwner<V, Base>::Show(view, std::move(onActive));
        this->EntityInitializeFinish();
    }
    void HandleBackClicked() override { this->OnBackClicked(); }
    void HandleViewMissing() override { this->OnBackClicked(); }
};

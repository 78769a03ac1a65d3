#pragma once

#include "presentation/ViewOwner.h"

struct HomeContext;

// Something that stands on the home screen beside its buttons: offers, the news of an event. It runs from the
// loading of the home screen to its end.
class HomeWidgetController : public EntityController {
public:
    using Done = std::function<void()>;

    using EntityController::Initialize;
    virtual void Initialize(HomeContext& home, Done onReady) = 0;    // tells when it could be shown

    // Before the buttons come: what it wants to say first. Tells when that is closed, or at once.
    virtual void Greet(Done onClosed) { onClosed(); }

    // Comes with the buttons of the home screen, and goes with them.
    virtual void Show() = 0;
    virtual void Hide() = 0;

private:
    HAS_FIELDS(HomeWidgetController);
};

// One with a view, which waits until it may be seen. What is left is ShowData, and the line in
// HomeEntrances.cpp that makes it known.
template <class V>
class HomeWidgetOwner : public ViewOwner<V, HomeWidgetController> {
public:
    using Done = std::function<void()>;

    void Initialize(HomeContext& home, Done onReady) override {
        m_homeContext = &home;
        m_onReady = std::move(onReady);
        this->Open();
    }
    void Show() override {
        if (this->m_view) this->m_view->SetViewActive(true);
    }
    void Hide() override {
        if (this->m_view) this->m_view->SetViewActive(false);
    }

protected:
    void Show(V&, Done) override { TellReady(); }
    void Hide(V& view) override { view.Release(); }    // at once: the next screen covers it
    void HandleViewMissing() override {
        this->Shutdown();
        TellReady();    // the camp can do without
    }

    HomeContext* m_homeContext = nullptr;

private:
    void TellReady() {
        if (const Done onReady = std::exchange(m_onReady, nullptr)) onReady();
    }
    Done m_onReady;
};

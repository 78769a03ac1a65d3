#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"
#include "engine/scene/Tween.h"

#include <functional>
#include <vector>

class Button;
class Rectangle;

// The visible part of one screen, panel or popup: the root of a view file. It shows what its controller gives
// it and tells what was tapped; it never asks the rules of the game.
class View : public Component {
public:
    using Done = std::function<void()>;

    virtual int DefaultDepth() const { return 0; }    // the layer it lies on: 0 home, 100 panels, 300 popups

    // Slides in or out. Whoever asks to hide a view that is on its way out is told when it is gone.
    void SetViewActive(bool isActive, Done onComplete = nullptr);
    void SetViewActiveImmediate(bool isActive, Done onComplete = nullptr);
    void DeactivateAndRelease();    // out, and then back to where it came from
    void Release();
    bool WasReleased() const { return m_wasReleased; }

    // By the view provider, once the file is loaded.
    void OnInstantiateInit();

    Event<> onBackButtonClicked;

protected:
    virtual void WireWidgets();    // listen to the widgets here; call the base first
    Subscriptions m_widgets;

private:
    void Slide(bool isIn, const Done& onComplete);

    Rectangle* m_sheet = nullptr;    // what slides; none: the view appears at once
    Button* m_backButton = nullptr;

    Injected<Tweens> m_tweens;
    bool m_deactivating = false;
    bool m_wasReleased = false;
    std::vector<Done> m_deactivatedCallbacks;

    HAS_FIELDS(View);
};

// A controller's hold on its view: gives it back when it is dropped.
template <class V>
class ViewPtr {
public:
    ViewPtr() = default;
    ViewPtr(std::nullptr_t) {}
    explicit ViewPtr(V* view) : m_view(view) {}
    ViewPtr(ViewPtr&& other) noexcept : m_view(std::exchange(other.m_view, {})) {}
    ViewPtr& operator=(ViewPtr&& other) noexcept {
        std::swap(m_view, other.m_view);
        other.Drop();
        return *this;
    }
    ~ViewPtr() { Drop(); }

    V* operator->() const { return m_view.get(); }
    V* get() const { return m_view.get(); }
    explicit operator bool() const { return static_cast<bool>(m_view); }

private:
    void Drop() {
        if (m_view && !m_view->WasReleased()) m_view->Release();
        m_view = {};
    }
    ObjRef<V> m_view;
};

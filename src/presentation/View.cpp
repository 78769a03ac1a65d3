#include "presentation/View.h"

#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Rectangle.h"

#include <algorithm>

FIELDS(View, Component, optional(m_sheet), optional(m_backButton))

namespace {
constexpr float kSlideWay = 160, kSlideIn = 0.28f, kSlideOut = 0.18f;
}

void View::OnInstantiateInit() {
    // The file tells how its canvases lie over one another, the layer where all of them belong.
    std::vector<Canvas*> canvases = GetObject().AllBelow<Canvas>(true);
    std::stable_sort(canvases.begin(), canvases.end(),
                     [](const Canvas* a, const Canvas* b) { return a->sortingOrder < b->sortingOrder; });
    int depth = DefaultDepth();
    for (Canvas* canvas : canvases) canvas->sortingOrder = depth++;
    WireWidgets();
}

void View::WireWidgets() {
    if (m_backButton) m_widgets.Listen(m_backButton->onClick, [this] { onBackButtonClicked.Raise(); });
}

void View::SetViewActive(bool isActive, Done onComplete) {
    if (GetObject().IsActive() == isActive) {
        if (onComplete) onComplete();
        return;
    }
    if (!isActive && m_deactivating) {
        if (onComplete) m_deactivatedCallbacks.push_back(std::move(onComplete));
        return;
    }
    m_deactivating = !isActive;
    if (isActive) GetObject().SetActive(true);
    Slide(isActive, onComplete);
}

void View::SetViewActiveImmediate(bool isActive, Done onComplete) {
    m_deactivating = !isActive;
    GetObject().SetActive(isActive);
    if (onComplete) onComplete();
}

void View::Slide(bool isIn, const Done& onComplete) {
    const auto finish = [this, isIn, onComplete] {
        if (!isIn) GetObject().SetActive(false);
        if (onComplete) onComplete();
        for (const Done& done : std::exchange(m_deactivatedCallbacks, {})) done();
    };
    if (!m_sheet) return finish();
    Tween slide = m_tweens->To(this, isIn ? -kSlideWay : 0, isIn ? 0 : -kSlideWay,
                               isIn ? kSlideIn : kSlideOut, [this](float way) {
                                   m_sheet->SetPlace({m_sheet->Place().x, way});
                               });
    slide.SetEase(isIn ? Ease::OutCubic : Ease::InQuad).SetRealTime().OnComplete(finish);
}

void View::DeactivateAndRelease() {
    SetViewActive(false, [this] { Release(); });
}

void View::Release() {
    m_wasReleased = true;
    GetObject().Destroy();
}

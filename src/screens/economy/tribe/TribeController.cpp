/*
 * Opens the tribe's board, fills it with fresh render data and passes each chosen way on to
 * Follow.
 */
#include "screens/economy/tribe/TribeController.h"

#include "presentation/ViewTransitionController.h"

FIELDS(TribeController, EntityController)

void TribeController::Initialize(HomeContext& homeContext, Done onViewActive, Done onShutdown) {
    // Set before Open, because ShowData's listener dereferences it. The context must outlive the
    // open board.
    m_homeContext = &homeContext;
    Open(std::move(onViewActive), std::move(onShutdown));
}

void TribeController::ShowData(TribeView& view) {
    m_subscriptions.Listen(view.onWayClicked, [this](TribeWay way) {
        Follow(way, *m_homeContext, *m_viewTransitionController);
    });
    view.SetData(m_renderDataFactory->Create());
}

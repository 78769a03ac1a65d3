#include "screens/liveops/tutorial/ActionLinkExecutionController.h"

#include "core/CoroutineController.h"
#include "engine/base/Log.h"
#include "engine/gfx/Camera.h"
#include "engine/input/Collider.h"
#include "engine/input/Pointer.h"
#include "engine/ui/Rectangle.h"
#include "engine/ui/ScrollView.h"
#include "liveops/tasks/ActionLinkEvents.h"
#include "presentation/ControllerController.h"
#include "presentation/IResetable.h"
#include "presentation/ScreenLocker.h"
#include "presentation/ToastController.h"
#include "presentation/View.h"
#include "presentation/ViewController.h"
#include "presentation/widgets/BaseTileView.h"
#include "presentation/widgets/BaseToggle.h"
#include "scene/camera/CameraRig.h"
#include "scene/map/MapLayout.h"
#include "screens/home/HomeBuildingPanelController.h"
#include "screens/home/HomeContext.h"
#include "screens/home/HomeMapCameraController.h"
#include "screens/home/HomeMapSelectionController.h"

#include <algorithm>

namespace {
// Or of one that stems from it: orders stand in two panels.
bool IsOfType(const View& view, std::string_view type) {
    const ClassInfo* wanted = ClassInfo::Find(type);
    return wanted && view.GetClass().IsA(*wanted);
}

// A tab that is open, or a tile whose details are shown: another tap would do nothing, or close them. Where
// there are no tabs, as in an event's Storage, they are hidden, and the first one is open.
bool IsChosen(const Object& element) {
    const BaseToggle* tab = element.Get<BaseToggle>();
    const SelectableTileView* tile = element.GetAbove<SelectableTileView>();
    return (tab && tab->IsOn()) || (tile && tile->IsSelected() && element.IsActive());
}
}    // namespace

void ActionLinkExecutionController::Start(HomeContext& home, std::optional<ActionLink> link) {
    m_waiting.Clear();
    m_events->onTaskActionLinkExecutionStart.Raise();
    if (!link) return;
    const std::string refusal = IsClosed(*link) ? NoWay().refusal : link->refusal;
    if (!refusal.empty()) return m_toastController->ShowMessage(refusal);
    m_isHint = false;
    Lead(home, std::move(*link));
}

// A tournament, for example, doesn't run every day: its button has a place at home, and is off.
bool ActionLinkExecutionController::IsClosed(const ActionLink& link) const {
    if (link.mapObjectId || link.viewElementName.empty()) return false;
    const Object* button = Find(link, link.viewElementName.front());
    return button && !button->IsSwitchedOn();
}

void ActionLinkExecutionController::Hint(HomeContext& home, ActionLink link) {
    m_waiting.Clear();
    m_isHint = true;
    Lead(home, std::move(link));
}

void ActionLinkExecutionController::Lead(HomeContext& home, ActionLink link) {
    m_link = std::move(link);
    m_nextElement = 0;
    // A panel may be open, and be about another mine.
    View* view = FindOpen(m_link.associatedViewType);
    if (view && (!m_link.mapObjectId || !home.SelectionController->IsOtherSelected(*m_link.mapObjectId))) {
        if (!m_isHint) ResetScreen(*view);    // nobody asked: what they have chosen stays
        ShowNextElement();
    } else if (m_link.mapObjectId) {
        HighlightMapObject(home);
    }
}

void ActionLinkExecutionController::PointAt(Object& target, std::function<void()> onTapped) {
    const bool isLast = m_nextElement > 0 && m_nextElement == m_link.viewElementName.size();
    if (m_isHint || (m_link.leavesChoice && isLast))
        m_screenLocker->PointAt(target, std::move(onTapped));
    else
        m_screenLocker->LockTutorial(target, std::move(onTapped));
}

void ActionLinkExecutionController::HighlightMapObject(HomeContext& home) {
    MapObjectComponent* object = home.Map ? home.Map->GetMapObject(*m_link.mapObjectId) : nullptr;
    if (!object) return;
    if (m_isHint) return HintAtMapObject(home, *object);
    home.BuildingPanelController->HidePanel();
    home.CameraController->FocusMapObject(*m_link.mapObjectId, false, 2, Ease::OutCubic);
    PointAt(object->GetObject(), [this] { AwaitView(); });
}

// It comes at once, or that tap has meant something else. Later on the player opens it for themselves.
void ActionLinkExecutionController::AwaitView() {
    constexpr float kSeconds = 2;
    if (m_link.associatedViewType.empty() || m_link.viewElementName.empty()) return;
    m_waiting.Hold(m_coroutineController->DelayActionRealTime([this] { m_waiting.Clear(); }, kSeconds));
    m_waiting.Listen(m_viewController->onViewBecomeVisible, [this](View& view) {
        if (!IsOfType(view, m_link.associatedViewType)) return;
        m_waiting.Clear();
        ResetScreen(view);
        ShowNextElement();
    });
}

// Nobody asked, so the map stays where it is as long as the thing can be seen and tapped there.
void ActionLinkExecutionController::HintAtMapObject(HomeContext& home, MapObjectComponent& object) {
    if (home.BuildingPanelController->TakesTapsOnMap()) return;
    constexpr float kEdge = 0.1f;    // share of the map's part of the screen
    const Collider* shape = object.GetObject().Get<Collider>();
    const Vec3 middle = shape ? shape->WorldBounds().Centre() : object.GetObject().Position();
    const CameraView view = home.Map->Rig().GetCamera().View();
    const Rect seen = view.Pixels();
    const Vec2 at(view.ToScreen(middle));
    const Vec2 share = (at - Vec2(seen.x, seen.y)) / Vec2(seen.width, seen.height);
    const auto point = [this, target = ObjRef<Object>(&object.GetObject())] {
        if (!target || !m_isHint) return;
        PointAt(*target, [this] {
            if (m_link.viewElementName.empty()) return onHintTaken.Raise();
            ShowNextElement();
        });
    };
    const bool isSeen = std::min({share.x, share.y, 1 - share.x, 1 - share.y}) >= kEdge;
    if (isSeen && !m_pointerEvents->IsOverInterface(at)) return point();
    home.CameraController->FocusMapObject(
        *m_link.mapObjectId, home.BuildingPanelController->IsAnyControllerActive(), 2, Ease::OutCubic, point);
}

void ActionLinkExecutionController::ResetScreen(View& view) const {
    if (auto* resetable = dynamic_cast<IResetable*>(&view)) resetable->Reset();
    const ClassInfo* controllerClass = ClassInfo::Find(m_link.associatedControllerType);
    if (!controllerClass) return;
    if (auto* resetable = dynamic_cast<IResetable*>(m_controllerController->GetController(*controllerClass)))
        resetable->Reset();
}

// Never inside the tap that leads here: what it opens comes a frame later at the earliest, and may glide in.
void ActionLinkExecutionController::ShowNextElement(int triesLeft) {
    m_waiting.Clear();
    if (m_nextElement >= m_link.viewElementName.size() || triesLeft == 0) return;
    m_waiting.Hold(m_coroutineController->DelayActionOneFrame([this, triesLeft] {
        if (!TryToShowNextElement(triesLeft == kTries)) ShowNextElement(triesLeft - 1);
    }));
}

bool ActionLinkExecutionController::TryToShowNextElement(bool isFirstTry) {
    const std::string& name = m_link.viewElementName[m_nextElement];
    Object* element = Find(m_link, name);
    if (element && m_nextElement + 1 < m_link.viewElementName.size() && IsChosen(*element)) {
        ++m_nextElement;
        return TryToShowNextElement(isFirstTry);
    }
    if (!element || !element->IsActive()) return false;
    if (!element->Get<Rectangle>()) {
        LogError(this, "cant find rt on gameobject {}", name);
        return true;
    }
    const BaseButton* button = element->Get<BaseButton>();
    if (button && !button->interactable) {
        // Too dear, perhaps: at least the price comes into sight.
        ScrollView* list = isFirstTry ? element->GetAbove<ScrollView>() : nullptr;
        if (list) list->GlideTo(*element->Get<Rectangle>(), 0.3f);
        return false;
    }
    auto* resetable = dynamic_cast<IResetable*>(FindOpen(m_link.associatedViewType));
    if (resetable && !m_link.leavesChoice) resetable->OfferAll();
    ++m_nextElement;
    PointAt(*element, [this] {
        if (m_nextElement < m_link.viewElementName.size()) return ShowNextElement();
        m_waiting.Hold(m_coroutineController->DelayActionOneFrame(
            [this] { (m_isHint ? onHintTaken : onCompleted).Raise(); }));
    });
    return true;
}

Object* ActionLinkExecutionController::Find(const ActionLink& link, const std::string& element) const {
    const size_t slash = element.find('/');    // in another view than the link's own
    const bool isElsewhere = slash != std::string::npos;
    View* view = FindOpen(isElsewhere ? element.substr(0, slash) : link.associatedViewType);
    return view ? view->GetChildObjectByName(isElsewhere ? element.substr(slash + 1) : element) : nullptr;
}

View* ActionLinkExecutionController::FindOpen(std::string_view viewType) const {
    for (View* view : m_viewController->Views())
        if (IsOfType(*view, viewType) && view->GetObject().IsActive() && !view->IsLeaving()) return view;
    return nullptr;
}

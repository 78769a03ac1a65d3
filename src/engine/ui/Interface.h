#pragma once

#include "engine/base/Services.h"
#include "engine/input/Pointer.h"
#include "engine/scene/Scene.h"
#include "engine/ui/LayoutPass.h"
#include "engine/ui/Painter.h"

#include <limits>
#include <memory>
#include <vector>

class Canvas;
class CanvasGroup;
class Device;
class Graphic;
class HitArea;
class InterfaceDrawing;
class ScrollView;

// All canvases that are switched on: lays them out, draws them, and says what lies under a finger. The frame
// loop calls Layout and Draw; both may be called again in the same frame, when something has switched views
// meanwhile.
class Interface : public HitSource {
    static constexpr int kAll = std::numeric_limits<int>::max();

public:
    Interface();
    ~Interface() override;

    void Initialize();    // from now on, every frame of the engine

    Vec2 WindowSize() const;
    void Layout();
    // The overlay, into the current target, which has the window's size and a depth. Sends nothing to the
    // device that it has already got.
    void Draw() { Draw(kAll); }
    // For a frozen picture of the scene: without the canvases from this order on, which are drawn over it and
    // may be gone a moment later.
    void DrawFrozen() { Draw(frozenBelow); }
    int frozenBelow = kAll;
    // The canvases of the 3D scene; the depth that is there hides them.
    void DrawWorld(const Mat4& viewProjection);

    void CollectHits(Vec2 position, std::vector<PointerHit>& hits) override;

private:
    friend class Canvas;
    void Enter(Canvas& canvas);
    void Leave(Canvas& canvas);

    struct Item {
        Object* object;
        Rectangle* rectangle;
        Graphic* graphic;
        HitArea* hitArea;
        CanvasGroup* group;
        ScrollView* clip;    // cuts what stands below
        int parent;          // -1: none
        int end;             // behind the last of its tree
    };
    struct Sheet {    // a canvas with all that is on it and below, nested ones included
        Canvas* canvas;
        LayoutPass layout;
        std::vector<Item> items;
        std::vector<std::pair<Canvas*, int>> nested;    // with their items
    };
    struct Part {    // what one canvas draws by itself
        const Sheet* sheet;
        int from;
        int order;
    };
    struct State {    // what an item passes on
        Affine place;
        Rect clip;
        float alpha;
        bool takesHits;
    };

    void Draw(int below);
    void Refresh();
    void Gather(Sheet& sheet, Object& object, int parent);
    void Sort();
    void Paint(const Part& part, Painter& painter, const Affine& root, const Rect& clip);
    void ComputeStates(const Sheet& sheet, const Affine& root, const Rect& clip);

    Services& m_services = Services::Current();
    Injected<Scene> m_scene;
    Injected<Device> m_device;
    Injected<Styles> m_styles;

    std::vector<Canvas*> m_canvases;    // in the order in which they were switched on
    std::vector<std::unique_ptr<Sheet>> m_sheets;
    std::vector<Part> m_parts;    // back to front
    std::vector<State> m_states;
    uint64_t m_treeRevision = 0;
    Vec2 m_window{0};

    std::unique_ptr<Painter> m_painter, m_worldPainter;
    std::unique_ptr<InterfaceDrawing> m_drawing, m_worldDrawing;
    Subscriptions m_subscriptions;
};

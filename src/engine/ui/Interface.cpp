/*
 * Keeps a flat list of each outermost canvas and uses it for layout, drawing and touches. Refresh
 * rebuilds the lists when the tree has changed and runs first in each of these. Sort then orders
 * the overlays, and ComputeStates works out place, clip and alpha from the top down. Paint goes
 * through a list forwards and CollectHits backwards, so what is drawn last is hit first. Parts and
 * states are scratch data shared by these passes, and the lists point to objects of the tree
 * without owning them.
 */
#include "engine/ui/Interface.h"

#include "engine/gfx/Device.h"
#include "engine/gfx/RenderTexture.h"
#include "engine/platform/Engine.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/InterfaceDrawing.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/TextLayout.h"
#include "engine/ui/ViewLanguage.h"

#include <algorithm>
#include <cmath>

namespace {
constexpr float kFarAway = 1e7f;
constexpr Rect kEverything{-kFarAway, -kFarAway, 2 * kFarAway, 2 * kFarAway};

// Rectangles that don't meet give a size of 0, never less, and Paint skips those.
Rect Common(const Rect& a, const Rect& b) {
    const float x = std::max(a.x, b.x), y = std::max(a.y, b.y);
    return {x, y, std::max(0.0f, std::min(a.x + a.width, b.x + b.width) - x),
            std::max(0.0f, std::min(a.y + a.height, b.y + b.height) - y)};
}

// What surrounds a rectangle that may be turned.
Rect Around(const Affine& place, const Rect& area) {
    Vec2 low(kFarAway), high(-kFarAway);
    for (int i = 0; i < 4; ++i) {
        const Vec2 corner =
            place * Vec2(area.x + (i & 1 ? area.width : 0), area.y + (i & 2 ? area.height : 0));
        low = glm::min(low, corner);
        high = glm::max(high, corner);
    }
    return {low.x, low.y, high.x - low.x, high.y - low.y};
}

// Depth is dropped. Turned by 60 degrees about the upright axis, q.y is 0.5 and the width is
// halved.
Affine PlaceOf(const Object& object) {
    const Vec3& position = object.LocalPosition();
    const Vec3& scale = object.LocalScale();
    const Quat& q = object.LocalRotation();
    if (q.x == 0 && q.y == 0 && q.z == 0) return {scale.x, 0, 0, scale.y, position.x, position.y};
    // Seen from the front, whichever way it is turned: a card that is being flipped grows narrow.
    return {(1 - 2 * (q.y * q.y + q.z * q.z)) * scale.x,
            2 * (q.x * q.y + q.w * q.z) * scale.x,
            2 * (q.x * q.y - q.w * q.z) * scale.y,
            (1 - 2 * (q.x * q.x + q.z * q.z)) * scale.y,
            position.x,
            position.y};
}

Vec2 Undo(const Affine& place, Vec2 point) {
    const float flat = place.xx * place.yy - place.xy * place.yx;
    // Seen edge-on it has no inside; a point this far away lies in no ordinary rectangle.
    if (flat == 0) return Vec2(kFarAway);
    const Vec2 way = point - Vec2(place.x, place.y);
    return {(way.x * place.yy - way.y * place.yx) / flat, (way.y * place.xx - way.x * place.xy) / flat};
}
}    // namespace

Interface::Interface()
    : m_drawing(std::make_unique<InterfaceDrawing>()), m_worldDrawing(std::make_unique<InterfaceDrawing>()) {}
Interface::~Interface() = default;

void Interface::Initialize() {
    Engine& engine = m_services.Get<Engine>();
    m_subscriptions.Listen(engine.onLayout, [this] { Layout(); });
    m_subscriptions.Listen(engine.onOverlay, [this] {
        const Vec2 size = WindowSize();
        // Target 0 is the window; the interface goes over all of it.
        m_device->SetTarget(0, {0, 0, size.x, size.y});
        Draw();
    });
    m_services.Get<PointerEvents>().AddSource(*this, PointerEvents::Floor::Interface);
}

Vec2 Interface::WindowSize() const { return Vec2(m_device->Size()); }

void Interface::Enter(Canvas& canvas) {
    m_canvases.push_back(&canvas);
    // Forgets the revision, so that the next Refresh gathers the sheets again with this canvas.
    m_treeRevision = 0;
}

void Interface::Leave(Canvas& canvas) {
    std::erase(m_canvases, &canvas);
    m_treeRevision = 0;
}

void Interface::Refresh() {
    const Vec2 window = WindowSize();
    if (window != m_window) {
        m_window = window;
        // Nested canvases and those in the world are left out: the first follow the canvas around
        // them, the others don't depend on the window.
        for (Canvas* canvas : m_canvases)
            if (canvas->space == Canvas::Space::Overlay && !canvas->IsNested()) canvas->FitToWindow(window);
    }
    if (m_treeRevision == m_scene->TreeRevision()) return;
    m_treeRevision = m_scene->TreeRevision();
    m_sheets.clear();
    for (Canvas* canvas : m_canvases) {
        if (canvas->IsNested()) continue;
        // Sheets are held by pointer, so this reference and those in m_parts stay good while the
        // list grows.
        Sheet& sheet = *m_sheets.emplace_back(std::make_unique<Sheet>());
        sheet.canvas = canvas;
        Gather(sheet, canvas->GetObject(), -1);
        sheet.layout.Gather(canvas->GetObject());
    }
}

// Lists the tree depth first. Parents come before their children, and end is one past the last
// item below. If A holds B and D, and B holds C, the ends are A 4, B 3, C 3 and D 4, so going to
// end skips a whole branch.
void Interface::Gather(Sheet& sheet, Object& object, int parent) {
    Item item{.object = &object,
              .rectangle = nullptr,
              .graphic = nullptr,
              .hitArea = nullptr,
              .group = nullptr,
              .clip = nullptr,
              .parent = parent,
              .end = 0};
    // A canvas is noted with the number its item is about to get. The outermost canvas is noted
    // too, as item 0, and so gets its turn in Sort like the nested ones.
    for (const std::unique_ptr<Component>& component : object.Components()) {
        const ClassInfo& info = component->GetClass();
        Component* raw = component.get();
        if (info.IsA(Rectangle::StaticClass()))
            item.rectangle = static_cast<Rectangle*>(raw);
        else if (info.IsA(Graphic::StaticClass()))
            item.graphic = static_cast<Graphic*>(raw);
        else if (info.IsA(HitArea::StaticClass()))
            item.hitArea = static_cast<HitArea*>(raw);
        else if (info.IsA(CanvasGroup::StaticClass()))
            item.group = static_cast<CanvasGroup*>(raw);
        else if (info.IsA(ScrollView::StaticClass()))
            item.clip = static_cast<ScrollView*>(raw);
        else if (info.IsA(Canvas::StaticClass()) && component->IsEnabled())
            sheet.nested.emplace_back(static_cast<Canvas*>(raw), static_cast<int>(sheet.items.size()));
    }
    // Without a rectangle the object and everything below it are left out.
    if (!item.rectangle) return;
    const int index = static_cast<int>(sheet.items.size());
    sheet.items.push_back(item);
    for (Object* child : object.Children())
        if (child->IsActive()) Gather(sheet, *child, index);
    // Goes by number, since the list may have moved in memory while the children were added.
    sheet.items[index].end = static_cast<int>(sheet.items.size());
}

void Interface::Layout() {
    Refresh();
    for (const std::unique_ptr<Sheet>& sheet : m_sheets) sheet->layout.Solve();
}

// Orders may change at any time: views renumber their canvases.
void Interface::Sort() {
    // Only overlays become parts; canvases in the world are painted by DrawWorld and give no hits.
    // The stable sort keeps equals in the order in which they were gathered.
    m_parts.clear();
    for (const std::unique_ptr<Sheet>& sheet : m_sheets)
        if (sheet->canvas->space == Canvas::Space::Overlay)
            for (const auto& [canvas, from] : sheet->nested)
                m_parts.push_back({sheet.get(), from, canvas->sortingOrder});
    std::stable_sort(m_parts.begin(), m_parts.end(),
                     [](const Part& a, const Part& b) { return a.order < b.order; });
}

void Interface::ComputeStates(const Sheet& sheet, const Affine& root, const Rect& clip) {
    m_states.resize(sheet.items.size());
    // One pass is enough, because a parent's state is ready before its children need it. The
    // result holds until the next call, for whichever sheet that is.
    for (size_t i = 0; i < sheet.items.size(); ++i) {
        const Item& item = sheet.items[i];
        State& state = m_states[i];
        if (item.parent < 0) {
            // The outermost item gets its place from the caller, so its own transform isn't
            // applied a second time.
            state = {root, clip, 1, true};
        } else {
            const State& above = m_states[item.parent];
            state = above;
            state.place = above.place * PlaceOf(*item.object);
        }
        if (item.group) {
            state.alpha *= item.group->alpha;
            // One group that refuses hits is enough: nothing below can allow them again.
            state.takesHits &= item.group->takesHits;
        }
        // Clips are upright boxes. A turned scroll view clips to the box around it, which is
        // larger than itself.
        if (item.clip) state.clip = Common(state.clip, Around(state.place, item.rectangle->Area()));
    }
}

void Interface::Paint(const Part& part, Painter& painter, const Affine& root, const Rect& clip) {
    // Covers the whole sheet though one part is painted, since a nested canvas takes place, clip
    // and alpha from the items above it.
    ComputeStates(*part.sheet, root, clip);
    const std::vector<Item>& items = part.sheet->items;
    for (int i = part.from; i < items[part.from].end;) {
        // Nested canvases have their own turn.
        if (i > part.from && std::any_of(part.sheet->nested.begin(), part.sheet->nested.end(),
                                         [i](const auto& nested) { return nested.second == i; })) {
            i = items[i].end;
            continue;
        }
        const State& state = m_states[i];
        // Alphas multiply and clips only shrink, so nothing below could show either and the branch
        // is skipped.
        if (state.alpha <= 0 || state.clip.width <= 0 || state.clip.height <= 0) {
            i = items[i].end;
            continue;
        }
        // A graphic that is switched off hides itself only; its children are still painted.
        if (Graphic* graphic = items[i].graphic; graphic && graphic->IsEnabled()) {
            painter.SetPlace(state.place, state.clip, state.alpha);
            graphic->Draw(painter, items[i].rectangle->Area());
        }
        ++i;
    }
}

void Interface::Draw(int below) {
    Refresh();
    Sort();
    if (!m_painter) m_painter = std::make_unique<Painter>(*m_styles);
    m_painter->Begin(m_window);
    const Rect window{0, 0, m_window.x, m_window.y};
    float scale = 1;
    for (const Part& part : m_parts) {
        // Parts are sorted, so the first one that is too high ends the loop. With below at 10,
        // orders 0 and 5 are painted and 10 is not.
        if (part.order >= below) break;
        Paint(part, *m_painter, PlaceOf(part.sheet->canvas->GetObject()), window);
        scale = part.sheet->canvas->Scale();
    }
    // The queue is filled even without a drawing device; only sending it is left out.
    if (!m_device->Draws()) return;
    // Maps pixels to the range from -1 to 1: in a window 1080 wide, x = 0 becomes -1, 540 becomes
    // 0 and 1080 becomes 1.
    Mat4 place(1);
    place[0][0] = 2 / m_window.x;
    place[1][1] = 2 / m_window.y;
    place[3] = Vec4(-1, -1, 0, 1);
    m_drawing->Draw(*m_painter, place, 1 / scale, true);
}

void Interface::DrawWorld(const Mat4& viewProjection) {
    Refresh();
    if (!m_worldPainter) m_worldPainter = std::make_unique<Painter>(*m_styles);
    m_worldPainter->BeginInScene(m_window, viewProjection);
    for (const std::unique_ptr<Sheet>& sheet : m_sheets) {
        if (sheet->canvas->space != Canvas::Space::World) continue;
        // The object's transform goes to the painter as a whole. The sheet itself starts from an
        // unmoved place and an endless clip, as the window's edges mean nothing in its units.
        m_worldPainter->SetWorld(sheet->canvas->GetObject().LocalToWorld());
        Paint({sheet.get(), 0, 0}, *m_worldPainter, Affine(), kEverything);
    }
    if (m_device->Draws() && !m_worldPainter->queue.Batches().empty())
        m_worldDrawing->Draw(*m_worldPainter, viewProjection, 1, false);
}

void Interface::CollectHits(Vec2 position, std::vector<PointerHit>& hits) {
    Refresh();
    Sort();
    const Rect window{0, 0, m_window.x, m_window.y};
    // From the top down, so the first hit is the foremost one.
    for (auto part = m_parts.rbegin(); part != m_parts.rend(); ++part) {
        const std::vector<Item>& items = part->sheet->items;
        ComputeStates(*part->sheet, PlaceOf(part->sheet->canvas->GetObject()), window);
        for (int i = items[part->from].end - 1; i >= part->from; --i) {
            const Item& item = items[i];
            const State& state = m_states[i];
            if (!state.takesHits || !state.clip.Contains(position)) continue;
            const bool graphicHits = item.graphic && item.graphic->IsEnabled() && item.graphic->takesHits;
            // A scroll view counts even without a graphic, so fingers can land on its empty
            // places.
            if (!item.hitArea && !graphicHits && !item.clip) continue;
            // Items of a canvas nested deeper belong to that canvas's own part and would otherwise
            // be found twice. The part's own canvas is excluded by the first comparison.
            const bool isNested =
                std::any_of(part->sheet->nested.begin(), part->sheet->nested.end(), [&](const auto& nested) {
                    return nested.second > part->from && nested.second <= i && i < items[nested.second].end;
                });
            if (isNested) continue;
            // The point is taken back into the item's own units, so turned and scaled rectangles
            // are tested by their true outline.
            const Vec2 local = Undo(state.place, position);
            const Rect area = item.rectangle->Area();
            // A hit area replaces the rectangle, even if the graphic takes hits too.
            if (!(item.hitArea ? item.hitArea->Contains(local, area) : area.Contains(local))) continue;
            const std::array<Vec2, 4> corners = item.rectangle->WorldCorners();
            const Vec2 size = corners[2] - corners[0];
            hits.push_back({item.object, {position, 0}, {corners[0].x, corners[0].y, size.x, size.y}});
        }
    }
}

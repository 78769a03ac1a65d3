/*
 * Turns a tree of objects into a flat list and gives sizes and places to its rectangles. Gather
 * writes m_items depth first, so a parent stands before its kids and the items from index + 1 up
 * to end are its whole subtree. Solve runs Want backwards and Settle forwards over that list, once
 * per axis. Settle hands groups to Place, PlaceInGrid or PlaceInLines, which write through
 * SetSpan. m_kids is scratch memory, with nothing kept between calls.
 */
#include "engine/ui/LayoutPass.h"

#include <algorithm>
#include <cmath>

namespace {
// From the start of an axis, which is left or top: 0, 0.5, 1.
float ShareOf(LayoutGroup::Align align, int axis) {
    // Align counts row by row through a 3 by 3 square, so its order must stay. Right is 5: 5 % 3 =
    // 2 gives 1 across, and 5 / 3 = 1 gives 0.5 down.
    const int number = static_cast<int>(align);
    return static_cast<float>(axis == 0 ? number % 3 : number / 3) * 0.5f;
}

int ColumnsOf(const LayoutGroup& group, float width) {
    if (group.columns > 0) return group.columns;
    // N cells have N - 1 gaps, so one more gap is added before dividing. A width of 320, cells of
    // 100, gaps of 10 and no padding give 330.01 / 110, so 3; the 0.01 forgives rounding. The
    // result is at least 1, as callers divide by it.
    const float inside = width - group.padding.x - group.padding.z + group.gap.x;
    return std::max(1, static_cast<int>(std::floor((inside + 0.01f) / (group.cell.x + group.gap.x))));
}
}    // namespace

void LayoutPass::Gather(Object& object, int parent) {
    Item item{.rectangle = nullptr,
              .group = nullptr,
              .fitter = nullptr,
              .element = nullptr,
              .measured = nullptr,
              .parent = parent,
              .end = 0};
    for (const std::unique_ptr<Component>& component : object.Components()) {
        // Matches the exact class, so a class derived from one of these four is not found.
        // Measured is no Component, which is why it takes a dynamic_cast.
        const ClassInfo& info = component->GetClass();
        if (&info == &Rectangle::StaticClass())
            item.rectangle = static_cast<Rectangle*>(component.get());
        else if (&info == &LayoutGroup::StaticClass())
            item.group = static_cast<LayoutGroup*>(component.get());
        else if (&info == &Fitter::StaticClass())
            item.fitter = static_cast<Fitter*>(component.get());
        else if (&info == &LayoutElement::StaticClass())
            item.element = static_cast<LayoutElement*>(component.get());
        else if (auto* measured = dynamic_cast<Measured*>(component.get()))
            item.measured = measured;
    }
    if (!item.rectangle) return;
    const int index = static_cast<int>(m_items.size());
    m_items.push_back(item);
    for (Object* child : object.Children())
        if (child->IsSwitchedOn() && !child->IsDestroyed()) Gather(*child, index);
    // By index, since the recursion may have moved the items to new memory.
    m_items[index].end = static_cast<int>(m_items.size());
}

void LayoutPass::Solve() {
    const int count = static_cast<int>(m_items.size());
    for (const int axis : {0, 1}) {
        // Kids have higher indexes than their parent, so going backwards finds what they want
        // before the parent adds it up.
        for (int i = count - 1; i >= 0; --i) Want(i, axis);
        for (int i = 0; i < count; ++i) Settle(i, axis);
    }
    for (const Item& item : m_items)
        item.rectangle->Settle(item.parent < 0 ? nullptr : m_items[item.parent].rectangle);
}

// Somebody else says where it stands and how large it is.
bool LayoutPass::IsArranged(const Item& item) const {
    return item.parent >= 0 && m_items[item.parent].group && !(item.element && item.element->ignore);
}

float LayoutPass::WantedBy(const Item& item, int axis) const {
    if (item.element && item.element->preferred[axis] >= 0) return item.element->preferred[axis];
    if (item.fitter && (axis == 0 ? item.fitter->width : item.fitter->height)) return item.wanted[axis];
    // SetSpan later overwrites this value with the grown size. So a kid that grows from 100 to 150
    // must have its 100 kept in preferred, or the next pass would start from 150.
    const float own = item.rectangle->ExtraSize()[axis];
    // From now on its rectangle says to what it has grown.
    if (item.element && item.element->grow[axis] > 0) item.element->preferred[axis] = std::max(own, 0.0f);
    return own;
}

void LayoutPass::Want(int index, int axis) {
    Item& item = m_items[index];
    if (!item.fitter || !(axis == 0 ? item.fitter->width : item.fitter->height)) return;
    if (!item.group) {
        // The widths are settled by the time heights are asked for, so a text can wrap at its
        // final width.
        if (item.measured)
            item.wanted[axis] = axis == 0 ? item.measured->NaturalWidth()
                                          : item.measured->NaturalHeight(item.rectangle->Size().x);
        return;
    }
    const LayoutGroup& group = *item.group;
    const float padding = axis == 0 ? group.padding.x + group.padding.z : group.padding.y + group.padding.w;
    const bool isAlong = (group.way == LayoutGroup::Way::Row) == (axis == 0);
    float sum = 0, most = 0;
    int kids = 0;
    for (int kid = index + 1; kid < item.end; kid = m_items[kid].end) {
        if (!IsArranged(m_items[kid])) continue;
        const float wanted = WantedBy(m_items[kid], axis);
        sum += wanted;
        most = std::max(most, wanted);
        ++kids;
    }
    if (group.way == LayoutGroup::Way::Flow) {
        // A Flow can't take its width from its kids, as the width decides where lines end; it
        // keeps its own. For the height, -1 measures the lines without moving anything.
        item.wanted[axis] = axis == 0 ? item.rectangle->Size().x : padding + PlaceInLines(index, -1);
    } else if (group.way == LayoutGroup::Way::Grid) {
        const int columns = ColumnsOf(group, item.rectangle->Size().x);
        const int lines = axis == 0 ? std::min(columns, kids) : (kids + columns - 1) / columns;
        item.wanted[axis] =
            padding + std::max(0.0f, lines * (group.cell[axis] + group.gap[axis]) - group.gap[axis]);
    } else {
        item.wanted[axis] =
            padding + (isAlong ? sum + group.gap[axis] * static_cast<float>(std::max(0, kids - 1)) : most);
    }
}

void LayoutPass::Settle(int index, int axis) {
    const Item& item = m_items[index];
    if (item.fitter && (axis == 0 ? item.fitter->width : item.fitter->height) && !IsArranged(item)) {
        Vec2 size = item.rectangle->ExtraSize();
        const float own = item.rectangle->Size()[axis];
        if (own != item.wanted[axis]) {
            // The difference is added, because Size may hold a share that comes from the anchors.
            // With a Size of 300, an ExtraSize of 100 and 250 wanted, ExtraSize becomes 50.
            size[axis] += item.wanted[axis] - own;
            item.rectangle->SetExtraSize(size);
        }
    }
    if (!item.group) return;
    if (item.group->way == LayoutGroup::Way::Grid)
        PlaceInGrid(index, axis);
    else if (item.group->way == LayoutGroup::Way::Flow)
        PlaceInLines(index, axis);
    else
        Place(index, axis);
}

// Anchored at the parent's upper left corner, so that it stays when the parent grows.
void LayoutPass::SetSpan(Rectangle& rectangle, int axis, float from, float size) {
    // Places count upwards while from counts down from the top, hence anchor 1 and the minus for
    // heights. From 10 with size 40 and pivot 0.5 gives x = 30 or y = -30.
    const float anchor = axis == 0 ? 0.0f : 1.0f;
    if (rectangle.AnchorFrom()[axis] != anchor || rectangle.AnchorTo()[axis] != anchor) {
        Vec2 anchorFrom = rectangle.AnchorFrom(), anchorTo = rectangle.AnchorTo();
        anchorFrom[axis] = anchorTo[axis] = anchor;
        rectangle.SetAnchors(anchorFrom, anchorTo);
    }
    if (rectangle.ExtraSize()[axis] != size) {
        Vec2 all = rectangle.ExtraSize();
        all[axis] = size;
        rectangle.SetExtraSize(all);
    }
    Vec2 place = rectangle.Place();
    const float pivot = rectangle.Pivot()[axis];
    const float wanted = axis == 0 ? from + pivot * size : -from - (1 - pivot) * size;
    if (place[axis] != wanted) {
        place[axis] = wanted;
        rectangle.SetPlace(place);
    }
}

void LayoutPass::Place(int index, int axis) {
    const Item& item = m_items[index];
    const LayoutGroup& group = *item.group;
    const float begin = axis == 0 ? group.padding.x : group.padding.y;
    const float end = axis == 0 ? group.padding.z : group.padding.w;
    const float inside = item.rectangle->Size()[axis] - begin - end;
    const float share = ShareOf(group.align, axis);

    m_kids.clear();
    for (int kid = index + 1; kid < item.end; kid = m_items[kid].end)
        if (IsArranged(m_items[kid])) m_kids.push_back(kid);

    if ((group.way == LayoutGroup::Way::Row) != (axis == 0)) {    // across
        for (const int kid : m_kids) {
            const float size = group.stretch ? inside : WantedBy(m_items[kid], axis);
            SetSpan(*m_items[kid].rectangle, axis, begin + (inside - size) * share, size);
        }
        return;
    }

    float all = group.gap[axis] * static_cast<float>(std::max<int>(0, static_cast<int>(m_kids.size()) - 1));
    float grow = 0, soft = 0;
    for (const int kid : m_kids) {
        const Item& item = m_items[kid];
        all += WantedBy(item, axis);
        if (item.element) grow += item.element->grow[axis];
        if (item.measured) soft += WantedBy(item, axis);
    }
    // Inside 300, a text of 200, a picture of 150 and a gap of 10 leave -60. The squeeze is 1 - 60
    // / 200 = 0.7, so the text gets 140 and the row fits.
    const float left = inside - all;
    // Texts give way first when there is not enough room: they know how to shrink.
    const float squeeze = left < 0 && soft > 0 ? std::max(0.0f, 1 + left / soft) : 1;
    // Kids that grow use up what is left, so there is nothing to align. With too little room the
    // row starts at the padding and runs over at the end.
    float at = begin + (grow > 0 && left > 0 ? 0 : std::max(left, 0.0f) * share);
    for (const int kid : m_kids) {
        const Item& item = m_items[kid];
        float size = WantedBy(item, axis) * (item.measured ? squeeze : 1);
        if (grow > 0 && left > 0 && item.element) size += left * item.element->grow[axis] / grow;
        SetSpan(*item.rectangle, axis, at, size);
        at += size + group.gap[axis];
    }
}

void LayoutPass::PlaceInGrid(int index, int axis) {
    const Item& item = m_items[index];
    const LayoutGroup& group = *item.group;
    const float width = item.rectangle->Size().x;
    const int columns = ColumnsOf(group, width);
    // The columns move as one block: a width of 350 with 320 used leaves 30, so centred columns
    // start 15 further right.
    const float used = static_cast<float>(columns) * (group.cell.x + group.gap.x) - group.gap.x;
    const float spare =
        std::max(0.0f, width - group.padding.x - group.padding.z - used) * ShareOf(group.align, 0);
    int number = 0;
    for (int kid = index + 1; kid < item.end; kid = m_items[kid].end) {
        if (!IsArranged(m_items[kid])) continue;
        const int place = axis == 0 ? number % columns : number / columns;
        const float begin = axis == 0 ? group.padding.x + spare : group.padding.y;
        SetSpan(*m_items[kid].rectangle, axis,
                begin + static_cast<float>(place) * (group.cell[axis] + group.gap[axis]), group.cell[axis]);
        ++number;
    }
}

// Fills lines greedily in the order of the kids. It runs up to three times in a pass and must find
// the same lines again; that holds because SetSpan gives kids the width that WantedBy named.
float LayoutPass::PlaceInLines(int index, int axis) {
    const Item& item = m_items[index];
    const LayoutGroup& group = *item.group;
    const float inside = item.rectangle->Size().x - group.padding.x - group.padding.z;
    float top = 0;
    for (int kid = index + 1; kid < item.end;) {
        // What fits into one line.
        float width = 0, height = 0;
        int next = kid;
        m_kids.clear();
        for (; next < item.end; next = m_items[next].end) {
            if (!IsArranged(m_items[next])) continue;
            const float wider = width + (m_kids.empty() ? 0 : group.gap.x) + WantedBy(m_items[next], 0);
            // The first kid of a line is taken however wide it is; otherwise next would not move
            // on and the loop would not end.
            if (!m_kids.empty() && wider > inside + 0.01f) break;
            width = wider;
            height = std::max(height, WantedBy(m_items[next], 1));
            m_kids.push_back(next);
        }
        float left = std::max(0.0f, inside - width) * ShareOf(group.align, 0);
        for (const int one : m_kids) {
            const Vec2 size(WantedBy(m_items[one], 0), WantedBy(m_items[one], 1));
            if (axis == 0) SetSpan(*m_items[one].rectangle, 0, group.padding.x + left, size.x);
            if (axis == 1) SetSpan(*m_items[one].rectangle, 1, group.padding.y + top, size.y);
            left += size.x + group.gap.x;
        }
        if (!m_kids.empty()) top += height + group.gap.y;
        kid = next;
    }
    return std::max(0.0f, top - group.gap.y);
}

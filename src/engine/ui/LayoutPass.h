#pragma once

#include "engine/ui/Layout.h"

#include <vector>

// One run over the rectangles of a tree: first widths, then heights, since a wrapped text is as high as its
// width makes it. What things want to be is found from the leaves up, what they become from the root down.
class LayoutPass {
public:
    struct Item {
        Rectangle* rectangle;
        LayoutGroup* group;
        Fitter* fitter;
        LayoutElement* element;
        Measured* measured;
        int parent;    // -1: none
        int end;       // behind the last of its tree
        Vec2 wanted{0};
    };

    void Clear() { m_items.clear(); }
    void Gather(Object& root) { Gather(root, -1); }    // with what is switched on below; the root in any case
    void Solve();

private:
    void Gather(Object& object, int parent);
    void Want(int index, int axis);
    void Settle(int index, int axis);
    void Place(int index, int axis);
    void PlaceInGrid(int index, int axis);
    float PlaceInLines(int index, int axis);    // answers the height of all lines
    bool IsArranged(const Item& item) const;
    float WantedBy(const Item& item, int axis) const;
    static void SetSpan(Rectangle& rectangle, int axis, float from, float size);

    std::vector<Item> m_items;
    std::vector<int> m_kids;
};

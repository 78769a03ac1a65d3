#pragma once

#include "engine/scene/Component.h"

#include <array>

// Where an interface object stands, in units of its canvas, y up. Its corners hang on two anchors, which are
// shares of the parent's rectangle: with both anchors in one point the size is its own, else it grows with
// the parent. What is set here is true at once, for the object's position too; whoever moves the object
// itself moves its place.
class Rectangle : public Component {
public:
    Vec2 AnchorFrom() const { return m_anchorFrom; }    // lower left, 0 to 1
    Vec2 AnchorTo() const { return m_anchorTo; }        // upper right
    Vec2 Pivot() const { return m_pivot; }              // the point that is placed, turned and scaled about
    Vec2 Place() const;                                 // of the pivot, from its share of the anchors
    Vec2 ExtraSize() const { return m_extraSize; }      // beyond the distance of the anchors
    void SetAnchors(Vec2 from, Vec2 to);
    void SetPivot(Vec2 pivot);
    void SetPlace(Vec2 place);
    void SetExtraSize(Vec2 size);

    // The same said by edges: from each anchor to its corner.
    Vec2 InsetFrom() const { return Place() - m_pivot * m_extraSize; }
    Vec2 InsetTo() const { return Place() + (Vec2(1) - m_pivot) * m_extraSize; }
    void SetInsets(Vec2 from, Vec2 to);

    Vec2 Size() const;
    void SetSize(Vec2 size);    // keeps the anchors
    Rect Area() const;          // seen from the pivot, as the kids' positions are

    // Where the object's position is, or will be once the layout has seen a parent's new size.
    Vec2 PlaceInParent() const;

    // Of the overlay: pixels of the window from its lower left corner. Lower left first, then clockwise.
    std::array<Vec2, 4> WorldCorners() const;
    Vec2 WorldCenter() const;
    bool Contains(Vec2 world) const;

    Rectangle* Above() const;    // none: it stands by itself, like the root of a canvas

    // By the layout: with a parent that has just been laid out.
    void Settle(const Rectangle* parent);

private:
    Vec2 PlaceOfAnchors(const Rectangle* parent) const;
    void TakeOverMoves() const;
    void Apply() { Settle(Above()); }

    Vec2 m_anchorFrom{0.5f}, m_anchorTo{0.5f}, m_pivot{0.5f};
    mutable Vec2 m_place{0};
    Vec2 m_extraSize{100};
    mutable Vec2 m_written{0};                       // the object's position as we left it
    mutable const Object* m_writtenFor = nullptr;    // and its parent

    HAS_FIELDS(Rectangle);
};

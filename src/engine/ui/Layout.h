#pragma once

#include "engine/base/Enum.h"
#include "engine/scene/Component.h"
#include "engine/ui/Rectangle.h"

// Puts the active kids in a row, a column, a grid of equal cells, or like words in lines, in their order.
// Kids keep the size that their rectangle says, unless they have a Fitter or a LayoutElement.
class LayoutGroup : public Component {
public:
    NESTED_ENUM(Way, Row, Column, Grid, Flow)
    NESTED_ENUM(Align, TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight)

    Way way = Way::Column;
    Vec4 padding{0};    // left, top, right, bottom
    Vec2 gap{0};
    Align align = Align::TopLeft;
    bool stretch = false;    // kids as wide as the column, or as high as the row
    Vec2 cell{100};          // grids
    int columns = 0;         // grids; 0: as many as fit

private:
    HAS_FIELDS(LayoutGroup);
};

// Makes its rectangle as large as what is in it: a text, or a layout group.
class Fitter : public Component {
public:
    bool width = false, height = false;

private:
    HAS_FIELDS(Fitter);
};

// What a layout group should know of this kid. Below 0: as its rectangle says.
class LayoutElement : public Component {
public:
    bool ignore = false;    // stands where it likes
    Vec2 preferred{-1};
    Vec2 grow{0};    // its part in what is left over

private:
    HAS_FIELDS(LayoutElement);
};

// What has a size of its own: texts.
class Measured {
public:
    virtual float NaturalWidth() = 0;
    virtual float NaturalHeight(float width) = 0;

protected:
    ~Measured() = default;
};

namespace layout {
// Lays out the whole tree below a rectangle, its own size included. Canvases do so once a frame; whoever
// reads places in the same call that has filled a list asks for it now. It begins at the highest rectangle
// above, since sizes come from there.
void RebuildNow(Rectangle& rectangle);
}    // namespace layout

/*
 * Registers the fields of the layout components, each of them optional, and runs one LayoutPass
 * from the topmost rectangle.
 */
#include "engine/ui/Layout.h"

#include "engine/ui/LayoutPass.h"

FIELDS(LayoutGroup, Component, optional(way), optional(padding), optional(gap), optional(align),
       optional(stretch), optional(cell), optional(columns))
FIELDS(Fitter, Component, optional(width), optional(height))
FIELDS(LayoutElement, Component, optional(ignore), optional(preferred), optional(grow))

void layout::RebuildNow(Rectangle& rectangle) {
    Rectangle* root = &rectangle;
    while (Rectangle* above = root->Above()) root = above;
    // The pass starts empty, so Gather needs no Clear before it.
    LayoutPass pass;
    pass.Gather(root->GetObject());
    pass.Solve();
}

#pragma once

#include "engine/gfx/CommandList.h"
#include "engine/gfx/Material.h"

// Writes down steps that make one finished picture from another, each by a triangle over the whole target.
class PostFXDraw {
public:
    enum class Pass { Copy, BlurHorizontal, BlurVertical, Halve };    // as the shader numbers them

    explicit PostFXDraw(const std::string& shader);

    // The material must live until the steps have been carried out, and so must this.
    void Draw(CommandList& commands, const Surface& from, const Surface& to, Pass pass = Pass::Copy) const;
    // Makes the target, a temporary texture of this size, and gives the source back.
    void CreateDrawRelease(CommandList& commands, const char* from, const char* to, IVec2 size,
                           Pass pass) const;
    // Copies into a part of the target, in shares from its lower left corner.
    void DrawFinal(CommandList& commands, const Surface& from, const Surface& to, const Rect& part);

private:
    Material m_material, m_placed;
};

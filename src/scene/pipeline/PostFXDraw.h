#pragma once

#include "engine/gfx/CommandList.h"
#include "engine/gfx/Material.h"

// Writes down steps that make one finished picture from another, each by a triangle over the whole target.
class PostFXDraw {
public:
    enum class Pass {    // as the shader numbers them
        Copy,
        BlurHorizontal,
        BlurVertical,
        Halve,
        BloomCombine,
        ToneMappingNone,    // and on, in the order of ColorGradeSettings::Mode
        ToneMappingACES,
        ToneMappingNeutral,
        ToneMappingReinhard,
        Final,
        BloomPrefilter,
        BloomFinish
    };

    explicit PostFXDraw(const std::string& shader);

    // The material must live until the steps have been carried out, and so must this.
    void Draw(CommandList& commands, const Surface& from, const Surface& to, Pass pass = Pass::Copy) const;
    void Draw(CommandList& commands, const Surface& to, Pass pass) const;    // from nothing
    // Makes the target, a temporary texture of this size with room for more light than a screen shows.
    void Create(CommandList& commands, Uniform from, Uniform to, IVec2 size, Pass pass) const;
    // Makes the target, a temporary texture of this size, and gives the source back.
    void CreateDrawRelease(CommandList& commands, const char* from, const char* to, IVec2 size,
                           Pass pass) const;
    // Copies into a part of the target, in shares from its lower left corner.
    void DrawFinal(CommandList& commands, const Surface& from, const Surface& to, const Rect& part,
                   Pass pass = Pass::Copy);

private:
    Material m_material, m_placed;
};

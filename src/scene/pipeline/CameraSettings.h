#pragma once

#include "engine/base/Enum.h"
#include "engine/base/Fields.h"
#include "engine/base/Math.h"
#include "scene/pipeline/effects/PostFXSettings.h"

// How the pipeline draws a camera. What it sees, and into which texture it draws, the camera says itself.
struct CameraSettings {
    NESTED_ENUM(MSAAMode, Off = 1, _2x = 2, _4x = 4, _8x = 8)
    NESTED_ENUM(FogMode, Off, Vertex, Fragment)    // worked out at corners or at every pixel

    bool hideAfterRender = false;    // switches its object off after one picture
    bool blur = false;               // a soft, cheap picture at half the size
    MSAAMode MSAA = MSAAMode::Off;
    float renderScale = 1;    // of the size at which it is drawn, before it is stretched to its place

    std::string m_globalTextureId;    // the name by which all shaders find the camera's texture

    // The part of the screen that is drawn, as shares from the lower left. Everything keeps the place that it
    // has in the full picture.
    bool scissorViewportRect = true;
    Vec2 viewportRectMin{0}, viewportRectMax{1};

    bool shadowFiltering = true;    // soft edges
    FogMode fogMode = FogMode::Fragment;

    // The base grade. It comes on top of the camera's own; these values change nothing.
    bool skipGrade = false;
    float postExposure = 0;
    Color colorFilter{1, 1, 1, 1};
    Color blackPoint{0.5f, 0.5f, 0.5f, 1};
    float kGamma = 0;
    Color gamma{1, 1, 1, 1};
    Color gain{1, 1, 1, 1};
    Color offset{0.5f, 0.5f, 0.5f, 1};
    float kOffset = 0;

    // Bloom and colours of advertisements. No camera of the game has them.
    bool overridePostFX = false;
    PostFXSettings postFXSettings;

    void Validate();    // corners in their order and on the screen

    HAS_FIELDS(CameraSettings);
};

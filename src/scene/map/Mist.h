#pragma once

#include "engine/gfx/Renderer.h"

#include <array>
#include <cstdint>
#include <vector>

class Device;
class OpenLand;

// What makes the mist live: large soft shapes drift over it, its edge catches the sun, and here and there a
// cloud lies along the rim. How thick it is below, everything that stands in it knows by itself (FogOfWar).
class Mist : public Renderer {
public:
    void Surround(const OpenLand& land);    // lies wherever that doesn't reach
    bool isParting = false;                 // while it opens, it moves over that land too

    Bounds WorldBounds() override;
    void AddTo(DrawList& list) override;
    void Draw(RenderContext& context, const CameraView& view) override;

protected:
    void OnCreate() override;
    void OnEnd() override { Free(); }

private:
    struct Corner {
        Vec3 place;
        Vec2 offset;    // of a cloud's corner from its middle, as the camera sees it: 1 is its edge
        float size;     // of the cloud; 0: this is the layer over the land, which ends where the offset is 1
    };
    struct Shape {
        std::vector<Corner> corners;
        std::vector<uint32_t> indices;
        void AddSquare(const std::array<uint32_t, 4>& ends);    // round it
    };
    static bool IsClear(const OpenLand& land, Vec2 cell);
    void AddLayer(const OpenLand& land, bool isClear, Shape& shape) const;
    void AddClouds(const OpenLand& land, Shape& shape) const;
    float ShoreAt(float x) const;
    void Free();

    std::vector<Vec2> shore;    // x and z, from left to right: there is no mist over the water before it

    Injected<Device> m_device;
    Material m_material;
    uint32_t m_cornerBuffer = 0, m_indexBuffer = 0, m_mesh = 0;
    int m_indexCount = 0, m_allIndexCount = 0;    // the second with those over open land

    HAS_FIELDS(Mist);
};

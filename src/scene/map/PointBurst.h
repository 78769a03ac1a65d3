/*
 * Declares a widget that shows an amount rising over the map, together with the data it is fed and
 * the factory that fills this data. The kind in the data selects one of three looks, which set
 * scale and lifetime, while the factory takes the picture from the item's definition.
 */
#pragma once

#include "core/BigAmount.h"
#include "core/ItemType.h"
#include "engine/base/Services.h"
#include "engine/scene/Tween.h"
#include "presentation/widgets/BaseTileView.h"

#include <optional>

class CampaignTables;
class CanvasGroup;
class MapWriting;
class UILocalizedText;
struct PointBurstRenderData;

// How one kind of number shows itself.
struct PointBurstData {
    float hideDelay = 1.5f;    // seconds until it is gone
    float scale = 1;

    HAS_FIELDS(PointBurstData);
};

// A picture and a number that rise from the map and fade.
class PointBurst : public Tile<PointBurstRenderData> {
public:
    NESTED_ENUM(PointBurstType, BASE, PRODUCTION, OREORB)

protected:
    void Show(const PointBurstRenderData& data) override;
    void DestroyWidgets() override;

private:
    const PointBurstData& LookOf(PointBurstType type) const;
    void RiseTo(float height);

    UILocalizedText* m_valueLabel = nullptr;
    CanvasGroup* m_canvasGroup = nullptr;
    PointBurstData m_base, m_production, m_oreOrb;

    Injected<MapWriting> m_mapWriting;
    Injected<Tweens> m_tweens;
    // Set by each Show; RiseTo adds the height to it.
    Vec3 m_start{0};
    Tween m_rise;
    std::optional<Tween> m_fade;    // made once and played again

    HAS_FIELDS(PointBurst);
};

// Comes after the widget because it needs the enum nested there; the widget gets by with the
// forward declaration above.
struct PointBurstRenderData : TileRenderData {
    PointBurst::PointBurstType type = PointBurst::PointBurstType::BASE;
    BigAmount quantity;

    class Factory;
};

class PointBurstRenderData::Factory {
public:
    std::shared_ptr<PointBurstRenderData> Create(PointBurst::PointBurstType type, ItemType item,
                                                 const BigAmount& quantity = 1) const;

private:
    Injected<CampaignTables> m_tables;
};

#pragma once

#include "data/definitions/CampaignDefinition.h"
#include "engine/scene/Component.h"
#include "presentation/resources/ResourceLoader.h"

class ShopFullView;
struct ShopRenderData;

// One part of the shop's long list: what stands below a header. It is there in campaigns that have such a
// section. What is tapped in it is told by the whole view.
class ShopSectionView : public Component {
public:
    ShopSection Section() const { return m_section; }    // Undefined: there in every campaign
    Object& Top() const { return m_header ? *m_header : GetObject(); }

    virtual void WireWidgets(ShopFullView& shop) = 0;
    void Show(const ShopRenderData& data);
    virtual void Release() { m_resourceLoader.Reset(); }

protected:
    virtual void SetData(const ShopRenderData& data) = 0;
    ResourceLoader m_resourceLoader;    // for the tiles

private:
    ShopSection m_section = ShopSection::Undefined;
    Object* m_header = nullptr;

    HAS_FIELDS(ShopSectionView);
};

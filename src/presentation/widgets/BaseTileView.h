#pragma once

#include "engine/scene/Component.h"
#include "presentation/resources/ResourceLoader.h"
#include "presentation/widgets/TileRenderData.h"

class BaseButton;
class Image;

// A tile of a list: its button answers with its data, its picture comes by name. Tiles are filled again and
// again.
class BaseTileView : public Component {
public:
    // The loader is that of the view that owns the list.
    void InitWidgets(TileRenderDataPtr contextData, ResourceLoader& resourceLoader);
    TileRenderData* ContextData() const { return m_contextData.get(); }
    const Object& ButtonObject() const;    // from which flies what its tap has brought

    // By the list.
    virtual void Initialize() {}
    virtual void Shutdown() { DestroyWidgets(); }

protected:
    virtual void WireWidgets();    // shows ContextData(); call the base
    virtual void DestroyWidgets();

    BaseButton* m_button = nullptr;
    Image* m_image = nullptr;
    TileRenderDataPtr m_contextData;
    ResourceLoader* m_resourceLoader = nullptr;

private:
    void ReleaseImage();
    ResourceLoadRequestPtr m_spriteLoadRequest;    // under way, or what is shown

    HAS_FIELDS(BaseTileView);
};

// One that can be chosen.
class SelectableTileView : public BaseTileView {
public:
    bool IsSelected() const { return selected; }
    void Select() { SetSelected(true); }
    void Deselect() { SetSelected(false); }
    void SetSelected(bool state);

protected:
    void WireWidgets() override;

private:
    Object* m_selection = nullptr;
    bool selected = false;

    HAS_FIELDS(SelectableTileView);
};

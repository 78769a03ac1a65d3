#pragma once

#include "engine/scene/Component.h"
#include "presentation/resources/ResourceLoader.h"
#include "presentation/widgets/TileRenderData.h"

class BaseButton;
class Image;

// A tile of a list: its button does what its data says, its picture comes by name. Tiles are filled again and
// again.
class BaseTileView : public Component {
public:
    // The loader is that of the view that owns the list.
    void InitWidgets(TileRenderDataPtr contextData, ResourceLoader& resourceLoader);
    const Object& ButtonObject() const;    // from which flies what its tap has brought

    // By the list.
    virtual void Initialize() {}
    virtual void Shutdown() { DestroyWidgets(); }

protected:
    virtual void WireWidgets();    // shows the data; call the base first
    virtual void DestroyWidgets();

    // For a button: what the data wants done. It may be replaced meanwhile.
    std::function<void()> Answer(std::function<void()> TileRenderData::*callback);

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

// A tile for one kind of data, and for no other:
//
//     class RoomTileView : public Tile<RoomRenderData> { void Show(const RoomRenderData& room) override; ...
//
template <class T, class Base = BaseTileView>
class Tile : public Base {
public:
    void InitWidgets(std::shared_ptr<T> data, ResourceLoader& resourceLoader) {
        Base::InitWidgets(std::move(data), resourceLoader);
    }
    const T* Data() const { return static_cast<const T*>(this->m_contextData.get()); }    // none at first

protected:
    virtual void Show(const T& data) = 0;
    void WireWidgets() override {
        Base::WireWidgets();
        Show(*Data());
    }
};

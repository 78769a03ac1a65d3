#pragma once

#include "presentation/HudView.h"
#include "presentation/ViewOwner.h"
#include "presentation/widgets/ScrollListProvider.h"
#include "screens/progression/perks/PerkRenderData.h"
#include "screens/progression/perks/PerkTileView.h"

class ProfileController;
class ToastController;

// All perks by their rarity, and the button that opens a crystal.
class PerkPanelView : public HudView {
public:
    int DefaultDepth() const override { return 100; }
    void SetViewData(const PerkViewRenderData& data);
    void ShowDrawn(int index);    // of the perk that has just come out of a crystal

    Event<> onOpenButtonClicked;

protected:
    void WireWidgets() override;
    void OnRelease() override;

private:
    UILocalizedText* m_subtitle = nullptr;
    UILocalizedText* m_perkTokenCountLabel = nullptr;
    BaseButton* m_openButton = nullptr;
    ScrollView* m_scrollRect = nullptr;
    PerkTileView* m_listItemTemplate = nullptr;
    Object* m_commonTitle = nullptr;
    Object* m_rareTitle = nullptr;
    Object* m_epicTitle = nullptr;
    Object* m_legendaryTitle = nullptr;
    Object* m_mythicTitle = nullptr;
    Object* m_divineTitle = nullptr;
    ScrollListProvider<PerkTileView> m_perkScrollList;
    std::vector<std::shared_ptr<PerkRenderData>> m_perks;

    HAS_FIELDS(PerkPanelView);
};

// The panel of the perks. Each crystal brings one level more, of whichever perk it likes.
class PerkController : public PanelOwner<PerkPanelView> {
public:
    void Initialize(Done onViewActive, Done onShutdown) {
        Open(std::move(onViewActive), std::move(onShutdown));
    }

private:
    void ShowData(PerkPanelView& view) override;
    void HandleOpenClicked();

    Injected<AudioSystem> m_audioSystem;
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<PerkDomainController> m_perkDC;
    Injected<PerkViewRenderData::Factory> m_perkViewRenderDataFactory;
    Injected<ProfileController> m_profileController;
    Injected<ToastController> m_toastController;

    HAS_FIELDS(PerkController);
};

#pragma once

#include "core/MapObjectID.h"
#include "core/RenderController.h"
#include "engine/base/Services.h"
#include "presentation/EntityController.h"
#include "screens/home/MainMenuToggleType.h"

#include <functional>
#include <memory>
#include <optional>

class AudioSystem;
class BuildingsDomainController;
class CampaignDomainController;
class HintController;
class MineDomainController;
class OfferControllerProvider;
class ToastController;
enum class ItemType;
struct HomeContext;

// Opens the panels of the home screen: the one that belongs to what was tapped on the map or in the main
// menu. There is one panel at a time. While it stands there, the map is drawn only above it.
//
// A new panel is a PanelOwner and a line in the table of HomeBuildingPanelController.cpp, which says what
// leads to it; its place in the main menu then appears by itself. Its Initialize takes, after what it is
// about, the HomeContext if it likes, and two callbacks: one for when its view stands there, one for when it
// has gone. Opening the same kind of panel again initializes the one that is open.
class HomeBuildingPanelController {
public:
    explicit HomeBuildingPanelController(HomeContext& context);

    bool IsAnyControllerActive() const { return m_currentController != nullptr; }
    const ClassInfo* CurrentControllerType() const {    // none without a panel
        return m_currentController ? &m_currentController->GetClass() : nullptr;
    }
    bool TakesTapsOnMap() const { return m_isMapWhole; }    // by its darkness over it

    void ShowPanel(MapObjectID id, bool immediate);
    void ShowPanel(MainMenuToggleType type);
    static bool HasPanel(MainMenuToggleType type);    // whether that place of the menu leads anywhere yet
    void HandleMapObjectClicked(MapObjectID id) { ShowPanel(id, false); }

    // What the menu and the map show while a panel is open; nothing for those that other panels lead to.
    struct Marks {
        std::optional<MainMenuToggleType> toggle{};
        std::optional<MapObjectID> selected{};
        bool isMapWhole = false;    // it is drawn behind the panel, too, and is dark
    };
    // Any panel: "ShowPanel<ProductionController>({}, ItemProducerType::Refinery)".
    template <class T, class... About>
    void ShowPanel(const Marks& marks, const About&... about) {
        Mark(marks);
        const std::shared_ptr<T> panel = GetController<T>();
        const auto crop = [this, isMapWhole = marks.isMapWhole] {
            if (isMapWhole)
                m_renderController->ReleaseFps(this);
            else
                CropView();
        };
        const auto uncrop = [this] { UncropView(); };
        if constexpr (requires { panel->Initialize(about..., m_homeContext, crop, uncrop); })
            panel->Initialize(about..., m_homeContext, crop, uncrop);
        else
            panel->Initialize(about..., crop, uncrop);
    }

    using ItemTypeCallback = std::function<void(int mineId, std::optional<ItemType>)>;
    // Buys the mine first if it isn't built. With a callback the player chooses one of its ores, or none by
    // closing the panel.
    void ShowMineView(int mineId, bool immediate = false, ItemTypeCallback onItemSelected = nullptr);
    void ShowBuildingView(MapObjectID building);    // what it does, or the offer of one that is sold here
    void ShowOrdersView(int tier);
    void ShowOrdersView();    // of the current tier

    void HidePanel();                                       // as the player closes it
    void CloseNotEqual(const ClassInfo& controllerType);    // keeps a panel of this class open
    void Shutdown();                                        // without a sound, and the menu stays as it is

private:
    // The open panel if it is one of these, else a new one in its place.
    template <class T>
    std::shared_ptr<T> GetController() {
        if (!CastTo<T>(m_currentController.get())) {
            ShutdownCurrentController();
            m_renderController->RequestFps(this, FpsBoost::Fps60);
            m_currentController = m_entityControllerFactory->Create<T>();
        }
        return std::static_pointer_cast<T>(m_currentController);
    }
    void ShutdownCurrentController();
    void Mark(const Marks& marks, bool moveCamera = true);
    void HandlePanelClosed();    // and no other takes its place
    void CropView();
    void UncropView();

    HomeContext& m_homeContext;
    std::shared_ptr<EntityController> m_currentController;
    bool m_isClosing = false;    // by us, not by the panel itself
    bool m_isMapWhole = false;
    Injected<AudioSystem> m_audioSystem;
    Injected<BuildingsDomainController> m_buildingsDC;
    Injected<CampaignDomainController> m_campaignDC;
    Injected<EntityControllerFactory> m_entityControllerFactory;
    Injected<HintController> m_hintController;
    Injected<MineDomainController> m_mineDC;
    Injected<OfferControllerProvider> m_offerControllerProvider;
    Injected<RenderController> m_renderController;
    Injected<ToastController> m_toastController;
};

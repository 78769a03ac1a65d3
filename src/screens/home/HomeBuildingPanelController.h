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
class CampaignDomainController;
class MineDomainController;
enum class ItemType;
struct HomeContext;

// Opens the panels of the home screen: the one that belongs to what was tapped on the map or in the main
// menu. There is one panel at a time. While it stands there, the map is drawn only above it.
//
// A panel is an EntityController. Its Initialize takes, after what it is about, the HomeContext and two
// callbacks: it calls the first when its view stands there and the second when it shuts down. Opening the
// same kind of panel again initializes the one that is open. A panel that the player closes by a button of
// its own simply shuts down.
class HomeBuildingPanelController {
public:
    HomeBuildingPanelController(Services& services, HomeContext& context);

    bool IsAnyControllerActive() const { return m_currentController != nullptr; }
    const ClassInfo* CurrentControllerType() const {    // none without a panel
        return m_currentController ? &m_currentController->GetClass() : nullptr;
    }

    void ShowPanel(MapObjectID id, bool immediate);
    void ShowPanel(MainMenuToggleType type);
    static bool HasPanel(MainMenuToggleType type);    // whether that place of the menu leads anywhere yet
    void HandleMapObjectClicked(MapObjectID id) { ShowPanel(id, false); }

    using ItemTypeCallback = std::function<void(int mineId, ItemType)>;
    // Buys the mine first if it isn't built. With a callback the player chooses one of its ores.
    void ShowMineView(int mineId, bool immediate = false, ItemTypeCallback onItemSelected = nullptr);
    void ShowStorageView();
    void ShowFoundryView();
    void ShowFactoryView();
    void ShowBuildTreeView();
    void ShowOrdersView(int tier);
    void ShowOrdersView();    // of the current tier

    void HidePanel();                                       // as the player closes it
    void CloseNotEqual(const ClassInfo& controllerType);    // keeps a panel of this class open
    void Shutdown();                                        // without a sound, and the menu stays as it is

private:
    template <class T>
    std::shared_ptr<T> GetController();
    void ShutdownCurrentController();
    // What the menu and the map show while the panel is open, and once no panel is left.
    void Mark(std::optional<MainMenuToggleType> toggle, std::optional<MapObjectID> selected,
              bool moveCamera = true);
    void ShowWholeMap();
    void CropView();
    void UncropView();

    HomeContext& m_homeContext;
    std::shared_ptr<EntityController> m_currentController;
    bool m_isClosing = false;    // by us, not by the panel itself
    Injected<AudioSystem> m_audioSystem;
    Injected<CampaignDomainController> m_campaignDC;
    Injected<EntityControllerFactory> m_entityControllerFactory;
    Injected<MineDomainController> m_mineDC;
    Injected<RenderController> m_renderController;
};

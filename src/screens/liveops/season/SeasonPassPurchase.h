#pragma once

#include "presentation/PopupView.h"
#include "presentation/ViewOwner.h"

class Image;
class RelicDomainController;
class Season;
class SeasonDomainController;
class ShopDomainController;
class StoreSheet;

// What the Orc Pass adds to a season.
class SeasonPassPurchaseView : public PopupView {
public:
    // The relic that only the pass brings; empty: none.
    void SetData(const Season& season, std::string_view relicPicture, std::string_view price);

    Event<> onPurchaseButtonClicked;

protected:
    void WireWidgets() override;

private:
    UILocalizedText* m_datesLabel = nullptr;
    Object* m_relicCard = nullptr;
    Image* m_relicPicture = nullptr;
    Image* m_sidePicture = nullptr;
    Object* m_pointsCard = nullptr;    // those that are paid at once
    UILocalizedText* m_usp3Label = nullptr;
    BaseButton* m_buyButton = nullptr;

    HAS_FIELDS(SeasonPassPurchaseView);
};

// Sells the pass of the season that runs, and goes with it. So does the question whether to buy it: a yes
// would pay for the next season's.
class SeasonPassPurchaseController : public ViewOwner<SeasonPassPurchaseView> {
public:
    void Initialize() override { Open(); }
    void Shutdown() override;

private:
    void ShowData(SeasonPassPurchaseView& view) override;
    void AskToBuy();

    Injected<EntityControllerFactory> m_entityControllerFactory;
    Injected<RelicDomainController> m_relicDC;
    Injected<SeasonDomainController> m_seasonDC;
    Injected<ShopDomainController> m_shopDC;
    std::weak_ptr<StoreSheet> m_question;

    HAS_FIELDS(SeasonPassPurchaseController);
};

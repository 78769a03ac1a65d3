#pragma once

#include "presentation/PopupView.h"
#include "presentation/ViewOwner.h"

class Image;
class Manager20;
class Manager20DomainController;
class Shape;
class Slider;
class StarsWidget;
class UILocalizedText;

// A star, how far it lets the chief rise, and the cards that it takes.
class ManagerPromoteConfirmView : public PopupView {
public:
    struct Star {
        int stars = 0;               // until now, from 1 on
        int cap = 0, nextCap = 0;    // levels
        int cards = 0, cardsRequired = 1;
        bool isRare = false;    // the chief
    };
    void Initialize(const Star& star);

    Event<> onConfirmClicked;    // also while cards are missing

protected:
    void WireWidgets() override;

private:
    StarsWidget* m_starsWidget = nullptr;
    UILocalizedText* m_currentCapLabel = nullptr;
    UILocalizedText* m_nextCapLabel = nullptr;
    Slider* m_cardsSlider = nullptr;
    Shape* m_cardsFill = nullptr;
    UILocalizedText* m_cardsLabel = nullptr;
    Image* m_cardsImage = nullptr;
    Color m_commonColor, m_rareColor;    // of the cards
    Object* m_glow = nullptr;
    BaseButton* m_confirmButton = nullptr;

    HAS_FIELDS(ManagerPromoteConfirmView);
};

// Asks whether a chief shall get another star for his cards.
class ManagerPromoteConfirmController : public ViewOwner<ManagerPromoteConfirmView> {
public:
    // Whoever is told sees to the rest, and closes the popup if it was done.
    void Initialize(const Manager20& manager, Done onConfirmClicked);

private:
    void ShowData(ManagerPromoteConfirmView& view) override;
    void Hide(ManagerPromoteConfirmView& view) override { view.DeactivateImmediateAndRelease(); }

    Injected<Manager20DomainController> m_manager20DC;
    const Manager20* m_manager = nullptr;
    Done m_onConfirmClicked;

    HAS_FIELDS(ManagerPromoteConfirmController);
};

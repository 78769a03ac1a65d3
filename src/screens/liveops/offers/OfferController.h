#pragma once

#include "core/CoroutineController.h"
#include "liveops/offers/OfferDefinition.h"
#include "liveops/offers/OffersDomainController.h"
#include "presentation/ShownTime.h"
#include "presentation/ViewEventController.h"
#include "presentation/ViewOwner.h"
#include "screens/liveops/offers/OfferDetailedRenderData.h"

class OfferControllerProvider;
class ShopDomainController;

// Shows one offer and sells it. Leafing to another one opens that in its place; whoever has opened the first
// hears once that the last has gone.
class OfferController : public EntityController {
public:
    using Done = std::function<void()>;
    using EntityController::Initialize;
    virtual void Initialize(OfferType type, Done onClosed) = 0;

    void TakePlaceOf(std::shared_ptr<OfferController> before) { m_before = std::move(before); }

protected:
    void ListenToOffer(Event<>& onPurchase, Event<>& onNext, Event<>& onPrevious);
    void TellClosed() {
        if (const Done onClosed = std::exchange(m_onComplete, nullptr)) onClosed();
    }

    OfferType m_offerType = OfferType::Undefined;
    Done m_onComplete;
    std::shared_ptr<OfferController> m_before;    // from which it was leafed, until this one stands there

    Injected<CoroutineController> m_coroutineController;
    Injected<OffersDomainController> m_offersDC;
    Injected<OfferDetailedRenderData::Factory> m_renderDataFactory;
    Injected<ViewEventController> m_viewEventController;

private:
    void Buy();
    void LeafTo(int step);

    Injected<EntityControllerFactory> m_entityControllerFactory;
    Injected<OfferControllerProvider> m_provider;
    Injected<ShopDomainController> m_shopDC;
    ShownTime m_shownTime;

    HAS_FIELDS(OfferController);
};

// With the popup of its kind.
template <class V>
class OfferOwner : public ViewOwner<V, OfferController> {
public:
    using Done = std::function<void()>;
    using Owner = ViewOwner<V, OfferController>;

    void Initialize(OfferType type, Done onClosed) override {
        this->m_offerType = type;
        this->m_onComplete = std::move(onClosed);
        this->Open();
    }
    void Shutdown() override {
        if (!this->IsOpen()) return;
        Owner::Shutdown();
        if (this->m_before) std::exchange(this->m_before, nullptr)->Shutdown();
        this->TellClosed();    // it never had a view
    }

private:
    void ShowData(V& view) override {
        this->ListenToOffer(view.purchaseButtonClicked, view.nextOfferButtonClicked,
                            view.prevOfferButtonClicked);
        const auto show = [this, &view] {
            view.Initialize(
                this->m_renderDataFactory->template Create<typename V::RenderData>(this->m_offerType));
        };
        this->m_subscriptions.Listen(this->m_viewEventController->OnStatModifiersUpdated, show);
        // In the next frame: one that has just been bought closes as it stands.
        this->m_subscriptions.Listen(this->m_offersDC->onOfferStateChanged, [this, show] {
            this->m_subscriptions.Hold(this->m_coroutineController->DelayActionOneFrame(show));
        });
        show();
    }
    void Show(V& view, Done onActive) override {
        if (!this->m_before) return Owner::Show(view, std::move(onActive));
        view.SetViewActiveImmediate(true, std::move(onActive));    // only the sheet changes
        std::exchange(this->m_before, nullptr)->Shutdown();
    }
    void Hide(V& view) override { view.DeactivateAndRelease(std::exchange(this->m_onComplete, nullptr)); }
};

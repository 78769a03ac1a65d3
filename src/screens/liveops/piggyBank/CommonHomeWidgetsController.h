#pragma once

#include "engine/base/Event.h"
#include "engine/base/Services.h"
#include "engine/scene/ObjRef.h"
#include "screens/liveops/piggyBank/PiggyBankRenderData.h"

class AudioSystem;
class EntityControllerFactory;
class PiggyBankHomeWidgetView;

// Keeps the boar bank's button up to date, on whichever screen it stands now.
class CommonHomeWidgetsController {
public:
    // Takes the place of the one before; nothing without a bank.
    void Register(PiggyBankHomeWidgetView& widget);
    // One that has been replaced changes nothing: a screen may go after the next one has come.
    void Unregister(PiggyBankHomeWidgetView& widget);

    void LockWidgets();    // no taps, while a wheel turns
    void UnlockWidgets();

private:
    void OpenPiggyBank();

    Injected<AudioSystem> m_audioSystem;
    Injected<EntityControllerFactory> m_entityControllerFactory;
    Injected<PiggyBankController> m_piggyBankController;
    Injected<PiggyBankRenderData::Factory> m_piggyBankRenderDataFactory;

    ObjRef<PiggyBankHomeWidgetView> m_piggyBankWidget;
    Subscriptions m_subscriptions;    // while there is one
};

#pragma once

#include "engine/scene/Component.h"

#include <vector>

class BaseButton;
class CheckInternetConnectionService;
class UIAnimation;
class UILocalizedText;
class UITimer;
struct HomeNewsRenderData;

// The button of the season: which one it is, and how long it lasts.
class SeasonButtonComponent : public Component {
public:
    void UpdateComponent(const HomeNewsRenderData& data);
    BaseButton& OpenButton() const { return *m_openButton; }

private:
    BaseButton* m_openButton = nullptr;
    UILocalizedText* m_seasonNumberLabel = nullptr;
    UITimer* m_timer = nullptr;

    HAS_FIELDS(SeasonButtonComponent);
};

// The button of an event that is going on or will come. How far the player is and their rank take turns.
class CampaignButtonComponent : public Component {
public:
    void UpdateComponent(const HomeNewsRenderData& data);
    BaseButton& OpenButton() const { return *m_openButton; }

private:
    BaseButton* m_openButton = nullptr;
    Object* m_rocksPlate = nullptr;
    Object* m_cliffsPlate = nullptr;
    Object* m_comingSoonPlate = nullptr;
    UIAnimation* m_tierRankAnimation = nullptr;
    std::vector<UILocalizedText*> m_tierLabels;
    UILocalizedText* m_rankLabel = nullptr;
    UITimer* m_timer = nullptr;
    Injected<CheckInternetConnectionService> m_internetConnection;

    HAS_FIELDS(CampaignButtonComponent);
};

// The button of the race for the most valuable camp.
class TournamentButtonComponent : public Component {
public:
    void UpdateComponent(const HomeNewsRenderData& data);
    BaseButton& OpenButton() const { return *m_openButton; }

private:
    BaseButton* m_openButton = nullptr;
    Object* m_comingSoonLabel = nullptr;
    Object* m_rankCaptionLabel = nullptr;
    UILocalizedText* m_rankLabel = nullptr;
    UITimer* m_timer = nullptr;
    Injected<CheckInternetConnectionService> m_internetConnection;

    HAS_FIELDS(TournamentButtonComponent);
};

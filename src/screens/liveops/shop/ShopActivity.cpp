#include "screens/liveops/shop/ShopActivity.h"

#include "screens/developer/DeveloperCommand.h"
#include "screens/liveops/shop/ShopController.h"

FIELDS(ShopActivity, Activity)

bool ShopActivity::OnActivityEnter(EntranceData data, Callback onEntered) {
    m_shopController = m_entityControllerFactory->Create<ShopController>();
    m_shopController->Initialize(std::dynamic_pointer_cast<const TransitionData>(data));
    return Activity::OnActivityEnter(std::move(data), std::move(onEntered));
}

void ShopActivity::OnActivityExit(Callback onExited) {
    if (m_shopController) m_shopController->Shutdown();
    Activity::OnActivityExit(std::move(onExited));
}

EntranceData ShopActivity::GetActivityEntranceData() const {
    return m_shopController ? m_shopController->GetActivityEntranceData() : nullptr;
}

static const DeveloperCommand kOpen("open Shop", "everything that can be bought or fetched",
                                    [](Services& game, std::optional<ShopSection> section) {
                                        const auto data = std::make_shared<ShopActivity::TransitionData>();
                                        data->section = section.value_or(ShopSection::Undefined);
                                        game.Get<ViewTransitionController>().EnterActivity<ShopActivity>(
                                            data);
                                    });

/*
 * Registers the shop's activity and a developer command that enters it, with or without a section
 * to scroll to.
 */
#include "screens/liveops/shop/ShopActivity.h"

#include "screens/developer/DeveloperCommand.h"

FIELDS(ShopActivity, Activity)

static const DeveloperCommand kOpenShop("open Shop", "everything that can be bought or fetched",
                                        [](Services& game, std::optional<ShopSection> section) {
                                            const auto data =
                                                std::make_shared<ShopActivity::TransitionData>();
                                            // Without a section the shop gets Undefined, the same
                                            // value that ShopController leaves behind once a
                                            // request was carried out.
                                            data->section = section.value_or(ShopSection::Undefined);
                                            game.Get<ViewTransitionController>().EnterActivity<ShopActivity>(
                                                data);
                                        });

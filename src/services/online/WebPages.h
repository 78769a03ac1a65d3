#pragma once

#include "engine/base/Services.h"

#include <string>

class Settings;

enum class WebPage { Community, PrivacyPolicy, Store, FocusLossTest };

// Pages outside the game, whose addresses are settings. A page without an address has no button.
class WebPages {
public:
    virtual ~WebPages() = default;

    bool Has(WebPage page) const;
    // In the player's browser. False if there is no such page, or no browser.
    bool Open(WebPage page);

protected:
    virtual bool OpenAddress(const std::string& address);

private:
    std::string AddressOf(WebPage page) const;

    Injected<Settings> m_settings;
};

/*
 * Looks up the address of a page in the settings and hands it to the browser; with an empty
 * address Open stops before OpenAddress, the step that a derived class can replace.
 */
#include "services/online/WebPages.h"

#include "engine/platform/Machine.h"
#include "services/Settings.h"

bool WebPages::Has(WebPage page) const { return !AddressOf(page).empty(); }

bool WebPages::Open(WebPage page) { return Has(page) && OpenAddress(AddressOf(page)); }

bool WebPages::OpenAddress(const std::string& address) { return Machine::OpenInBrowser(address); }

std::string WebPages::AddressOf(WebPage page) const {
    // In the order of WebPage.
    static constexpr const char* kSettings[] = {"communityAddress", "privacyAddress", "storeAddress",
                                                "focusLossTestAddress"};
    // The enum's value is the index, unchecked, so a new page needs its key at the same place in
    // the list.
    return (*m_settings)[kSettings[static_cast<size_t>(page)]].ToText();
}

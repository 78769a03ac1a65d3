#pragma once

#include "engine/base/Services.h"
#include "services/online/WebPages.h"

// The store from which players have the game.
class NativeStore {
public:
    bool Open() { return m_webPages->Open(WebPage::Store); }    // at the game's own page

private:
    Injected<WebPages> m_webPages;
};

#pragma once

#include "presentation/ViewOwner.h"
#include "screens/exception/ExceptionView.h"

#include <string>

class WebPages;

// Tells the player about a fault that the game can't mend by itself.
class ExceptionController : public ViewOwner<ExceptionView> {
public:
    void Initialize(std::string message, Done onClosed = nullptr);
    void Shutdown() override;

private:
    void ShowData(ExceptionView& view) override;

    Injected<WebPages> m_webPages;
    std::string m_message;
    Done m_onClosed;

    HAS_FIELDS(ExceptionController);
};

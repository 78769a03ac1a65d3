#pragma once

#include "presentation/ViewOwner.h"
#include "screens/exception/ExceptionView.h"

#include <string>

class WebPages;

// Tells the player about a fault that the game can't mend by itself. A message of two paragraphs says first,
// in large letters, what the player can do, and then what it is about. Of any other it says that nothing is
// lost.
class ExceptionController : public ViewOwner<ExceptionView> {
public:
    void Initialize(std::string message, Done onClosed = nullptr);
    void Shutdown() override;

private:
    void ShowData(ExceptionView& view) override;

    Injected<WebPages> m_webPages;
    std::string m_advice, m_message;
    Done m_onClosed;

    HAS_FIELDS(ExceptionController);
};

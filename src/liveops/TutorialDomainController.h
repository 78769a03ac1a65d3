#pragma once

// The guided first steps of a camp. There are none to play yet: the tutorial counts as completed, so that
// nothing stays locked behind it.
class TutorialDomainController {
public:
    bool TutorialCompleted() const { return true; }
    int CurrentStepIndex() const { return 0; }    // counts from 0
};

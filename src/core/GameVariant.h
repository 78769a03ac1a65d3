#pragma once

// What was tried on some players and is decided now, the same for everybody. Developers switch it with the
// groups of its tests (ABTestDomainController).
struct GameVariant {
    bool hasChapters = true;    // one after the other; without them everything lies in one long chapter
    bool beginsInSecondChapter = true;
    bool hasTribeMenu = true;    // the tribe's board, in place of the chapter's tasks
};

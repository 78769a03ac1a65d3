/*
 * Answers the folder that the build sets as PROJECT_FOLDER, made into a path once.
 */
#include "ProjectFolder.h"

const std::filesystem::path& ProjectFolder() {
    static const std::filesystem::path folder = PROJECT_FOLDER;
    return folder;
}

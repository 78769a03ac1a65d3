#include "workbench/WorkbenchCommand.h"

#include <gtest/gtest.h>

#include <filesystem>

// A sheet of all views once lay in a file named "--help".
TEST(WorkbenchCommand, TakesNoOptionForTheNameOfAFile) {
    for (const WorkbenchCommand* command : WorkbenchCommand::All())
        for (const char* option : {"--help", "--views"}) {
            const std::string arguments[] = {option};
            EXPECT_EQ(command->Call(arguments), WorkbenchCommand::misused) << command->name;
            EXPECT_FALSE(std::filesystem::remove(option)) << command->name;
        }
}

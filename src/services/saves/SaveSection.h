#pragma once

#include <string_view>
#include <vector>

class DataRow;
class Json;
class Services;

// How a part of the game gets into a saved node and back. The two functions stand beside the controller that
// they serve; StateSerializer lists them in the order in which they are restored.
struct SaveSection {
    std::string_view label;                // names it in messages
    std::vector<std::string_view> keys;    // of the node, all of them its own
    void (*save)(Services& services, Json& node);
    // What can't be read is noted in the row, and the profile is refused.
    void (*load)(Services& services, const DataRow& node);
};

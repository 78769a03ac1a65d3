#pragma once

#include "engine/scene/Component.h"

struct Node;
class NodeLanguage;

// Remembers from which description an object was built, so that more of its kind can follow.
class NodeOrigin : public Component {
public:
    std::shared_ptr<const Node> node;
    const NodeLanguage* language = nullptr;

    HAS_FIELDS(NodeOrigin);
};

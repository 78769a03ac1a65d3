#pragma once

#include "engine/base/Json.h"

class NodeFiles;
class Object;

// A widget that shows in its own way whether something is so, as a toggle does. Others are switched on or
// off.
class SampleWidget {
public:
    virtual ~SampleWidget() = default;
    virtual void ShowSample(bool value) = 0;
};

// Fills a node as the game would, for a picture of its view: a label with a text, an image with a picture, a
// slider or a toggle with a value; switches others on or off. A template is cloned for each entry of a list.
void FillInSample(Object& object, const Json& sample, NodeFiles& files);

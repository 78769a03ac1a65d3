#pragma once

#include "engine/base/Json.h"

class NodeFiles;
class Object;

// Fills a node as the game would, for a picture of its view: a label with a text, an image with a picture, a
// slider or a toggle with a value; switches others on or off. A template is cloned for each entry of a list.
void FillInSample(Object& object, const Json& sample, NodeFiles& files);

#pragma once

#include <string>
#include <vector>

class Object;

// What a player would point at on the screen below an object: a text that runs out of its place however small
// it is written, and a picture that has a name and still stays blank.
std::vector<std::string> FindEyesores(const Object& root);

// "ui/storageView.view:40: ", the innermost node of the view's own file: what a part looks like inside is
// seldom to blame. Nothing for what code has made.
std::string PlaceInFile(const Object& object);

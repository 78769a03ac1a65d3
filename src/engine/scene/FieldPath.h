#pragma once

#include <string>
#include <string_view>

class Component;
class Object;

// Finds an object by the names of fields, private ones included: "m_sellWidget.m_sellButton" from a
// StorageView is the object of the button in its sell widget; "m_tiles[2]" counts from 0. None if any step
// leads nowhere.
Object* FindByFields(Component& from, std::string_view path);

// The way back, for people: "StorageView.m_sellWidget", "OrderTileView.m_icon/glow" for what no field holds
// itself.
std::string NameByFields(const Object& object);

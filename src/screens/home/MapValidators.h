#pragma once

#include "core/ItemType.h"
#include "core/MapObjectID.h"

#include <string>
#include <vector>

class MapObjectComponent;
class MineDomainController;
class TreeDomainController;

// Says whether something on the map will do. If not, the reason is a text key, or empty where there is
// nothing to explain.
template <class T>
class IMapObjectValidator {
public:
    virtual ~IMapObjectValidator() = default;
    virtual bool TryValidate(const T& value, int mineId, std::string& reasonKey) const = 0;
};

class TypeValidator : public IMapObjectValidator<MapObjectComponent> {
public:
    explicit TypeValidator(MapObjectType requiredType) : m_requiredType(requiredType) {}
    bool TryValidate(const MapObjectComponent& object, int mineId, std::string& reasonKey) const override;

private:
    MapObjectType m_requiredType;
};

// A mine that no skill has changed yet.
class MineModValidator : public IMapObjectValidator<MapObjectComponent> {
public:
    explicit MineModValidator(const TreeDomainController& skillTree) : m_skillTreeDC(skillTree) {}
    bool TryValidate(const MapObjectComponent& object, int mineId, std::string& reasonKey) const override;

private:
    const TreeDomainController& m_skillTreeDC;
};

// An ore that its mine can do without.
class RemoveItemValidator : public IMapObjectValidator<ItemType> {
public:
    RemoveItemValidator(const TreeDomainController& skillTree, const MineDomainController& mines)
        : m_skillTreeDC(skillTree), m_mineDC(mines) {}
    bool TryValidate(const ItemType& item, int mineId, std::string& reasonKey) const override;

private:
    const TreeDomainController& m_skillTreeDC;
    const MineDomainController& m_mineDC;
};

// One of the ores that can be turned into better ones.
class ReplaceItemValidator : public IMapObjectValidator<ItemType> {
public:
    ReplaceItemValidator(const TreeDomainController& skillTree, std::vector<ItemType> validTypes)
        : m_skillTreeDC(skillTree), m_validTypes(std::move(validTypes)) {}
    bool TryValidate(const ItemType& item, int mineId, std::string& reasonKey) const override;

private:
    const TreeDomainController& m_skillTreeDC;
    std::vector<ItemType> m_validTypes;
};

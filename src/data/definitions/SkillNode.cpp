/*
 * Reads skill tree cells from table rows or from calls in code, and links them into trees. A row
 * with a "mod" becomes a Skill, one without it an InheritStateSkillNode. Both Create overloads
 * pack their arguments into JSON and go through CreateNode, so code and tables share the same
 * parsing. Parents are only directions until PopulateSkillData runs, which needs the complete list
 * and stores raw pointers to nodes that the list owns.
 */
#include "data/definitions/SkillNode.h"

#include "core/DataRow.h"
#include "data/definitions/MapModifier.h"
#include "data/definitions/StatModifierHelper.h"
#include "engine/base/Log.h"

#include <algorithm>

namespace {
void ReadSkill(Skill& skill, const DataRow& row) {
    skill.iconKey = "tex.skill." + row.Text("imageKey");
    skill.nameKey = row.Text("nameKey");
    skill.descriptionKey = row.Text("descKey");

    const std::string mod = row.Text("mod"), kind = row.Text("val1");
    // An unknown name is passed over quietly here, because MapModifierFactory::Create reports it
    // at the end.
    const ConfigStatModType bonus =
        mod == "StatMod" ? EnumFromName<ConfigStatModType>(kind).value_or(ConfigStatModType::Undefined)
                         : ConfigStatModType::Undefined;
    const MapFeature feature = mod == "Feature"
                                   ? EnumFromName<MapFeature>(kind).value_or(MapFeature::Undefined)
                                   : MapFeature::Undefined;
    if (bonus != ConfigStatModType::Undefined)
        skill.descriptionKey = StatModifierHelper::GetStatModDescriptionWithVariable(bonus);
    if (feature != MapFeature::Undefined) {
        skill.nameKey = StatModifierHelper::GetFeatureNameKey(feature);
        skill.descriptionKey = StatModifierHelper::GetFeatureDescriptionKey(feature);
    }
    const bool isNamed = bonus != ConfigStatModType::Undefined || feature != MapFeature::Undefined;
    // For the feature Shrine this gives "tex.SkillTreeSVGtoPNG.Shrine".
    if (isNamed && row.Bool("useStatModIcon")) skill.iconKey = "tex.SkillTreeSVGtoPNG." + kind;

    // Without "m1" the other two materials aren't looked at.
    if (row.Has("m1"))
        for (const auto& [material, quantity] : {std::pair{"m1", "qty1"}, {"m2", "qty2"}, {"m3", "qty3"}})
            if (row.Has(material) &&
                !skill.materials.Add(row.Name<ItemType>(material), row.RequiredFloat(quantity)))
                row.Fail("a material is named twice");
    if (row.Has("price")) skill.price = {CurrencyType::SkillToken, row.Amount("price")};

    skill.mapMods = MapModifierFactory::Create(row);
}
}    // namespace

std::unique_ptr<SkillNode> SkillNodeFactory::CreateNode(const DataRow& row) {
    std::unique_ptr<SkillNode> node;
    if (row.Has("mod"))
        node = std::make_unique<Skill>();
    else
        node = std::make_unique<InheritStateSkillNode>();

    node->campaignType = row.Name<CampaignType>("campaign");
    const std::optional<HexCoord> cell = HexCoord::Parse(row.Text("posId"));
    if (!cell) row.Fail("\"posId\" must be two whole numbers, \"q,r\"");
    node->positionId = cell.value_or(HexCoord{});
    node->parentDirection = row.Int("parentDir", -1);
    // A bad direction turns the node into a root, so PopulateSkillData passes only 0 to 5 to
    // Neighbor.
    if (node->parentDirection < -1 || node->parentDirection > 5) {
        row.Fail("\"parentDir\" must be 0 to 5");
        node->parentDirection = -1;
    }
    node->unlockedByArea = row.Int("area");
    if (Skill* skill = node->AsSkill()) ReadSkill(*skill, row);
    return node;
}

std::unique_ptr<SkillNode> SkillNodeFactory::Create(MapModType mod, std::string_view val1,
                                                    std::string_view val2, int posQ, int posR, int parentDir,
                                                    int price) {
    return CreateFromCode(Json::Object({{"campaign", "Main"},
                                        {"mod", EnumName(mod)},
                                        {"val1", val1},
                                        {"val2", val2},
                                        {"posId", HexCoord{posQ, posR}.ToString()},
                                        {"parentDir", parentDir},
                                        {"area", 0},
                                        {"imageKey", "skillGH"},
                                        {"price", price},
                                        {"useStatModIcon", true}}));
}

std::unique_ptr<SkillNode> SkillNodeFactory::Create(int posQ, int posR, int parentDir) {
    return CreateFromCode(Json::Object({{"campaign", "Main"},
                                        {"posId", HexCoord{posQ, posR}.ToString()},
                                        {"parentDir", parentDir},
                                        {"area", 0}}));
}

std::unique_ptr<SkillNode> SkillNodeFactory::CreateFromCode(const Json& json) {
    // The errors live only as long as this call, so they are logged here; the node is returned
    // even when there are some.
    DataErrors errors;
    std::unique_ptr<SkillNode> node =
        CreateNode(DataRow(json, "tradition " + json["posId"].ToText(), errors));
    for (const std::string& error : errors.Messages()) LogError(node.get(), "{}", error);
    return node;
}

void SkillNodeFactory::PopulateSkillData(SkillNodes& nodes) {
    for (const std::unique_ptr<SkillNode>& node : nodes) {
        if (node->parentDirection == -1) continue;
        const HexCoord cell = node->positionId.Neighbor(node->parentDirection);
        // Trees of different campaigns may use the same cells, so the campaign must match too.
        const auto parent = std::find_if(nodes.begin(), nodes.end(), [&](const auto& other) {
            return other->positionId == cell && other->campaignType == node->campaignType;
        });
        // Without a match the parent stays null, and the loop below treats the node as a root.
        if (parent == nodes.end())
            LogError(node.get(), "cant find parent, skill {}", node->positionId.ToString());
        else
            node->parent = parent->get();
    }
    // What follows from all that are above. Rows that run in a circle would never end: they are cut open.
    for (const std::unique_ptr<SkillNode>& node : nodes) {
        // Climbs to the root. Areas 0, 5 and 2 from the root down give the lowest node area 5 and
        // a count of 2. Ancestors that were already raised do no harm, since the maximum stays the
        // same.
        int count = 0, area = node->unlockedByArea;
        for (const SkillNode* above = node->parent; above; above = above->parent) {
            // A chain without a circle has fewer nodes above than the list holds, so a higher
            // count proves there is one.
            if (++count > static_cast<int>(nodes.size())) {
                LogError(node.get(), "the parents of skill {} run in a circle", node->positionId.ToString());
                // Only this link is cut. With A and B as each other's parents, A becomes a root
                // and B, next in turn, counts 1 above it.
                node->parent = nullptr;
                count = 0;
                break;
            }
            area = std::max(area, above->unlockedByArea);
        }
        node->parentsCount = count;
        node->unlockedByArea = area;
    }
}

#pragma once

#include <string>

#include "engine/data/Fields.h"

namespace game {

// A material that renovations need, such as planks.
class MaterialItem {
public:
    enum class MaterialCategories { Normal, Special };
    BOOST_DESCRIBE_NESTED_ENUM(MaterialCategories, Normal, Special)
    static constexpr auto required = {"materialKey", "id"};

    MaterialCategories Category() const { return category; }
    const std::string& MaterialKey() const { return materialKey; }  // in stored values, texts and rewards
    const std::string& ID() const { return id; }                    // in quests and reports
    const std::string& ImageName() const { return imageName; }

    // "Hardware/Planks", and the term of its name
    std::string Term() const { return "Hardware/" + materialKey; }
    std::string NameTerm() const { return Term() + "/Name"; }
    std::string Name() const;
    std::string MaterialDescription() const;
    // As it is called after a number, "planks".
    std::string QuestRequirementForCount(int count) const;
    std::string ImageResourcePath() const { return "Hardware/" + imageName; }

    BOOST_DESCRIBE_CLASS(MaterialItem, (), (), (), (category, materialKey, id, imageName))

private:
    MaterialCategories category = MaterialCategories::Normal;
    std::string materialKey, id, imageName;
};

}  // namespace game

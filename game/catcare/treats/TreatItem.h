#pragma once

#include <string>
#include <vector>

#include "game/cats/TreatTier.h"

namespace game {

class MultipliersCell;

// A treat of the catalogue: what it is called, how it looks, and what it does for the cat that eats it.
class TreatItem {
public:
    enum class Type { Room, Cat };
    BOOST_DESCRIBE_NESTED_ENUM(Type, Room, Cat)
    static constexpr auto required = {"treatName", "imageName", "tiers"};

    const std::string& TreatId() const { return treatName; }
    std::string TreatDisplayName() const;
    // What follows a number of them: "1 Cookie".
    std::string NameFor(int amount) const;
    std::string TreatDescription() const;
    int MinimumLevelRequired() const { return minimumLevelRequired; }

    const std::string& ImageName() const { return imageName; }
    std::string ImageResourcePath() const { return "Treats/" + imageName; }
    // That of a pack, counted from 0; empty where there is no such pack.
    std::string GetSpriteResourcePathForTreatPack(int packIndex) const;
    // The place of a pack of that size among those that are sold; -1 when there is none.
    static int GetPackIndex(int pack);

    // What it does. Only the first one counts.
    const std::vector<TreatTier>& Tiers() const { return tiers; }
    int Duration() const;  // hours
    // "2 hours"
    std::string DurationText() const;
    // How many times as much the cat earns.
    void ShowFactors(MultipliersCell& cell, bool ignoreLayout) const;

    BOOST_DESCRIBE_CLASS(TreatItem, (), (), (),
                         (treatName, treatType, imageName, minimumLevelRequired, packImages, tiers))

private:
    std::string Term(const char* text) const;

    std::string treatName;  // in stored values, tuning and rewards
    Type treatType = Type::Cat;
    std::string imageName;
    int minimumLevelRequired = 0;
    std::vector<std::string> packImages;  // one for each size of pack
    std::vector<TreatTier> tiers;
};

// What stands before a cat that gets a treat.
struct TreatObject {
    std::string key;  // the treat's id
    // Templates of content/treats. One of them is drawn, but never the last of several.
    std::vector<std::string> items;
    // Templates, too. The first one appears where the treat stands when the cat begins to eat.
    std::vector<std::string> particles;
    static constexpr auto required = {"key", "items"};
};
BOOST_DESCRIBE_STRUCT(TreatObject, (), (key, items, particles))

}  // namespace game

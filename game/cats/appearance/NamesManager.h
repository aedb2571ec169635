#pragma once
// Makes up names for cats, from the words of content/cats/names.json.

#include <string>
#include <vector>

#include "game/cats/Gender.h"

namespace game {

class NamesManager {
public:
    static const NamesManager& FromContent();

    // A name that fits, such as "Sir Muffin" or "Mimi the 2nd".
    std::string GenerateName(Gender gender) const;

    // For the cats of the weekly challenge; empty without any words.
    std::string GeneratePoshCatName() const { return GetRandomName(poshCat); }
    std::string GenerateDinosaurCatName() const { return GetRandomName(dinosaurCat); }
    std::string GenerateSharkCatName() const { return GetRandomName(sharkCat); }
    std::string GenerateDonutCatName() const { return GetRandomName(donutCat); }

    // For those who write the words: which of them the filter for names would refuse.
    std::vector<std::string> FindProfanity() const;

private:
    using Words = std::vector<std::string>;
    enum class Styles { PreMiddlePost, PreMiddle, MiddlePost, Middle, Count };

    static std::string SetName(const Words& totalPre, const Words& totalMiddle, const Words& post);
    static std::string ApplyStyle(const std::string& prefix, const std::string& middle, const std::string& suffix);
    static std::string GetRandomName(const Words& names);

    Words neutralPre, malePre, femalePre;
    Words neutralMiddle, maleMiddle, femaleMiddle;
    Words post;  // one that begins with "," or "-" follows without a blank
    Words poshCat, dinosaurCat, sharkCat, donutCat;

    BOOST_DESCRIBE_CLASS(NamesManager, (), (), (),
                         (neutralPre, malePre, femalePre, neutralMiddle, maleMiddle, femaleMiddle, post, poshCat,
                          dinosaurCat, sharkCat, donutCat))
};

}  // namespace game

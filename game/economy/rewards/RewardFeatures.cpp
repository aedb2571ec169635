#include "game/economy/rewards/RewardFeatures.h"

#include "game/ui/panels/FillTags.h"

namespace game {

std::string TellWhereItIs(const std::string& term, const std::string& name) {
    // The picture stands beside the words: on a line of its own it would push long names out of the paper.
    return FillTags(Translation::Get(term), {{"{name}", name}, {"{catButtonSprite}", " <sprite name=\"AllCats\">"}});
}

}  // namespace game

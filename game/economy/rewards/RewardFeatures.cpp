#include "game/economy/rewards/RewardFeatures.h"

#include "game/ui/panels/Translation.h"

namespace game {

std::string TellWhereItIs(const std::string& term, const std::string& name) {
    std::string text = Translation::Get(term);
    const auto fillIn = [&](std::string_view word, const std::string& value) {
        if (const size_t at = text.find(word); at != std::string::npos) text.replace(at, word.size(), value);
    };
    fillIn("{name}", name);
    // Beside the words: a picture on a line of its own would push long names out of the paper.
    fillIn("{catButtonSprite}", " <sprite name=\"CatButton\">");
    return text;
}

}  // namespace game

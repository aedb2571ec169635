#include "game/economy/rewards/RewardFeatures.h"

#include "game/ui/panels/Translation.h"

namespace game {

std::string TellWhereItIs(const std::string& term, const std::string& name) {
    std::string text = Translation::Get(term);
    const auto fillIn = [&](std::string_view word, const std::string& value) {
        if (const size_t at = text.find(word); at != std::string::npos) text.replace(at, word.size(), value);
    };
    fillIn("{name}", name);
    fillIn("{catButtonSprite}", "\n<size=100><sprite name=\"CatButton\"></size>");
    return text;
}

}  // namespace game

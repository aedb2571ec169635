#pragma once

#include "game/economy/materials/MaterialItem.h"
#include "game/ui/panels/PluralString.h"

namespace game {

// Words a request for materials: in its text, {0} is who asks, {1} the material as it is called after a number, and {2}
// that number, unless it is a single piece.
class HardwareQuestStringHelper {
public:
    static std::string GetFormattedString(const PluralStringTerm& questRequirements, const std::string& character,
                                          const MaterialItem& hardware, int requiredCount) {
        Translation::Parameters words{character, hardware.QuestRequirementForCount(requiredCount)};
        if (requiredCount > 1) words.emplace_back(requiredCount);
        return engine::Format(questRequirements.GetString(requiredCount), words);
    }
};

}  // namespace game

/*
 * Builds translation keys from themeId and looks up the challenge's title and item names, so a new
 * theme needs its texts stored under its own id.
 */
#include "game/events/challenge/RuredAdventuresChallengeTheme.h"

#include "engine/data/Format.h"
#include "game/ui/panels/Translation.h"

namespace game {

std::string RuredAdventuresChallengeTheme::ChallengeTitle() const {
    return Translation::Get(engine::Format("RuredAdventures/Challenge/{0}/Title", themeId));
}

std::string RuredAdventuresChallengeTheme::ItemName(const char* number) const {
    return Translation::Get(engine::Format("RuredAdventures/Challenge/{0}/ItemName/{1}", themeId, number));
}

}  // namespace game

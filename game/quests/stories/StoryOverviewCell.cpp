/*
 * Fills one line of a story's list: translates the chapter's term and shows or hides its tick.
 */
#include "game/quests/stories/StoryOverviewCell.h"

#include "game/ui/panels/Translation.h"

namespace game {

REGISTER_COMPONENT(StoryOverviewCell)

void StoryOverviewCell::Configure(bool complete, const std::string& text) {
    content->SetText(Translation::Get(text));
    tick->SetActive(complete);
}

}  // namespace game

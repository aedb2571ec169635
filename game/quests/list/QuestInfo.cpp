/*
 * Shows a text about one cat beside the time left of its giveaway, which is written anew each
 * frame once a cat is set.
 */
#include "game/quests/list/QuestInfo.h"

#include "game/app/util/Date.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(QuestInfo)

void QuestInfo::Configure(const CatRecord& cat, const std::string& info) {
    kitty = cat;
    description->SetText(info);
    OnFrame();
}

void QuestInfo::OnFrame() {
    if (!kitty) return;
    timeRemaining->SetText(Utils::Date::TimeFormat(kitty->Giveaway().Left()));
}

}  // namespace game

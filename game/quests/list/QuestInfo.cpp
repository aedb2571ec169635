#include "game/quests/list/QuestInfo.h"

#include "engine/core/Time.h"
#include "game/app/tuning/PlayerDataManager.h"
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
    const TimeSpan whole = TimeSpan::FromHours(PlayerDataManager::Instance().quests.giveawayQuestDuration);
    const TimeSpan left = DateTime(kitty->giveawayStart) + whole - Time::UtcNow();
    timeRemaining->SetText(Utils::Date::TimeFormat(std::max(left, TimeSpan())));
}

}  // namespace game

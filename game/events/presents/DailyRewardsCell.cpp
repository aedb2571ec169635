/*
 * Draws one day of the calendar as past, current or still to come, judged by its index against
 * today's. Celebrate adds the sparks when the day is collected.
 */
#include "game/events/presents/DailyRewardsCell.h"

#include "engine/animation/Animator.h"
#include "engine/interface/Group.h"
#include "engine/interface/Label.h"
#include "engine/interface/Particles.h"
#include "engine/interface/Skin.h"
#include "game/ui/panels/Translation.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(DailyRewardsCell)

void DailyRewardsCell::Configure(int dayIndex, const DailyReward& reward, int today) {
    const std::optional<Gift> gift = Gift::From(reward);
    // With today at 2, days 0 and 1 are past, 2 is today, and the rest are neither and get the
    // plain skin.
    const bool isPast = dayIndex < today, isToday = dayIndex == today;
    day->SetText(Format("{0} {1}", Translation::Get("Time/Day"), dayIndex + 1));
    // A single item shows no number.
    amount->SetText(reward.amount > 1 ? Format("{0:n0}", reward.amount) : "");
    // A reward that makes no gift leaves the picture as it was.
    if (gift) item->SetSprite(gift->Picture());
    content->SetOpacity(isPast ? 0.5f : 1);
    complete->SetActive(isPast);
    banner->SetActive(isToday);
    Object().Get<Skin>()->SetState(isPast ? "past" : isToday ? "today" : "");
    Object().Get<Animator>()->SetBool("Pulsing", isToday);
}

void DailyRewardsCell::Celebrate() {
    burst->Burst({0, 0}, 24);
}

}  // namespace game

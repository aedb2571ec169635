#pragma once
// One of the first six days in the calendar.

#include "game/events/presents/Gift.h"
#include "game/ui/pictures/ManagedImage.h"

namespace engine {
class Animator;
class Group;
class Label;
class Particles;
class Skin;
}  // namespace engine

namespace game {

class DailyRewardsCell : public engine::Component {
public:
    // Counted from 0. Days before today's were collected.
    void Configure(int dayIndex, const DailyReward& reward, int today);
    // Sparks for the player who collects it.
    void Celebrate();

protected:
    engine::Ref<engine::Label> day, amount;
    engine::Ref<ManagedImage> item;
    engine::Ref<engine::Group> content;
    engine::Ref<engine::SceneObject> complete, banner;
    engine::Ref<engine::Particles> burst;
    BOOST_DESCRIBE_CLASS(DailyRewardsCell, (), (), (day, amount, item, content, complete, banner, burst), ())
};

}  // namespace game

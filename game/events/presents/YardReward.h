#pragma once
// What a tree has given rises from it, and is gone a moment later.

#include "game/events/presents/Gift.h"
#include "game/ui/pictures/ManagedImage.h"

namespace engine {
class Label;
}

namespace game {

class YardReward : public engine::Component {
public:
    void ConfigureRewards(const Gift& gift);

protected:
    engine::Ref<ManagedImage> reward;
    engine::Ref<engine::Label> count;
    BOOST_DESCRIBE_CLASS(YardReward, (), (), (reward, count), ())
};

}  // namespace game

#include "game/ui/widgets/TapHand.h"

namespace game {

using namespace engine;

SceneObject* TapHand::TapOn(Box& target) {
    constexpr float delay = 0.3f, pause = 1.5f;
    Remove();
    if (maker->show) hand = maker->show(target, delay, pause);
    return hand.Get();
}

void TapHand::Remove() {
    if (hand && maker->remove) maker->remove(*hand);
    hand = nullptr;
}

}  // namespace game

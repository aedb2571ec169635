/*
 * Keeps at most one hand, made and removed by the installed functions.
 */
#include "game/ui/widgets/TapHand.h"

namespace game {

using namespace engine;

SceneObject* TapHand::TapOn(Box& target, bool darkens) {
    // The old hand goes even if no new one can be made.
    Remove();
    if (maker->show) hand = maker->show(target, darkens);
    return hand.Get();
}

void TapHand::Remove() {
    if (hand && maker->remove) maker->remove(*hand);
    hand = nullptr;
}

}  // namespace game

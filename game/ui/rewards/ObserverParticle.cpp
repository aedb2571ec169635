/*
 * Observes a named number and compares each new value with the last one seen.
 */
#include "game/ui/rewards/ObserverParticle.h"

#include "engine/content/ComponentTypes.h"
#include "game/app/persist/ObservableNames.h"

namespace game {

REGISTER_COMPONENT(ObserverParticle)

void ObserverParticle::OnFirstFrame() {
    observable = &Observable<int>::Find(target);
    observable->AddObserver(this, &ObserverParticle::OnValueChanged);
    prevValue = *observable;
}

void ObserverParticle::OnValueChanged() {
    // Stored even for a drop: with increaseOnly, going from 10 to 4 to 7 bursts at 7.
    const int before = std::exchange(prevValue, *observable);
    if (increaseOnly && prevValue <= before) return;
    for (const auto& sparks : particles) sparks->Burst(sparks->OwnBox().Size() / 2.f, count);
}

}  // namespace game

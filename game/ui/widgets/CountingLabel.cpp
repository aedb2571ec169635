/*
 * Keeps a label in step with an observable number that is found by its name. The first frame looks
 * it up, subscribes and shows it at once; later changes start a task that counts there from what
 * is shown.
 */
#include "game/ui/widgets/CountingLabel.h"

#include "engine/animation/Ease.h"
#include "engine/core/Time.h"
#include "engine/data/Format.h"
#include "game/app/persist/ObservableNames.h"
#include "game/ui/rewards/ParticleStorms.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(CountingLabel)

void CountingLabel::OnFirstFrame() {
    number = &Observable<int32_t>::Find(value);
    number->AddObserver(this, &CountingLabel::OnChanged);
    Show(*number);
}

void CountingLabel::OnEnabled() {
    // Enabled before its first frame, it has no number yet.
    if (number) Show(*number);
}

void CountingLabel::Show(int32_t to) {
    shown = to;
    Object().Get<Label>()->SetText(Format("{0:n0}", to));
}

void CountingLabel::OnChanged() {
    if (Object().ActiveInHierarchy() && !counting.Running()) counting = StartTask(CountOn());
}

Task CountingLabel::CountOn() {
    constexpr float seconds = 0.5f;
    // A change during the count starts no second task: this loop looks again and counts on.
    while (shown != *number) {
        // What brings it begins to fly within the frame of the change.
        co_await NextFrame();
        Wait arrival = ParticleStorms::ArrivalAt(landing.Get());
        co_await arrival;
        const double from = shown, to = *number;
        for (float part = 0; part < 1;) {
            co_await NextFrame();
            part = std::min(part + Time::RealDelta() / seconds, 1.f);
            // From 100 to 200, after 0.25 seconds: OutQuad makes 0.75 of 0.5, so it shows 175.
            Show(static_cast<int32_t>(std::lround(glm::mix(from, to, double{Eased(Ease::OutQuad, part)}))));
        }
    }
}

}  // namespace game

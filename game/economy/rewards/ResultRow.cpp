/*
 * Lays out cards made from a template and leans the outer two. Arranging runs as a task at the end
 * of the frame, and each scroll after that lowers the cards again.
 */
#include "game/economy/rewards/ResultRow.h"

#include "engine/content/Templates.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(ResultRow)

void ResultRow::OnCreated() {
    if (scroll) scroll->onScrolled.Add(this, &ResultRow::Lower);
}

ResultCell& ResultRow::Add(const BaseReward& reward, float revealDelay) {
    auto& added = Templates::Make<ResultCell>(cell, &Object());
    added.ConfigureCell(reward, revealDelay);
    // Cards added in the same frame share one running task, so the row is arranged once.
    if (!arranging.Running()) arranging = StartTask(Arrange());
    return added;
}

void ResultRow::Clear() {
    for (SceneObject* card : std::vector(Object().Children())) card->Destroy();
}

Task ResultRow::Arrange() {
    co_await EndOfFrame();
    if (scroll) scroll->SetHorizontalPosition(0);
    const std::vector<ResultCell*> cards = Cells();
    if (cards.size() > 1) {
        cards.front()->Object().SetLocalRotation(FromEuler({0, 0, tilt}));
        cards.back()->Object().SetLocalRotation(FromEuler({0, 0, -tilt}));
    }
    Lower();
}

void ResultRow::Lower() {
    if (sinking == 0) return;
    const float content = Object().Get<Box>()->Size().x, window = Object().Parent()->Get<Box>()->Size().x;
    const float begin = content / 2 + Object().Get<Box>()->Position().x;
    // With a window of 600, a card 100 wide whose middle is at 20 has 50 - 20 = 30 hidden and goes
    // down by 30 * sinking. The cap is its full width.
    for (const ResultCell* card : Cells()) {
        Box& box = *card->Object().Get<Box>();
        const float middle = begin + card->Object().LocalPosition().x, half = box.Size().x / 2;
        const float hidden = std::max({0.f, half - middle, middle + half - window});
        box.SetPosition({0, -std::min(hidden, 2 * half) * sinking});
    }
}

}  // namespace game

/*
 * Lays the rewards out in a grid whose shape follows their number, then places itself over a cell
 * within its parent. It listens for taps from configuration until it is destroyed.
 */
#include "game/exploration/trips/ExploreRewardsDetailPanel.h"

#include "engine/content/Templates.h"
#include "engine/input/gestures/Gestures.h"
#include "engine/interface/Grid.h"
#include "engine/interface/LastTap.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(ExploreRewardsDetailPanel)

void ExploreRewardsDetailPanel::ConfigureWithRewards(const Finds& rewards) {
    constexpr int easilyRead = 6, mostRows = 3;
    const int count = static_cast<int>(rewards.size());
    // Six to a row, rounded up: 7 rewards make 2 rows of 4 columns, 20 stop at 3 rows of 7. The
    // lower limit of 1 also keeps the next division from dividing by zero.
    const int rows = std::clamp((count + easilyRead - 1) / easilyRead, 1, mostRows);
    Object().Get<Grid>()->SetColumns((count + rows - 1) / rows);
    for (const auto& reward : rewards)
        Templates::Make<ExploreRewardCell>(exploreRewardsPrefab, scrollContent.Get())
            .ConfigureWithRewards({reward}, false);
    tapRecognizer.onRecognized.Add(this, [this] {
        LastTap::Current().Note(tapRecognizer.Focus(), &Object());
        Object().Destroy();
    });
    Gestures::Add(tapRecognizer);
}

void ExploreRewardsDetailPanel::StandOver(const SceneObject& cell) {
    constexpr float edge = 16;
    Box& box = *Object().Get<Box>();
    Box& around = *Object().Parent()->Get<Box>();
    const auto corners = around.Corners();
    const float pixelsPerUnit = (corners[3].x - corners[0].x) / around.Size().x;
    const Vector2 size = box.Size() * box.Shrink();
    const Vector2 room = (around.Size() - size) / 2.f - Vector2(edge);
    // The cell makes way for the first row.
    const Vector2 down(0, (size.y - cell.Get<Box>()->Size().y) / 2);
    const Vector2 wanted = Vector2(cell.Position() - around.Middle()) / pixelsPerUnit - down;
    // A popup larger than its parent has negative room. With -10 both limits become 0 and it is
    // centred, where plain -room and room would swap the limits.
    box.SetPosition(glm::clamp(wanted, glm::min(-room, Vector2(0)), glm::max(room, Vector2(0))));
}

void ExploreRewardsDetailPanel::OnDestroyed() {
    // The recognizer is a member, so it must be unregistered before the panel's memory goes.
    Gestures::Remove(tapRecognizer);
}

}  // namespace game

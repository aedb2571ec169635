#include "game/exploration/trips/ExploreRewardsDetailPanel.h"

#include "engine/content/Templates.h"
#include "engine/input/gestures/Gestures.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(ExploreRewardsDetailPanel)

void ExploreRewardsDetailPanel::ConfigureWithRewards(const Finds& rewards) {
    for (const auto& reward : rewards)
        Templates::Make<ExploreRewardCell>(exploreRewardsPrefab, scrollContent.Get())
            .ConfigureWithRewards({reward}, false);
    tapRecognizer.onRecognized.Add(this, [this] { Object().Destroy(); });
    Gestures::Add(tapRecognizer);
}

void ExploreRewardsDetailPanel::StandAbove(const SceneObject& cell) {
    constexpr float up = 130, edge = 16;
    Box& box = *Object().Get<Box>();
    Box& around = *Object().Parent()->Get<Box>();
    const auto corners = around.Corners();
    const float pixelsPerUnit = (corners[3].x - corners[0].x) / around.Size().x;
    const Vector2 room = (around.Size() - box.Size()) / 2.f - Vector2(edge);
    const Vector2 wanted = Vector2(cell.Position() - around.Middle()) / pixelsPerUnit + Vector2(0, up);
    box.SetPosition(glm::clamp(wanted, glm::min(-room, Vector2(0)), glm::max(room, Vector2(0))));
}

void ExploreRewardsDetailPanel::OnDestroyed() {
    Gestures::Remove(tapRecognizer);
}

}  // namespace game

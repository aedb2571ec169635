#include "game/house/hud/PassingRoom.h"

#include <algorithm>

#include "game/house/dialogue/StoryMomentReminder.h"
#include "game/house/hud/HUDPanel.h"
#include "game/house/placement/FurniturePurchasePopup.h"
#include "game/ui/panels/FloatingTextPopup.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(PassingRoom)

namespace {

// How much of a box another one takes that stands at its right edge.
float TakenBy(const SceneObject* thing, Box& around) {
    Box* box = thing && thing->ActiveInHierarchy() ? thing->Get<Box>() : nullptr;
    if (!box || box->Size().x == 0) return 0;
    const std::array<Vector3, 4> edges = around.Corners();
    return (edges[3].x - box->Corners()[0].x) * around.Size().x / (edges[3].x - edges[0].x);
}

}  // namespace

void PassingRoom::OnFrame() {
    constexpr float belowHint = 180, side = 132, gap = 16;
    const bool hintComes = top != belowHint && StoryMomentReminder::Seen();
    if (hintComes && !Object().GetInParents<FloatingTextPopup>()->MakeWay()) top = belowHint;
    Box& around = *Object().Parent()->Get<Box>();
    float right = side;
    if (const HUDPanel* hud = PanelManager::Find<HUDPanel>()) {
        const FurniturePurchasePopup* piece = hud->FurniturePurchasePopup();
        for (const SceneObject* offer : {hud->SpecialDealContainer(), piece ? &piece->Object() : nullptr})
            right = std::max(right, TakenBy(offer, around) + gap);
    }
    // In the middle of the screen, or as near to it as offers allow.
    const float left = around.Size().x - right - bubble->Wanted().x;
    Object().Get<Box>()->SetMargins(std::clamp(left, side, right), top, right, 0);
}

}  // namespace game

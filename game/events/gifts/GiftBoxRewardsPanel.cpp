/*
 * Lists the rewards of one present and gives them when the player confirms. New makes a copy of
 * the panel, Configure fills and shows it, and OnDone applies the rewards, runs the completion and
 * hides it. Hiding destroys the copy, so each present needs a new one.
 */
#include "game/events/gifts/GiftBoxRewardsPanel.h"

#include "engine/content/Templates.h"
#include "engine/interface/Label.h"
#include "game/economy/rewards/BaseReward.h"
#include "game/exploration/trips/ExplorationCell.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/panels/Translation.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(GiftBoxRewardsPanel)

GiftBoxRewardsPanel* GiftBoxRewardsPanel::New() {
    const PanelManager* panels = PanelManager::Instance();
    return panels ? panels->CreatePanelInstance<GiftBoxRewardsPanel>() : nullptr;
}

void GiftBoxRewardsPanel::Configure(Gift which, Rewards theirs, CompletionDelegate whenDone) {
    // Everything is stored before Show, because OnShow builds the title and cells from it.
    gift = which;
    rewards = std::move(theirs);
    completionDelegate = std::move(whenDone);
    Show();
}

void GiftBoxRewardsPanel::OnShow() {
    if (gift != Gift::None) title->SetText(Translation::Get("Panels/GiftBoxRewardsPanel/{0}Gift", {EnumName(gift)}));
    description->SetText(Translation::Get("Panels/GiftBoxRewardsPanel/Description"));
    for (const auto& reward : rewards)
        Templates::Make<ExplorationCell>(rewardCellPrefab, contentTarget.Get()).Configure(*reward);
}

void GiftBoxRewardsPanel::OnDone() {
    const Vector3 middle = contentTarget->Get<Box>()->Middle();
    // The list is emptied as it is taken, so a second press finds no rewards left to apply.
    for (const auto& reward : std::exchange(rewards, {})) reward->ApplyWithParticles(middle);
    completionDelegate.RunOnce();
    // Comes last, as OnHide destroys the object whose members are used above.
    Hide();
}

void GiftBoxRewardsPanel::OnHide() {
    Object().Destroy();
}

}  // namespace game

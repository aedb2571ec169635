/*
 * Has the dialogue said, lets the player choose a first cat, shows the chosen one and reports its
 * name before completing. Control passes on by callbacks: Say leads to TriggerMoment, the choice
 * to ShowAdoptedCat, and that panel to OnAdopted. Where a panel or a cat is missing, the moment
 * completes at once.
 */
#include "game/story/moments/StoryMomentIntroInheritedMansion.h"

#include "game/app/analytics/CVAnalytics.h"
#include "game/app/tuning/PlayerDataManager.h"
#include "game/catcare/newcats/ChooseCatPanel.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/RuredItem.h"
#include "game/cats/RuredManager.h"
#include "game/cats/adoption/AdoptedRuredPanel.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

static const bool inheritedMansionKnown = StoryMoment::Join<StoryMomentIntroInheritedMansion>();

void StoryMomentIntroInheritedMansion::PrepareMoment(bool firstMomentAfterRestart) {
    isChoosing = false;
    StoryMomentDialogue::PrepareMoment(firstMomentAfterRestart);
    // The game may have ended right after the choice.
    PlayerKitties& player = *PlayerKitties::Instance();
    for (const RuredItem* cat : Candidates())
        if (player.ContainsRuredId(cat->CatId())) return Complete();
    Say(dialogueCharacter, dialogue, {this, &StoryMomentIntroInheritedMansion::TriggerMoment});
}

std::vector<const RuredItem*> StoryMomentIntroInheritedMansion::Candidates() {
    std::vector<const RuredItem*> candidates;
    // Ids without a cat in the catalogue are dropped: of three ids with one unknown, two cats are
    // offered.
    for (const std::string& id : PlayerDataManager::Instance().chooseCats.kitties)
        if (const RuredItem* cat = RuredManager::Find(id)) candidates.push_back(cat);
    return candidates;
}

void StoryMomentIntroInheritedMansion::TriggerMoment() {
    // The first call finds false and goes on; a later one finds true and returns, so the panel
    // isn't set up twice. PrepareMoment resets it.
    if (std::exchange(isChoosing, true)) return;
    const std::vector<const RuredItem*> candidates = Candidates();
    auto* panel = PanelManager::Instance()->GetPanel<ChooseCatPanel>();
    // Without a choice the story goes on.
    if (!panel || candidates.empty()) return Complete();
    panel->ConfigureWithCats(candidates, {this, &StoryMomentIntroInheritedMansion::ShowAdoptedCat});
}

void StoryMomentIntroInheritedMansion::ShowAdoptedCat() {
    const CatRecord& chosen = PlayerKitties::Instance()->SelectedRured;
    item = chosen ? RuredManager::Instance()->GetRuredItem(chosen->catId) : nullptr;
    auto* panel = PanelManager::Instance()->GetPanel<AdoptedRuredPanel>();
    // OnAdopted uses item unchecked, which holds because it is handed on only past this test.
    if (!panel || !item) return Complete();
    panel->ShowWithRured(item, {this, &StoryMomentIntroInheritedMansion::OnAdopted});
}

void StoryMomentIntroInheritedMansion::OnAdopted() {
    CVAnalytics::ReportRuredEvent("ftu_cat_adopted", {{"name", item->Attributes()->GeneratedOrUserDefinedName()}});
    Complete();
}

}  // namespace game

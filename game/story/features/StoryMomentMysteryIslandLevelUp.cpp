/*
 * Has Dive celebrate the second level and ends when the level-up panel hides. PrepareMoment raises
 * a cat that is still at the first level and starts the celebration, joins one that is already
 * going on, or completes at once if there is neither. The words come with TriggerMoment.
 */
#include "game/story/features/StoryMomentMysteryIslandLevelUp.h"

#include "game/app/attention/Occupation.h"
#include "game/catcare/levels/CatLevelUpPanel.h"
#include "game/cats/PlayerKitties.h"

namespace game {

static const bool catLevelKnown = StoryMoment::Join<StoryMomentMysteryIslandLevelUp>();

static bool IsSomebodyCelebrating() {
    const auto* party = PanelManager::Find<CatLevelUpPanel>();
    return party && party->IsCelebrating();
}

// Whoever meets a new cat on the stage, or buys furniture, which would then stand there, does that first.
bool StoryMomentMysteryIslandLevelUp::CanBegin() const {
    return IsSomebodyCelebrating() || Occupation::HandsAreFree();
}

void StoryMomentMysteryIslandLevelUp::PrepareMoment(bool firstMomentAfterRestart) {
    FeatureStep::PrepareMoment(firstMomentAfterRestart);
    ListenToPanels(true);
    const CatRecord dive = PlayerKitties::Instance()->Dive();
    if (dive && dive->level <= 1) {
        dive->SetLevel(2);
        // Saved before the celebration, so the level is kept if the game ends during it.
        PlayerKitties::Instance()->SaveCats();
        return CatLevelUpPanel::Celebrate(dive);
    }
    // The game has ended while somebody celebrated.
    if (!IsSomebodyCelebrating()) Complete();
}

void StoryMomentMysteryIslandLevelUp::TriggerMoment() {
    // The callback is empty, since the step ends with the panel and not with the words.
    Say(DialogueCharacters::HaraldBrineholm, dialogueComponents, {}, true);
}

void StoryMomentMysteryIslandLevelUp::OnPanelHidden(Panel& panel) {
    if (panel.Object().Get<CatLevelUpPanel>()) Complete();
}

void StoryMomentMysteryIslandLevelUp::TriggerComplete() {
    ListenToPanels(false);
    FeatureStep::TriggerComplete();
    TriggerNext(MomentTriggers::Storage);
}

}  // namespace game

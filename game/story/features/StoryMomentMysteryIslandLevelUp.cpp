#include "game/story/features/StoryMomentMysteryIslandLevelUp.h"

#include "game/catcare/levels/CatLevelUpPanel.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/adoption/NewCatRoom.h"

namespace game {

static const bool catLevelKnown = StoryMoment::Join<StoryMomentMysteryIslandLevelUp>();

void StoryMomentMysteryIslandLevelUp::PrepareMoment(bool firstMomentAfterRestart) {
    FeatureStep::PrepareMoment(firstMomentAfterRestart);
    ListenToPanels(true);
    const CatRecord dive = PlayerKitties::Instance()->Dive();
    if (dive && dive->level <= 1) {
        dive->SetLevel(2);
        PlayerKitties::Instance()->SaveCats();
        return CatLevelUpPanel::Celebrate(dive);
    }
    // The game has ended while somebody celebrated.
    const NewCatRoom* stage = NewCatRoom::Instance();
    if (!stage || !stage->GetCat()) Complete();
}

void StoryMomentMysteryIslandLevelUp::TriggerMoment() {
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

/*
 * Shows a story as a list of chapters with its reward and one button. ConfigureAndShow fills
 * everything from the given story, while OnShow falls back to the one that is told. ShowLines
 * works out canClaim on the way, and the button's text and action both depend on it. OnHide
 * forgets the story, so the next opening chooses afresh.
 */
#include "game/quests/stories/StoryOverviewPanel.h"

#include "engine/content/Templates.h"
#include "engine/interface/Box.h"
#include "engine/interface/Label.h"
#include "game/economy/catalogue/ShopFurnitureItem.h"
#include "game/quests/RuredQuestManager.h"
#include "game/quests/stories/StoryChainController.h"
#include "game/quests/stories/StoryOverviewCell.h"
#include "game/ui/pictures/ManagedImage.h"
#include "game/ui/pictures/SpriteManager.h"
#include "game/ui/widgets/RuredTextButton.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(StoryOverviewPanel)

void StoryOverviewPanel::ConfigureAndShow(const StoryChain* newChain) {
    // Set before Show, so that OnShow finds a story and doesn't configure the panel a second time.
    chain = newChain;
    if (!chain) return;
    Show();
    questTitle->SetText(chain->DisplayName());
    progress->SetText(Format("{0} / {1}", StoryChainController::Instance()->CurrentStage() + 1, chain->ChainLength()));
    // Has to run before the button's text is chosen, because it sets canClaim.
    ShowLines();
    actionText->SetText(Translation::Get("Panels/Common/Term/{0}", {canClaim ? "Claim" : "Go"}));
    ShowReward();
}

bool StoryOverviewPanel::IsStageDone(int stage) const {
    const int current = StoryChainController::Instance()->CurrentStage();
    // Earlier chapters are done and later ones are not; only for the current one does the quest
    // itself have to be asked.
    if (stage != current) return stage < current;
    const RuredQuest* quest = RuredQuestManager::Instance()->GetQuest(StoryChainController::QUEST_ID);
    return quest && chain->IsChapter(stage, *quest) && quest->IsComplete();
}

void StoryOverviewPanel::ShowLines() {
    for (SceneObject* old : lines->Children()) old->Destroy();
    canClaim = true;
    for (int stage = 0; stage < chain->ChainLength(); ++stage) {
        const bool isDone = IsStageDone(stage);
        Templates::Make<StoryOverviewCell>(line, lines.Get()).Configure(isDone, chain->GetBulletPointString(stage));
        // One open chapter is enough to make it false. With three chapters and the second one
        // complete, the lines give true, true, false: the button says "Go", and nothing can be
        // claimed before the last.
        canClaim &= isDone;
    }
}

void StoryOverviewPanel::ShowReward() const {
    if (const ShopFurnitureItem* furniture = chain->RewardFurniture())
        rewardImage->SetSprite(furniture->SpriteResourcePath());
    else
        rewardImage->SetSprite(
            SpriteWrapper(SpriteManager::GetPreloadedSprite(nonFurnitureSprite), LoadOrigins::Preloaded));
}

void StoryOverviewPanel::OnActionButtonPressed() {
    // Read while the panel is still shown; the claim gets the middle of the button as its place.
    const Vector2 place(actionText->Object().Get<Box>()->Middle());
    if (canClaim) RuredQuestManager::Instance()->ClaimQuest(StoryChainController::QUEST_ID, place);
    Hide();
}

void StoryOverviewPanel::OnShow() {
    if (!chain) ConfigureAndShow(StoryChainController::Instance()->ActiveChain());
}

void StoryOverviewPanel::OnHide() {
    chain = nullptr;
    for (SceneObject* old : lines->Children()) old->Destroy();
}

}  // namespace game

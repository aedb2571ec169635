// What the player has from a story when it is told. All of it is paid before anybody says a word: who closes the game
// in the middle of a sentence loses nothing.

#include "engine/interface/Box.h"
#include "game/app/analytics/CVAnalytics.h"
#include "game/app/modules/audio/CVAudioManager.h"
#include "game/app/util/General.h"
#include "game/app/util/StoryQuestions.h"
#include "game/cats/HatManager.h"
#include "game/economy/ItemManager.h"
#include "game/economy/catalogue/ShopCatalogue.h"
#include "game/economy/catalogue/ShopFurnitureItem.h"
#include "game/economy/catalogue/ShopHatItem.h"
#include "game/economy/reveals/UnlockSpecialPanel.h"
#include "game/house/dialogue/DialoguePanel.h"
#include "game/house/finds/CollectableInfoPanel.h"
#include "game/house/finds/ScrapbookController.h"
#include "game/quests/list/QuestPopupPanel.h"
#include "game/quests/stories/StoryChain.h"
#include "game/quests/stories/StoryChainController.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

namespace {

// Gives null for an empty id and for a thing of another kind, so callers need only one check.
template <class Item>
const Item* ThingOfStory(const std::string& itemId) {
    return dynamic_cast<const Item*>(itemId.empty() ? nullptr : ShopCatalogue::Find(itemId));
}

// The panel that will present a thing. The thing is the player's from now on.
UnlockSpecialPanel* GiveWithReveal(const StoryChain::StoryRewards& reward) {
    // Only one panel can be left. If a story has both furniture and a hat, the furniture is
    // configured first, then its panel is destroyed and the hat's is returned. Null when there is
    // neither.
    UnlockSpecialPanel* reveal = nullptr;
    const auto next = [&] {
        if (reveal) reveal->Object().Destroy();
        return reveal = UnlockSpecialPanel::New();
    };
    const auto* furniture = ThingOfStory<ShopFurnitureItem>(reward.furniture);
    const auto* hat = ThingOfStory<ShopHatItem>(reward.hat);
    const bool mayPlace = storyQuestions->allTutorialGroupsCompleted();
    // Until all tutorial groups are completed, the furniture is forced into the collection.
    if (furniture && next())
        reveal->ConfigureShopItem(furniture, {.questReward = true, .forceAddToCollection = !mayPlace});
    if (hat && next()) reveal->ConfigureHatItem(hat);
    return reveal;
}

// Where the quest's cell is, in pixels.
Vector2 PlaceOfStory() {
    // The list may be closed or have no cell for this quest; then the middle of the screen serves.
    const auto* list = PanelManager::Find<QuestPopupPanel>();
    const QuestPopupCell* cell = list ? list->GetQuestCell(StoryChainController::QUEST_ID) : nullptr;
    return cell ? Vector2(cell->Object().Get<Box>()->Middle()) : Utils::General::ScreenCenter();
}

// Null without an id or without a scrapbook; for RewardForCompletion that means a story without a
// page.
const CollectableItem* PageOfStory(const std::string& id) {
    const ScrapbookController* scrapbook = ScrapbookController::Instance();
    return scrapbook && !id.empty() ? scrapbook->GetCollectableWithID(id) : nullptr;
}

}  // namespace

void StoryChain::RewardForCompletion(bool silent) const {
    if (silent) return GiveSilently();
    CVAudioManager::Play("StoryComplete", "Sounds");
    // Furniture and hat are given here, before the speech. The panel is kept as a Ref because it
    // waits until the dialogue is over and is checked again then.
    const Ref<UnlockSpecialPanel> reveal = GiveWithReveal(reward);
    const CollectableItem* page = PageOfStory(reward.scrapbook);
    // A page takes the place of the general rewards only; furniture and hat have already been
    // given above.
    if (!page) ClaimRewards();
    CVAnalytics::ReportRuredEvent("story_complete", {{"story_name", id}});

    DialoguePanel* speech = DialoguePanel::Instance();
    // With a page, without words or without a dialogue panel nobody speaks, so the prepared panel
    // is removed unseen. The things it would have presented stay with the player.
    if (page || !reward.HasRewardDialogue() || !speech) {
        if (reveal) reveal->Object().Destroy();
    } else {
        // The reveal waits for the end of the speech, so the two don't cover each other.
        speech->ShowDialogue(reward.rewardStringCharacter, DialogueComponent{.term = reward.rewardDialogueTerm},
                             {StoryChainController::Instance(), [reveal] {
                                  if (reveal) reveal->Show();
                              }});
    }
    // The page is unlocked before the reader is configured with it. If no reader is found, the
    // page is unlocked all the same.
    if (!page) return;
    page->SetUnlocked(true);
    if (auto* reader = PanelManager::Find<CollectableInfoPanel>()) reader->Configure(page);
}

// Gives the things directly, with no sound, speech or reveal panel. Each part is checked by
// itself, so a missing manager or an empty id leaves out that part only.
void StoryChain::GiveSilently() const {
    if (const CollectableItem* page = PageOfStory(reward.scrapbook)) page->SetUnlocked(true);
    ItemManager* items = ItemManager::Instance();
    if (const auto* furniture = ThingOfStory<ShopFurnitureItem>(reward.furniture); furniture && items)
        items->SetItemOwned(furniture, 1, false);
    HatManager* hats = HatManager::Instance();
    if (const auto* hat = ThingOfStory<ShopHatItem>(reward.hat); hat && hats) {
        // Unlocking and owning are kept apart: the hat is unlocked, and its count goes up as well.
        hats->SetHatUnlocked(hat);
        hats->IncreaseHatOwned(hat);
    }
    for (size_t i = 0; i < reward.generalRewards.rewards.size(); ++i) reward.generalRewards.Claim(i, {0, 0}, false);
}

void StoryChain::ClaimRewards() const {
    // Looked up once, so that all rewards start from the same place.
    const Vector2 place = PlaceOfStory();
    for (size_t i = 0; i < reward.generalRewards.rewards.size(); ++i) reward.generalRewards.Claim(i, place, true);
}

}  // namespace game

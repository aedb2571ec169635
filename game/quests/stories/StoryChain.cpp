/*
 * Reads the stories from their content file, checks them and starts their chapters as quests.
 * ReadAll parses the rows and has Complete finish each story with names, texts, dialogue and the
 * closing reward. CanRunStoryChain then decides whether a story may begin, and StartStoryStage
 * puts the quest of one chapter into the place StoryChainController::QUEST_ID, which all chapters
 * share. Stages count from 0, and methods that take one test it with HasStage before they index
 * storyLinks.
 */
#include "game/quests/stories/StoryChain.h"

#include "engine/content/ContentCheck.h"
#include "engine/content/Templates.h"
#include "game/cats/PlayerKitties.h"
#include "game/economy/catalogue/ShopCatalogue.h"
#include "game/economy/catalogue/ShopFurnitureItem.h"
#include "game/economy/inventory/CollectedIds.h"
#include "game/economy/level/PlayerLevel.h"
#include "game/house/dialogue/CharacterItem.h"
#include "game/house/dialogue/DialoguePanel.h"
#include "game/netclient/transport/CVLog.h"
#include "game/quests/QuestBands.h"
#include "game/quests/RuredQuestManager.h"
#include "game/quests/kinds/AcquireFurnitureQuestFactory.h"
#include "game/quests/kinds/PhotoQuestFactory.h"
#include "game/quests/stories/StoryChainController.h"

namespace game {

using namespace engine;

namespace {

// Reading is the check: the stories are thrown away, and Complete reports what is wrong through
// Place::Fail.
const bool storiesKnown = ContentCheck::Add("quests/stories", [] { StoryChain::ReadAll(); });

const CharacterItem* SpeakerOf(DialogueCharacters speaker) {
    const auto found = std::ranges::find(CharacterItem::All(), speaker, &CharacterItem::DialogueCharacter);
    return found == CharacterItem::All().end() ? nullptr : &*found;
}

}  // namespace

// --- Reading them

std::vector<StoryChain> StoryChain::ReadAll() {
    const ContentFile& file = Templates::File("quests/stories");
    const Place top(file);
    std::vector<StoryChain> stories;
    ReadValue(file.json, stories, top);
    // Story and row are matched by index, so that a failure points to the row it came from.
    for (size_t i = 0; i < stories.size(); ++i) stories[i].Complete(top.Item(i), file.json[i]);
    return stories;
}

void StoryChain::Complete(const Place& place, const Json& row) {
    const std::string words = "StoryChains/" + id + "/";
    if (!Texts::Has(words + "DisplayName")) place.Fail(row, "\"" + words + "DisplayName\" has no text");
    if (storyLinks.empty()) place.Fail(row, "the story has no chapter");
    if (!reward.furniture.empty() && !ShopCatalogue::Find(reward.furniture))
        place.Fail(row, "there is no furniture " + reward.furniture);
    for (size_t i = 0; i < storyLinks.size(); ++i) {
        ChainLink& link = storyLinks[i];
        // Texts count chapters from 1, while turn and stages count from 0. For a story with the id
        // Harbour, the first chapter has its wish under StoryChains/Harbour/1/Wish, the quest name
        // Harbour_1 and turn 0.
        const std::string number = std::to_string(i + 1), chapter = words + number + "/";
        // Only a speaker without a cat is entered as the giver here. For one with a cat, or one
        // that isn't found, the quest keeps the giver it has.
        if (const CharacterItem* speaker = SpeakerOf(link.character); speaker && speaker->Cat().empty())
            link.quest->OverrideQuestGiver({RuredQuest::GiverType::Character, speaker->ID()});
        link.quest->Complete({.name = id + "_" + number,
                              .questClass = RuredQuest::QuestClasses::Character,
                              .wish = chapter + "Wish",
                              .thanks = chapter + "Thanks",
                              .turn = i,
                              .level = minLevel},
                             place.Item(i), row);
        for (const std::string& term : Texts::TermsBelow(chapter + "Says")) link.dialogue.push_back({.term = term});
    }
    // The coins depend on the closing words: a story without an End text gets neither.
    if (!Texts::Has(words + "End")) return;
    reward.rewardDialogueTerm = words + "End";
    reward.rewardStringCharacter = storyLinks.back().character;
    reward.generalRewards.rewards.push_back(
        {.type = Reward::CurrencyTypes::Coin, .amount = QuestBands::CoinsForStory(minLevel)});
}

// --- Telling it

bool StoryChain::CanRunStoryChain() const {
    const auto* open = LocationInventory::Instance();
    const auto isMissing = [](const std::string& cat) { return !PlayerKitties::GetCustomRuredAttributes(cat); };
    const auto isOfPhotos = [](const ChainLink& link) { return dynamic_cast<PhotoQuestFactory*>(link.quest.get()); };
    if (PlayerLevel::Now() < minLevel || std::ranges::any_of(requiredSpecials, isMissing)) return false;
    // An inventory that doesn't exist yet counts as a location that isn't open.
    if (!requiredLocation.empty() && !(open && open->ContainsItem(requiredLocation))) return false;
    // A chapter that can't be told yet would be left out.
    if (!PhotoEvents::CanTakePhotos() && std::ranges::any_of(storyLinks, isOfPhotos)) return false;
    // Only the first chapter is asked. Whether a later one can be generated shows when
    // StartStoryStage reaches it.
    return !storyLinks.empty() && storyLinks.front().quest->CanGenerateQuest();
}

bool StoryChain::StartStoryStage(int stage) const {
    if (!HasStage(stage)) return false;
    constexpr int64_t place = StoryChainController::QUEST_ID;
    RuredQuestManager& manager = *RuredQuestManager::Instance();
    // The new quest is generated before the old one is cancelled, so if none comes of it, the
    // quest that holds the place goes on undisturbed.
    const std::shared_ptr<RuredQuest> quest = storyLinks[static_cast<size_t>(stage)].quest->GenerateQuest();
    if (quest && manager.GetQuest(place)) {
        CVLog::Log("Cancelling without skip to push through pending story chain quest.", "yellow");
        manager.CancelWithoutSkipping(place);
    }
    const bool started = quest && manager.Quests().StartQuest(quest, place) != QuestSystem::anyId;
    CVLog::Log(started ? "Story chain quest started." : "Story chain quest failed to start.",
               started ? "green" : "red");
    return started;
}

// The callback is passed on only together with a dialogue. Without a panel, a valid stage or a
// first line with text, it isn't called, so callers can't count on it.
void StoryChain::TriggerDialogue(int stage, Action<> onComplete) const {
    DialoguePanel* panel = DialoguePanel::Instance();
    if (!panel || !HasStage(stage)) return;
    const ChainLink& link = storyLinks[static_cast<size_t>(stage)];
    if (!link.dialogue.empty() && link.dialogue.front().HasText())
        panel->ShowDialogue(link.character, link.dialogue, std::move(onComplete));
}

std::string StoryChain::GetBulletPointString(int stage) const {
    return HasStage(stage) ? storyLinks[static_cast<size_t>(stage)].quest->QuestRequirements().GetTerm(1) : "";
}

bool StoryChain::IsChapter(int stage, const RuredQuest& quest) const {
    // Compares the ids of the factories, not the objects, so it also recognises a quest that was
    // generated from this chapter at another time.
    return HasStage(stage) && quest.QuestFactoryID() == storyLinks[static_cast<size_t>(stage)].quest->QuestFactoryID();
}

bool StoryChain::ChainContainsFindable(const ShopFurnitureItem& findable) const {
    // A piece belongs to the story in three ways: as its final reward, as something a chapter asks
    // for, or as the reward of a single chapter.
    return reward.furniture == findable.ItemId() || std::ranges::any_of(storyLinks, [&](const ChainLink& link) {
               const auto* search = dynamic_cast<const AcquireFurnitureQuestFactory*>(link.quest.get());
               return (search && search->HasFurnitureCondition(findable.ItemId())) ||
                      link.quest->ContainsFurnitureReward(findable.ItemId());
           });
}

const ShopFurnitureItem* StoryChain::RewardFurniture() const {
    // The override changes only what is shown; ChainContainsFindable still goes by
    // reward.furniture. The result is null if the id is unknown or isn't a piece of furniture.
    const std::string& shown = overrideFurnitureDisplay.empty() ? reward.furniture : overrideFurnitureDisplay;
    return dynamic_cast<const ShopFurnitureItem*>(ShopCatalogue::Find(shown));
}

}  // namespace game

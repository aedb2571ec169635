/*
 * Keeps the one story that is told and moves it from chapter to chapter. Initialize reads the
 * stories and restores the stored progress; OnFirstFrame listens for ended quests and then lets
 * stories start. TryStartNextStoryChain puts the next chapter's quest into its place or picks a
 * new story, and OnQuestEnded closes the story with its last chapter and pays. storyChain points
 * into allStoryChains, so that vector must stay as it is after Initialize.
 */
#include "game/quests/stories/StoryChainController.h"

#include "engine/core/Contains.h"
#include "engine/core/Time.h"
#include "engine/data/JsonText.h"
#include "game/app/persist/CVPlayerPrefs.h"
#include "game/app/tuning/PlayerDataManager.h"
#include "game/economy/ItemManager.h"
#include "game/economy/catalogue/ShopFurnitureItem.h"
#include "game/netclient/transport/CVLog.h"
#include "game/quests/QuestStories.h"
#include "game/quests/RuredQuestManager.h"
#include "game/quests/stories/StoryOverviewPanel.h"
#include "game/shop/store/FurnitureOffer.h"
#include "game/ui/debug/DebugMenu.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(StoryChainController)

namespace {

const std::string storyProgressKey = "StoryChainController_Progress";

}  // namespace

// Stored quests ask for their factories before the first frame.
void StoryChainController::Initialize() {
    allStoryChains = StoryChain::ReadAll();
    // Must come before LoadProgress, which takes a pointer into the vector: sorting later would
    // leave storyChain on another story. StartNewStory takes the first story that fits, so lower
    // levels go first, and equal levels keep the order in which they were read.
    std::ranges::stable_sort(allStoryChains, {}, &StoryChain::MinLevel);
    LoadProgress();
    JoinFeatures();
}

void StoryChainController::OnFirstFrame() {
    if (!RuredQuestManager::InstanceIsNull())
        RuredQuestManager::Instance()->Quests().onQuestEnded.Add(this, &StoryChainController::OnQuestEnded);
    JoinDebugMenu();
    // What a story gives can't be had anywhere else.
    ItemManager* items = ItemManager::Instance();
    // Makes up for furniture of a completed story that the player doesn't own, one piece of each.
    for (const StoryChain& chain : allStoryChains) {
        const ShopItem* furniture = ItemManager::GetShopItem(chain.Reward().furniture);
        if (items && furniture && StoryComplete(&chain) && !items->GetItemOwned(furniture))
            items->SetItemOwned(furniture, 1, false);
    }
    // Until here TryStartNextStoryChain refuses, so no chapter starts before OnQuestEnded is
    // listening.
    initialized = true;
}

void StoryChainController::JoinFeatures() {
    questStories->isActive = [] { return !InstanceIsNull() && Instance()->StoryChainActive(); };
    questStories->isChapter = [](const RuredQuest& quest) { return !InstanceIsNull() && Instance()->IsChapter(quest); };
    questStories->active = [] {
        // Stages count from 0 inside and from 1 for the reader: stage 0 of three chapters gives 1
        // of 3. After Forget it is an empty name and 0 of 0.
        return QuestStories::Active{.name = Instance()->ActiveChainDisplayName(),
                                    .stage = Instance()->CurrentStage() + 1,
                                    .stages = Instance()->TotalStages()};
    };
    questStories->tryStartNext = [] { return !InstanceIsNull() && Instance()->TryStartNextStoryChain(); };
    questStories->tellStage = [](Action<> said) { Instance()->TriggerMessage(std::move(said)); };
    questStories->showOverview = [] { PanelManager::Instance()->ShowPanel<StoryOverviewPanel>(); };
    // Looks through all stories, not only the one that is told, and returns the first match. The
    // factory still belongs to its chapter.
    questStories->findFactory = [](const auto& isWanted) -> RuredQuestFactory* {
        if (InstanceIsNull()) return nullptr;
        for (const StoryChain& chain : Instance()->allStoryChains)
            for (const StoryChain::ChainLink& link : chain.StoryLinks())
                if (isWanted(*link.quest)) return link.quest.get();
        return nullptr;
    };
    *FurnitureOffer::storyWith = [](const ShopFurnitureItem& item) {
        const StoryChain* chain = InstanceIsNull() ? nullptr : Instance()->FindChainForFindable(item);
        return chain ? chain->DisplayName() : "";
    };
}

void StoryChainController::JoinDebugMenu() {
    DebugMenu::SetFunction("Story_Cooldown", "Reset Story Cooldown", {this, [this] { lastChainDateTime.Clear(); }});
    DebugMenu::SetFunction("Story_TryStart", "Try Start Story", {this, [this] { TryStartNextStoryChain(); }});
    DebugMenu::SetFunction("Story_KillActive", "End Active Story",
                           {this, [this] {
                                // The story is forgotten before its quest is cancelled. If the
                                // cancelling reports the quest as ended, OnQuestEnded finds no
                                // chapter and neither pays nor marks the story as told.
                                EndCurrentStory();
                                RuredQuestManager::Instance()->CancelWithoutSkipping(QUEST_ID);
                                lastChainDateTime.EndAt(Time::UtcNow() + TimeSpan::FromSeconds(1));
                            }});
}

void StoryChainController::Note(std::string_view text) const {
    if (verbose) CVLog::Log(std::string(text), "green");
}

// --- What is kept

void StoryChainController::LoadProgress() {
    // A missing or unreadable record counts as a new one: no story is told, and none is completed.
    progress = TryReadJson<StoryChainRecord>(CVPlayerPrefs::GetString(storyProgressKey)).value_or(StoryChainRecord());
    if (progress.storyID.empty()) return;
    storyChain = FindChain(progress.storyID);
    if (storyChain) {
        // The story may have become shorter since it was stored: stage 4 becomes 2 when only three
        // chapters are left. -1 stays, and the next start then makes chapter 0.
        progress.storyStageProgress = std::clamp(progress.storyStageProgress, -1, storyChain->ChainLength() - 1);
        return;
    }
    if (verbose) CVLog::LogError("Failed to locate story chain of in progress story " + progress.storyID);
    // The completed stories stay in the record; only the unknown one is dropped, and that is
    // stored at once.
    EndCurrentStory();
}

void StoryChainController::Save() const {
    CVPlayerPrefs::SetString(storyProgressKey, WriteJson(progress, JsonForm::Plain));
}

// Changes memory only and leaves completedStories alone. A Save has to follow if it is to last.
void StoryChainController::Forget() {
    storyChain = nullptr;
    progress.storyID.clear();
    progress.storyStageProgress = -1;
}

void StoryChainController::EndCurrentStory() {
    Forget();
    Save();
}

// Keeps each id in the list once. It doesn't store anything; its callers do so through
// EndCurrentStory.
void StoryChainController::AddCompleted(const StoryChain& chain) {
    if (!StoryComplete(&chain)) progress.completedStories.push_back(chain.ID());
}

// --- Finding stories

const StoryChain* StoryChainController::FindChain(std::string_view id) const {
    const auto found = std::ranges::find(allStoryChains, id, &StoryChain::ID);
    return found == allStoryChains.end() ? nullptr : &*found;
}

bool StoryChainController::StoryComplete(const StoryChain* chain) const {
    return chain && Contains(progress.completedStories, chain->ID());
}

const StoryChain* StoryChainController::FindChainForFindable(const ShopFurnitureItem& findable) const {
    if (!findable.StoryQuestFindable() || !findable.IsFindable()) return nullptr;
    const auto found = std::ranges::find_if(
        allStoryChains, [&](const StoryChain& chain) { return chain.ChainContainsFindable(findable); });
    return found == allStoryChains.end() ? nullptr : &*found;
}

// --- Telling

TimeSpan StoryChainController::StoryCooldown() {
    return TimeSpan::FromMinutes(PlayerDataManager::Instance().storyData.storyCooldownMinutes);
}

bool StoryChainController::TryStartNextStoryChain() {
    // The lock matters right after a new story has begun: storyChain is set by then, so a second
    // call would go to StartNextStage and move from chapter 0 to 1 at once.
    if (!initialized || lockChainStart) return false;
    return storyChain ? StartNextStage() : StartNewStory();
}

// A chapter that can't be made is left out, but for the last one: without it the story would never end. What is stored
// only moves on with a chapter that has begun.
bool StoryChainController::StartNextStage() {
    const RuredQuest* current = RuredQuestManager::Instance()->GetQuest(QUEST_ID);
    // While the last chapter's quest is still in its place there is nothing to start. If that
    // quest is gone, the code goes on and makes it again.
    if (IsLastLinkActive() && current && IsChapter(*current)) return false;
    Note("Attempting to start next stage of story chain.");
    // Moves on in memory even if the start below fails, which is how a chapter gets left out. With
    // three chapters and stage 0, a failed try leaves 1, the next one tries 2, and further ones
    // stay at 2. The store still says 0 until one succeeds.
    progress.storyStageProgress = std::min(progress.storyStageProgress + 1, TotalStages() - 1);
    if (!storyChain->StartStoryStage(progress.storyStageProgress)) {
        if (verbose) CVLog::LogError("Failed to start next stage of story chain.");
        return false;
    }
    Note("Started next story in chain.");
    Save();
    return true;
}

bool StoryChainController::StartNewStory() {
    // The wait holds back new stories only; the chapters of a running one don't ask for it.
    if (!lastChainDateTime.IsOver()) return false;
    const auto next = std::ranges::find_if(allStoryChains, [&](const StoryChain& chain) {
        return chain.CanTriggerNaturally() && !StoryComplete(&chain) && chain.CanRunStoryChain();
    });
    if (next == allStoryChains.end() || !StartChain(&*next)) return false;
    lockChainStart = true;
    StartTask(UnlockStart());
    return true;
}

Task StoryChainController::UnlockStart() {
    co_await RealSeconds(1);
    lockChainStart = false;
}

// Takes the place of a story that is already being told. The new state is set first and stored
// only once the quest is made; on failure the old pointer and record come back, so neither memory
// nor store has changed.
bool StoryChainController::StartChain(const StoryChain* chain) {
    if (!chain) return CVLog::LogError("Unable to start null story chain."), false;
    if (StoryComplete(chain)) return CVLog::LogError("Unable to start story, story chain already complete."), false;
    const StoryChain* const before = storyChain;
    const StoryChainRecord kept = progress;
    storyChain = chain;
    progress.storyID = chain->ID();
    progress.storyStageProgress = 0;
    CVLog::Log("Starting new story chain: " + chain->DisplayName());
    if (!chain->StartStoryStage(progress.storyStageProgress)) {
        CVLog::LogError("Failed to start quest for story chain.");
        storyChain = before;
        progress = kept;
        return false;
    }
    Save();
    return true;
}

void StoryChainController::TriggerMessage(Action<> onComplete) const {
    // Without a story nobody speaks, and onComplete isn't called.
    if (storyChain) storyChain->TriggerDialogue(CurrentStage(), std::move(onComplete));
}

// Compares with the current chapter only; a quest of an earlier or later one doesn't count.
bool StoryChainController::IsChapter(const RuredQuest& quest) const {
    return storyChain && storyChain->IsChapter(CurrentStage(), quest);
}

void StoryChainController::OnQuestEnded(int64_t id, IQuest& quest, bool wasComplete) {
    const auto* asked = dynamic_cast<const RuredQuest*>(&quest);
    // Quests from other places are reported here too, and another quest may stand in this place,
    // so both the id and the chapter are checked.
    if (id != QUEST_ID || !asked || !IsChapter(*asked)) return;
    // Between chapters the stage stays as it is; StartNextStage moves it on when the next one is
    // due.
    if (!IsLastLinkActive()) {
        if (wasComplete) Note("Quest complete from story chain, but more chain links to come.");
        return;
    }
    // EndCurrentStory clears storyChain, so the story is held by reference here; it lives on in
    // allStoryChains.
    const StoryChain& told = *storyChain;
    AddCompleted(told);
    // Stores the completed story and the end of the running one in a single write, before anything
    // is paid. From here IsChapter is false, so another report of the same quest pays nothing.
    EndCurrentStory();
    lastChainDateTime.Begin();
    told.RewardForCompletion(false);
    Note("All story chain quests complete.");
}

void StoryChainController::SilentlyComplete(const StoryChain* chain) {
    if (!chain) return;
    AddCompleted(*chain);
    chain->RewardForCompletion(true);
    // Also needed for its Save: AddCompleted has changed the list in memory only.
    EndCurrentStory();
}

}  // namespace game

/*
 * Keeps one quick quest and one character quest going, each in its own slot, and finds a new one
 * once a slot is free and its wait is over. OnFrame drives this: it replaces stuck quests, then
 * starts a queued quest or else lets a story or a random draw supply one. The quest system reports
 * starts and ends back through events, where progress is saved, the wait begins and the last kind
 * is remembered for the next draw. Claims and skips that ask the player look at the quest again
 * after the answer. Initialize has to come first, since it reads the factories and creates the
 * quest system.
 */
#include "game/quests/RuredQuestManager.h"

#include "engine/core/Random.h"
#include "engine/core/Time.h"
#include "game/app/attention/Arrivals.h"
#include "game/app/modules/audio/CVAudioManager.h"
#include "game/app/tuning/PlayerDataManager.h"
#include "game/app/util/Date.h"
#include "game/app/util/StoryCue.h"
#include "game/app/util/StoryQuestions.h"
#include "game/cats/PlayerKitties.h"
#include "game/economy/CannotAfford.h"
#include "game/economy/PlayerCurrency.h"
#include "game/exploration/ExplorationManager.h"
#include "game/house/HouseController.h"
#include "game/house/dialogue/DialoguePanel.h"
#include "game/house/states/GameState.h"
#include "game/netclient/transport/CVLog.h"
#include "game/quests/JsonQuestStorage.h"
#include "game/quests/QuestAnswers.h"
#include "game/quests/QuestStories.h"
#include "game/ui/debug/DebugMenu.h"
#include "game/ui/panels/MessagePanel.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(RuredQuestManager)

namespace {

constexpr int64_t quickSlot = 0, characterSlot = 1, dailySlot = 2;
constexpr int questSlots = 2;  // the quest of the day has none yet

// Joined while static values are set up, before there is a manager, so the condition asks for the
// instance first. The second function doesn't, and relies on the first having said yes.
const bool giversCome =
    Arrivals::Join(Arrival::Giver, {.quiet = 2,
                                    .waits =
                                        [] {
                                            return !RuredQuestManager::InstanceIsNull() &&
                                                   RuredQuestManager::Instance()->WillIntroduce(characterSlot);
                                        },
                                    .come = [] { RuredQuestManager::Instance()->IntroduceCharacterQuest(); }});

// Whoever has borrowed its cat keeps that for hours.
bool IsAboutLentCat(const RuredQuest& quest) {
    // Character quests are left alone here, as is everything while there are no PlayerKitties.
    if (quest.QuestClass() == RuredQuest::QuestClasses::Character || PlayerKitties::InstanceIsNull()) return false;
    const std::vector<CatRecord>& lent = PlayerKitties::Instance()->KittiesOnVisitingQuests;
    return std::ranges::find(lent, quest.AssignedCat(), &CustomRuredAttributes::catId) != lent.end() &&
           !quest.IsComplete();
}

// A story goes on with its chapter, whatever becomes of the cat.
bool IsStuck(const RuredQuest& quest) {
    // The exception for stories covers only a lost cat. A chapter about a lent cat is spared by
    // its class, if it is a character quest.
    return IsAboutLentCat(quest) || (quest.HasLostItsCat() && !QuestStories::IsChapter(&quest));
}

}  // namespace

void RuredQuestManager::Initialize() {
    quickQuests = RuredQuestFactory::ReadAll(QuestClasses::Quick);
    characterQuests = RuredQuestFactory::ReadAll(QuestClasses::Character);
    // The histories are sized by the number of factories, so this has to run before the
    // introduction's are added to quickQuests. With 10 quick rows and 3 of the introduction, the
    // quick history is made for 10.
    const auto history = [](const char* key, const RuredQuestFactory::List& factories) {
        return QuestTypeHistory::LoadOrCreateHistory(key, static_cast<int>(factories.size()));
    };
    quickPast.history = history("PlayerQuests_LastQuickQuestType", quickQuests);
    characterPast.history = history("PlayerQuests_LastCharacterQuestType", characterQuests);
    // Nobody draws those of the introduction, but their quests are found again after a restart.
    std::ranges::move(RuredQuestFactory::ReadAll(QuestClasses::FTU), std::back_inserter(quickQuests));

    quests = std::make_unique<QuestSystem>(std::make_unique<JsonQuestStorage>("RuredQuestManager_QuestDataJson"),
                                           questSlots, false);
    quests->LoadQuestData();
    // Added after loading, so nothing that loading itself reports can start a wait or mark a
    // character quest as new.
    quests->onQuestEnded.Add(this, &RuredQuestManager::OnQuestEnded);
    quests->onQuestStarted.Add(this, &RuredQuestManager::OnQuestStarted);
    QuestAnswers::Join(*this);
    JoinDebugMenu();
}

void RuredQuestManager::OnAppPaused(bool paused) {
    // An app in the background may be ended without another call, so this is the last sure moment
    // to save.
    if (paused) quests->SaveQuestData();
}

// --- The places

int64_t RuredQuestManager::GetQuestSlotID(QuestClasses questClass) {
    if (questClass == QuestClasses::Daily) return dailySlot;
    // The introduction shares the slot of the quick quests.
    return questClass == QuestClasses::Character ? characterSlot : quickSlot;
}

// Not an exact inverse of GetQuestSlotID: a quest of the introduction goes to slot 0, but slot 0
// comes back as Quick.
RuredQuest::QuestClasses RuredQuestManager::GetQuestClass(int64_t id) {
    if (id == dailySlot) return QuestClasses::Daily;
    return id == characterSlot ? QuestClasses::Character : QuestClasses::Quick;
}

RuredQuest* RuredQuestManager::GetQuest(int64_t id) const {
    // Null for an empty slot and also for a quest of some other type. To see whether a slot is
    // free, ask the quest system itself, as OnFrame does.
    return dynamic_cast<RuredQuest*>(quests->GetQuest(id));
}

bool RuredQuestManager::PostFtuQuestsEnabled() {
    if (*silenced) return false;
    // Once the tutorial is done the answer is kept, and storyQuestions isn't asked again. The
    // silencing switch above comes first and leaves that answer untouched.
    if (!postFtuQuestsEnabled && storyQuestions->allTutorialGroupsCompleted()) postFtuQuestsEnabled = true;
    return postFtuQuestsEnabled;
}

bool RuredQuestManager::SetPendingQuest(std::shared_ptr<RuredQuest> quest, int64_t id) {
    // Whatever was queued goes even if the new quest is null, so passing null empties the place.
    ClearPending(id);
    if (!quest) return false;
    pendingQuests[id] = std::move(quest);
    return true;
}

void RuredQuestManager::ClearPending(int64_t id) {
    if (id == QuestSystem::anyId)
        pendingQuests.clear();
    else
        pendingQuests.erase(id);
}

// --- Filling them

void RuredQuestManager::OnFrame() {
    quests->ForgetEnded();
    for (int64_t id = 0; id < quests->MaxActiveQuests; ++id) {
        // Before the tutorial is done only the quick slot goes on, and there StartNewQuestInternal
        // refuses, so just a queued quest can fill it. An active story opens the character slot as
        // well.
        if (id != quickSlot && !PostFtuQuestsEnabled() && !QuestStories::IsActive()) break;
        // There is another idea then.
        if (const RuredQuest* quest = GetQuest(id); quest && IsStuck(*quest)) StartNewQuestInternal(id);
        // A stuck quest is replaced without waiting for the cooldown. If nothing could take its
        // place it still fills the slot here, and the next frame tries again.
        if (quests->GetQuest(id) || !QuestCooldownExpired(id)) continue;
        if (!TryPushQueuedQuest(id)) StartNewQuestInternal(id);
    }
}

TimeSpan RuredQuestManager::QuickWait() {
    return TimeSpan::FromMinutes(PlayerDataManager::Instance().quests.quickQuestCooldown);
}

TimeSpan RuredQuestManager::CharacterWait() {
    return TimeSpan::FromMinutes(PlayerDataManager::Instance().quests.characterQuestCooldown);
}

bool RuredQuestManager::QuestCooldownExpired(int64_t id) {
    if (id == dailySlot) {
        const DateTime &last = questDailyCompletionTime, now = Time::Now();
        // A quest finished at 23:50 makes the next one due at midnight; one finished at 00:05
        // holds it back for the rest of that day. A time in the future, as after the clock was set
        // back, counts as due, or the wait could last for days.
        return last > now || !toggleDailyQuestTimer || last < now.StartOfDay();
    }
    if (id == quickSlot) return quickPast.wait.IsOver();
    // A slot that is none of the three has no wait.
    return id != characterSlot || characterPast.wait.IsOver();
}

std::string RuredQuestManager::TimeUntilNextQuest(int64_t slot) {
    if (slot == dailySlot) return Utils::Date::TimeUntilMidnight();
    if (slot == characterSlot) return Utils::Date::TimeFormat(characterPast.wait.Left());
    if (slot == quickSlot) return Utils::Date::TimeFormat(quickPast.wait.Left());
    Log::Error("Unable to locate time comparison for quest slot " + std::to_string(slot));
    return "Unknown";
}

bool RuredQuestManager::TryPushQueuedQuest(int64_t id) {
    // Extracting takes the quest out of the queue whether or not it then starts. If the slot
    // refuses it, it is gone, and OnFrame goes on to draw another.
    const auto queued = pendingQuests.extract(id);
    return queued && quests->StartQuest(queued.mapped(), id) != QuestSystem::anyId;
}

bool RuredQuestManager::StartNewQuestInternal(int64_t id) {
    // Until the tutorial is done, only an active story may start something, and only in the
    // character slot.
    if (!PostFtuQuestsEnabled() && !(id == characterSlot && QuestStories::IsActive())) return false;
    // What waits for the player at the start, and what explorers bring, would fulfil a wish before he has read it.
    HouseController* house = HouseController::Instance();
    const ExplorationManager* exploration = ExplorationManager::Instance();
    if (house && !house->StateMachine().IsState<GameState>()) return false;
    if (exploration && !exploration->ExploringKittiesReadyToReturn(false).empty()) return false;
    // The story goes first in this slot. When it starts something, nothing is drawn.
    if (id == characterSlot && Ask(questStories->tryStartNext, false)) return true;
    std::shared_ptr<RuredQuest> quest = GetRandomQuest(GetAvailableQuests(GetQuestClass(id)));
    return quest && quests->StartQuest(std::move(quest), id) != QuestSystem::anyId;
}

// The history is asked first: it costs nothing, and this may run in each frame.
std::vector<RuredQuestFactory*> RuredQuestManager::GetAvailableQuests(QuestClasses questClass) const {
    std::vector<RuredQuestFactory*> available;
    const auto add = [&](const RuredQuestFactory::List& factories, const QuestTypeHistory& history) {
        for (const auto& factory : factories)
            if (factory->QuestClass() == questClass && !history.Contains(factory->QuestFactoryID()) &&
                factory->CanGenerateQuest())
                available.push_back(factory.get());
    };
    if (questClass == QuestClasses::Daily) return available;
    add(quickQuests, quickPast.history);
    add(characterQuests, characterPast.history);
    return available;
}

std::shared_ptr<RuredQuest> RuredQuestManager::GetRandomQuest(std::vector<RuredQuestFactory*> factories) {
    if (factories.empty()) return nullptr;
    // Two wishes of one kind only follow each other when there is no other.
    const auto isAlike = [this](const RuredQuestFactory* factory) { return IsLikeTheLast(*factory); };
    // After a quest of kind A, the choices A, A and B shrink to B. If all are A they stay, as
    // otherwise nothing would be left to pick.
    if (!std::ranges::all_of(factories, isAlike)) std::erase_if(factories, isAlike);
    RuredQuestFactory& factory = *Random::Pick(factories);
    // Noted before the quest is made, so the factory counts as used even if no quest comes of it
    // or the slot refuses it.
    if (Past* past = PastOf(factory.QuestClass())) past->history.Add(factory.QuestFactoryID());
    return factory.GenerateQuest();
}

bool RuredQuestManager::IsLikeTheLast(const RuredQuestFactory& factory) {
    const Past* past = PastOf(factory.QuestClass());
    if (!past) return false;
    const std::string& last = past->last;
    // The last quest is kept by its factory's name, but compared by class, so two different rows
    // of one kind are alike. If no factory has that name, as before the first quest has ended,
    // nothing is alike.
    const RuredQuestFactory* before =
        RuredQuestFactory::Find([&](auto& other) { return other.QuestFactoryID() == last; });
    return before && typeid(*before) == typeid(factory);
}

RuredQuestManager::Past* RuredQuestManager::PastOf(QuestClasses questClass) {
    if (questClass == QuestClasses::Quick) return &quickPast;
    // Quests of the day and of the introduction have neither history nor wait, so callers must
    // expect null.
    return questClass == QuestClasses::Character ? &characterPast : nullptr;
}

RuredQuestFactory* RuredQuestManager::FindQuestFactory(
    const std::function<bool(const RuredQuestFactory&)>& isWanted) const {
    // The quick list, with the introduction at its end, is searched before the characters' list.
    // The result still belongs to its list, so callers must not delete it.
    for (const RuredQuestFactory::List* factories : {&quickQuests, &characterQuests})
        for (const auto& factory : *factories)
            if (isWanted(*factory)) return factory.get();
    return nullptr;
}

// --- What becomes of them

void RuredQuestManager::OnQuestStarted(int64_t, IQuest& quest) {
    const auto* asked = dynamic_cast<const RuredQuest*>(&quest);
    // Only marks the quest as new. The giver speaks later, when Arrivals finds that WillIntroduce
    // says yes.
    if (asked && asked->QuestClass() == QuestClasses::Character) readyToShowCharacterQuest = true;
    quests->SaveQuestData();
}

void RuredQuestManager::OnQuestEnded(int64_t, IQuest& quest, bool) {
    if (const auto* asked = dynamic_cast<const RuredQuest*>(&quest)) {
        // The wait begins here, not when the next quest is drawn. A quest of the introduction
        // starts none, so the quick slot is free for the next at once.
        SetQuestClassCompletionTimer(asked->QuestClass());
        if (Past* past = PastOf(asked->QuestClass())) past->last = asked->QuestFactoryID();
    }
    quests->SaveQuestData();
}

void RuredQuestManager::SetQuestClassCompletionTimer(QuestClasses questClass) {
    if (questClass == QuestClasses::Daily) questDailyCompletionTime = Time::Now();
    if (Past* past = PastOf(questClass)) past->wait.Begin();
}

void RuredQuestManager::OnQuestDataChanged(bool requireSave) {
    // Quests may report a change before Initialize has created the quest system, and then there is
    // nothing to save or claim.
    if (!quests) return;
    if (requireSave) quests->SaveQuestData();
    onQuestsChanged();
    // Given at each change while some quest is ready, not only at the moment when it becomes
    // ready.
    if (AnyQuestsReadyToClaim()) GiveStoryCue("QuestReadyForCollection");
}

bool RuredQuestManager::AnyQuestsReadyToClaim() const {
    return std::any_of(quests->begin(), quests->end(),
                       [](const QuestSystem::ActiveQuest& active) { return active.quest->IsComplete(); });
}

// Nobody asks for what is done. A story goes on all the same.
bool RuredQuestManager::WillIntroduce(int64_t id) const {
    // Any other slot, or a quest that was already introduced, leads to null and so to no. A
    // complete quest keeps its mark, since only IntroduceCharacterQuest clears it.
    const RuredQuest* quest = readyToShowCharacterQuest && id == characterSlot ? GetQuest(id) : nullptr;
    return quest && (!quest->IsComplete() || QuestStories::IsChapter(quest));
}

void RuredQuestManager::IntroduceCharacterQuest() {
    // Settled before anybody speaks, because the slot may hold another quest once the dialogue is
    // over.
    const bool isChapter = QuestStories::IsChapter(GetQuest(characterSlot));
    const Action<> said{this, [this, isChapter] {
                            // The mark goes only after the words were said. If there is no panel
                            // to show them, it stays, and the giver can come again.
                            readyToShowCharacterQuest = false;
                            if (!isChapter) onQuestIntroduced(characterSlot);
                        }};
    if (isChapter) return Do(questStories->tellStage, said);
    if (DialoguePanel* panel = DialoguePanel::Instance()) panel->ShowDialogueWithCharacterQuest(said);
}

// --- Ending them

void RuredQuestManager::ClaimQuest(int64_t id, Vector2 stormLocation, bool claimIfNotComplete) {
    RuredQuest* quest = GetQuest(id);
    if (!quest || !(quest->IsComplete() || claimIfNotComplete)) return;
    // The player's answers come later, and the quest may be gone by then, so the reference is
    // tested again before it is used.
    const Ref<RuredQuest> claimed = quest;
    const auto claim = [this, claimed, stormLocation, claimIfNotComplete](bool completeClaim) {
        CVLog::Log(completeClaim ? "Claim processing" : "Claim cancelled.");
        if (completeClaim) ClaimInternal(claimed, stormLocation, claimIfNotComplete);
    };
    // Two steps in a row: the claim message, then whatever the quest wants settled before it pays.
    // Only a yes from the second leads to ClaimInternal.
    quest->ProcessClaimMessage({this, [this, claimed, claim] {
                                    if (claimed) claimed->ProcessPreClaim({this, claim});
                                }});
}

// The player may have taken time to answer: the place may have another quest by now.
void RuredQuestManager::ClaimInternal(Ref<RuredQuest> quest, Vector2 stormLocation, bool claimIfNotComplete) {
    if (!quest || !quests->Contains(*quest) || !(quest->IsComplete() || claimIfNotComplete)) return;
    totalQuestsCompleted += 1;
    *RuredQuest::particleStormOrigin = stormLocation;
    // The count and the origin of the particles are set before this, so whatever runs while the
    // quest completes already finds them.
    quests->CompleteQuest(*quest);
    CVAudioManager::Play("quest claim", "Sounds");
    CVAudioManager::Play("menu pop up", "Sounds");
    GiveStoryCue("QuestComplete");
}

void RuredQuestManager::SkipQuest(int64_t id) {
    RuredQuest* quest = GetQuest(id);
    const int price = quest ? quest->Tier().skipCost.amount : 0;
    PlayerCurrency& purse = *PlayerCurrency::Instance();
    // Without a quest the price is 0, but this returns before anything is spent. Whether the quest
    // may be skipped at all isn't asked here; AskToSkip does that.
    if (!quest || !purse.CanSpendGems(price)) return;
    purse.SpendGems(price, std::string(EnumName(quest->QuestClass())), "questSkip");
    // Sent while the quest is still in its slot, as it may not outlive the removal below.
    quest->SendSkipAnalytics();
    quests->RemoveQuest(id);
}

void RuredQuestManager::AskToSkip(RuredQuest& quest) {
    const int price = quest.Tier().skipCost.amount;
    MessagePanel* question =
        MessagePanel::ShowMessage(MessagePanel::MessageType::SkipQuestConfirm, {std::to_string(price)});
    question->SetItemButton(question->GemSprite(), Translation::Get("Panels/Common/Term/SKIP"), price);
    const Ref<RuredQuest> asked = &quest;
    question->SetMessageDelegate({this,
                                  [this, asked, price] {
                                      CVLog::Log("Skip action confirmed.");
                                      // While the question was open the quest may have been
                                      // claimed, replaced or changed so that it can't be skipped.
                                      if (!asked || !quests->Contains(*asked) || !asked->CanBeSkipped()) return;
                                      // SkipQuest would return without a word if gems were
                                      // missing, so the player is told here.
                                      if (!PlayerCurrency::Instance()->CanSpendGems(price))
                                          return OnCannotAfford(ShopItemCost::CostTypes::Gem);
                                      SkipQuest(asked->QuestSlotID());
                                  }},
                                 {this, [] { CVLog::Log("Skip action cancelled."); }});
}

// It isn't saved: a step of the story that is cut short here finds its quest again.
void RuredQuestManager::CancelWithoutSkipping(int64_t id) {
    // With the handler off, the removal neither saves nor changes which kind counts as the last
    // one.
    quests->onQuestEnded.Remove(this, &RuredQuestManager::OnQuestEnded);
    if (const RuredQuest* quest = GetQuest(id)) {
        // Copied first, because the quest may be gone after it is removed.
        const QuestClasses questClass = quest->QuestClass();
        quests->RemoveQuest(id);
        // The handler normally begins the wait; while it is off, this has to do it, or the next
        // quest would come at once.
        SetQuestClassCompletionTimer(questClass);
    }
    // Outside the condition, so the handler is back even when the slot was empty. Without it,
    // later quests would end with no wait and no save.
    quests->onQuestEnded.Add(this, &RuredQuestManager::OnQuestEnded);
}

// --- For engineers

void RuredQuestManager::JoinDebugMenu() {
    // A day back lies before the start of today, which is what QuestCooldownExpired asks for.
    const auto dailyIsDue = [this] { questDailyCompletionTime = Time::Now() - TimeSpan::FromDays(1); };
    DebugMenu::SetToggle("RuredQuestManager_DailyQuestTimer", "Daily Quest Timer", toggleDailyQuestTimer,
                         {this, [this](bool isOn) { toggleDailyQuestTimer = isOn; }});
    DebugMenu::SetFunction("RuredQuestManager_ForceShortDaily", "Reset Daily Timer", {this, dailyIsDue});
    // These are real skips: each one costs gems and does nothing if there are too few.
    DebugMenu::SetFunction("RuredQuestManager_GetNewQuests", "Get New Quests", {this, [this, dailyIsDue] {
                                                                                    for (int64_t id : {0, 1, 2})
                                                                                        SkipQuest(id);
                                                                                    // Comes after the skips, since the end of a daily
                                                                                    // quest would set the time to now again.
                                                                                    dailyIsDue();
                                                                                }});
}

}  // namespace game

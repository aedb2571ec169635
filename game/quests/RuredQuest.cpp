/*
 * Carries a quest from its making to its reward. CommonConfigure fills in what the factory
 * decides, OnStartQuest notes the player's age and subscribes, and OnEndQuest claims the rewards
 * if the quest was completed. After loading, OnQuestLoaded finds the factory again and rebuilds
 * the requirement term, its keywords and the tier, since keywords aren't saved and the saved tier
 * is only a fallback. The wording is kept as a term plus keywords and turned into text at each
 * call of RequirementString. Changes reach the manager through DataChanged.
 */
#include "game/quests/RuredQuest.h"

#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "engine/data/Format.h"
#include "engine/data/NumberText.h"
#include "engine/data/Subclasses.h"
#include "engine/paint/RichText.h"
#include "game/app/analytics/CVAnalytics.h"
#include "game/app/util/General.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/RuredManager.h"
#include "game/economy/ItemManager.h"
#include "game/economy/catalogue/ShopItem.h"
#include "game/economy/level/PlayerLevel.h"
#include "game/house/HouseController.h"
#include "game/house/RoomManager.h"
#include "game/house/dialogue/CharacterManager.h"
#include "game/house/dialogue/DialoguePanel.h"
#include "game/netclient/transport/CVLog.h"
#include "game/quests/QuestStories.h"
#include "game/quests/RuredQuestFactory.h"
#include "game/quests/RuredQuestManager.h"
#include "game/ui/panels/FillTags.h"

namespace game {

using namespace engine;

namespace {

// Looks among the player's own and lent cats first, then among those that RuredManager knows, and
// falls back to the general word for a cat, so an id that nobody knows still gives a readable
// text.
std::string NameOfCat(const std::string& catId) {
    if (const CatRecord cat = PlayerKitties::FindHomeOrLent(catId)) return cat->Name();
    const RuredManager* cats = RuredManager::Instance();
    const auto known = cats ? cats->GetRuredAttributesWithId(catId) : nullptr;
    return known ? known->Name() : Translation::Get("Panels/Common/Term/Cat");
}

// Under which it is saved, such as "ExplorationQuest".
std::string ClassNameOf(const RuredQuest& quest) {
    const std::string type = Subclasses<IQuest>::Write(quest, JsonForm::Polymorphic).at("$type");
    // The name lies between the plus sign and the comma. Without a plus sign, npos + 1 wraps
    // around to 0 and the name begins at the start of the text.
    const size_t begin = type.find('+') + 1;
    return type.substr(begin, type.find(',') - begin);
}

// Numbers are kept as such, and written as the player's language writes them.
std::string AsRead(const std::string& value) {
    const std::optional<int> number = ParseNumber<int>(value);
    return number ? Format("{0:n0}", *number) : value;
}

}  // namespace

int32_t RuredQuest::RuredQuestTier::DrawCount() const {
    // With 2 and 5 this draws 2, 3 or 4.
    return std::max(1, Random::Below(requiredMin, requiredMax));
}

// Each call draws anew, also for entries that have an item already. LoadTierDataFromFactory
// therefore has to put the promised items back afterwards.
void RuredQuest::RuredQuestTier::PrepareRewards() {
    for (Reward::QuestReward& entry : reward.rewards)
        if (entry.type == Reward::CurrencyTypes::Hardware) entry.itemId = Reward::QuestReward::GetRandomHardwareItem();
}

std::string RuredQuest::GeneratedQuestID() const {
    return std::string(EnumName(questClass)) + questTitle;
}

int64_t RuredQuest::QuestSlotID() const {
    return RuredQuestManager::GetQuestSlotID(questClass);
}

// --- What there is to do, in words

std::string RuredQuest::RequirementString() const {
    // What is still in the shop has to be bought first.
    const std::string fromShop = requirementString + "/Shop";
    const bool isInShop = WayOn() == Ways::Get && Translation::Has(fromShop);
    const std::string text = FillTags(Translation::Get(isInShop ? fromShop : requirementString), Keywords());
    if (!IsParkingLotOfStory() || !text.starts_with("Donate 100")) return text;
    // Here "100" itself serves as the tag, so "Donate 100" reads "Donate 10". Only what is shown
    // changes, not the stored term.
    return FillTags(text, {{"100", "10"}});
}

// Cat names are looked up at each call, because a keyword keeps just the id and the cat may be
// renamed. A keyword whose value comes out empty is left out.
std::vector<Translation::KeyWordReplacement> RuredQuest::Keywords() const {
    std::vector<Translation::KeyWordReplacement> replacements;
    for (const Keyword& keyword : keywords) {
        const std::string value = keyword.catId.empty() ? AsRead(keyword.value) : NameOfCat(keyword.catId);
        if (!value.empty()) replacements.push_back({keyword.key, value});
    }
    return replacements;
}

// Since the first value wins, a kind of quest that wants its own value for a common tag has to add
// it before ReplaceCountAndCharacterTags runs.
void RuredQuest::AddKeyword(Keyword keyword) {
    const auto isSame = [&](const Keyword& known) { return known.key == keyword.key; };
    if (std::none_of(keywords.begin(), keywords.end(), isSame)) keywords.push_back(std::move(keyword));
}

void RuredQuest::AddKeywordReplacement(const std::string& key, const std::string& value) {
    AddKeyword({key, value, ""});
}

void RuredQuest::AddCatNameReplacement(const std::string& key, const std::string& catId) {
    AddKeyword({key, "", catId});
}

void RuredQuest::AddAssignedCatReplacement() {
    if (assignedCat.empty()) return;
    AddCatNameReplacement("{cat}", assignedCat);
    // PreferWords looks below the current term, so the term has to be set before this is called.
    if (questClass == QuestClasses::Quick && assignedCat == PlayerKitties::DiveIdentifier) PreferWords("Myself");
}

void RuredQuest::PreferWords(const std::string& name) {
    // A term "A/B" with the name "Myself" becomes "A/B/Myself" if that has a translation, and
    // stays as it is otherwise. The change is made in requirementString itself, so a later
    // GenerateRequirementTerm overwrites it.
    const std::string own = requirementString + "/" + name;
    if (Translation::Has(own)) requirementString = own;
}

void RuredQuest::AddFurnitureReplacement(const std::string& itemId) {
    if (const ShopItem* item = ItemManager::GetShopItem(itemId)) AddKeywordReplacement("{furniture}", item->ItemName());
}

void RuredQuest::AddTraitReplacements(const std::string& personality, const std::string& interest) {
    const RuredManager* cats = RuredManager::Instance();
    if (!cats) return;
    if (!personality.empty()) AddKeywordReplacement("{personality}", cats->TranslateTrait(personality));
    if (!interest.empty()) AddKeywordReplacement("{interest}", cats->TranslateTrait(interest));
}

// Find is also the answer when there is no furniture id, no cat or no room to look in. Otherwise a
// piece that is missing from the cat's room is fetched if the player owns it, and has to be got if
// not.
RuredQuest::Ways RuredQuest::WayToUse(const std::string& furnitureId) const {
    const CatRecord cat = PlayerKitties::GetCustomRuredAttributes(assignedCat);
    const RoomManager* room = cat ? HouseController::FindRoom(cat->roomNumber) : nullptr;
    if (furnitureId.empty() || !room || room->GetFurnitureWithId(furnitureId)) return Ways::Find;
    const ItemManager* items = ItemManager::Instance();
    return items && items->GetItemOwned(furnitureId) ? Ways::Fetch : Ways::Get;
}

bool RuredQuest::HasTraits(const CustomRuredAttributes& cat, const std::string& personality,
                           const std::string& interest) {
    return (personality.empty() || cat.personalities == personality) && (interest.empty() || cat.interests == interest);
}

void RuredQuest::GenerateRequirementTerm(const PluralStringTerm& term) {
    // The number picks the plural form, so numberRequired has to be set before this.
    requirementString = term.GetTerm(numberRequired);
    ReplaceCountAndCharacterTags();
}

void RuredQuest::ReplaceCountAndCharacterTags() {
    if (!requirementString.empty()) AddKeywordReplacement("{count}", std::to_string(numberRequired));
    // A cat has no shorter name, so both tags get the same one. It goes in by id, while a
    // character's name is stored as text.
    if (questGiver.type == GiverType::Cat) {
        AddCatNameReplacement("{character}", questGiver.identifier);
        AddCatNameReplacement("{characterShort}", questGiver.identifier);
    }
    const CharacterItem* giver =
        questGiver.type == GiverType::Character ? CharacterManager::GetCharacter(questGiver.identifier) : nullptr;
    if (!giver) return;
    AddKeywordReplacement("{character}", giver->Name());
    AddKeywordReplacement("{characterShort}", GetQuestGiverShortName(*giver));
}

// Nobody calls the mayor by his first word, which is his office.
std::string RuredQuest::GetQuestGiverShortName(const CharacterItem& giver) const {
    if (giver.DialogueCharacter() == DialogueCharacters::ProvostWhitcombe) return giver.Name();
    // A name without a space stays whole, because substr takes npos as everything up to the end.
    return giver.Name().substr(0, giver.Name().find(' '));
}

std::string RuredQuest::ClassQuestName(const std::string& className) {
    return Translation::Get("QuestFactory/{0}/QuestName", {className});
}
std::string RuredQuest::ClassQuestHelperInfo(const std::string& className) {
    return Translation::Get("QuestFactory/{0}/QuestHelperInfo", {className});
}
// Gives the translated text, as the two above do, and not the term itself.
std::string RuredQuest::GetDonationMessageTerm(const std::string& className) {
    return Translation::Get("QuestFactory/{0}/Donate/Message", {className});
}
std::string RuredQuest::GetDeficitMessageTerm(const std::string& className) {
    return Translation::Get("QuestFactory/{0}/Deficit/Message", {className});
}

bool RuredQuest::IsParkingLotOfStory() const {
    return questTitle == "ParkingLotPatchUp_4" && QuestStories::IsChapter(this);
}

// --- How far it is

void RuredQuest::SetForceComplete(bool to) {
    forceComplete = to;
    DataChanged();
}

void RuredQuest::SetSeen(bool to) {
    // Only a real change is reported, so looking at the same quest again doesn't ask for another
    // save.
    if (std::exchange(seen, to) != to) DataChanged();
}

bool RuredQuest::CanBeSkipped() const {
    if (questClass == QuestClasses::FTU || questClass == QuestClasses::Daily) return false;
    if (tier.skipCost.type == Reward::CurrencyTypes::None) return false;
    // A complete quest can be skipped only with SkipOnClaim. None and DoNotSkipOnClaim both refuse
    // it.
    return !IsComplete() || CanSkipOnClaim == Skippable::SkipOnClaim;
}

float RuredQuest::PartDone(int count) const {
    if (forceComplete) return 1;
    // The lower bound of 1 avoids a division by zero when no number is set. With 4 required, 3
    // give 0.75, and 5 still give 1.
    return std::clamp(static_cast<float>(count) / static_cast<float>(std::max(1, numberRequired)), 0.f, 1.f);
}

void RuredQuest::DataChanged(bool requiresSave) {
    // Without a manager there is nobody to tell, and the change just stays in the quest.
    if (!RuredQuestManager::InstanceIsNull()) RuredQuestManager::Instance()->OnQuestDataChanged(requiresSave);
}

// --- Making it

void RuredQuest::CommonConfigure(QuestClasses newClass, const std::string& title, const RuredQuestTier& factoryTier,
                                 Skippable canSkipOnClaim, const std::string& factoryID, int level) {
    questFactoryID = factoryID;
    seen = false;
    levelQuestAcquired = level;
    questClass = newClass;
    questTitle = title;
    tier = factoryTier;
    CanSkipOnClaim = canSkipOnClaim;
    // Stands in until GenerateRequirementTerm sets the real term. Neither that nor numberRequired
    // is set here, so both are left to the caller.
    requirementString = "[REQUIREMENT STRING NOT SET]";
    // Draws on the quest's own copy, so the factory's tier stays as it was for the next quest.
    tier.PrepareRewards();
}

// --- Its life

void RuredQuest::OnStartQuest() {
    if (questClass == QuestClasses::Character && questGiver.type == GiverType::None)
        Log::Error("Character quest not assigned a Questgiver! " + ClassNameOf(*this));
    // Taken at the start only and then saved, so the age counts across runs of the game: started
    // on day 3 and completed on day 5, it is 2 days old.
    questPlayerAgeOnStart = CVAnalytics::DaysPlayed();
    questPlayerSessionCountOnStart = CVAnalytics::SessionCount();
    Subscribe();
}

void RuredQuest::OnQuestLoaded() {
    // Comes before Subscribe, so that a kind of quest begins to listen with its factory data
    // restored. It subscribes even if that failed.
    GenerateQuestData();
    Subscribe();
}

void RuredQuest::GenerateQuestData() {
    originalFactory = RuredQuestFactory::FindFactory(*this);
    // The order matters: an override of GenerateRequirementString may succeed without a factory,
    // so the pointer is tested again before it is dereferenced. Leaving here also protects
    // LoadTierDataFromFactory, which uses the factory without a test, and keeps the saved tier.
    if (!GenerateRequirementString() || !originalFactory || !CustomConfiguration(*originalFactory))
        return CVLog::LogError("Quest Generation Unsuccessful, consider replacing quest", "purple");
    if (!LoadTierDataFromFactory()) CVLog::Log("failed to Load Tier Data From Factory. Using Quest Save Data.");
}

bool RuredQuest::GenerateRequirementString() {
    if (!originalFactory) return false;
    GenerateRequirementTerm(originalFactory->QuestRequirements());
    return !requirementString.empty();
}

// What is paid follows the factory, but for materials that were promised.
bool RuredQuest::LoadTierDataFromFactory() {
    // A level below 0 means that none was recorded. Both ways to fail come before the tier is
    // touched, so the saved one stays whole.
    const RuredQuestTier* current = levelQuestAcquired < 0 ? nullptr : originalFactory->GetTier(levelQuestAcquired);
    if (!current) return false;
    // Has to be taken out before the tier is overwritten, or the promised items would be lost.
    const std::vector<Reward::QuestReward> promised = std::move(tier.reward.rewards);
    tier = *current;
    tier.PrepareRewards();
    std::vector<Reward::QuestReward>& rewards = tier.reward.rewards;
    // Goes by position, and only where both sides are Hardware. If one material was promised and
    // the factory now pays two, the first keeps its promised item and the second keeps the new
    // draw.
    for (size_t i = 0; i < std::min(rewards.size(), promised.size()); ++i)
        if (rewards[i].type == Reward::CurrencyTypes::Hardware && promised[i].type == Reward::CurrencyTypes::Hardware)
            rewards[i].itemId = promised[i].itemId;
    return true;
}

void RuredQuest::Say(DialogueCharacters speaker, const std::vector<DialogueComponent>& pages, Action<> onComplete) {
    DialoguePanel* panel = DialoguePanel::Instance();
    panel ? panel->ShowDialogue(speaker, pages, std::move(onComplete)) : onComplete();
}

// Who isn't known any more can't keep the reward back.
void RuredQuest::ProcessClaimMessage(Action<> onComplete) {
    const DialogueComponent& thanks = tier.reward.rewardDialogue;
    const CharacterItem* giver =
        questGiver.type == GiverType::Character ? CharacterManager::GetCharacter(questGiver.identifier) : nullptr;
    // A cat as giver, or a character without a text, says nothing, and onComplete runs at once.
    if (!giver || !thanks.HasText()) return onComplete();
    Say(giver->DialogueCharacter(), {thanks}, std::move(onComplete));
}

void RuredQuest::OnEndQuest(bool wasCompleted) {
    // A quest that was removed or replaced pays nothing and reports nothing.
    if (!wasCompleted) return;
    const Vector2 origin = particleStormOrigin->value_or(Utils::General::ScreenCenter());
    for (size_t i = 0; i < tier.reward.rewards.size(); ++i) tier.reward.Claim(i, origin, true);
    // The place holds for one quest only. Without the reset the next rewards would come from the
    // same spot.
    particleStormOrigin->reset();
    SendCompleteAnalytics();
}

void RuredQuest::SendCompleteAnalytics() const {
    CVAnalytics::ReportRuredEvent("quest_complete",
                                  {{"quest_age_days", CVAnalytics::DaysPlayed() - questPlayerAgeOnStart},
                                   {"quest_age_sessions", CVAnalytics::SessionCount() - questPlayerSessionCountOnStart},
                                   {"quest_type", questClass},
                                   {"quest_name", questTitle},
                                   {"total_quests_completed", RuredQuestManager::Instance()->TotalQuestsCompleted()}});
}

// OnEndQuest doesn't send this, so whoever lets the player skip has to call it.
void RuredQuest::SendSkipAnalytics() const {
    CVAnalytics::ReportRuredEvent(
        "quest_skipped", {{"quest_type", questClass},
                          {"quest_name", questTitle},
                          {"player_level", PlayerLevel::Now()},
                          {"quest_age_days", CVAnalytics::DaysPlayed() - questPlayerAgeOnStart},
                          {"quest_age_sessions", CVAnalytics::SessionCount() - questPlayerSessionCountOnStart}});
}

}  // namespace game

/*
 * Reads the rows of the quest files into factories, fills in what they leave out, checks them, and
 * makes quests from them. ReadAll calls Complete on each row, which fills gaps before it checks,
 * so that a fault in content is reported at the place of its row. GenerateQuest looks up the
 * functions that Join stored under the factory's actual class, makes a quest and configures it
 * with the tier for the player's level. Find and FindFactory lead back from a stored quest to its
 * factory, through the manager first and a story after that.
 */
#include "game/quests/RuredQuestFactory.h"

#include "engine/content/ContentCheck.h"
#include "engine/content/Templates.h"
#include "engine/data/Subclasses.h"
#include "game/economy/level/PlayerLevel.h"
#include "game/house/dialogue/CharacterItem.h"
#include "game/netclient/transport/CVLog.h"
#include "game/quests/QuestBands.h"
#include "game/quests/QuestStories.h"
#include "game/quests/RuredQuestManager.h"
#include "game/quests/WishedThings.h"

namespace game {

using namespace engine;

namespace {

using Tier = RuredQuest::RuredQuestTier;

// The levels must follow each other, or players of some would never be asked for anything.
void CheckBands(const Place& place, const Json& row, const std::vector<Tier>& tiers) {
    if (tiers.empty()) place.Fail(row, "there is no band of levels");
    // Starts one below the first band, so that band never counts as a gap. Bands 1 to 5 and 8 to
    // 10 fail at the second, as 8 is more than 5 + 1, and the message names levels 6 to 7.
    int reached = tiers.front().minLevel - 1;
    for (const Tier& tier : tiers) {
        if (tier.maxLevel < tier.minLevel) place.Fail(row, "a band of levels ends before it begins");
        if (tier.minLevel > reached + 1)
            place.Fail(row, Format("no band has the levels from {0} to {1}", reached + 1, tier.minLevel - 1));
        if (tier.requiredMin < 1) place.Fail(row, "a quest that asks for less than 1 is complete at once");
        if (tier.requiredMax < tier.requiredMin) place.Fail(row, "the most that is wanted is less than the least");
        // A band may lie within an earlier one: after 1 to 10, a band 3 to 5 leaves this at 10,
        // and the next may begin at 11.
        reached = std::max(reached, tier.maxLevel);
    }
}

// Where the quests of a class stand. Nobody asks for any of the day.
std::string FileOf(RuredQuest::QuestClasses questClass) {
    if (questClass == RuredQuest::QuestClasses::FTU) return "quests/introduction";
    return questClass == RuredQuest::QuestClasses::Quick ? "quests/quick" : "quests/character";
}

bool ReadAtStart(RuredQuest::QuestClasses questClass) {
    // The check drops the list that ReadAll returns; only its failures matter here.
    return ContentCheck::Add(FileOf(questClass), [questClass] { RuredQuestFactory::ReadAll(questClass); });
}
const bool questFilesKnown = ReadAtStart(RuredQuest::QuestClasses::FTU) &&
                             ReadAtStart(RuredQuest::QuestClasses::Quick) &&
                             ReadAtStart(RuredQuest::QuestClasses::Character);

}  // namespace

RuredQuestFactory::List RuredQuestFactory::ReadAll(QuestClasses questClass) {
    const ContentFile& file = Templates::File(FileOf(questClass));
    const Place top(file);
    List factories;
    ReadValue(file.json, factories, top);
    // Row i of the file belongs to factory i, which is how a fault finds its place. The index is
    // also the turn for the rewards, so moving a row can change what its quests pay.
    for (size_t i = 0; i < factories.size(); ++i) {
        // A row named "Nap" gets its wish from "Quests/Nap" and its thanks from
        // "Quests/Nap/Thanks".
        const std::string words = "Quests/" + factories[i]->name;
        factories[i]->Complete({.name = factories[i]->name,
                                .questClass = questClass,
                                .wish = words,
                                .thanks = words + "/Thanks",
                                .turn = i},
                               top.Item(i), file.json[i]);
    }
    return factories;
}

// The order matters: the title needs the name, the tiers need counts and thanks, and the checks at
// the end read tiers that must be there by then.
void RuredQuestFactory::Complete(const Origin& origin, const Place& place, const Json& row) {
    if (origin.name.empty()) place.Fail(row, "the quest has no name");
    name = origin.name;
    questClass = origin.questClass;
    if (questTitle.empty()) questTitle = name;
    if (Wordings().empty()) questRequirements = PluralStringTerm(origin.wish);
    // Thanks are optional, so a missing text leaves them empty instead of failing later.
    if (!thanks.HasText() && Texts::Has(origin.thanks)) thanks.term = origin.thanks;
    if (counts.empty()) place.Fail(row, "\"counts\" names no level");
    // Tiers from content win. Otherwise they begin at the first level in counts, and the numbers
    // come through the virtual CountAt, so a subclass can count in its own way.
    if (tiers.empty())
        tiers = QuestBands::TiersFor(questClass, origin.turn, counts.begin()->first,
                                     [this](int level) { return CountAt(level); });
    for (Tier& tier : tiers)
        if (!tier.reward.rewardDialogue.HasText()) tier.reward.rewardDialogue = thanks;
    WishedThings::Check(questGiver, place, row);
    for (const Condition& condition : conditions) WishedThings::Check(condition, place, row);
    Check(place, row);
    CheckPlaces(origin, place, row);
}

std::array<int, 2> RuredQuestFactory::CountAt(int level) const {
    // Takes the last entry that begins at or below the level. With entries at 1 and 10, level 9
    // gets the one at 1 and level 12 the one at 10. The level must not be below the first entry,
    // as there is nothing before it to step back to.
    return std::prev(counts.upper_bound(level))->second;
}

void RuredQuestFactory::CheckPlaces(const Origin& origin, const Place& place, const Json& row) const {
    std::set<std::string> places;
    for (const CharacterItem& person : CharacterItem::All())
        if (questGiver.type == RuredQuest::GiverType::Character && person.ID() == questGiver.identifier)
            places.insert(person.Location());
    for (const Condition& condition : conditions)
        if (condition.type == RuredQuest::ConditionType::Location) places.insert(condition.value);
    // The earliest level at which the quest can be asked for. With tiers from 4 and a place that
    // opens at 6, the row fails.
    const int first = std::max(origin.level, tiers.front().minLevel);
    for (const std::string& location : places)
        if (const int opens = QuestBands::LevelThatOpens(location); opens > first)
            place.Fail(row, Format("level {0} is too early: {1} opens at level {2}", first, location, opens));
}

std::vector<PluralStringTerm> RuredQuestFactory::Wordings() const {
    // An empty result tells Complete that the row has no full wording of its own, and it then
    // takes the term that follows from the name.
    return questRequirements.HasBothStrings() ? std::vector{questRequirements} : std::vector<PluralStringTerm>();
}

void RuredQuestFactory::Check(const Place& place, const Json& row) const {
    CheckBands(place, row, tiers);
    for (const PluralStringTerm& words : Wordings())
        for (const int count : {1, 2}) CheckText(place, row, words.GetTerm(count));
}

void RuredQuestFactory::CheckText(const Place& place, const Json& row, const std::string& term) {
    if (!Texts::Has(term)) place.Fail(row, "\"" + term + "\" has no text");
}

std::map<std::type_index, RuredQuestFactory::Kind>& RuredQuestFactory::Kinds() {
    // Join runs while static values are set up, in an order across source files that C++ leaves
    // open. A static inside the function exists from its first use on, so no Join can come too
    // early.
    static std::map<std::type_index, Kind> kinds;
    return kinds;
}

std::shared_ptr<RuredQuest> RuredQuestFactory::GenerateQuest() {
    if (!CanGenerateQuest()) return nullptr;
    // typeid gives the actual subclass. One that was never joined makes at() throw.
    const Kind& kind = Kinds().at(typeid(*this));
    std::shared_ptr<RuredQuest> quest = kind.make();
    quest->SetQuestGiver(questGiver);
    // Giver, tier and the other common values are set before the kind's own Configure runs, so
    // that can build on them.
    quest->CommonConfigure(questClass, questTitle, *GetTier(), canSkipOnClaim, name, PlayerLevel::Now());
    kind.configure(*quest, *this);
    return quest;
}

bool RuredQuestFactory::IsQuestFromFactory(const RuredQuest* quest) const {
    // Goes by class alone: two factories of one kind both say yes to the same quest, and null
    // gives no.
    return Kinds().at(typeid(*this)).isOne(quest);
}

const Tier* RuredQuestFactory::GetTier(int level) const {
    constexpr int highestLevel = 80;
    if (tiers.empty()) return nullptr;
    if (level == currentLevel) level = PlayerLevel::Now();
    const Tier* found = nullptr;
    int reached = 0;
    for (const Tier& tier : tiers) {
        // No break, so the later band wins where two overlap: with 1 to 5 and 4 to 10, level 4
        // gets the second.
        if (tier.minLevel <= level && level <= tier.maxLevel) found = &tier;
        reached = std::max(reached, tier.maxLevel);
    }
    // Below the first band this returns null, and CanGenerateQuest then refuses. Above 80, even a
    // level that some band covers gets the last tier.
    if (level <= highestLevel && level <= reached) return found;
    CVLog::Log("no tier for this level, assigning max tier");
    return &tiers.back();
}

void RuredQuestFactory::AddOrReplaceCondition(RuredQuest::ConditionType type, const std::string& value) {
    bool found = false;
    for (Condition& condition : conditions) {
        if (condition.type != type) continue;
        // Changes the factory itself, so later quests from it keep this value too.
        condition.value = value;
        found = true;
    }
    if (!found) conditions.push_back({type, value});
}

bool RuredQuestFactory::ContainsFurnitureReward(const std::string& itemId) const {
    return std::any_of(tiers.begin(), tiers.end(), [&](const Tier& tier) {
        const auto& rewards = tier.reward.rewards;
        return std::any_of(rewards.begin(), rewards.end(), [&](const Reward::QuestReward& entry) {
            return entry.type == Reward::CurrencyTypes::Furniture && entry.itemId == itemId;
        });
    });
}

RuredQuestFactory* RuredQuestFactory::Find(const std::function<bool(const RuredQuestFactory&)>& isWanted) {
    RuredQuestFactory* found =
        RuredQuestManager::InstanceIsNull() ? nullptr : RuredQuestManager::Instance()->FindQuestFactory(isWanted);
    // A story's own factories are only searched when the manager has none that fits, so the
    // manager's win.
    return found || !questStories->findFactory ? found : questStories->findFactory(isWanted);
}

RuredQuestFactory* RuredQuestFactory::FindFactory(const RuredQuest& quest) {
    // A name that no factory has any more falls through to class and title, where the first match
    // wins.
    RuredQuestFactory* byName = quest.QuestFactoryID().empty()
                                    ? nullptr
                                    : Find([&](auto& factory) { return factory.name == quest.QuestFactoryID(); });
    return byName ? byName
                  : Find([&](auto& factory) { return factory.GeneratedQuestID() == quest.GeneratedQuestID(); });
}

}  // namespace game

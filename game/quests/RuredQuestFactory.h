#pragma once
// Makes quests of one kind, as a row of content/quests says: what they ask for, for which levels, and what they pay.
// Each kind of quest has its own, which content names as "$type":
//
//     static const bool napQuestsKnown = RuredQuestFactory::Join<NapQuestFactory, NapQuestFactory::NapQuest>();
//
// A story may change what the next quest is about. The house reads its factories anew each time.

#include <array>
#include <functional>
#include <typeindex>

#include "engine/data/Subclasses.h"
#include "game/quests/RuredQuest.h"

namespace game {

class RuredQuestFactory {
public:
    using QuestClasses = RuredQuest::QuestClasses;
    using Condition = RuredQuest::RuredQuestCondition;
    using Tier = RuredQuest::RuredQuestTier;

    virtual ~RuredQuestFactory() = default;

    QuestClasses QuestClass() const { return questClass; }
    const std::string& QuestTitle() const { return questTitle; }
    const PluralStringTerm& QuestRequirements() const { return questRequirements; }
    const std::vector<Condition>& Conditions() const { return conditions; }
    const std::vector<Tier>& Tiers() const { return tiers; }
    const std::string& QuestFactoryID() const { return name; }
    // Class and title: several factories may share them.
    std::string GeneratedQuestID() const { return std::string(engine::EnumName(questClass)) + questTitle; }

    // --- Making quests

    // None when it can't make one now.
    virtual std::shared_ptr<RuredQuest> GenerateQuest();
    // Whether the quest is of its kind.
    bool IsQuestFromFactory(const RuredQuest* quest) const;
    virtual bool CanGenerateQuest(int playerLevel = currentLevel) const {
        return GetTier(playerLevel) && RuredQuest::CanDrawCats(conditions);
    }

    // What holds at a level: of the bands that reach there the last, and above all bands the last of all. None where no
    // band reaches.
    static constexpr int currentLevel = -1;
    const Tier* GetTier(int level = currentLevel) const;

    // --- For stories

    // All conditions of that type get the value; without one there is a new condition.
    void AddOrReplaceCondition(RuredQuest::ConditionType type, const std::string& value);
    void OverrideQuestGiver(RuredQuest::QuestGiverItem giver) { questGiver = std::move(giver); }
    bool ContainsFurnitureReward(const std::string& itemId) const;

    // The first of all rows that passes; none when none does.
    static RuredQuestFactory* Find(const std::function<bool(const RuredQuestFactory&)>& isWanted);
    // Who made a quest that was stored: by its name, or else by its class and title.
    static RuredQuestFactory* FindFactory(const RuredQuest& quest);

    // --- Reading them

    using List = std::vector<std::unique_ptr<RuredQuestFactory>>;
    // Those of a class, from their file in content/quests. Throws ContentError.
    static List ReadAll(QuestClasses questClass);

    // What a row needn't say, since it follows from where it stands.
    struct Origin {
        std::string name;
        QuestClasses questClass = QuestClasses::Quick;
        std::string wish, thanks;  // terms of its words; the thanks may have no text
        size_t turn = 0;           // rewards take turns
        int level = 1;             // nobody asks for it before
    };
    // Fills that in. Fails at the place of the row for what the player would stumble over.
    void Complete(const Origin& origin, const engine::Place& place, const engine::Json& row);
    // Content can name these from now on, and saved games their quests. A quest is told by its Configure(factory) what
    // it is about. Returns true, for a static value.
    template <class Factory, class Quest>
    static bool Join() {
        engine::Subclasses<RuredQuestFactory>::Add<Factory>();
        engine::Subclasses<IQuest>::Add<Quest>();
        Kinds()[typeid(Factory)] = {
            .make = [] { return std::shared_ptr<RuredQuest>(std::make_shared<Quest>()); },
            .configure =
                [](RuredQuest& quest, const RuredQuestFactory& factory) {
                    static_cast<Quest&>(quest).Configure(static_cast<const Factory&>(factory));
                },
            .isOne = [](const RuredQuest* quest) { return dynamic_cast<const Quest*>(quest) != nullptr; }};
        return true;
    }

protected:
    // The words in which its quests may ask. None: they follow from where its row stands.
    virtual std::vector<PluralStringTerm> Wordings() const;
    // Fails at the place of its row for what the player would stumble over.
    virtual void Check(const engine::Place& place, const engine::Json& row) const;
    // The same for a term that it needs a text for.
    static void CheckText(const engine::Place& place, const engine::Json& row, const std::string& term);
    // How many are wanted at a level: at least, and at most.
    virtual std::array<int, 2> CountAt(int level) const;

    std::string name;
    QuestClasses questClass = QuestClasses::FTU;
    std::string questTitle;
    RuredQuest::QuestGiverItem questGiver;
    PluralStringTerm questRequirements;
    // From a level on, how many are wanted: at least, and at most. Nobody asks for it below the first of these levels.
    std::map<int, std::array<int, 2>> counts{{1, {1, 1}}};
    std::vector<Tier> tiers;  // they follow from the counts, unless content has its own
    std::vector<Condition> conditions;
    DialogueComponent thanks;  // what the giver says with the reward, if the bands have no words of their own
    RuredQuest::Skippable canSkipOnClaim = RuredQuest::Skippable::None;

    BOOST_DESCRIBE_CLASS(RuredQuestFactory, (), (), (),
                         (name, questClass, questTitle, questGiver, questRequirements, tiers, counts, conditions,
                          thanks, canSkipOnClaim))

private:
    // The quests of a factory's class.
    struct Kind {
        std::shared_ptr<RuredQuest> (*make)();
        void (*configure)(RuredQuest& quest, const RuredQuestFactory& factory);
        bool (*isOne)(const RuredQuest* quest);
    };
    static std::map<std::type_index, Kind>& Kinds();

    // Nobody may ask before his place is open, nor for one that is closed.
    void CheckPlaces(const Origin& origin, const engine::Place& place, const engine::Json& row) const;
};

}  // namespace game

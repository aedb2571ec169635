#pragma once
// A favour that the player is asked for: by whom, what it takes, and what it pays. Each kind of quest adds its goal,
// and stands beside the factory that makes it. See game/quests/kinds.
//
// What is private here but described is what a saved game keeps of a quest. All else is found again in the factory.

#include <optional>

#include "engine/core/Action.h"
#include "engine/core/PerRun.h"
#include "game/economy/rewards/Reward.h"
#include "game/house/dialogue/DialogueCharacters.h"
#include "game/house/dialogue/DialogueComponent.h"
#include "game/quests/IQuest.h"
#include "game/ui/panels/PluralString.h"

namespace game {

class CharacterItem;
class CustomRuredAttributes;
class RuredQuestFactory;

class RuredQuest : public IQuest {
public:
    // --- What it is made of. Numbers are kept in saved games.

    enum class QuestClasses { FTU, Quick, Character, Daily };
    BOOST_DESCRIBE_NESTED_ENUM(QuestClasses, FTU, Quick, Character, Daily)

    struct QuestGiverItem {
        enum class QuestGiverType { None, Character, Cat };
        BOOST_DESCRIBE_NESTED_ENUM(QuestGiverType, None, Character, Cat)
        QuestGiverType type = QuestGiverType::None;
        std::string identifier;  // somebody's full name, or a cat's id

        BOOST_DESCRIBE_CLASS(QuestGiverItem, (), (type, identifier), (), ())
    };
    using GiverType = QuestGiverItem::QuestGiverType;

    // What it is about. Without a value, chance decides when a quest is made.
    struct RuredQuestCondition {
        enum class ConditionType {
            None,
            Hardware,
            Cat,
            Colour,
            Character,
            Furniture,
            Room,
            Location,
            PersonalityTrait,
            FurnitureCategory,
            CatInterests
        };
        BOOST_DESCRIBE_NESTED_ENUM(ConditionType, None, Hardware, Cat, Colour, Character, Furniture, Room, Location,
                                   PersonalityTrait, FurnitureCategory, CatInterests)
        static constexpr auto required = {"type"};
        ConditionType type = ConditionType::None;
        std::string value;

        BOOST_DESCRIBE_CLASS(RuredQuestCondition, (), (type, value), (), ())
    };
    using ConditionType = RuredQuestCondition::ConditionType;

    struct RuredQuestSkippable {
        enum class Skippable { None, SkipOnClaim, DoNotSkipOnClaim };
        BOOST_DESCRIBE_NESTED_ENUM(Skippable, None, SkipOnClaim, DoNotSkipOnClaim)
    };
    using Skippable = RuredQuestSkippable::Skippable;

    // What holds for players of some levels.
    struct RuredQuestTier {
        struct Skip {
            Reward::CurrencyTypes type = Reward::CurrencyTypes::None;  // None: it can't be skipped
            std::string itemId;
            int32_t amount = 0;  // gems

            BOOST_DESCRIBE_CLASS(Skip, (), (type, itemId, amount), (), ())
        };
        int32_t minLevel = 0, maxLevel = 0;        // both belong to it
        int32_t requiredMin = 1, requiredMax = 1;  // how many; the upper end is out of reach
        Skip skipCost;
        Reward reward;

        // So many, by chance; at least one.
        int32_t DrawCount() const;
        // Decides which materials it pays.
        void PrepareRewards();

        BOOST_DESCRIBE_CLASS(RuredQuestTier, (), (minLevel, maxLevel, requiredMin, requiredMax, skipCost, reward), (),
                             ())
    };

    // Those that want a cat of a certain kind. New cats have what these ask for.
    struct IPersonalityConditioned {
        virtual ~IPersonalityConditioned() = default;
        virtual const std::string& PersonalityTrait() const = 0;
        virtual bool IsCatValid(const CustomRuredAttributes& kitty) const = 0;
    };
    struct ICatInterestConditioned {
        virtual ~ICatInterestConditioned() = default;
        virtual const std::string& CatInterest() const = 0;
        virtual bool IsCatValid(const CustomRuredAttributes& kitty) const = 0;
    };

    // Under which quests leave the cat that completed them, for later ones.
    static constexpr const char* BLACKBOARD_LAST_CAT_KEY = "LastQuestCat";

    // --- What it says of itself

    const std::string& QuestFactoryID() const { return questFactoryID; }
    // Class and title, by which it finds its factory when that has another name now.
    std::string GeneratedQuestID() const;
    QuestClasses QuestClass() const { return questClass; }
    const std::string& QuestTitle() const { return questTitle; }
    int64_t QuestSlotID() const;
    const QuestGiverItem& QuestGiver() const { return questGiver; }
    void SetQuestGiver(QuestGiverItem giver) { questGiver = std::move(giver); }
    int NumberRequired() const { return numberRequired; }
    const std::string& AssignedCat() const { return assignedCat; }
    const RuredQuestTier& Tier() const { return tier; }
    Skippable SkippableOnClaim() const { return CanSkipOnClaim; }

    // What there is to do, as the player reads it, and its term. Names are those of this moment.
    std::string RequirementString() const;
    const std::string& RequirementTerm() const { return requirementString; }
    // The same as a page that its giver says.
    DialogueComponent GetDialogueFromRequirementString() const {
        return DialogueComponent::Finished(RequirementString());
    }
    // What stands for the tags in that term, such as "{count}".
    std::vector<Translation::KeyWordReplacement> Keywords() const;

    // The kind of quest, and how it goes.
    virtual std::string QuestName() const = 0;
    virtual std::string QuestHelperInfo() const = 0;
    // Ids of things and cats that the card offers to find.
    virtual std::vector<std::string> GetConditionalStrings() const = 0;
    // The path of a picture that says without words what there is to do, such as a camera.
    virtual std::string Sign() const = 0;
    // Where the player goes on with it: to what it is about, to where that is to be had, to what the player has but not
    // where it is needed, or to the map.
    enum class Ways { Find, Get, Fetch, Explore };
    virtual Ways WayOn() const { return Ways::Find; }
    // Whether the player gives something away for it, and the step with which that begins.
    virtual bool IsDonation() const { return false; }
    virtual void TryDonate() {}

    // --- How far it is

    bool IsComplete() const override { return Progress() >= 1; }
    // Whether a bar says so.
    virtual bool HasBar() const { return true; }
    // Complete, whatever there was to do.
    bool ForceComplete() const { return forceComplete; }
    void SetForceComplete(bool to);
    // The player had a look at it.
    bool Seen() const { return seen; }
    void SetSeen(bool to);
    bool ShowNotification() const { return !seen || IsComplete(); }
    // Whether the player may pay to have another one soon. A complete one is rather claimed, unless its factory says
    // so.
    bool CanBeSkipped() const;
    // Its cat waits in the collection, where nobody can do anything for it.
    bool HasLostItsCat() const;

    // --- Its life. Kinds of quests that override these call them.

    void OnStartQuest() override;
    void OnQuestLoaded() override;
    void OnEndQuest(bool wasCompleted) override;

    // The first steps when the player collects the reward: the giver says thank you, and the quest may still object.
    using PreClaimDelegate = engine::Action<bool>;
    void ProcessClaimMessage(engine::Action<> onComplete);
    virtual void ProcessPreClaim(PreClaimDelegate onComplete) { onComplete(true); }

    // Where the rewards of the next quest that is completed come from, in pixels; none: the middle of the screen.
    static inline engine::PerRun<std::optional<engine::Vector2>> particleStormOrigin;

    void SendSkipAnalytics() const;

    // --- For its factory

    void CommonConfigure(QuestClasses questClass, const std::string& questTitle, const RuredQuestTier& tier,
                         Skippable canSkipOnClaim, const std::string& questFactoryID, int levelQuestAcquired);

    // Somebody who could ask for something, or only one of a kind; nobody where there is none.
    static QuestGiverItem GetRandomQuestGiver(GiverType kind = GiverType::None);
    static std::vector<const CharacterItem*> GetAvailableQuestCharacters();
    // Whether there are cats that conditions without a value could be about, or take their traits from.
    static bool CanDrawCats(const std::vector<RuredQuestCondition>& conditions);

protected:
    // --- For kinds of quests

    // Begins to listen to what counts for it, once in each run of the game. That ends with the quest.
    virtual void Subscribe() {}

    // Sets the term of what there is to do, and adds what stands for the tags that all have. Kinds add their own.
    virtual void GenerateRequirementTerm(const PluralStringTerm& term);
    // The same after loading. False when the factory has nothing to say.
    virtual bool GenerateRequirementString();
    // Takes over what only the factory keeps. False when that doesn't fit.
    virtual bool CustomConfiguration(const RuredQuestFactory&) { return true; }
    // Lets somebody speak; the action follows, at once where nobody can.
    static void Say(DialogueCharacters speaker, const std::vector<DialogueComponent>& pages,
                    engine::Action<> onComplete = {});

    // The count, and who asks: "{count}", "{character}" and "{characterShort}".
    void ReplaceCountAndCharacterTags();
    // The first value of a tag stays.
    void AddKeywordReplacement(const std::string& key, const std::string& value);
    // The same with a cat's name, whatever it is called by then.
    void AddCatNameReplacement(const std::string& key, const std::string& catId);
    // "{cat}" is the one that it is about, if any. Dive speaks of himself in other words: those below "Myself".
    void AddAssignedCatReplacement();
    // Other words for a case of its own, where its row has them below that name.
    void PreferWords(const std::string& name);
    // "{furniture}" is what the catalogue calls it; "{personality}" and "{interest}" are traits. Empty ones stay away.
    void AddFurnitureReplacement(const std::string& itemId);
    void AddTraitReplacements(const std::string& personality, const std::string& interest);
    // Whether a cat is as somebody wishes. An empty trait suits every cat.
    static bool HasTraits(const CustomRuredAttributes& cat, const std::string& personality,
                          const std::string& interest);

    // The way to let the cat that it is about use such a piece. Either may have left the room since.
    Ways WayToUse(const std::string& furnitureId) const;

    // The condition with a value, where it had none or one that stands for another.
    RuredQuestCondition ProcessCondition(RuredQuestCondition condition) const;
    // Unless somebody of that kind asks already.
    void AskedByCharacter();
    // A later quest may be about the same cat.
    static void RememberCat(const std::string& catId);

    static std::string ClassQuestName(const std::string& className);
    static std::string ClassQuestHelperInfo(const std::string& className);
    static std::string GetDonationMessageTerm(const std::string& className);
    static std::string GetDeficitMessageTerm(const std::string& className);

    // Something counted, or only looks otherwise now. Whether it is worth saving.
    void DataChanged(bool requiresSave = true);
    // A part of what it takes, from 0 to 1; all of it when it was completed out of turn.
    float PartDone(int count) const;
    // Early versions wanted ten times too much for the parking lot.
    bool IsParkingLotOfStory() const;
    // Since it was loaded; none before.
    const RuredQuestFactory* OriginalFactory() const { return originalFactory; }

    std::string questFactoryID;
    QuestClasses questClass = QuestClasses::FTU;
    std::string questTitle;
    QuestGiverItem questGiver;
    int32_t numberRequired = 0;
    std::string requirementString;  // a term
    std::string assignedCat;        // its id
    int32_t levelQuestAcquired = -1;
    RuredQuestTier tier;
    Skippable CanSkipOnClaim = Skippable::None;
    int32_t questPlayerAgeOnStart = 0, questPlayerSessionCountOnStart = 0;
    bool forceComplete = false, seen = false;

    BOOST_DESCRIBE_CLASS(RuredQuest, (), (), (),
                         (questFactoryID, questClass, questTitle, questGiver, numberRequired, requirementString,
                          assignedCat, levelQuestAcquired, tier, CanSkipOnClaim, questPlayerAgeOnStart,
                          questPlayerSessionCountOnStart, forceComplete, seen))

private:
    // A tag of the requirement, and what stands there: a text, or the name of a cat.
    struct Keyword {
        std::string key, value, catId;
    };

    void GenerateQuestData();
    bool LoadTierDataFromFactory();
    void AddKeyword(Keyword keyword);
    std::string GetQuestGiverShortName(const CharacterItem& giver) const;
    void SendCompleteAnalytics() const;

    RuredQuestFactory* originalFactory = nullptr;  // since it was loaded
    std::vector<Keyword> keywords;
};

}  // namespace game

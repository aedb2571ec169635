#pragma once
// A story in chapters, as a row of content/quests/stories tells it. Each chapter is a quest that somebody asks for in
// the place of a character's, and at the end there is something to keep.
//
// Its words stand in texts/stories, below "StoryChains" and its id: what it is called, for each chapter what is said at
// its beginning, what there is to do and the thanks, and the words at the end.

#include "game/quests/RuredQuestFactory.h"

namespace game {

class LocationItem;
class ShopFurnitureItem;

class StoryChain {
public:
    // A chapter.
    struct ChainLink {
        static constexpr auto required = {"character", "quest"};
        DialogueCharacters character = DialogueCharacters::Dive;  // who speaks, and asks
        std::unique_ptr<RuredQuestFactory> quest;
        std::vector<DialogueComponent> dialogue;

        BOOST_DESCRIBE_CLASS(ChainLink, (), (character, quest, dialogue), (), ())
    };

    // What is left of it. With a page of the scrapbook nothing else is paid.
    struct StoryRewards {
        DialogueCharacters rewardStringCharacter = DialogueCharacters::Dive;
        std::string rewardDialogueTerm;
        std::string scrapbook, furniture, hat;  // their ids
        Reward generalRewards;

        bool HasRewardDialogue() const { return !rewardDialogueTerm.empty(); }
        const std::string& RewardDialogueTerm() const { return rewardDialogueTerm; }
        std::string RewardDialogueText() const { return Translation::Get(rewardDialogueTerm); }

        BOOST_DESCRIBE_CLASS(StoryRewards, (),
                             (rewardStringCharacter, rewardDialogueTerm, scrapbook, furniture, hat, generalRewards), (),
                             ())
    };

    static constexpr auto required = {"id", "minLevel", "storyLinks", "reward"};
    // All of the file. Throws ContentError.
    static std::vector<StoryChain> ReadAll();

    const std::string& ID() const { return id; }
    std::string DisplayName() const { return Translation::Get("StoryChains/{0}/DisplayName", {id}); }
    int MinLevel() const { return minLevel; }
    const std::vector<ChainLink>& StoryLinks() const { return storyLinks; }
    int ChainLength() const { return static_cast<int>(storyLinks.size()); }
    bool HasStage(int stage) const { return stage >= 0 && stage < ChainLength(); }
    // By itself, not only when another story starts it.
    bool CanTriggerNaturally() const { return canTriggerNaturally; }
    const StoryRewards& Reward() const { return reward; }
    // What is shown as its reward, before the player has it; none when there is no furniture.
    const ShopFurnitureItem* RewardFurniture() const;

    // Whether the player has come so far, and all that it tells of is there.
    bool CanRunStoryChain() const;
    // Puts the quest of a chapter into its place, instead of the one that is there. False when it can't be made now.
    bool StartStoryStage(int stage) const;
    void TriggerDialogue(int stage, engine::Action<> onComplete) const;
    // What there is to do in a chapter, in a few words.
    std::string GetBulletPointString(int stage) const;
    bool IsChapter(int stage, const RuredQuest& quest) const;

    // Pays, and then lets somebody speak about it. Silently, it only pays.
    void RewardForCompletion(bool silent = false) const;

    // Whether it asks for this piece, or brings it.
    bool ChainContainsFindable(const ShopFurnitureItem& findable) const;

    BOOST_DESCRIBE_CLASS(StoryChain, (), (), (),
                         (id, minLevel, requiredLocation, requiredSpecials, storyLinks, canTriggerNaturally, reward,
                          overrideFurnitureDisplay))

private:
    // What follows from its id, and from where its chapters stand.
    void Complete(const engine::Place& place, const engine::Json& row);
    void GiveSilently() const;
    void ClaimRewards() const;

    std::string id;
    int32_t minLevel = 1;
    std::string requiredLocation;               // must be open
    std::vector<std::string> requiredSpecials;  // cats that the player must have
    std::vector<ChainLink> storyLinks;
    bool canTriggerNaturally = true;
    StoryRewards reward;
    std::string overrideFurnitureDisplay;
};

}  // namespace game

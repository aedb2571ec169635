#pragma once
// A step of the introduction as a quest: complete as soon as one thing has happened, such as the first treat. Dive may
// say something at its start and at its end.

#include "game/quests/RuredQuestFactory.h"

namespace game {

class FtuTriggerQuestFactory : public RuredQuestFactory {
public:
    static constexpr auto typeName = "FtuTriggerQuestFactory";

    // Named as the cues of the story (StoryCue.h). Their numbers are kept in saved games.
    enum class FTUQuestTrigger {
        KeepsakeFound,
        MovedCatIntoHouse,
        HerbertFound,
        GiveCatTreat,
        BuySeat,
        ReachLevelThree,
        GiveVivadTreat,
        ReachLevelTwo,
        ReachLevelFour
    };
    BOOST_DESCRIBE_NESTED_ENUM(FTUQuestTrigger, KeepsakeFound, MovedCatIntoHouse, HerbertFound, GiveCatTreat, BuySeat,
                               ReachLevelThree, GiveVivadTreat, ReachLevelTwo, ReachLevelFour)

    class FtuTriggerQuest;

    FTUQuestTrigger Trigger() const { return trigger; }

    BOOST_DESCRIBE_CLASS(FtuTriggerQuestFactory, (RuredQuestFactory), (), (),
                         (trigger, questIntroductionDialogue, questCompleteDialogue, runFTU))

private:
    FTUQuestTrigger trigger = FTUQuestTrigger::KeepsakeFound;
    std::vector<DialogueComponent> questIntroductionDialogue, questCompleteDialogue;  // what Dive says
    bool runFTU = false;  // the treats' button is highlighted until the first treat was given
};

class FtuTriggerQuestFactory::FtuTriggerQuest : public RuredQuest {
public:
    static constexpr auto typeName = "FtuTriggerQuestFactory+FtuTriggerQuest, Whiskerholm";

    void Configure(const FtuTriggerQuestFactory& factory);

    // Completes all quests that wait for this. Who isn't there yet doesn't hear of it.
    static void TriggerFTUQuestProgress(FTUQuestTrigger trigger) { (*onQuestTriggerFired)(trigger); }

    FTUQuestTrigger Trigger() const { return trigger; }
    bool IsReachLevelQuest() const { return WantedLevel() > 0; }
    // There is nothing between two levels that it could show.
    bool HasBar() const override { return !IsReachLevelQuest() || IsComplete(); }

    // A level that was reached before counts, too, and so does the last suitcase.
    float Progress() const override;
    std::string QuestName() const override;
    std::string QuestHelperInfo() const override;
    std::vector<std::string> GetConditionalStrings() const override { return {}; }
    std::string Sign() const override;

    void OnStartQuest() override;
    void OnEndQuest(bool wasCompleted) override;

    BOOST_DESCRIBE_CLASS(FtuTriggerQuest, (RuredQuest), (Trigger), (), (trigger, complete))

protected:
    void GenerateRequirementTerm(const PluralStringTerm& term) override { requirementString = term.GetTerm(1); }

    bool CustomConfiguration(const RuredQuestFactory& factory) override;
    void Subscribe() override;

private:
    int WantedLevel() const;  // 0 when it waits for something else
    bool HappenedBefore() const;
    void OnTrigger(FTUQuestTrigger fired);
    void ClearHighlight() const;

    static inline engine::PerRun<engine::Event<FTUQuestTrigger>> onQuestTriggerFired;

    FTUQuestTrigger trigger = FTUQuestTrigger::KeepsakeFound;
    bool complete = false;
    std::vector<DialogueComponent> questIntroductionDialogue, questCompleteDialogue;
    bool runFTU = false;  // not after it was loaded
};

}  // namespace game

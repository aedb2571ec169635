#pragma once
// The player is to meet new cats: visitors, finds and presents. Each meeting counts, also a second one with the same
// cat.

#include "game/cats/CustomRuredAttributes.h"
#include "game/quests/RuredQuestFactory.h"

namespace game {

class MeetCatQuestFactory : public RuredQuestFactory {
public:
    static constexpr auto typeName = "MeetCatQuestFactory";

    class MeetCatQuest;

    BOOST_DESCRIBE_CLASS(MeetCatQuestFactory, (RuredQuestFactory), (), (), ())
};

class MeetCatQuestFactory::MeetCatQuest : public RuredQuest {
public:
    static constexpr auto typeName = "MeetCatQuestFactory+MeetCatQuest, Whiskerholm";

    void Configure(const MeetCatQuestFactory& factory);

    // Whoever presents a cat to the player says so here.
    static void NewCatMet(const CatRecord& kitty) { (*onNewCatMet)(kitty); }

    float Progress() const override { return PartDone(catsMet); }
    std::string QuestName() const override { return ClassQuestName("MeetCatQuest"); }
    std::string QuestHelperInfo() const override { return ClassQuestHelperInfo("MeetCatQuest"); }
    std::vector<std::string> GetConditionalStrings() const override { return {}; }
    std::string Sign() const override { return "UnfoundCats/Silhouette Unknown"; }

    BOOST_DESCRIBE_CLASS(MeetCatQuest, (RuredQuest), (), (), (catsMet))

protected:
    void Subscribe() override;

private:
    static inline engine::PerRun<engine::Event<const CatRecord&>> onNewCatMet;

    int32_t catsMet = 0;
};

}  // namespace game

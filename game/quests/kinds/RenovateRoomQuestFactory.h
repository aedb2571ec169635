#pragma once
// The player is to renovate a certain room. One that is done already completes it at once.

#include "game/quests/RuredQuestFactory.h"

namespace game {

class RenovateRoomQuestFactory : public RuredQuestFactory {
public:
    static constexpr auto typeName = "RenovateRoomQuestFactory";

    class RenovateRoomQuest;

    BOOST_DESCRIBE_CLASS(RenovateRoomQuestFactory, (RuredQuestFactory), (), (), ())
};

class RenovateRoomQuestFactory::RenovateRoomQuest : public RuredQuest {
public:
    static constexpr auto typeName = "RenovateRoomQuestFactory+RenovateRoomQuest, Whiskerholm";

    void Configure(const RenovateRoomQuestFactory& factory);

    // For a story that finds its room done already.
    void ForceComplete();

    float Progress() const override;
    std::string QuestName() const override { return ClassQuestName("RenovateRoomQuest"); }
    std::string QuestHelperInfo() const override { return ClassQuestHelperInfo("RenovateRoomQuest"); }
    std::vector<std::string> GetConditionalStrings() const override { return {}; }
    std::string Sign() const override { return "Renovate"; }

    BOOST_DESCRIBE_CLASS(RenovateRoomQuest, (RuredQuest), (), (), (roomID, renovated))

protected:
    void GenerateRequirementTerm(const PluralStringTerm& term) override;
    void Subscribe() override;

private:
    void OnRoomRenovated(const std::string& room);

    std::string roomID;
    mutable bool renovated = false;  // once it was so, it stays so
};

}  // namespace game

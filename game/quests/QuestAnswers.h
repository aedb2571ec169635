#pragma once
// What the rest of the game asks the quests, and what they hear from it.

namespace game {

class RuredQuestManager;

class QuestAnswers {
public:
    static void Join(RuredQuestManager& quests);

private:
    // Cats on a trip look for what somebody wants, and the map shows who has sent them.
    static void JoinTrips();
    // Cats of the house and visitors show that somebody asks for them, and furniture on offer does.
    static void JoinHouse();
    // The giver repeats what there is to do.
    static void JoinDialogues();
};

}  // namespace game

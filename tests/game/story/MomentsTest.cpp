// The steps that most stories are made of.

#include "game/app/tuning/PlayerDataManager.h"
#include "game/economy/level/LevelUpPanel.h"
#include "game/house/RoomKitties.h"
#include "game/house/dialogue/DialoguePanel.h"
#include "game/story/RewardsManager.h"
#include "game/story/panels/PicturePanel.h"
#include "game/ui/panels/PanelManager.h"
#include "tests/game/story/StoryFixture.h"

namespace game {

using namespace engine;

// Builds short stories from JSON, gives them cues, lets game time pass and checks when a step
// counts as done and what the player has got by then. Most stories end with a waiting step whose
// cue isn't given here, so there is still a step to come after the one under test. Panels need
// some time to appear, which is why waits stand between a cue and a tap. The last test plays no
// story and asks for rewards directly.
class MomentsTest : public StoryFixture {
protected:
    // The arguments are pasted into the JSON as they are, so a quote or a backslash in them would
    // break it.
    static std::string Saying(const std::string& id, const std::string& trigger, const std::string& words) {
        return R"({"$type": "StoryMomentDialogue", "momentId": ")" + id + R"(", "momentTrigger": ")" + trigger +
               R"(", "dialogue": [")" + words + R"("]})";
    }
    static DialoguePanel& Dialogue() { return *DialoguePanel::Instance(); }
};

TEST_F(MomentsTest, SomebodySpeaksAndTheStoryGoesOnWhenItWasRead) {
    // Both spoken steps share this term on purpose: the second can only be passed over because its
    // words were read in the first.
    const std::string wait = "Panels/Common/Term/Paused";
    Tell(Saying("Hello", "ZoomedToRoom", wait) + "," + Saying("Again", "FurniturePlaced", wait) + "," +
         Waiting("Last", "QuestComplete"));
    GiveStoryCue("ZoomedToRoom");
    GiveStoryCue("ZoomedToRoom");
    Wait(1);
    EXPECT_TRUE(Dialogue().IsSaying({{.term = wait}}));
    GiveStoryCue("ZoomedToRoom");
    EXPECT_EQ(Step(), "Hello") << "it is still on the screen";
    Dialogue().CloseDialogue();
    EXPECT_TRUE(IsDone("Hello"));
    Wait(2);
    EXPECT_FALSE(Dialogue().Object().ActiveInHierarchy()) << "once";

    // No panel is closed after this cue, and yet the step has to be done at once.
    GiveStoryCue("FurniturePlaced");
    EXPECT_TRUE(IsDone("Again")) << "the player has read these very words, and waits for nothing";
}

TEST_F(MomentsTest, ALetterHoldsWhatAPlayerBeginsWith) {
    Tell(R"({"$type": "StoryMomentPicture", "momentId": "Gift", "momentTrigger": "ZoomedToRoom",
             "pictureSequence": [{"pictureResourceName": "Letter"}, {"pictureResourceName": "Letter"}],
             "giftStartingCoinsAndGems": true, "hardwareRewards": [{"hardware": "Wallpaper", "amount": 3}]})" +
         std::string(",") + Waiting("Last", "QuestComplete"));
    // The amounts are read before the cue, so the checks below compare what the step adds and
    // don't depend on what a new player owns.
    PlayerCurrency& purse = *PlayerCurrency::Instance();
    const int coins = purse.Coins(), gems = purse.Gems();
    const PlayerDataCurrency& gift = PlayerDataManager::Instance().currency;
    GiveStoryCue("ZoomedToRoom");
    Wait(1);
    PicturePanel& panel = PanelOf<PicturePanel>();
    // One tap of three must not pay anything yet. The gift is checked only once the step is done.
    panel.ImageTapped();
    EXPECT_EQ(purse.Coins(), coins);
    panel.ImageTapped();
    panel.ImageTapped();
    EXPECT_TRUE(IsDone("Gift"));
    EXPECT_EQ(purse.Coins(), coins + gift.coins);
    EXPECT_EQ(purse.Gems(), gems + gift.gems);
    EXPECT_EQ(HardwareManager::Instance()->GetHardwareCount("Wallpaper"), 3);
}

// The game may end under the panel that celebrates it.
TEST_F(MomentsTest, ALevelOfTheStoryComesOnce) {
    EnterHomeWith(R"({"$type": "StoryMomentDialogueLevelUp", "momentId": "Level", "momentTrigger": "PlayerLevelUp",
                      "forceLevelUpOnStartInsteadOfNextInteraction": true,
                      "dialogue": ["Panels/Common/Term/Paused"]},)" +
                  Waiting("Last", "QuestComplete"));
    // Three frames are enough for the level to rise, long before anybody closes the panel. The
    // restart then falls between the reward and the end of the step: the level must stay 2, not
    // become 3, while the step is still the current one.
    Frame(3);
    ASSERT_FALSE(Room("R01").RoomKitties()->KittiesInRoom().empty());
    EXPECT_EQ(PlayerLevel::Now(), 2);
    Restart();
    EXPECT_EQ(PlayerLevel::Now(), 2);
    EXPECT_EQ(Step(), "Level");
    LevelUpPanel& panel = PanelOf<LevelUpPanel>();
    // Gives the panel up to about ten seconds (100 times 0.1) to come back after the restart.
    for (int i = 0; i < 100 && !panel.Object().ActiveInHierarchy(); ++i) Wait(0.1);
    Wait(1);
    panel.Hide();
    Wait(3);
    EXPECT_TRUE(IsDone("Level"));
}

TEST_F(MomentsTest, RewardsOfStoriesNeedSomethingToGive) {
    // An unknown cat or no furniture gives a null reward, so callers have to check for it.
    EXPECT_EQ(RewardsManager::GenerateRareCatReward("nobody"), nullptr);
    EXPECT_EQ(RewardsManager::GenerateFurnitureReward(nullptr, true), nullptr);
    const auto cat = RewardsManager::GenerateCommonCatReward(true, "R02");
    EXPECT_TRUE(cat->IsCommon && cat->ForceAddToHouse);
    EXPECT_EQ(cat->ForceAddToRoom, "R02");
    EXPECT_EQ(cat->GetReward().source, "");
}

}  // namespace game

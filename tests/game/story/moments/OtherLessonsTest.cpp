// Lessons that the introduction of today leaves out, each told as a designer would. A new player must find his way
// through them all the same.

#include <gmock/gmock.h>

#include "game/catcare/collection/CollectionPanel.h"
#include "game/cats/PlayerKitties.h"
#include "game/house/placement/ItemPlacement.h"
#include "game/social/photos/TakePhotoPanel.h"
#include "tests/game/story/moments/LessonFixture.h"

namespace game {

using namespace engine;

// Runs lessons written as JSON steps, in the form a designer would give them, and checks that a
// player can get through each of them. Begin loads the steps and fills the purse; Follow and
// FollowToEndOf then play until a step is done, and cues or direct calls stand for what the player
// would do himself. Several stories close with a step that waits for a cue which the test doesn't
// give, so that the story is still running when the last lesson is checked. Other tests put the
// game into an awkward state first, such as a wish fulfilled too early.
class OtherLessonsTest : public LessonFixture {
protected:
    // The real house, with a purse that pays for all of it.
    void Begin(const std::string& steps) {
        // The house is entered first, because the purse belongs to the game that this starts.
        EnterHomeWith(steps);
        PlayerCurrency::Instance()->AddCoins(5000, PlayerCurrency::CurrencyTypes::Soft, "Test");
        PlayerCurrency::Instance()->AddGems(50, PlayerCurrency::CurrencyTypes::Soft, "Test");
    }
    // An ordinary cat.
    static void LetMoveIn(const std::string& name) {
        const auto cat = std::make_shared<CustomRuredAttributes>(name, Gender::Female, name, "R01");
        // Moves in before it joins the collection, so that it has its room when others learn of
        // it.
        cat->MoveIn("R01");
        PlayerKitties::Instance()->AddToCatCollection(cat);
    }
};

TEST_F(OtherLessonsTest, APlayerFollowsThemToTheEnd) {
    Begin(R"(
        {"$type": "StoryMomentIntroInheritedMansion", "momentId": "Inherit", "momentTrigger": "NONE",
         "dialogue": ["Panels/Common/Term/Paused"]},
        {"$type": "StoryMomentIntroduceCat", "momentId": "MeetDive", "momentTrigger": "Instant", "catId": "S0000"},
        {"$type": "StoryMomentEnterRuredCam", "momentId": "LookClosely", "momentTrigger": "EnterRuredCam",
         "targetRoomName": "R01"},
        {"$type": "StoryMomentOpenRuredMenu", "momentId": "OpenMenu", "momentTrigger": "RuredMenuShown",
         "targetRoomName": "R01"},
        {"$type": "StoryMomentKeepsake", "momentId": "Suitcase", "momentTrigger": "OpenKeepsake"},
        {"$type": "StoryMomentViewKeepsake", "momentId": "Album", "momentTrigger": "ViewKeepsake"},
        {"$type": "StoryMomentShopButtonHighlight", "momentId": "Store", "momentTrigger": "NONE",
         "dialogue": ["Panels/Common/Term/Place"]},
        {"$type": "StoryMomentBuySecondFurniture", "momentId": "Second", "momentTrigger": "FurniturePlaced",
         "forceSelectedShopItem": "00026a", "dialogue": ["Panels/Common/Term/Buy"]},
        {"$type": "StoryMomentHerbsPhotoFix", "momentId": "Herbs", "momentTrigger": "Instant",
         "herbStory": "HerbGarden"},
        {"$type": "StoryMomentCleanUp", "momentId": "Praise", "momentTrigger": "Instant",
         "dialogueCongratulations": "Panels/Common/Status/Free"})");
    // Only the last step is named. The list of reports below proves that the ones before it were
    // done too, and in what order.
    FollowToEndOf("Praise");
    // Removes every "start", however often it was reported, as only the steps and their order
    // matter here.
    std::erase(reports, "start");
    // ElementsAre wants exactly these entries in this order: a step that is skipped, repeated or
    // reported too late fails.
    EXPECT_THAT(reports, testing::ElementsAre("step 0 Inherit", "step 1 MeetDive", "step 2 LookClosely",
                                              "step 3 OpenMenu", "step 4 Suitcase", "step 5 Album", "step 6 Store",
                                              "step 7 Second", "step 8 Herbs", "step 9 Praise", "complete"));
}

TEST_F(OtherLessonsTest, AWishIsExplainedFulfilledAndClaimed) {
    // The first step starts the wish FirstSeat, the second waits until it is fulfilled, the third
    // until it is claimed. The pieces are joined into one JSON list, so the text before Waiting
    // has to end with a comma.
    const std::string steps = R"(
        {"$type": "StoryMomentViewQuestInfo", "momentId": "About", "momentTrigger": "NONE",
         "firstDialogue": ["Panels/Common/Term/Paused"], "secondDialogue": ["Panels/Common/Term/Place"],
         "OnStateInitialise": {"forceRuredQuestOnStart": "FirstSeat"},
         "OnStateComplete": {"disableLockAllButtons": true}},
        {"$type": "StoryMomentWaitForQuestComplete", "momentId": "Seat", "momentTrigger": "QuestReadyForCollection"},
        {"$type": "StoryMomentCompleteQuest", "momentId": "Claim", "momentTrigger": "QuestComplete"},)" +
                              Waiting("Last", "KA1_Introduction");
    Begin(steps);
    FollowToEndOf("About");
    EXPECT_TRUE(WaitFor([] { return Step() == "Seat"; }, 2));
    // Time alone must not fulfil the wish. Without this pause the cue below could get the credit
    // for a step that would have ended anyway.
    Wait(2);
    EXPECT_FALSE(IsDone("Seat"));
    // The cue fulfils the wish, and the step is done at once, without another frame.
    GiveQuestCue("BuySeat");
    EXPECT_TRUE(IsDone("Seat"));
    FollowToEndOf("Claim");
}

// Nothing tells of it a second time.
TEST_F(OtherLessonsTest, AWishThatWasFulfilledTooEarlyKeepsNobodyWaiting) {
    // The wish is started by the step Before, which itself waits for RoomRenovated. That leaves
    // time to fulfil the wish while Seat hasn't begun.
    Begin(Waiting("Before", "RoomRenovated", R"("OnStateInitialise": {"forceRuredQuestOnStart": "FirstSeat"})") +
          R"(,{"$type": "StoryMomentWaitForQuestComplete", "momentId": "Seat",
           "momentTrigger": "QuestReadyForCollection"},)" +
          Waiting("Last", "KA1_Introduction"));
    GiveQuestCue("BuySeat");
    // Ends Before and lets Seat begin. The news of the fulfilled wish has already passed, so Seat
    // must look at the state of the wish instead of waiting for the cue.
    GiveStoryCue("RoomRenovated");
    EXPECT_TRUE(WaitFor([] { return IsDone("Seat"); }, 2));
}

TEST_F(OtherLessonsTest, AVisitorIsKeptForLaterAndMovesInFromTheCollection) {
    Begin(R"(
        {"$type": "StoryMomentForceRushCatVisit", "momentId": "Hurry", "momentTrigger": "GoToVisitingCat",
         "dialogueRushVisit": ["Panels/Common/Term/Paused"], "terms": ["Panels/Common/Term/Okay"],
         "skipWaitBeforeNextState": true},
        {"$type": "StoryMomentViewCatBio", "momentId": "Keep", "momentTrigger": "AddVisitingCatToCollection",
         "dialogue": ["Panels/Common/Term/Place"], "profilePanelAction": "AddToCollection"},
        {"$type": "StoryMomentViewCatCollection", "momentId": "Collection", "momentTrigger": "AddCollectionCatToHouse",
         "terms": ["Panels/Common/Term/Okay"]},)" +
          Waiting("Last", "KA1_Introduction"));
    FollowToEndOf("Hurry");
    FollowToEndOf("Keep");
    // Follows only until the collection is open. The choice there is then made by calling the
    // panel's action directly, after which the step can end.
    Follow([] { return IsShown(&PanelOf<CollectionPanel>()); });
    PanelOf<CollectionPanel>().OnAction();
    FollowToEndOf("Collection");
}

TEST_F(OtherLessonsTest, ACatIsSentFromItsMenuAndBringsAFriend) {
    Begin(R"(
        {"$type": "StoryMomentOpenExploration", "momentId": "Menu", "momentTrigger": "RuredExplorationShown",
         "roomName": "R01"},
        {"$type": "StoryMomentExploreFromMap", "momentId": "Send", "momentTrigger": "RuredSentExploring",
         "targetRoomName": "R01", "location": "Waverly Park",
         "firstDialogueComponents": ["Panels/Common/Term/Paused"],
         "secondDialogueComponents": ["Panels/Common/Term/Place"],
         "thirdDialogueComponents": ["Panels/Common/Term/Buy"]},
        {"$type": "StoryMomentForceExplore", "momentId": "Friend", "momentTrigger": "PlacementComplete",
         "dialogueComponent": "Panels/Common/Term/Okay", "forcedLocation": "Waverly Park", "forcedCat": true,
         "forceAddToHouse": true, "forceRoomSelectionRoom": "R01"},)" +
          Waiting("Last", "KA1_Introduction"));
    // With no cat that could be sent, the step must not keep the player waiting, so it is done
    // right after the start.
    EXPECT_TRUE(IsDone("Menu")) << "nobody is there who could go";
    LetMoveIn("Tom");
    // Marks both steps as not done, so that the restart plays them again, this time with Tom in
    // the house. Without it they would count as finished and the lesson would never be seen.
    for (const char* step : {"Menu", "Send"}) CVPlayerPrefs::SetInt(std::string("Completed_Moments_") + step, 0);
    Restart();
    FollowToEndOf("Menu");
    FollowToEndOf("Send");
    FollowToEndOf("Friend");
}

TEST_F(OtherLessonsTest, CatsPlayEatAndAreOnAPhoto) {
    Begin(R"(
        {"$type": "StoryMomentDiveUseFurniture", "momentId": "Play", "momentTrigger": "Instant",
         "dialogue": ["Panels/Common/Term/Paused"]},
        {"$type": "StoryMomentIntroduceTreats", "momentId": "Eat", "momentTrigger": "NONE",
         "introductionDialogue": ["Panels/Common/Term/Place"], "feedDialogue": ["Panels/Common/Term/Buy"],
         "infoDialogue": ["Panels/Common/Status/Free"]},
        {"$type": "StoryMomentForcePhoto", "momentId": "Photo", "momentTrigger": "QuestReadyForCollection",
         "catId": "S0000", "OnStateInitialise": {"forceRuredQuestOnStart": "QuickPhoto"}},)" +
          Waiting("Last", "KA1_Introduction"));
    FollowToEndOf("Play");
    FollowToEndOf("Eat");
    // The player is followed until the camera panel is open. No photo is taken; the cue that the
    // wish is ready stands for it.
    Follow([] { return IsShown(&PanelOf<TakePhotoPanel>()); });
    GiveStoryCue("QuestReadyForCollection");
    EXPECT_TRUE(IsDone("Photo"));
}

TEST_F(OtherLessonsTest, WhoClicksRoundInANewRoomIsCalledAway) {
    Begin(R"({"$type": "StoryMomentEnterRoom", "momentId": "Look", "momentTrigger": "ZoomedToRoom", "roomId": "R01",
              "delayComplete": 1, "unlockFurnitureDuringDelay": true},)" +
          Waiting("Last", "KA1_Introduction"));
    MasterCamera::Instance()->EnterRoomCam(&Room("R01"));
    // Five taps in the corner, three seconds before each, make about 15 seconds. The step must
    // still be open then, although its delay is only 1; after five more, at about 30 seconds, it
    // must be done.
    for (int clicks = 0; clicks < 5; ++clicks) Wait(3), TapAt({1, 1});
    EXPECT_FALSE(IsDone("Look"));
    for (int clicks = 0; clicks < 5; ++clicks) Wait(3), TapAt({1, 1});
    EXPECT_TRUE(IsDone("Look"));
}

TEST_F(OtherLessonsTest, NobodyIsLedOutOfTheRoomThatHeIsToEnter) {
    Begin(
        Waiting("First", "KA1_Introduction") +
        R"(,{"$type": "StoryMomentEnterRoom", "momentId": "Look", "momentTrigger": "ZoomedToRoom", "roomId": "R01"},)" +
        Waiting("Last", "KA1_Introduction"));
    // The player is in R01 before the step that asks for it has begun, so his entering can't be
    // what completes it.
    MasterCamera::Instance()->EnterRoomCam(&Room("R01"));
    // Ends the first step directly, so that Look begins while the camera is already in its room.
    // It must notice this within a second, and the camera must stay in the room.
    Story().CurrentMoment(StoryChannel::Main)->Complete();
    Wait(1);
    EXPECT_TRUE(IsDone("Look"));
    EXPECT_TRUE(MasterCamera::ShowsRoom());
}

TEST_F(OtherLessonsTest, ThePlayerChoosesMovesAndRenovatesHimself) {
    Begin(R"(
        {"$type": "StoryMomentEnterRoom", "momentId": "Look", "momentTrigger": "ZoomedToRoom", "roomId": "R01",
         "delayComplete": 1, "unlockFurnitureDuringDelay": true},
        {"$type": "StoryMomentBuyFurniture", "momentId": "Choose", "momentTrigger": "FurniturePlacementStarted"},
        {"$type": "StoryMomentPlaceFurniture", "momentId": "Place", "momentTrigger": "FurniturePlaced"},
        {"$type": "StoryMomentMoveFurniture", "momentId": "Move", "momentTrigger": "FurniturePlaced",
         "firstDialogue": "Panels/Common/Term/Paused"},
        {"$type": "StoryMomentLevelUp", "momentId": "Level", "momentTrigger": "PlayerLevelUp",
         "triggerDelayAfterLevelUp": 1},
        {"$type": "StoryMomentRenovation", "momentId": "Work", "momentTrigger": "RoomRenovateStarted", "roomID": "R02",
         "dialogue": ["Panels/Common/Term/Place"],
         "OnStateInitialise": {"hardwareLimit": {"clamp": true, "hardware": "Planks", "min": 3}}},
        {"$type": "StoryMomentRenovation", "momentId": "Ready", "momentTrigger": "RoomRenovated", "roomID": "R02",
         "dialogue": ["Panels/Common/Term/Buy"]},)" +
          Waiting("Last", "KA1_Introduction"));
    // The renovation needs materials that a beginner lacks. Wallpaper is set here, while the step
    // Work sees to at least 3 planks through its own hardwareLimit.
    HardwareManager& materials = *HardwareManager::Instance();
    materials.SetHardware(materials.GetHardwareItem("Wallpaper"), 3);
    // Going step by step instead of straight to Ready shows which lesson got stuck, and lets Move
    // be treated differently.
    for (const char* step : {"Look", "Choose", "Place", "Move", "Level", "Work", "Ready"}) {
        if (std::string(step) == "Move") {
            // The paw shows how to lift a piece. Where it goes is his own affair.
            ItemPlacement& placement = *ItemPlacement::Instance();
            Follow([&] { return placement.CurrentEditMode() == ItemPlacement::EditModes::Editing; });
            // Raises the event that a piece was moved, as the follower does only what the paw
            // shows. Without it the step would wait for a movement that nobody makes.
            placement.onFurnitureMoved();
        }
        FollowToEndOf(step);
        // FAIL inside Follow leaves only that function, not the test. Without this check the
        // remaining steps would all be tried, and each would fail because of the first.
        if (HasFailure()) return;
    }
}

}  // namespace game

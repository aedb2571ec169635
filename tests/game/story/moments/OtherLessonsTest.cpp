// Lessons that the introduction of today leaves out. A new player must find his way through them all the same.

#include <gmock/gmock.h>

#include "tests/game/story/moments/LessonFixture.h"
#include "tests/journey/Follower.h"

namespace game {

using namespace engine;

class OtherLessonsTest : public LessonFixture {};

TEST_F(OtherLessonsTest, APlayerFollowsThemToTheEnd) {
    EnterHomeWith(R"(
        {"$type": "StoryMomentIntroInheritedMansion", "momentId": "Inherit", "momentTrigger": "NONE",
         "dialogue": ["Panels/Common/Term/Paused"]},
        {"$type": "StoryMomentIntroduceCat", "momentId": "MeetDive", "momentTrigger": "Instant", "catId": "S0000"},
        {"$type": "StoryMomentEnterRuredCam", "momentId": "LookClosely", "momentTrigger": "EnterRuredCam", "targetRoomName": "R01"},
        {"$type": "StoryMomentOpenRuredMenu", "momentId": "OpenMenu", "momentTrigger": "RuredMenuShown", "targetRoomName": "R01"},
        {"$type": "StoryMomentKeepsake", "momentId": "Suitcase", "momentTrigger": "OpenKeepsake"},
        {"$type": "StoryMomentShopButtonHighlight", "momentId": "Store", "momentTrigger": "NONE",
         "dialogue": ["Panels/Common/Term/Place"]},
        {"$type": "StoryMomentBuySecondFurniture", "momentId": "Second", "momentTrigger": "FurniturePlaced",
         "forceSelectedShopItem": "00026a", "dialogue": ["Panels/Common/Term/Buy"]},
        {"$type": "StoryMomentHerbsPhotoFix", "momentId": "Herbs", "momentTrigger": "Instant", "herbStory": "HerbGarden"},
        {"$type": "StoryMomentCleanUp", "momentId": "Praise", "momentTrigger": "Instant",
         "dialogueCongratulations": "Panels/Common/Status/Free"})");
    PlayerCurrency::Instance()->AddCoins(1000, PlayerCurrency::CurrencyTypes::Soft, "Test");
    journey::Follower player(engine, [this](int frames) { Frame(frames); });
    EXPECT_NO_THROW(player.FollowUntil([] { return IsDone("Praise"); }));
    std::erase(reports, "start");
    EXPECT_THAT(reports, testing::ElementsAre("step 0 Inherit", "step 1 MeetDive", "step 2 LookClosely",
                                              "step 3 OpenMenu", "step 4 Suitcase", "step 5 Store", "step 6 Second",
                                              "step 7 Herbs", "step 8 Praise", "complete"));
}

}  // namespace game

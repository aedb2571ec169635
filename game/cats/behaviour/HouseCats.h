#pragma once
// Brings the player's cats into the rooms of the house and takes them out again, so that each record that is placed has
// one cat where it says, and no other cat is there.

#include <string_view>

#include "engine/content/ComponentTypes.h"
#include "engine/core/Action.h"
#include "engine/core/PerRun.h"
#include "game/cats/CustomRuredAttributes.h"
#include "game/house/dialogue/DialogueCharacters.h"

namespace game {

class RoomManager;
class RuredController;

class HouseCats : public engine::Component {
public:
    // Lets a cat live in a room: in this one, or, without one, where its record says. None when there is no such room
    // or cat.
    static engine::SceneObject* LoadRured(const CatRecord& record, RoomManager* room = nullptr);
    // The same, and the camera follows it.
    static void LoadAndFollow(const CatRecord& record, RoomManager* room = nullptr);
    // Gives a cat that exists already a place in a room.
    static void AddCat(engine::SceneObject* cat, RoomManager* room, const CatRecord& record);
    static engine::Vector3 GetRandomPositionInRoomForCat(const RoomManager* room, const RuredController* cat,
                                                         float maxDistance);

    // Takes the cat away. Its record stays as it is.
    static void RemoveCat(RuredController* cat, bool instant);
    // The same, and its record says so.
    static void RemoveRured(const CatRecord& record);

    // --- Choosing a room for a cat

    // The cat goes to another room. Without one, it is back in its old room, also after the game was killed meanwhile.
    static void RoomSelection(const CatRecord& record);
    // Asks the player. The cat may also go to the collection.
    static void SelectRoom(const CatRecord& record, engine::Action<RoomManager&> confirm, engine::Action<> cancel);
    // In passing: one that has no room isn't lost.
    static void TellWhereItWaits(const CustomRuredAttributes& cat);

    // --- Finding cats; only renovated rooms have any

    static RuredController* Find(std::string_view catId);
    static engine::SceneObject* FindCatInRooms(std::string_view catId);
    static RoomManager* FindRoomWithCat(std::string_view catId);
    static bool IsAnybodyHome();
    static bool IsAnybodyHome(const std::function<bool(const RuredController&)>& whoSuits);
    // Dive in the room where the introduction begins. The introduction says it; without that room there is none.
    static inline engine::PerRun<std::function<RuredController*()>> findDiveInTutorialRoom;

    // --- What the house does when it has loaded

    // Every cat goes whose record isn't placed.
    static void VerifyCollection();
    // Rooms that are too full lose their last cats.
    static void CheckRoomCatCounts();

    // --- Visitors

    static std::vector<CatRecord> GetVisitingCats();
    static void RemoveVisitingCat(const CatRecord& record);
    // All of them, as the game does when it ends.
    static void RemoveVisitingCats();
    // Whoever turned the device's clock back keeps no cat waiting, whatever it waits for.
    static void CorrectWaits();
    // Cats that were handed over for a quest come back when their time is over, or all at once.
    static void CheckCatsFromGiveawayQuests(bool forceReturn);

    // --- The cats of the story

    // The cat that lives in this room welcomes the player there, if it is one of the story's.
    static void RoomIntroduction(std::string_view roomNumber);
    static void WelcomeHeroCat(DialogueCharacters character, const std::string& introductionTerm);

    void OnCreated() override;
    void OnFirstFrame() override;
    void OnAppQuit() override { RemoveVisitingCats(); }

private:
    // The collection says that a cat lives here now, or no longer does.
    void OnCatMovedIn(const CatRecord& record);
    void OnCatLeaves(const CatRecord& record, bool instant);
    // The camera begins to follow a cat.
    void OnCatInView(RuredController& cat);
    // It shows a room. On the first visit to Taco's, it goes on to him.
    void OnRoomInView();
    static engine::Task MeetTaco();
    static engine::Task FollowSoon(engine::Ref<RuredController> cat);

    BOOST_DESCRIBE_CLASS(HouseCats, (), (), (), ())
};

}  // namespace game

#pragma once
// The room in which a new player learns the first touches, outside of the house. Four cats walk about in it, and a paw
// shows what to do with Dive. It doesn't decide what that is: a step of the story leads it from state to state.
//
// Room, furniture and cats are made when the story asks for them. When it needs them no more, all of it goes.

#include "game/app/modules/Singleton.h"
#include "game/story/hands/PawManager.h"
#include "game/story/tutorialroom/RuredControllerTutorial.h"

namespace game {

class TutorialRoom : public Singleton<TutorialRoom> {
public:
    enum class TutorialRoomState { Drag, EnterRured, GiveTreat, ExitRured, Done };
    BOOST_DESCRIBE_NESTED_ENUM(TutorialRoomState, Drag, EnterRured, GiveTreat, ExitRured, Done)

    // A piece that stands there, as the catalogue names it. Its place is seen from the room's near left corner.
    struct TutorialFurnitureItem {
        std::string itemId;
        engine::Vector3 position{0, 0, 0};
        float yaw = 0;
        static constexpr auto required = {"itemId", "position"};
        BOOST_DESCRIBE_CLASS(TutorialFurnitureItem, (), (itemId, position, yaw), (), ())
    };

    // Shows the room and keeps the player in it, without the HUD.
    void ConfigureTutorialRoom();
    void HaltRealGame();

    // --- What the paw shows, after a moment

    void DragFromDiveToFurniture();  // onto the first piece
    void TapOnDive();                // who is the only one left to be touched
    void GiveDiveTreat();
    void TapOnBackground();

    // The player holds a cat: the paw goes, and comes back a little later.
    void Interrupt();
    void CancelDelayedHand();

    // Back to the house. The room is gone for good.
    void CleanUp();

    // --- Its cats; none before the room is shown

    RuredControllerTutorial* Dive() const { return dive.Get(); }
    RuredControllerTutorial* Vivad() const { return vivad.Get(); }
    RuredControllerTutorial* Custard() const { return custard.Get(); }
    RuredControllerTutorial* Taco() const { return taco.Get(); }
    std::vector<RuredControllerTutorial*> Cats() const;
    TutorialHand* Hand() const { return tutorialHand.Get(); }
    RoomManager* Room() const { return tutorialRoomManager.Get(); }

    void OnCreated() override;

protected:
    std::string roomTemplate, catTemplate;
    std::vector<TutorialFurnitureItem> tutorialRoomFurnitureItems;
    engine::Vector3 tapToExitRuredOffset{0, 0, 0};  // from Dive, to a place beside it
    BOOST_DESCRIBE_CLASS(TutorialRoom, (), (),
                         (roomTemplate, catTemplate, tutorialRoomFurnitureItems, tapToExitRuredOffset),
                         (currentState, active))

private:
    void MakeRoom();
    engine::Task HideHud();
    engine::Task AddHeroCats();
    engine::Ref<RuredControllerTutorial> AddCat(std::string_view catId, bool inTheMiddle);

    void Enter(TutorialRoomState state, float delay);
    engine::Task ShowHandAfter(float delay);
    void RunHandForState();

    engine::Ref<RoomManager> tutorialRoomManager;
    engine::Ref<engine::SceneObject> dragToPosition;
    engine::Ref<RuredControllerTutorial> dive, vivad, custard, taco;
    engine::Ref<TutorialHand> tutorialHand;
    engine::TaskHandle repeat;
    TutorialRoomState currentState = TutorialRoomState::Done;
    bool active = false;
};

}  // namespace game

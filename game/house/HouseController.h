#pragma once
// The root of the house. It loads the house, knows its rooms and which one the player looks at, shows what stands in
// that one alone, and lets the house do one thing at a time.

#include "engine/content/ComponentTypes.h"
#include "engine/core/Event.h"
#include "game/app/states/StateMachine.h"
#include "game/house/HouseRooms.h"
#include "game/house/placement/FurnitureDelivery.h"
#include "game/house/reveal/RenovationNews.h"

namespace game {

class Panel;
class RoomManager;

class HouseController : public engine::Component, public HouseRooms, public FurnitureDelivery {
public:
    // None outside the house, as in a friend's.
    static HouseController* Instance();

    HouseController();

    // --- Rooms, besides what HouseRooms.h says of them

    // None outside the house, too.
    static RoomManager* FindRoom(std::string_view id) { return Instance() ? Instance()->GetRoom(id) : nullptr; }
    // The one that the camera shows; none while it shows the whole house.
    RoomManager* CurrentRoom() const { return currentRoom.Get(); }
    void SetCurrentRoom(RoomManager* room);
    // The last one that was shown.
    RoomManager* LastVisitedRoom() const { return lastVisitedRoom.Get(); }
    // The one whose furniture is seen; none while all is hidden.
    RoomManager* LastRevealedRoom() const { return lastRevealedRoom.Get(); }

    // A renovation is done: the room belongs to the house at once, and shows itself when the dust has settled.
    void SetRenovatedRoom(const std::string& id);
    void RenovateAllUnlockedRooms();
    // It was renovated for the first time.
    engine::Event<const std::string&> onRoomRenovated;
    RenovationNews& News() { return news; }

    // --- What is seen of the rooms. Each does nothing without a room, unless it says so.

    void RevealCatsForRoom(bool reveal, RoomManager* room);
    // Those of all other rooms; without a room, those of all.
    void HideAllCats(RoomManager* except);
    void HideCatsOutsideRoom(RoomManager* room);
    void RevealFurnitureForRoom(RoomManager* room, bool reveal);
    void HideAllFurniture(bool setLastRevealedRoomToNull);
    void HideFurnitureOutsideRoom(RoomManager* room);
    // Whether furniture is seen where it is hidden, and some cats in each room. They stand still there, as in a doll's
    // house.
    void SetSeenFromAfar(bool seen);
    // Nothing is see-through any more.
    void RemoveTransparency();
    void RevealInfoPanelForRoom(RoomManager* room, bool reveal);
    void DisableAllInfoPanels();
    void DisableInfoPanelsOutsideRoom(RoomManager* room);
    void UpdateRoomInfo();
    // Shows the whole house, with this room in the middle.
    void FocusOnRoom(std::string_view id, bool instant);

    // --- The map

    // Whether the player has seen since a place opened that it is open.
    static bool GetLocationVisited(const std::string& locationName);
    static void SetLocationVisited(const std::string& locationName, bool visited);
    // Keeps the quests in sight: above the map while that is open, else right above the HUD.
    static void UpdateQuestPanelSiblingIndex(const Panel* panel, bool changeSiblingIndex);

    // --- Parts of the scene

    engine::SceneObject* Roof() const { return roof.Get(); }
    engine::SceneObject* HouseDecorations() const { return houseDecorations.Get(); }
    // A template, for the dust of a renovation; empty without any.
    const std::string& RoomRenovationParticles() const { return roomRenovationParticles; }

    // --- What the house does at the moment

    game::StateMachine& StateMachine() { return stateMachine; }
    // That of the introduction, while the player plays. None before.
    std::unique_ptr<game::StateMachine> ftuStateMachine;

    // Something goes on that nothing else should interrupt.
    bool IsProcessingAction() const;
    // The same; a story that may begin at any time counts, too, unless it is left out.
    bool IsProcessing(bool omitAnytimeMomentCheck) const;

    // Loads the cats and all that belongs to the house, and starts it. Again after the cats were replaced.
    void LoadHouse();

    // --- What else may be shown, as features remember it for each other

    bool showSpecialDealPanel = true, showEventDealPanel = true, showSpecialRozaDealPanel = true;  // nobody says no
    bool showDailyRewardsPanel = false, showPassiveRewards = false;
    bool ftuReadyToRenovateFY02 = false;
    bool showAllFromAfar = true;    // not while a preview fills one room after the other
    engine::Event<> foundDelegate;  // the panel that reveals a reward closed

    // --- Hooks

    void OnCreated() override;
    void OnFirstFrame() override;
    void OnFrame() override;
    void OnAppPaused(bool paused) override;
    void OnAppFocused(bool focused) override;
    void OnAppQuit() override;
    void OnDestroyed() override;

protected:
    engine::Ref<engine::SceneObject> roof, houseDecorations;
    std::string roomRenovationParticles;
    BOOST_DESCRIBE_CLASS(HouseController, (HouseRooms), (), (roof, houseDecorations, roomRenovationParticles),
                         (CurrentRoomId))

private:
    void TellItemManager();
    engine::Task RunPostLoad();
    void RestartStates();

    std::string CurrentRoomId() const;  // for journeys

    RenovationNews news{*this};
    engine::Ref<RoomManager> currentRoom, lastVisitedRoom, lastRevealedRoom;

    game::StateMachine stateMachine;
    float stateMachineUpdateTimer = 0;
};

}  // namespace game

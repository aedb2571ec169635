#pragma once
// The root of the house. It loads the house, knows its rooms and which one the player looks at, shows what stands in
// that one alone, and lets the house do one thing at a time.

#include "engine/content/ComponentTypes.h"
#include "engine/core/Contains.h"
#include "engine/core/Event.h"
#include "engine/core/Present.h"
#include "game/app/persist/KeptWait.h"
#include "game/app/persist/ObservablePrefDictionary.h"
#include "game/app/states/StateMachine.h"
#include "game/house/RoomIdentifiers.h"

namespace game {

class Panel;
class RoomManager;
class ShopFurnitureItem;

class HouseController : public engine::Component, public RoomIdentifiers {
public:
    // None outside the house, as in a friend's.
    static HouseController* Instance();

    HouseController();

    // --- Rooms

    // All of them, in the order of the scene.
    std::vector<RoomManager*> AllRooms() const;
    // By its id; none for an unknown one.
    RoomManager* GetRoom(std::string_view id) const;
    // The same; none outside the house, too.
    static RoomManager* FindRoom(std::string_view id) { return Instance() ? Instance()->GetRoom(id) : nullptr; }
    RoomManager* DefaultRoom() const { return GetRoom(LivingRoomR01Identifier); }

    // The one that the camera shows; none while it shows the whole house.
    RoomManager* CurrentRoom() const { return currentRoom.Get(); }
    void SetCurrentRoom(RoomManager* room);
    // The last one that was shown.
    RoomManager* LastVisitedRoom() const { return lastVisitedRoom.Get(); }
    // The one whose furniture is seen; none while all is hidden.
    RoomManager* LastRevealedRoom() const { return lastRevealedRoom.Get(); }

    // --- Renovation: a room is locked, then may be renovated, is under renovation, and is done

    std::vector<RoomManager*> RoomsRenovated() const { return Present(roomsRenovated); }
    // Rooms ask this in each frame.
    bool HasRenovated(const RoomManager& room) const { return engine::Contains(roomsRenovated, &room); }
    std::vector<RoomManager*> AllUnlockedRooms() const;
    // What is stored about a room, whether there is such a room or not.
    bool GetRenovatedRoom(const std::string& id) const;
    bool IsRoomRenovated(const std::string& id) const;
    // Neither the player's level nor the cats' levels have opened it, and no renovation was begun.
    bool IsRoomLocked(const std::string& id) const;
    // In UTC; "never" when none was begun.
    engine::DateTime GetRenovationStartTime(const std::string& id) const;
    // How long the work still takes.
    KeptWait& Renovation(const std::string& id) const;
    // A renovation begins now.
    void SetRenovationStartTime(const std::string& id);
    // It is done: the room belongs to the house at once, and shows itself when the dust has settled.
    void SetRenovatedRoom(const std::string& id);
    void RenovateAllUnlockedRooms();
    // Lets every room show whether it is locked, open, under renovation or done.
    void ConfigureRoomStatuses();
    // Some open to whoever has cats of high levels.
    void OpenRoomsToCats();

    // It is to be celebrated when the player has time, also after the next start; and all such rooms are.
    void AddNewRoom(const RoomManager& room);
    bool HasNewRooms() const { return !newRooms.Value().empty(); }
    void CelebrateNewRooms();

    // A room was renovated for the first time.
    engine::Event<const std::string&> onRoomRenovated;

    // For each room, how many days and sessions the player had played when it became open.
    ObservablePrefDictionary<ObservablePrefInt>& RenovateStartPlayerAgeDict() { return renovateStartPlayerAgeDict; }
    ObservablePrefDictionary<ObservablePrefInt>& RenovateStartPlayerSessionsDict() {
        return renovateStartPlayerSessionsDict;
    }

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

    // Goes to the room and offers the player a piece to place there. The task belongs to whoever runs it.
    engine::Task PlaceFurnitureItem(RoomManager* room, ShopFurnitureItem* item);
    // Asks the player for the room in which a piece is to stand.
    void SwapFurnitureRoomSelection(const ShopFurnitureItem* item, engine::Action<RoomManager&> onConfirm,
                                    engine::Action<> onCancel);

    // --- The map

    // Whether the player has seen since a place opened that it is open.
    static bool GetLocationVisited(const std::string& locationName);
    static void SetLocationVisited(const std::string& locationName, bool visited);
    // Keeps the quests in sight: above the map while that is open, else right above the HUD.
    static void UpdateQuestPanelSiblingIndex(const Panel* panel, bool changeSiblingIndex);

    // --- Parts of the scene

    engine::SceneObject* Roof() const { return roof.Get(); }
    engine::SceneObject* HouseDecorations() const { return houseDecorations.Get(); }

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

    bool showSpecialDealPanel = true, showEventDealPanel = true, showSpecialRozaDealPanel = true;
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
    engine::Ref<engine::SceneObject> roomTransform, roof, houseDecorations;
    std::string roomRenovationParticles;  // a template

    BOOST_DESCRIBE_CLASS(HouseController, (), (), (roomTransform, roof, houseDecorations, roomRenovationParticles),
                         (CurrentRoomId, RenovatedRoomIds))

private:
    void TellItemManager();
    engine::Task RunPostLoad();
    void ListAsRenovated(RoomManager& room);
    void NoteAsRenovated(const std::string& id);
    // All that follows when a renovation is done; the player sees it after `delay` seconds of dust.
    engine::Task SetRenovatedRoomIE(std::string id, float delay);
    engine::SceneObject* ShowRoomRenovationAnimation(RoomManager& room);
    engine::Task TellOfRenovation(RoomManager& room, float delay);
    // Goes on with what the end of the game has cut short.
    void TellOfRenovatedRooms();
    void RestartStates();

    // For journeys.
    std::string CurrentRoomId() const;
    std::vector<std::string> RenovatedRoomIds() const;

    // Each value is read when it is first asked for.
    mutable ObservablePrefDictionary<ObservablePrefBool> renovatedRoomsDict;
    // Rooms that are done, though the player has not been told yet.
    ObservablePrefDictionary<ObservablePrefBool> untoldRoomsDict;
    ObservablePrefString newRooms{"HouseController_NewRooms", ""};  // "R02 FY01"
    mutable std::map<std::string, KeptWait> renovateStartTimeDict;
    ObservablePrefDictionary<ObservablePrefInt> renovateStartPlayerAgeDict, renovateStartPlayerSessionsDict;

    std::vector<engine::Ref<RoomManager>> roomsRenovated;
    mutable std::vector<engine::Ref<RoomManager>> allRooms;  // since they were first asked for
    engine::Ref<RoomManager> currentRoom, lastVisitedRoom, lastRevealedRoom;

    game::StateMachine stateMachine;
    float stateMachineUpdateTimer = 0;
};

}  // namespace game

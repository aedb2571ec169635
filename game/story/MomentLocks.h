#pragma once
// What steps of the story lock, hide and point out in the house. Each does one thing, and nothing in a scene that lacks
// what it is about. Steps inherit these and call them by their names.

#include <functional>

#include "engine/core/PerRun.h"
#include "game/house/hud/HUDPanel.h"

namespace game {

class ItemPlacement;
class MasterCamera;
class QuestPopupPanel;
class RuredQuestFactory;
class TutorialHand;

class MomentLocks {
public:
    // --- The camera, and fingers on the house

    static void LockAllGestures();
    static void UnlockAllGestures();  // also those that were locked one by one
    static void LockInRoom();
    static void DisableLockInRoom();
    static void LockInPan();
    static void DisableLockInPan();
    static void LockPan();
    static void LockTap();
    static void LockPinch();
    static void LockRotate();
    static void LockRuredDrag();
    static void DisableLockRuredDrag();
    static void LockRuredTap();
    static void DisableLockRuredTap();

    // --- Furnishing

    static void LockFurnitureRemoval();
    static void DisableLockFurnitureRemoval();
    static void LockFurnitureDone();
    static void DisableLockFurnitureDone();
    static void LockFurnitureEditing();
    static void DisableLockFurnitureEditing();
    // A paw points there as soon as the button answers.
    enum class FurnishingButton { None, Buy, Done };
    static void PointAtFurnishing(FurnishingButton button);

    // --- Cats

    static void LockRuredVisit();
    static void DisableLockRuredVisit();
    static void LockRuredInfo();
    static void DisableLockRuredInfo();

    // The only room that the player can choose for somebody or something; empty for any.
    static void ForceRoom(const std::string& id);
    // Any will do again, unless another step has forced one meanwhile.
    static void EndForcedRoom(const std::string& id);

    // Opens those that all houses share: at a friend's, no story locks anything.
    static void EndWithHouse();

    // --- The HUD

    // With the quests, the drawer and what belongs to the player.
    static void LockAllButtons();
    static void UnlockAllButtons();
    static void LockMapButton();
    static void DisableLockMap();
    static void LockQuestCells();
    static void UnlockQuestCells();
    static void LockInventoryButton();
    static void UnlockInventoryButton();
    static void LockSlidingDrawer();
    static void UnlockSlidingDrawer();
    static void HideAllButtons();
    static void HideAllButtonsPerminently();
    static void ShowAllButtons();
    // All of it, with the quests: nothing lies over the house while a step shows it.
    static void SetHudActive(bool active);
    // None of it answers, before a dimmed house; or all of it again.
    static void DimHud(bool dims);
    // Leaves one button alone to press, before a dimmed house.
    static void EnableHudButtonHighlight(HUDPanel::Buttons button);
    static void DisableHudButtonHighlight(HUDPanel::Buttons button);

    // --- The paws that point at things

    // Taps there again and again, from a moment on. None without such a place.
    static TutorialHand* PointAt(engine::Box* place, float pause = 1.5f);
    static TutorialHand* PointAt(HUDPanel::Buttons button);
    // The same in the house: on a thing, which it follows, or on a place.
    static TutorialHand* PointAtThing(engine::SceneObject& thing);
    static TutorialHand* PointAtPlace(const engine::Vector3& place);
    // At once.
    static void TakeAway(engine::Ref<TutorialHand>& hand);
    // Softly, all of them.
    static void RemoveHands();

    // --- The room of the first touches

    static void LockTutorialRoomButtons();
    static void UnlockTutorialRoomButtons();
    static void ConfigureTutorialRoom();
    static void CleanUpTutorialRoom();
    // It fills these in.
    struct TutorialRoomActions {
        std::function<void()> configure, cleanUp;
    };
    static inline engine::PerRun<TutorialRoomActions> tutorialRoom;

    // --- Quests of the story, which are rows of content/quests/introduction.json. They take the place of quick ones.

    // None for an unknown name.
    static RuredQuestFactory* FindStoryQuest(const std::string& name);
    static void StartStoryQuest(const std::string& name);
    // Whether the quick quest of now is one that the factory takes for its own.
    static bool QuestAlreadyActive(const RuredQuestFactory* factory);

    // --- Whom they ask. None in a scene without one.

    static HUDPanel* HUDPanelRef();
    static QuestPopupPanel* QuestList();
    static MasterCamera* Camera();
    static ItemPlacement* Placement();
};

}  // namespace game

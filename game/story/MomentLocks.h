#pragma once
// What steps of the story lock and hide in the house. Each does one thing, and nothing in a scene that lacks what it is
// about. Steps inherit these and call them by their names.

#include <functional>

#include "engine/core/PerRun.h"
#include "game/house/hud/HUDPanel.h"

namespace game {

class ItemPlacement;
class MasterCamera;
class QuestPopupPanel;

class MomentLocks {
public:
    // --- The camera, and fingers on the house

    static void LockAllGestures() { Set(Lock::Gestures, true); }
    static void UnlockAllGestures() { Set(Lock::Gestures, false); }  // also those that were locked one by one
    static void LockInRoom() { Set(Lock::RoomView, true); }
    static void DisableLockInRoom() { Set(Lock::RoomView, false); }
    static void LockInPan() { Set(Lock::HouseView, true); }
    static void DisableLockInPan() { Set(Lock::HouseView, false); }
    static void LockPan();
    static void LockTap();
    static void LockPinch();
    static void LockRotate();
    static void LockRuredDrag() { Set(Lock::CatDrags, true); }
    static void DisableLockRuredDrag() { Set(Lock::CatDrags, false); }
    static void LockRuredTap() { Set(Lock::CatTaps, true); }
    static void DisableLockRuredTap() { Set(Lock::CatTaps, false); }

    // --- Furnishing

    static void LockFurnitureRemoval() { Set(Lock::FurnitureRemoval, true); }
    static void DisableLockFurnitureRemoval() { Set(Lock::FurnitureRemoval, false); }
    static void LockFurnitureDone() { Set(Lock::FurnitureDone, true); }
    static void DisableLockFurnitureDone() { Set(Lock::FurnitureDone, false); }
    static void LockFurnitureEditing() { Set(Lock::FurnitureEditing, true); }
    static void DisableLockFurnitureEditing() { Set(Lock::FurnitureEditing, false); }
    // A paw points there as soon as the button answers.
    enum class FurnishingButton { None, Buy, Done };
    static void PointAtFurnishing(FurnishingButton button);

    // --- Cats

    static void LockRuredVisit() { Set(Lock::CatVisits, true); }
    static void DisableLockRuredVisit() { Set(Lock::CatVisits, false); }
    static void LockRuredInfo() { Set(Lock::CatInfo, true); }
    static void DisableLockRuredInfo() { Set(Lock::CatInfo, false); }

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
    static void LockMapButton() { Set(Lock::Map, true); }
    static void DisableLockMap() { Set(Lock::Map, false); }
    static void LockQuestCells() { Set(Lock::QuestCells, true); }
    static void UnlockQuestCells() { Set(Lock::QuestCells, false); }
    static void LockInventoryButton() { Set(Lock::InventoryButton, true); }
    static void UnlockInventoryButton() { Set(Lock::InventoryButton, false); }
    static void LockSlidingDrawer() { Set(Lock::SlidingDrawer, true); }
    static void UnlockSlidingDrawer() { Set(Lock::SlidingDrawer, false); }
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

    // --- The room of the first touches

    static void LockTutorialRoomButtons() { Set(Lock::TutorialRoomButtons, true); }
    static void UnlockTutorialRoomButtons() { Set(Lock::TutorialRoomButtons, false); }
    static void ConfigureTutorialRoom();
    static void CleanUpTutorialRoom();
    // It fills these in.
    struct TutorialRoomActions {
        std::function<void()> configure, cleanUp;
    };
    static inline engine::PerRun<TutorialRoomActions> tutorialRoom;

    // --- Whom they ask. None in a scene without one.

    static HUDPanel* HUDPanelRef();
    static QuestPopupPanel* QuestList();
    static MasterCamera* Camera();
    static ItemPlacement* Placement();

private:
    enum class Lock {
        Gestures,
        RoomView,
        HouseView,
        CatDrags,
        CatTaps,
        FurnitureRemoval,
        FurnitureDone,
        FurnitureEditing,
        CatVisits,
        CatInfo,
        Map,
        QuestCells,
        InventoryButton,
        SlidingDrawer,
        TutorialRoomButtons
    };
    static void Set(Lock lock, bool to);
};

}  // namespace game

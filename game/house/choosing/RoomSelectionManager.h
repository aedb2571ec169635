#pragma once
// Lets a finger pick a room of the house: lights up those that may be chosen, darkens the others, and finds out which
// one was tapped. Whoever needs a room asks for it through RoomSelectorPanel, which starts and ends this.

#include "engine/input/gestures/TapRecognizer.h"
#include "game/app/attention/Occupation.h"
#include "game/app/modules/Singleton.h"

namespace game {

class RoomManager;
class RoomSelectorPanel;

class RoomSelectionManager : public Singleton<RoomSelectionManager> {
public:
    bool IsSelectingRoom() const { return bool(choosing); }

    // While it is not empty, only the room with this id can be chosen. The end of a choice empties it.
    std::string ForceSingleRoomID;
    bool CanChoose(const RoomManager& room) const;

    // Begins. For a cat, full rooms are dark, and each room says how full it is.
    void EnableRenderersForRenovated(bool forCat);
    // Shows it anew after something changed, such as the places of a room.
    void UpdateRenderers();
    void DisableRenderers();

    // Chooses the room at this point of the screen, if there is one that can be chosen.
    void CheckRoomSelection(const engine::Vector2& screenPosition);

    // None in a scene without one.
    static RoomSelectorPanel* RoomSelectorPanelRef();

    void OnCreated() override;

    BOOST_DESCRIBE_CLASS(RoomSelectionManager, (), (), (), (IsSelectingRoom, ForceSingleRoomID))

private:
    void OnTap();

    engine::TapRecognizer tapRecognizer;
    Occupation choosing;
    bool isForCat = false;
};

}  // namespace game

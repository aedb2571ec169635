#pragma once
// The player does something that nothing should interrupt. Whoever ends it calls Exit, and the player plays on.

#include "game/house/states/State.h"

namespace game {

class SideState : public State {
public:
    void Exit() override;
};

class FurniturePlacementState : public SideState {};
class RoomSelectionState : public SideState {};

}  // namespace game

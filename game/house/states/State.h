#pragma once
// What the house does at the moment. A state overrides what it needs, and Exit hands over to the next:
//
//     void GameOver::Exit() { house->StateMachine().ChangeState(std::make_shared<GameState>()); }

#include "game/app/states/IState.h"

namespace game {

class HouseController;
class Panel;

// What the introduction locks. Those who own it join here to unlock it; see StepList.
enum class HudLock { Buttons, QuestCells, InventoryButton, DrawerButton, Exploring };

class State : public IState {
public:
    State();

    void Enter() override {}
    void Execute() override {}
    void Exit() override {}

    // Undoes all that the introduction has locked.
    static void UnlockAllHudButtons();

protected:
    // The panel along the edges of the house; none while there is none.
    Panel* HUDPanelRef();

    const engine::Ref<HouseController> house;

private:
    engine::Ref<Panel> hudPanel;
};

// While the house loads: nothing.
class LoadingState : public State {};

}  // namespace game

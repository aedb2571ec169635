#pragma once
// What the house does at the moment. A state overrides what it needs, and Exit hands over to the next:
//
//     void GameOver::Exit() { house->StateMachine().ChangeState(std::make_shared<GameState>()); }

#include "game/app/states/IState.h"

namespace game {

class HouseController;
class HUDPanel;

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
    // None in a scene without one.
    HUDPanel* HUDPanelRef();

    const engine::Ref<HouseController> house;

private:
    engine::Ref<HUDPanel> hudPanel;
};

// While the house loads: nothing.
class LoadingState : public State {};

}  // namespace game

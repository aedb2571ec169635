/*
 * Carries the calendar through the chain of house states. Enter stores in the house whether there
 * is something to present, and Execute clears that flag once the panel has been opened. From then
 * on a cleared flag means "shown", and the state leaves when the hands are free or when End is
 * called.
 */
#include "game/events/presents/DailyRewardsState.h"

#include "game/events/presents/DailyRewardsManager.h"
#include "game/events/presents/DailyRewardsPanel.h"
#include "game/house/HouseController.h"
#include "game/house/states/StateChain.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

namespace {
const bool dailyRewardsStateJoined = StateChain::Join<DailyRewardsState>(HouseState::DailyRewards);
}

void DailyRewardsState::Enter() {
    const DailyRewardsManager* manager = DailyRewardsManager::Instance();
    house->showDailyRewardsPanel = manager && manager->PresentDailyRewards();
    house->showDailyRewardsPanel ? Execute() : Exit();
}

void DailyRewardsState::Execute() {
    // Its panel is shown, or what that gave.
    if (!house->showDailyRewardsPanel && !Occupation::HandsAreFree()) return;
    if (!house->showDailyRewardsPanel) return Exit();
    if (!StateChain::MayShow()) return;
    PanelManager::Instance()->ShowPanel<DailyRewardsPanel>();
    house->showDailyRewardsPanel = false;
}

void DailyRewardsState::Exit() {
    StateChain::GoOnAfter(HouseState::DailyRewards);
}

void DailyRewardsState::End() {
    HouseController* house = HouseController::Instance();
    // Between Enter and the opening of the panel the flag is still set, so a call in that time
    // must not end the state.
    if (house && house->StateMachine().IsState<DailyRewardsState>() && !house->showDailyRewardsPanel)
        house->StateMachine().GetCurrentState()->Exit();
}

}  // namespace game

#pragma once
// The states that the house goes through when it has loaded, and again after every return to the app. Each hands over
// to the next when it is done; the last one lets the player play. A state joins from its own file:
//
//     static const bool joined = StateChain::Join<GameState>(HouseState::Game);
//     ...
//     void GameState::Exit() { house->StateMachine().ChangeState(StateChain::After(HouseState::Game)); }

#include <functional>
#include <memory>

#include "game/app/states/IState.h"

namespace game {

// In this order. What has not joined is left out.
enum class HouseState {
    CVNetInitialize,
    PassiveRewards,
    DailyRewards,
    SpecialOffer,
    ProcessPendingRewards,
    IAPSpecials,
    Game
};

//
// A state that wants to show something asks first whether the player has time. While he is busy, as after a call in the
// middle of a game, the house lets him play, and comes back to that state when his hands are free:
//
//     void PresentsState::Execute() {
//         if (StateChain::MayShow(HouseState::PassiveRewards)) ShowPresents();
//     }
class StateChain {
public:
    template <class State>
    static bool Join(HouseState place) {
        return Join(place, [] { return std::make_shared<State>(); });
    }

    // A new state of the first kind, and of the next kind after a place; none at the end.
    static std::shared_ptr<IState> First();
    static std::shared_ptr<IState> At(HouseState place);
    static std::shared_ptr<IState> After(HouseState place);

    static bool MayShow(HouseState place);

private:
    using Make = std::function<std::shared_ptr<IState>()>;
    static bool Join(HouseState place, Make make);
};

}  // namespace game

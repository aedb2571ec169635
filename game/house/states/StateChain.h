#pragma once
// The states in which the house receives the player when it has loaded, and again after every return to the app. Each
// hands over to the next when it is done; the last one lets him play. A state joins from its own file:
//
//     static const bool joined = StateChain::Join<PresentsState>(HouseState::PassiveRewards);
//     ...
//     void PresentsState::Exit() { StateChain::GoOnAfter(HouseState::PassiveRewards); }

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
//         if (StateChain::MayShow()) ShowPresents();
//     }
//
// The house also comes back to where it was when another state has taken its place, whichever that was: a present leads
// into a room, or the player gives a treat. Only offers don't follow behind that.
class StateChain {
public:
    template <class State>
    static bool Join(HouseState place) {
        return Join(place, [] { return std::make_shared<State>(); });
    }

    static void Begin();
    // The house goes.
    static void Forget();
    // The state at this place is done.
    static void GoOnAfter(HouseState place);

    static bool MayShow();

private:
    using Make = std::function<std::shared_ptr<IState>()>;
    static bool Join(HouseState place, Make make);
};

}  // namespace game

#include "game/house/states/StateChain.h"

#include <map>
#include <optional>

#include "engine/core/PerRun.h"
#include "game/app/attention/Arrivals.h"
#include "game/app/attention/Occupation.h"
#include "game/app/util/StepList.h"
#include "game/house/HouseController.h"
#include "game/house/states/GameState.h"

namespace game {

namespace {

using States = std::map<HouseState, std::function<std::shared_ptr<IState>()>>;

// How far the house has come in receiving the player.
struct Reception {
    std::optional<HouseState> at;  // none once it is over
    engine::Ref<IState> state;     // the one at that place
    bool isPutOff = false;         // he was busy
    bool hasOffers = true;
};
engine::PerRun<Reception> reception;

States& Joined() {
    static States joined;
    return joined;
}

bool IsOffer(HouseState place) {
    return place == HouseState::SpecialOffer || place == HouseState::IAPSpecials;
}

void EnterFrom(States::const_iterator place) {
    while (place != Joined().end() && IsOffer(place->first) && !reception->hasOffers) ++place;
    if (place == Joined().end()) return;
    reception->at = place->first;
    if (place->first == HouseState::Game) reception->at.reset();
    const std::shared_ptr<IState> state = place->second();
    reception->state = state.get();
    HouseController::Instance()->StateMachine().ChangeState(state);
}

// Something else has begun in the middle of it.
bool IsInterrupted() {
    const IState* now = HouseController::Instance()->StateMachine().GetCurrentState();
    return reception->at && !reception->isPutOff && !(reception->state == now);
}

bool RestWaits() {
    return reception->at.has_value();
}

void GoOn() {
    if (IsInterrupted()) reception->hasOffers = false;
    reception->isPutOff = false;
    EnterFrom(Joined().find(*reception->at));
}

const bool restComes = Arrivals::Join(Arrival::Welcome, {.waits = RestWaits, .come = GoOn}) &&
                       StepList<GameTickBegins>::Join(GameTickBegins::RestOfWelcome, [] {
                           if (RestWaits() && Occupation::HandsAreFree()) GameState::EndTick();
                       });

}  // namespace

bool StateChain::Join(HouseState place, Make make) {
    return Joined().emplace(place, std::move(make)).second;
}

void StateChain::Begin() {
    // After a call, the player still sees to what came in between. A phone may report his return twice.
    const bool hadOffers = !reception->at || reception->hasOffers;
    *reception = {.hasOffers = hadOffers && !IsInterrupted()};
    EnterFrom(Joined().begin());
}

void StateChain::Forget() {
    *reception = {};
}

void StateChain::GoOnAfter(HouseState place) {
    EnterFrom(Joined().upper_bound(place));
}

bool StateChain::MayShow() {
    if (Occupation::HandsAreFree()) return true;
    // The player only comes in.
    if (Occupation::All() == std::vector{Doing::ComingIn}) return false;
    reception->isPutOff = true;
    HouseController::Instance()->StateMachine().ChangeState(std::make_shared<GameState>());
    return false;
}

}  // namespace game

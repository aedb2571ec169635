#include "game/house/states/StateChain.h"

#include <map>
#include <optional>

#include "engine/core/PerRun.h"
#include "game/app/attention/Arrivals.h"
#include "game/app/attention/Occupation.h"
#include "game/house/HouseController.h"

namespace game {

namespace {

using States = std::map<HouseState, std::function<std::shared_ptr<IState>()>>;

engine::PerRun<std::optional<HouseState>> putOff;

const bool restOfChainComes = Arrivals::Join(
    Arrival::Welcome,
    {.waits = [] { return putOff->has_value(); },
     .come =
         [] { HouseController::Instance()->StateMachine().ChangeState(StateChain::At(*std::exchange(*putOff, {}))); }});

States& Joined() {
    static States joined;
    return joined;
}

std::shared_ptr<IState> MakeAt(States::const_iterator place) {
    return place == Joined().end() ? nullptr : place->second();
}

}  // namespace

bool StateChain::Join(HouseState place, Make make) {
    return Joined().emplace(place, std::move(make)).second;
}

std::shared_ptr<IState> StateChain::At(HouseState place) {
    return MakeAt(Joined().find(place));
}

bool StateChain::MayShow(HouseState place) {
    if (Occupation::HandsAreFree()) return true;
    // The player only comes in.
    if (Occupation::All() == std::vector{Doing::ComingIn}) return false;
    *putOff = place;
    HouseController::Instance()->StateMachine().ChangeState(At(HouseState::Game));
    return false;
}

std::shared_ptr<IState> StateChain::First() {
    putOff->reset();
    return MakeAt(Joined().begin());
}

std::shared_ptr<IState> StateChain::After(HouseState place) {
    return MakeAt(Joined().upper_bound(place));
}

}  // namespace game

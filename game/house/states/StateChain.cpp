#include "game/house/states/StateChain.h"

#include <map>

namespace game {

namespace {

using States = std::map<HouseState, std::function<std::shared_ptr<IState>()>>;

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

std::shared_ptr<IState> StateChain::First() {
    return MakeAt(Joined().begin());
}

std::shared_ptr<IState> StateChain::After(HouseState place) {
    return MakeAt(Joined().upper_bound(place));
}

}  // namespace game

#pragma once
// Things to do in an order that one place states, while each feature adds what it has to do there from its own files:
//
//     enum class HouseLoad { Decorations, Lures, Treats };  // the order
//     ...
//     static const bool joined = StepList<HouseLoad>::Join(HouseLoad::Lures, [] { LoadLures(); });
//     ...
//     StepList<HouseLoad>::Run();
//
// Steps join before the game starts and stay for good, so each asks for its manager and does without.

#include <functional>
#include <map>

namespace game {

template <class Place>
class StepList {
public:
    // Several steps at one place come in no order. Returns true, so that a static value can hold the call.
    static bool Join(Place place, std::function<void()> step) {
        Steps().emplace(place, std::move(step));
        return true;
    }

    // All steps, place by place.
    static void Run() {
        for (const auto& [place, step] : Steps()) step();
    }

private:
    static std::multimap<Place, std::function<void()>>& Steps() {
        static std::multimap<Place, std::function<void()>> steps;
        return steps;
    }
};

}  // namespace game

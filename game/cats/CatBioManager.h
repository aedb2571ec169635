#pragma once
// Draws what a new cat likes. What quests ask for comes up first.

#include <functional>
#include <string>
#include <vector>

#include "engine/core/PerRun.h"

namespace game {

class CustomRuredAttributes;

// What a cat likes: a key of each kind.
struct Bio {
    std::string interests, personalities, favouriteFoods, favouriteToys;
};

struct CatBioManager {
    // The player should have this many cats that suit a quest.
    static constexpr int MIN_CONDITION_MEET_COUNT = 3;

    // The keys to draw from.
    std::vector<std::string> interests, personalities, favouriteFoods, favouriteToys;

    // With the traits that content has for common cats.
    static CatBioManager FromContent();

    Bio GenerateBio() const;

    // A trait that an active quest asks for, and which cats it accepts.
    struct Wish {
        std::string trait;
        std::function<bool(const CustomRuredAttributes& cat)> isCatValid;
    };
    // The wishes of all active quests, in their order. The quests install them.
    static inline engine::PerRun<std::function<std::vector<Wish>()>> wantedInterests, wantedPersonalities;
};

}  // namespace game

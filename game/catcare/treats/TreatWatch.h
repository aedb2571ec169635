#pragma once
// Treats end by themselves, also while the player looks at what they do. A widget that shows that keeps one of these,
// and calls OnFrame:
//
//     treatWatch.Begin(cat, [this] { ShowAnew(); });

#include <functional>

#include "game/cats/CustomRuredAttributes.h"

namespace game {

class TreatWatch {
public:
    // Runs it once, as soon as the cat's treat is over. One that is over already ends now, and nothing follows.
    void Begin(const CatRecord& cat, std::function<void()> whenOver) {
        eater = cat->HasTreat() ? cat : nullptr;
        act = std::move(whenOver);
    }
    void OnFrame() {
        if (!eater || eater->HasTreat()) return;
        eater = nullptr;
        std::exchange(act, nullptr)();
    }

private:
    CatRecord eater;
    std::function<void()> act;
};

}  // namespace game

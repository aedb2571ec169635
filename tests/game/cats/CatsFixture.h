#pragma once
// The managers that cats need, with the game's own catalogue. Each use begins a run of the game; one after another
// with the same folder see what the last one has saved.

#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/content/Templates.h"
#include "game/cats/CatLevelManager.h"
#include "game/cats/HatManager.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/RuredItem.h"
#include "game/cats/RuredManager.h"
#include "game/cats/appearance/RuredGenerator.h"

namespace game {

struct CatsRun {
    explicit CatsRun(const std::filesystem::path& dataFolder = {}, bool draws = false)
        : engine({.dataFolder = dataFolder, .display = Screen(draws)}) {}
    ~CatsRun() { engine::Log::Redirect(log); }

    static std::optional<engine::Display::Options> Screen(bool draws) {
        if (!draws) return std::nullopt;
        return engine::Display::Options{.hidden = true};
    }

    // A cat of the player's, which isn't in the collection yet.
    static CatRecord MakeCat(std::string id, std::string room = {}) {
        auto cat = std::make_shared<CustomRuredAttributes>(std::move(id), Gender::Female, "Minka", std::move(room));
        cat->owned = true;
        cat->placed = !cat->roomNumber.empty();
        return cat;
    }

    template <class Manager>
    static Manager& Make() {
        return *engine::Templates::Make("managers/" + engine::ComponentType::Of<Manager>().name)
                    .template Get<Manager>();
    }

    // What the game logs would hide what tests say.
    engine::Log::Listener log = engine::Log::Redirect([](auto, auto) {});
    engine::Engine engine;
    CatLevelManager& levels = Make<CatLevelManager>();
    RuredManager& cats = Make<RuredManager>();
    HatManager& hats = Make<HatManager>();
    RuredGenerator& generator = Make<RuredGenerator>();
    PlayerKitties& player = Make<PlayerKitties>();
};

}  // namespace game

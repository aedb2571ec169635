#pragma once
// Press whatever can be pressed in the house, and know the way back into it.

#include <functional>
#include <initializer_list>
#include <string>

#include "engine/Engine.h"
#include "engine/core/Random.h"
#include "engine/core/Time.h"
#include "game/app/attention/Occupation.h"
#include "game/app/util/StoryQuestions.h"
#include "game/house/HouseController.h"
#include "game/house/hud/HUDPanel.h"
#include "game/house/states/GameState.h"
#include "game/ui/panels/PanelManager.h"
#include "tests/journey/Reach.h"

namespace game {

class CuriousHands {
public:
    // `frames` plays so many frames, of so many seconds each.
    CuriousHands(engine::Engine& engine, std::function<void(int count, double seconds)> frames)
        : engine(engine), frames(std::move(frames)) {}

    // Any button; with `back` one that may lead out of a screen. Where there is none, the middle of the screen, since a
    // large photo goes so.
    void PressAny(bool back) {
        std::vector<RuredButton*> all = engine::World::Current().SceneRoot().GetAllInChildren<RuredButton>();
        std::erase_if(all, [&](const RuredButton* button) {
            const std::string& name = button->Object().name;
            const auto isIn = [&](const char* word) { return name.find(word) != name.npos; };
            const bool leadsBack = std::ranges::any_of(
                std::initializer_list<const char*>{"Close", "Done", "Confirm", "Cancel", "No", "Okay", "Collect",
                                                   "Main", "Skip", "Bubble", "Home", "Return", "Later", "Next", "Frame",
                                                   "Adopt", "PlayButton"},
                isIn);
            return (back && !leadsBack) || !CanPress(*button);
        });
        const RuredButton* button = all.empty() ? nullptr : engine::Random::Pick(all);
        trail += "\n  " + (button ? button->Object().Path() : "the middle");
        const engine::Vector2 at = button ? journey::MiddleOf(*button) : engine.screen.Size() / 2.f;
        engine.input.Press(0, at);
        frames(1, 1 / 30.0);
        engine.input.Lift(0, at);
        frames(1, 1 / 30.0);
    }

    // All that can be pressed now.
    std::vector<RuredButton*> Buttons() const {
        std::vector<RuredButton*> all = engine::World::Current().SceneRoot().GetAllInChildren<RuredButton>();
        std::erase_if(all, [&](const RuredButton* button) { return !CanPress(*button); });
        return all;
    }

    // Two thumbs press two buttons in the same frame.
    void PressTogether(const RuredButton& one, const RuredButton& other) {
        trail += "\n  " + one.Object().Path() + "\n  and " + other.Object().Path();
        const engine::Vector2 places[] = {journey::MiddleOf(one), journey::MiddleOf(other)};
        for (int thumb : {0, 1}) engine.input.Press(thumb, places[thumb]);
        frames(2, 1 / 30.0);
        for (int thumb : {0, 1}) engine.input.Lift(thumb, places[thumb]);
        frames(2, 1 / 30.0);
    }

    static bool IsHome() {
        const PanelManager* panels = PanelManager::Instance();
        const HUDPanel* hud = panels && HouseController::Instance() ? panels->GetPanel<HUDPanel>() : nullptr;
        if (!hud) return false;
        const RuredButton* shop = hud->Button(HUDPanel::Buttons::Shop);
        return panels->ActivePanels().empty() && HouseController::Instance()->StateMachine().IsState<GameState>() &&
               engine::Time::Scale() == 1 && shop->Interactable() && shop->Object().ActiveInHierarchy() &&
               !storyLocks->lockCatVisits && Occupation::HandsAreFree();
    }

    bool FindsHome() {
        for (int tries = 0; tries < 90; ++tries) {
            for (int i = 0; i < 20 && !IsHome(); ++i) frames(1, 0.1);
            if (IsHome()) return true;
            if (tries % 3 == 2) engine.input.PressBack();
            PressAny(tries % 6 != 5);
        }
        return false;
    }

    std::string trail;  // what was pressed

private:
    // Whether a finger would press it now. Some would end the game, or lead to another scene.
    bool CanPress(const RuredButton& button) const {
        const std::string path = button.Object().Path();
        for (const char* way : {"CloseAppPanel", "ToyButton"})
            if (path.find(way) != path.npos) return false;
        return !journey::IsNoPlay(button.Object()) && journey::IsInReach(button);
    }

    engine::Engine& engine;
    const std::function<void(int, double)> frames;
};

}  // namespace game

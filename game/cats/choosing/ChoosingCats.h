#pragma once
// What hats and treats share while the player chooses who gets one.

#include "engine/core/Action.h"

namespace engine {
class Component;
}

namespace game {

class SelectCatPanel;

// Whether there is a cat to choose. If all are away, the player reads that nobody is home.
bool FindAnybodyHome();

// None in a scene without it.
SelectCatPanel* CatChooser();

// The cat that the camera follows is the selected one again: another screen may have been about another cat meanwhile.
void SelectFollowedCat();

// The HUD makes room for the choice: its buttons, the purses' and the list of quests.
void ShowHudButtons(bool visible);

// Asks for a room. The camera is on its way there when the first action runs; the second one means that the player
// doesn't want to choose.
void ChooseRoomWithCats(engine::Component& asker, engine::Action<> whenThere, engine::Action<> whenCancelled);

}  // namespace game

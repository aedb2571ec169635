#pragma once

namespace game {

// Opens the living room to a new player, and furnishes the house for the first time. Nothing for everybody else.
void LoadDefaultData();

}  // namespace game

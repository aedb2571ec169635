/*
 * Gives tests short names for the shared treats manager, stock and camera, each fetched anew at
 * every call.
 */
#pragma once
// Treats for the cats of a new player's house.

#include "game/catcare/treats/PlayerTreats.h"
#include "game/catcare/treats/TreatsManager.h"
#include "tests/game/cats/behaviour/CatsAtHome.h"

namespace game {

class TreatsFixture : public CatsAtHome {
protected:
    static TreatsManager& Treats() { return *TreatsManager::Instance(); }
    static PlayerTreats& Stock() { return *PlayerTreats::Instance(); }
    static MasterCamera& Rig() { return *MasterCamera::Instance(); }
    static const TreatItem* Item(std::string_view name) { return TreatsManager::GetTreatWithName(name); }

    // Looked up once the base class is constructed, before the test body runs.
    const TreatItem* cookie = Item("Cookie");
};

}  // namespace game

#pragma once
// What it takes to renovate a room: coins, materials and time. It also shows the rubble until then.

#include <map>

#include "engine/content/ComponentTypes.h"

namespace game {

class RoomManager;

class RoomUnlock : public engine::Component {
public:
    int RenovationCost() const { return renovationCost; }
    int UnlockTimeSeconds() const { return unlockTimeSeconds; }
    // How much of each material, by its key.
    const std::map<std::string, int>& RequiredMaterials() const { return requiredMaterials; }
    // The player's level that opens the room; 0 when none does.
    int GetUnlockedLevel() const;
    // Whether the player has all the materials, and the coins as well.
    bool HasMaterials() const;
    bool CanUpgrade() const;

    // What it costs in gems to end the renovation at once, as it was last worked out.
    int RushGemRequirement() const { return rushGemRequirement; }
    void SetRushGemRequirement(int gems) { rushGemRequirement = gems; }

    // Every room shows anew what may be done with it: a level has opened some.
    void Unlock();
    // The room is renovated at once.
    void Renovate();

    void ShowDebris() { SetDebris(true); }
    void RemoveDebris() { SetDebris(false); }

    // The price of a better shed; 0 when there is none.
    int ShedUpgrade() const { return shedUpgrade; }
    bool IsShedUpgradeAvailable() const { return shedUpgrade > 0; }
    void UpgradeShed();

    void SetRoom(RoomManager& to);

protected:
    int renovationCost = 0, shedUpgrade = 0;
    int unlockTimeSeconds = 0;
    std::map<std::string, int> requiredMaterials;
    std::vector<engine::Ref<engine::SceneObject>> roomDebris;
    BOOST_DESCRIBE_CLASS(RoomUnlock, (), (),
                         (renovationCost, shedUpgrade, unlockTimeSeconds, requiredMaterials, roomDebris),
                         (rushGemRequirement))

private:
    void SetDebris(bool shown);

    int rushGemRequirement = 0;
    engine::Ref<RoomManager> room;
};

}  // namespace game

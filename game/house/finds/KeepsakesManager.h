#pragma once
// The keepsakes of the house, and the suitcases in which they wait.

#include "game/house/finds/CollectableManager.h"

namespace game {

class KeepsakesManager : public CollectableManager {
public:
    // That of the house; none elsewhere.
    static KeepsakesManager* Instance();

    game::Inventory<std::string>* Inventory() const override;

    const std::string& ClosedSuitcasePrefab() const { return closedSuitcasePrefab; }
    const std::string& OpenSuitcasePrefab() const { return openSuitcasePrefab; }

    void OnCreated() override;

protected:
    std::string closedSuitcasePrefab = "house/ClosedSuitcase", openSuitcasePrefab = "house/OpenSuitcase";
    BOOST_DESCRIBE_CLASS(KeepsakesManager, (CollectableManager), (), (closedSuitcasePrefab, openSuitcasePrefab), ())
};

}  // namespace game

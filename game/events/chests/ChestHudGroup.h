#pragma once
// A chest beside the house: how many were found in this round, and how long it lasts. A tap shows all of them for a
// while.

#include "engine/interface/Label.h"

namespace game {

class ChestCell;

class ChestHudGroup : public engine::Component {
public:
    void OnSelect();
    // "2 / 5"
    static std::string ChestCount();

    // The open drawer covers all of it but the lower edge, which would stick out.
    static bool IsUnderDrawer();

    // All chests in place of this one, or the other way round.
    static void ShowAll(bool all);

    void OnFrame() override;

protected:
    engine::Ref<engine::Label> remainingTime, chestCount;
    engine::Ref<ChestCell> cell;
    BOOST_DESCRIBE_CLASS(ChestHudGroup, (), (OnSelect), (remainingTime, chestCount, cell), (ChestCount))

private:
    int shownCount = -1;
};

}  // namespace game

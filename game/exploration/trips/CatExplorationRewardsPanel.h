/*
 * Holds the finds from ShowWithRewards until OnClaimRewards takes them out; in between, the
 * container only displays them.
 */
#pragma once
// Shows rewards by their kinds, and gives them to the player.

#include "game/exploration/trips/ExplorationRewardsContainer.h"
#include "game/ui/panels/Panel.h"

namespace game {

class RuredButton;

class CatExplorationRewardsPanel : public Panel {
public:
    void ShowWithRewards(std::vector<Finds> theirs);
    void OnClaimRewards();

    Doing WhatPlayerDoes() const override { return Doing::ReadingResult; }
    void OnShow() override;
    void OnHide() override;

protected:
    engine::Ref<RuredButton> closeButton;
    engine::Ref<ExplorationRewardsContainer> container;

    BOOST_DESCRIBE_CLASS(CatExplorationRewardsPanel, (Panel), (OnClaimRewards), (closeButton, container), ())

private:
    // One Finds for each kind; opening reads them, and claiming leaves the list empty.
    std::vector<Finds> rewards;
};

}  // namespace game

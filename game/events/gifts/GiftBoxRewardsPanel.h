#pragma once
// What a present of the Christmas bar holds. The player gets all of it with the one button that there is. Each present
// has a copy of this panel, which goes for good with it.

#include "game/events/gifts/GiftBoxData.h"
#include "game/ui/panels/Panel.h"

namespace engine {
class Label;
}

namespace game {

class BaseReward;

class GiftBoxRewardsPanel : public Panel {
public:
    using Gift = GiftBoxData::Gift;
    using Rewards = std::vector<std::shared_ptr<BaseReward>>;
    using CompletionDelegate = engine::Action<>;

    // None in a scene without such presents.
    static GiftBoxRewardsPanel* New();

    // Shows it. The action runs in the moment in which the player gets the rewards.
    void Configure(Gift gift, Rewards rewards, CompletionDelegate whenDone);

    void OnDone();

    Doing WhatPlayerDoes() const override { return Doing::ReadingResult; }
    void OnBackPressed() override {}
    void OnShow() override;
    void OnHide() override;

protected:
    engine::Ref<engine::Label> title, description;
    engine::Ref<engine::SceneObject> contentTarget;
    std::string rewardCellPrefab;  // a template
    BOOST_DESCRIBE_CLASS(GiftBoxRewardsPanel, (Panel), (OnDone), (title, description, contentTarget, rewardCellPrefab),
                         ())

private:
    Gift gift = Gift::None;
    Rewards rewards;
    CompletionDelegate completionDelegate;
};

}  // namespace game

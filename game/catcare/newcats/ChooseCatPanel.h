#pragma once
// The first cat of the story: the player adopts the one that is offered, or one of several. It moves into the living
// room at once.

#include "game/ui/panels/Panel.h"
#include "game/ui/widgets/TapHand.h"

namespace engine {
class Label;
}

namespace game {

class ChooseCatCell;
class RuredItem;

class ChooseCatPanel : public Panel {
public:
    using CloseDelegate = engine::Action<>;

    // The action runs once, when one of them was adopted.
    void ConfigureWithCats(std::vector<const RuredItem*> kitties, CloseDelegate whenClosed);
    void ConfigureWithCat(const RuredItem* kitty, CloseDelegate whenClosed);
    void ShowFTUHandOnAdoptButton();
    void Close();

    Doing WhatPlayerDoes() const override { return Doing::MeetingCat; }
    void OnBackPressed() override {}

protected:
    std::string chooseCatPrefab;  // a template
    engine::Ref<engine::SceneObject> collection, lightRays;
    engine::Ref<engine::Label> title;
    BOOST_DESCRIBE_CLASS(ChooseCatPanel, (Panel), (), (chooseCatPrefab, collection, lightRays, title), ())

private:
    void Adopt(int index);

    std::vector<const RuredItem*> offered;
    std::vector<engine::Ref<ChooseCatCell>> cells;
    CloseDelegate closeDelegate;
    TapHand hand;
};

}  // namespace game

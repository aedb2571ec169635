#pragma once
// Lies on the stack of panels while the player furnishes, and covers whatever has led him there: a level with its
// cards, the album, the store. That comes back when he is done. Nothing of it is seen.

#include "game/ui/panels/Panel.h"

namespace game {

class FurnishingPanel : public Panel {
public:
    // None in a scene without it.
    static FurnishingPanel* Instance();

    void Cover();
    void Uncover();

    Doing WhatPlayerDoes() const override { return Doing::Furnishing; }
    void OnBackPressed() override {}
    void OnHide() override;

    BOOST_DESCRIBE_CLASS(FurnishingPanel, (Panel), (), (), ())

private:
    bool covers = false;
};

}  // namespace game

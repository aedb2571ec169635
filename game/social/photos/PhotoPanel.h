#pragma once
// Shows the photo that was just taken, and offers to decorate it.

#include "game/ui/panels/Panel.h"
#include "game/ui/pictures/ManagedImage.h"

namespace game {

class PhotoPanel : public Panel {
public:
    void Configure(SpriteRef taken);

    // --- What its buttons do

    void OnEdit();
    void OnShare() { Hide(); }

    Doing WhatPlayerDoes() const override { return Doing::DecoratingPhoto; }
    void OnHide() override;

protected:
    engine::Ref<ManagedImage> photo;

    BOOST_DESCRIBE_CLASS(PhotoPanel, (Panel), (OnEdit, OnShare), (photo), ())
};

}  // namespace game

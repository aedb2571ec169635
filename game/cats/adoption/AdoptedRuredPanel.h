#pragma once
// Tells that a special cat has moved in: the first one of the story. The cat joins the collection when the popup
// closes.

#include "game/ui/panels/Panel.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace game {

class ManagedImage;
class RuredItem;

class AdoptedRuredPanel : public Panel {
public:
    using CloseDelegate = engine::Action<>;

    // The action runs once, when the player has closed the popup. Without a cat, nothing is shown.
    void ShowWithRured(const RuredItem* kitty, CloseDelegate onClose);

    // The player closes it.
    void OnClose();
    Doing WhatPlayerDoes() const override { return Doing::MeetingCat; }
    void OnBackPressed() override { OnClose(); }

    void OnFrame() override;
    void OnHide() override;

protected:
    engine::Ref<ManagedImage> catImage;
    engine::Ref<engine::Label> catName;
    engine::Ref<engine::Image> lightRays;
    BOOST_DESCRIBE_CLASS(AdoptedRuredPanel, (Panel), (OnClose), (catImage, catName, lightRays), ())

private:
    CloseDelegate closeDelegate;
};

}  // namespace game

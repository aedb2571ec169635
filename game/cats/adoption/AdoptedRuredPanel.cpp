/*
 * Shows a cat's picture and name, and finishes the adoption when the player closes the popup. The
 * caller's action waits in closeDelegate from ShowWithRured until OnClose.
 */
#include "game/cats/adoption/AdoptedRuredPanel.h"

#include "engine/core/Time.h"
#include "engine/interface/Label.h"
#include "game/cats/CatPictures.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/RuredItem.h"
#include "game/ui/pictures/ManagedImage.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(AdoptedRuredPanel)

namespace {
constexpr float raysTurn = -50;  // degrees a second
}

void AdoptedRuredPanel::ShowWithRured(const RuredItem* kitty, CloseDelegate onClose) {
    closeDelegate = std::move(onClose);
    if (!kitty) return;
    catImage->SetSprite(GetParameterWrapper(kitty, inFull));
    catName->SetText(kitty->Attributes()->Name() + "!");
    Show();
}

void AdoptedRuredPanel::OnClose() {
    PlayerKitties& cats = *PlayerKitties::Instance();
    // The cat that joins is SelectedRured, not the one that was shown, so it must be set before
    // closing. It joins before the action runs, which can therefore count on it.
    cats.AddToCatCollection(cats.SelectedRured);
    closeDelegate.RunOnce();
    Hide();
}

void AdoptedRuredPanel::OnFrame() {
    if (!lightRays) return;
    SceneObject& rays = lightRays->Object();
    // A frame of 0.02 seconds turns the rays by one degree.
    rays.SetLocalRotation(rays.LocalRotation() * FromEuler({0, 0, raysTurn * Time::RealDelta()}));
}

void AdoptedRuredPanel::OnHide() {
    catImage->SetSpriteAsTransparent();
}

}  // namespace game

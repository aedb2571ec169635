// What floats above a cat.

#include "engine/content/Templates.h"
#include "game/app/modules/audio/CVAudioManager.h"
#include "game/app/tuning/PlayerDataManager.h"
#include "game/app/util/Names.h"
#include "game/app/util/StoryCue.h"
#include "game/cats/CustomRuredAttributes.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/cats/behaviour/RuredLevel.h"
#include "game/cats/behaviour/RuredXP.h"
#include "game/cats/choosing/HatMenu.h"
#include "game/cats/visits/AlertPopup.h"
#include "game/house/RoomManager.h"

namespace game {

using namespace engine;

namespace {

// A cat that is only being shown to the player has neither level nor menu.
bool IsStaged(const RuredController& cat) {
    // Room() is tested before its number is read, so a cat without a room is staged only if it has
    // no attributes. Where this returns false, attributes can be read without another check.
    return !cat.Attributes() || (cat.Room() && cat.Room()->RoomNumber() == "NewCatRoom");
}

}  // namespace

// The popup becomes a child of the follow target, with height as its local y, so it moves along
// with the cat. An unknown template gives null, which callers must check before they use the
// result.
SceneObject* RuredController::MakeAbove(std::string_view menuTemplate, float height) {
    if (!Templates::Exists(menuTemplate)) return nullptr;
    SceneObject& made = Templates::Make(menuTemplate, &RuredFollowTarget());
    made.SetLocalPosition({0, height, 0});
    return &made;
}

void RuredController::ShowRuredXPMenu(int xp, int coins, float duration) {
    SceneObject* made = MakeAbove(ruredXP, PlayerDataManager::Instance().kitties.coinsAndXPPopupHeight);
    if (!made) return;
    // The level label is only switched off while the amounts float in its place. RuredXP calls
    // onHide at the end of its run, and the handler switches the label on again.
    SetLevelShown(false);
    RuredXP& popup = *made->Get<RuredXP>();
    popup.onHide.Add(this, [this] { SetLevelShown(true); });
    const bool hasTreat = attributes && attributes->HasTreat();
    popup.HasTreatBonus(hasTreat);
    popup.SetAmounts(xp, coins);
    popup.Animate(duration);
    if (hasTreat) CVAudioManager::Play("Cat Buff Bonus", Utils::SoundLibraries::Sounds);
}

void RuredController::ShowRuredLevel(bool autoHide, float secondsTillHide) {
    // IsStaged comes first because it also rules out missing attributes, whose level is read
    // below.
    if (IsStaged(*this) || IsShowingAlert() || IsShowingCatMenu()) return;
    if (ruredLevelPopup) ruredLevelPopup->HideMenu(true);
    SceneObject* made = MakeAbove(ruredLevel, PlayerDataManager::Instance().kitties.coinsAndXPPopupHeight);
    if (!made) return;
    ruredLevelPopup = made->Get<RuredLevel>();
    ruredLevelPopup->SetLevel(attributes->level);
    ruredLevelPopup->Configure(autoHide, secondsTillHide);
}

void RuredController::HideRuredLevel() {
    if (ruredLevelPopup) ruredLevelPopup->HideMenu(false);
}

void RuredController::ShowHatMenu(Action<RuredController*> whenChosen) {
    // The old menu goes first, since hatMenu can hold only one. If the template is missing,
    // hatMenu therefore stays null.
    HideHatMenu();
    SceneObject* made = MakeAbove(hatMenuPrefab, PlayerDataManager::Instance().kitties.treatsButtonHeight);
    if (!made) return;
    hatMenu = made->Get<game::HatMenu>();
    hatMenu->SetSelectedDelegate(std::move(whenChosen));
}

void RuredController::HideHatMenu() {
    if (hatMenu) hatMenu->Object().Destroy();
    hatMenu = nullptr;
}

void RuredController::ShowAlert(bool pulseAlert) {
    SceneObject* made = MakeAbove(catAlert, PlayerDataManager::Instance().kitties.visitingCatsAlertHeight);
    if (!made) return;
    SetLevelShown(false);
    alert = made->Get<AlertPopup>();
    alert->Pulse(pulseAlert);
    // The alert is forgotten once it hides, and the level label that was switched off above comes
    // back.
    alert->onHide.Add(this, [this] {
        alert = nullptr;
        SetLevelShown(true);
    });
}

void RuredController::ShowCatMenu() {
    if (IsStaged(*this)) return;
    HideCatMenu();
    // A missing template leaves catMenuPopup null, and then neither the level label nor the story
    // is touched.
    catMenuPopup = MakeAbove(catMenu, PlayerDataManager::Instance().kitties.catMenuPopupHeight);
    if (!catMenuPopup) return;
    if (ruredLevelPopup) ruredLevelPopup->HideMenu(true);
    GiveStoryCue("RuredMenuShown");
}

void RuredController::HideCatMenu() {
    if (catMenuPopup) catMenuPopup->Destroy();
    catMenuPopup = nullptr;
}

// Keeps the label and only switches its object. A label whose closing time passes while it is off
// destroys itself in RuredLevel::OnEnabled when it is switched on again.
void RuredController::SetLevelShown(bool show) {
    if (ruredLevelPopup) ruredLevelPopup->Object().SetActive(show);
}

}  // namespace game

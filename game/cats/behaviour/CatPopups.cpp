/*
 * Makes what floats above a cat from templates, at heights taken from PlayerDataManager, and
 * settles what may be there together. Make hangs each object below the cat's follow target. The
 * level badge is the one that gives way: it isn't made during an alert or the cat menu, and is
 * inactive while earned amounts float. The onHide callbacks of those popups bring it back through
 * SetLevelShown.
 */
#include "game/cats/behaviour/CatPopups.h"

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

const PlayerDataKitties& Heights() {
    return PlayerDataManager::Instance().kitties;
}

constexpr float higher = 0.6f;  // over a hat, and over a head that leans towards the player

// A cat that is only being shown to the player has neither level nor menu.
bool IsStaged(const RuredController& cat) {
    return !cat.Attributes() || (cat.Room() && cat.Room()->RoomNumber() == "NewCatRoom");
}

}  // namespace

SceneObject* CatPopups::Make(std::string_view popupTemplate, float height) {
    // Null is an ordinary result here, and callers have to test for it before they touch the
    // popup.
    if (!Templates::Exists(popupTemplate)) return nullptr;
    SceneObject& made = Templates::Make(popupTemplate, &cat.RuredFollowTarget());
    made.SetLocalPosition({0, height, 0});
    return &made;
}

void CatPopups::ShowEarned(int xp, int coins) {
    SceneObject* made = Make("cat/AmountsPopup", Heights().coinsAndXPPopupHeight);
    if (!made) return;
    SetLevelShown(false);
    RuredXP& popup = *made->Get<RuredXP>();
    popup.onHide.Add(&cat, [this] { SetLevelShown(true); });
    const bool hasTreat = cat.Attributes() && cat.Attributes()->HasTreat();
    popup.HasTreatBonus(hasTreat);
    popup.SetAmounts(xp, coins);
    popup.Animate(1);
    if (hasTreat) CVAudioManager::Play("Cat Buff Bonus", Utils::SoundLibraries::Sounds);
}

// --- Its level

RuredLevel* CatPopups::MakeLevel(bool isCarried) {
    // IsStaged is also true for a cat without attributes, so Attributes() can be dereferenced from
    // here on.
    if (IsStaged(cat) || alert || catMenu) return nullptr;
    if (level) level->Object().Destroy();
    // Hand and hat don't add up: a carried cat with a hat gets its badge 0.6 above the usual
    // height, not 1.2.
    const bool isHigher = isCarried || cat.Attributes()->HasHat();
    SceneObject* made = Make("cat/LevelBadge", Heights().coinsAndXPPopupHeight + (isHigher ? higher : 0));
    if (!made) return nullptr;
    level = made->Get<RuredLevel>();
    level->SetLevel(cat.Attributes()->level);
    // Passes through ShowsWords, so a badge made while amounts float starts inactive.
    SetLevelShown(true);
    return level.Get();
}

bool CatPopups::ShowsWords() const {
    return std::ranges::any_of(cat.RuredFollowTarget().Children(), [](const SceneObject* made) {
        // One that is Going() may still be among the children, but no longer holds the level back.
        return !made->Going() && (made->name == "AmountsPopup" || made->name == "TreatBadge");
    });
}

void CatPopups::ShowLevel() {
    MakeLevel(true);
    const Vector3 place(0, Heights().coinsAndXPPopupHeight + higher, 0);
    // Amounts that float already move up to the raised height too, even when MakeLevel made no
    // badge.
    for (RuredXP* earned : cat.RuredFollowTarget().GetAllInChildren<RuredXP>()) earned->FloatAt(place);
}

void CatPopups::ShowLevelFor(float seconds) {
    if (RuredLevel* made = MakeLevel(false)) made->CloseAfter(seconds);
}

void CatPopups::HideLevel() {
    if (level) level->CloseAfter(0);
}

void CatPopups::SetLevelShown(bool shown) {
    // True is a wish, not an order: with words still floating, the badge stays inactive until a
    // later call.
    if (level) level->Object().SetActive(shown && !ShowsWords());
}

// --- What can be touched

void CatPopups::ShowHatMenu(Action<RuredController*> whenChosen) {
    HideHatMenu();
    SceneObject* made = Make("cat/HatMenu", Heights().treatsButtonHeight);
    if (!made) return;
    hatMenu = made->Get<game::HatMenu>();
    hatMenu->SetSelectedDelegate(std::move(whenChosen));
}

void CatPopups::HideHatMenu() {
    if (hatMenu) hatMenu->Object().Destroy();
    hatMenu = nullptr;
}

void CatPopups::ShowAlert(bool pulses) {
    SceneObject* made = Make("cat/AlertPopup", Heights().visitingCatsAlertHeight);
    if (!made) return;
    SetLevelShown(false);
    alert = made->Get<AlertPopup>();
    alert->Pulse(pulses);
    alert->onHide.Add(&cat, [this] {
        // MakeLevel makes no badge as long as alert is set, so it is cleared once the bubble
        // hides.
        alert = nullptr;
        SetLevelShown(true);
    });
}

void CatPopups::ShowCatMenu() {
    if (IsStaged(cat) || !cat.HasMenu()) return;
    HideCatMenu();
    catMenu = Make("cat/CatMenu", Heights().catMenuPopupHeight);
    if (!catMenu) return;
    // The badge is destroyed, not hidden, and HideCatMenu doesn't bring it back: somebody has to
    // ask for the level again. Without a template for the menu, the return above leaves the badge
    // alone.
    if (level) level->Object().Destroy();
    GiveStoryCue("RuredMenuShown");
}

void CatPopups::HideCatMenu() {
    if (catMenu) catMenu->Destroy();
    catMenu = nullptr;
}

}  // namespace game

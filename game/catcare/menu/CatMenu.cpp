/*
 * Runs the small menu that hangs on a cat in the house: it shows name, face and hat, keeps itself
 * turned to the camera, and destroys itself after a while. The cat comes from the controller above
 * it in the scene, and its record is looked up once and then kept. After each frame, size and
 * button places are worked out anew, so camera moves and hidden buttons need no extra call. The
 * introduction can narrow the menu to its map button and later undo that.
 */
#include "game/catcare/menu/CatMenu.h"

#include <numbers>

#include "engine/core/Time.h"
#include "engine/interface/Label.h"
#include "engine/paint/RichText.h"
#include "engine/staging/ScreenPoints.h"
#include "game/app/util/StepList.h"
#include "game/app/util/StoryQuestions.h"
#include "game/catcare/profile/NamePanel.h"
#include "game/catcare/toys/ToyInteractionLauncher.h"
#include "game/cats/CatPictures.h"
#include "game/cats/HatManager.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/behaviour/HouseCats.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/economy/ItemPictures.h"
#include "game/economy/catalogue/ShopHatItem.h"
#include "game/economy/rewards/RewardFeatures.h"
#include "game/house/hud/HudFeatures.h"
#include "game/house/states/State.h"
#include "game/ui/panels/CharacterMessagePanel.h"
#include "game/ui/panels/Translation.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(CatMenu)

namespace {

constexpr float unitsOnScreen = 720;  // from its lower to its upper edge
// Of the camera that follows a cat. Closer up, the menu grows with the cat, and leaves its face free.
constexpr float usualFieldOfView = 7.5f;

// The variable is there for its initialiser, which joins the step at start-up. The flag is touched
// only when the step runs.
const bool catMenuJoined = StepList<HudLock>::Join(HudLock::Exploring, [] { CatMenu::allowed->exploreEnabled = true; });

}  // namespace

RuredController* CatMenu::RuredControllerRef() const {
    return Object().GetInParents<RuredController>(true);
}

// Looks up the player's own record by id on first use and keeps it. Until a controller with
// attributes is found, the result is empty, so callers test it.
const CatRecord& CatMenu::Rured() {
    const RuredController* cat = RuredControllerRef();
    if (!rured && cat && cat->Attributes()) rured = PlayerKitties::Instance()->GetRured(cat->Attributes()->catId);
    return rured;
}

void CatMenu::UpdateCatMenuName(const CustomRuredAttributes& kitty) {
    catName->SetText(kitty.Name());
}

// Reads the kept record directly, so Rured() must have filled it before.
void CatMenu::ShowFace() {
    catImage->SetSprite(GetParameterWrapper(rured, asThumbnail));
}

// --- It opens, and goes

void CatMenu::OnFirstFrame() {
    if (Rured()) {
        UpdateCatMenuName(*rured);
        ShowFace();
        const HatManager* hats = HatManager::Instance();
        hatImage->SetSprite(GetParameterWrapper(hats ? hats->GetHatWithId(rured->hatId) : nullptr, asThumbnail));
    }
    // Renaming is announced for any cat, so the menu takes only news about its own record.
    NamePanel::onRenamed->Add(this, [this](const CatRecord& cat, const std::string&) {
        if (cat && cat == rured) UpdateCatMenuName(*cat);
    });
    ConfigureButtons();
    StartTask(HideLater(0.25f));
}

// Gives back the badge that OnAfterFrame hides again and again while the menu is there.
void CatMenu::OnDisabled() {
    tutorialHand.Remove();
    SetTreatBadgeShown(true);
}

// The badge is a neighbour under the same parent, found by its name; without a parent or a badge
// nothing happens.
void CatMenu::SetTreatBadgeShown(bool shown) const {
    const SceneObject* above = Object().Parent();
    if (SceneObject* badge = above ? above->Find("TreatBadge") : nullptr) badge->SetActive(shown);
}

void CatMenu::ConfigureButtons() {
    mapButton->SetInteractable(allowed->exploreEnabled);
    swapButton->SetInteractable(storyQuestions->allTutorialGroupsCompleted());
    removeHatButton->Object().SetActive(Rured() && rured->HasHat());
}

// The time counts from the first frame. After the trigger, the closing animation gets closingDelay
// seconds before the object goes.
Task CatMenu::HideLater(float closingDelay) {
    co_await RealSeconds(secondsTillHide);
    if (animator) animator->SetTrigger("Close");
    co_await RealSeconds(closingDelay);
    Object().Destroy();
}

// --- Where it stands

void CatMenu::OnAfterFrame() {
    FacePlayer();
    SpreadButtons();
    // It may have come just now, or the menu before this one has brought it back.
    SetTreatBadgeShown(false);
}

void CatMenu::FacePlayer() {
    const Camera* camera = Camera::Main();
    if (!camera) return;
    // Visible height at distance 1. At 7.5 degrees it is about 0.131, so at a depth of 10 one of
    // the 720 units measures about 0.0018, and the menu keeps its size on screen at any distance.
    // A narrower view still counts as 7.5, so at 3.75 degrees the menu looks about twice as large.
    const float height = std::tan(glm::radians(std::max(camera->fieldOfView, usualFieldOfView)) / 2) * 2;
    const float unit = height * PointOnScreen(*camera, Object().Position()).z / unitsOnScreen;
    const SceneObject* above = Object().Parent();
    Object().SetRotation(camera->Object().Rotation());
    // The parent's scale is divided out, or a cat scaled to 2 would double the menu.
    Object().SetLocalScale(Vector3(unit / (above ? glm::length(Vector3(above->ToWorld()[0])) : 1)));
}

void CatMenu::SpreadButtons() {
    std::vector<Box*> places;
    // Each place holds its button as first child, and only places whose button is switched on get
    // a share of the arc.
    for (const SceneObject* place : circle->Children())
        if (place->Children().front()->ActiveSelf()) places.push_back(place->Get<Box>());
    // Half a circle is shared evenly, with half a step free at both ends. Four buttons stand at
    // 157.5, 112.5, 67.5 and 22.5 degrees.
    const float step = std::numbers::pi_v<float> / static_cast<float>(places.size());
    float angle = std::numbers::pi_v<float> - step / 2;
    for (Box* place : places) {
        // Where one goes, the others close up.
        const Vector2 wanted = radius * Vector2(std::cos(angle), std::sin(angle));
        // The first time they jump into place. Later they cover a part of the remaining way each
        // frame, a fifth at 60 frames a second, and the cap at 1 keeps a long frame from
        // overshooting.
        const float part = spread ? std::min(1.f, Time::RealDelta() * 12) : 1;
        if (glm::distance(place->Position(), wanted) > 0.1f)
            place->SetPosition(glm::mix(place->Position(), wanted, part));
        angle -= step;
    }
    spread = true;
}

// --- What its buttons do

void CatMenu::OnInfoSelected() {
    if (!Rured()) return;
    Do(hudFeatures->showProfile, rured);
    Object().Destroy();
}

void CatMenu::OnMapSelected() {
    // Without a cat, or without anyone to show the map for it, the general map opens instead.
    if (Rured() && hudFeatures->showMapFor)
        hudFeatures->showMapFor(rured);
    else
        Do(rewardFeatures->showMapAt, "");
    Object().Destroy();
}

void CatMenu::OnSwapSelected() {
    if (!Rured()) return;
    const std::string question = Translation::Get("Panels/CatMenu/MovePrompt");
    CharacterMessagePanel* panel =
        CharacterMessagePanel::ShowMoveMessage(GetParameterWrapper(rured, inFull), Format(question, {rured->Name()}));
    if (!panel) return;
    panel->ShowButtonIcons(true);
    // The record is copied into the callback, because the menu may have destroyed itself before
    // the player answers.
    panel->SetMessageDelegate([cat = rured] { HouseCats::RoomSelection(cat); });
}

void CatMenu::OnRemoveHatSelected() {
    if (!Rured() || !rured->HasHat()) return;
    // The hat goes back before the record is cleared, since its id is read from there. The face
    // and the button follow last, when the record no longer has a hat.
    if (HatManager* hats = HatManager::Instance()) hats->ReturnHatToInventory(rured->hatId);
    rured->SetHat("");
    if (RuredController* cat = RuredControllerRef()) cat->RemoveHatFromRured(true);
    ShowFace();
    removeHatButton->Object().SetActive(rured->HasHat());
}

void CatMenu::OnToySelected() {
    ToyInteractionLauncher* toys = ToyInteractionLauncher::Instance();
    if (toys && Rured()) toys->PrepareToyInteraction(ToyInteractionTypes::LaserPointer, rured->roomNumber, rured);
}

// --- For the introduction

void CatMenu::ForceExploration(bool showFTUHand) {
    // Leaves the map as the only button that can work, and that only if exploring is allowed by
    // now.
    for (const auto& button : {infoButton, swapButton, removeHatButton, toyButton}) button->SetInteractable(false);
    mapButton->SetInteractable(allowed->exploreEnabled);
    mapButton->SetPulsing(true);
    if (showFTUHand) StartTask(PointAtMap());
}

Task CatMenu::PointAtMap() {
    // Waiting until the frame ends lets OnAfterFrame put the button in its place before the hand
    // points at it.
    co_await EndOfFrame();
    tutorialHand.TapOn(*mapButton->Object().Get<Box>());
}

void CatMenu::ReturnToNormal() {
    for (const auto& button : {infoButton, swapButton, removeHatButton, toyButton}) button->SetInteractable(true);
    // The map still depends on whether exploring is allowed, unlike the other buttons here.
    mapButton->SetInteractable(allowed->exploreEnabled);
    mapButton->SetPulsing(false);
    tutorialHand.Remove();
}

}  // namespace game

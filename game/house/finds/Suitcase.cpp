/*
 * Shows a suitcase that shakes, fades when it is in the way, and gives up its keepsake when
 * tapped. Configure has to supply the room and the keepsake, or a tap does nothing. The wish to
 * shake, the watching and the story's lock are kept apart and meet in UpdateAnimator. A tap starts
 * a task on the house, which swaps in an open suitcase, unlocks the keepsake and shows its panel.
 */
#include "game/house/finds/Suitcase.h"

#include "engine/animation/Animator.h"
#include "engine/animation/ObjectTweens.h"
#include "engine/animation/Tweens.h"
#include "engine/physics/BoxCollider.h"
#include "engine/staging/ModelView.h"
#include "game/app/analytics/CVAnalytics.h"
#include "game/app/modules/audio/CVAudioManager.h"
#include "game/app/util/TooEarly.h"
#include "game/house/HouseController.h"
#include "game/house/RoomManager.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/finds/CollectableInfoPanel.h"
#include "game/house/finds/CollectableItem.h"
#include "game/house/furniture/FurnitureItem.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/pictures/ManagedImage.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(Suitcase)

namespace {
constexpr float secondsToOpen = 0.2f;
}

// The speed comes from the last character of the room number, which must not be empty: a final 3
// gives 0.8 + 0.15 = 0.95, and the digits 0 to 9 span 0.8 to 1.25.
void Suitcase::Configure(RoomManager& standsIn, const CollectableItem* inside) {
    room = &standsIn;
    keepsake = inside;
    // Each has a pace of its own: those of a whole house take turns.
    if (animator) animator->SetSpeed(0.8f + 0.05f * static_cast<float>(standsIn.RoomNumber().back() - '0'));
    if (keepsake && keepsakeImage) keepsakeImage->SetSprite(keepsake->GetSpriteResourcePath(asThumbnail));
}

void Suitcase::SetShake(bool to) {
    shake = to;
    UpdateAnimator();
}

void Suitcase::SetWatched(bool to) {
    if (std::exchange(isWatched, to) != to) UpdateAnimator();
}

void Suitcase::UpdateAnimator() {
    // The wish to shake outlives a lock or an unwatched spell, so the shaking resumes by itself
    // when these end.
    if (animator) animator->SetBool("Shake", shake && isWatched && !isLocked);
}

// Nobody is called to what the story keeps shut.
void Suitcase::OnFrame() {
    const MasterCamera* camera = MasterCamera::Instance();
    const bool locked = camera && camera->lockSuitcaseTouch;
    if (std::exchange(isLocked, locked) != locked) UpdateAnimator();
}

void Suitcase::SetTransparent(bool to) {
    if (std::exchange(isTransparent, to) == to) return;
    // The new fade starts from the opacity reached so far, so turning back halfway makes no jump.
    fade.Stop();
    fade = TweenTo(
        *this, [](const Suitcase& suitcase) { return suitcase.opacity; }, &Suitcase::SetOpacity,
        to ? FurnitureItem::opacityWhenInTheWay : 1,
        to ? FurnitureItem::secondsToFade : FurnitureItem::secondsToComeBack);
}

void Suitcase::SetOpacity(float to) {
    opacity = to;
    ModelView::SetOpacity(Object(), to);
}

void Suitcase::SuitcaseTapped() {
    HouseController* house = HouseController::Instance();
    // An open one is on its way out: a second tap must not find the keepsake again.
    if (isOpen || !keepsake || !house || !room || room != house->CurrentRoom()) return;
    house->StartTask(Open(room, keepsake));
}

void Suitcase::StayShut() {
    if (!Tweens::Running(Object())) PunchRotation(Object(), {0, 0, 9}, 0.5f);
    (*onTouchedTooEarly)();
}

// Static, with its own copies of the room and the keepsake, so it needs nothing from the tapped
// suitcase, which may be gone once the open one stands there.
Task Suitcase::Open(Ref<RoomManager> room, const CollectableItem* keepsake) {
    const Ref<Suitcase> opened = &room->AddKeepsakeSuitcase(true, keepsake);
    co_await GameSeconds(secondsToOpen);
    keepsake->SetUnlocked(true);
    CVAnalytics::ReportRuredEvent("keepsake_open", {{"keepsake_name", keepsake->DisplayName()}});
    CVAudioManager::Play("open keepsake", "Sounds");
    if (auto* reader = PanelManager::Instance()->GetPanel<CollectableInfoPanel>()) reader->Configure(keepsake);
    // The Ref is tested because the open suitcase may have been destroyed during the wait.
    if (opened) opened->Object().Destroy();
}

}  // namespace game

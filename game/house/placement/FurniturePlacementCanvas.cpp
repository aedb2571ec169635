/*
 * Keeps one set of buttons and one sign at whichever piece ItemPlacement has selected. OnFrame
 * notices a change of selection, switches the buttons over and refreshes the sign; OnAfterFrame
 * then works out where both stand on the screen. Presses go on to ItemPlacement, which does the
 * work. The HUD, its popup and its confirm button may be missing, so they are looked up and tested
 * anew each time.
 */
#include "game/house/placement/FurniturePlacementCanvas.h"

#include "engine/animation/ObjectTweens.h"
#include "game/app/tuning/PlayerDataManager.h"
#include "game/economy/catalogue/ShopFurnitureItem.h"
#include "game/house/dialogue/StoryMomentReminder.h"
#include "game/house/furniture/FurnitureItem.h"
#include "game/house/hud/HUDPanel.h"
#include "game/house/placement/FurniturePurchasePopup.h"
#include "game/house/placement/ItemPlacement.h"
#include "game/house/placement/OnScreen.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/panels/Translation.h"

namespace game {

using namespace engine;

namespace {

constexpr float belowPiece = 38;  // from its lowest corner to the buttons

bool IsOffer(const ItemPlacementGuide& guide) {
    return guide.ItemPlacementMode() == ItemPlacementGuide::PlacementMode::Purchase;
}

void Allow(RuredButton& button, bool to) {
    // Asked in each frame, so the button is touched only when its state really changes.
    if (button.Interactable() != to) button.SetInteractable(to);
}

}  // namespace

// --- What they do

void FurniturePlacementCanvas::RotatePressed() {
    ItemPlacement::Instance()->RotateSelected();
}
void FurniturePlacementCanvas::SwapRoomPressed() {
    ItemPlacement::Instance()->SwapFurnituresRoom(itemPlacementGuide.Get());
}
void FurniturePlacementCanvas::ReturnToInventoryPressed() {
    ItemPlacement::Instance()->PutSelectedAway();
}

// --- How they look

void FurniturePlacementCanvas::OnFrame() {
    const ItemPlacement* placement = ItemPlacement::Instance();
    ItemPlacementGuide* guide = placement ? placement->CurrentlySelectedFurniture() : nullptr;
    // No guide counts as another one in each frame, which also keeps the next condition from
    // reading a guide that isn't there.
    const bool isAnother = !(itemPlacementGuide == guide) || !guide;
    // What was on offer may belong to the room by now.
    if (isAnother || returnButton->Object().ActiveSelf() == IsOffer(*guide)) ShowFor(guide);
    if (!guide) return;
    Allow(*swapRoomButton, placement->CanSwapRoom());
    Allow(*returnButton, placement->CanPutAway());
    UpdateSign();
}

// A tick on what has to be paid yet would say that all is done.
void FurniturePlacementCanvas::UpdateSign() {
    const FurnitureItem* other = itemPlacementGuide->InTheWay();
    const std::string inTheWayNow = other && other->Data() ? other->Data()->ItemName() : "";
    const bool fits = itemPlacementGuide->IsValid();
    const HUDPanel* hud = PanelManager::Find<HUDPanel>();
    const FurniturePurchasePopup* popup = hud ? hud->FurniturePurchasePopup() : nullptr;
    // Not 0 only for an offer that fits and still costs coins. One that doesn't fit shows what is
    // in its way first, and a copy from storage gets the tick.
    const int priceNow = fits && IsOffer(*itemPlacementGuide) && popup && popup->ShopItem() ? popup->Price() : 0;
    // Without this the sign would start its little opening again in each frame and never be seen
    // at full width.
    if (std::tie(inTheWay, price) == std::tie(inTheWayNow, priceNow)) return;
    inTheWay = inTheWayNow;
    price = priceNow;
    sign->SetColors(!fits ? "remove" : price > 0 ? "coins" : "go");
    signPicture->Object().SetActive(price == 0);
    signPicture->Show(Sprite::Find(fits ? "Tick" : "Close"));
    signWords->Object().SetActive(!fits || price > 0);
    signWords->SetText(fits ? Format("<sprite name=\"Coin\"> {0:n0}", price)
                            : Format(Translation::Get("Panels/FurniturePlacement/InTheWay"), {inTheWay}));
    // Opens from no width to its full width, in real time, so that a change of the sign is
    // noticed.
    sign->Object().SetLocalScale({0, 1, 1});
    ScaleTo(sign->Object(), 1, 0.12f).InRealTime();
}

void FurniturePlacementCanvas::ShowFor(ItemPlacementGuide* guide) {
    itemPlacementGuide = guide;
    buttons->Object().SetActive(guide);
    sign->Object().SetActive(guide);
    if (!guide) return;
    returnButton->Object().SetActive(!IsOffer(*guide));
    ShowCaptions(true);
    // A timer still running for the piece before would take away the new captions too early.
    hidingCaptions.Stop();
    hidingCaptions = StartTask(HideCaptionsLater());
}

void FurniturePlacementCanvas::ShowCaptions(bool show) {
    for (const Ref<SceneObject>& caption : captions)
        if (caption) caption->SetActive(show);
}

Task FurniturePlacementCanvas::HideCaptionsLater() {
    co_await RealSeconds(PlayerDataManager::Instance().furniture.descriptionDuration);
    ShowCaptions(false);
}

void FurniturePlacementCanvas::OnAfterFrame() {
    if (!itemPlacementGuide || !itemPlacementGuide->Item()) return;
    ScreenRoom room(*buttons);
    if (const HUDPanel* hud = PanelManager::Find<HUDPanel>()) {
        const FurniturePurchasePopup* popup = hud->FurniturePurchasePopup();
        // The popup takes its part of the screen only while it is really shown.
        if (popup && popup->Object().ActiveInHierarchy()) room.EndAt(*popup->Object().Get<Box>());
        if (const RuredButton* done = hud->FurnitureConfirmButton()) room.Avoid(*done->Object().Get<Box>());
    }
    if (const StoryMomentReminder* hint = StoryMomentReminder::Seen()) room.Avoid(*hint->Object().Get<Box>());

    // Starts above whatever a corner can reach, so that the first corner replaces it.
    Vector2 lowest(0, 1e9f);
    const Vector3 piece = itemPlacementGuide->Item()->Object().Position();
    for (const Vector3& corner : itemPlacementGuide->Floor().Corners(piece.y))
        if (const Vector2 seen = room.Of(corner); seen.y < lowest.y) lowest = seen;
    // The words below the buttons are wider than these.
    const float wider = captions.front()->Get<Box>()->Size().x - rotateButton->Object().Get<Box>()->Size().x;
    const Vector2 size = buttons->Size() + Vector2(wider, 0);
    const float middle = room.Of(piece).x;
    // The place is the middle of the box, so half its height comes off as well. With the lowest
    // corner at y -100 and a height of 80, the middle lies at -178 and the top at -138, which is
    // 38 below the corner. Keep may then move it.
    const Vector2 place = room.Keep({middle, lowest.y - belowPiece - size.y / 2}, size);
    buttons->SetPosition(place);
    // Near the edge of the screen, the buttons come up to the sign, which gives way.
    Box& tag = sign->OwnBox();
    // Two boxes touch when their middles are half the sum of their sizes apart. Buttons of 300 by
    // 80 and a sign of 100 by 40 give a reach of 200 and 60.
    const Vector2 reach = (buttons->Size() + tag.Size()) / 2.f;
    lowest = room.Keep(lowest, tag.Size());
    // Only where the two meet sideways is the sign lifted: with the buttons at y -178 and a reach
    // of 60, it goes no lower than -118.
    if (std::abs(lowest.x - place.x) < reach.x) lowest.y = std::max(lowest.y, place.y + reach.y);
    tag.SetPosition(lowest);
}

REGISTER_COMPONENT(FurniturePlacementCanvas)

}  // namespace game

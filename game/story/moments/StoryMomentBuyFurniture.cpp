/*
 * Leads the player from the shop button to a bought piece of furniture. PrepareMoment locks the
 * HUD but for the shop, and OnPanelShown takes over each time the store opens. The current hint
 * moves from Tab to Item to Buy as he selects things, or starts at Buy when the store opens at the
 * piece. CheckHands looks every frame at whether a paw is due for it. TriggerComplete takes back
 * the locks, delegates and paws.
 */
#include "game/story/moments/StoryMomentBuyFurniture.h"

#include <limits>

#include "engine/core/Time.h"
#include "game/app/persist/CVPlayerPrefs.h"
#include "game/economy/PlayerCurrency.h"
#include "game/economy/catalogue/ShopFurnitureItem.h"
#include "game/house/HouseController.h"
#include "game/house/camera/MasterCamera.h"
#include "game/shop/store/StoreFurnitureCell.h"
#include "game/shop/store/StorePanel.h"

namespace game {

using namespace engine;

static const bool buyFurnitureKnown = StoryMoment::Join<StoryMomentBuyFurniture>();

namespace {
// SetHint subtracts these from the clock. With "soon", 1.5 of the 2 seconds have already passed,
// so the paw is due about half a second later; with "atOnce" it is due at the next check.
constexpr double secondsBetweenHints = 2, soon = 1.5, atOnce = std::numeric_limits<double>::infinity();
const std::string giftKey = "FTU_GiftCoinsForFY02";
}  // namespace

void StoryMomentBuyFurniture::PrepareMoment(bool firstMomentAfterRestart) {
    FurnitureLesson::PrepareMoment(firstMomentAfterRestart);
    // Asked before anything is locked or forced, as there is nothing left to buy.
    if (IsSoldOut()) return Complete();
    SetReminderTick(false);
    ForcePlacement(FurnishingButton::Buy);
    const HouseController* house = HouseController::Instance();
    RoomManager* room = HouseController::FindRoom(roomId);
    // Whoever is there already, or on his way, keeps the view that he has chosen.
    MasterCamera* camera = Camera();
    const bool isThere = camera && house && house->CurrentRoom() == room && camera->ShowsRoom();
    if (camera && !isThere) camera->EnterRoomCam(room, firstMomentAfterRestart);
    if (HUDPanel* hud = HUDPanelRef()) {
        hud->LockButtons(HUDPanel::AllButtons());
        hud->UnlockButtons({HUDPanel::Buttons::Shop});
        LockInventoryButton();
        // A stray that is called now would wait in the dark.
        LockSlidingDrawer();
        hud->HighLightShop(true);
        hud->ShowOverlay(true);
        buttonHand = PointAt(HUDPanel::Buttons::Shop);
    }
    if (!roomId.empty()) ForceRoom(roomId);

    StorePanel* store = Store();
    if (!store) return;
    store->LockClose();
    const bool isSet = Item();
    if (isSet && !tutorialTabSelectAndFindManually) store->PulseMainButton();
    // There are three cases. Without a set item the player chooses freely and gets no hint until
    // he selects something. With one, he either looks for it himself, beginning at the tab, or the
    // store opens at it and only the button is left.
    SetHint(!isSet ? Hint::None : tutorialTabSelectAndFindManually ? Hint::Tab : Hint::Buy, atOnce);
    WhenStoreShown({this, &StoryMomentBuyFurniture::OnPanelShown});
}

// --- In the store

void StoryMomentBuyFurniture::OnPanelShown() {
    StorePanel& store = *Store();
    store.onShowDelegate = {this, &StoryMomentBuyFurniture::OnPanelShown};  // should he come back without it
    if (HUDPanel* hud = HUDPanelRef()) hud->ShowOverlay(false);
    // Minus infinity makes any time since then longer than two seconds, so the first check is due.
    lastHandShownTime = -atOnce;
    const bool isSet = Item();
    if (isSet && !tutorialTabSelectAndFindManually) {
        const bool isGarden = roomId == HouseController::TerracedGardenFY02Identifier;
        // OfferOnlyItem stands first because it must run in any case: it opens the store at the
        // piece. The gift follows only in the garden, and only until its key is set. Otherwise,
        // also when the piece isn't on offer, LetAfford fills up the missing coins.
        if (OfferOnlyItem() && isGarden && !CVPlayerPrefs::HasKey(giftKey))
            OfferGift();
        else
            LetAfford();
    } else {
        constexpr int none = StorePanel::unchanged;
        // Whoever may choose doesn't get lost among hats and treats: there is no way out but furniture.
        if (isSet)
            store.LockDown(StoreShelf::Furniture, true, none, subCategoryToTutorial, true, true, true);
        else
            store.LockDown(StoreShelf::Furniture, false, none, none, true, false, false);
        // Only now: the store has chosen its first tab by itself.
        if (isSet) store.SubCategorySelectedDelegate = {this, &StoryMomentBuyFurniture::OnTabSelected};
        store.ItemSelectedDelegate = {this, &StoryMomentBuyFurniture::OnItemSelected};
    }
    // Forgets where the paw was, or ShowHint would take the same hint for one already shown when
    // the store opens again.
    pointedAt = Hint::None;
    handCheck.Stop();
    handCheck = StartTask(CheckHands());
    TakeAway(buttonHand);
}

void StoryMomentBuyFurniture::OnTabSelected(int index) {
    // Only the step from Tab to Item is made here. Whoever selects the tab again later isn't
    // thrown back from Buy to Item.
    if (index != subCategoryToTutorial || hint != Hint::Tab) return;
    StorePanel& store = *Store();
    store.LockAllSubCategories();
    store.LockDown(StorePanel::unchanged, true, StorePanel::unchanged, StorePanel::unchanged, true, true, true);
    SetHint(Hint::Item, soon);
}

void StoryMomentBuyFurniture::OnItemSelected(InventoryShopPanelCell* selected) {
    const auto* cell = dynamic_cast<StoreFurnitureCell*>(selected);
    if (!cell) return;
    const ShopFurnitureItem* item = Item();
    if (!item) {
        // Set without SetHint, so that a paw already at the button stays and the clock runs on
        // while he tries one piece after another.
        hint = Hint::Buy;
    } else if (cell->Item() == item) {
        // Only the set piece leads on to the button; selecting another one changes neither the
        // hint nor the lock.
        SetHint(Hint::Buy, soon);
        Store()->UnlockMainButton();
    }
}

// --- The paw

void StoryMomentBuyFurniture::SetHint(Hint to, double secondsAgo) {
    Store()->KillHand();
    hint = to;
    lastHandShownTime = Time::Real() - secondsAgo;
}

Task StoryMomentBuyFurniture::CheckHands() {
    for (;;) {
        co_await EndOfFrame();
        const bool isDue = Time::Real() - lastHandShownTime > secondsBetweenHints;
        // The clock starts anew even if ShowHint finds nothing to point at, so the next try comes
        // two seconds later. ShowHint still runs in every frame, because it also keeps the target
        // unlocked.
        if (isDue) lastHandShownTime = Time::Real();
        ShowHint(isDue);
    }
}

// What it points at may be touched, whatever the store has locked anew meanwhile. A paw that is there goes on by
// itself.
void StoryMomentBuyFurniture::ShowHint(bool isDue) {
    StorePanel& store = *Store();
    if (!store.Object().ActiveInHierarchy()) return;
    InventoryShopPanelCell* cell = hint == Hint::Item ? CellOfItem() : nullptr;
    if (cell) cell->SetInteractable(true);
    if (hint == Hint::Tab) store.UnlockSubCategory(subCategoryToTutorial);
    if (hint == Hint::Buy && Item()) store.UnlockMainButton();
    const RuredTextButton& buy = *store.MainButton();
    // A tab can be pointed at without further conditions, an item only if its cell was found, and
    // the button only if it is shown and can be pressed.
    const bool canPoint =
        hint == Hint::Tab || cell || (hint == Hint::Buy && buy.Object().Shown() && buy.Interactable());
    // The cell is compared too: if the shelf has a new cell for the same piece, the paw is shown
    // again there.
    if (!isDue || !canPoint || (pointedAt == hint && pointedCell == cell)) return;
    pointedAt = hint;
    pointedCell = cell;
    if (hint == Hint::Buy) store.ShowFTUHandOnMainButton();
    if (hint == Hint::Item) store.PlayTapOnCell(cell);
    if (hint == Hint::Tab) store.ShowFTUHandOnSubCategory(subCategoryToTutorial);
}

// --- The garden costs more than a player has by then

void StoryMomentBuyFurniture::OfferGift() {
    DialogueComponent page = DialogueComponent::Finished(
        Translation::Get("StoryMoments/BuyFurnitureThirdRoom/DialogueComponent/Index0/Text"));
    page.expression = DialogueComponent::Expressions::Happy;
    Say(DialogueCharacters::Dive, {page}, {this, &StoryMomentBuyFurniture::OnGiftTaken}, true);
}

void StoryMomentBuyFurniture::OnGiftTaken() {
    constexpr int coins = 7000;
    // Asked a second time, since the store can open again and repeat the offer before the first
    // one is answered. The coins are still given once.
    if (CVPlayerPrefs::HasKey(giftKey)) return;
    PlayerCurrency::Instance()->AddCoins(coins, PlayerCurrency::CurrencyTypes::Soft, "FTU_UnlockFY02");
    // Set only when the coins are given, so an offer that was never answered is made again.
    CVPlayerPrefs::SetBool(giftKey, true);
}

// --- The end

void StoryMomentBuyFurniture::TriggerComplete() {
    // Stopped before the tidying up, or a later frame could unlock something again or bring back a
    // paw.
    handCheck.Stop();
    TakeAway(buttonHand);
    if (StorePanel* store = Store()) {
        store->SetCloseToNormal();
        // These delegates call methods of this step. Left in the store, they would set up the
        // lesson again the next time it opens.
        store->onShowDelegate = {};
        store->SubCategorySelectedDelegate = {};
        store->ItemSelectedDelegate = {};
        store->KillHand();
        store->MainButton()->SetPulsing(false);
    }
    EndForcedRoom(roomId);
    if (HUDPanel* hud = HUDPanelRef()) {
        hud->HighLightShop(false);
        hud->ShowOverlay(false);
    }
    UnlockQuestCells();
    EndForcedPlacement();
    FurnitureLesson::TriggerComplete();
}

}  // namespace game

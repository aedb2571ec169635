/*
 * Runs the celebration of a cat's new level from the stage to the way back into the house. The
 * checks come first, then the stage gets its cat, and labels and cells are filled while the panel
 * is still hidden. A task lets the cat celebrate and opens the panel four seconds later. Closing
 * it undoes what the start has set up: touch, cells, stage and the hidden HUD. The optional that
 * hides the HUD also marks the whole span as a celebration, so it has to be set at the start and
 * reset at the end.
 */
#include "game/catcare/levels/CatLevelUpPanel.h"

#include "engine/Engine.h"
#include "engine/content/Templates.h"
#include "engine/interface/Label.h"
#include "engine/interface/Skin.h"
#include "engine/paint/RichText.h"
#include "game/catcare/cards/CardGiving.h"
#include "game/catcare/levels/CatLevelUpCell.h"
#include "game/catcare/newcats/CurtainStage.h"
#include "game/catcare/newcats/NewCatPanel.h"
#include "game/cats/CatLevelManager.h"
#include "game/cats/adoption/NewCatRoom.h"
#include "game/cats/behaviour/DragRured.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/economy/ItemPictures.h"
#include "game/economy/catalogue/ShopCatalogue.h"
#include "game/economy/catalogue/ShopFurnitureItem.h"
#include "game/events/cards/RuredCardManager.h"
#include "game/exploration/LocationManager.h"
#include "game/house/HouseController.h"
#include "game/house/RoomManager.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/finds/CollectableItem.h"
#include "game/house/finds/KeepsakesManager.h"
#include "game/ui/panels/Afterimages.h"
#include "game/ui/panels/FloatingTextPopup.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/panels/Translation.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(CatLevelUpPanel)

namespace {

// The cat on the stage is asked for anew each time, since it may have gone between two steps; null
// when there is no stage or nobody on it.
RuredController* CelebratingCat() {
    const NewCatRoom* stage = NewCatRoom::Instance();
    return stage ? stage->GetCat() : nullptr;
}

std::string TitleFor(const CustomRuredAttributes& cat) {
    return Format(Translation::Get("Panels/CatLevelUpPanel/LevelUpDescription"), cat.Name());
}

std::string MultiplierText(int level) {
    return Format("+{0}%", CatLevelUpPanel::MultiplierAmount(level));
}

}  // namespace

// --- It celebrates

void CatLevelUpPanel::Celebrate(const CatRecord& kitty) {
    const HouseController* house = HouseController::Instance();
    auto* panel = PanelManager::Instance()->GetPanel<CatLevelUpPanel>();
    if (!kitty || !house || !panel) return;
    // The stage belongs to a new cat, or the player is about to furnish.
    if (PanelManager::Instance()->IsPanelActive<NewCatPanel>() || Occupation::Is(Doing::Furnishing))
        return FloatingTextPopup::SayInPassing(TitleFor(*kitty));
    // A cat without a room of its own sends the player back to the room he visited last.
    RoomManager* home = house->GetRoom(kitty->roomNumber);
    RoomManager* room = home ? home : house->LastVisitedRoom();
    // The stage needs its cat before the panel starts, because touch and celebration both find the
    // cat through the stage.
    NewCatRoom::Instance()->ConfigureRoom(kitty, true);
    panel->ShowWithRured(kitty, room);
}

void CatLevelUpPanel::ShowWithRured(const CatRecord& kitty, RoomManager* room) {
    if (!kitty) return;
    rured = kitty;
    returnTo = room;
    title->SetText(TitleFor(*rured));
    // The record has the new level already, so a cat that has just reached 5 shows 4 beside 5.
    previousLevel->SetText(std::to_string(rured->level - 1));
    currentLevel->SetText(std::to_string(rured->level));
    previousMultipliers->SetText(MultiplierText(rured->level - 1));
    currentMultipliers->SetText(MultiplierText(rured->level));
    const CatLevelManager* levels = CatLevelManager::Instance();
    PopulateItems(levels ? levels->GetUnlocksForLevel(rured->level) : nullptr);
    frame->SetColors(std::string(EnumName(rured->rarity)));

    // From here on IsCelebrating is true, although the panel itself opens only later.
    withoutHud.emplace();
    const Screen& screen = Engine::Current().screen;
    if (CurtainStage* stage = CurtainStage::Instance())
        stage->OpenFor(rured->rarity, static_cast<float>(screen.width) / static_cast<float>(screen.height));
    SetCatInteraction(false);
    if (MasterCamera* camera = MasterCamera::Instance()) camera->lockCamera = true;
    // The panel is not open yet, so the task is handed to the manager. It must be the last step,
    // as it shows what was filled in above.
    PanelManager::Instance()->StartTask(ShowOnAnimComplete(this));
}

// Panel and cat are held by Ref and checked again after the waits, as either may be gone by then.
// The occupation lives as long as the task, so the player counts as meeting a cat before the panel
// is open.
Task CatLevelUpPanel::ShowOnAnimComplete(Ref<CatLevelUpPanel> panel) {
    const Occupation watches(Doing::MeetingCat);
    co_await RealSeconds(1);
    if (RuredController* cat = CelebratingCat(); cat && panel) {
        cat->Celebration().StartCelebration(false);
        PanelManager::Instance()->StartTask(ShowParticles(cat, panel->particles));
    }
    co_await RealSeconds(3);
    if (panel) panel->Show();
    // The camera is freed even if the panel has gone, or it would stay locked.
    if (MasterCamera* camera = MasterCamera::Instance()) camera->lockCamera = false;
}

// The template's name is taken by value, because the task outlives the call that started it. The
// effect hangs on the cat, so it is checked before it is destroyed: it may have gone together with
// the cat.
Task CatLevelUpPanel::ShowParticles(Ref<RuredController> target, std::string particles) {
    co_await RealSeconds(0.5f);
    if (!target) co_return;
    const Ref<SceneObject> effect = &Templates::Make(particles, &target->Object());
    co_await RealSeconds(5);
    if (effect) effect->Destroy();
}

void CatLevelUpPanel::SetCatInteraction(bool on) {
    if (const RuredController* cat = CelebratingCat()) DragRured::SetTouchable(*cat, on);
}

// --- What the level brings

float CatLevelUpPanel::MultiplierAmount(int level) {
    // No levels, or no row for this one, gives 0. A bonus of 0.125 becomes 125 and then 12.5.
    const CatLevelManager* levels = CatLevelManager::Instance();
    const CatLevel* row = levels ? levels->GetCatLevel(level) : nullptr;
    // In tenths: a hundred times 0.15 is not quite 15.
    return row ? std::round(row->xpAndCoinBonus * 1000) / 10 : 0;
}

// The old cells go first, even when the level unlocks nothing, so that none of an earlier level
// stay. It compares with the cat's id, so the record must be set before this runs.
void CatLevelUpPanel::PopulateItems(const UnlockLevel* unlockLevel) {
    ClearItems();
    if (!unlockLevel) return;
    for (const UnlockTier& tier : unlockLevel->unlockTiers) {
        const auto* item = dynamic_cast<const ShopFurnitureItem*>(ShopCatalogue::Find(tier.furniture));
        // Known furniture counts unless it is findable, whatever else the tier names. Without it,
        // a location or a keepsake is enough.
        const bool isThere = item ? !item->IsFindable() : !tier.location.empty() || !tier.keepsake.empty();
        // A tier that names a cat is shown for that cat only; one that names none is shown for
        // each.
        if (!isThere || (!tier.rured.empty() && tier.rured != rured->catId)) continue;
        Templates::Make(cellPrefab, contentParent.Get()).Get<CatLevelUpCell>()->ConfigureCell(tier, GetReward(tier));
    }
}

void CatLevelUpPanel::ClearItems() {
    for (SceneObject* cell : contentParent->Children()) cell->Destroy();
}

// The first that is found wins: furniture, then location, then keepsake. If none is known, the
// cell gets an empty picture.
SpriteWrapper CatLevelUpPanel::GetReward(const UnlockTier& tier) {
    if (const ShopItem* item = ShopCatalogue::Find(tier.furniture)) return GetParameterWrapper(item, asThumbnail);
    const LocationManager* places = LocationManager::Instance();
    const LocationItem* place = places ? places->GetLocationWithName(tier.location) : nullptr;
    if (place) return SpriteWrapper(place->MapIconSpriteResourcePath(false));
    const KeepsakesManager* keepsakes = KeepsakesManager::Instance();
    const CollectableItem* keepsake = keepsakes ? keepsakes->GetCollectableWithID(tier.keepsake) : nullptr;
    return keepsake ? SpriteWrapper(keepsake->GetSpriteResourcePath(asThumbnail)) : SpriteWrapper();
}

// --- Back to the house

void CatLevelUpPanel::OnDone() {
    const RuredCardManager* cards = RuredCardManager::Instance();
    if (!cards || !cards->PlayerHasCards()) return Hide();
    Afterimages::LetFollow(*this);
    // The card is picked when the callback runs, not when the button is tapped, so nothing about
    // it has to be kept meanwhile.
    HideThenDo([] { CardGiving::Open(&RuredCardManager::Instance()->GetRandomPlayerCard()); });
}

void CatLevelUpPanel::OnHide() {
    HouseController* house = HouseController::Instance();
    // Without a room to return to, the house's default room takes its place; without a house, the
    // view stays where it is.
    RoomManager* room = returnTo || !house ? returnTo.Get() : house->DefaultRoom();
    // Touch comes back before the stage is cleared, since the cat is found through the stage.
    SetCatInteraction(true);
    if (house && room) {
        house->FocusOnRoom(room->RoomNumber(), true);
        house->SetCurrentRoom(room);
    }
    ClearItems();
    if (NewCatRoom* stage = NewCatRoom::Instance()) stage->ClearRoom();
    // Ends the span that IsCelebrating reports.
    withoutHud.reset();
}

}  // namespace game

/*
 * Fills a Reveal with what the player was given, shows it with the buttons that fit, and passes
 * the answer on. One of the Configure methods has to run before the panel is shown: it fills the
 * reveal and writes the texts, and for things and catalogue cats it may also hand over ownership.
 * OnShow then gives the reveal its way back to the panel and locks the buttons that a forced
 * answer rules out. The reveal sits in a shared pointer, so it can outlast the panel, which goes
 * by way of Close and OnHide.
 */
#include "game/economy/reveals/UnlockSpecialPanel.h"

#include "engine/interface/Label.h"
#include "engine/interface/Particles.h"
#include "engine/interface/Skin.h"
#include "game/app/modules/audio/CVAudioManager.h"
#include "game/app/util/StoryCue.h"
#include "game/cats/CatPictures.h"
#include "game/cats/HatManager.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/RuredItem.h"
#include "game/cats/RuredManager.h"
#include "game/economy/ItemManager.h"
#include "game/economy/ItemPictures.h"
#include "game/economy/catalogue/ShopFurnitureItem.h"
#include "game/economy/catalogue/ShopHatItem.h"
#include "game/economy/reveals/WeeklyCat.h"
#include "game/economy/rewards/RewardFeatures.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/panels/Translation.h"
#include "game/ui/pictures/ManagedImage.h"
#include "game/ui/widgets/RuredButton.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(UnlockSpecialPanel)

namespace {

std::string RevealGreeting(bool isIap = false) {
    return isIap ? Translation::Get("Panels/UnlockSpecialPanel/UnlockTextIAP")
                 : Translation::Get("Panels/UnlockSpecialPanel/UnlockText");
}

}  // namespace

// Null without a PanelManager, so callers check the result before they configure it.
UnlockSpecialPanel* UnlockSpecialPanel::New(SceneObject* parent) {
    const PanelManager* panels = PanelManager::Instance();
    return panels ? panels->CreatePanelInstance<UnlockSpecialPanel>(parent) : nullptr;
}

// --- Cats

void UnlockSpecialPanel::ConfigureRured(const RuredItem* ruredItem, const Origin& origin) {
    // The reveal stays empty here, and OnShow closes a panel that has nothing to reveal.
    if (!ruredItem) return;
    if (ruredItem->IsRuredAdventuresItem()) return ConfigureAdventuresRured(*ruredItem);
    reveal->ruredItem = ruredItem;
    reveal->rured = ruredItem->Attributes();
    // This one cat is not put into the collection here; its only answer is the house, so the move
    // has to bring it in.
    const bool mustMoveIn = ruredItem->CatId() == PlayerKitties::DevErezuzuRizadizIdentifier;
    if (!mustMoveIn) PlayerKitties::Instance()->AddRuredToCollection(ruredItem, false, "");
    unlocked->SetText(RevealGreeting(origin.isIap));
    ShowCatDetails();
    reveal->forceAddToHouse = mustMoveIn;
    forceAddToCollection = origin.forceAddToCollection;
}

void UnlockSpecialPanel::ConfigureAdventuresRured(const RuredItem& ruredItem) {
    // Checked before MakeWeeklyCat, which calls this hook without a check of its own. Without it
    // the reveal stays empty and OnShow closes the panel.
    if (!rewardFeatures->countWeeklyCat)
        return Log::Error("Unable to configure ruredItem as RuredAdventuresManager not available");
    const CatRecord cat = MakeWeeklyCat(ruredItem);
    PlayerKitties::Instance()->AddToCatCollection(cat);
    // Marked before SaveCats, so that the save comes after the last change to the record.
    cat->owned = true;
    PlayerKitties::Instance()->SaveCats();
    // Both are set: the entry tells ShowCatDetails that the cat is a weekly one, the record holds
    // its own number, name and picture.
    reveal->ruredItem = &ruredItem;
    reveal->rured = cat;
    unlocked->SetText(RevealGreeting());
    ShowCatDetails();
}

// The record must not be null, as ShowCatDetails dereferences it. Nothing is added to the
// collection here, unlike for a cat from the catalogue.
void UnlockSpecialPanel::ConfigureRured(const CatRecord& kitty, const Origin& origin) {
    reveal->rured = kitty;
    unlocked->SetText(RevealGreeting());
    ShowCatDetails();
    reveal->forceAddToHouse = origin.forceAddToHouse;
    forceAddToCollection = origin.forceAddToCollection;
}

void UnlockSpecialPanel::ConfigureRuredForLuckySpin(const CatRecord& kitty, Action<> luckySpinDelegate) {
    // Set before ConfigureRured, because ShowCatDetails already writes the price of the room, and
    // a prize has its room free.
    reveal->isLuckySpin = true;
    reveal->luckySpinDelegate = std::move(luckySpinDelegate);
    ConfigureRured(kitty);
}

void UnlockSpecialPanel::ShowCatDetails() {
    const CustomRuredAttributes& cat = *reveal->rured;
    if (cat.catId == PlayerKitties::DevErezuzuRizadizIdentifier) GiveQuestCue("HerbertFound");
    addToHouseButton->Object().SetActive(true);
    addToCollectionButton->Object().SetActive(true);
    addItemButton->Object().SetActive(false);
    rarityUnlocked->SetText(Format(Translation::Get("Panels/UnlockSpecialPanel/Kind/Cat"), cat.GetRarityString()));
    disc->SetColors(std::string(EnumName(cat.rarity)));
    badgeContainer->SetActive(true);
    rarityBadge->SetSprite(GetParameterWrapper(cat.rarity));
    itemName->SetText(cat.Name());
    // A weekly cat has a catalogue entry too, but that shows only its kind, so the picture comes
    // from the record, as it does for a cat without an entry.
    const bool weekly = reveal->ruredItem && reveal->ruredItem->IsRuredAdventuresItem();
    itemImage->SetSprite(reveal->ruredItem && !weekly ? GetParameterWrapper(reveal->ruredItem, inFull)
                                                      : GetParameterWrapper(reveal->rured, inFull));
    addToHouseText->SetText(Translation::Get("Panels/Common/Term/AddToHouse"));
    // A price of 0 shows the word for free; another one, say 500, shows the coin sprite and the
    // number.
    const int price = reveal->PriceOfRoom();
    addToHouseCost->SetText(price == 0 ? Translation::Get("Panels/Common/Status/Free")
                                       : Format("<sprite name=\"Coin\">{0:n0}", price));
}

// --- Things

void UnlockSpecialPanel::ConfigureShopItem(const ShopItem* shopItem, const Origin& origin) {
    ItemManager* items = ItemManager::Instance();
    if (!shopItem || !items) return;
    // The parameter is const, so the catalogue's own object is looked up by id for the changes
    // below. It may be null, hence the check before DailyRewardUnlocked.
    ShopItem* own = ItemManager::GetShopItem(shopItem->ItemId());
    // Null for an item that isn't furniture; OnShow then finds nothing to reveal.
    reveal->shopFurnitureItem = dynamic_cast<const ShopFurnitureItem*>(shopItem);
    forceAddToCollection = origin.forceAddToCollection;
    // Only a purchase stays selected; for other origins an earlier selection is cleared.
    items->SelectedItem = origin.isIap ? own : nullptr;
    // A quest reward has no greeting, unless it was bought: then the greeting for purchases wins.
    unlocked->SetText(origin.questReward && !origin.isIap ? "" : RevealGreeting(origin.isIap));
    ShowItemDetails(*shopItem, "Item");
    if (origin.questReward)
        rarityUnlocked->SetText(Translation::Get("Panels/UnlockSpecialPanel/RarityUnlockText/Quest"));
    if (origin.daily && own) own->DailyRewardUnlocked();
    // What was bought has its owner already.
    if (!origin.isIap || !items->GetItemOwned(shopItem)) items->SetItemOwned(shopItem, 1, false);
}

// The default origin forces neither answer and counts as not bought, so the prize is marked as
// owned here, before the player answers.
void UnlockSpecialPanel::ConfigureShopItemForLuckSpin(const ShopItem* shopItem, Action<> luckySpinDelegate) {
    reveal->isLuckySpin = true;
    reveal->luckySpinDelegate = std::move(luckySpinDelegate);
    ConfigureShopItem(shopItem);
}

void UnlockSpecialPanel::ConfigureHatItem(const ShopHatItem* shopHatItem, const std::string& ftuText) {
    HatManager* hats = HatManager::Instance();
    if (!shopHatItem || !hats) return;
    reveal->shopHatItem = shopHatItem;
    // Kept until PresentThing, since the panel isn't on the screen yet.
    hatFtuText = ftuText;
    unlocked->SetText(RevealGreeting());
    ShowItemDetails(*shopHatItem, "Hat");
    // Hats from quests and events are unlocked first; the count of owned hats then goes up for
    // every hat.
    if (shopHatItem->QuestReward() || shopHatItem->IsSpecialEventItem()) hats->SetHatUnlocked(shopHatItem);
    hats->IncreaseHatOwned(shopHatItem);
}

// The kind ends the translation keys: "Hat" leads to "Panels/UnlockSpecialPanel/AddToHouse/Hat".
// The button for storage takes the place of the one for the collection. ConfigureShopItem
// overwrites the rarity text afterwards for quest rewards, so that order matters.
void UnlockSpecialPanel::ShowItemDetails(const ShopItem& item, std::string_view kind) {
    addToHouseButton->Object().SetActive(true);
    addToCollectionButton->Object().SetActive(false);
    addItemButton->Object().SetActive(true);
    rarityUnlocked->SetText(Translation::Get("Panels/UnlockSpecialPanel/Kind/{0}", {EnumName(item.ItemCategory())}));
    disc->SetColors(TileColors(item));
    badgeContainer->SetActive(false);
    itemName->SetText(item.ItemName());
    itemImage->SetSprite(GetParameterWrapper(&item, inFull));
    addToHouseText->SetText(Translation::Get("Panels/UnlockSpecialPanel/AddToHouse/{0}", {kind}));
    addToHouseCost->SetText(Translation::Get("Panels/UnlockSpecialPanel/AddToCostText/{0}", {kind}));
}

// --- The player's answers

void UnlockSpecialPanel::OnAddToHouse() {
    // Reset first, so that whatever AddToHouse starts finds the flag down.
    if (HatManager* hats = HatManager::Instance()) hats->HasSelectedStoreHatOption = false;
    reveal->AddToHouse();
}

// Closes at once, while the other two answers leave closing to the reveal.
void UnlockSpecialPanel::OnAddToCollection() {
    reveal->AddToCollection();
    Close();
}

void UnlockSpecialPanel::OnAddShopItem() {
    reveal->Keep();
}

// Unlocks the button that OnShow locks when the house is forced. For furniture and hats there is
// no record, and nothing happens.
void UnlockSpecialPanel::OfferCollection() {
    if (reveal->rured) addToCollectionButton->SetInteractable(true);
}

void UnlockSpecialPanel::Close() {
    // Set before Hide, because OnHide reads it to decide whether the object is destroyed. A hide
    // that doesn't come through here keeps the panel.
    canDestroy = true;
    Hide();
}

// --- Coming and going

void UnlockSpecialPanel::OnShow() {
    // Set before the early return, so the reveal knows its panel from the first moment it is
    // shown.
    reveal->panel = this;
    // There was nothing to reveal.
    if (!reveal->rured && !reveal->shopFurnitureItem && !reveal->shopHatItem) return Close();
    // The house wins if both are forced: house is true, storage becomes false, and only the house
    // button can be pressed.
    const bool house = reveal->forceAddToHouse, storage = forceAddToCollection && !house;
    addToHouseButton->SetInteractable(!storage);
    addToHouseButton->SetPulsing(house);
    addToCollectionButton->SetInteractable(!house);
    addItemButton->SetInteractable(!house);
    if (particles) particles->Burst({0, 0}, 40);
    if (house) tutorialHand.TapOn(*addToHouseButton->Object().Get<Box>());
}

// Also when a panel goes that has covered it.
void UnlockSpecialPanel::OnEnabled() {
    // Starts again each time the panel is enabled, until PresentThing has got past its first
    // frame.
    if (!isSeen) StartTask(PresentThing());
}

// What was found with it may cover it at once.
Task UnlockSpecialPanel::PresentThing() {
    co_await NextFrame();
    isSeen = true;
    if (reveal->shopFurnitureItem || reveal->shopHatItem) CVAudioManager::Play("furniture found", "Sounds");
    // Empty unless ConfigureHatItem was given a text, so cats and furniture come without a
    // speaker.
    if (!hatFtuText.empty()) Do(rewardFeatures->say, Saying{"Dive", hatFtuText, {}});
}

void UnlockSpecialPanel::OnHide() {
    // Told at every hide, whether or not the panel is destroyed afterwards.
    if (HouseController* house = HouseController::Instance()) house->foundDelegate();
    tutorialHand.Remove();
    if (canDestroy) Object().Destroy();
    Do(rewardFeatures->endDailyRewards);
}

}  // namespace game

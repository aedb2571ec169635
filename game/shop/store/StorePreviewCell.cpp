/*
 * Turns the chosen piece of furniture, hat or cat into an OfferPreviewView and draws it. Furniture
 * and hats go through Show, which also sets their catalogue tile; a cat calls ConfigureCell
 * itself. Either way, and in Clear too, ShowDetails comes last and writes texts, images and button
 * anew, so that nothing of the thing shown before stays behind.
 */
#include "game/shop/store/StorePreviewCell.h"

#include "game/app/util/IconAndText.h"
#include "game/cats/CatPictures.h"
#include "game/cats/RuredItem.h"
#include "game/cats/RuredManager.h"
#include "game/economy/ItemPictures.h"
#include "game/economy/catalogue/ShopFurnitureItem.h"
#include "game/economy/catalogue/ShopHatItem.h"
#include "game/economy/rewards/RewardFeatures.h"
#include "game/shop/Tags.h"
#include "game/shop/store/FurnitureOffer.h"
#include "game/shop/store/StoreHatCell.h"
#include "game/ui/panels/Translation.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(StorePreviewCell)

void StorePreviewCell::ConfigureCellForFurnitureItem(const ShopFurnitureItem& item) {
    Show(item, FurnitureOffer::Of(item).Preview());
}

void StorePreviewCell::ConfigureCellForHatItem(const ShopHatItem& item) {
    OfferPreviewView view;
    view.xp = MoreStars(XpPercent(item));
    view.isSilhouette = StoreHatCell::HideWithSilouette(&item);
    // A hat that is found by exploring shows no price. Its button can be pressed only when the hat
    // is unlocked and rewardFeatures->showMapAt is set.
    if (item.ExplorationReward()) {
        view.button = {.text = Translation::Get("Panels/Common/Term/Explore"),
                       .isLive = !item.ItemLocked() && rewardFeatures->showMapAt};
    } else {
        // A locked hat hides the button with its price and names the level that unlocks it
        // instead.
        view.button = {.text = item.ItemCost().CostString(), .colors = "coins", .isSeen = !item.ItemLocked()};
        if (item.ItemLocked()) view.level = Utils::IconAndText::UnlocksAtLevel(item.MinimumLevel(), false);
    }
    Show(item, view);
}

void StorePreviewCell::ConfigureForRuredItem(const CatRecord& kitty) {
    const RuredItem* item = RuredManager::Instance()->GetRuredItem(kitty->catId);
    OfferPreviewView view;
    view.xp = item ? MoreStars(item->Multiplier()) : "";
    // ShowDetails writes the view's text onto the button, so the present one is read into the view
    // first. Without this the button would lose its label.
    view.button.text = mainButton->GetText();
    ConfigureCell(GetParameterWrapper(kitty, inFull), kitty->Name(), view.button.text, "", "", true);
    ShowDetails(view);
}

void StorePreviewCell::Show(const ShopItem& item, const OfferPreviewView& view) {
    ConfigureCell(GetParameterWrapper(&item, inFull), item.ItemName(), view.button.text, "", "", !view.isSilhouette);
    SetTile(PlaceInCatalogue(item));
    ShowDetails(view);
}

void StorePreviewCell::ShowDetails(const OfferPreviewView& view) {
    ShowText(*locationFound, view.whereFound);
    ShowText(*xpMultiplier, view.xp);
    ShowText(*lockedText, view.level);
    newItem->SetActive(view.isNew);
    for (const auto& [image, path] :
         {std::pair(locationImage.Get(), &view.placePicture), std::pair(availabilityImage.Get(), &view.badge)}) {
        // An empty path switches the image off and leaves its sprite alone.
        image->Object().SetActive(!path->empty());
        if (!path->empty()) image->SetSprite(*path);
    }
    ShowButton(view.button);
}

void StorePreviewCell::ShowButton(const OfferPreviewView::Button& button) {
    mainButton->SetText(button.text);
    mainButton->Object().SetActive(button.isSeen);
    mainButton->SetInteractable(button.isLive);
    mainButton->Object().Get<Skin>()->SetColors(button.colors);
}

void StorePreviewCell::Clear() {
    ConfigureCell({}, "", "", "", "", true);
    SetItemImageEnabled(false);
    ShowDetails({.button = {.isSeen = false}});
}

}  // namespace game

/*
 * Fills one tile of the book from a cat's record, the player's collection and the catalogue, and
 * passes a press on through selectionDelegate. Configure and SetSelectionDelegate must both have
 * run before a press, as OnSelection uses the record and the delegate unchecked.
 */
#include "game/catcare/collection/CollectionCell.h"

#include "engine/Engine.h"
#include "engine/paint/Theme.h"
#include "game/catcare/collection/CatThumbnail.h"
#include "game/catcare/profile/NamePanel.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/RuredItem.h"
#include "game/cats/RuredManager.h"
#include "game/cats/behaviour/CatSounds.h"
#include "game/economy/rewards/RewardsBadge.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(CollectionCell)

void CollectionCell::OnCreated() {
    SelectableButton::OnCreated();
    onClickHandler.Add(this, &CollectionCell::OnSelection);
    // A new name given elsewhere arrives here; without this the tile would show the old one until
    // it is configured again.
    NamePanel::onRenamed->Add(this, [this](const CatRecord& cat, const std::string&) {
        if (cat == attributes) titleText->SetText(cat->Name());
    });
}

void CollectionCell::Configure(const CatRecord& cat, int place) {
    attributes = cat;
    index = place;
    Object().name = cat->catId;
    const CatRecord own = PlayerKitties::Instance()->GetRured(cat->catId);
    const RuredItem* item = RuredManager::Instance()->GetRuredItem(cat->catId);
    itemImage->ShowCat(cat);
    titleText->SetText(cat->Name());
    // Whoever isn't here yet has no colour of its own.
    Background()->SetColors(own ? "sky " + Engine::Current().interface.Look().TileColors(static_cast<size_t>(place))
                                : "sky tint:lockedTile");
    lockImage->SetActive(false);
    // House and journey never show together: exploring hides the house even for a cat that counts
    // as being in it.
    houseImage->SetActive(own && own->IsInHouse() && !own->exploring);
    exploreImage->SetActive(own && own->exploring);
    ShowMultiplier(*cat, *multiplier);
    rewardsBadge->Object().SetActive(item && item->Purchasable());
    rewardsBadge->SetMultiplier(2);
}

void CollectionCell::ShowMultiplier(const CustomRuredAttributes& cat, Label& label) {
    const RuredItem* item = RuredManager::Instance()->GetRuredItem(cat.catId);
    const bool isOwn = PlayerKitties::Instance()->ContainsRuredId(cat.catId);
    // A cat that the player lacks, a common one or one without a catalogue entry gets 0, which
    // hides the label.
    const int more = isOwn && item && cat.rarity != Rarity::Common ? item->Multiplier() : 0;
    label.Object().SetActive(more > 0);
    label.SetText(Format("+{0}%", more));
}

void CollectionCell::OnSelection() {
    selectionDelegate(attributes, index);
    Meow(*attributes);
}

}  // namespace game

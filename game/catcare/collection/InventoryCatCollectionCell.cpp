/*
 * Fills one cell of the grid from a cat's record and keeps its changing parts up to date.
 * Configure sets everything once and may be called again for another cat; after that, OnFrame
 * drives the treat watch and the time left of a lent cat, and a renaming elsewhere rewrites the
 * name. All of these read the record kept last, so it has to be stored before anything is shown.
 */
#include "game/catcare/collection/InventoryCatCollectionCell.h"

#include "engine/core/Time.h"
#include "game/app/tuning/PlayerDataManager.h"
#include "game/app/util/Date.h"
#include "game/catcare/collection/CatThumbnail.h"
#include "game/catcare/collection/CollectionType.h"
#include "game/catcare/profile/NamePanel.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/RuredItem.h"
#include "game/cats/RuredManager.h"
#include "game/ui/widgets/MultipliersCell.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(InventoryCatCollectionCell)

void InventoryCatCollectionCell::OnCreated() {
    InventoryShopPanelCell::OnCreated();
    // The listener compares with the cat that the cell shows at that moment, not with the one it
    // had when the listener was added.
    NamePanel::onRenamed->Add(this, [this](const CatRecord& cat, const std::string&) {
        if (cat == rured) nameText->SetText(cat->Name());
    });
}

void InventoryCatCollectionCell::Configure(const CatRecord& cat, int index, OnCellSelectedDelegate whenChosen) {
    cellSelectedDelegate = std::move(whenChosen);
    rured = cat;
    static_cast<CatThumbnail&>(*itemImage).ShowCat(cat);
    Object().name = cat->catId;
    SetTile(static_cast<size_t>(index));

    // Having a cat and knowing it are separate questions. One that is merely for sale shows its
    // name and portrait in full, yet carries the lock and no level.
    const bool isOwn = PlayerKitties::Instance()->ContainsRuredId(cat->catId);
    SetItemImageColour(!CollectionType::IsKnown(*cat));
    nameText->SetText(CollectionType::IsKnown(*cat) ? cat->Name() : "");
    titleText->SetText(cat->Personalities());
    const bool isLent = CollectionType::IsOnVisitingQuest(*cat);
    // The house sign gives way to exploring and to a quest, so that a cat isn't shown in two
    // places.
    houseImage->SetActive(cat->IsInHouse() && !cat->exploring && !isLent);
    exploreImage->SetActive(cat->exploring);
    lockImage->SetActive(!isOwn);
    levelImage->SetActive(isOwn);
    level->SetText(FormatNumber(cat->level));
    ShowTreat();
    const int xp = PlayerKitties::CalculateBaseXP(cat.get());
    // 100 is the plain value and stays hidden; from 101 on the sign appears, as "101%".
    xpImage->SetActive(xp > 100);
    xpMultiplier->SetText(Format("{0}%", xp));
    giveawayContainer->SetActive(isLent);
    ShowGiveawayTime();
}

void InventoryCatCollectionCell::OnFrame() {
    SelectableButton::OnFrame();
    treatWatch.OnFrame();
    ShowGiveawayTime();
}

void InventoryCatCollectionCell::ShowTreat() {
    // The watch is given this same method, so each call from it draws the multipliers afresh and
    // begins the watch again. The rounding below turns an experience multiplier of 1.05 into 1.
    treatWatch.Begin(rured, [this] { ShowTreat(); });
    // A hat's few percent are no "1x".
    multipliers->ConfigureMultipliers(rured->luckMultiplier, rured->coinMultiplier, std::round(rured->xpMultiplier),
                                      false, 0, true);
}

void InventoryCatCollectionCell::ShowGiveawayTime() {
    // OnFrame can come before the first Configure, when there is no cat yet. Configure has to
    // switch the container first, for its state decides here whether the time is written.
    if (!rured || !giveawayContainer->ActiveSelf()) return;
    giveawayTimeRemaining->SetText(Utils::Date::TimeFormat(rured->Giveaway().Left()));
}

void InventoryCatCollectionCell::CheckSprite() {
    static_cast<CatThumbnail&>(*itemImage).CheckSprite();
}

}  // namespace game

/*
 * Lists the cats in the house that have used furniture, with what they used and when. The lines
 * are made on showing and destroyed on hiding. A tapped line hands its cat back to the panel,
 * which goes there and closes.
 */
#include "game/catcare/lists/CatPanel.h"

#include "engine/content/Templates.h"
#include "engine/core/Time.h"
#include "engine/data/NumberText.h"
#include "engine/interface/Label.h"
#include "engine/interface/ScrollView.h"
#include "engine/paint/RichText.h"
#include "game/catcare/GoToCat.h"
#include "game/cats/PlayerKitties.h"
#include "game/economy/ItemManager.h"
#include "game/economy/catalogue/ShopItem.h"
#include "game/ui/panels/Translation.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(CatPanel)

namespace {

// Empty for what is no longer in the catalogue.
std::string FurnitureName(const std::string& id) {
    // Searches the whole list of shop items by id, once for each line that is added.
    ItemManager* items = ItemManager::Instance();
    if (!items) return "";
    const auto& all = items->ShopItems();
    const auto found = std::ranges::find_if(all, [&](const ShopItem* item) { return item->ItemId() == id; });
    return found == all.end() ? "" : (*found)->ItemName();
}

}  // namespace

void CatPanel::OnShow() {
    FillItems();
    scrollRect->SetVerticalPosition(1);
}

// Lines are added to those already there, so this counts on OnHide having emptied the list before
// the next showing.
void CatPanel::FillItems() {
    for (const CatRecord& cat : PlayerKitties::Instance()->CatCollectionInHouse())
        if (!cat->lastUsedItemId.empty()) AddLine(cat);
    count->SetText(FormatNumber(static_cast<int>(cells.size())));
    emptyInfo->SetActive(cells.empty());
}

void CatPanel::AddLine(const CatRecord& cat) {
    SceneObject& made = Templates::Make(activityCellPrefab, scrollContentParent.Get());
    made.name = cat->catId;
    cells.push_back(made.Get<ActivityCell>());
    const std::string info = Format(Translation::Get("Panels/CatPanel/ActivityCell/Info"),
                                    {cat->Name(), FurnitureName(cat->lastUsedItemId)});
    // A cat with a last item but no recorded time is shown with the present time.
    const DateTime time = cat->lastUsedDate.IsNever() ? Time::Now() : cat->lastUsedDate;
    cells.back()->Configure(cat, info, time, {this, &CatPanel::OnSelected});
}

// Closes the panel even when the line has no cat to go to.
void CatPanel::OnSelected(const CatRecord& cat) {
    if (cat) GoToCat(*cat);
    Hide();
}

void CatPanel::OnHide() {
    // The list is emptied before its cells are destroyed, so that none of them is left for the
    // next filling.
    for (ActivityCell* cell : Present(std::exchange(cells, {}))) cell->Object().Destroy();
}

}  // namespace game

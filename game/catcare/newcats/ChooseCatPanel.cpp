/*
 * Offers one or more cats in cells and settles the chosen one in the living room.
 * ConfigureWithCats builds a cell for each cat and shows the panel; a tap comes back to Adopt with
 * the cell's index, which is also the cat's place in offered. Adopt stores the cat and calls
 * Close, which empties the cells, hides the panel and then runs the caller's action.
 */
#include "game/catcare/newcats/ChooseCatPanel.h"

#include "engine/content/Templates.h"
#include "engine/interface/Box.h"
#include "engine/interface/Label.h"
#include "game/catcare/newcats/ChooseCatCell.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/RuredItem.h"
#include "game/house/RoomIdentifiers.h"
#include "game/ui/panels/Translation.h"
#include "game/ui/widgets/RuredButton.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(ChooseCatPanel)

void ChooseCatPanel::ConfigureWithCats(std::vector<const RuredItem*> kitties, CloseDelegate whenClosed) {
    for (SceneObject* old : collection->Children()) old->Destroy();
    cells.clear();
    offered = std::move(kitties);
    // Nulls go before the cells are made, so that a cell's index fits its place in offered and the
    // title counts real cats.
    std::erase(offered, nullptr);
    closeDelegate = std::move(whenClosed);
    title->SetText(offered.size() == 1 ? Format(Translation::Get("Panels/ChooseCatPanel/TitleForOne"),
                                                offered.front()->Attributes()->Name())
                                       : Translation::Get("Panels/ChooseCatPanel/Title"));
    lightRays->SetActive(false);
    for (const RuredItem* kitty : offered) {
        auto* cell = Templates::Make(chooseCatPrefab, collection.Get()).Get<ChooseCatCell>();
        cell->Configure(static_cast<int>(cells.size()), kitty->Attributes(), {this, &ChooseCatPanel::Adopt});
        cells.emplace_back(cell);
    }
    Show();
}

void ChooseCatPanel::ConfigureWithCat(const RuredItem* kitty, CloseDelegate whenClosed) {
    ConfigureWithCats({kitty}, std::move(whenClosed));
    // ConfigureWithCats turns the rays off, so they can come on only after it.
    lightRays->SetActive(true);
}

void ChooseCatPanel::Adopt(int index) {
    if (cells.empty()) return;  // a second tap while the panel goes
    PlayerKitties& cats = *PlayerKitties::Instance();
    const std::string& catId = offered[static_cast<size_t>(index)]->CatId();
    cats.AddHeroCat(catId, true, std::string(RoomIdentifiers::LivingRoomR01Identifier));
    // The very one that has moved in.
    cats.SelectedRured = cats.GetRured(catId);
    cats.AdoptedCollection.push_back(cats.SelectedRured);
    cats.SaveAdoptedCats();
    Close();
}

void ChooseCatPanel::ShowFTUHandOnAdoptButton() {
    if (!cells.empty()) hand.TapOn(*cells.front()->AdoptButton()->Object().Get<Box>());
}

void ChooseCatPanel::Close() {
    cells.clear();
    hand.Remove();
    Hide();
    closeDelegate.RunOnce();
}

}  // namespace game

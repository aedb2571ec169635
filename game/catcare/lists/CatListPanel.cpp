/*
 * Builds a cell for each of the player's cats that has a home, anew at each opening, and destroys
 * them when the panel closes. A tap on a cell hides the panel through the delegate set here.
 */
#include "game/catcare/lists/CatListPanel.h"

#include "engine/content/Templates.h"
#include "engine/data/Format.h"
#include "engine/interface/Label.h"
#include "engine/interface/ScrollView.h"
#include "game/cats/PlayerKitties.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(CatListPanel)

void CatListPanel::OnShow() {
    FillItems();
    scrollView->SetVerticalPosition(1);
}

void CatListPanel::FillItems() {
    // Emptying first lets the list be filled again while it is open, without showing a cat twice.
    ClearItems();
    for (const CatRecord& cat : PlayerKitties::Instance()->CatCollection()) {
        if (!cat->HasHome()) continue;
        SceneObject& made = Templates::Make(catListCellPrefab, catListScrollParent.Get());
        made.name = cat->catId;
        cells.push_back(made.Get<CatListCell>());
        cells.back()->Configure(cat);
        cells.back()->SetFindDelegate({this, [this] { Hide(); }});
    }
    count->SetText(PlacedCount());
}

void CatListPanel::ClearItems() {
    for (CatListCell* cell : Present(std::exchange(cells, {}))) cell->Object().Destroy();
}

std::string CatListPanel::PlacedCount() {
    const std::vector<CatRecord>& cats = PlayerKitties::Instance()->CatCollection();
    // This goes by the placed flag, but the rows go by HasHome, so the first number need not match
    // the rows.
    return Format("{0}/{1}", std::ranges::count(cats, true, &CustomRuredAttributes::placed), cats.size());
}

void CatListPanel::OnHide() {
    ClearItems();
}

}  // namespace game

/*
 * Runs one choice of cats from opening to answer. SelectCats stores the choice and opens the
 * panel, OnShow resets the pages and fills the first, and each press of a cell updates
 * selectedKitties, from which the locks, the number and the button are worked out. That list, not
 * the cells, holds what is chosen, because the cells are destroyed whenever a page is filled
 * again. The answer goes out from OnSelectPressed with the cats, or from OnHide with nothing.
 */
#include "game/exploration/trips/CatSelectionPanel.h"

#include "engine/content/Templates.h"
#include "engine/core/Contains.h"
#include "engine/interface/Label.h"
#include "engine/interface/ScrollView.h"
#include "game/cats/PlayerKitties.h"
#include "game/exploration/LocationItem.h"
#include "game/exploration/trips/TripFeatures.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/panels/Translation.h"
#include "game/ui/scroll/ScrollViewPagination.h"
#include "game/ui/widgets/RuredButton.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(CatSelectionPanel)

namespace {

std::string WordForChoosing() {
    return Translation::Get("Panels/Common/Term/Select");
}

// Either wish is enough, and an empty one matches nobody: when only an interest is wanted, a cat
// with an empty personality doesn't fit by accident.
bool Fits(const CustomRuredAttributes& cat, const Errand& errand) {
    const auto matches = [](const std::string& wanted, const std::string& trait) {
        return !wanted.empty() && wanted == trait;
    };
    return matches(errand.personality, cat.personalities) || matches(errand.interest, cat.interests);
}

}  // namespace

void CatSelectionPanel::SelectCats(Choice choice) {
    auto* panel = PanelManager::Instance()->GetPanel<CatSelectionPanel>();
    if (!panel) return;
    // The title is read before the choice is moved away, and the choice is stored before Show,
    // because OnShow filters the cats with it.
    panel->titleText->SetText(choice.title);
    panel->choice = std::move(choice);
    panel->Show();
}

void CatSelectionPanel::OnShow() {
    selectedKitties.clear();
    ScrollViewPagination& pages = *scrollViewPagination;
    pages.panelCatStart = 0;
    pages.panelCatCount = pages.CellsPerPage();
    pages.panelCurrentPage = 1;
    pages.collectionCount = static_cast<int>(GetValidatedCats().size());
    pages.refreshCellsDelegate = [this] { FillItems(); };
    pages.UpdatePageProgress();
    // Comes before the check for an introduction, which needs to know whether there are any cells.
    FillItems();

    // With nobody at home there is nothing to choose, and no reason to stay.
    isIntroduction = !PlayerKitties::Instance()->DevErezuzuRizadiz() && !cells.empty();
    closeButton->SetInteractable(!isIntroduction);
    UpdateSelection();
    PointOn();
}

// --- The cats

CatSelectionPanel::Cats CatSelectionPanel::GetValidatedCats() const {
    Cats cats = PlayerKitties::Instance()->CatCollection();
    std::erase_if(cats, [&](const CatRecord& cat) { return !choice.isValid(cat); });
    return cats;
}

void CatSelectionPanel::FillItems() {
    ClearItems();
    const Cats cats = GetValidatedCats();
    const int end = std::min(scrollViewPagination->panelCatCount, static_cast<int>(cats.size()));
    for (int i = scrollViewPagination->panelCatStart; i < end; ++i) {
        const CatRecord& cat = cats[static_cast<size_t>(i)];
        auto& cell = Templates::Make<CatSelectCell>(cellPrefab, catListScrollParent.Get());
        cell.Object().name = cat->catId;
        cell.Configure(cat, WordForChoosing(), [this](CatSelectCell& changed) { OnCellSelected(changed); });
        // A chosen cat that comes back into view gets its tick again from the list.
        cell.SetSelected(Contains(selectedKitties, cat));
        cells.emplace_back(&cell);
    }
    if (choice.configure) choice.configure(cells);
    noCats->SetActive(cells.empty());
    selectButton->Object().SetActive(!cells.empty());
    count->SetText(Format("{0} / {1}", cells.size(), PlayerKitties::Instance()->CatCollection().size()));
    scrollView->SetVerticalPosition(1);
    UpdateSelection();
}

void CatSelectionPanel::ClearItems() {
    for (const Ref<CatSelectCell>& cell : std::exchange(cells, {}))
        if (cell) cell->Object().Destroy();
}

void CatSelectionPanel::CatSelectionConfigure(Cells& cells, const LocationItem& location) {
    const std::optional<Errand> errand = Ask(tripFeatures->errand, std::nullopt);
    if (!errand || !errand->giver || errand->location != location.Id()) return;
    if (errand->personality.empty() && errand->interest.empty()) return;
    for (const Ref<CatSelectCell>& cell : cells)
        cell->SetQuestCharacter(Fits(*cell->Rured(), *errand) ? errand->giver : nullptr);
    std::ranges::stable_partition(cells, [](const Ref<CatSelectCell>& cell) { return cell->ShowingQuest(); });
    // Moving each cell to the end in turn leaves the siblings in the order of the vector: for A,
    // B, C the last move puts C behind both others.
    for (const Ref<CatSelectCell>& cell : cells) cell->Object().SetAsLastSibling();
}

// --- Choosing

void CatSelectionPanel::OnCellSelected(CatSelectCell& cell) {
    if (cell.Selected())
        selectedKitties.push_back(cell.Rured());
    else
        std::erase(selectedKitties, cell.Rured());
    UpdateSelection();
    PointOn();
}

// At a cat, and then at the button.
void CatSelectionPanel::PointOn() {
    if (!isIntroduction) return;
    const SceneObject& next = SelectedCount() > 0 ? selectButton->Object() : cells.front()->Object();
    tutorialHand.TapOn(*next.Get<Box>());
}

void CatSelectionPanel::UpdateSelection() {
    const int chosen = SelectedCount();
    // With maxSelect 3 and three chosen, the other cells lock, while the chosen ones stay open so
    // that one can be given back.
    for (const Ref<CatSelectCell>& cell : cells) cell->SetLocked(chosen >= choice.maxSelect && !cell->Selected());
    // With maxSelect 3 and requireMax, two chosen cats show 2/3 and the button stays off until
    // 3/3; without requireMax the bare number is shown and one cat is enough.
    const std::string number = choice.requireMax ? Format("{0}/{1}", chosen, choice.maxSelect) : std::to_string(chosen);
    selectText->SetText(Format("{0} ({1})", WordForChoosing(), number));
    const bool isEnough = choice.requireMax ? chosen == choice.maxSelect : chosen > 0;
    selectButton->SetInteractable(isEnough);
}

void CatSelectionPanel::OnSelectPressed() {
    // Must run before Hide, as OnHide answers with nothing; since the action runs once, that
    // second answer then has no effect.
    choice.onSelect.RunOnce(std::exchange(selectedKitties, {}));
    Hide();
}

// --- It goes

void CatSelectionPanel::OnHide() {
    ClearItems();
    selectedKitties.clear();
    // The delegate captures this panel, and would otherwise still fill pages after it has closed.
    scrollViewPagination->refreshCellsDelegate = {};
    tutorialHand.Remove();
    choice.onSelect.RunOnce(std::nullopt);
}

}  // namespace game

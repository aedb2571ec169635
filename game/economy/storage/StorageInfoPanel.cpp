/*
 * Fills a panel with one card for each thing of the chosen kind. Showing builds the cards from the
 * template, and hiding destroys them, so each showing must start from an empty list. In between,
 * Refresh only renews the counts.
 */
#include "game/economy/storage/StorageInfoPanel.h"

#include "engine/Engine.h"
#include "engine/content/Templates.h"
#include "engine/core/Present.h"
#include "engine/interface/Grid.h"
#include "engine/interface/Label.h"
#include "engine/interface/Skin.h"
#include "engine/paint/Theme.h"
#include "game/economy/materials/HardwareManager.h"
#include "game/ui/panels/DescriptionPanel.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/panels/Translation.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(StorageInfoPanel)

namespace {

// So few things stand large in a row of their own; more of them in rows of six.
constexpr size_t fewThings = 4;
constexpr Vector2 largeThing{236, 290}, smallThing{150, 142};

}  // namespace

// The kind is set first because OnShow reads it to choose the title and the cards.
void StorageInfoPanel::ShowWithType(StorageType kind) {
    type = kind;
    Show();
}

std::string StorageInfoPanel::PanelTitle() const {
    return Translation::Get("Panels/StorageInfoPanel/{0}/Title", {type});
}

void StorageInfoPanel::OnShow() {
    storageTitle->SetText(PanelTitle());
    const HardwareManager& materials = *HardwareManager::Instance();
    // Normal materials come before special ones, yet each card's tint follows the material's place
    // as the manager tells it, not its position here.
    if (type == StorageType::Hardware)
        for (const auto category :
             {MaterialItem::MaterialCategories::Normal, MaterialItem::MaterialCategories::Special})
            for (const MaterialItem* material : materials.GetHardwareWithCategory(category))
                AddCell(materials.PlaceOf(*material)).Configure(*material);
    // These have no count, title or info, so their cards show 0 and a tap opens nothing.
    if (type == StorageType::Lures)
        for (const std::string name : {"Mackerel", "Salmon", "Tuna"})
            AddCell(cells.size()).Configure({"Lures/Lure_" + name, {}, "", ""});
    // The function must be set before it is called: calling an empty std::function throws. The
    // size of the list serves as the place, so tints count up from 0.
    if (type == StorageType::Treats && *treats)
        for (StoredThing& treat : (*treats)()) AddCell(cells.size()).Configure(std::move(treat));
    emptyInfo->SetActive(cells.empty());
    // Four cards get cells of 236 by 290, a fifth makes them all 150 by 142.
    if (auto* grid = scrollContent->Get<Grid>()) grid->SetCell(cells.size() <= fewThings ? largeThing : smallThing);
}

StorageCell& StorageInfoPanel::AddCell(size_t place) {
    StorageCell& cell = *Templates::Make(storageCellPrefab, scrollContent.Get()).Get<StorageCell>();
    cell.Object().Get<Skin>()->SetColors(Engine::Current().interface.Look().TileColors(place));
    cells.push_back(&cell);
    return cell;
}

void StorageInfoPanel::Refresh() {
    for (StorageCell* cell : Present(cells)) cell->Refresh();
}

// Clearing the list matters as much as destroying the cards: OnShow appends to it and judges
// emptiness and cell size by its length. A description opened from a card closes along with the
// panel.
void StorageInfoPanel::OnHide() {
    for (SceneObject* cell : scrollContent->Children()) cell->Destroy();
    cells.clear();
    PanelManager& panels = *PanelManager::Instance();
    if (panels.IsPanelActive<DescriptionPanel>()) panels.HidePanel<DescriptionPanel>();
}

}  // namespace game

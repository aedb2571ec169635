/*
 * Drives a row entry that either follows a cat on its trip or offers room for another one; whether
 * a cat is set decides which. With a cat, each frame shows the time left, and at the end of the
 * trip switches the state and calls the return delegate once. A tap then tells who sent the cat,
 * if anyone did. Without a cat, a tap leads through the cat selection to the LuresPanel.
 */
#include "game/exploration/trips/ExploringRuredButton.h"

#include "engine/core/Time.h"
#include "engine/interface/Skin.h"
#include "game/app/util/Date.h"
#include "game/cats/CatPictures.h"
#include "game/exploration/LocationItem.h"
#include "game/exploration/map/MapFeatures.h"
#include "game/exploration/map/MapManager.h"
#include "game/exploration/map/MapRuredIcon.h"
#include "game/exploration/map/MapZoomedView.h"
#include "game/exploration/trips/CatSelectionPanel.h"
#include "game/exploration/trips/LuresPanel.h"
#include "game/exploration/trips/ReturningExplorationCatsPanel.h"
#include "game/house/dialogue/CharacterItem.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/panels/Translation.h"
#include "game/ui/pictures/SpriteManager.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(ExploringRuredButton)

void ExploringRuredButton::ConfigureRured(const CatRecord& kitty, const LocationItem& place,
                                          ExplorationReturnDelegate whenBack) {
    rured = kitty;
    location = &place;
    explorationReturnDelegate = std::move(whenBack);
    itemImage->SetSprite(GetParameterWrapper(kitty, asThumbnail, SpriteManager::TransparentSprite()));
    questCharacter = mapFeatures->whoSent ? mapFeatures->whoSent(*kitty) : nullptr;
    storyIcon->SetActive(questCharacter != nullptr);
    if (questCharacter) storyCharacter->SetSprite(questCharacter->GetSpriteResourcePath(asThumbnail));
    // A cat that is back already gets its tick at once, but whenBack is still called from OnFrame
    // and not from here, so the caller can finish building its row first.
    UpdateCell(kitty->HasFinishedExploring() ? CellState::Returned : CellState::Exploring);
}

void ExploringRuredButton::ConfigureAddRured(const LocationItem& place) {
    location = &place;
    storyIcon->SetActive(false);
    timer->SetText(Translation::Get("Panels/Common/Term/AddExploringRured"));
    UpdateCell(CellState::AddRured);
    // Whoever can't go from the card of a place can't go from here either.
    const MapManager* map = MapManager::Instance();
    // Without a map there is no lock to ask about, so the button stays usable.
    SetInteractable(!map || !map->ZoomedLocation()->VisitButtonLocked());
}

void ExploringRuredButton::UpdateCell(CellState to) {
    state = to;
    // Indexed by CellState, so the order must stay that of the enum: Exploring, Returned,
    // AddRured.
    const char* colors[] = {"apricot peachTile", "leaf leafTile", "quiet tint:#F1E9F4"};
    Object().Get<Skin>()->SetColors(colors[static_cast<size_t>(to)]);
    tickImage->SetActive(to == CellState::Returned);
    plus->SetActive(to == CellState::AddRured);
}

void ExploringRuredButton::OnFrame() {
    RuredButton::OnFrame();
    if (rured) UpdateProgress();
}

void ExploringRuredButton::UpdateProgress() {
    const Waiting trip = rured->Trip();
    if (!trip.IsOver()) return timer->SetText(Utils::Date::TimeFormat(trip.Left()));
    if (state != CellState::Returned) UpdateCell(CellState::Returned);
    // The call may replace this very row.
    if (const auto tell = std::exchange(explorationReturnDelegate, nullptr)) tell(CatRecord(rured));
}

void ExploringRuredButton::OnSelect() {
    const auto* panel = PanelManager::Instance()->GetPanel<ReturningExplorationCatsPanel>();
    // While finds are being collected, taps on the rows do nothing.
    if (panel && panel->PanelState() == ReturningExplorationCatsPanel::ExplorationState::CollectRewards) return;
    if (!rured) return SendAnother();
    if (questCharacter) MapRuredIcon::TellWhoSent(*rured, *questCharacter);
}

void ExploringRuredButton::SendAnother() const {
    // The lambdas hold the place and not this button, because the row may be gone by the time the
    // player has chosen. If the choice is empty or there is no LuresPanel, nothing follows.
    CatSelectionPanel::SelectCats(
        {.title = Translation::Get("Panels/Common/Term/Select"),
         .requireMax = true,
         .isValid = &MapZoomedView::CatSelectValidation,
         .configure = [place = location](auto& cells) { CatSelectionPanel::CatSelectionConfigure(cells, *place); },
         .onSelect =
             [place = location](const std::optional<CatSelectionPanel::Cats>& cats) {
                 auto* fish = PanelManager::Instance()->GetPanel<LuresPanel>();
                 if (fish && cats) fish->Configure(*cats, *place);
             }});
}

}  // namespace game

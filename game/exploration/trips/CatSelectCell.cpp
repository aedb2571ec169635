/*
 * Fills the cell from a cat record and turns a press of its button into a change of the selected
 * flag, which the listener then hears. Configure must run first, with a real cat, because it reads
 * the cat's fields at once and later steps use the stored record. SetSelected and SetLocked change
 * flags and looks but don't call the listener, so a panel can restore a cell's state without
 * hearing an echo.
 */
#include "game/exploration/trips/CatSelectCell.h"

#include "engine/interface/Group.h"
#include "engine/interface/Label.h"
#include "engine/interface/Skin.h"
#include "engine/paint/RichText.h"
#include "game/catcare/collection/CatThumbnail.h"
#include "game/catcare/profile/ProfilePanel.h"
#include "game/cats/PlayerKitties.h"
#include "game/house/dialogue/CharacterItem.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/widgets/MultipliersCell.h"
#include "game/ui/widgets/RuredButton.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(CatSelectCell)

void CatSelectCell::Configure(const CatRecord& cat, const std::string& buttonLabel, CellSelectedDelegate whenSelected) {
    rured = cat;
    onSelect = std::move(whenSelected);
    catImage->ShowCat(cat);
    catName->SetText(cat->Name());
    buttonText->SetText(buttonLabel);
    personalityText->SetText(cat->Personalities());
    exploreMarker->SetActive(PlayerKitties::Instance()->IsExploring(cat));
    ShowBonuses();
    SetSelected(false);
    SetLocked(false);
    SetQuestCharacter(nullptr);
}

void CatSelectCell::ShowBonuses() {
    // The watch gets a callback to this same method, so each call reads the multipliers anew and
    // begins the watch again.
    treatWatch.Begin(rured, [this] { ShowBonuses(); });
    bonusDisplays->ConfigureMultipliersForExploration(rured->luckMultiplier, rured->coinMultiplier, rured->xpMultiplier,
                                                      true, 0, true);
    // Asked only after the tags are configured, as the answer depends on them; without any, their
    // room is hidden.
    roomForTags->SetActive(bonusDisplays->ShowsAny());
}

void CatSelectCell::SetSelected(bool to) {
    selected = to;
    tick->SetActive(to);
    buttonText->Object().SetActive(!to);
    Object().Get<Skin>()->SetState(to ? "selected" : "");
}

void CatSelectCell::SetLocked(bool to) {
    constexpr float faded = 0.5f;
    locked = to;
    Object().Get<Group>()->SetOpacity(to ? faded : 1);
    selectButton->SetInteractable(!to);
}

void CatSelectCell::SetQuestCharacter(const CharacterItem* character) {
    questDisplay->SetActive(character != nullptr);
    if (character)
        questCharacterImage->SetSprite(character->GetSpriteResourcePath(asThumbnail));
    else
        questCharacterImage->SetSpriteAsTransparent();
}

bool CatSelectCell::ShowingQuest() const {
    return questDisplay->ActiveSelf();
}

void CatSelectCell::OnSelectPressed() {
    if (locked) return;
    // Flipped before the listener runs, since it reads Selected() to tell choosing from taking
    // back.
    SetSelected(!selected);
    if (onSelect) onSelect(*this);
}

void CatSelectCell::OnInfoPressed() {
    if (auto* panel = PanelManager::Instance()->GetPanel<ProfilePanel>()) panel->ConfigureRured(rured, true);
}

}  // namespace game

/*
 * Shows a find's picture, name, teller and story, and lets the player leaf through it. Configure
 * loads the pages and starts at the first; the page buttons come back to ShowPage, which keeps the
 * index in range. HighlightClose may come before the panel is seen: its wish then waits in
 * showHand until OnShow.
 */
#include "game/house/finds/CollectableInfoPanel.h"

#include "engine/data/Format.h"
#include "engine/interface/Box.h"
#include "engine/interface/Label.h"
#include "game/app/util/StoryCue.h"
#include "game/house/finds/CollectableItem.h"
#include "game/ui/panels/Translation.h"
#include "game/ui/pictures/ManagedImage.h"
#include "game/ui/widgets/RuredButton.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(CollectableInfoPanel)

void CollectableInfoPanel::Configure(const CollectableItem* collectable) {
    if (collectable) {
        collectableImage->SetSprite(collectable->GetSpriteResourcePath(inFull));
        title->SetText(collectable->DisplayName());
        ShowCharacter(collectable->Character());
        pages = collectable->Text();
        ShowPage(0);
    }
    Show();
}

void CollectableInfoPanel::ShowCharacter(const std::string& character) {
    const std::string teller = character.empty() ? "HelenaWinthrop" : character;
    characterImage->SetSprite(Format("DialogueCharacters/Thumbs/{0}_Thumb", teller));
    characterName->SetText(Translation::Get("Characters/{0}/Name", {teller}));
}

void CollectableInfoPanel::ShowPage(int page) {
    // With three pages last is 2, so asking for page 3 stays at index 2 and reads 3/3. The size
    // becomes signed before the subtraction, as an unsigned zero would wrap round; no pages thus
    // give last 0.
    const int last = std::max(0, static_cast<int>(pages.size()) - 1);
    index = std::clamp(page, 0, last);
    description->SetText(pages.empty() ? "" : pages[static_cast<size_t>(index)]);
    pageNumber->SetText(Format("{0}/{1}", index + 1, last + 1));
    for (const Component* part :
         std::initializer_list<const Component*>{previousButton.Get(), nextButton.Get(), pageNumber.Get()})
        part->Object().SetActive(last > 0);
    previousButton->SetInteractable(index > 0);
    nextButton->SetInteractable(index < last);
}

void CollectableInfoPanel::HighlightClose() {
    showHand = true;
    closeButton->SetPulsing(true);
    TryShowHand();
}

void CollectableInfoPanel::TryShowHand() {
    if (!showHand || !Object().ActiveInHierarchy()) return;
    // Spent here, so that a later OnShow doesn't point again.
    showHand = false;
    tutorialHand.TapOn(*closeButton->Object().Get<Box>());
}

void CollectableInfoPanel::OnHide() {
    closeButton->SetPulsing(false);
    tutorialHand.Remove();
    collectableImage->SetSpriteAsTransparent();
    characterImage->SetSpriteAsTransparent();
    GiveStoryCue("ViewKeepsake");
    // Runs last, so a callback that configures this panel anew isn't undone by the clearing above.
    completionDelegate.RunOnce();
}

}  // namespace game

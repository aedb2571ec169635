/*
 * Shows the chosen cat's worth, its quest and the way to its profile, on top of what the base
 * class shows. The cat is kept between calls because the info button asks for it later; clearing
 * forgets it and hides the parts that belong to it.
 */
#include "game/catcare/collection/InventoryCatCollectionPreviewCell.h"

#include "game/catcare/collection/CollectionType.h"
#include "game/cats/PlayerKitties.h"
#include "game/house/hud/HudFeatures.h"
#include "game/quests/list/QuestInfo.h"
#include "game/ui/panels/Translation.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(InventoryCatCollectionPreviewCell)

void InventoryCatCollectionPreviewCell::ConfigurePreviewCellForCatCollection(const CatRecord& cat, bool show) {
    // Null is stored too, so a later press on the info button does nothing, while the display
    // stays as it was.
    attributes = cat;
    if (!cat) return;
    const bool isOnQuest = CollectionType::IsOnVisitingQuest(*cat);
    // The button needs a profile screen to open, so it is hidden as long as nobody has set
    // showProfile.
    infoButton->Object().SetActive(hudFeatures->showProfile && !isOnQuest && CollectionType::IsKnown(*cat));
    questInfo->SetActive(isOnQuest);
    if (isOnQuest)
        questInfo->Get<QuestInfo>()->Configure(cat, Translation::Get("Panels/InventoryCatCollectionPanel/OnQuest"));
    const int xp = PlayerKitties::CalculateBaseXP(cat.get());
    xpImage->SetActive(show && xp > 100);
    xpPercentText->SetText(Format("{0}%", xp));
    // Only who lives in the house gets a hat.
    show ? buffView->LoadBonuses(cat, false, !cat->placed) : buffView->ClearBonuses();
}

void InventoryCatCollectionPreviewCell::ClearPreviewCell() {
    attributes = nullptr;
    buffView->ClearBonuses();
    // Empties the texts through the base class; the picture and the parts below are then switched
    // off one by one.
    ConfigureCell({}, "", "", "", "", true);
    SetItemImageEnabled(false);
    for (SceneObject* part : {&infoButton->Object(), &mainButton->Object(), xpImage.Get(), questInfo.Get()})
        part->SetActive(false);
}

void InventoryCatCollectionPreviewCell::OnInfoSelected() {
    if (attributes) Do(hudFeatures->showProfile, attributes);
}

}  // namespace game

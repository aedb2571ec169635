/*
 * Fills a treat's cell from the treat and the amount in stock, then lays the lock over it if
 * needed. The amount picks the form of the name as well as the words and colour of the action:
 * with 0 left it offers to get more instead of giving.
 */
#include "game/shop/inventory/InventoryTreatsCell.h"

#include "game/app/util/IconAndText.h"
#include "game/catcare/treats/PlayerTreats.h"
#include "game/catcare/treats/TreatItem.h"
#include "game/economy/level/PlayerLevel.h"
#include "game/ui/panels/Translation.h"
#include "game/ui/widgets/MultipliersCell.h"

namespace game {

using engine::Format;

REGISTER_COMPONENT(InventoryTreatsCell)

void InventoryTreatsCell::Configure(const TreatItem& treat, OnCellSelectedDelegate cellSelected, bool forcedLock) {
    cellSelectedDelegate = std::move(cellSelected);
    const int amount = PlayerTreats::Instance()->AmountOf(treat.TreatId());
    SetItemImage(SpriteWrapper(treat.ImageResourcePath()));
    titleText->SetText(Format("{0} {1}", amount, treat.NameFor(amount)));
    durationText->SetText(treat.DurationText());
    effectText->SetText(treat.TreatDescription());
    treat.ShowFactors(*multipliers, true);
    action->SetText(Translation::Get(amount > 0 ? "Panels/TreatsPanel/Give" : "Panels/TreatsPanel/GetMore"));
    action->Object().Get<engine::Skin>()->SetColors(amount > 0 ? "go" : "apricot");
    ConfigureLockedOverlay(forcedLock, treat.MinimumLevelRequired());
}

void InventoryTreatsCell::ConfigureLockedOverlay(bool forcedLock, int minLevel) {
    // The required level itself is enough: for a minimum of 5, level 4 is locked and level 5 is
    // open.
    const bool isLocked = forcedLock || PlayerLevel::Now() < minLevel;
    lockedOverlay->SetActive(isLocked);
    // A level is named only where reaching it would help. A forced lock, or a treat without a
    // minimum, gets the plain lock instead. The text is set even while the overlay is hidden.
    lockedText->SetText(minLevel == 0 || forcedLock ? LockedLevel() : LockedLevel(minLevel));
    action->Object().SetActive(!isLocked);
}

std::string InventoryTreatsCell::LockedLevel() {
    return "<size=100><sprite name=\"Lock\">";
}

std::string InventoryTreatsCell::LockedLevel(int level) {
    return Utils::IconAndText::UnlocksAtLevel(level, true);
}

}  // namespace game

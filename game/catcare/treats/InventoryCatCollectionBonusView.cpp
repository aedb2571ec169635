/*
 * Rebuilds a cat's row of badges from scratch whenever it is loaded. LoadBonuses clears the old
 * badges, starts a watch on the cat that can call it again with the same arguments, and adds what
 * applies. The watch depends on OnFrame, and ClearBonuses drops it together with the badges.
 */
#include "game/catcare/treats/InventoryCatCollectionBonusView.h"

#include "engine/content/Templates.h"
#include "engine/core/Present.h"
#include "game/app/util/StoryQuestions.h"
#include "game/cats/HatManager.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(InventoryCatCollectionBonusView)

void InventoryCatCollectionBonusView::LoadBonuses(const CatRecord& cat, bool showMultipliers, bool hideEquipHat) {
    using enum InventoryCatCollectionBonusCell::BonusType;
    ClearBonuses();
    if (!cat) return;
    // Has to follow ClearBonuses, which resets the watch.
    treatWatch.Begin(cat, [=, this] { LoadBonuses(cat, showMultipliers, hideEquipHat); });
    // The row is shown before it is filled, as a badge in an inactive row would put off drawing
    // its picture.
    Object().SetActive(true);
    if (cat->HasTreat()) Add(bonusCell).Configure(cat, Treat);
    // IsHatComplete is true for a cat without a hat. CanEquipHat asks for the same, so a hat and
    // the offer of one never stand side by side.
    const bool hasHat = !cat->IsHatComplete();
    if (hasHat) Add(bonusCell).Configure(cat, Hat);
    if (!hideEquipHat && CanEquipHat(*cat)) Add(equipHatCell).Configure(cat, EquipHat);
    if (showMultipliers && (cat->HasTreat() || hasHat)) Add(bonusCell).ShowSummary(*cat);
    Object().SetActive(HasBonusCells());
}

void InventoryCatCollectionBonusView::ClearBonuses() {
    treatWatch = {};
    // The member is empty before the first badge is destroyed, so HasBonusCells already answers
    // no.
    for (const InventoryCatCollectionBonusCell* badge : Present(std::exchange(bonusCells, {})))
        badge->Object().Destroy();
}

bool InventoryCatCollectionBonusView::CanEquipHat(const CustomRuredAttributes& cat) {
    return cat.IsHatComplete() && HatManager::CanWearHat(&cat, false) && storyQuestions->hasCompletedHatsFtu();
}

InventoryCatCollectionBonusCell& InventoryCatCollectionBonusView::Add(const std::string& badge) {
    auto& made = Templates::Make<InventoryCatCollectionBonusCell>(badge, container ? container.Get() : &Object());
    bonusCells.emplace_back(&made);
    return made;
}

}  // namespace game

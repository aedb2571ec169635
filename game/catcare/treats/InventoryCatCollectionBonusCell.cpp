/*
 * Fills one badge with a treat, a hat or the offer of a hat, and keeps the countdown of a treat up
 * to date. Configure stores the cat and the kind, then draws; OnEnabled draws again from the
 * stored values, and OnFrame renews the timer. ShowSummary is a separate path that stores neither,
 * so on a fresh badge the timer and picture code stays idle.
 */
#include "game/catcare/treats/InventoryCatCollectionBonusCell.h"

#include "engine/core/Time.h"
#include "engine/interface/Label.h"
#include "game/app/util/Date.h"
#include "game/app/util/Feature.h"
#include "game/catcare/treats/TreatsManager.h"
#include "game/cats/HatManager.h"
#include "game/economy/ItemPictures.h"
#include "game/economy/catalogue/ShopHatItem.h"
#include "game/ui/pictures/ManagedImage.h"
#include "game/ui/widgets/MultipliersCell.h"
#include "game/ui/widgets/RuredButton.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(InventoryCatCollectionBonusCell)

namespace {

// Null without a hat manager; the lookup by id decides the rest.
const ShopHatItem* HatOf(const CustomRuredAttributes& cat) {
    const HatManager* hats = HatManager::Instance();
    return hats ? hats->GetHatWithId(cat.hatId) : nullptr;
}

}  // namespace

void InventoryCatCollectionBonusCell::Configure(const CatRecord& cat, BonusType bonus) {
    attributes = cat;
    type = bonus;
    UpdateDisplay();
    if (multipliersCell && attributes) ShowFactors();
    // The button can be pressed only if somebody has set chooseHat by now; setting it later
    // doesn't wake a badge that is already configured.
    if (equipHatButton) equipHatButton->SetInteractable(bool(*chooseHat));
}

void InventoryCatCollectionBonusCell::ShowFactors() {
    const TreatItem* treat = TreatsManager::GetTreatWithName(attributes->treatId);
    if (type == BonusType::Treat && treat) treat->ShowFactors(*multipliersCell, true);
    // Only the third factor differs from 1: an XpMultiplier of 0.25 gives 1.25.
    const ShopHatItem* hat = HatOf(*attributes);
    // A hat brings some percent more.
    if (type == BonusType::Hat && hat)
        multipliersCell->ConfigureMultipliersForExploration(1, 1, 1 + hat->XpMultiplier(), false, 0, true);
}

void InventoryCatCollectionBonusCell::ShowSummary(const CustomRuredAttributes& cat) {
    if (bonusTimerText) bonusTimerText->Object().SetActive(false);
    if (bonusImage) bonusImage->Object().SetActive(false);
    // Used without a check, unlike the label and the picture, so the badge's template must have a
    // multipliers cell.
    multipliersCell->Object().SetActive(true);
    multipliersCell->ConfigureMultipliers(cat.luckMultiplier, cat.coinMultiplier, cat.xpMultiplier, false, 0, true);
}

// --- What it shows

void InventoryCatCollectionBonusCell::UpdateDisplay() {
    // A badge configured while hidden skips its picture here and gets it from OnEnabled.
    if (!attributes || !Object().ActiveInHierarchy()) return;
    const TreatItem* treat = TreatsManager::GetTreatWithName(attributes->treatId);
    if (bonusImage && type == BonusType::Treat && treat) bonusImage->SetSprite(treat->ImageResourcePath());
    if (bonusImage && type == BonusType::Hat) bonusImage->SetSprite(GetParameterWrapper(HatOf(*attributes), inFull));
    // Forgets the last shown second, so that the timer text is written again even if the new treat
    // has the same time left, zero included.
    shownSeconds = -1;
    UpdateTimer();
}

void InventoryCatCollectionBonusCell::OnDisabled() {
    if (bonusImage) bonusImage->SetSpriteAsTransparent();
}

TimeSpan InventoryCatCollectionBonusCell::GetRemainingTimeSpan() const {
    // Needs a cat; UpdateTimer has checked for one before it asks.
    return attributes->Treat().Left();
}

void InventoryCatCollectionBonusCell::UpdateTimer() {
    if (!bonusTimerText || !attributes || type == BonusType::None) return;
    // Hats are worn for as long as the player likes.
    if (type == BonusType::Hat) return bonusTimerText->SetText("");
    // The offer of a hat has no time of its own and counts as zero.
    const TimeSpan left = type == BonusType::Treat ? GetRemainingTimeSpan() : TimeSpan();
    const int seconds = static_cast<int>(left.TotalSeconds());
    // Compares and stores in one step, so the text is set once a second rather than every frame:
    // 59.9 and 59.2 both cut down to 59, and only 58.9 writes again.
    if (seconds != std::exchange(shownSeconds, seconds)) bonusTimerText->SetText(Utils::Date::TimeFormat(left));
}

// --- A hat for it

void InventoryCatCollectionBonusCell::OnEquipHat() {
    if (*chooseHat) (*chooseHat)(attributes);
}

}  // namespace game

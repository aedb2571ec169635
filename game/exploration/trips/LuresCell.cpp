/*
 * Keeps the amount of one kind of fish between zero and the tuned limit, and prices it for the
 * number of cats. The buttons go through SetAmount, which redraws the cell and then tells the
 * owner, so the owner reads the new amount and cost.
 */
#include "game/exploration/trips/LuresCell.h"

#include "engine/animation/Tweens.h"
#include "engine/animation/WidgetTweens.h"
#include "engine/data/Format.h"
#include "engine/interface/Group.h"
#include "engine/interface/Skin.h"
#include "game/app/tuning/PlayerDataManager.h"
#include "game/ui/panels/Translation.h"
#include "game/ui/widgets/PlaySound.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(LuresCell)

void LuresCell::Configure(int cats, std::function<void()> whenAmountChanged) {
    catCount = cats;
    amountChanged = std::move(whenAmountChanged);
    lureName->SetText(Translation::Get("Lures/{0}/Name", {fish}));
    // The amount is kept, but its price depends on the number of cats, so the cell is redrawn. The
    // owner isn't told of this.
    Refresh();
}

// A lone fish has the whole tray. What stands at the edges of its cell stays as close to the fish as in a normal one.
void LuresCell::OnFrame() {
    constexpr float widestHalf = 150;
    // A cell 500 wide moves them in by 250 - 150 = 100; up to a width of 300 they stay at the
    // edges.
    const float inwards = std::max(Object().Get<Box>()->Size().x / 2 - widestHalf, 0.f);
    minusButton->Object().Get<Box>()->SetPosition({inwards, 0});
    for (SceneObject* part : {&plusButton->Object(), &purchase->Object()}) part->Get<Box>()->SetPosition({-inwards, 0});
}

// In single precision: other roundings would give other prices.
int LuresCell::PriceOf(int fish, int cats) {
    constexpr float discountPerCat = 0.15f;
    const auto price = static_cast<float>(PlayerDataManager::Instance().lures.baseCost * fish);
    float part = 1;
    int sum = 0;
    // Each cat's share is rounded down by itself. With a price of 100, three cats pay 100 + 85 +
    // 70 = 255.
    for (int i = 0; i < cats; ++i) {
        sum += static_cast<int>(std::floor(part * price));
        part -= discountPerCat;
    }
    return sum;
}

void LuresCell::SetAmount(int to) {
    if (to < 0 || to > PlayerDataManager::Instance().lures.maxLimit) return;
    amount = to;
    Refresh();
    // Called even if the amount is the same as before, but not for one out of range.
    if (amountChanged) amountChanged();
}

void LuresCell::Refresh() {
    constexpr float faint = 0.45f;
    count->SetText(std::to_string(amount));
    count->SetTint(count->Tint().WithAlpha(amount > 0 ? 1 : faint));
    purchase->SetText(Format("<sprite name=\"Coin\">{0:n0}", Cost()));
    purchase->Object().SetActive(amount > 0);
    minusButton->SetInteractable(!isLocked && amount > 0);
    plusButton->SetInteractable(!isLocked && amount < PlayerDataManager::Instance().lures.maxLimit);
    Object().Get<Skin>()->SetState(amount > 0 ? "selected" : "");
}

void LuresCell::SetActiveState(bool active) {
    constexpr float faded = 0.5f;
    // Remembered, so that a later change of the amount doesn't enable the buttons again.
    isLocked = !active;
    Object().Get<Group>()->SetOpacity(active ? 1 : faded);
    Refresh();
}

void LuresCell::OnPlus() {
    // Tested here as well as in SetAmount, so that no sound or hop comes at the limit.
    if (amount >= PlayerDataManager::Instance().lures.maxLimit) return;
    SetAmount(amount + 1);
    PlaySound("Sounds/fish lure add");
    Hop();
}

void LuresCell::OnMinus() {
    if (amount <= 0) return;
    SetAmount(amount - 1);
    PlaySound("Sounds/fish lure remove");
}

void LuresCell::Hop() {
    constexpr float height = 12, seconds = 0.1f;
    Box& box = lureImage->OwnBox();
    // Ends a hop that is still running, so that quick taps don't leave two tweens on one box.
    Tweens::Finish(box);
    MoveTo(box, {0, height}, seconds).BackAndForth(1).InRealTime();
}

}  // namespace game

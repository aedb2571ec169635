#pragma once
// A kind of fish that cats may take along: how many, and what they cost.

#include <functional>

#include "engine/interface/Label.h"
#include "game/ui/pictures/ManagedImage.h"
#include "game/ui/widgets/RuredButton.h"

namespace game {

class LuresCell : public engine::Component {
public:
    // Their names are parts of terms, so "Mackarel" stays.
    enum class Fish { Mackarel, Salmon, Tuna, RainbowTrout };
    BOOST_DESCRIBE_NESTED_ENUM(Fish, Mackarel, Salmon, Tuna, RainbowTrout)

    // For a trip of so many cats. The amount stays that of the last trip.
    void Configure(int cats, std::function<void()> whenAmountChanged);
    std::string Name() const { return lureName->Text(); }
    int Amount() const { return amount; }
    int Cost() const { return PriceOf(amount, catCount); }
    // Each further cat needs less of it.
    static int PriceOf(int fish, int cats);

    // Nothing happens for an amount that can't be.
    void SetAmount(int to);
    void ClearDetails() { SetAmount(0); }
    // Whether the story lets the player touch it.
    void SetActiveState(bool active);

    void OnPlus();
    void OnMinus();

    void OnFrame() override;

protected:
    Fish fish = Fish::Salmon;
    engine::Ref<engine::Label> lureName, count, purchase;
    engine::Ref<ManagedImage> lureImage;
    engine::Ref<RuredButton> minusButton, plusButton;

    BOOST_DESCRIBE_CLASS(LuresCell, (), (OnPlus, OnMinus),
                         (fish, lureName, count, purchase, lureImage, minusButton, plusButton), (amount, Cost))

private:
    void Refresh();
    void Hop();

    int amount = 0, catCount = 1;
    bool isLocked = false;
    std::function<void()> amountChanged;
};

}  // namespace game

#pragma once
// A pack of treats on offer, in one of three sizes:
//
//     pack.StepUp();
//     if (pack.Buy()) ...

#include <string>

#include "engine/core/Event.h"
#include "engine/core/PerRun.h"

namespace game {

class TreatItem;
struct Treat;

class TreatPack {
public:
    TreatPack() = default;
    // The smallest.
    explicit TreatPack(const TreatItem& treat);

    const TreatItem* Item() const { return treat; }
    int Amount() const { return packAmount; }
    std::string PicturePath() const;
    // In coins; 0 for one that isn't sold.
    int Cost() const;
    std::string CostText() const;

    // To the next size. After the largest comes the smallest.
    void StepUp() { Step(1); }
    void StepDown() { Step(-1); }

    // Pays, and adds the treats to the player's. False when it doesn't happen; who is short of coins may get some.
    bool Buy() const;
    // Whoever shows the player's treats hears what there is more of.
    static inline engine::PerRun<engine::Event<const Treat&>> onBought;

private:
    void Step(int by);

    const TreatItem* treat = nullptr;
    int packAmount = 0;
};

}  // namespace game

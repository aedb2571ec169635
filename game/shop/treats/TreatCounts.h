#pragma once
// How many of the everyday treats the player has, above a shop that sells them. The one that was just bought jumps.

#include "engine/animation/Animator.h"
#include "engine/interface/Label.h"

namespace game {

struct Treat;

class TreatCounts : public engine::Component {
public:
    // Of this treat, or without one of all. One that isn't counted here changes nothing.
    void UpdateAmounts(const Treat* treat);
    static std::string GetTreatAmount(std::string_view treat);

    void OnCreated() override;
    void OnEnabled() override { UpdateAmounts(nullptr); }

protected:
    engine::Ref<engine::Label> cookie, cupcake, jellyMice;
    BOOST_DESCRIBE_CLASS(TreatCounts, (), (), (cookie, cupcake, jellyMice), ())
};

}  // namespace game

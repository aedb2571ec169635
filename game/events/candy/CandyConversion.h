#pragma once
// At the end of an event, what is left of its candy turns into coins. The clip of its animation calls both steps; the
// second one pays, and with that the event is over for good. Whoever doesn't wait for that is paid by PayRest.

#include "engine/interface/Label.h"

namespace game {

class SpecialEvent;

class CandyConversion : public engine::Component {
public:
    // Before it is switched on.
    void Configure(const SpecialEvent* ended) { specialEvent = ended; }

    // Whether any candy is left.
    static bool HasRest();

    void UpdateCandyAmount();
    void UpdateCoinAmount();
    void PayRest();

protected:
    engine::Ref<engine::Label> candyValue, coinValue;
    BOOST_DESCRIBE_CLASS(CandyConversion, (), (UpdateCandyAmount, UpdateCoinAmount), (candyValue, coinValue), ())

private:
    const SpecialEvent* specialEvent = nullptr;
};

}  // namespace game
